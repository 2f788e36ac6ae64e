/*
 * Draws text labels through the immediate-mode Gui, using fonts held in a dictionary under string
 * keys. A font has to be loaded under its key before a draw call names that key, because drawing
 * looks fonts up and does not load them. Each public draw method fills a style object of its own
 * with font, size, alignment and wrapping, then passes it to private helpers that set the colour
 * and draw one or more copies of the text. Rotation works through the shared Gui.Transform, so it
 * has to be set before the text is drawn and undone after it.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Loads fonts, and draws texts in immediate mode, with an outline, a shadow or a rotation. Positions are in pixels from the upper left corner.
/// </summary>
public sealed class QEL_Lable
{
    /// <summary>
    /// A null value still counts as an entry: LoadFont then reports the key as already loaded and
    /// does not try again.
    /// </summary>
    public Dictionary<string, Font?> FontDict = [];

    /// <summary>
    /// The references are fixed but the contents are not: ConfigureStyle and DrawText overwrite
    /// these objects on every draw, so a value set from outside in font, size, alignment, wrapping
    /// or colour does not last.
    /// </summary>
    public readonly LabelStyle
        style_drawLablefromCentre = new(), style_StrokeShadowRotation = new(), style_StrokeShdow = new(), style_Stroke = new(),
        style_Shadow = new(), style_Roation = new(), style_Old = new();

    public void LoadFont(string key)
    {
        if (FontDict.ContainsKey(key)) Log.Info(" Already Font loaded : " + key);
        else FontDict[key] = Content.LoadFont(key);
    }

    /// <summary>
    /// Null is returned both for a key that was not loaded and for one stored with a null font.
    /// </summary>
    public Font? getFont(string key) => FontDict.GetValueOrDefault(key);

    /// <summary>Draws a text. The corner of the rectangle specifies the position of its centre.</summary>
    public void DrawLableFromCenter(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        // This has to come before the rotation, since the pivot is computed from the moved
        // rectangle.
        position = ImmediateModeMath.Centred(position);
        Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
        ConfigureStyle(style_drawLablefromCentre, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        DrawWithOutlineAndShadow(style_drawLablefromCentre, position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        Gui.Transform = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
    {
        Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
        ConfigureStyle(style_StrokeShadowRotation, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        DrawWithOutlineAndShadow(style_StrokeShadowRotation, position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
        // Puts back the transform the caller had, so a rotation or offset set outside this call
        // survives it.
        Gui.Transform = before;
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
        Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor)
    {
        // No transform is touched here, so the text follows whatever Gui.Transform is current.
        ConfigureStyle(style_StrokeShdow, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        DrawWithOutlineAndShadow(style_StrokeShdow, position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor)
    {
        ConfigureStyle(style_Stroke, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        DrawWithOutline(style_Stroke, position, text, fontColor, strokeWidth, strokeColor);
    }

    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, Vector2 ShadowWidth, Color shadowColor)
    {
        ConfigureStyle(style_Shadow, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        DrawWithShadow(style_Shadow, position, text, fontColor, ShadowWidth, shadowColor);
    }

    /// <summary>Draws a text. If it is rotated, the rotation of the <see cref="Gui"/> is reset afterwards.</summary>
    public void DrawLable(
        Rect position, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed, float rotationAngle, float pivotX, float pivotY)
    {
        ConfigureStyle(style_Roation, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        // With an angle of 0 both this line and the reset are skipped, so the caller's transform
        // applies to the text and stays in place.
        if (rotationAngle != 0) Gui.Rotate(rotationAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
        DrawText(style_Roation, position, text, fontColor);
        if (rotationAngle != 0) Gui.Transform = Matrix3x2.Identity;
    }

    public void DrawLable(
        float x, float y, float w, float h, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed,
        float rotaionAngle, float pivotX, float pivotY)
    {
        Rect position = new(x, y, w, h);
        ConfigureStyle(style_Old, fontKey, fontSize, txtAlignment, isWordWrapNeed);
        Gui.Rotate(rotaionAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
        DrawText(style_Old, position, text, fontColor);
        // Runs for an angle of 0 too, so after this overload the transform is the identity
        // whatever it was before.
        Gui.Transform = Matrix3x2.Identity;
    }

    /// <summary>
    /// The transform is read before Gui.Rotate changes it. The caller must assign the returned
    /// value to Gui.Transform once its text is drawn, or the rotation carries over to later
    /// drawing.
    /// </summary>
    private static Matrix3x2 RotateAndGetPreviousTransform(Rect area, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(area, pivot));
        return before;
    }

    private void ConfigureStyle(LabelStyle style, string fontKey, int fontSize, TextAlignment alignment, bool wrapsLines)
    {
        style.Font = getFont(fontKey);
        // Keeps the size at 1 or more: 0 and -5 both become 1, while 14 stays 14.
        style.FontSize = Math.Max(1, fontSize);
        style.Alignment = alignment;
        style.WrapsLines = wrapsLines;
    }

    /// <summary>
    /// The colour is set right before the draw because the copies of one label share a style and
    /// differ in colour.
    /// </summary>
    private static void DrawText(LabelStyle style, Rect area, string text, Color color)
    {
        style.Color = color;
        Gui.DrawLabel(area, text, style);
    }

    // Draws the outline first, then the shadow, and the text on top.
    private static void DrawWithOutlineAndShadow(
        LabelStyle style, Rect area, string text, Color color, float outlineWidth, Color outlineColor, Vector2 shadowOffset, Color shadowColor)
    {
        // The helper also draws the text itself, which the shadow may then partly cover. The
        // second helper draws the text again, so it ends up on top; one call makes seven draws,
        // five here and two there.
        DrawWithOutline(style, area, text, color, outlineWidth, outlineColor);
        DrawWithShadow(style, area, text, color, shadowOffset, shadowColor);
    }

    /// <summary>
    /// Builds the outline from four copies shifted along the axes, not diagonally. For an area at X
    /// 10, Y 20 and a width of 2, they lie at X 8 and 12, then at Y 18 and 22. The text must come
    /// last to cover their middle.
    /// </summary>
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
        // Positive offsets move the shadow right and down, as positions count from the upper left:
        // an area at 10, 20 with offset 3, 4 puts it at 13, 24. Its size is unchanged, so lines
        // wrap as in the text above it.
        DrawText(style, area with { X = area.X + shadowOffset.X, Y = area.Y + shadowOffset.Y }, text, shadowColor);
        DrawText(style, area, text, color);
    }
}
