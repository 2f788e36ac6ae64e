/*
 * Gives a daily challenge's values second names by reference, so both names read and write the
 * same value. JsonIgnore keeps the second names out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Game;

public partial class QEL_DailyChallengeDatas
{
    // ---- levels/QEL_DailyChallengeDatas.cs

    [JsonIgnore] public ref int nDay => ref Day;
    [JsonIgnore] public ref string sDescription => ref GoalText;
    [JsonIgnore] public ref int nRewardCount => ref PrizeAmount;
    [JsonIgnore] public ref int nRewardType => ref PrizeType;
    [JsonIgnore] public ref bool bFinished => ref IsWon;
    [JsonIgnore] public ref bool bClaimed => ref IsPrizeClaimed;
}
