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
    internal void SetPoints(float[] values) =>
        points = [.. Enumerable.Range(0, values.Length / 2).Select(i => new Point { X = values[2 * i], Y = values[2 * i + 1] })];

    internal float Interpolate(float input)
    {
        float sum = 0;
        for (int i = 0; i < points.Length; i++) sum += GetContribution(i, input);
        return sum;
    }

    /// <summary>Returns the contribution of one point to the interpolated value at x.</summary>
    private float GetContribution(int index, float x)
    {
        float product = points[index].Y;
        for (int i = 0; i < points.Length; i++)
            if (i != index) product *= (x - points[i].X) / (points[index].X - points[i].X);
        return product;
    }
}
