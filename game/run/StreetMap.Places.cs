using System.Numerics;
using Engine;

namespace Game;

// Points and headings along the streets.
public sealed partial class StreetMap
{
    private const float Beside = 0.05f;

    /// <summary>The point at a distance along a street, so far to the right of its line.</summary>
    internal Vector3 Place(int path, float distance, float offset = 0) =>
        Along(path, distance) is var (point, start, _) ? point + QEL_PathInfo.RightOf(point - start) * offset : Vector3.Zero;

    /// <summary>The point at a distance along a street's line, and the waypoints before and behind it.</summary>
    internal (Vector3 Point, Vector3 Start, Vector3 End)? Along(int path, float distance)
    {
        distance = Math.Min(distance, Lengths[path]);
        if (distance < 0) distance = 0.05f;

        float walked = 0;
        for (int i = 0; i + 1 < Counts[path]; i++)
        {
            Vector3 start = Point(path, i), end = Point(path, i + 1);
            float segment = Vector3.Distance(start, end);
            if (walked + segment >= distance) return (start + (end - start).Normalized() * (distance - walked), start, end);
            walked += segment;
        }
        return null;
    }

    /// <summary>Where a thing lies and how it is turned. Who runs in the lane beside it must get past, in bends too.</summary>
    internal (Vector3 Place, Vector3 Turn) Spot(int path, float distance, float offset)
    {
        (Vector3 place, Vector3 ahead) = OnRunnersLine(path, distance, offset);
        return (place, QEL_PathInfo.findRotation(place, place - ahead));
    }

    // Runners swing out of the chords between the waypoints of a bend.
    private (Vector3 Place, Vector3 Ahead) OnRunnersLine(int path, float distance, float offset)
    {
        int at = 0;
        while (at < Counts[path] - 2 && Vector3.Distance(Point(path, at), Point(path, at + 1)) is var chord && distance > chord)
        {
            distance -= chord;
            at++;
        }
        (Vector3 start, Vector3 end) = (Point(path, at), Point(path, at + 1));
        var stretch = new Curve(
            at > 0 ? Point(path, at - 1) : Beyond(path, true) ?? 2 * start - end, start, end,
            at + 2 < Counts[path] ? Point(path, at + 2) : Beyond(path, false) ?? 2 * end - start);
        distance = Math.Clamp(distance, 0, stretch.Length);
        Vector3 ahead = (stretch.At(distance + Beside) - stretch.At(Math.Max(0, distance - Beside))).Normalized();
        return (stretch.At(distance) + QEL_PathInfo.RightOf(ahead) * offset, ahead);
    }

    /// <summary>The first point of the street that goes straight on beyond an end.</summary>
    internal Vector3? Beyond(int path, bool reversed) => Touching(After(path, reversed, 0));

    /// <summary>The point at which a street is entered.</summary>
    internal Vector3? Touching(Successor next) => next.Exists ? Point(next.Path, next.Touching) : null;
}
