using System.Numerics;

namespace Engine;

/// <summary>
/// The portrait area of the window, in which the game takes place, in pixels. It is as high as the window and at most 3:4 wide, because panels are
/// made for portrait format. In a wider window the town continues beside it. The height in pixels is constant, and the window scales the picture.
/// </summary>
public static class Screen
{
    private const float MaxPortraitAspectRatio = 0.75f;

    public static int Width { get; private set; } = 640;
    public static int Height { get; private set; } = 960;

    public static float AspectRatio => (float)Width / Height;

    /// <summary>The width of the space on each side of the portrait area, in pixels.</summary>
    public static float SideMargin { get; set; }

    /// <summary>
    /// Corrects the number of frames by which the game judges the speed of the machine. Above 1 on screens with less than 60 Hz, because even a fast
    /// machine shows fewer frames there.
    /// </summary>
    public static double FrameRateCorrectionFactor { get; set; } = 1;

    /// <summary>The whole window, relative to the upper left corner of the portrait area.</summary>
    public static Rect WindowArea => new(-SideMargin, 0, Width + 2 * SideMargin, Height);

    /// <summary>Returns the nearest point inside the window, in pixels from the bottom left.</summary>
    public static Vector2 ClampToWindow(Vector2 pixelPosition) =>
        Vector2.Clamp(pixelPosition, new(-SideMargin, 0), new(Width - 1 + SideMargin, Height - 1));

    /// <summary>Sets the size of the portrait area, without space beside it.</summary>
    public static void SetSize(int width, int height)
    {
        Width = Math.Max(320, width);
        Height = Math.Max(480, height);
        SideMargin = 0;
    }

    /// <summary>Adapts the width to the aspect ratio of the window. Must only be called between two frames.</summary>
    public static void FitToWindow(float windowAspectRatio)
    {
        float windowWidth = Height * windowAspectRatio;
        Width = (int)MathF.Round(MathF.Min(windowWidth, Height * MaxPortraitAspectRatio));
        SideMargin = (windowWidth - Width) / 2;
    }
}
