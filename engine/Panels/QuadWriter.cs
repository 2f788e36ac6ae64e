using System.Numerics;

namespace Engine;

/// <summary>Adds quads to a list. They are given in a widget's own coordinates, and get the opacity and clipping of the widget.</summary>
/// <param name="QuadList">The list that receives the quads.</param>
/// <param name="Transform">Transforms the widget's coordinates to screen pixels from the upper left corner.</param>
/// <param name="PixelsPerUnit">Pixels per unit of the canvas, if neither the widget nor its parents are scaled.</param>
/// <param name="Alpha">The combined opacity of the widget and its parents.</param>
/// <param name="Clip">The rectangle outside of which nothing is drawn.</param>
internal readonly record struct QuadWriter(QuadList QuadList, Matrix3x2 Transform, float PixelsPerUnit, float Alpha, ClipRectangle Clip)
{
    internal uint GetColorBytes(Color color) => (color with { A = color.A * Alpha }).RgbaBytes;

    /// <summary>Draws a rectangle, given by two opposite corners in the widget's coordinates, and the texture coordinates of these corners.</summary>
    internal void DrawRectangle(Picture? picture, Vector2 first, Vector2 last, Vector2 firstUv, Vector2 lastUv, uint color)
    {
        if (color >> 24 == 0) return;
        DrawQuad(picture, color,
            new(Vector2.Transform(first, Transform), firstUv),
            new(Vector2.Transform(new(first.X, last.Y), Transform), new(firstUv.X, lastUv.Y)),
            new(Vector2.Transform(last, Transform), lastUv),
            new(Vector2.Transform(new(last.X, first.Y), Transform), new(lastUv.X, firstUv.Y)));
    }

    /// <summary>Draws a quad whose corners are already in screen pixels.</summary>
    internal void DrawQuad(Picture? picture, uint color, Corner a, Corner b, Corner c, Corner d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a.Position, b.Position), Vector2.Min(c.Position, d.Position));
        Vector2 high = Vector2.Max(Vector2.Max(a.Position, b.Position), Vector2.Max(c.Position, d.Position));
        if (Clip.Contains(low, high)) QuadList.Add(new(picture, a, b, c, d, color));
        else if (Clip.Overlaps(low, high)) DrawClipped(picture, color, a, b, c, d);
    }

    private void DrawClipped(Picture? picture, uint color, Corner a, Corner b, Corner c, Corner d)
    {
        // Each of the four edges of the clip rectangle can add one corner at most, so there are never more than eight.
        Span<Corner> shape = stackalloc Corner[8], otherShape = stackalloc Corner[8];
        shape[0] = a;
        shape[1] = b;
        shape[2] = c;
        shape[3] = d;
        int count = ClipAtLine(shape, 4, otherShape, 1, 0, -Clip.Min.X);
        count = ClipAtLine(otherShape, count, shape, -1, 0, Clip.Max.X);
        count = ClipAtLine(shape, count, otherShape, 0, 1, -Clip.Min.Y);
        count = ClipAtLine(otherShape, count, shape, 0, -1, Clip.Max.Y);
        // Divides the remaining polygon into quads, which all share its first corner.
        for (int i = 1; i < count - 1; i += 2)
            QuadList.Add(new(picture, shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, count - 1)], color));
    }

    // Clips a polygon at a line: copies the part where x * normalX + y * normalY + offset is positive. Returns the number of its corners.
    private static int ClipAtLine(Span<Corner> shape, int count, Span<Corner> clipped, float normalX, float normalY, float offset)
    {
        int clippedCount = 0;
        for (int i = 0; i < count; i++)
        {
            Corner corner = shape[i], nextCorner = shape[(i + 1) % count];
            float distance = corner.Position.X * normalX + corner.Position.Y * normalY + offset;
            float nextDistance = nextCorner.Position.X * normalX + nextCorner.Position.Y * normalY + offset;
            if (distance >= 0) clipped[clippedCount++] = corner;
            bool crossesLine = distance >= 0 != nextDistance >= 0;
            if (!crossesLine) continue;
            float fraction = distance / (distance - nextDistance);
            clipped[clippedCount++] = new(Vector2.Lerp(corner.Position, nextCorner.Position, fraction), Vector2.Lerp(corner.Uv, nextCorner.Uv, fraction));
        }
        return clippedCount;
    }
}

/// <summary>The rectangle outside of which nothing is drawn, in screen pixels from the upper left corner.</summary>
internal readonly record struct ClipRectangle(Vector2 Min, Vector2 Max)
{
    internal static ClipRectangle None => new(new(float.NegativeInfinity), new(float.PositiveInfinity));

    /// <summary>
    /// Returns the intersection with another rectangle, which is given in its own coordinates and their transform to screen pixels.
    /// </summary>
    internal ClipRectangle Intersect(Vector2 low, Vector2 size, in Matrix3x2 place)
    {
        Vector2 a = Vector2.Transform(low, place), b = Vector2.Transform(low + size, place);
        return new(Vector2.Max(Min, Vector2.Min(a, b)), Vector2.Min(Max, Vector2.Max(a, b)));
    }

    internal bool Contains(Vector2 low, Vector2 high) =>
        low.X >= Min.X && low.Y >= Min.Y && high.X <= Max.X && high.Y <= Max.Y;

    internal bool Contains(Vector2 point) => Contains(point, point);

    internal bool Overlaps(Vector2 low, Vector2 high) =>
        low.X < Max.X && low.Y < Max.Y && high.X > Min.X && high.Y > Min.Y;
}
