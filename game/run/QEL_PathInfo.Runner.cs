using System.Numerics;
using Engine;

namespace Game;

// Moves a runner along his street and across its end. Hero and robber use the same code, so that neither of them gains distance at a corner.
public sealed partial class QEL_PathInfo
{
    /// <summary>Called when a run begins. Forgets the streets that the runner came from.</summary>
    internal void ClearHistory()
    {
        (prevPathIndex, bTravRevFrPrevPath) = (-1, false);
        _prevPos = _curPos = _nextPos = _nextToTarPos = Vector3.Zero;
        nAdjPIDs.Clear();
    }

    /// <summary>The waypoint that the runner reaches next.</summary>
    internal int NextWaypoint => bTraverseReverse ? nStartPoint - 2 : nStartPoint + 1;

    /// <summary>Calculates the curve to the next waypoint.</summary>
    internal Curve CurveToNextWaypoint()
    {
        Curve way = CurveTo(NextWaypoint);
        (_prevPos, _curPos, _nextPos, _nextToTarPos) = way;
        return way;
    }

    /// <summary>
    /// Calculates the curve that follows the next waypoint, or returns null at the end of the street. A runner
    /// who passes the waypoint uses it in the same frame, otherwise he would jerk back in the next one.
    /// </summary>
    internal Curve? CurveAfterNextWaypoint() => HasWaypoint(currentPathIndex, NextWaypoint + WaypointStep) ? CurveTo(NextWaypoint + WaypointStep) : null;

    // At the ends of a street, the outer control points are taken from the street that follows there.
    private Curve CurveTo(int next)
    {
        int path = currentPathIndex;
        (Vector3 start, Vector3 end) = (Waypoint(path, next - WaypointStep), Waypoint(path, next));
        return new(
            HasWaypoint(path, next - 2 * WaypointStep) ? Waypoint(path, next - 2 * WaypointStep) : map.FirstPointBeyond(path, !bTraverseReverse) ?? 2 * start - end,
            start, end,
            HasWaypoint(path, next + WaypointStep) ? Waypoint(path, next + WaypointStep) : map.FirstPointBeyond(path, bTraverseReverse) ?? 2 * end - start);
    }

    private int WaypointStep => bTraverseReverse ? -1 : 1;

    /// <summary>
    /// Moves the runner on for one frame and returns his new place. If he passes a waypoint, the
    /// curve and the position are replaced by those after it.
    /// </summary>
    internal Vector3 Advance(ref Curve stretch, ref float position, Vector3[] found)
    {
        position = stretch.Advance(position, speed * Clock.DeltaTime);
        if (position > stretch.Length)
        {
            float left = position - stretch.Length;
            if (CurveAfterNextWaypoint() is { } next) stretch = next;
            else if (FindPointAhead(currentPathIndex, NextWaypoint, left, bTraverseReverse, 0, found))
                (stretch, left) = (new(found[1], found[2], found[3], found[4]), Vector3.Distance(found[0], found[2]));
            position = stretch.Advance(0, left);
            bTargetReached = true;
        }
        return stretch.At(position);
    }

    internal void PassWaypoint()
    {
        bTargetReached = false;
        noOfTargetReached++;
        nStartPoint += WaypointStep;
        currentPoint += WaypointStep;
        if (noOfTargetReached == pointCount[currentPathIndex]) bTotalTarReached = true;
    }

    /// <summary>
    /// Turns the runner round on the spot. Takes his position on the current curve, and returns
    /// his position on the same curve in the opposite direction.
    /// </summary>
    internal float TurnRound(float position)
    {
        float left = bTotalTarReached ? 0 : Math.Max(0, CurveToNextWaypoint().Length - position);
        int count = pointCount[currentPathIndex];
        noOfTargetReached = Math.Max(1, count - noOfTargetReached);
        bTraverseReverse = !bTraverseReverse;
        currentPoint = nStartPoint = bTraverseReverse ? count - noOfTargetReached + 1 : noOfTargetReached - 1;
        fDistFrmStrtPnt = pathLength[currentPathIndex] - fDistFrmStrtPnt;
        bTotalTarReached = false;
        return left;
    }

    /// <summary>Turns the runner round between two streets, back to the one that he has left.</summary>
    internal void TurnRoundInJunction()
    {
        (int old, bool wasReversed) = (prevPathIndex, bTravRevFrPrevPath);
        currentPoint += bTraverseReverse ? -1 : 1;
        bTraverseReverse = !bTraverseReverse;
        RememberEnd();
        PathInitWithParam(old, wasReversed ? 0 : pointCount[old], !wasReversed);
    }

    /// <summary>Stores which streets follow at the end of the current one.</summary>
    internal void StoreNeighbours()
    {
        nAdjpathToCurPath.Clear();
        for (int side = 0; side < 3; side++) nAdjpathToCurPath.Add(getAdjPathID(currentPathIndex, bTraverseReverse, side));
    }

    /// <summary>Stores the last two waypoints of the street that the runner leaves.</summary>
    internal void RememberEnd()
    {
        int path = currentPathIndex, c = currentPoint;
        (int last, int before) = bTraverseReverse ? (c - 1, c) : (c, c - 1);
        (prevPathIndex, bTravRevFrPrevPath) = (path, bTraverseReverse);
        (prevPathID_LastPointID[0, 0], prevPathID_LastPointID[0, 1]) = (path, last);
        (prevPathID_BeforeLastPointID[0, 0], prevPathID_BeforeLastPointID[0, 1]) = (path, before);
    }

    internal Vector3 RememberedEnd => At(prevPathID_LastPointID);

    /// <summary>The direction in which the runner came to this end.</summary>
    internal Vector3 DirectionToEnd => (RememberedEnd - At(prevPathID_BeforeLastPointID)).Normalized();

    /// <summary>Puts the runner on the street that follows on this side of the stored end. Returns false if there is none.</summary>
    internal bool EnterNextStreet(int side, bool holdsBackHealth) =>
        findNearstPath(prevPathIndex, At(prevPathID_BeforeLastPointID), RememberedEnd, side, holdsBackHealth);

    /// <summary>The waypoint at which the runner enters the current street.</summary>
    internal int EntryWaypoint => bTraverseReverse ? currentPoint - 1 : currentPoint;

    /// <summary>
    /// Calculates the curve onto the street on which the runner has been put. It begins at his
    /// place and in his direction, even if he is already half-way to another street.
    /// </summary>
    internal void BeginCrossing(Vector3 place, Vector3 direction)
    {
        (_prevPos, _curPos) = (place - direction, place);
        // The later the runner turns, the further the curve reaches into the new street. Otherwise he would spin round on the spot.
        int first = EntryWaypoint;
        (Vector3 entry, Vector3 beyond) = (Waypoint(currentPathIndex, first), Waypoint(currentPathIndex, first + WaypointStep));
        float late = Vector3.Distance(place, RememberedEnd);
        _nextPos = entry + (beyond - entry).Normalized() * Math.Min(late, 0.9f * Vector3.Distance(entry, beyond));
        _nextToTarPos = beyond;
    }

    /// <summary>
    /// The factor for the speed between two streets. A turn is faster than a straight crossing, but its speed is constant and the same in all lanes.
    /// </summary>
    internal float JunctionSpeedFactor => nAdjpathToCurPath.Count > 0 && nAdjpathToCurPath[0] == currentPathIndex ? 1 : 1.5f;

    private Vector3 At(int[,] pathAndWaypoint) => Waypoint(pathAndWaypoint[0, 0], pathAndWaypoint[0, 1]);
}
