using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenCurrentRun
{
    extension(CurrentRun run)
    {
        internal ref double StartTimeState => ref Private.startTime(run);
        internal ref bool IsOverState => ref Private.isOver(run);
        internal ref bool IsMissionWonState => ref Private.isMissionWon(run);
        internal ref bool IsNextRobberComingState => ref Private.isNextRobberComing(run);
        internal ref bool IsLastRobberCaughtState => ref Private.isLastRobberCaught(run);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool isLastRobberCaught(CurrentRun owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMissionWon(CurrentRun owner);
        [UnsafeAccessor(Field)] public static extern ref bool isNextRobberComing(CurrentRun owner);
        [UnsafeAccessor(Field)] public static extern ref bool isOver(CurrentRun owner);
        [UnsafeAccessor(Field)] public static extern ref double startTime(CurrentRun owner);
    }
}

internal static class GivenRunScore
{
    extension(RunScore score)
    {
        internal ref int CurrentPoints => ref Private.points(score);
        internal ref int CurrentStarCount => ref Private.starCount(score);
        internal ref int CurrentCoinCount => ref Private.coinCount(score);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int coinCount(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref int points(RunScore owner);
        [UnsafeAccessor(Field)] public static extern ref int starCount(RunScore owner);
    }
}
