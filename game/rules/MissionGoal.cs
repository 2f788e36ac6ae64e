using static Game.MissionType;

namespace Game;

/// <summary>What the player has achieved in a mission so far.</summary>
/// <param name="AchievedCount">How many items the hero has collected, or how many obstacles, balls or bottles of a challenge he has mastered.</param>
/// <param name="PassedCount">How many items, obstacles, balls or bottles the hero has passed, collected and mastered ones included.</param>
/// <param name="AttemptCount">How often he has kicked or thrown in a challenge.</param>
/// <param name="CollectedCountsByKind">How many items of each kind the hero has collected, in missions that ask for several kinds.</param>
/// <param name="PassedCountsByKind">
/// How many items of each kind the hero has passed, collected or not, in missions that ask for several kinds.
/// </param>
/// <param name="SecondsRun">The time since the start of the run.</param>
/// <param name="MetersRun">The distance that the hero has run, in the metres that the player sees.</param>
public readonly record struct MissionProgress(
    int AchievedCount, int PassedCount, int AttemptCount, int[] CollectedCountsByKind, int[] PassedCountsByKind, double SecondsRun, float MetersRun);

/// <summary>Why a mission is lost. AtGate ends the run at a gate that closes the street, the other values end it at once.</summary>
public enum MissionLoss { None, AtGate, TimeUp, TooFar }

/// <summary>Decides when a mission is won or lost.</summary>
public static class MissionGoal
{
    private const double LessonTimeLimitSeconds = 120;

    /// <summary>
    /// Returns how many items the hero may pass before the mission is lost. Must use single precision: double precision would give 13 instead of 12
    /// for a target of 10 and a tolerance of 0.2.
    /// </summary>
    public static int GetMaxPassedCount(int targetCount, float tolerance) => (int)MathF.Ceiling(targetCount + tolerance * targetCount);

    /// <summary>Whether the target of a mission is reached. Always false, except in challenges and missions to collect items.</summary>
    public static bool IsTargetReached(Mission mission, in MissionProgress progress)
    {
        if (mission.Type is Collection or Challenge) return progress.AchievedCount >= mission.Target;
        if (mission.Type != MultipleCollection) return false;
        for (int kindIndex = 0; kindIndex < progress.CollectedCountsByKind.Length; kindIndex++)
            if (progress.CollectedCountsByKind[kindIndex] < mission.GetItemDetail(kindIndex, ItemDetail.Target)) return false;
        return true;
    }

    /// <summary>Returns why the mission is lost, or None.</summary>
    /// <param name="hasLessonTimeLimit">Whether this is a lesson with a time limit.</param>
    /// <param name="timeLimitSeconds">The time limit of missions in which a word has to be found or an item brought back.</param>
    /// <param name="itemTolerance">
    /// How many more items than the target the hero may pass, as a fraction of the target. In a challenge, it applies to kicks and throws.
    /// </param>
    /// <param name="challengeTolerance">
    /// How many more obstacles, balls or bottles than the target the hero may pass in a challenge, as a fraction of the target.
    /// </param>
    public static MissionLoss GetLoss(
        Mission mission, bool hasLessonTimeLimit, double timeLimitSeconds, in MissionProgress progress, float itemTolerance, float challengeTolerance)
    {
        int targetCount = mission.Target;
        return mission.Type switch
        {
            Collection => GetLossAtGate(progress.PassedCount >= GetMaxPassedCount(targetCount, itemTolerance)),
            Challenge => GetLossAtGate(
                progress.PassedCount >= GetMaxPassedCount(targetCount, challengeTolerance)
                || progress.AttemptCount >= GetMaxPassedCount(targetCount, itemTolerance)),
            Catch when mission.CatchingMode == CatchingMode.Time =>
                progress.SecondsRun > targetCount ? MissionLoss.TimeUp : MissionLoss.None,
            Catch when mission.CatchingMode == CatchingMode.Distance =>
                progress.MetersRun > targetCount ? MissionLoss.TooFar : MissionLoss.None,
            Word => GetSecondsLeft(timeLimitSeconds, progress) <= 0 ? MissionLoss.TimeUp : MissionLoss.None,
            BringBack => GetLossAtGate(GetSecondsLeft(timeLimitSeconds, progress) < 1),
            MultipleCollection => GetLossAtGate(HasPassedTooMany(mission, progress, itemTolerance)),
            Catch => MissionLoss.None,
            _ => GetLossAtGate(hasLessonTimeLimit && progress.SecondsRun > LessonTimeLimitSeconds),
        };
    }

    /// <summary>Returns the remaining whole seconds of the time limit.</summary>
    public static int GetSecondsLeft(double timeLimitSeconds, in MissionProgress progress) => Math.Max(0, (int)(timeLimitSeconds - progress.SecondsRun));

    private static MissionLoss GetLossAtGate(bool isLost) => isLost ? MissionLoss.AtGate : MissionLoss.None;

    private static bool HasPassedTooMany(Mission mission, in MissionProgress progress, float itemTolerance)
    {
        for (int kindIndex = 0; kindIndex < progress.PassedCountsByKind.Length; kindIndex++)
        {
            int targetCount = mission.GetItemDetail(kindIndex, ItemDetail.Target);
            if (progress.PassedCountsByKind[kindIndex] < GetMaxPassedCount(targetCount, itemTolerance)) return false;
        }
        return true;
    }
}
