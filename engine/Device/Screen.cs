namespace Engine;

/// <summary>The screen as the game knows it, in pixels. It stays the same from start to end; the window scales the picture.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 640;
    public static int Height { get; private set; } = 960;

    /// <summary>Set once, before the first scene.</summary>
    public static void Set(int width, int height) => (Width, Height) = (Math.Max(320, width), Math.Max(480, height));
}
