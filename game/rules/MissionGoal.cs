using static Game.MissionTypes;

namespace Game;

/// <summary>What the player has achieved in a mission so far.</summary>
/// <param name="Done">How many items the hero has collected, or how many obstacles, balls or bottles of a challenge he has mastered.</param>
/// <param name="Passed">How many of them he has passed, whether he has collected them or not.</param>
/// <param name="Tries">How often he has kicked or thrown in a challenge.</param>
/// <param name="DoneOfKind">The same as DoneCount for each kind of item, in missions that ask for several kinds.</param>
/// <param name="PassedOfKind">The same as PassedCount for each kind of item, in missions that ask for several kinds.</param>
/// <param name="Seconds">The time since the start of the run.</param>
/// <param name="Metres">The distance that the hero has run, in the metres that the player sees.</param>
public readonly record struct MissionProgress(
    int Done, int Passed, int Tries, int[] DoneOfKind, int[] PassedOfKind, double Seconds, float Metres);

/// <summary>Why a mission can't be won any more. AtGate ends it at a gate that closes the street, the other values at once.</summary>
public enum MissionLoss { None, AtGate, TimeUp, TooFar }

/// <summary>Decides when a mission is won or lost.</summary>
public static class MissionGoal
{
    private const double LessonSeconds = 120;

    /// <summary>
    /// Returns how many items the hero may pass before the target can't be reached any more. The calculation
    /// needs single precision: it gives 12 for a target of 10 and a tolerance of 0.2, where double precision would give 13.
    /// </summary>
    public static int MaxPassed(int target, float tolerance) => (int)MathF.Ceiling(target + tolerance * target);

    /// <summary>Whether the target of a mission is reached. Only for missions that ask for items or are challenges.</summary>
    public static bool IsReached(QEL_Missions mission, in MissionProgress now)
    {
        if ((MissionTypes)mission.nMissionType is MT_Collection or MT_Challenges) return now.Done >= mission.nTargetCount;
        if ((MissionTypes)mission.nMissionType != MT_MultipleCollection) return false;
        for (int kind = 0; kind < now.DoneOfKind.Length; kind++)
            if (now.DoneOfKind[kind] < Target(mission, kind)) return false;
        return true;
    }

    /// <summary>Returns whether the mission is lost, and how it ends.</summary>
    /// <param name="lesson">Whether this is a lesson with a time limit.</param>
    /// <param name="seconds">The time limit of missions in which a word has to be found or an item brought back.</param>
    /// <param name="tolerance">
    /// How many more items than the target the hero may pass, as a part of the target. In a challenge, it applies to kicks and throws.
    /// </param>
    /// <param name="toleranceOfChallenges">The same for the obstacles, balls and bottles of a challenge.</param>
    public static MissionLoss Loss(
        QEL_Missions mission, bool lesson, double seconds, in MissionProgress now, float tolerance, float toleranceOfChallenges)
    {
        int target = mission.nTargetCount;
        return (MissionTypes)mission.nMissionType switch
        {
            MT_Collection => AtGate(now.Passed >= MaxPassed(target, tolerance)),
            MT_Challenges => AtGate(
                now.Passed >= MaxPassed(target, toleranceOfChallenges) || now.Tries >= MaxPassed(target, tolerance)),
            MT_Catching when mission.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Time =>
                now.Seconds > target ? MissionLoss.TimeUp : MissionLoss.None,
            MT_Catching when mission.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Dist =>
                now.Metres > target ? MissionLoss.TooFar : MissionLoss.None,
            MT_WordFinding => SecondsLeft(seconds, now) <= 0 ? MissionLoss.TimeUp : MissionLoss.None,
            MT_BringBackHere => AtGate(SecondsLeft(seconds, now) < 1),
            MT_MultipleCollection => AtGate(AllPassed(mission, now, tolerance)),
            MT_Catching => MissionLoss.None,
            _ => AtGate(lesson && now.Seconds > LessonSeconds),
        };
    }

    /// <summary>Returns how many whole seconds of the time limit are left, as the display shows it.</summary>
    public static int SecondsLeft(double seconds, in MissionProgress now) => Math.Max(0, (int)(seconds - now.Seconds));

    private static MissionLoss AtGate(bool lost) => lost ? MissionLoss.AtGate : MissionLoss.None;

    private static bool AllPassed(QEL_Missions mission, in MissionProgress now, float tolerance)
    {
        for (int kind = 0; kind < now.PassedOfKind.Length; kind++)
            if (now.PassedOfKind[kind] < MaxPassed(Target(mission, kind), tolerance)) return false;
        return true;
    }

    private static int Target(QEL_Missions mission, int kind) =>
        mission.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target];
}
