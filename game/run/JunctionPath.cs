using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A runner's path across the junction between two streets. One curve leads along the middle of the
/// road and one along his lane. Positions are measured on the middle curve, distances in the lane.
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

    /// <summary>Returns how far a position lies beyond the end of the junction, measured in the lane.</summary>
    internal float DistanceBeyondEnd(float position) => (position - middle.Length) * Width;

    private float Width => lane.Length / middle.Length;
}
