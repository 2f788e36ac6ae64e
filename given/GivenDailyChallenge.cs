/*
 * Exposes a daily challenge's fields by reference under other names.
 */
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Game;

public static class GivenDailyChallenge
{
    extension(DailyChallenge challenge)
    {
        // ---- levels/DailyChallenge.cs

        public ref int nDay => ref challenge.Day;
        public ref string sDescription => ref challenge.GoalText;
        public ref int nRewardCount => ref challenge.PrizeAmount;
        // Views the enum field as an int without copying, so writes reach the challenge. This
        // requires DailyPrizeType to have int as its underlying type.
        public ref int nRewardType => ref Unsafe.As<DailyPrizeType, int>(ref challenge.PrizeType);
        public ref bool bFinished => ref challenge.IsWon;
        public ref bool bClaimed => ref challenge.IsPrizeClaimed;
    }
}
