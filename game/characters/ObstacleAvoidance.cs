using static Game.Collision_Based_Anim_Type;

namespace Game;

/// <summary>How a runner gets past an obstacle: always round it, round it if there is a free lane, or with a jump or slide.</summary>
internal enum AvoidanceKind { GoRound, GoRoundIfPossible, JumpOrSlide }

/// <summary>
/// The area that an obstacle covers on a street, seen in the runner's direction. NearDistance and FarDistance tell where it begins and ends
/// along the street. LeftOffset and RightOffset are the lane offsets of its sides, which are negative to the left of the centre line.
/// </summary>
internal readonly record struct LaneObstacle(float Near, float Far, float Left, float Right, AvoidanceKind Avoidance)
{
    private const float HalfBodyWidth = QEL_Constants.AIPlayerWidth / 2;

    internal bool BlocksLane(float lane) => BlocksLaneChange(lane, lane);

    internal bool BlocksLaneChange(float from, float to) =>
        Math.Max(from, to) + HalfBodyWidth > Left && Math.Min(from, to) - HalfBodyWidth < Right;

    internal bool OverlapsRange(float from, float to) => Near < to && Far > from;
}

/// <summary>The obstacles on a runner's street, seen in his direction.</summary>
internal sealed class LaneObstacles : List<LaneObstacle>
{
    /// <summary>Replaces the list by the obstacles among these objects that lie on the runner's street.</summary>
    internal void Collect(List<QEL_ObjInfo> things, QEL_PathInfo runner)
    {
        Clear();
        float length = runner.pathLength[runner.currentPathIndex];
        foreach (QEL_ObjInfo thing in things)
        {
            if (thing.nPathId != runner.currentPathIndex || AvoidanceFor(thing) is not { } past) continue;
            float distance = runner.bTraverseReverse ? length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;
            Add(distance, thing.fWidth / 2, runner.bTraverseReverse ? -thing.fOffset : thing.fOffset, thing.fLength / 2, past);
        }
    }

    internal void Add(float distance, float halfAlong, float lane, float halfAcross, AvoidanceKind past) =>
        Add(new(distance - halfAlong, distance + halfAlong, lane - halfAcross, lane + halfAcross, past));

    private static AvoidanceKind? AvoidanceFor(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Blocked or Collision_Type_Vehicle => AvoidanceKind.GoRound,
        Collision_Type_SpcialObj when thing.IsDynamic => AvoidanceKind.GoRoundIfPossible,
        Collision_Type_Jump or Collision_Type_Slide when thing.IsDynamic => AvoidanceKind.JumpOrSlide,
        Collision_Type_Pit when !thing.IsDynamic => thing.fOffset == 0 ? AvoidanceKind.JumpOrSlide : AvoidanceKind.GoRound,
        _ => null,
    };
}

/// <summary>
/// Finds a free lane for a runner, early enough before he reaches an obstacle in his own lane. RunnerDistance is his distance from
/// the start of the street, and RunnerOffset his lane offset.
/// </summary>
internal readonly record struct ObstacleAvoidance(LaneObstacles Obstacles, float Distance, float Offset, float LaneWidth)
{
    // A lane change ends this far before the obstacle, because obstacles beside it may begin a little earlier.
    private const float Margin = 0.3f;

    // The distance that a lane change needs after a jump or slide. If there is less, the runner changes lanes before the jump or slide.
    private const float RoomBehindHurdle = 0.6f;

    /// <summary>Returns the first obstacle in a lane that the runner has to go round, up to the given distance ahead of him.</summary>
    internal LaneObstacle? FindObstacleAhead(float lane, float reach)
    {
        LaneObstacle? first = null;
        foreach (LaneObstacle obstacle in Obstacles)
        {
            bool isWithinReach = obstacle.Near > Distance && obstacle.Near - Margin < Distance + reach;
            if (!isWithinReach || obstacle.Avoidance == AvoidanceKind.JumpOrSlide || !obstacle.BlocksLane(lane)) continue;
            if (first is null || obstacle.Near < first.Value.Near) first = obstacle;
        }
        return first;
    }

    /// <summary>
    /// Returns the lane to which the runner has to change, and the distance in which he has to do so. Returns null if no
    /// obstacle requires it, or if an obstacle beside him blocks the way. If he is already changing lanes, destinationOffset
    /// is the lane in which he will arrive. Otherwise it is his current lane.
    /// </summary>
    internal (float LaneOffset, float Distance)? FindRequiredLane(float lane, float reach, bool reversed)
    {
        if (FindObstacleAhead(lane, reach) is not { } obstacle)
        {
            // The runner may still be changing to this free lane. Then he has to arrive there before the obstacle in his old lane.
            bool isChangingLanes = lane != Offset;
            return isChangingLanes && FindObstacleAhead(Offset, reach) is { } oldLaneObstacle ? (lane, RoomBefore(oldLaneObstacle)) : null;
        }

        float middle = (obstacle.Left + obstacle.Right) / 2;
        float halfWidth = (obstacle.Right - obstacle.Left) / 2;
        float preferred = QEL_AIPlayer.FindDestinationOffset(Offset, reversed ? -middle : middle, halfWidth, reversed);
        return FindLaneAround(obstacle, preferred) is { } freeLane ? (freeLane, RoomBefore(obstacle)) : null;
    }

    /// <summary>Whether all lanes are free of obstacles, from the runner up to the given distance ahead of him.</summary>
    internal bool IsClear(float reach)
    {
        foreach (LaneObstacle obstacle in Obstacles)
            if (obstacle.OverlapsRange(Distance - Margin, Distance + reach + Margin)) return false;
        return true;
    }

    private float RoomBefore(LaneObstacle ahead) => Math.Max(0, ahead.Near - Margin - Distance);

    // Returns the lane in which the runner gets past the obstacle: the preferred one, or if that is
    // blocked too, the nearest free one. Returns null if other obstacles block the way to all of them.
    private float? FindLaneAround(LaneObstacle ahead, float preferred)
    {
        if (Free(preferred, ahead)) return preferred;

        float? nearest = null;
        for (int lane = -1; lane <= 1; lane++)
        {
            float laneOffset = lane * LaneWidth;
            if (!Free(laneOffset, ahead)) continue;
            if (nearest is null || MathF.Abs(laneOffset - Offset) < MathF.Abs(nearest.Value - Offset)) nearest = laneOffset;
        }
        return nearest;
    }

    // Whether the runner can change to a lane before the obstacle ahead, and pass it there.
    private bool Free(float lane, LaneObstacle ahead)
    {
        foreach (LaneObstacle obstacle in Obstacles)
        {
            if (obstacle.Avoidance == AvoidanceKind.GoRoundIfPossible && ahead.Avoidance == AvoidanceKind.GoRound) continue;
            // The runner can't change lanes during a jump or slide.
            bool isHurdle = obstacle.Avoidance == AvoidanceKind.JumpOrSlide;
            float laneChangeEnd = ahead.Near - (isHurdle ? Margin + RoomBehindHurdle : Margin);
            bool blocksLaneChange = obstacle.OverlapsRange(Distance, laneChangeEnd) && obstacle.BlocksLaneChange(Offset, lane);
            bool blocksLaneAfterwards = !isHurdle && obstacle.OverlapsRange(ahead.Near, ahead.Far) && obstacle.BlocksLane(lane);
            if (blocksLaneChange || blocksLaneAfterwards) return false;
        }
        return true;
    }
}
