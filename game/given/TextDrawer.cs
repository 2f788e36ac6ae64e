using Engine;
using System.Numerics;

namespace Game;

public sealed partial class TextDrawer
{
    public readonly LabelStyle
        style_drawLablefromCentre = new(), style_StrokeShadowRotation = new(), style_Stroke = new(),
        style_Shadow = new(), style_Roation = new(), style_Old = new();

    /// <summary>Draws a text. The corner of the rectangle specifies the position of its centre.</summary>
    public void DrawLableFromCenter(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        position = ImmediateModeMath.Centred(position);
        Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
        DrawWithOutlineAndShadow(ConfigureStyle(style_drawLablefromCentre, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        Gui.Transform = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
        DrawWithOutlineAndShadow(ConfigureStyle(style_StrokeShadowRotation, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        Gui.Transform = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor) =>
        DrawWithOutline(ConfigureStyle(style_Stroke, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor);

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, Vector2 ShadowWidth, Color shadowColor) =>
        DrawWithShadow(ConfigureStyle(style_Shadow, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, ShadowWidth, shadowColor);

    /// <summary>Draws a text. If it is rotated, the rotation of the <see cref="Gui"/> is reset afterwards.</summary>
    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed, float rotationAngle, float pivotX, float pivotY)
    {
        LabelStyle style = ConfigureStyle(style_Roation, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        if (rotationAngle != 0) Gui.Rotate(rotationAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
        DrawText(style, position, text, fontColor);
        if (rotationAngle != 0) Gui.Transform = Matrix3x2.Identity;
    }

    public void DrawLable(
        float x, float y, float w, float h, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed,
        float rotaionAngle, float pivotX, float pivotY)
    {
        Rect position = new(x, y, w, h);
        LabelStyle style = ConfigureStyle(style_Old, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        Gui.Rotate(rotaionAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
        DrawText(style, position, text, fontColor);
        Gui.Transform = Matrix3x2.Identity;
    }

    private static Matrix3x2 RotateAndGetPreviousTransform(Rect area, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(area, pivot));
        return before;
    }

    // ---- shell/immediate/TextDrawer.cs

    public ref Dictionary<string, Font?> FontDict => ref fonts;
    public LabelStyle style_StrokeShdow => outlineAndShadowStyle;
    public Font? getFont(string key) => GetFont(key);
    public void DrawLable(Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor) =>
        Draw(position, text, fontKey, fontSize, txtAlignment, isWordWrapNeed, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
}
