/*
 * Gives the challenge's fields second names by reference, so a write through either name changes
 * the same storage. JsonIgnore keeps these aliases out of the saved JSON.
 */
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Game;

public partial class DailyChallenge
{
    // ---- levels/DailyChallenge.cs

    [JsonIgnore] public ref int nDay => ref Day;
    [JsonIgnore] public ref string sDescription => ref GoalText;
    [JsonIgnore] public ref int nRewardCount => ref PrizeAmount;
    /// <summary>
    /// Views the enum's storage as an int without copying, which holds just while DailyPrizeType
    /// has a 32-bit underlying type.
    /// </summary>
    [JsonIgnore] public ref int nRewardType => ref Unsafe.As<DailyPrizeType, int>(ref PrizeType);
    [JsonIgnore] public ref bool bFinished => ref IsWon;
    [JsonIgnore] public ref bool bClaimed => ref IsPrizeClaimed;
}
