using System.Numerics;

namespace Desktop;

/// <summary>A part of the window, in its real pixels from the bottom left.</summary>
internal readonly record struct Area(int Left, int Bottom, int Width, int Height)
{
    /// <summary>The largest picture of that shape that fits in, in the middle. It has a pixel at least: a small window may have none.</summary>
    internal static Area Fit(int width, int height, int roomWidth, int roomHeight)
    {
        float scale = Math.Min((float)roomWidth / width, (float)roomHeight / height);
        int wide = Math.Max(1, (int)MathF.Round(width * scale)), high = Math.Max(1, (int)MathF.Round(height * scale));
        return new((roomWidth - wide) / 2, (roomHeight - high) / 2, wide, high);
    }

    /// <summary>A part of this part: left, bottom, width, height, each 0 to 1.</summary>
    internal Area Part(Vector4 part)
    {
        int left = (int)MathF.Round(Width * part.X), bottom = (int)MathF.Round(Height * part.Y);
        int right = (int)MathF.Round(Width * (part.X + part.Z)), top = (int)MathF.Round(Height * (part.Y + part.W));
        return new(Left + left, Bottom + bottom, right - left, top - bottom);
    }
}
