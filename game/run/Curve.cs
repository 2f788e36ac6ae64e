using System.Numerics;
using Engine;

namespace Game;

/// <summary>A stretch of a runner's way, from the second to the third of four points.</summary>
internal readonly record struct Curve(Vector3 Before, Vector3 Start, Vector3 End, Vector3 After)
{
    /// <summary>The straight distance from start to end. Places on the curve are counted along it.</summary>
    public float Length => Vector3.Distance(Start, End);

    /// <summary>A round corner that leaves in one direction and arrives in another. A right angle is a quarter of a circle.</summary>
    public static Curve Corner(Vector3 start, Vector3 leaving, Vector3 end, Vector3 arriving)
    {
        float half = MathF.Cos(leaving.AngleTo(arriving) / 4 * Space.RadiansPerDegree);
        float swing = 2 * Vector3.Distance(start, end) / (half * half);
        return new(end - leaving * swing, start, end, start + arriving * swing);
    }

    public Vector3 At(float place) => QEL_PathInfo.CurvePoints(Before, Start, End, After, place);

    /// <summary>The place after going so far along the curve itself. What leads beyond its end is added to its length.</summary>
    public float Further(float from, float way)
    {
        Vector3 start = At(from);
        float toEnd = Vector3.Distance(start, End);
        if (toEnd < way) return Length + way - toEnd;

        float step = way;
        for (int pass = 0; pass < 3; pass++)
        {
            float gone = Vector3.Distance(start, At(from + step));
            if (gone < 1e-5f) break;
            step *= way / gone;
        }
        return Math.Min(from + step, Length);
    }
}
