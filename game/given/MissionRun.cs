namespace Game;

// The state and the methods to which the given members of Hero and Constants forward.
internal sealed partial class MissionRun
{
    internal ref int CurrentDoneCount => ref achievedCount;
    internal ref int AttemptCount => ref kickOrThrowCount;
    internal ref int PassedCount => ref passedCount;
    internal ref int PassedLetterCount => ref passedLetterCount;
    internal ref int[] DoneCountsByKind => ref collectedCountsByKind;
    internal ref int[] PassedCountsByKind => ref passedCountsByKind;
    internal ref int[] PassedCountsUntilTarget => ref passedCountsUntilTarget;
    internal ref float MissableItemFraction => ref missableItemFraction;
    internal ref float MissableObstacleFraction => ref missableObstacleFraction;
    internal void CheckForLoss() => CheckLoss();
}
