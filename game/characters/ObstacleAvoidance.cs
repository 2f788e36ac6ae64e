using static Game.Collision_Based_Anim_Type;

namespace Game;

/// <summary>How a runner gets past an obstacle: round it, round it if he can, or with a jump or slide.</summary>
internal enum AvoidanceKind { GoRound, GoRoundIfPossible, JumpOrSlide }

/// <summary>An obstacle as a runner sees it: where it begins and ends on his way, and how far it reaches to his left (below 0) and right.</summary>
internal readonly record struct LaneObstacle(float Near, float Far, float Left, float Right, AvoidanceKind Avoidance)
{
    private const float HalfBodyWidth = QEL_Constants.AIPlayerWidth / 2;

    internal bool BlocksLane(float lane) => BlocksLaneChange(lane, lane);

    internal bool BlocksLaneChange(float from, float to) =>
        Math.Max(from, to) + HalfBodyWidth > Left && Math.Min(from, to) - HalfBodyWidth < Right;

    internal bool OverlapsRange(float from, float to) => Near < to && Far > from;
}

/// <summary>The obstacles on one street, as a runner sees them.</summary>
internal sealed class LaneObstacles : List<LaneObstacle>
{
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

/// <summary>Finds a free lane for a runner, early enough before he reaches an obstacle in his own.</summary>
internal readonly record struct ObstacleAvoidance(LaneObstacles Obstacles, float Distance, float Offset, float LaneWidth)
{
    /// <summary>The lane change is finished this far before the obstacle, because its neighbours may begin a little earlier.</summary>
    private const float Margin = 0.3f;

    /// <summary>The room that a lane change needs after a jump or slide. If there is less, the runner changes lanes before it.</summary>
    private const float RoomBehindHurdle = 0.6f;

    /// <summary>Returns the first obstacle within reach that the runner has to go round in this lane.</summary>
    internal LaneObstacle? FindObstacleAhead(float lane, float reach)
    {
        LaneObstacle? first = null;
        foreach (LaneObstacle bar in Obstacles)
            if (bar.Avoidance != AvoidanceKind.JumpOrSlide && bar.Near > Distance && bar.Near - Margin < Distance + reach && bar.BlocksLane(lane) && !(bar.Near >= first?.Near)) first = bar;
        return first;
    }

    /// <summary>
    /// Returns the lane that the runner has to reach, and the distance that he has for it.
    /// Returns null if his own lane is free, or if an obstacle beside him blocks the way.
    /// </summary>
    internal (float Lane, float Room)? FindRequiredLane(float lane, float reach, bool reversed)
    {
        if (FindObstacleAhead(lane, reach) is not { } ahead)
            // The runner is already changing to a free lane, and only has to get there in time.
            return lane != Offset && FindObstacleAhead(Offset, reach) is { } left ? (lane, RoomBefore(left)) : null;

        float middle = (ahead.Left + ahead.Right) / 2;
        float preferred = QEL_AIPlayer.FindDestinationOffset(Offset, reversed ? -middle : middle, (ahead.Right - ahead.Left) / 2, reversed);
        return FindLaneAround(ahead, preferred) is { } free ? (free, RoomBefore(ahead)) : null;
    }

    /// <summary>Whether there is no obstacle nearby in any lane.</summary>
    internal bool IsClear(float reach)
    {
        foreach (LaneObstacle bar in Obstacles)
            if (bar.OverlapsRange(Distance - Margin, Distance + reach + Margin)) return false;
        return true;
    }

    private float RoomBefore(LaneObstacle ahead) => Math.Max(0, ahead.Near - Margin - Distance);

    /// <summary>
    /// Returns the lane in which the runner gets past the obstacle: the preferred one, or if that is
    /// blocked too, the nearest free one. Returns null while an obstacle beside him blocks the way there.
    /// </summary>
    private float? FindLaneAround(LaneObstacle ahead, float preferred)
    {
        if (Free(preferred, ahead)) return preferred;

        float? best = null;
        for (int lane = -1; lane <= 1; lane++)
        {
            float offset = lane * LaneWidth;
            if (Free(offset, ahead) && !(MathF.Abs(offset - Offset) >= MathF.Abs((best ?? float.MaxValue) - Offset))) best = offset;
        }
        return best;
    }

    private bool Free(float lane, LaneObstacle ahead)
    {
        foreach (LaneObstacle bar in Obstacles)
        {
            if (bar.Avoidance == AvoidanceKind.GoRoundIfPossible && ahead.Avoidance == AvoidanceKind.GoRound) continue;
            // The runner can't jump or slide from one lane into the next.
            bool hurdle = bar.Avoidance == AvoidanceKind.JumpOrSlide;
            bool onTheWay = bar.OverlapsRange(Distance, ahead.Near - (hurdle ? Margin + RoomBehindHurdle : Margin)) && bar.BlocksLaneChange(Offset, lane);
            bool besideIt = !hurdle && bar.OverlapsRange(ahead.Near, ahead.Far) && bar.BlocksLane(lane);
            if (onTheWay || besideIt) return false;
        }
        return true;
    }
}
