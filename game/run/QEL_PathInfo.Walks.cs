using System.Numerics;
using Engine;

namespace Game;

// Finds points further on along the streets, also beyond their ends. Each result consists of five points: the
// one that was looked for, and the four control points of the curve around it, in the order of CurvePoints.
public sealed partial class QEL_PathInfo
{
    private const int MaxSearchSteps = 100;

    /// <summary>
    /// Finds the point at a distance after a waypoint. The result is written to an array of the caller, so that calls in each frame allocate nothing.
    /// A point that lies exactly on a waypoint belongs to the next segment. Returns false and leaves the array unchanged if nothing is found.
    /// </summary>
    internal bool FindPointAhead(int path, int from, float distance, bool reversed, int side, Vector3[] into) =>
        FindPoint(path, from, distance, reversed, side, stopsAtWaypoint: false, into);

    /// <summary>
    /// Returns the point at which a ball or bottle is aimed. A point that lies exactly on a waypoint belongs to the segment before it.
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
                    (into[0], into[2], into[3]) = (start + ahead * left, start, end);
                    into[1] = PointBefore(path, waypoint, reversed, side, stopsAtWaypoint, start, ahead * (2 * left));
                    into[4] = HasWaypoint(path, next + step) ? Waypoint(path, next + step)
                        : map.EntryPoint(map.GetNextStreet(path, reversed, side)) ?? end + ahead * (2 * left);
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
                // A dead end is continued in a straight line.
                Vector3 stretch = last - beforeLast;
                into[0] = last + stretch.Normalized() * (distance - walked);
                (into[1], into[2], into[3], into[4]) = (beforeLast, last, last + stretch, last + 2 * stretch);
                return true;
            }

            Vector3 entry = Waypoint(beyond.Path, beyond.FirstWaypoint);
            float gap = Vector3.Distance(entry, last);
            if (Reaches(walked + gap))
            {
                into[0] = last + (entry - last).Normalized() * (distance - walked);
                (into[1], into[2], into[3], into[4]) = (beforeLast, last, entry, Waypoint(beyond.Path, beyond.SecondWaypoint));
                return true;
            }
            walked += gap;
            (path, waypoint, reversed) = (beyond.Path, beyond.FirstWaypoint, beyond.Reversed);
        }
        return false;

        bool Reaches(float sum) => stopsAtWaypoint ? sum >= distance : sum > distance;
    }

    private Vector3 PointBefore(int path, int waypoint, bool reversed, int side, bool aimed, Vector3 start, Vector3 twice)
    {
        // In alleys, a throw takes this control point from beyond the corner, even where the street itself has a waypoint for it.
        bool inAlley = aimed && !reversed && InAlley;
        int before = reversed ? waypoint + 1 : waypoint - 1;
        if (!inAlley && HasWaypoint(path, before)) return Waypoint(path, before);
        return map.EntryPoint(map.GetNextStreet(path, !reversed, side)) ?? (inAlley ? start : start - twice);
    }

    private bool HasWaypoint(int path, int waypoint) => waypoint >= 0 && waypoint < pointCount[path];

    /// <summary>Returns the street that follows at the runner's end of the current one, even if its gate is closed.</summary>
    internal NextStreet next(int side) => map.GetNextStreet(currentPathIndex, bTraverseReverse, side);

    /// <summary>
    /// Finds the point ahead at which the camera looks, and whether it lies between two streets. In the reverse direction,
    /// the search starts one waypoint before the given one. Returns false and leaves the array unchanged if nothing is found.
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
                    into[0] = start + stretch.Normalized() * (distance - walked);
                    (into[1], into[2], into[3], into[4]) = (before, start, start + stretch, start + 2 * stretch);
                    return true;
                }
                end = Waypoint(beyond.Path, beyond.FirstWaypoint);
                after = Waypoint(beyond.Path, beyond.SecondWaypoint);
            }

            float length = Vector3.Distance(start, end);
            if (walked + length > distance)
            {
                between = inGap;
                into[0] = start + (end - start).Normalized() * (distance - walked);
                (into[1], into[2], into[3], into[4]) = (before, start, end, after);
                return true;
            }
            walked += length;
        }
        return false;
    }

    private (Vector3, Vector3, Vector3, Vector3) ForwardSegment(int path, int waypoint)
    {
        Vector3 start = Waypoint(path, waypoint), end = Waypoint(path, waypoint + 1), stretch = end - start;
        return waypoint == 0
            ? (map.FirstPointBeyond(path, true) ?? start - stretch, start, end, Waypoint(path, 2))
            : (Waypoint(path, waypoint - 1), start, end, HasWaypoint(path, waypoint + 2) ? Waypoint(path, waypoint + 2)
                : map.FirstPointBeyond(path, false) ?? end + stretch);
    }

    private (Vector3, Vector3, Vector3, Vector3) ReverseSegment(int path, int waypoint)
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
