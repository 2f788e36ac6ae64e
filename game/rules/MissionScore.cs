using static Game.MissionTypes;

namespace Game;

/// <summary>The data of a won mission that decide its score. Way and distance are in scene units, energy ranges from 0 to 1.</summary>
public readonly record struct MissionRun(
    int Passed, int LettersPassed, int[] PassedUntilTarget, double Seconds, float DistanceRun, float Energy, float DistanceToItem);

/// <summary>Calculates the points and stars of a won mission. Speed only adds points; the stars depend on the rest.</summary>
public static class MissionScore
{
    public const int MaxScore = 50000, MaxStars = 3;
    private const float MaxPerformance = 35000, MaxSpeedPoints = 15000, BringBackPoints = 25000, SlowestSeconds = 300;

    public static int Stars(float performance) => performance > 25000 ? 3 : performance > 10000 ? 2 : 1;

    public static int Total(float performance, double seconds) =>
        (int)(performance + Math.Clamp((SlowestSeconds - (int)seconds) / SlowestSeconds * MaxSpeedPoints, 0, MaxSpeedPoints));

    /// <summary>
    /// Returns up to 35000 points for how well the goal was reached. The tolerances are the same as in <see cref="MissionGoal.Loss"/>.
    /// </summary>
    public static float Performance(QEL_Missions mission, in MissionRun run, float tolerance, float toleranceOfChallenges)
    {
        int target = mission.nTargetCount, letters = mission.WordTobeFind.Length;
        return (MissionTypes)mission.nMissionType switch
        {
            MT_Collection => RemainingScore(MissionGoal.MaxPassed(target, tolerance), run.Passed - target),
            MT_Challenges => RemainingScore(MissionGoal.MaxPassed(target, toleranceOfChallenges), run.Passed - target),
            MT_Catching => (CatchingModeTypes)mission.nCatchingInnerItemType switch
            {
                CatchingModeTypes.CT_Time => RemainingScore(target, (float)run.Seconds),
                CatchingModeTypes.CT_Dist => RemainingScore(target, run.DistanceRun * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER),
                _ => RemainingScore(mission.HeroStartEnergy, mission.HeroStartEnergy - run.Energy * 100),
            },
            MT_WordFinding => RemainingScore(letters, run.LettersPassed - letters),
            MT_BringBackHere => BringBackPoints
                + RemainingScore(1.5f * run.DistanceToItem, run.DistanceRun - 3.9f * run.DistanceToItem) / MaxPerformance * (MaxPerformance - BringBackPoints),
            MT_MultipleCollection => MultipleCollectionPerformance(mission, run, tolerance),
            _ => 0,
        };
    }

    private static float MultipleCollectionPerformance(QEL_Missions mission, in MissionRun run, float tolerance)
    {
        int allowed = 0, tooMany = 0;
        for (int kind = 0; kind < run.PassedUntilTarget.Length; kind++)
        {
            int target = mission.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target];
            allowed += MissionGoal.MaxPassed(target, tolerance);
            tooMany += Math.Max(run.PassedUntilTarget[kind] - target, 0);
        }
        return RemainingScore(allowed, tooMany);
    }

    // Returns the part of the highest score that is left after a loss. If nothing could be lost, it is the whole score.
    private static float RemainingScore(float whole, float lost) => whole > 0 ? MaxPerformance / whole * (whole - Math.Clamp(lost, 0, whole)) : MaxPerformance;
}
