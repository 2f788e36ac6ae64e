using static Game.MissionType;

namespace Game;

/// <summary>The data from which the score of a won mission is calculated. Distances are in scene units, and the energy ranges from 0 to 1.</summary>
/// <param name="PassedCount">How many of the items or obstacles that the mission asks for have been passed by the hero.</param>
/// <param name="PassedLetterCount">How many letters the hero has passed that were still missing in the word.</param>
/// <param name="PassedCountsUntilTarget">
/// For each kind of item, how many items the hero had passed before he had collected enough items of this kind.
/// </param>
/// <param name="DistanceToItem">The distance from the start of the run to the item that the hero had to bring back.</param>
public readonly record struct MissionResult(
    int PassedCount, int PassedLetterCount, int[] PassedCountsUntilTarget, double SecondsRun, float DistanceRun, float HeroEnergy, float DistanceToItem);

/// <summary>
/// Calculates the score and the stars of a won mission. The score consists of points for performance and points for speed. The stars only depend on
/// the performance.
/// </summary>
public static class MissionScore
{
    public const int MaxScore = 50000, MaxStars = 3;
    private const float MaxPerformancePoints = 35000, MaxSpeedPoints = 15000, BringBackPoints = 25000, MaxSecondsForSpeedPoints = 300;

    public static int GetStarCount(float performancePoints) => performancePoints switch { > 25000 => 3, > 10000 => 2, _ => 1 };

    public static int CalculateScore(float performancePoints, double secondsRun) =>
        (int)(performancePoints + Math.Clamp((MaxSecondsForSpeedPoints - (int)secondsRun) / MaxSecondsForSpeedPoints * MaxSpeedPoints, 0, MaxSpeedPoints));

    /// <summary>
    /// Returns up to 35000 points for the performance in a mission. The tolerances are the same as in <see cref="MissionGoal.GetLoss"/>.
    /// </summary>
    public static float CalculatePerformancePoints(Mission mission, in MissionResult missionResult, float itemTolerance, float challengeTolerance)
    {
        int targetCount = mission.Target, letterCount = mission.Word.Length;
        return mission.Type switch
        {
            Collection => GetRemainingPoints(MissionGoal.GetMaxPassedCount(targetCount, itemTolerance), missionResult.PassedCount - targetCount),
            Challenge => GetRemainingPoints(MissionGoal.GetMaxPassedCount(targetCount, challengeTolerance), missionResult.PassedCount - targetCount),
            Catch => mission.CatchingMode switch
            {
                CatchingMode.Time => GetRemainingPoints(targetCount, (float)missionResult.SecondsRun),
                CatchingMode.Distance =>
                    GetRemainingPoints(targetCount, missionResult.DistanceRun * Constants.DisplayedMetersPerUnit),
                _ => GetRemainingPoints(mission.HeroStartEnergy, mission.HeroStartEnergy - missionResult.HeroEnergy * 100),
            },
            Word => GetRemainingPoints(letterCount, missionResult.PassedLetterCount - letterCount),
            BringBack => BringBackPoints + (MaxPerformancePoints - BringBackPoints)
                * (GetRemainingPoints(
                    1.5f * missionResult.DistanceToItem, missionResult.DistanceRun - 3.9f * missionResult.DistanceToItem) / MaxPerformancePoints),
            MultipleCollection => CalculateMultipleCollectionPoints(mission, missionResult, itemTolerance),
            _ => 0,
        };
    }

    private static float CalculateMultipleCollectionPoints(Mission mission, in MissionResult missionResult, float itemTolerance)
    {
        int maxPassed = 0, passedTooMany = 0;
        for (int kindIndex = 0; kindIndex < missionResult.PassedCountsUntilTarget.Length; kindIndex++)
        {
            int targetCount = mission.GetItemDetail(kindIndex, ItemDetail.Target);
            maxPassed += MissionGoal.GetMaxPassedCount(targetCount, itemTolerance);
            passedTooMany += Math.Max(missionResult.PassedCountsUntilTarget[kindIndex] - targetCount, 0);
        }
        return GetRemainingPoints(maxPassed, passedTooMany);
    }

    /// <summary>
    /// Returns the points that are left after a loss, for example of time or items. The maximum loss leaves 0 points. If nothing can be lost, all
    /// points are left.
    /// </summary>
    private static float GetRemainingPoints(float maxLoss, float loss) =>
        maxLoss > 0 ? MaxPerformancePoints / maxLoss * (maxLoss - Math.Clamp(loss, 0, maxLoss)) : MaxPerformancePoints;
}
