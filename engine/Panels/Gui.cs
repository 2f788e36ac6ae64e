using System.Numerics;

namespace Engine;

/// <summary>The style of a label. The size is in pixels, and the text is aligned to one of nine places in its rectangle.</summary>
public sealed class LabelStyle
{
    public Font? Font { get; set; }
    public int Size { get; set; } = 16;
    public Align Align { get; set; }
    public bool Wraps { get; set; }
    public bool Bold { get; set; }
    public bool Slants { get; set; }
    public Color Color { get; set; } = Color.Black;
}

/// <summary>
/// Immediate mode interface: draws over everything, and has to be called again in each frame. Only works inside <see cref="Component.DrawOverlay"/>.
/// Coordinates are pixels of the screen from the upper left corner, with y pointing down.
/// </summary>
public static class Gui
{
    private static readonly TextLayout letters = new();
    private static readonly Stack<(ClipRectangle Clip, Matrix3x2 Matrix)> areas = new();
    private static ClipRectangle clip = ClipRectangle.None;
    private static bool open;

    /// <summary>Transforms everything that is drawn from now on.</summary>
    public static Matrix3x2 Matrix { get; set; } = Matrix3x2.Identity;

    /// <summary>The colour by which everything that is drawn from now on is multiplied.</summary>
    public static Color Tint { get; set; } = Color.White;

    internal static Sheet Sheet { get; } = new();

    /// <summary>Rotates everything that is drawn from now on about a point, clockwise.</summary>
    public static void Rotate(float degrees, Vector2 about) =>
        Matrix = Matrix3x2.CreateRotation(degrees * WorldSpace.RadiansPerDegree, about) * Matrix;

    public static void Draw(Picture? picture, Rect at) => Draw(picture, at, Rect.Whole);

    /// <summary>Draws a part of a picture, given in fractions from its lower left corner. A negative width or height mirrors it.</summary>
    public static void Draw(Picture? picture, Rect at, Rect part)
    {
        if (picture is null) return;
        Brush().DrawRectangle(picture, at.Corner, at.Corner + at.Size,
            new(part.X, 1 - part.Y - part.Height), new(part.X + part.Width, 1 - part.Y), Tint.Bytes);
    }

    public static void Fill(Rect at, Color color) =>
        Brush().DrawRectangle(null, at.Corner, at.Corner + at.Size, default, default, Tinted(color));

    public static void Label(Rect at, string words, LabelStyle style)
    {
        SheetWriter brush = Brush();
        if (style.Font is null || words.Length == 0) return;
        letters.Arrange(words, new(style.Font, Math.Max(1, style.Size), style.Align, style.Wraps, Bold: style.Bold, Slants: style.Slants), at.Size);
        letters.Draw(brush with { Transform = Matrix3x2.CreateTranslation(at.Corner) * brush.Transform }, Tinted(style.Color));
    }

    /// <summary>Draws a button with a text. Returns true in the frame in which a tap on it ends.</summary>
    public static bool Button(Rect at, Picture? picture, string words, LabelStyle style)
    {
        Color before = Tint;
        if (TapDispatcher.IsPressing(at)) Tint = new(before.R * 0.85f, before.G * 0.85f, before.B * 0.85f, before.A);
        Draw(picture, at);
        Tint = before;
        Label(at, words, style);
        return TapDispatcher.HasTapped(at);
    }

    /// <summary>
    /// Clips everything to the rectangle until <see cref="EndArea"/> is called. Positions are then relative to its corner, minus the scrolled distance.
    /// </summary>
    public static void BeginArea(Rect at, Vector2 scrolled = default)
    {
        areas.Push((clip, Matrix));
        clip = clip.Intersect(at.Corner, at.Size, Matrix);
        Matrix = Matrix3x2.CreateTranslation(at.Corner - scrolled) * Matrix;
    }

    public static void EndArea() => (clip, Matrix) = areas.Pop();

    internal static void Begin()
    {
        Sheet.Clear();
        areas.Clear();
        (clip, Matrix, Tint, open) = (ClipRectangle.None, Matrix3x2.Identity, Color.White, true);
    }

    internal static void End() => open = false;

    private static SheetWriter Brush() => open
        ? new(Sheet, Matrix, 1, 1, clip)
        : throw new InvalidOperationException("the immediate mode draws only while a component's DrawOverlay runs");

    private static uint Tinted(Color color) =>
        new Color(color.R * Tint.R, color.G * Tint.G, color.B * Tint.B, color.A * Tint.A).Bytes;
}
