using System.Numerics;
using Engine;

namespace Game;

/// <summary>A runner's path across a junction. Positions are measured along the middle of the road, and distances in the runner's lane.</summary>
internal readonly struct JunctionPath
{
    private readonly Curve middleCurve, laneCurve;

    internal JunctionPath(Curve curve, float laneOffset)
    {
        (Vector3 beforeStart, Vector3 start, Vector3 end, Vector3 afterEnd) = curve;
        Vector3 startDirection = (start - beforeStart).Normalized(), endDirection = (afterEnd - end).Normalized();
        middleCurve = Curve.CreateCorner(start, startDirection, end, endDirection);
        laneCurve = Curve.CreateCorner(
            start + RunnerPath.GetRightDirection(startDirection) * laneOffset, startDirection,
            end + RunnerPath.GetRightDirection(endDirection) * laneOffset, endDirection);
    }

    internal float Length => middleCurve.Length;

    internal Vector3 GetMiddlePoint(float distanceFromStart) => middleCurve.GetPoint(distanceFromStart);

    internal Vector3 GetLanePoint(float distanceFromStart) => laneCurve.GetPoint(distanceFromStart * LaneLengthFactor);

    internal float GetPositionAfter(float distanceFromStart, float distance) =>
        laneCurve.GetPositionAfter(distanceFromStart * LaneLengthFactor, distance) / LaneLengthFactor;

    /// <summary>Returns how far a position lies beyond the end of the junction, measured in the runner's lane.</summary>
    internal float GetDistanceBeyondEnd(float distanceFromStart) => (distanceFromStart - middleCurve.Length) * LaneLengthFactor;

    // In a turn, the inner lane is shorter than the middle of the road, and the outer lane is longer.
    private float LaneLengthFactor => laneCurve.Length / middleCurve.Length;
}
