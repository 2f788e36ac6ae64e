using static Game.StreetObjectKind;

namespace Game;

/// <summary>How a runner gets past an obstacle: always around it, around it if a lane is free, or with a jump or slide.</summary>
internal enum AvoidanceKind { GoRound, GoRoundIfPossible, JumpOrSlide }

/// <summary>
/// The area of an obstacle on a street, seen in the runner's direction. NearDistance and FarDistance are its ends along the street. LeftOffset and
/// RightOffset are its sides, measured from the centre line (negative to the left).
/// </summary>
internal readonly record struct LaneObstacle(float NearDistance, float FarDistance, float LeftOffset, float RightOffset, AvoidanceKind Avoidance)
{
    private const float HalfBodyWidth = Constants.RobberWidth / 2;

    internal bool BlocksLane(float laneOffset) => BlocksLaneChange(laneOffset, laneOffset);

    internal bool BlocksLaneChange(float startOffset, float destinationOffset) =>
        Math.Max(startOffset, destinationOffset) + HalfBodyWidth > LeftOffset && Math.Min(startOffset, destinationOffset) - HalfBodyWidth < RightOffset;

    internal bool OverlapsDistanceRange(float startDistance, float endDistance) => NearDistance < endDistance && FarDistance > startDistance;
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
            if (streetObject.StreetIndex != runner.CurrentStreetIndex || GetAvoidance(streetObject) is not { } avoidance) continue;
            float distance = runner.GetDistanceFromEntry(streetObject, runner.IsReversed);
            AddObstacle(distance, streetObject.SizeAlongStreet / 2, runner.GetLaneOffset(streetObject), streetObject.SizeAcrossStreet / 2, avoidance);
        }
    }

    internal void AddObstacle(float distance, float halfLengthAlongStreet, float laneOffset, float halfWidthAcrossStreet, AvoidanceKind avoidance) =>
        Add(new(
            distance - halfLengthAlongStreet, distance + halfLengthAlongStreet,
            laneOffset - halfWidthAcrossStreet, laneOffset + halfWidthAcrossStreet, avoidance));

    private static AvoidanceKind? GetAvoidance(StreetObject streetObject) => streetObject.Kind switch
    {
        Blocker or Vehicle => AvoidanceKind.GoRound,
        PowerUp when streetObject.IsDynamic => AvoidanceKind.GoRoundIfPossible,
        JumpObstacle or SlideObstacle when streetObject.IsDynamic => AvoidanceKind.JumpOrSlide,
        Pit when !streetObject.IsDynamic => streetObject.LaneOffset == 0 ? AvoidanceKind.JumpOrSlide : AvoidanceKind.GoRound,
        _ => null,
    };
}

/// <summary>
/// Finds a free lane for a runner before he reaches an obstacle. RunnerDistance is measured from where he entered the street, RunnerOffset from its
/// centre line.
/// </summary>
internal readonly record struct ObstacleAvoidance(LaneObstacles Obstacles, float RunnerDistance, float RunnerOffset)
{
    // A lane change must end this far before the obstacle, because neighbouring obstacles may begin a little earlier.
    private const float MarginBeforeObstacle = 0.3f;

    // The free distance that a lane change needs after a jump or slide. If there is less, the runner changes lanes first.
    private const float MinDistanceAfterJumpOrSlide = 0.6f;

    /// <summary>Returns the nearest obstacle in the given lane that requires a lane change, or null if there is none within that distance.</summary>
    internal LaneObstacle? FindObstacleAhead(float laneOffset, float maxDistance)
    {
        LaneObstacle? first = null;
        foreach (LaneObstacle obstacle in Obstacles)
        {
            bool isWithinReach = obstacle.NearDistance > RunnerDistance && obstacle.NearDistance - MarginBeforeObstacle < RunnerDistance + maxDistance;
            if (!isWithinReach || obstacle.Avoidance == AvoidanceKind.JumpOrSlide || !obstacle.BlocksLane(laneOffset)) continue;
            if (first is null || obstacle.NearDistance < first.Value.NearDistance) first = obstacle;
        }
        return first;
    }

    /// <summary>
    /// Returns the lane to which the runner has to change, and the distance within which he must change the lane. Returns null if no change is
    /// necessary or possible. The destinationOffset is his current lane or, during a lane change, his new lane.
    /// </summary>
    internal (float LaneOffset, float Distance)? FindRequiredLane(float destinationOffset, float maxDistance, bool isReversed)
    {
        if (FindObstacleAhead(destinationOffset, maxDistance) is not { } obstacle)
        {
            // During a lane change, the runner must reach the new lane before the obstacle in his old lane.
            bool isChangingLanes = destinationOffset != RunnerOffset;
            if (!isChangingLanes || FindObstacleAhead(RunnerOffset, maxDistance) is not { } oldLaneObstacle) return null;
            return (destinationOffset, GetDistanceForLaneChange(oldLaneObstacle));
        }

        float middle = (obstacle.LeftOffset + obstacle.RightOffset) / 2;
        float halfWidth = (obstacle.RightOffset - obstacle.LeftOffset) / 2;
        float preferredLane = LaneChooser.GetPassingLaneOffset(isReversed ? -middle : middle, halfWidth, isReversed);
        return FindLaneAround(obstacle, preferredLane) is { } freeLane ? (freeLane, GetDistanceForLaneChange(obstacle)) : null;
    }

    /// <summary>Whether all lanes ahead of the runner are free of obstacles up to the given distance.</summary>
    internal bool AreAllLanesFree(float maxDistance)
    {
        foreach (LaneObstacle obstacle in Obstacles)
            if (obstacle.OverlapsDistanceRange(RunnerDistance - MarginBeforeObstacle, RunnerDistance + maxDistance + MarginBeforeObstacle)) return false;
        return true;
    }

    private float GetDistanceForLaneChange(LaneObstacle obstacle) => Math.Max(0, obstacle.NearDistance - MarginBeforeObstacle - RunnerDistance);

    // Returns the lane in which the runner can pass the obstacle: the preferred one, otherwise the nearest free one, or null if he can't reach any.
    private float? FindLaneAround(LaneObstacle obstacleAhead, float preferredLane)
    {
        if (CanPassInLane(preferredLane, obstacleAhead)) return preferredLane;

        float? nearest = null;
        foreach (float laneOffset in Lane.All)
        {
            if (!CanPassInLane(laneOffset, obstacleAhead)) continue;
            if (nearest is null || MathF.Abs(laneOffset - RunnerOffset) < MathF.Abs(nearest.Value - RunnerOffset)) nearest = laneOffset;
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
            float laneChangeEnd = obstacleAhead.NearDistance - (isHurdle ? MarginBeforeObstacle + MinDistanceAfterJumpOrSlide : MarginBeforeObstacle);
            bool blocksLaneChange = obstacle.OverlapsDistanceRange(RunnerDistance, laneChangeEnd) && obstacle.BlocksLaneChange(RunnerOffset, laneOffset);
            bool isBesideObstacleAhead = obstacle.OverlapsDistanceRange(obstacleAhead.NearDistance, obstacleAhead.FarDistance);
            if (blocksLaneChange || !isHurdle && isBesideObstacleAhead && obstacle.BlocksLane(laneOffset)) return false;
        }
        return true;
    }
}
