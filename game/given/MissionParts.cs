using System.Numerics;
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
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

internal sealed partial class WordMission
{
    internal ref WordLetter[] CurrentLetters => ref letters;
    internal ref double TimeLimitSeconds => ref timeLimitSeconds;
    internal ref int RemainingSeconds => ref secondsLeft;
}

internal sealed partial class BringBackMission
{
    internal ref SceneObject? Item => ref item;
    internal ref SceneObject? ItemGlow => ref itemGlow;
    internal ref bool HasItem => ref isCarryingItem;
    internal ref float DistanceToItem => ref itemDistanceFromStart;
    internal ref double CurrentLimitSeconds => ref timeLimitSeconds;
    internal ref int RemainingSeconds => ref secondsLeft;
    internal void CreateLostItem(BringBackItemType itemType, Vector3 position) => CreateItem(itemType, position);
}

internal sealed partial class GoalDescription
{
    internal ref string CurrentText => ref text;
    internal ref string CurrentPicturePath => ref picturePath;
}
