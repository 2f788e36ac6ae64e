using System.Numerics;

namespace Engine;

/// <summary>
/// The portrait area of the window, in pixels. The game uses only this area. It is as high as the window and at most 3:4 wide, because panels are
/// made for portrait format. In a wider window the town continues beside it. The height in pixels is constant; the window scales the picture.
/// </summary>
public static class Screen
{
    private const float MaxAspectRatio = 0.75f;

    public static int Width { get; private set; } = 640;
    public static int Height { get; private set; } = 960;

    /// <summary>The width divided by the height.</summary>
    public static float AspectRatio => (float)Width / Height;

    /// <summary>How far the window extends beyond the portrait area at each side, in pixels.</summary>
    public static float SideMargin { get; set; }

    /// <summary>
    /// The game counts frames to judge the speed of the machine, and multiplies their number by this factor. It is above 1 on screens with less than
    /// 60 Hz, because even a fast machine shows fewer frames there.
    /// </summary>
    public static double FrameCountFactor { get; set; } = 1;

    /// <summary>The whole window, relative to the upper left corner of the portrait area.</summary>
    public static Rect WindowArea => new(-SideMargin, 0, Width + 2 * SideMargin, Height);

    /// <summary>Returns the nearest point inside the window, in pixels from the bottom left.</summary>
    public static Vector2 ClampToWindow(Vector2 position) => Vector2.Clamp(position, new(-SideMargin, 0), new(Width - 1 + SideMargin, Height - 1));

    /// <summary>Sets the size of the portrait area, in a window that is no wider.</summary>
    public static void SetSize(int width, int height)
    {
        Width = Math.Max(320, width);
        Height = Math.Max(480, height);
        SideMargin = 0;
    }

    /// <summary>Adapts the width to the shape of the window, which is its width divided by its height. Only allowed between two frames.</summary>
    public static void FitToWindow(float aspectRatio)
    {
        float windowWidth = Height * aspectRatio;
        Width = (int)MathF.Round(MathF.Min(windowWidth, Height * MaxAspectRatio));
        SideMargin = (windowWidth - Width) / 2;
    }
}
