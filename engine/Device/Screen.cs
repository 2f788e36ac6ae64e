using System.Numerics;

namespace Engine;

/// <summary>
/// The upright picture as the game knows it, in pixels. It is as high as the window and changes its width with it, but panels are made
/// upright: in a window wider than 3:4 the town goes on beside it. Its height in pixels stays; the window scales it.
/// </summary>
public static class Screen
{
    private const float Widest = 0.75f;

    public static int Width { get; private set; } = 640;
    public static int Height { get; private set; } = 960;

    /// <summary>Its width divided by its height.</summary>
    public static float Aspect => (float)Width / Height;

    /// <summary>How far the window goes on at each side of the picture.</summary>
    public static float Beside { get; set; }

    /// <summary>All that the window shows, from the picture's upper left.</summary>
    public static Rect Window => new(-Beside, 0, Width + 2 * Beside, Height);

    /// <summary>The nearest point that the window shows, in pixels from the bottom left.</summary>
    public static Vector2 InWindow(Vector2 at) => Vector2.Clamp(at, new(-Beside, 0), new(Width - 1 + Beside, Height - 1));

    /// <summary>Begins with a picture of that size and nothing beside it.</summary>
    public static void Set(int width, int height) => (Width, Height, Beside) = (Math.Max(320, width), Math.Max(480, height), 0);

    /// <summary>The window has this shape now, its width divided by its height. Only between two frames.</summary>
    public static void Follow(float aspect)
    {
        float window = Height * aspect;
        Width = (int)MathF.Round(MathF.Min(window, Height * Widest));
        Beside = (window - Width) / 2;
    }
}
