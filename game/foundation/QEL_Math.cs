using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Geometry for runs and throws. Angles are in degrees. The methods with the prefix vds_ use arrays as vectors and as row-major matrices.
/// </summary>
public static partial class QEL_Math
{
    // Less exact than MathF.PI, but throws have been tuned with this value.
    private const float Pi = 3.1416f;

    /// <summary>Rotates a point about an axis through dRotCenter, by the right-hand rule. Returns dRotCenter if the axis has no length.</summary>
    internal static Vector3 RotatePoint(Vector3 dSrcPt, float dRotAngle, Vector3 dRotAxis, Vector3 dRotCenter)
    {
        float[] rotation = new float[9];
        CalculateRotationMatrix([dRotAxis.X, dRotAxis.Y, dRotAxis.Z], dRotAngle, rotation);
        Vector3 fromCenter = dSrcPt - dRotCenter;
        return dRotCenter
            + fromCenter.X * new Vector3(rotation[0], rotation[1], rotation[2])
            + fromCenter.Y * new Vector3(rotation[3], rotation[4], rotation[5])
            + fromCenter.Z * new Vector3(rotation[6], rotation[7], rotation[8]);
    }

    /// <summary>Returns the clockwise angle from RefVec to the direction from A to B, from 0 to 360.</summary>
    internal static float GetClockwiseAngle(Vector3 pointA, Vector3 pointB, Vector3 RefVec)
    {
        Vector3 fromBToA = (pointA - pointB).Normalized();
        float angle = fromBToA.AngleTo(RefVec);
        return Vector3.Dot(fromBToA, Vector3.Cross(WorldSpace.Up, RefVec)) >= 0 ? 180 + angle : 180 - angle;
    }

    // ---- Arrays of numbers

    /// <summary>Calculates a 3 x 3 rotation matrix for row vectors. It is zero if the axis has no length.</summary>
    private static void CalculateRotationMatrix(float[] axis, float angle, float[] rotMatrix)
    {
        float[] unitAxis = [.. axis];
        Normalize(unitAxis);
        if (GetLength(unitAxis) == 0)
        {
            Array.Clear(rotMatrix);
            return;
        }
        (float sin, float cos) = MathF.SinCos(angle * Pi / 180);
        float[] crossProductMatrix = [0, unitAxis[2], -unitAxis[1], -unitAxis[2], 0, unitAxis[0], unitAxis[1], -unitAxis[0], 0];
        for (int i = 0; i < 9; i++)
            rotMatrix[i] = (i % 4 == 0 ? cos : 0) + sin * crossProductMatrix[i] + (1 - cos) * unitAxis[i / 3] * unitAxis[i % 3];
    }

    private static float GetLength(float[] v) => MathF.Sqrt(v[0] * v[0] + v[1] * v[1] + v[2] * v[2]);

    private static void Normalize(float[] v)
    {
        float length = GetLength(v);
        if (length > 0)
            for (int i = 0; i < 3; i++) v[i] /= length;
    }
}
