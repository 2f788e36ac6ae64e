using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A part of a runner's path: a Catmull-Rom spline from Start to End. The two other points lie before and after this part of the path. They
/// determine how the spline bends.
/// </summary>
internal readonly record struct Curve(Vector3 Before, Vector3 Start, Vector3 End, Vector3 After)
{
    /// <summary>The straight distance from Start to End. A position on the curve is given as a number from 0 (Start) to this length (End).</summary>
    public float Length => Vector3.Distance(Start, End);

    /// <summary>Creates a rounded corner. The runner leaves its start in one direction and arrives at its end in another. A right angle gives a quarter of a circle.</summary>
    public static Curve CreateCorner(Vector3 start, Vector3 leaving, Vector3 end, Vector3 arriving)
    {
        float half = MathF.Cos(leaving.AngleTo(arriving) / 4 * WorldSpace.RadiansPerDegree);
        float swing = 2 * Vector3.Distance(start, end) / (half * half);
        return new(end - leaving * swing, start, end, start + arriving * swing);
    }

    public Vector3 At(float position) => QEL_PathInfo.CurvePoints(Before, Start, End, After, position);

    /// <summary>
    /// Returns the position of a runner who moves on by a distance. If he passes End, the result is larger than Length: it also contains
    /// the distance that he has run beyond End.
    /// </summary>
    public float Advance(float from, float distance)
    {
        Vector3 start = At(from);
        float toEnd = Vector3.Distance(start, End);
        if (toEnd < distance) return Length + distance - toEnd;

        float step = distance;
        for (int pass = 0; pass < 3; pass++)
        {
            float moved = Vector3.Distance(start, At(from + step));
            if (moved < 1e-5f) break;
            step *= distance / moved;
        }
        return Math.Min(from + step, Length);
    }
}
