using static Game.StreetObjectKind;

namespace Game;

/// <summary>How a runner gets past an obstacle: always around it, around it if a lane is free, or with a jump or slide.</summary>
internal enum AvoidanceKind { GoRound, GoRoundIfPossible, JumpOrSlide }

/// <summary>
/// The area of an obstacle on a street, seen in the runner's direction. NearEdgeDistance and FarEdgeDistance are its ends along the street.
/// LeftEdgeOffset and RightEdgeOffset are its sides, measured from the centre line (negative to the left).
/// </summary>
internal readonly record struct LaneObstacle(
    float NearEdgeDistance, float FarEdgeDistance, float LeftEdgeOffset, float RightEdgeOffset, AvoidanceKind Avoidance)
{
    private const float HalfRunnerWidth = Constants.RobberWidth / 2;

    internal bool BlocksLane(float laneOffset) => BlocksLaneChange(laneOffset, laneOffset);

    internal bool BlocksLaneChange(float startLaneOffset, float destinationLaneOffset) =>
        Math.Max(startLaneOffset, destinationLaneOffset) + HalfRunnerWidth > LeftEdgeOffset
        && Math.Min(startLaneOffset, destinationLaneOffset) - HalfRunnerWidth < RightEdgeOffset;

    internal bool OverlapsDistanceRange(float startDistance, float endDistance) => NearEdgeDistance < endDistance && FarEdgeDistance > startDistance;
}

/// <summary>The obstacles on a runner's street, seen in his direction.</summary>
internal sealed class LaneObstacles : List<LaneObstacle>
{
    /// <summary>Fills this list with the obstacles among the given objects that are on the runner's street. Removes the previous contents.</summary>
    internal void CollectObstacles(List<StreetObject> streetObjects, RunnerPath runner)
    {
        Clear();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.StreetIndex != runner.CurrentStreetIndex || GetAvoidanceKind(streetObject) is not { } avoidance) continue;
            float distance = runner.GetDistanceFromStreetEntry(streetObject, runner.IsStreetReversed);
            float laneOffset = runner.GetLaneOffsetSeenByRunner(streetObject);
            AddObstacle(distance, streetObject.SizeAlongStreet / 2, laneOffset, streetObject.SizeAcrossStreet / 2, avoidance);
        }
    }

    internal void AddObstacle(
        float centerDistance, float halfLengthAlongStreet, float centerLaneOffset, float halfWidthAcrossStreet, AvoidanceKind avoidance) =>
        Add(new(
            centerDistance - halfLengthAlongStreet, centerDistance + halfLengthAlongStreet,
            centerLaneOffset - halfWidthAcrossStreet, centerLaneOffset + halfWidthAcrossStreet, avoidance));

    private static AvoidanceKind? GetAvoidanceKind(StreetObject streetObject) => streetObject.Kind switch
    {
        Blocker or Vehicle => AvoidanceKind.GoRound,
        StreetObjectKind.PowerUp when streetObject.IsPlacedDuringRun => AvoidanceKind.GoRoundIfPossible,
        JumpObstacle or SlideObstacle when streetObject.IsPlacedDuringRun => AvoidanceKind.JumpOrSlide,
        Pit when !streetObject.IsPlacedDuringRun => streetObject.LaneOffset == 0 ? AvoidanceKind.JumpOrSlide : AvoidanceKind.GoRound,
        _ => null,
    };
}

