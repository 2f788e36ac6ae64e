using System.Numerics;

namespace Engine;

/// <summary>The rectangle outside of which nothing is drawn, in screen pixels from the upper left corner.</summary>
internal readonly record struct ClipRectangle(Vector2 Min, Vector2 Max)
{
    internal static ClipRectangle Unlimited => new(new(float.NegativeInfinity), new(float.PositiveInfinity));

    /// <summary>Transforms a rectangle to screen pixels, and returns its intersection with this one.</summary>
    internal ClipRectangle Intersect(Vector2 corner, Vector2 size, in Matrix3x2 transform)
    {
        Vector2 a = Vector2.Transform(corner, transform), b = Vector2.Transform(corner + size, transform);
        return new(Vector2.Max(Min, Vector2.Min(a, b)), Vector2.Min(Max, Vector2.Max(a, b)));
    }

    internal bool ContainsRectangle(Vector2 min, Vector2 max) =>
        min.X >= Min.X && min.Y >= Min.Y && max.X <= Max.X && max.Y <= Max.Y;

    internal bool ContainsPoint(Vector2 point) => ContainsRectangle(point, point);

    internal bool OverlapsRectangle(Vector2 min, Vector2 max) =>
        min.X < Max.X && min.Y < Max.Y && max.X > Min.X && max.Y > Min.Y;
}
