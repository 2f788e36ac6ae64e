using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle, given by one corner and its size. This is the upper left corner on the screen, and the lower left corner in a picture.
/// </summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>The rectangle that contains a whole picture, in fractions of the picture's size.</summary>
    public static Rect WholePicture => new(0, 0, 1, 1);

    public Vector2 Corner => new(X, Y);

    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;
}
