using System.Numerics;
using Engine;

namespace Game;

// Calculates positions and directions on the streets.
public sealed partial class StreetMap
{
    private const float DirectionSampleDistance = 0.05f;

    /// <summary>
    /// Returns the position at a distance from the start of a street. The lane offset is the distance to the right of the centre line.
    /// </summary>
    internal Vector3 GetPosition(int streetIndex, float distanceFromStreetStart, float laneOffset = 0) =>
        FindCenterLinePoint(streetIndex, distanceFromStreetStart) is var (point, start, _)
            ? point + RunnerPath.GetRightDirection(point - start) * laneOffset : Vector3.Zero;

    /// <summary>Returns the point of the centre line at a distance from the start of a street, and the waypoints before and after it.</summary>
    internal (Vector3 Point, Vector3 Start, Vector3 End)? FindCenterLinePoint(int streetIndex, float distanceFromStreetStart)
    {
        distanceFromStreetStart = Math.Min(distanceFromStreetStart, StreetLengths[streetIndex]);
        if (distanceFromStreetStart < 0) distanceFromStreetStart = 0.05f;

        float segmentStart = 0;
        for (int i = 0; i + 1 < WaypointCounts[streetIndex]; i++)
        {
            Vector3 start = GetWaypoint(streetIndex, i), end = GetWaypoint(streetIndex, i + 1);
            float segmentLength = Vector3.Distance(start, end);
            if (segmentStart + segmentLength >= distanceFromStreetStart)
                return (start + (end - start).Normalized() * (distanceFromStreetStart - segmentStart), start, end);
            segmentStart += segmentLength;
        }
        return null;
    }

    /// <summary>
    /// Returns the position and rotation of an object on a street. In a bend, the object lies on the curve on which runners pass it, so that a runner
    /// in the next lane doesn't touch it.
    /// </summary>
    internal (Vector3 Position, Vector3 Rotation) GetObjectPose(int streetIndex, float distanceFromStreetStart, float laneOffset)
    {
        (Vector3 position, Vector3 direction) = GetRunnerPose(streetIndex, distanceFromStreetStart, laneOffset);
        return (position, RunnerPath.GetDirectionAngles(position, position - direction));
    }

    // Returns the position and direction of a runner, who follows a curve between two waypoints.
    private (Vector3 Position, Vector3 Direction) GetRunnerPose(int streetIndex, float distanceFromStreetStart, float laneOffset)
    {
        // Find the waypoint that the runner has passed last, and the distance that he has run since then.
        int waypointIndex = 0;
        float distanceOnSegment = distanceFromStreetStart;
        for (; waypointIndex < WaypointCounts[streetIndex] - 2; waypointIndex++)
        {
            float segmentLength = Vector3.Distance(GetWaypoint(streetIndex, waypointIndex), GetWaypoint(streetIndex, waypointIndex + 1));
            if (distanceOnSegment <= segmentLength) break;
            distanceOnSegment -= segmentLength;
        }

        Vector3 start = GetWaypoint(streetIndex, waypointIndex), end = GetWaypoint(streetIndex, waypointIndex + 1);
        Vector3 before = waypointIndex > 0
            ? GetWaypoint(streetIndex, waypointIndex - 1) : GetFirstWaypointBeyondEnd(streetIndex, true) ?? 2 * start - end;
        Vector3 after = waypointIndex + 2 < WaypointCounts[streetIndex] ? GetWaypoint(streetIndex, waypointIndex + 2)
            : GetFirstWaypointBeyondEnd(streetIndex, false) ?? 2 * end - start;
        var curve = new Curve(before, start, end, after);
        distanceOnSegment = Math.Clamp(distanceOnSegment, 0, curve.Length);
        Vector3 pointBefore = curve.GetPoint(Math.Max(0, distanceOnSegment - DirectionSampleDistance));
        Vector3 direction = (curve.GetPoint(distanceOnSegment + DirectionSampleDistance) - pointBefore).Normalized();
        return (curve.GetPoint(distanceOnSegment) + RunnerPath.GetRightDirection(direction) * laneOffset, direction);
    }

    /// <summary>Returns the first waypoint of the street that follows straight on, or null if there is none.</summary>
    internal Vector3? GetFirstWaypointBeyondEnd(int streetIndex, bool isStreetReversed) =>
        GetEntryWaypoint(GetNextStreet(streetIndex, isStreetReversed, Side.Straight));

    /// <summary>Returns the waypoint at which a runner enters the next street, or null if there is no such street.</summary>
    internal Vector3? GetEntryWaypoint(NextStreet nextStreet) =>
        nextStreet.Exists ? GetWaypoint(nextStreet.StreetIndex, nextStreet.FirstWaypointIndex) : null;
}
