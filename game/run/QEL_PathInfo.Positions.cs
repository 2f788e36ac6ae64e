using System.Numerics;
using Engine;

namespace Game;

// Calculates positions, directions and curves on the streets.
public sealed partial class QEL_PathInfo
{
    /// <summary>
    /// The last result of <see cref="GetStreetPosition"/>, and the waypoint before it with the same offset. The game itself doesn't read these fields.
    /// </summary>
    public Vector3 LastFoundPosition, WaypointBeforeLastFoundPosition;

    /// <summary>Returns the position at a distance from the start of a street. The offset is the distance to the right of the centre line.</summary>
    internal Vector3 GetStreetPosition(int Pid, float dist, float offset)
    {
        if (streetMap.FindCenterLinePoint(Pid, dist) is not var (point, start, end)) return Vector3.Zero;
        Vector3 found = point + GetRightDirection(point - start) * offset;
        LastFoundPosition = found;
        WaypointBeforeLastFoundPosition = start + GetRightDirection(end - start) * offset;
        return found;
    }

    /// <summary>Returns the direction from prevpos to pos as angles in degrees. The heading on the ground is in z.</summary>
    internal static Vector3 GetDirectionAngles(Vector3 pos, Vector3 prevpos)
    {
        Vector3 direction = (pos - prevpos).Normalized();
        float angle = direction.AngleTo(WorldSpace.Forward);
        Vector3 side = Vector3.Cross(direction, WorldSpace.Up);
        return new(side.X >= 0 ? angle : -angle, 0, side.Z >= 0 ? angle : -angle);
    }

    /// <summary>Returns the distance from the start of a street to an object that lies after the given waypoint.</summary>
    internal float GetDistanceFromStart(int Pid, int EndPnt, Vector3 objPos)
    {
        if (EndPnt < 1) return 0;

        float length = Vector3.Distance(GetWaypoint(Pid, EndPnt), objPos);
        for (int i = 1; i <= EndPnt; i++) length += Vector3.Distance(GetWaypoint(Pid, i - 1), GetWaypoint(Pid, i));
        return length;
    }

    /// <summary>
    /// Returns a point on the Catmull-Rom spline from firstPt to secondPt. The position dist ranges from 0 to the straight distance between the two
    /// points.
    /// </summary>
    internal static Vector3 GetCurvePoint(Vector3 prevPt, Vector3 firstPt, Vector3 secondPt, Vector3 nextPt, float dist)
    {
        float length = Vector3.Distance(firstPt, secondPt);
        if (length == 0) return firstPt;

        float t = Math.Min(dist, length) / length;
        float t2 = t * t, t3 = t2 * t;
        Vector3 startTangent = (secondPt - firstPt) * 0.5f + (firstPt - prevPt) * 0.5f;
        Vector3 endTangent = (secondPt - firstPt) * 0.5f + (nextPt - secondPt) * 0.5f;
        return (2 * t3 - 3 * t2 + 1) * firstPt + (t3 - 2 * t2 + t) * startTangent
            + (t3 - t2) * endTangent + (-2 * t3 + 3 * t2) * secondPt;
    }

    /// <summary>Whether a moving object has reached or passed DestPoint.</summary>
    internal static bool HasReachedPoint(Vector3 SrcPoint, Vector3 MovingPoint, Vector3 DestPoint) =>
        Vector3.Dot((DestPoint - SrcPoint).Normalized(), (DestPoint - MovingPoint).Normalized()) <= 0;

    internal static Vector3 ShrinkTowards(Vector3 curSize, Vector3 tarSize, float scaleFactor) =>
        Vector3.Lerp(curSize, tarSize, Math.Clamp(Clock.DeltaTime * scaleFactor, 0, 1));

    /// <summary>Returns the horizontal vector to the right of a direction.</summary>
    internal static Vector3 GetRightDirection(Vector3 direction) => Vector3.Cross(WorldSpace.Up, direction.Normalized());

    /// <summary>Returns a random street, but not the given one.</summary>
    private int ChooseRandomStreet(int curPid)
    {
        int streetIndex;
        do streetIndex = RandomStreams.StreetObjects(0, StreetCount);
        while (streetIndex == StreetMap.IntroPathIndex || streetIndex == curPid);
        return streetIndex;
    }
}
