using static Game.MissionType;

namespace Game;

/// <summary>The data from which the score of a won mission is calculated. Distances are in scene units, and the energy ranges from 0 to 1.</summary>
/// <param name="PassedObjectCount">How many of the items or obstacles that the mission asks for have been passed by the hero.</param>
/// <param name="PassedMissingLetterCount">How many letters the hero has passed that were still missing in the word.</param>
/// <param name="PassedItemCountsUntilKindCompleted">
/// For each kind of item, how many items the hero had passed before he had collected enough items of this kind.
/// </param>
/// <param name="ItemDistanceFromStart">The distance from the start of the run to the item that the hero had to bring back.</param>
public readonly record struct MissionResult(
    int PassedObjectCount, int PassedMissingLetterCount, int[] PassedItemCountsUntilKindCompleted,
    double SecondsRun, float DistanceRun, float HeroEnergy, float ItemDistanceFromStart);

/// <summary>
/// Calculates the score and the stars of a won mission. The score consists of points for performance and points for speed. The stars only depend on
/// the performance.
/// </summary>
public static class MissionScore
{
    public const int MaxScore = 50000, MaxStars = 3;

    /// <summary>
    /// The maximum length of the way to a lost item and back with which the hero gets three stars, as a multiple of the straight-line distance to the item.
    /// </summary>
    public const float MaxBringBackWayFactorForThreeStars = BringBackWayFactorForAllPoints + BringBackWayFactorRange;

    // Up to the first factor, the hero gets all points. Then he gets fewer and fewer, until the way is longer by the second factor.
    private const float BringBackWayFactorForAllPoints = 3.9f, BringBackWayFactorRange = 1.5f;
    private const float MaxPerformancePoints = 35000, MaxSpeedPoints = 15000, MinBringBackPoints = 25000, MaxSecondsForSpeedPoints = 300;

    public static int GetStarCount(float performancePoints) => performancePoints switch { > 25000 => 3, > 10000 => 2, _ => 1 };

    public static int CalculateScore(float performancePoints, double secondsRun) =>
        (int)(performancePoints
            + Math.Clamp((MaxSecondsForSpeedPoints - (int)secondsRun) / MaxSecondsForSpeedPoints * MaxSpeedPoints, 0, MaxSpeedPoints));

    /// <summary>
    /// Returns up to 35000 points for the performance in a mission. The missable fractions are the same as in <see cref="MissionGoal.GetLoss"/>.
    /// </summary>
    public static float CalculatePerformancePoints(
        Mission mission, in MissionResult missionResult, float missableItemFraction, float missableObstacleFraction)
    {
        int targetCount = mission.Target, letterCount = mission.Word.Length;
        return mission.Type switch
        {
            Collection => GetPerformancePointsAfterLoss(
                MissionGoal.GetMaxPassedObjectCount(targetCount, missableItemFraction), missionResult.PassedObjectCount - targetCount),
            Challenge => GetPerformancePointsAfterLoss(
                MissionGoal.GetMaxPassedObjectCount(targetCount, missableObstacleFraction), missionResult.PassedObjectCount - targetCount),
            Catch => mission.CatchingMode switch
            {
                CatchingMode.Time => GetPerformancePointsAfterLoss(targetCount, (float)missionResult.SecondsRun),
                CatchingMode.Distance =>
                    GetPerformancePointsAfterLoss(targetCount, missionResult.DistanceRun * Constants.DisplayedMetersPerUnit),
                _ => GetPerformancePointsAfterLoss(mission.HeroStartEnergy, mission.HeroStartEnergy - missionResult.HeroEnergy * 100),
            },
            Word => GetPerformancePointsAfterLoss(letterCount, missionResult.PassedMissingLetterCount - letterCount),
            BringBack => MinBringBackPoints + (MaxPerformancePoints - MinBringBackPoints)
                * (GetPerformancePointsAfterLoss(
                    BringBackWayFactorRange * missionResult.ItemDistanceFromStart,
                    missionResult.DistanceRun - BringBackWayFactorForAllPoints * missionResult.ItemDistanceFromStart) / MaxPerformancePoints),
            MultipleCollection => CalculateMultipleCollectionPoints(mission, missionResult, missableItemFraction),
            _ => 0,
        };
    }

    private static float CalculateMultipleCollectionPoints(Mission mission, in MissionResult missionResult, float missableItemFraction)
    {
        int maxPassed = 0, passedTooMany = 0;
        for (int kindIndex = 0; kindIndex < missionResult.PassedItemCountsUntilKindCompleted.Length; kindIndex++)
        {
            int targetCount = mission.GetItemDetail(kindIndex, ItemDetail.Target);
            maxPassed += MissionGoal.GetMaxPassedObjectCount(targetCount, missableItemFraction);
            passedTooMany += Math.Max(missionResult.PassedItemCountsUntilKindCompleted[kindIndex] - targetCount, 0);
        }
        return GetPerformancePointsAfterLoss(maxPassed, passedTooMany);
    }

    /// <summary>
    /// Returns the points that are left after a loss, for example of time or items. The maximum loss leaves 0 points. If nothing can be lost, all
    /// points are left.
    /// </summary>
    private static float GetPerformancePointsAfterLoss(float maxLoss, float loss) =>
        maxLoss > 0 ? MaxPerformancePoints / maxLoss * (maxLoss - Math.Clamp(loss, 0, maxLoss)) : MaxPerformancePoints;
}
