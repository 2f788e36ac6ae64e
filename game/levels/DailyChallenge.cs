using System.Text.Json.Serialization;

namespace Game;

/// <summary>A daily challenge and its prize.</summary>
public sealed class DailyChallenge
{
    [JsonPropertyName("nDay")] public int Day;
    [JsonPropertyName("sDescription")] public string GoalText = "";
    [JsonPropertyName("nRewardCount")] public int PrizeAmount;
    [JsonPropertyName("nRewardType")] public DailyPrizeType PrizeType;
    [JsonPropertyName("bFinished")] public bool IsWon;
    [JsonPropertyName("bClaimed")] public bool IsPrizeClaimed;

    public DailyChallenge() { }

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public DailyChallenge(int day, string description, int rewardType, int rewardCount)
    {
        Day = day;
        GoalText = description;
        PrizeType = (DailyPrizeType)rewardType;
        PrizeAmount = rewardCount;
    }
}
