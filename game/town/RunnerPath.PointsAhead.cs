using System.Numerics;
using Engine;

namespace Game;

// Finds points ahead of a runner, also on the next street.
public sealed partial class RunnerPath
{
    private const int MaxSearchSteps = 100;

    /// <summary>
    /// Finds the point at a distance after a waypoint of the runner's street, if he runs straight on. Returns null if it is too far away. If the
    /// point lies exactly on a waypoint, the result contains the curve after it.
    /// </summary>
    internal PointAhead? FindPointAhead(int waypointIndex, float distanceAfterWaypoint) =>
        FindPointAfterWaypoint(CurrentStreetIndex, waypointIndex, distanceAfterWaypoint, IsStreetReversed, Side.Straight, stopsAtWaypoint: false);

    /// <summary>
    /// Finds the target point of a thrown object at a distance after a waypoint. If the point lies exactly on a waypoint, the result contains the
    /// curve before it.
    /// </summary>
    internal PointAhead FindThrowTarget(int streetIndex, int waypointIndex, float distanceAfterWaypoint, bool isStreetReversed, Side turnSide) =>
        FindPointAfterWaypoint(streetIndex, waypointIndex, distanceAfterWaypoint, isStreetReversed, turnSide, stopsAtWaypoint: true)
            .GetValueOrDefault();

    private PointAhead? FindPointAfterWaypoint(
        int streetIndex, int waypointIndex, float distanceAfterWaypoint, bool isStreetReversed, Side turnSide, bool stopsAtWaypoint)
    {
        float searchedDistance = 0;
        for (int searchedStreets = 0; searchedStreets < MaxSearchSteps; searchedStreets++)
        {
            int step = isStreetReversed ? -1 : 1;
            for (int nextIndex = waypointIndex + step; HasWaypoint(streetIndex, nextIndex); waypointIndex = nextIndex, nextIndex += step)
            {
                Vector3 start = GetWaypoint(streetIndex, waypointIndex), end = GetWaypoint(streetIndex, nextIndex);
                float length = Vector3.Distance(start, end);
                if (ReachesPoint(searchedDistance + length))
                {
                    float distanceLeft = distanceAfterWaypoint - searchedDistance;
                    Vector3 direction = (end - start).Normalized();
                    Vector3 before = GetPointBeforeSegment(
                        streetIndex, waypointIndex, isStreetReversed, turnSide, stopsAtWaypoint, start, direction * (2 * distanceLeft));
                    Vector3 after = HasWaypoint(streetIndex, nextIndex + step) ? GetWaypoint(streetIndex, nextIndex + step)
                        : streetMap.GetEntryWaypoint(streetMap.GetNextStreet(streetIndex, isStreetReversed, turnSide))
                            ?? end + direction * (2 * distanceLeft);
                    return new(start + direction * distanceLeft, new(before, start, end, after));
                }
                searchedDistance += length;
            }

            int waypointCount = WaypointCounts[streetIndex];
            Vector3 lastWaypoint = GetWaypoint(streetIndex, isStreetReversed ? 0 : waypointCount - 1);
            Vector3 beforeLastWaypoint = GetWaypoint(streetIndex, isStreetReversed ? Math.Min(1, waypointCount - 1) : Math.Max(waypointCount - 2, 0));
            NextStreet nextStreet = streetMap.GetNextStreet(streetIndex, isStreetReversed, turnSide);
            if (!nextStreet.Exists)
            {
                // No street follows, so extend the dead end in a straight line.
                Vector3 lastSegment = lastWaypoint - beforeLastWaypoint;
                Vector3 pointBeyondEnd = lastWaypoint + lastSegment.Normalized() * (distanceAfterWaypoint - searchedDistance);
                return new(pointBeyondEnd, new(beforeLastWaypoint, lastWaypoint, lastWaypoint + lastSegment, lastWaypoint + 2 * lastSegment));
            }

            Vector3 entry = GetWaypoint(nextStreet.StreetIndex, nextStreet.FirstWaypointIndex);
            float junctionLength = Vector3.Distance(entry, lastWaypoint);
            if (ReachesPoint(searchedDistance + junctionLength))
            {
                Vector3 point = lastWaypoint + (entry - lastWaypoint).Normalized() * (distanceAfterWaypoint - searchedDistance);
                Vector3 afterEntry = GetWaypoint(nextStreet.StreetIndex, nextStreet.SecondWaypointIndex);
                return new(point, new(beforeLastWaypoint, lastWaypoint, entry, afterEntry));
            }
            searchedDistance += junctionLength;
            (streetIndex, waypointIndex, isStreetReversed) = (nextStreet.StreetIndex, nextStreet.FirstWaypointIndex, nextStreet.IsStreetReversed);
        }
        return null;

        bool ReachesPoint(float totalDistance) => stopsAtWaypoint ? totalDistance >= distanceAfterWaypoint : totalDistance > distanceAfterWaypoint;
    }

    private Vector3 GetPointBeforeSegment(
        int streetIndex, int waypointIndex, bool isStreetReversed, Side turnSide, bool isThrow, Vector3 segmentStart, Vector3 fallbackStep)
    {
        // In an alley, throws use the point on the neighbouring street, even if the alley has a waypoint there.
        bool isThrowInAlley = isThrow && !isStreetReversed && IsInAlley;
        int previousIndex = isStreetReversed ? waypointIndex + 1 : waypointIndex - 1;
        if (!isThrowInAlley && HasWaypoint(streetIndex, previousIndex)) return GetWaypoint(streetIndex, previousIndex);
        return streetMap.GetEntryWaypoint(streetMap.GetNextStreet(streetIndex, !isStreetReversed, turnSide))
            ?? (isThrowInAlley ? segmentStart : segmentStart - fallbackStep);
    }

