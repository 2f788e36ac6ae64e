using System.Numerics;
using Engine;

namespace Game;

/// <summary>Fonts by their names, and texts painted by hand: with an outline, a shadow, turned. Pixels from the upper left.</summary>
public sealed class QEL_Lable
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

    // ---- Given names that nothing else here reads or calls

    public readonly LabelStyle
        style_drawLablefromCentre = new(), style_StrokeShadowRotation = new(), style_Stroke = new(),
        style_Shadow = new(), style_Roation = new(), style_Old = new();

    /// <summary>The rectangle's corner is where its middle will be.</summary>
    public void DrawLableFromCenter(
        Rect position, string text, string fontKey, int fontSize, Align txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        position = Painted.Centred(position);
        Matrix3x2 before = turn(position, rotaionAngle, rotationPivot);
        edged(set(style_drawLablefromCentre, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        Gui.Matrix = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Align txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        Matrix3x2 before = turn(position, rotaionAngle, rotationPivot);
        edged(set(style_StrokeShadowRotation, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        Gui.Matrix = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Align txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor) =>
        outlined(set(style_Stroke, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor);

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Align txtAlignment, bool isWordWrapNeed, Color fontColor, Vector2 ShadowWidth, Color shadowColor) =>
        shaded(set(style_Shadow, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, ShadowWidth, shadowColor);

    /// <summary>Turned, it leaves nothing else turned, whatever was before.</summary>
    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Color fontColor, Align txtAlignment, bool isWordWrapNeed, float rotationAngle, float pivotX, float pivotY)
    {
        LabelStyle style = set(style_Roation, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        if (rotationAngle != 0) Gui.Turn(rotationAngle, Painted.Point(position, new(pivotX, pivotY)));
        paint(style, position, text, fontColor);
        if (rotationAngle != 0) Gui.Matrix = Matrix3x2.Identity;
    }

    public void DrawLable(
        float x, float y, float w, float h, string text, string fontKey, int fontSize, Color fontColor, Align txtAlignment, bool isWordWrapNeed,
        float rotaionAngle, float pivotX, float pivotY)
    {
        Rect position = new(x, y, w, h);
        LabelStyle style = set(style_Old, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        Gui.Turn(rotaionAngle, Painted.Point(position, new(pivotX, pivotY)));
        paint(style, position, text, fontColor);
        Gui.Matrix = Matrix3x2.Identity;
    }
}
