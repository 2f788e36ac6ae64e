using System.Numerics;
using Engine;

namespace Game;

// Moves a runner along his street and onto the next one. Hero and robber use the same code, so that neither of them gains distance at a corner.
public sealed partial class QEL_PathInfo
{
    /// <summary>Deletes the stored data of the last street, at the start of a run.</summary>
    internal void ClearHistory()
    {
        prevPathIndex = -1;
        bTravRevFrPrevPath = false;
        _prevPos = _curPos = _nextPos = _nextToTarPos = Vector3.Zero;
        nAdjPIDs.Clear();
    }

    /// <summary>The index of the waypoint that the runner reaches next.</summary>
    internal int NextWaypoint => bTraverseReverse ? nStartPoint - 2 : nStartPoint + 1;

    /// <summary>Calculates the curve to the next waypoint.</summary>
    internal Curve CurveToNextWaypoint()
    {
        Curve curve = CurveTo(NextWaypoint);
        (_prevPos, _curPos, _nextPos, _nextToTarPos) = curve;
        return curve;
    }

    /// <summary>
    /// Calculates the curve that begins at the next waypoint, or returns null if the street ends there. A runner who passes this waypoint
    /// continues on the new curve in the same frame, otherwise he would jump back in the next frame.
    /// </summary>
    internal Curve? CurveAfterNextWaypoint() => HasWaypoint(currentPathIndex, NextWaypoint + WaypointStep) ? CurveTo(NextWaypoint + WaypointStep) : null;

    // A curve needs the points before its start and after its end. At the ends of the street they are taken from the neighbouring street.
    private Curve CurveTo(int next)
    {
        int path = currentPathIndex, beforeStart = next - 2 * WaypointStep, afterEnd = next + WaypointStep;
        Vector3 start = Waypoint(path, next - WaypointStep), end = Waypoint(path, next);
        Vector3 before = HasWaypoint(path, beforeStart) ? Waypoint(path, beforeStart) : map.FirstPointBeyond(path, !bTraverseReverse) ?? 2 * start - end;
        Vector3 after = HasWaypoint(path, afterEnd) ? Waypoint(path, afterEnd) : map.FirstPointBeyond(path, bTraverseReverse) ?? 2 * end - start;
        return new(before, start, end, after);
    }

    private int WaypointStep => bTraverseReverse ? -1 : 1;

    /// <summary>
    /// Moves the runner on for one frame and returns his new place on the centre line. If he passes the end of the curve, the curve and his
    /// position on it are replaced by the next ones.
    /// </summary>
    internal Vector3 Advance(ref Curve stretch, ref float position, Vector3[] found)
    {
        position = stretch.Advance(position, speed * Clock.DeltaTime);
        if (position > stretch.Length)
        {
            float left = position - stretch.Length;
            if (CurveAfterNextWaypoint() is { } next) stretch = next;
            else if (FindPointAhead(currentPathIndex, NextWaypoint, left, bTraverseReverse, 0, found))
            {
                stretch = new(found[1], found[2], found[3], found[4]);
                left = Vector3.Distance(found[0], found[2]);
            }
            position = stretch.Advance(0, left);
            bTargetReached = true;
        }
        return stretch.At(position);
    }

    /// <summary>Updates the counters of the runner after he has passed a waypoint.</summary>
    internal void PassWaypoint()
    {
        bTargetReached = false;
        noOfTargetReached++;
        nStartPoint += WaypointStep;
        currentPoint += WaypointStep;
        if (noOfTargetReached == pointCount[currentPathIndex]) bTotalTarReached = true;
    }

    /// <summary>
    /// Lets the runner run back on his street. Takes his position on the current curve, and returns his position on the same curve in the
    /// opposite direction.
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

    /// <summary>Lets a runner who is between two streets run back to the one that he has left.</summary>
    internal void TurnRoundInJunction()
    {
        int old = prevPathIndex;
        bool wasReversed = bTravRevFrPrevPath;
        currentPoint += bTraverseReverse ? -1 : 1;
        bTraverseReverse = !bTraverseReverse;
        RememberEnd();
        PathInitWithParam(old, wasReversed ? 0 : pointCount[old], !wasReversed);
    }

    /// <summary>Stores the indices of the streets that follow at the end of the current one: straight on, left and right.</summary>
    internal void StoreNeighbours()
    {
        nAdjpathToCurPath.Clear();
        for (int side = 0; side < 3; side++) nAdjpathToCurPath.Add(getAdjPathID(currentPathIndex, bTraverseReverse, side));
    }

    /// <summary>Stores the street that the runner leaves, and the last two waypoints that he has passed there.</summary>
    internal void RememberEnd()
    {
        int path = currentPathIndex, point = currentPoint;
        (int last, int beforeLast) = bTraverseReverse ? (point - 1, point) : (point, point - 1);
        prevPathIndex = path;
        bTravRevFrPrevPath = bTraverseReverse;
        (prevPathID_LastPointID[0, 0], prevPathID_LastPointID[0, 1]) = (path, last);
        (prevPathID_BeforeLastPointID[0, 0], prevPathID_BeforeLastPointID[0, 1]) = (path, beforeLast);
    }

    /// <summary>The last waypoint of the street that the runner has left.</summary>

    internal Vector3 RememberedEnd => At(prevPathID_LastPointID);

    /// <summary>The direction in which the runner has left the last street.</summary>
    internal Vector3 DirectionToEnd => (RememberedEnd - At(prevPathID_BeforeLastPointID)).Normalized();

    /// <summary>Puts the runner on the street that follows on this side of the one that he leaves. Returns false if there is none.</summary>
    internal bool EnterNextStreet(int side, bool holdsBackHealth) =>
        findNearstPath(prevPathIndex, At(prevPathID_BeforeLastPointID), RememberedEnd, side, holdsBackHealth);

    /// <summary>The index of the waypoint at which the runner enters the current street.</summary>
    internal int EntryWaypoint => bTraverseReverse ? currentPoint - 1 : currentPoint;

    /// <summary>
    /// Calculates the curve that leads the runner onto his new street. It begins at his current position and in his current direction, even if
    /// he has already run half-way to another street.
    /// </summary>
    internal void BeginCrossing(Vector3 place, Vector3 direction)
    {
        _prevPos = place - direction;
        _curPos = place;
        // The later the runner turns, the further the curve reaches into the new street. Otherwise the turn would be too sharp.
        int first = EntryWaypoint;
        Vector3 entry = Waypoint(currentPathIndex, first), beyond = Waypoint(currentPathIndex, first + WaypointStep);
        float late = Vector3.Distance(place, RememberedEnd);
        _nextPos = entry + (beyond - entry).Normalized() * Math.Min(late, 0.9f * Vector3.Distance(entry, beyond));
        _nextToTarPos = beyond;
    }

    /// <summary>
    /// The factor by which the runner's speed is multiplied between two streets: 1 straight on, and 1.5 in a turn.
    /// </summary>
    internal float JunctionSpeedFactor => nAdjpathToCurPath.Count > 0 && nAdjpathToCurPath[0] == currentPathIndex ? 1 : 1.5f;

    private Vector3 At(int[,] pathAndWaypoint) => Waypoint(pathAndWaypoint[0, 0], pathAndWaypoint[0, 1]);
}
