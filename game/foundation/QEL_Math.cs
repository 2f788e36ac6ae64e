using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Geometry for runs and throws. Angles are in degrees. Methods with the prefix vds_ take vectors and matrices as arrays of numbers.
/// A matrix is stored row by row.
/// </summary>
public static partial class QEL_Math
{
    // Less exact than MathF.PI, but the paths of thrown objects have been tuned with this value.
    private const float Pi = 3.1416f;

    /// <summary>Rotates a point about an axis through a centre, by the right-hand rule. If the axis has no length, returns the centre.</summary>
    public static Vector3 RotatePoint_ByAxis(Vector3 dSrcPt, float dRotAngle, Vector3 dRotAxis, Vector3 dRotCenter)
    {
        float[] turn = new float[9];
        vds_getRotationMatrix([dRotAxis.X, dRotAxis.Y, dRotAxis.Z], dRotAngle, turn);
        Vector3 arm = dSrcPt - dRotCenter;
        return dRotCenter
            + arm.X * new Vector3(turn[0], turn[1], turn[2])
            + arm.Y * new Vector3(turn[3], turn[4], turn[5])
            + arm.Z * new Vector3(turn[6], turn[7], turn[8]);
    }

    /// <summary>Returns the direction from A to B as a clockwise angle to the reference direction: 0 to 360, both included.</summary>
    public static float AngleBtwPoints(Vector3 pointA, Vector3 pointB, Vector3 RefVec)
    {
        Vector3 fromBToA = (pointA - pointB).Normalized();
        float angle = fromBToA.AngleTo(RefVec);
        return Vector3.Dot(fromBToA, Vector3.Cross(WorldSpace.Up, RefVec)) >= 0 ? 180 + angle : 180 - angle;
    }

    // ---- Arrays of numbers

    /// <summary>Fills a 3 x 3 matrix that rotates a row vector. If the axis has no length, fills it with zeros.</summary>
    public static void vds_getRotationMatrix(float[] axis, float angle, float[] rotMatrix)
    {
        float[] k = [.. axis];
        vds_vectNormalize(k);
        if (vds_vectMagnitude(k) == 0)
        {
            Array.Clear(rotMatrix);
            return;
        }
        (float sin, float cos) = MathF.SinCos(angle * Pi / 180);
        float[] across = [0, k[2], -k[1], -k[2], 0, k[0], k[1], -k[0], 0];
        for (int i = 0; i < 9; i++)
            rotMatrix[i] = (i % 4 == 0 ? cos : 0) + sin * across[i] + (1 - cos) * k[i / 3] * k[i % 3];
    }

    public static float vds_vectMagnitude(float[] v) => MathF.Sqrt(v[0] * v[0] + v[1] * v[1] + v[2] * v[2]);

    public static void vds_vectNormalize(float[] v)
    {
        float length = vds_vectMagnitude(v);
        if (length > 0)
            for (int i = 0; i < 3; i++) v[i] /= length;
    }
}
