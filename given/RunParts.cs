/*
 * Makes values of CurrentRun and RunScore writable from the rest of the assembly. Each property
 * returns a ref to the private storage, obtained from the accessors in the Private class beside
 * it, so reads see the present value and writes take effect in the run itself.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenCurrentRun
{
    extension(CurrentRun run)
    {
        internal ref double StartTimeState => ref Private.startTime(run);
        // This and the next three refer to the fields behind auto-properties, so callers can
        // assign them whatever access the property's setter has.
        internal ref bool IsOverState => ref Private.IsOver(run);
        internal ref bool IsMissionWonState => ref Private.IsMissionWon(run);
        internal ref bool IsNextRobberComingState => ref Private.IsNextRobberComing(run);
        internal ref bool IsLastRobberCaughtState => ref Private.IsLastRobberCaught(run);
    }

    private static class Private
    {
        /// <summary>
        /// C# names the field behind an auto-property this way. The string must follow a rename of
        /// the property, and the accessor fails at run time if the property gets a body without
        /// such a field.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsLastRobberCaught>k__BackingField")] public static extern ref bool IsLastRobberCaught(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsMissionWon>k__BackingField")] public static extern ref bool IsMissionWon(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsNextRobberComing>k__BackingField")] public static extern ref bool IsNextRobberComing(CurrentRun owner);
        [UnsafeAccessor(Field, Name = "<IsOver>k__BackingField")] public static extern ref bool IsOver(CurrentRun owner);
        /// <summary>
        /// An ordinary field, found by the method's own name, so no Name is needed.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double startTime(CurrentRun owner);
    }
}

internal static class GivenRunScore
{
    extension(RunScore score)
    {
        // As a ref this also allows changes in place, such as adding to the points with +=.
        internal ref int CurrentPoints => ref Private.Points(score);
        internal ref int CurrentStarCount => ref Private.StarCount(score);
        internal ref int CurrentCoinCount => ref Private.CoinCount(score);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<CoinCount>k__BackingField")] public static extern ref int CoinCount(RunScore owner);
        [UnsafeAccessor(Field, Name = "<Points>k__BackingField")] public static extern ref int Points(RunScore owner);
        [UnsafeAccessor(Field, Name = "<StarCount>k__BackingField")] public static extern ref int StarCount(RunScore owner);
    }
}
