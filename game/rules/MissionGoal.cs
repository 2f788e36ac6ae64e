using static Game.MissionTypes;

namespace Game;

/// <summary>What the player has achieved in a mission so far. DoneOfKind and PassedOfKind count each kind of item on its own.</summary>
public readonly record struct MissionProgress(int Done, int Passed, int Tries, int[] DoneOfKind, int[] PassedOfKind, double Seconds, float Metres);

/// <summary>How a mission ends that can't be won any more: at the next gate, or at once.</summary>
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

    public static bool IsReached(QEL_Missions mission, in MissionProgress now)
    {
        if ((MissionTypes)mission.nMissionType is MT_Collection or MT_Challenges) return now.Done >= mission.nTargetCount;
        if ((MissionTypes)mission.nMissionType != MT_MultipleCollection) return false;
        for (int kind = 0; kind < now.DoneOfKind.Length; kind++)
            if (now.DoneOfKind[kind] < Target(mission, kind)) return false;
        return true;
    }

    /// <summary>
    /// Returns whether the mission is lost, and how it ends. The tolerances are parts of the
    /// target: one for items, and one for the obstacles of a challenge.
    /// </summary>
    public static MissionLoss Loss(
        QEL_Missions mission, bool lesson, double seconds, in MissionProgress now, float tolerance, float toleranceOfChallenges)
    {
        int target = mission.nTargetCount;
        return (MissionTypes)mission.nMissionType switch
        {
            MT_Collection => AtGate(now.Passed >= MaxPassed(target, tolerance)),
            MT_Challenges => AtGate(now.Passed >= MaxPassed(target, toleranceOfChallenges) || now.Tries >= MaxPassed(target, tolerance)),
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

    /// <summary>Returns the time that is left in whole seconds, as the display shows it.</summary>
    public static int SecondsLeft(double seconds, in MissionProgress now) => Math.Max(0, (int)(seconds - now.Seconds));

    private static MissionLoss AtGate(bool lost) => lost ? MissionLoss.AtGate : MissionLoss.None;

    private static bool AllPassed(QEL_Missions mission, in MissionProgress now, float tolerance)
    {
        for (int kind = 0; kind < now.PassedOfKind.Length; kind++)
            if (now.PassedOfKind[kind] < MaxPassed(Target(mission, kind), tolerance)) return false;
        return true;
    }

    private static int Target(QEL_Missions mission, int kind) => mission.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target];
}
