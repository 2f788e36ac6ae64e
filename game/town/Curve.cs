using System.Numerics;
using Engine;

namespace Game;

/// <summary>A Catmull-Rom spline from Start to End. PreviousPoint and NextPoint are the outer control points.</summary>
internal readonly record struct Curve(Vector3 PreviousPoint, Vector3 Start, Vector3 End, Vector3 NextPoint)
{
    /// <summary>The straight distance from Start to End. Positions on the curve are distances from Start, from 0 to this length.</summary>
    public float Length => Vector3.Distance(Start, End);

    /// <summary>Creates a rounded corner. A right angle becomes a quarter of a circle.</summary>
    public static Curve CreateCorner(Vector3 start, Vector3 startDirection, Vector3 end, Vector3 endDirection)
    {
        float cosine = MathF.Cos(startDirection.GetAngleDegreesTo(endDirection) / 4 * WorldSpace.RadiansPerDegree);
        float controlDistance = 2 * Vector3.Distance(start, end) / (cosine * cosine);
        return new(end - startDirection * controlDistance, start, end, start + endDirection * controlDistance);
    }

    public Vector3 GetPoint(float distanceFromStart) => RunnerPath.GetCurvePoint(PreviousPoint, Start, End, NextPoint, distanceFromStart);

    /// <summary>
    /// Returns how far a runner is from Start after he has run the given distance from a position. Beyond End, the result is larger than Length.
    /// </summary>
    public float GetDistanceFromStartAfterRunning(float distanceFromStart, float distanceRun)
    {
        Vector3 startPoint = GetPoint(distanceFromStart);
        float distanceToEnd = Vector3.Distance(startPoint, End);
        if (distanceToEnd < distanceRun) return Length + distanceRun - distanceToEnd;

        float positionChange = distanceRun;
        for (int iteration = 0; iteration < 3; iteration++)
        {
            float movedDistance = Vector3.Distance(startPoint, GetPoint(distanceFromStart + positionChange));
            if (movedDistance < 1e-5f) break;
            positionChange *= distanceRun / movedDistance;
        }
        return Math.Min(distanceFromStart + positionChange, Length);
    }
}
