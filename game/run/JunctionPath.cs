using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A runner's path across the junction between two streets. It consists of two curves: one along the middle of the road and one along his
/// lane. A position is a number from 0 to <see cref="Length"/>, measured on the middle curve. A distance is measured in his lane.
/// </summary>
internal readonly struct JunctionPath
{
    private readonly Curve middle, lane;

    internal JunctionPath(Vector3 before, Vector3 start, Vector3 end, Vector3 beyond, float offset)
    {
        Vector3 leaving = (start - before).Normalized(), arriving = (beyond - end).Normalized();
        middle = Curve.CreateCorner(start, leaving, end, arriving);
        lane = Curve.CreateCorner(
            start + QEL_PathInfo.RightOf(leaving) * offset, leaving, end + QEL_PathInfo.RightOf(arriving) * offset, arriving);
    }

    internal float Length => middle.Length;

    internal Vector3 PointInMiddle(float position) => middle.At(position);

    internal Vector3 PointInLane(float position) => lane.At(position * Width);

    internal float Advance(float from, float distance) => lane.Advance(from * Width, distance) / Width;

    /// <summary>Returns how far a position lies beyond the end of the junction, as a distance in the lane.</summary>
    internal float DistanceBeyondEnd(float position) => (position - middle.Length) * Width;

    // In a turn, the lane on the inner side is shorter than the middle of the road, and the lane on the outer side is longer.
    private float Width => lane.Length / middle.Length;
}
