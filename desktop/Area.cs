using System.Numerics;

namespace Desktop;

/// <summary>A part of the window, in its real pixels from the bottom left.</summary>
internal readonly record struct Area(int Left, int Bottom, int Width, int Height)
{
    /// <summary>A part of this part: left, bottom, width, height, each 0 to 1.</summary>
    internal Area Part(Vector4 part)
    {
        int left = (int)MathF.Round(Width * part.X), bottom = (int)MathF.Round(Height * part.Y);
        int right = (int)MathF.Round(Width * (part.X + part.Z)), top = (int)MathF.Round(Height * (part.Y + part.W));
        return new(Left + left, Bottom + bottom, right - left, top - bottom);
    }
}
