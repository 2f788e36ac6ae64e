using System.Numerics;

namespace Engine;

/// <summary>A rectangle by one corner and its size: from the upper left on the screen, from the lower left in a picture.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>The whole of a picture.</summary>
    public static Rect Whole => new(0, 0, 1, 1);

    public Vector2 Corner => new(X, Y);

    public Vector2 Size => new(Width, Height);

    public bool Holds(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;
}
