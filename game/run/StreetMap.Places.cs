using System.Numerics;
using Engine;

namespace Game;

// Points and directions along the streets.
public sealed partial class StreetMap
{
    private const float SampleDistance = 0.05f;

    /// <summary>Returns the point at a distance along a street, moved to the right of its centre line by the offset.</summary>
    internal Vector3 PositionAt(int path, float distance, float offset = 0) =>
        PointAlong(path, distance) is var (point, start, _) ? point + QEL_PathInfo.RightOf(point - start) * offset : Vector3.Zero;

    /// <summary>Returns the point at a distance along the centre line of a street, and the waypoints before and after it.</summary>
    internal (Vector3 Point, Vector3 Start, Vector3 End)? PointAlong(int path, float distance)
    {
        distance = Math.Min(distance, Lengths[path]);
        if (distance < 0) distance = 0.05f;

        float walked = 0;
        for (int i = 0; i + 1 < WaypointCounts[path]; i++)
        {
            Vector3 start = Point(path, i), end = Point(path, i + 1);
            float segment = Vector3.Distance(start, end);
            if (walked + segment >= distance) return (start + (end - start).Normalized() * (distance - walked), start, end);
            walked += segment;
        }
        return null;
    }

    /// <summary>
    /// Returns the place and rotation of an object on a street. They follow the path of the
    /// runners, so that a runner in the next lane can get past, also in a bend.
    /// </summary>
    internal (Vector3 Place, Vector3 Turn) ObjectPose(int path, float distance, float offset)
    {
        (Vector3 place, Vector3 ahead) = RunnerPose(path, distance, offset);
        return (place, QEL_PathInfo.findRotation(place, place - ahead));
    }

    // In a bend, runners follow a curve outside of the straight lines between the waypoints.
    private (Vector3 Place, Vector3 Ahead) RunnerPose(int path, float distance, float offset)
    {
        int waypoint = 0;
        while (waypoint < WaypointCounts[path] - 2 && Vector3.Distance(Point(path, waypoint), Point(path, waypoint + 1)) is var chord && distance > chord)
        {
            distance -= chord;
            waypoint++;
        }
        (Vector3 start, Vector3 end) = (Point(path, waypoint), Point(path, waypoint + 1));
        var stretch = new Curve(
            waypoint > 0 ? Point(path, waypoint - 1) : FirstPointBeyond(path, true) ?? 2 * start - end, start, end,
            waypoint + 2 < WaypointCounts[path] ? Point(path, waypoint + 2) : FirstPointBeyond(path, false) ?? 2 * end - start);
        distance = Math.Clamp(distance, 0, stretch.Length);
        Vector3 ahead = (stretch.At(distance + SampleDistance) - stretch.At(Math.Max(0, distance - SampleDistance))).Normalized();
        return (stretch.At(distance) + QEL_PathInfo.RightOf(ahead) * offset, ahead);
    }

    /// <summary>Returns the first point of the street that follows straight on beyond an end, or null.</summary>
    internal Vector3? FirstPointBeyond(int path, bool reversed) => EntryPoint(GetNextStreet(path, reversed, 0));

    /// <summary>Returns the point at which a street is entered, or null if there is no street.</summary>
    internal Vector3? EntryPoint(NextStreet next) => next.Exists ? Point(next.Path, next.FirstWaypoint) : null;
}
