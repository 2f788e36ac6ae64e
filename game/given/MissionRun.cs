namespace Game;

// The state and the methods to which the given members of Hero and Constants forward.
internal sealed partial class MissionRun
{
    internal ref int CurrentDoneCount => ref doneCount;
    internal ref int AttemptCount => ref attemptCount;
    internal ref int PassedCount => ref passedCount;
    internal ref int PassedLetterCount => ref passedLetterCount;
    internal ref int[] DoneCountsByKind => ref doneCountsByKind;
    internal ref int[] PassedCountsByKind => ref passedCountsByKind;
    internal ref int[] PassedCountsUntilTarget => ref passedCountsUntilTarget;
    internal ref float MissableItemFraction => ref missableItemFraction;
    internal ref float MissableObstacleFraction => ref missableObstacleFraction;
    internal void CheckForLoss() => CheckLoss();
}
