using System.Numerics;

namespace Game;

/// <summary>A point ahead of a runner on the straight line between two waypoints, and the curve between these waypoints.</summary>
internal readonly record struct PointAhead(Vector3 Point, Curve Curve)
{
    internal float DistanceOnCurve => Vector3.Distance(Point, Curve.Start);

    internal Vector3 PointOnCurve => Curve.GetPoint(DistanceOnCurve);

    /// <summary>Returns the position beside this point at a distance to the right of the centre line.</summary>
    internal Vector3 GetPositionInLane(float laneOffset) => Point + RunnerPath.GetRightDirection(Curve.End - Curve.Start) * laneOffset;
}
