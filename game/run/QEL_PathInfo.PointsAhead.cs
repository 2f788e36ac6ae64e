using System.Numerics;
using Engine;

namespace Game;

// Finds points ahead of a runner, also beyond the end of his street. Each result is an array of five points: first the point itself, then the
// four control points of the curve on which it lies, in the order of the parameters of CurvePoints.
public sealed partial class QEL_PathInfo
{
    private const int MaxSearchSteps = 100;

    /// <summary>
    /// Finds the point at a distance after a waypoint, and writes it to an array of the caller, so that no memory is allocated in each frame.
    /// Returns false and leaves the array unchanged if there is no such point. If the point lies exactly on a waypoint, the control points are
    /// those of the curve after this waypoint.
    /// </summary>
    internal bool FindPointAhead(int path, int from, float distance, bool reversed, int side, Vector3[] into) =>
        FindPoint(path, from, distance, reversed, side, stopsAtWaypoint: false, into);

    /// <summary>
    /// Returns the point at which a ball or bottle is aimed. If it lies exactly on a waypoint, the control points are those of the curve before
    /// this waypoint.
    /// </summary>
    public Vector3[] TarPosFindngfrKickThrowObjBasedDist(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side)
    {
        var found = new Vector3[5];
        FindPoint(curPathID, StartingPosID, GivenDistance, TraverseReverse, side, stopsAtWaypoint: true, found);
        return found;
    }

    private bool FindPoint(int path, int waypoint, float distance, bool reversed, int side, bool stopsAtWaypoint, Vector3[] into)
    {
        float walked = 0;
        for (int paths = 0; paths < MaxSearchSteps; paths++)
        {
            int step = reversed ? -1 : 1;
            for (int next = waypoint + step; next >= 0 && next < pointCount[path]; waypoint = next, next += step)
            {
                Vector3 start = Waypoint(path, waypoint), end = Waypoint(path, next);
                float length = Vector3.Distance(start, end);
                if (Reaches(walked + length))
                {
                    float left = distance - walked;
                    Vector3 ahead = (end - start).Normalized();
                    Vector3 before = PointBefore(path, waypoint, reversed, side, stopsAtWaypoint, start, ahead * (2 * left));
                    Vector3 after = HasWaypoint(path, next + step) ? Waypoint(path, next + step)
                        : map.EntryPoint(map.GetNextStreet(path, reversed, side)) ?? end + ahead * (2 * left);
                    storeResult(into, start + ahead * left, before, start, end, after);
                    return true;
                }
                walked += length;
            }

            int count = pointCount[path];
            Vector3 last = Waypoint(path, reversed ? 0 : count - 1);
            Vector3 beforeLast = Waypoint(path, reversed ? Math.Min(1, count - 1) : Math.Max(count - 2, 0));
            NextStreet beyond = map.GetNextStreet(path, reversed, side);
            if (!beyond.Exists)
            {
                // No street follows. The point then lies on a straight line beyond the dead end.
                Vector3 stretch = last - beforeLast;
                storeResult(into, last + stretch.Normalized() * (distance - walked), beforeLast, last, last + stretch, last + 2 * stretch);
                return true;
            }

            Vector3 entry = Waypoint(beyond.Path, beyond.FirstWaypoint);
            float gap = Vector3.Distance(entry, last);
            if (Reaches(walked + gap))
            {
                Vector3 point = last + (entry - last).Normalized() * (distance - walked);
                storeResult(into, point, beforeLast, last, entry, Waypoint(beyond.Path, beyond.SecondWaypoint));
                return true;
            }
            walked += gap;
            (path, waypoint, reversed) = (beyond.Path, beyond.FirstWaypoint, beyond.Reversed);
        }
        return false;

        bool Reaches(float sum) => stopsAtWaypoint ? sum >= distance : sum > distance;
    }

    private static void storeResult(Vector3[] foundPoints, Vector3 point, Vector3 before, Vector3 start, Vector3 end, Vector3 after)
    {
        foundPoints[0] = point;
        foundPoints[1] = before;
        foundPoints[2] = start;
        foundPoints[3] = end;
        foundPoints[4] = after;
    }

