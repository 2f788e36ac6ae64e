using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Loads fonts, and draws texts in immediate mode, with an outline, a shadow or a rotation. Positions are in pixels from the upper left corner.
/// </summary>
public sealed class TextDrawer
{
    private Dictionary<string, Font?> fontsByPath = [];

    private readonly LabelStyle outlineAndShadowStyle = new();

    public void LoadFont(string key)
    {
        if (fontsByPath.ContainsKey(key)) Log.Info(" Already Font loaded : " + key);
        else fontsByPath[key] = Content.LoadFont(key);
    }

    private Font? GetFont(string key) => fontsByPath.GetValueOrDefault(key);

    internal void Draw(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor) =>
        DrawWithOutlineAndShadow(
            ConfigureStyle(outlineAndShadowStyle, fontKey, fontSize, txtAlignment, isWordWrapNeed),
            position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);

    // ---- Drawing

    private LabelStyle ConfigureStyle(LabelStyle style, string fontKey, int fontSize, TextAlignment alignment, bool wrapsLines)
    {
        style.Font = GetFont(fontKey);
        style.FontSize = Math.Max(1, fontSize);
        style.Alignment = alignment;
        style.WrapsLines = wrapsLines;
        return style;
    }

    private static void DrawText(LabelStyle style, Rect area, string text, Color color)
    {
        style.Color = color;
        Gui.DrawLabel(area, text, style);
    }

    // Draws the outline first, then the shadow, and the text on top.
    private static void DrawWithOutlineAndShadow(
        LabelStyle style, Rect area, string text, Color color, float outlineWidth, Color outlineColor, Vector2 shadowOffset, Color shadowColor)
    {
        DrawWithOutline(style, area, text, color, outlineWidth, outlineColor);
        DrawWithShadow(style, area, text, color, shadowOffset, shadowColor);
    }

    private static void DrawWithOutline(LabelStyle style, Rect area, string text, Color color, float outlineWidth, Color outlineColor)
    {
        DrawText(style, area with { X = area.X - outlineWidth }, text, outlineColor);
        DrawText(style, area with { X = area.X + outlineWidth }, text, outlineColor);
        DrawText(style, area with { Y = area.Y - outlineWidth }, text, outlineColor);
        DrawText(style, area with { Y = area.Y + outlineWidth }, text, outlineColor);
        DrawText(style, area, text, color);
    }

    private static void DrawWithShadow(LabelStyle style, Rect area, string text, Color color, Vector2 shadowOffset, Color shadowColor)
    {
        DrawText(style, area with { X = area.X + shadowOffset.X, Y = area.Y + shadowOffset.Y }, text, shadowColor);
        DrawText(style, area, text, color);
    }
}
