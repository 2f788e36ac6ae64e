using System.Numerics;

namespace Engine;

/// <summary>
/// Immediate mode interface: draws pictures, labels and buttons over all panels. Everything is drawn for one frame only, so the methods have to be
/// called again in each frame. They only work inside <see cref="Component.DrawOverlay"/>. Coordinates are pixels of the screen from the upper left
/// corner, with y pointing down.
/// </summary>
public static class Gui
{
    private static readonly TextLayout textLayout = new();
    private static readonly Stack<(ClipRectangle Clip, Matrix3x2 Matrix)> areaStack = new();
    private static ClipRectangle clipRectangle = ClipRectangle.Unlimited;
    private static bool isDrawing;

    /// <summary>Transforms everything that is drawn from now on.</summary>
    public static Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>The colour by which everything that is drawn from now on is multiplied.</summary>
    public static Color Tint { get; set; } = Color.White;

    internal static QuadList QuadList { get; } = new();

    /// <summary>Rotates everything that is drawn from now on clockwise about a point.</summary>
    public static void Rotate(float degrees, Vector2 center) =>
        Transform = Matrix3x2.CreateRotation(degrees * WorldSpace.RadiansPerDegree, center) * Transform;

    public static void DrawPicture(Picture? picture, Rect area) => DrawPicture(picture, area, Rect.WholePicture);

    /// <summary>
    /// Draws a part of a picture. The part is given in fractions of the picture's size from its lower left corner. A negative width or height mirrors
    /// it.
    /// </summary>
    public static void DrawPicture(Picture? picture, Rect area, Rect pictureArea)
    {
        if (picture is null) return;
        CreateQuadWriter().DrawRectangle(picture, area.Corner, area.Corner + area.Size,
            new(pictureArea.X, 1 - pictureArea.Y - pictureArea.Height), new(pictureArea.X + pictureArea.Width, 1 - pictureArea.Y), Tint.RgbaBytes);
    }

    public static void FillRectangle(Rect area, Color color) =>
        CreateQuadWriter().DrawRectangle(null, area.Corner, area.Corner + area.Size, default, default, GetTintedColorBytes(color));

    public static void DrawLabel(Rect area, string text, LabelStyle style)
    {
        QuadWriter writer = CreateQuadWriter();
        if (style.Font is null || text.Length == 0) return;
        var textStyle = new TextStyle(
            style.Font, Math.Max(1, style.FontSize), style.Alignment, style.WrapsLines, IsBold: style.IsBold, IsItalic: style.IsItalic,
            UsesHeavyJapaneseFont: Font.SuitsHeavyJapaneseFont(style.FontSize / Canvas.PixelsPerUnit));
        textLayout.CalculateLayout(text, textStyle, area.Size);
        textLayout.DrawText(writer with { Transform = Matrix3x2.CreateTranslation(area.Corner) * writer.Transform }, GetTintedColorBytes(style.Color));
    }

    /// <summary>Draws a button, with or without a text. Returns true in the frame in which a tap on it ends.</summary>
    public static bool DrawButton(Rect area, Picture? picture, string text = "", LabelStyle? style = null)
    {
        Color oldTint = Tint;
        if (TapDispatcher.IsAreaPressed(area)) Tint = new(oldTint.R * 0.85f, oldTint.G * 0.85f, oldTint.B * 0.85f, oldTint.A);
        DrawPicture(picture, area);
        Tint = oldTint;
        if (style is not null) DrawLabel(area, text, style);
        return TapDispatcher.WasAreaTapped(area);
    }

    /// <summary>
    /// Begins a scrolled area. Until <see cref="EndScrolledArea"/> is called, drawing is clipped to the rectangle, and positions are relative to the
    /// scrolled content.
    /// </summary>
    public static void BeginScrolledArea(Rect area, Vector2 scrollOffset = default)
    {
        areaStack.Push((clipRectangle, Transform));
        clipRectangle = clipRectangle.Intersect(area.Corner, area.Size, Transform);
        Transform = Matrix3x2.CreateTranslation(area.Corner - scrollOffset) * Transform;
    }

    public static void EndScrolledArea() => (clipRectangle, Transform) = areaStack.Pop();

    internal static void BeginFrame()
    {
        QuadList.Clear();
        areaStack.Clear();
        clipRectangle = ClipRectangle.Unlimited;
        Transform = Matrix3x2.Identity;
        Tint = Color.White;
        isDrawing = true;
    }

    internal static void EndFrame() => isDrawing = false;

    private static QuadWriter CreateQuadWriter() => isDrawing
        ? new(QuadList, Transform, 1, 1, clipRectangle)
        : throw new InvalidOperationException("Gui can only be used inside the method DrawOverlay of a component");

    private static uint GetTintedColorBytes(Color color) =>
        new Color(color.R * Tint.R, color.G * Tint.G, color.B * Tint.B, color.A * Tint.A).RgbaBytes;
}
