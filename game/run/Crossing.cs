using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The way over the gap between two streets: a round corner in the middle of the road, and another one in the runner's lane.
/// Places are counted along the middle; ways are those that he really goes.
/// </summary>
internal readonly struct Crossing
{
    private readonly Curve middle, lane;

    internal Crossing(Vector3 before, Vector3 start, Vector3 end, Vector3 beyond, float offset)
    {
        Vector3 leaving = (start - before).Normalized(), arriving = (beyond - end).Normalized();
        middle = Curve.Corner(start, leaving, end, arriving);
        lane = Curve.Corner(
            start + QEL_PathInfo.RightOf(leaving) * offset, leaving, end + QEL_PathInfo.RightOf(arriving) * offset, arriving);
    }

    internal float Length => middle.Length;

    internal Vector3 InMiddle(float place) => middle.At(place);

    internal Vector3 InLane(float place) => lane.At(place * Width);

    internal float Further(float from, float way) => lane.Further(from * Width, way) / Width;

    /// <summary>The way that leads beyond the end of the crossing.</summary>
    internal float Left(float place) => (place - middle.Length) * Width;

    private float Width => lane.Length / middle.Length;
}
