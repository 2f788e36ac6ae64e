using static Game.MissionType;

namespace Game;

/// <summary>The counters of <see cref="MissionProgress"/> at one moment, from which <see cref="MissionGoal"/> decides.</summary>
/// <param name="ProgressTowardsTarget">
/// How many items the hero has collected, or how many obstacles, balls or bottles of a challenge he has mastered.
/// </param>
/// <param name="PassedObjectCount">How many items, obstacles, balls or bottles the hero has passed, collected and mastered ones included.</param>
/// <param name="KickOrThrowCount">How often he has kicked or thrown in a challenge.</param>
/// <param name="CollectedItemCountsByKind">How many items of each kind the hero has collected, in missions that ask for several kinds.</param>
/// <param name="PassedItemCountsByKind">
/// How many items of each kind the hero has passed, collected or not, in missions that ask for several kinds.
/// </param>
/// <param name="SecondsRun">The time since the start of the run.</param>
/// <param name="MetersRun">The distance that the hero has run, in the metres that the player sees.</param>
public readonly record struct ProgressSnapshot(
    int ProgressTowardsTarget, int PassedObjectCount, int KickOrThrowCount, int[] CollectedItemCountsByKind, int[] PassedItemCountsByKind,
    double SecondsRun, float MetersRun);

/// <summary>Why a mission is lost. AtGate ends the run at a gate that closes the street, the other values end it at once.</summary>
public enum MissionLoss { None, AtGate, TimeUp, TooFar }

/// <summary>Decides when a mission is won or lost.</summary>
public static class MissionGoal
{
    private const double LessonTimeLimitSeconds = 120;

    /// <summary>
    /// Returns how many items the hero may pass before the mission is lost. Must use single precision: double precision would give 13 instead of 12
    /// for a target of 10 and a missable fraction of 0.2.
    /// </summary>
    public static int GetMaxPassedObjectCount(int targetCount, float missableFraction) =>
        (int)MathF.Ceiling(targetCount + missableFraction * targetCount);

    /// <summary>Whether the target of a mission is reached. Always false, except in missions to collect items.</summary>
    public static bool IsTargetReached(Mission mission, in ProgressSnapshot progress)
    {
        if (mission.Type == Collection) return progress.ProgressTowardsTarget >= mission.Target;
        if (mission.Type != MultipleCollection) return false;
        for (int kindIndex = 0; kindIndex < progress.CollectedItemCountsByKind.Length; kindIndex++)
            if (progress.CollectedItemCountsByKind[kindIndex] < mission.GetItemDetail(kindIndex, ItemDetail.Target)) return false;
        return true;
    }

    /// <summary>Returns why the mission is lost, or None.</summary>
    /// <param name="hasLessonTimeLimit">Whether this is a lesson with a time limit.</param>
    /// <param name="timeLimitSeconds">The time limit of missions in which a word has to be found or an item brought back.</param>
    /// <param name="missableItemFraction">
    /// How many more items than the target the hero may pass, as a fraction of the target. In a challenge, it applies to kicks and throws.
    /// </param>
    /// <param name="missableObstacleFraction">
    /// How many more obstacles, balls or bottles than the target the hero may pass in a challenge, as a fraction of the target.
    /// </param>
    public static MissionLoss GetLoss(
        Mission mission, bool hasLessonTimeLimit, double timeLimitSeconds, in ProgressSnapshot progress, float missableItemFraction,
        float missableObstacleFraction)
    {
        int targetCount = mission.Target;
        return mission.Type switch
        {
            Collection => GetLossAtGateIf(progress.PassedObjectCount >= GetMaxPassedObjectCount(targetCount, missableItemFraction)),
            Challenge => GetLossAtGateIf(
                progress.PassedObjectCount >= GetMaxPassedObjectCount(targetCount, missableObstacleFraction)
                || progress.KickOrThrowCount >= GetMaxPassedObjectCount(targetCount, missableItemFraction)),
            Catch when mission.CatchingMode == CatchingMode.Time =>
                progress.SecondsRun > targetCount ? MissionLoss.TimeUp : MissionLoss.None,
            Catch when mission.CatchingMode == CatchingMode.Distance =>
                progress.MetersRun > targetCount ? MissionLoss.TooFar : MissionLoss.None,
            Word => GetSecondsLeft(timeLimitSeconds, progress.SecondsRun) <= 0 ? MissionLoss.TimeUp : MissionLoss.None,
            BringBack => GetLossAtGateIf(GetSecondsLeft(timeLimitSeconds, progress.SecondsRun) < 1),
            MultipleCollection => GetLossAtGateIf(HasPassedTooManyItems(mission, progress, missableItemFraction)),
            Catch => MissionLoss.None,
            _ => GetLossAtGateIf(hasLessonTimeLimit && progress.SecondsRun > LessonTimeLimitSeconds),
        };
    }

    /// <summary>Returns the remaining whole seconds of the time limit.</summary>
    public static int GetSecondsLeft(double timeLimitSeconds, double secondsRun) =>
        Math.Max(0, (int)(timeLimitSeconds - secondsRun));

    private static MissionLoss GetLossAtGateIf(bool isLost) => isLost ? MissionLoss.AtGate : MissionLoss.None;

    private static bool HasPassedTooManyItems(Mission mission, in ProgressSnapshot progress, float missableItemFraction)
    {
        for (int kindIndex = 0; kindIndex < progress.PassedItemCountsByKind.Length; kindIndex++)
        {
            int targetCount = mission.GetItemDetail(kindIndex, ItemDetail.Target);
            if (progress.PassedItemCountsByKind[kindIndex] < GetMaxPassedObjectCount(targetCount, missableItemFraction)) return false;
        }
        return true;
    }
}
