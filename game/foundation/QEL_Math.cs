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
    public static Vector3 RotatePoint_ByAxis(Vector3 dSrcPt, float dRotAngle, Vector3 dRotAxis, Vector3 dRotCenter)
    {
        float[] rotation = new float[9];
        vds_getRotationMatrix([dRotAxis.X, dRotAxis.Y, dRotAxis.Z], dRotAngle, rotation);
        Vector3 fromCenter = dSrcPt - dRotCenter;
        return dRotCenter
            + fromCenter.X * new Vector3(rotation[0], rotation[1], rotation[2])
            + fromCenter.Y * new Vector3(rotation[3], rotation[4], rotation[5])
            + fromCenter.Z * new Vector3(rotation[6], rotation[7], rotation[8]);
    }

    /// <summary>Returns the clockwise angle from RefVec to the direction from A to B, from 0 to 360.</summary>
    public static float AngleBtwPoints(Vector3 pointA, Vector3 pointB, Vector3 RefVec)
    {
        Vector3 fromBToA = (pointA - pointB).Normalized();
        float angle = fromBToA.AngleTo(RefVec);
        return Vector3.Dot(fromBToA, Vector3.Cross(WorldSpace.Up, RefVec)) >= 0 ? 180 + angle : 180 - angle;
    }

    // ---- Arrays of numbers

    /// <summary>Calculates a 3 x 3 rotation matrix for row vectors. It is zero if the axis has no length.</summary>
    public static void vds_getRotationMatrix(float[] axis, float angle, float[] rotMatrix)
    {
        float[] unitAxis = [.. axis];
        vds_vectNormalize(unitAxis);
        if (vds_vectMagnitude(unitAxis) == 0)
        {
            Array.Clear(rotMatrix);
            return;
        }
        (float sin, float cos) = MathF.SinCos(angle * Pi / 180);
        float[] crossProductMatrix = [0, unitAxis[2], -unitAxis[1], -unitAxis[2], 0, unitAxis[0], unitAxis[1], -unitAxis[0], 0];
        for (int i = 0; i < 9; i++)
            rotMatrix[i] = (i % 4 == 0 ? cos : 0) + sin * crossProductMatrix[i] + (1 - cos) * unitAxis[i / 3] * unitAxis[i % 3];
    }

    public static float vds_vectMagnitude(float[] v) => MathF.Sqrt(v[0] * v[0] + v[1] * v[1] + v[2] * v[2]);

    public static void vds_vectNormalize(float[] v)
    {
        float length = vds_vectMagnitude(v);
        if (length > 0)
            for (int i = 0; i < 3; i++) v[i] /= length;
    }
}
