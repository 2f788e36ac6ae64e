using System.Numerics;
using Engine;

namespace Game;

// Calculates positions, directions and curves on the streets.
public sealed partial class RunnerPath
{
    /// <summary>
    /// Returns the position at a distance from the start of a street. The lane offset is the distance to the right of the centre line.
    /// </summary>
    internal Vector3 GetStreetPosition(int streetIndex, float distanceFromStreetStart, float laneOffset) =>
        streetMap.GetPosition(streetIndex, distanceFromStreetStart, laneOffset);

    /// <summary>Returns the direction from one point to another as angles in degrees. The heading on the ground is in z.</summary>
    internal static Vector3 GetDirectionAngles(Vector3 destination, Vector3 start)
    {
        Vector3 direction = (destination - start).Normalized();
        float angle = direction.GetAngleDegreesTo(WorldSpace.Forward);
        Vector3 side = Vector3.Cross(direction, WorldSpace.Up);
        return new(side.X >= 0 ? angle : -angle, 0, side.Z >= 0 ? angle : -angle);
    }

    /// <summary>Returns the distance from the start of a street to an object that lies after the given waypoint.</summary>
    internal float GetDistanceFromStreetStart(int streetIndex, int waypointIndex, Vector3 position)
    {
        if (waypointIndex < 1) return 0;

        float length = Vector3.Distance(GetWaypoint(streetIndex, waypointIndex), position);
        for (int i = 1; i <= waypointIndex; i++) length += Vector3.Distance(GetWaypoint(streetIndex, i - 1), GetWaypoint(streetIndex, i));
        return length;
    }

    /// <summary>
    /// Returns a point on the Catmull-Rom spline from start to end. The position ranges from 0 to the straight distance between these two points.
    /// </summary>
    internal static Vector3 GetCurvePoint(Vector3 previousPoint, Vector3 start, Vector3 end, Vector3 nextPoint, float distanceFromStart)
    {
        float length = Vector3.Distance(start, end);
        if (length == 0) return start;

        float t = Math.Min(distanceFromStart, length) / length;
        float t2 = t * t, t3 = t2 * t;
        Vector3 startTangent = (end - start) * 0.5f + (start - previousPoint) * 0.5f;
        Vector3 endTangent = (end - start) * 0.5f + (nextPoint - end) * 0.5f;
        return (2 * t3 - 3 * t2 + 1) * start + (t3 - 2 * t2 + t) * startTangent
            + (t3 - t2) * endTangent + (-2 * t3 + 3 * t2) * end;
    }

    /// <summary>Whether an object that moves from start to destination has arrived.</summary>
    internal static bool HasReachedPoint(Vector3 start, Vector3 currentPosition, Vector3 destination) =>
        Vector3.Dot((destination - start).Normalized(), (destination - currentPosition).Normalized()) <= 0;

    /// <summary>Returns the scale of a shrinking object in the next frame: the current scale moves towards the target scale.</summary>
    internal static Vector3 ShrinkTowards(Vector3 scale, Vector3 targetScale, float fractionPerSecond) =>
        Vector3.Lerp(scale, targetScale, Math.Clamp(Clock.DeltaTime * fractionPerSecond, 0, 1));

    /// <summary>Returns the horizontal vector to the right of a direction.</summary>
    internal static Vector3 GetRightDirection(Vector3 direction) => Vector3.Cross(WorldSpace.Up, direction.Normalized());
}
