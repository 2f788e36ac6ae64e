using static Game.MissionTypes;

namespace Game;

/// <summary>The data of a won mission that decide its score. Distances are in scene units, and the energy ranges from 0 to 1.</summary>
/// <param name="Passed">How many items or obstacles the hero has passed that the mission asks for.</param>
/// <param name="LettersPassed">How many missing letters of the word he has passed.</param>
/// <param name="PassedUntilTarget">For each kind of item, how many he has passed until he had collected enough of them.</param>
/// <param name="DistanceToItem">The distance from the start to the item that he had to bring back.</param>
public readonly record struct MissionRun(
    int Passed, int LettersPassed, int[] PassedUntilTarget, double Seconds, float DistanceRun, float Energy, float DistanceToItem);

/// <summary>
/// Calculates the score and the stars of a won mission. The score consists of points for the performance, which also decides the stars, and of points
/// for speed.
/// </summary>
public static class MissionScore
{
    public const int MaxScore = 50000, MaxStars = 3;
    private const float MaxPerformance = 35000, MaxSpeedPoints = 15000, BringBackPoints = 25000, SlowestSeconds = 300;

    public static int Stars(float performance) => performance switch { > 25000 => 3, > 10000 => 2, _ => 1 };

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
                CatchingModeTypes.CT_Dist =>
                    RemainingScore(target, run.DistanceRun * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER),
                _ => RemainingScore(mission.HeroStartEnergy, mission.HeroStartEnergy - run.Energy * 100),
            },
            MT_WordFinding => RemainingScore(letters, run.LettersPassed - letters),
            MT_BringBackHere => BringBackPoints + (MaxPerformance - BringBackPoints)
                * (RemainingScore(1.5f * run.DistanceToItem, run.DistanceRun - 3.9f * run.DistanceToItem) / MaxPerformance),
            MT_MultipleCollection => MultipleCollectionPerformance(mission, run, tolerance),
            _ => 0,
        };
    }

    private static float MultipleCollectionPerformance(QEL_Missions mission, in MissionRun run, float tolerance)
    {
        int maxPassed = 0, passedTooMany = 0;
        for (int kind = 0; kind < run.PassedUntilTarget.Length; kind++)
        {
            int target = mission.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target];
            maxPassed += MissionGoal.MaxPassed(target, tolerance);
            passedTooMany += Math.Max(run.PassedUntilTarget[kind] - target, 0);
        }
        return RemainingScore(maxPassed, passedTooMany);
    }

    /// <summary>
    /// Returns the points that are left after a loss, for example of time or items. They decrease from the highest
    /// number to 0, which is reached when everything is lost. If nothing could be lost, all points are left.
    /// </summary>
    private static float RemainingScore(float whole, float lost) =>
        whole > 0 ? MaxPerformance / whole * (whole - Math.Clamp(lost, 0, whole)) : MaxPerformance;
}
