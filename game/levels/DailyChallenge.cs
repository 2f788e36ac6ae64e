/*
 * Holds one record of the stored challenge list, whose JSON names must stay the same for saved
 * lists to load.
 */
using System.Text.Json.Serialization;

namespace Game;

/// <summary>A daily challenge and its prize.</summary>
public sealed partial class DailyChallenge
{
    /// <summary>
    /// Counts from 1; a stored value below 1 makes the whole list count as damaged.
    /// </summary>
    [JsonPropertyName("nDay")] public int Day;
    [JsonPropertyName("sDescription")] public string GoalText = "";
    [JsonPropertyName("nRewardCount")] public int PrizeAmount;
    [JsonPropertyName("nRewardType")] public DailyPrizeType PrizeType;
    [JsonPropertyName("bFinished")] public bool IsWon;
    [JsonPropertyName("bClaimed")] public bool IsPrizeClaimed;
}