    private Vector3 PointBefore(int path, int waypoint, bool reversed, int side, bool aimed, Vector3 start, Vector3 twice)
    {
        // When an object is thrown in an alley, this control point is always taken from the neighbouring street, even if the alley has one.
        bool inAlley = aimed && !reversed && InAlley;
        int before = reversed ? waypoint + 1 : waypoint - 1;
        if (!inAlley && HasWaypoint(path, before)) return Waypoint(path, before);
        return map.EntryPoint(map.GetNextStreet(path, !reversed, side)) ?? (inAlley ? start : start - twice);
    }

    private bool HasWaypoint(int path, int waypoint) => waypoint >= 0 && waypoint < pointCount[path];

    /// <summary>Returns the street that follows on the given side when the runner leaves the current one, even if a closed gate blocks it.</summary>
    internal NextStreet next(int side) => map.GetNextStreet(currentPathIndex, bTraverseReverse, side);

    /// <summary>
    /// Finds the point ahead of the hero at which the camera looks, and whether it lies between two streets. In the reverse direction, the
    /// search begins one waypoint further on. Returns false and leaves the array unchanged if there is no such point.
    /// </summary>
    internal bool FindCameraTarget(int path, int waypoint, float distance, bool reversed, ref bool between, int direction, Vector3[] into)
    {
        distance = MathF.Abs(distance);
        float walked = 0;
        bool inGap = false;
        for (int step = 0; step < MaxSearchSteps; step++)
        {
            bool segmentLeft = reversed ? waypoint > 1 : waypoint + 1 < pointCount[path];
            Vector3 before, start, end, after;
            if (segmentLeft || inGap)
            {
                if (!segmentLeft)
                {
                    NextStreet entered = map.GetNextStreet(path, reversed, direction);
                    (path, reversed, waypoint) = (entered.Path, entered.Reversed, entered.Entry);
                }
                (before, start, end, after) = reversed ? ReverseSegment(path, waypoint) : ForwardSegment(path, waypoint);
                waypoint += reversed ? -1 : 1;
                inGap = false;
            }
            else
            {
                inGap = true;
                start = Waypoint(path, reversed ? 0 : waypoint);
                before = Waypoint(path, reversed ? 1 : waypoint - 1);
                NextStreet beyond = map.GetNextStreet(path, reversed, direction);
                if (!beyond.Exists)
                {
                    Vector3 stretch = start - before;
                    between = true;
                    storeResult(into, start + stretch.Normalized() * (distance - walked), before, start, start + stretch, start + 2 * stretch);
                    return true;
                }
                end = Waypoint(beyond.Path, beyond.FirstWaypoint);
                after = Waypoint(beyond.Path, beyond.SecondWaypoint);
            }

            float length = Vector3.Distance(start, end);
            if (walked + length > distance)
            {
                between = inGap;
                storeResult(into, start + (end - start).Normalized() * (distance - walked), before, start, end, after);
                return true;
            }
            walked += length;
        }
        return false;
    }

    private (Vector3 Before, Vector3 Start, Vector3 End, Vector3 After) ForwardSegment(int path, int waypoint)
    {
        Vector3 start = Waypoint(path, waypoint), end = Waypoint(path, waypoint + 1), stretch = end - start;
        if (waypoint == 0) return (map.FirstPointBeyond(path, true) ?? start - stretch, start, end, Waypoint(path, 2));

        Vector3 after = HasWaypoint(path, waypoint + 2) ? Waypoint(path, waypoint + 2) : map.FirstPointBeyond(path, false) ?? end + stretch;
        return (Waypoint(path, waypoint - 1), start, end, after);
    }

    private (Vector3 Before, Vector3 Start, Vector3 End, Vector3 After) ReverseSegment(int path, int waypoint)
    {
        Vector3 start = Waypoint(path, waypoint - 1), end = Waypoint(path, waypoint - 2), stretch = end - start;
        bool first = waypoint == pointCount[path];
        Vector3 before = !first ? Waypoint(path, waypoint) : map.FirstPointBeyond(path, false) ?? start - stretch;
        // The first waypoint of a street is never used as an outer control point. The point beyond the junction is used instead.
        Vector3 after = first || waypoint - 3 >= 1 ? Waypoint(path, waypoint - 3)
            : map.FirstPointBeyond(path, true) ?? end + 2 * stretch;
        return (before, start, end, after);
    }
}
