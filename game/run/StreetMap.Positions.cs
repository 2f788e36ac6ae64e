using System.Numerics;
using Engine;

namespace Game;

// Calculates positions and directions on the streets.
public sealed partial class StreetMap
{
    private const float SampleDistance = 0.05f;

    /// <summary>Returns the position at a distance from the start of a street. The offset moves it to the right of the centre line.</summary>
    internal Vector3 PositionAt(int path, float distance, float offset = 0) =>
        PointAlong(path, distance) is var (point, start, _) ? point + QEL_PathInfo.RightOf(point - start) * offset : Vector3.Zero;

    /// <summary>Returns the point of the centre line at a distance from the start of a street, and the waypoints before and after it.</summary>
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
    /// Returns the position and rotation of an object on a street. In a bend, the object is placed on the curve on which runners pass it, so
    /// that a runner in the next lane doesn't touch it.
    /// </summary>
    internal (Vector3 Position, Vector3 Rotation) ObjectPose(int path, float distance, float offset)
    {
        (Vector3 position, Vector3 direction) = RunnerPose(path, distance, offset);
        return (position, QEL_PathInfo.findRotation(position, position - direction));
    }

    // Returns the position and direction of a runner. Between two waypoints he doesn't run in a straight line, but on a curve.
    private (Vector3 Position, Vector3 Direction) RunnerPose(int path, float distance, float offset)
    {
        // Find the two waypoints between which the runner is, and his distance from the first one.
        int waypoint = 0;
        for (; waypoint < WaypointCounts[path] - 2; waypoint++)
        {
            float segment = Vector3.Distance(Point(path, waypoint), Point(path, waypoint + 1));
            if (distance <= segment) break;
            distance -= segment;
        }

        Vector3 start = Point(path, waypoint), end = Point(path, waypoint + 1);
        Vector3 before = waypoint > 0 ? Point(path, waypoint - 1) : FirstPointBeyond(path, true) ?? 2 * start - end;
        Vector3 after = waypoint + 2 < WaypointCounts[path] ? Point(path, waypoint + 2) : FirstPointBeyond(path, false) ?? 2 * end - start;
        var curve = new Curve(before, start, end, after);
        distance = Math.Clamp(distance, 0, curve.Length);
        Vector3 direction = (curve.At(distance + SampleDistance) - curve.At(Math.Max(0, distance - SampleDistance))).Normalized();
        return (curve.At(distance) + QEL_PathInfo.RightOf(direction) * offset, direction);
    }

    /// <summary>Returns the first waypoint of the street that follows straight on at one end of a street, or null if there is none.</summary>
    internal Vector3? FirstPointBeyond(int path, bool reversed) => EntryPoint(GetNextStreet(path, reversed, 0));

    /// <summary>Returns the waypoint at which a runner enters the next street, or null if there is no next street.</summary>
    internal Vector3? EntryPoint(NextStreet next) => next.Exists ? Point(next.Path, next.FirstWaypoint) : null;
}
