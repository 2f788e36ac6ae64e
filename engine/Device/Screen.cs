using System.Numerics;

namespace Engine;

/// <summary>The upright picture as the game knows it, in pixels. It stays the same from start to end; the window scales it.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 640;
    public static int Height { get; private set; } = 960;

    /// <summary>How far the window goes on beyond the picture: at each side, and above and below. Changes with the window.</summary>
    public static Vector2 Beside { get; set; }

    /// <summary>All that the window shows, from the picture's upper left.</summary>
    public static Rect Window => new(-Beside.X, -Beside.Y, Width + 2 * Beside.X, Height + 2 * Beside.Y);

    /// <summary>The nearest point that the window shows, in pixels from the bottom left.</summary>
    public static Vector2 InWindow(Vector2 at) => Vector2.Clamp(at, -Beside, new Vector2(Width - 1, Height - 1) + Beside);

    /// <summary>Set once, before the first scene.</summary>
    public static void Set(int width, int height) => (Width, Height, Beside) = (Math.Max(320, width), Math.Max(480, height), default);
}
