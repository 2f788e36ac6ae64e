using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A part of a runner's path: a Catmull-Rom spline from Start to End. The two other points lie before and after this part of the path. They
/// determine how the spline bends.
/// </summary>
internal readonly record struct Curve(Vector3 PreviousPoint, Vector3 Start, Vector3 End, Vector3 NextPoint)
{
    /// <summary>The straight distance from Start to End. A position on the curve is given as a number from 0 (Start) to this length (End).</summary>
    public float Length => Vector3.Distance(Start, End);

    /// <summary>
    /// Creates a rounded corner that begins in one direction and ends in another. If there is a right angle between them, it is a quarter of a circle.
    /// </summary>
    public static Curve CreateCorner(Vector3 start, Vector3 startDirection, Vector3 end, Vector3 endDirection)
    {
        float cosine = MathF.Cos(startDirection.AngleTo(endDirection) / 4 * WorldSpace.RadiansPerDegree);
        float controlDistance = 2 * Vector3.Distance(start, end) / (cosine * cosine);
        return new(end - startDirection * controlDistance, start, end, start + endDirection * controlDistance);
    }

    public Vector3 GetPoint(float position) => QEL_PathInfo.CurvePoints(PreviousPoint, Start, End, NextPoint, position);

    /// <summary>
    /// Returns the position on the curve that a runner reaches when he moves on by a distance. If he passes End, the result is larger than Length:
    /// it also contains the distance that he has run beyond End.
    /// </summary>
    public float GetPositionAfter(float position, float distance)
    {
        Vector3 startPoint = GetPoint(position);
        float distanceToEnd = Vector3.Distance(startPoint, End);
        if (distanceToEnd < distance) return Length + distance - distanceToEnd;

        float positionChange = distance;
        for (int iteration = 0; iteration < 3; iteration++)
        {
            float movedDistance = Vector3.Distance(startPoint, GetPoint(position + positionChange));
            if (movedDistance < 1e-5f) break;
            positionChange *= distance / movedDistance;
        }
        return Math.Min(position + positionChange, Length);
    }
}
