using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A runner's path across the junction between two streets. It consists of two curves: one along the middle of the road and one along his
/// lane. A position is a number from 0 to <see cref="Length"/>, measured on the middle curve. A distance is measured in his lane.
/// </summary>
internal readonly struct JunctionPath
{
    private readonly Curve middleCurve, laneCurve;

    internal JunctionPath(Vector3 beforeStart, Vector3 start, Vector3 end, Vector3 afterEnd, float laneOffset)
    {
        Vector3 startDirection = (start - beforeStart).Normalized(), endDirection = (afterEnd - end).Normalized();
        middleCurve = Curve.CreateCorner(start, startDirection, end, endDirection);
        laneCurve = Curve.CreateCorner(
            start + QEL_PathInfo.GetRightDirection(startDirection) * laneOffset, startDirection,
            end + QEL_PathInfo.GetRightDirection(endDirection) * laneOffset, endDirection);
    }

    internal float Length => middleCurve.Length;

    internal Vector3 GetMiddlePoint(float position) => middleCurve.GetPoint(position);

    internal Vector3 GetLanePoint(float position) => laneCurve.GetPoint(position * LaneLengthFactor);

    internal float GetPositionAfter(float position, float distance) => laneCurve.GetPositionAfter(position * LaneLengthFactor, distance) / LaneLengthFactor;

    /// <summary>Returns how far a position lies beyond the end of the junction, as a distance in the lane.</summary>
    internal float GetDistanceBeyondEnd(float position) => (position - middleCurve.Length) * LaneLengthFactor;

    // In a turn, the lane on the inner side is shorter than the middle of the road, and the lane on the outer side is longer.
    private float LaneLengthFactor => laneCurve.Length / middleCurve.Length;
}
