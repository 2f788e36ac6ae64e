namespace Game;

/// <summary>Lagrange interpolation: a polynomial through the given points.</summary>
public sealed class QEL_LagrangeInterPolation
{
    public sealed class Point
    {
        public float x, y;
    }

    public Point[] p = [];

    /// <summary>Sets the points, given as pairs: x0, y0, x1, y1, ...</summary>
    public void addReferenceValues(float[] values) =>
        p = [.. Enumerable.Range(0, values.Length / 2).Select(i => new Point { x = values[2 * i], y = values[2 * i + 1] })];

    public float getResultValue(float input)
    {
        float sum = 0;
        for (int i = 0; i < p.Length; i++) sum += getProduct(i, input);
        return sum;
    }

    /// <summary>Returns the contribution of one point to the interpolated value at x.</summary>
    public float getProduct(int index, float x)
    {
        float product = p[index].y;
        for (int i = 0; i < p.Length; i++)
            if (i != index) product *= (x - p[i].x) / (p[index].x - p[i].x);
        return product;
    }
}
