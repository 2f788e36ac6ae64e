using System.Numerics;

namespace Engine;

/// <summary>Draws quads in a widget's own coordinates, with its opacity and clipping.</summary>
/// <param name="QuadList">The sheet that receives the quads.</param>
/// <param name="Transform">Transforms the widget's coordinates to the pixels of the sheet.</param>
/// <param name="PixelsPerUnit">Pixels per unit of the canvas, if neither the widget nor its parents are scaled.</param>
/// <param name="Alpha">The combined opacity of the widget and its parents.</param>
/// <param name="Clip">The rectangle outside of which nothing is drawn.</param>
internal readonly record struct QuadWriter(QuadList QuadList, Matrix3x2 Transform, float PixelsPerUnit, float Alpha, ClipRectangle Clip)
{
    internal uint GetColorBytes(Color color) => (color with { A = color.A * Alpha }).RgbaBytes;

    /// <summary>Draws a rectangle between two opposite corners. The first one shows the upper left point of the picture.</summary>
    internal void DrawRectangle(Picture? picture, Vector2 first, Vector2 last, Vector2 firstUv, Vector2 lastUv, uint color)
    {
        if (color >> 24 == 0) return;
        DrawQuad(picture, color,
            new(Vector2.Transform(first, Transform), firstUv),
            new(Vector2.Transform(new(first.X, last.Y), Transform), new(firstUv.X, lastUv.Y)),
            new(Vector2.Transform(last, Transform), lastUv),
            new(Vector2.Transform(new(last.X, first.Y), Transform), new(lastUv.X, firstUv.Y)));
    }

    /// <summary>Draws a quad whose corners are already in pixels of the sheet.</summary>
    internal void DrawQuad(Picture? picture, uint color, Corner a, Corner b, Corner c, Corner d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a.Position, b.Position), Vector2.Min(c.Position, d.Position));
        Vector2 high = Vector2.Max(Vector2.Max(a.Position, b.Position), Vector2.Max(c.Position, d.Position));
        if (Clip.Contains(low, high)) QuadList.Add(new(picture, a, b, c, d, color));
        else if (Clip.Overlaps(low, high)) DrawClipped(picture, color, a, b, c, d);
    }

    private void DrawClipped(Picture? picture, uint color, Corner a, Corner b, Corner c, Corner d)
    {
        // Each of the four edges can add one corner at most.
        Span<Corner> shape = stackalloc Corner[8], next = stackalloc Corner[8];
        (shape[0], shape[1], shape[2], shape[3]) = (a, b, c, d);
        int count = ClipAtLine(shape, 4, next, 1, 0, -Clip.Min.X);
        count = ClipAtLine(next, count, shape, -1, 0, Clip.Max.X);
        count = ClipAtLine(shape, count, next, 0, 1, -Clip.Min.Y);
        count = ClipAtLine(next, count, shape, 0, -1, Clip.Max.Y);
        for (int i = 1; i < count - 1; i += 2)
            QuadList.Add(new(picture, shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, count - 1)], color));
    }

    // Keeps the part of the shape on the side of a line where x·nx + y·ny + off is positive.
    private static int ClipAtLine(Span<Corner> shape, int count, Span<Corner> kept, float nx, float ny, float off)
    {
        int keptCount = 0;
        for (int i = 0; i < count; i++)
        {
            (Corner here, Corner there) = (shape[i], shape[(i + 1) % count]);
            float inside = here.Position.X * nx + here.Position.Y * ny + off;
            float insideThere = there.Position.X * nx + there.Position.Y * ny + off;
            if (inside >= 0) kept[keptCount++] = here;
            if (inside >= 0 == insideThere >= 0) continue;
            float part = inside / (inside - insideThere);
            kept[keptCount++] = new(Vector2.Lerp(here.Position, there.Position, part), Vector2.Lerp(here.Uv, there.Uv, part));
        }
        return keptCount;
    }
}

/// <summary>The rectangle in which something is visible, in pixels of its sheet.</summary>
internal readonly record struct ClipRectangle(Vector2 Min, Vector2 Max)
{
    internal static ClipRectangle None => new(new(float.NegativeInfinity), new(float.PositiveInfinity));

    /// <summary>Returns the intersection with another rectangle, which is given in other coordinates.</summary>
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
