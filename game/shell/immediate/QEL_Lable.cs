using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Loads fonts, and draws texts in immediate mode, with an outline, a shadow or a rotation. Positions are in pixels from the upper left corner.
/// </summary>
public sealed partial class QEL_Lable
{
    public Dictionary<string, Font?> FontDict = [];

    public readonly LabelStyle style_StrokeShdow = new();

    public void LoadFont(string key)
    {
        if (FontDict.ContainsKey(key)) Log.Info(" Already Font loaded : " + key);
        else FontDict[key] = Content.LoadFont(key);
    }

    public Font? getFont(string key) => FontDict.GetValueOrDefault(key);

    // ---- Each kind of text has its own style, so that they don't change each other

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor) =>
        drawOutlinedShadowed(
            configureStyle(style_StrokeShdow, fontKey, fontSize, txtAlignment, isWordWrapNeed),
            position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);

    // ---- Drawing

    private LabelStyle configureStyle(LabelStyle style, string fontKey, int fontSize, TextAlignment align, bool wraps)
    {
        style.Font = getFont(fontKey);
        style.FontSize = Math.Max(1, fontSize);
        style.Alignment = align;
        style.Wraps = wraps;
        return style;
    }

    private static void drawText(LabelStyle style, Rect area, string text, Color color)
    {
        style.Color = color;
        Gui.Label(area, text, style);
    }

    private static Matrix3x2 applyRotation(Rect area, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, Painted.Point(area, pivot));
        return before;
    }

    // Draws the outline first, then the shadow over the outline, and the text last.
    private static void drawOutlinedShadowed(
        LabelStyle style, Rect area, string text, Color color, float edge, Color edgeColor, Vector2 shadow, Color shadowColor)
    {
        drawOutlined(style, area, text, color, edge, edgeColor);
        drawShadowed(style, area, text, color, shadow, shadowColor);
    }

    private static void drawOutlined(LabelStyle style, Rect area, string text, Color color, float edge, Color edgeColor)
    {
        drawText(style, area with { X = area.X - edge }, text, edgeColor);
        drawText(style, area with { X = area.X + edge }, text, edgeColor);
        drawText(style, area with { Y = area.Y - edge }, text, edgeColor);
        drawText(style, area with { Y = area.Y + edge }, text, edgeColor);
        drawText(style, area, text, color);
    }

    private static void drawShadowed(LabelStyle style, Rect area, string text, Color color, Vector2 shadow, Color shadowColor)
    {
        drawText(style, area with { X = area.X + shadow.X, Y = area.Y + shadow.Y }, text, shadowColor);
        drawText(style, area, text, color);
    }
}
