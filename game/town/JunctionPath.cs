using System.Numerics;
using Engine;

namespace Game;

/// <summary>A runner's path across a junction. Positions are measured along the middle of the road, and distances in the runner's lane.</summary>
internal readonly struct JunctionPath
{
    private readonly Curve centerLineCurve, laneCurve;

    internal JunctionPath(Curve curve, float laneOffset)
    {
        (Vector3 beforeStart, Vector3 start, Vector3 end, Vector3 afterEnd) = curve;
        Vector3 startDirection = (start - beforeStart).Normalized(), endDirection = (afterEnd - end).Normalized();
        centerLineCurve = Curve.CreateCorner(start, startDirection, end, endDirection);
        laneCurve = Curve.CreateCorner(
            start + RunnerPath.GetRightDirection(startDirection) * laneOffset, startDirection,
            end + RunnerPath.GetRightDirection(endDirection) * laneOffset, endDirection);
    }

    internal float Length => centerLineCurve.Length;

    internal Vector3 GetCenterLinePoint(float distanceFromStart) => centerLineCurve.GetPoint(distanceFromStart);

    internal Vector3 GetLanePoint(float distanceFromStart) => laneCurve.GetPoint(distanceFromStart * LaneLengthFactor);

    internal float GetDistanceFromStartAfterRunning(float distanceFromStart, float distanceRun) =>
        laneCurve.GetDistanceFromStartAfterRunning(distanceFromStart * LaneLengthFactor, distanceRun) / LaneLengthFactor;

    /// <summary>Returns how far a position lies beyond the end of the junction, measured in the runner's lane.</summary>
    internal float GetDistanceBeyondEnd(float distanceFromStart) => (distanceFromStart - centerLineCurve.Length) * LaneLengthFactor;

    // In a turn, the inner lane is shorter than the middle of the road, and the outer lane is longer.
    private float LaneLengthFactor => laneCurve.Length / centerLineCurve.Length;
}
