using System.Numerics;

namespace Engine;

/// <summary>Draws quads in a widget's own coordinates, with the opacity and clipping of the widget.</summary>
/// <param name="QuadList">The list that receives the quads.</param>
/// <param name="Transform">Transforms the widget's coordinates to screen pixels from the upper left corner.</param>
/// <param name="PixelsPerUnit">Pixels per unit of the canvas, if neither the widget nor its parents are scaled.</param>
/// <param name="Alpha">The combined opacity of the widget and its parents.</param>
/// <param name="Clip">The rectangle outside of which nothing is drawn.</param>
internal readonly record struct QuadWriter(QuadList QuadList, Matrix3x2 Transform, float PixelsPerUnit, float Alpha, ClipRectangle Clip)
{
    internal uint GetFadedColorBytes(Color color) => (color with { A = color.A * Alpha }).RgbaBytes;

    /// <summary>Draws a rectangle between two opposite corners in the widget's coordinates, with the texture coordinates of these corners.</summary>
    internal void DrawRectangle(Picture? picture, Vector2 firstCorner, Vector2 oppositeCorner, Vector2 firstUv, Vector2 oppositeUv, uint colorBytes)
    {
        if (colorBytes >> 24 == 0) return;
        DrawQuad(picture, colorBytes,
            new(Vector2.Transform(firstCorner, Transform), firstUv),
            new(Vector2.Transform(new(firstCorner.X, oppositeCorner.Y), Transform), new(firstUv.X, oppositeUv.Y)),
            new(Vector2.Transform(oppositeCorner, Transform), oppositeUv),
            new(Vector2.Transform(new(oppositeCorner.X, firstCorner.Y), Transform), new(oppositeUv.X, firstUv.Y)));
    }

    /// <summary>Draws a quad whose corners are already in screen pixels.</summary>
    internal void DrawQuad(Picture? picture, uint colorBytes, QuadCorner a, QuadCorner b, QuadCorner c, QuadCorner d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a.Position, b.Position), Vector2.Min(c.Position, d.Position));
        Vector2 high = Vector2.Max(Vector2.Max(a.Position, b.Position), Vector2.Max(c.Position, d.Position));
        if (Clip.ContainsRectangle(low, high)) QuadList.Add(new(picture, a, b, c, d, colorBytes));
        else if (Clip.OverlapsRectangle(low, high)) DrawClippedQuad(picture, colorBytes, a, b, c, d);
    }

    private void DrawClippedQuad(Picture? picture, uint colorBytes, QuadCorner a, QuadCorner b, QuadCorner c, QuadCorner d)
    {
        // Clipping at four edges adds up to four corners to the quad, so there are never more than eight.
        Span<QuadCorner> polygon = stackalloc QuadCorner[8], otherPolygon = stackalloc QuadCorner[8];
        polygon[0] = a;
        polygon[1] = b;
        polygon[2] = c;
        polygon[3] = d;
        int cornerCount = ClipAtLine(polygon, 4, otherPolygon, 1, 0, -Clip.Min.X);
        cornerCount = ClipAtLine(otherPolygon, cornerCount, polygon, -1, 0, Clip.Max.X);
        cornerCount = ClipAtLine(polygon, cornerCount, otherPolygon, 0, 1, -Clip.Min.Y);
        cornerCount = ClipAtLine(otherPolygon, cornerCount, polygon, 0, -1, Clip.Max.Y);
        // Divides the clipped polygon into quads, which all share its first corner.
        for (int i = 1; i < cornerCount - 1; i += 2)
            QuadList.Add(new(picture, polygon[0], polygon[i], polygon[i + 1], polygon[Math.Min(i + 2, cornerCount - 1)], colorBytes));
    }

    // Clips a polygon at a line: copies the part where x * normalX + y * normalY + offset is positive. Returns the number of its corners.
    private static int ClipAtLine(
        Span<QuadCorner> polygon, int cornerCount, Span<QuadCorner> clippedPolygon, float normalX, float normalY, float lineOffset)
    {
        int clippedCount = 0;
        for (int i = 0; i < cornerCount; i++)
        {
            QuadCorner corner = polygon[i], nextCorner = polygon[(i + 1) % cornerCount];
            float distance = corner.Position.X * normalX + corner.Position.Y * normalY + lineOffset;
            float nextDistance = nextCorner.Position.X * normalX + nextCorner.Position.Y * normalY + lineOffset;
            if (distance >= 0) clippedPolygon[clippedCount++] = corner;
            bool crossesLine = distance >= 0 != nextDistance >= 0;
            if (!crossesLine) continue;
            float fraction = distance / (distance - nextDistance);
            clippedPolygon[clippedCount++] =
                new(Vector2.Lerp(corner.Position, nextCorner.Position, fraction), Vector2.Lerp(corner.Uv, nextCorner.Uv, fraction));
        }
        return clippedCount;
    }
}