/// <summary>
/// Finds a free lane for a runner before he reaches an obstacle. RunnerDistanceOnStreet is measured from where he entered the street,
/// RunnerLaneOffset from its centre line.
/// </summary>
internal readonly record struct ObstacleAvoidance(LaneObstacles Obstacles, float RunnerDistanceOnStreet, float RunnerLaneOffset)
{
    // A lane change must end this far before the obstacle, because neighbouring obstacles may begin a little earlier.
    private const float MarginBeforeObstacle = 0.3f;

    // The free distance that a lane change needs after a jump or slide. If there is less, the runner changes lanes first.
    private const float MinDistanceAfterJumpOrSlide = 0.6f;

    /// <summary>Returns the nearest obstacle in the given lane that requires a lane change, or null if there is none within that distance.</summary>
    internal LaneObstacle? FindObstacleAhead(float laneOffset, float maxDistanceAhead)
    {
        LaneObstacle? first = null;
        foreach (LaneObstacle obstacle in Obstacles)
        {
            bool isWithinReach = obstacle.NearEdgeDistance > RunnerDistanceOnStreet
                && obstacle.NearEdgeDistance - MarginBeforeObstacle < RunnerDistanceOnStreet + maxDistanceAhead;
            if (!isWithinReach || obstacle.Avoidance == AvoidanceKind.JumpOrSlide || !obstacle.BlocksLane(laneOffset)) continue;
            if (first is null || obstacle.NearEdgeDistance < first.Value.NearEdgeDistance) first = obstacle;
        }
        return first;
    }

    /// <summary>
    /// Returns the lane to which the runner has to change, and the distance within which he must change the lane. Returns null if no change is
    /// necessary or possible. The destinationLaneOffset is his current lane or, during a lane change, his new lane.
    /// </summary>
    internal (float LaneOffset, float DistanceLeft)? FindRequiredLane(float destinationLaneOffset, float maxObstacleDistance, bool isStreetReversed)
    {
        if (FindObstacleAhead(destinationLaneOffset, maxObstacleDistance) is not { } obstacle)
        {
            // During a lane change, the runner must reach the new lane before the obstacle in his old lane.
            bool isChangingLanes = destinationLaneOffset != RunnerLaneOffset;
            if (!isChangingLanes || FindObstacleAhead(RunnerLaneOffset, maxObstacleDistance) is not { } oldLaneObstacle) return null;
            return (destinationLaneOffset, GetDistanceLeftForLaneChange(oldLaneObstacle));
        }

        float middle = (obstacle.LeftEdgeOffset + obstacle.RightEdgeOffset) / 2;
        float halfWidth = (obstacle.RightEdgeOffset - obstacle.LeftEdgeOffset) / 2;
        float preferredLaneOffset = LaneChooser.GetPassingLaneOffset(isStreetReversed ? -middle : middle, halfWidth, isStreetReversed);
        return FindLaneAround(obstacle, preferredLaneOffset) is { } freeLane ? (freeLane, GetDistanceLeftForLaneChange(obstacle)) : null;
    }

    /// <summary>Whether all lanes ahead of the runner are free of obstacles up to the given distance.</summary>
    internal bool AreAllLanesFree(float maxDistanceAhead)
    {
        float startDistance = RunnerDistanceOnStreet - MarginBeforeObstacle;
        float endDistance = RunnerDistanceOnStreet + maxDistanceAhead + MarginBeforeObstacle;
        foreach (LaneObstacle obstacle in Obstacles)
            if (obstacle.OverlapsDistanceRange(startDistance, endDistance)) return false;
        return true;
    }

    private float GetDistanceLeftForLaneChange(LaneObstacle obstacle) =>
        Math.Max(0, obstacle.NearEdgeDistance - MarginBeforeObstacle - RunnerDistanceOnStreet);

    // Returns the lane in which the runner can pass the obstacle: the preferred one, otherwise the nearest free one, or null if he can't reach any.
    private float? FindLaneAround(LaneObstacle obstacleAhead, float preferredLaneOffset)
    {
        if (CanPassInLane(preferredLaneOffset, obstacleAhead)) return preferredLaneOffset;

        float? nearest = null;
        foreach (float laneOffset in Lane.All)
        {
            if (!CanPassInLane(laneOffset, obstacleAhead)) continue;
            if (nearest is null || MathF.Abs(laneOffset - RunnerLaneOffset) < MathF.Abs(nearest.Value - RunnerLaneOffset)) nearest = laneOffset;
        }
        return nearest;
    }

    // Whether the runner can change to the given lane in time, and pass the obstacle there.
    private bool CanPassInLane(float laneOffset, LaneObstacle obstacleAhead)
    {
        foreach (LaneObstacle obstacle in Obstacles)
        {
            if (obstacle.Avoidance == AvoidanceKind.GoRoundIfPossible && obstacleAhead.Avoidance == AvoidanceKind.GoRound) continue;
            // The runner can't change lanes during a jump or slide.
            bool isHurdle = obstacle.Avoidance == AvoidanceKind.JumpOrSlide;
            float marginToObstacle = isHurdle ? MarginBeforeObstacle + MinDistanceAfterJumpOrSlide : MarginBeforeObstacle;
            float laneChangeEnd = obstacleAhead.NearEdgeDistance - marginToObstacle;
            bool blocksLaneChange = obstacle.OverlapsDistanceRange(RunnerDistanceOnStreet, laneChangeEnd)
                && obstacle.BlocksLaneChange(RunnerLaneOffset, laneOffset);
            bool isBesideObstacleAhead = obstacle.OverlapsDistanceRange(obstacleAhead.NearEdgeDistance, obstacleAhead.FarEdgeDistance);
            if (blocksLaneChange || !isHurdle && isBesideObstacleAhead && obstacle.BlocksLane(laneOffset)) return false;
        }
        return true;
    }
}
