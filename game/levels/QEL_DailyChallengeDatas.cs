/*
 * Holds one daily challenge, with its progress flags, under the short JSON names given in the
 * attributes. Those names belong to the stored format, unlike the field names.
 */
using System.Text.Json.Serialization;
namespace Game;

/// <summary>
/// PrizeType holds these values as numbers, so their order must not change.
/// </summary>
public enum DailyPrizeType { Coin, Life, Spin }

/// <summary>A daily challenge and its prize.</summary>
public sealed partial class QEL_DailyChallengeDatas
{
    [JsonPropertyName("nDay")] public int Day;
    [JsonPropertyName("sDescription")] public string GoalText = "";
    [JsonPropertyName("nRewardCount")] public int PrizeAmount;
    [JsonPropertyName("nRewardType")] public int PrizeType; // DailyPrizeType
    [JsonPropertyName("bFinished")] public bool IsWon;
    [JsonPropertyName("bClaimed")] public bool IsPrizeClaimed;

    public QEL_DailyChallengeDatas() { }

    public QEL_DailyChallengeDatas(int day, string description, int rewardType, int rewardCount)
    {
        Day = day;
        GoalText = description;
        PrizeType = rewardType;
        PrizeAmount = rewardCount;
    }
}