    private bool HasWaypoint(int streetIndex, int waypointIndex) => waypointIndex >= 0 && waypointIndex < WaypointCounts[streetIndex];

    /// <summary>Returns the street that follows on the given side, even if a closed gate blocks it.</summary>
    internal NextStreet GetNextStreet(Side side) => streetMap.GetNextStreet(CurrentStreetIndex, IsStreetReversed, side);

    /// <summary>Finds the point at which the camera looks, and whether it lies between two streets.</summary>
    internal PointAhead? FindCameraTarget(
        int streetIndex, int waypointIndex, float distanceAfterWaypoint, bool isStreetReversed, out bool isBetweenStreets, Side turnSide)
    {
        isBetweenStreets = false;
        distanceAfterWaypoint = MathF.Abs(distanceAfterWaypoint);
        float searchedDistance = 0;
        bool isInJunction = false;
        for (int step = 0; step < MaxSearchSteps; step++)
        {
            bool hasSegmentAhead = isStreetReversed ? waypointIndex > 1 : waypointIndex + 1 < WaypointCounts[streetIndex];
            Vector3 before, start, end, after;
            if (hasSegmentAhead || isInJunction)
            {
                if (!hasSegmentAhead)
                {
                    NextStreet enteredStreet = streetMap.GetNextStreet(streetIndex, isStreetReversed, turnSide);
                    (streetIndex, isStreetReversed, waypointIndex) =
                        (enteredStreet.StreetIndex, enteredStreet.IsStreetReversed, enteredStreet.EntryWaypointNumber);
                }
                (before, start, end, after) = isStreetReversed
                    ? GetReverseSegment(streetIndex, waypointIndex) : GetForwardSegment(streetIndex, waypointIndex);
                waypointIndex += isStreetReversed ? -1 : 1;
                isInJunction = false;
            }
            else
            {
                isInJunction = true;
                start = GetWaypoint(streetIndex, isStreetReversed ? 0 : waypointIndex);
                before = GetWaypoint(streetIndex, isStreetReversed ? 1 : waypointIndex - 1);
                NextStreet nextStreet = streetMap.GetNextStreet(streetIndex, isStreetReversed, turnSide);
                if (!nextStreet.Exists)
                {
                    Vector3 lastSegment = start - before;
                    isBetweenStreets = true;
                    Vector3 pointBeyondEnd = start + lastSegment.Normalized() * (distanceAfterWaypoint - searchedDistance);
                    return new(pointBeyondEnd, new(before, start, start + lastSegment, start + 2 * lastSegment));
                }
                end = GetWaypoint(nextStreet.StreetIndex, nextStreet.FirstWaypointIndex);
                after = GetWaypoint(nextStreet.StreetIndex, nextStreet.SecondWaypointIndex);
            }

            float segmentLength = Vector3.Distance(start, end);
            if (searchedDistance + segmentLength > distanceAfterWaypoint)
            {
                isBetweenStreets = isInJunction;
                return new(start + (end - start).Normalized() * (distanceAfterWaypoint - searchedDistance), new(before, start, end, after));
            }
            searchedDistance += segmentLength;
        }
        return null;
    }

    private (Vector3 Before, Vector3 Start, Vector3 End, Vector3 After) GetForwardSegment(int streetIndex, int waypointIndex)
    {
        Vector3 start = GetWaypoint(streetIndex, waypointIndex), end = GetWaypoint(streetIndex, waypointIndex + 1), segment = end - start;
        if (waypointIndex == 0)
            return (streetMap.GetFirstWaypointBeyondEnd(streetIndex, true) ?? start - segment, start, end, GetWaypoint(streetIndex, 2));
        Vector3 after = HasWaypoint(streetIndex, waypointIndex + 2) ? GetWaypoint(streetIndex, waypointIndex + 2)
            : streetMap.GetFirstWaypointBeyondEnd(streetIndex, false) ?? end + segment;
        return (GetWaypoint(streetIndex, waypointIndex - 1), start, end, after);
    }

    private (Vector3 Before, Vector3 Start, Vector3 End, Vector3 After) GetReverseSegment(int streetIndex, int waypointIndex)
    {
        Vector3 start = GetWaypoint(streetIndex, waypointIndex - 1), end = GetWaypoint(streetIndex, waypointIndex - 2), segment = end - start;
        bool isFirstSegment = waypointIndex == WaypointCounts[streetIndex];
        Vector3 before = !isFirstSegment
            ? GetWaypoint(streetIndex, waypointIndex) : streetMap.GetFirstWaypointBeyondEnd(streetIndex, false) ?? start - segment;
        // Don't use the first waypoint of a street as an outer control point. Use the point beyond the junction instead.
        Vector3 after = isFirstSegment || waypointIndex - 3 >= 1 ? GetWaypoint(streetIndex, waypointIndex - 3)
            : streetMap.GetFirstWaypointBeyondEnd(streetIndex, true) ?? end + 2 * segment;
        return (before, start, end, after);
    }
}
