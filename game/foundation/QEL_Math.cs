using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Geometry of runs and throws. Angles in degrees. The names that begin with vds_ work on plain rows of numbers,
/// a matrix row by row.
/// </summary>
public static partial class QEL_Math
{
    // Throws have been tuned with this value.
    private const float Pi = 3.1416f;

    /// <summary>Turns a point about an axis through a centre, by the right-hand rule. Without an axis it falls into the centre.</summary>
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

    /// <summary>The bearing of B as seen from A against a direction: 0 to 360, both included.</summary>
    public static float AngleBtwPoints(Vector3 pointA, Vector3 pointB, Vector3 RefVec)
    {
        Vector3 way = (pointA - pointB).Normalized();
        float angle = way.AngleTo(RefVec);
        return Vector3.Dot(way, Vector3.Cross(Space.Up, RefVec)) >= 0 ? 180 + angle : 180 - angle;
    }

    // ---- Rows of numbers

    /// <summary>Fills a 3 x 3 matrix that turns a row of three; zeros where there is no axis.</summary>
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
        if (length > 0) (v[0], v[1], v[2]) = (v[0] / length, v[1] / length, v[2] / length);
    }

    /// <summary>Multiplies two matrices whose inner sizes agree; otherwise leaves the result alone.</summary>
    public static void vds_matrixMultiply(
        int rows1, int columns1, float[] inMatrix1, int rows2, int columns2, float[] inMatrix2, float[] outMatrix)
    {
        if (columns1 != rows2) return;
        for (int row = 0; row < rows1; row++)
            for (int column = 0; column < columns2; column++)
            {
                float sum = 0;
                for (int i = 0; i < columns1; i++) sum += inMatrix1[row * columns1 + i] * inMatrix2[i * columns2 + column];
                outMatrix[row * columns2 + column] = sum;
            }
    }

    /// <summary>Inverts a matrix of up to 3 x 3; one that has no inverse leaves the result alone.</summary>
    public static void vds_matrixInverse(int order, float[] inMatrix, float[] outMatrix)
    {
        float determinant = order is >= 1 and <= 3 ? vds_matrixDeterminent(order, inMatrix) : 0;
        if (determinant == 0) return;

        float[] inverse = new float[order * order];
        for (int row = 0; row < order; row++)
            for (int column = 0; column < order; column++)
            {
                float minor = order == 1 ? 1 : vds_matrixDeterminent(order - 1, Without(inMatrix, order, row, column));
                inverse[column * order + row] = ((row + column) % 2 == 0 ? minor : -minor) / determinant;
            }
        inverse.CopyTo(outMatrix, 0);
    }

    public static float vds_matrixDeterminent(int order, float[] matrix) =>
        order < 1 ? 0 : vds_nXnDeterminant([.. matrix.Take(order * order).Chunk(order)], order);

    public static float vds_nXnDeterminant(float[][] a, int n)
    {
        if (n < 1) return 0;
        if (n == 1) return a[0][0];
        if (n == 2) return a[0][0] * a[1][1] - a[1][0] * a[0][1];

        float sum = 0, sign = 1;
        for (int column = 0; column < n; column++, sign = -sign)
        {
            int left = column;
            float[][] minor = [.. a.Skip(1).Select(row => row.Where((_, i) => i != left).ToArray())];
            sum += sign * a[0][column] * vds_nXnDeterminant(minor, n - 1);
        }
        return sum;
    }

    private static float[] Without(float[] matrix, int order, int row, int column) =>
        [.. matrix.Take(order * order).Where((_, i) => i / order != row && i % order != column)];
}
