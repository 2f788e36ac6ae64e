using System.Numerics;
using Engine;

namespace Game;

/// <summary>Geometry for runs and throws. Angles are in degrees.</summary>
public static class Geometry
{
    // Less exact than MathF.PI, but throws have been tuned with this value.
    private const float RoundedPi = 3.1416f;

    /// <summary>Rotates a vector about an axis by the right-hand rule. Returns zero if the axis has no length.</summary>
    internal static Vector3 Rotate(Vector3 vector, float angleDegrees, Vector3 axis)
    {
        Vector3 unitAxis = axis.Normalized();
        if (unitAxis == Vector3.Zero) return Vector3.Zero;
        (float sin, float cos) = MathF.SinCos(angleDegrees * RoundedPi / 180);
        return cos * vector + sin * Vector3.Cross(unitAxis, vector) + (1 - cos) * Vector3.Dot(unitAxis, vector) * unitAxis;
    }

    /// <summary>Returns the clockwise angle from a reference direction to the direction from A to B, from 0 to 360.</summary>
    internal static float GetClockwiseAngleDegrees(Vector3 pointA, Vector3 pointB, Vector3 referenceDirection)
    {
        Vector3 fromBToA = (pointA - pointB).Normalized();
        float angle = fromBToA.GetAngleDegreesTo(referenceDirection);
        return Vector3.Dot(fromBToA, Vector3.Cross(WorldSpace.Up, referenceDirection)) >= 0 ? 180 + angle : 180 - angle;
    }
}
