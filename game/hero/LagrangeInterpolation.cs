namespace Game;

/// <summary>Lagrange interpolation: a polynomial through the given points.</summary>
public sealed class LagrangeInterpolation
{
    private Point[] points = [];

    public sealed class Point
    {
        public float X, Y;
    }

    /// <summary>Sets the points, given as pairs: x0, y0, x1, y1, ...</summary>
    internal void SetPoints(float[] coordinatePairs) =>
        points = [.. Enumerable.Range(0, coordinatePairs.Length / 2)
            .Select(i => new Point { X = coordinatePairs[2 * i], Y = coordinatePairs[2 * i + 1] })];

    internal float Interpolate(float x)
    {
        float sum = 0;
        for (int i = 0; i < points.Length; i++) sum += GetPointContribution(i, x);
        return sum;
    }

    /// <summary>Returns the contribution of one point to the interpolated value at x.</summary>
    private float GetPointContribution(int pointIndex, float x)
    {
        float product = points[pointIndex].Y;
        for (int i = 0; i < points.Length; i++)
            if (i != pointIndex) product *= (x - points[i].X) / (points[pointIndex].X - points[i].X);
        return product;
    }
}
