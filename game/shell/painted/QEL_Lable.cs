using System.Numerics;
using Engine;

namespace Game;

/// <summary>Fonts by their names, and texts painted by hand: with an outline, a shadow, turned. Pixels from the upper left.</summary>
public sealed partial class QEL_Lable
{
    public Dictionary<string, Font?> FontDict = [];

    public readonly LabelStyle style_StrokeShdow = new();

    public void LoadFont(string key)
    {
        if (FontDict.ContainsKey(key)) Log.Info(" Already Font loaded : " + key);
        else FontDict[key] = Content.Font(key);
    }

    public Font? getFont(string key) => FontDict.GetValueOrDefault(key);

    // ---- Each way to write a text has a style of its own, so none leaves a trace in another

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Align txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor) =>
        edged(set(style_StrokeShdow, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);

    // ---- Strokes of the brush

    private LabelStyle set(LabelStyle style, string fontKey, int fontSize, Align align, bool wraps)
    {
        (style.Font, style.Size, style.Align, style.Wraps) = (getFont(fontKey), Math.Max(1, fontSize), align, wraps);
        return style;
    }

    private static void paint(LabelStyle style, Rect at, string text, Color color)
    {
        style.Color = color;
        Gui.Label(at, text, style);
    }

    private static Matrix3x2 turn(Rect at, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Matrix;
        Gui.Turn(angle, Painted.Point(at, pivot));
        return before;
    }

    // The text lies over its shadow, the shadow over the outline.
    private static void edged(LabelStyle style, Rect at, string text, Color color, float edge, Color edgeColor, Vector2 shadow, Color shadowColor)
    {
        outlined(style, at, text, color, edge, edgeColor);
        shaded(style, at, text, color, shadow, shadowColor);
    }

    private static void outlined(LabelStyle style, Rect at, string text, Color color, float edge, Color edgeColor)
    {
        paint(style, at with { X = at.X - edge }, text, edgeColor);
        paint(style, at with { X = at.X + edge }, text, edgeColor);
        paint(style, at with { Y = at.Y - edge }, text, edgeColor);
        paint(style, at with { Y = at.Y + edge }, text, edgeColor);
        paint(style, at, text, color);
    }

    private static void shaded(LabelStyle style, Rect at, string text, Color color, Vector2 shadow, Color shadowColor)
    {
        paint(style, at with { X = at.X + shadow.X, Y = at.Y + shadow.Y }, text, shadowColor);
        paint(style, at, text, color);
    }
}
