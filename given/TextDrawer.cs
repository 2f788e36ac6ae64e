/*
 * Adds text drawing methods to TextDrawer that differ in outline, shadow and rotation. All but the
 * last have ConfigureStyle prepare a LabelStyle and pass it to a private static drawing method of
 * the drawer. Rotation is done by changing Gui.Transform around the drawing call. The six styles
 * for this live in a State for each drawer, held in a weak table because extension members can't
 * add fields.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenTextDrawer
{
    extension(TextDrawer drawer)
    {
        // Returns the same style object on each read for one drawer, since its State is created
        // only once.
        public LabelStyle style_drawLablefromCentre => GetState(drawer).style_drawLablefromCentre;
        public LabelStyle style_StrokeShadowRotation => GetState(drawer).style_StrokeShadowRotation;
        public LabelStyle style_Stroke => GetState(drawer).style_Stroke;
        public LabelStyle style_Shadow => GetState(drawer).style_Shadow;
        public LabelStyle style_Roation => GetState(drawer).style_Roation;
        public LabelStyle style_Old => GetState(drawer).style_Old;

        /// <summary>Draws a text. The corner of the rectangle specifies the position of its centre.</summary>
        public void DrawLableFromCenter(
            Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
            Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
        {
            // Must come before the rotation, because the pivot is worked out from the rectangle.
            // In the other order the text would turn around a point of the rectangle that isn't
            // centred yet.
            position = ImmediateModeMath.Centred(position);
            Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
            Private.DrawWithOutlineAndShadow(null, Private.ConfigureStyle(drawer, drawer.style_drawLablefromCentre, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
            // Puts back the transform that was in force before, not the identity, so a transform
            // set by the caller survives.
            Gui.Transform = before;
        }

        // Differs from DrawLableFromCenter in two ways: the rectangle is used as it is, and the
        // style is another one.
        public void DrawLable(
            Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed,
            Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor, float rotaionAngle, Vector2 rotationPivot)
        {
            Matrix3x2 before = RotateAndGetPreviousTransform(position, rotaionAngle, rotationPivot);
            Private.DrawWithOutlineAndShadow(null, Private.ConfigureStyle(drawer, drawer.style_StrokeShadowRotation, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
            Gui.Transform = before;
        }

        public void DrawLable(
            Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor) =>
            Private.DrawWithOutline(null, Private.ConfigureStyle(drawer, drawer.style_Stroke, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, strokeWidth, strokeColor);

        // Told apart from the outline overload by the arguments after fontColor: a Vector2 there
        // selects the shadow, a float the outline.
        public void DrawLable(
            Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, Vector2 ShadowWidth, Color shadowColor) =>
            Private.DrawWithShadow(null, Private.ConfigureStyle(drawer, drawer.style_Shadow, fontKey, fontSize, txtAlignment, isWordWrapNeed), position, text, fontColor, ShadowWidth, shadowColor);

        /// <summary>Draws a text. If it is rotated, the rotation of the <see cref="Gui"/> is reset afterwards.</summary>
        public void DrawLable(
            Rect position, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed, float rotationAngle, float pivotX, float pivotY)
        {
            LabelStyle style = Private.ConfigureStyle(drawer, drawer.style_Roation, fontKey, fontSize, txtAlignment, isWordWrapNeed);
            // With an angle of 0 the transform isn't touched, so one set by the caller stays in
            // force. With an angle of 30 it is the identity after the call, and such a caller has
            // to set its own again.
            if (rotationAngle != 0) Gui.Rotate(rotationAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
            Private.DrawText(null, style, position, text, fontColor);
            if (rotationAngle != 0) Gui.Transform = Matrix3x2.Identity;
        }

        public void DrawLable(
            float x, float y, float w, float h, string text, string fontKey, int fontSize, Color fontColor, TextAlignment txtAlignment, bool isWordWrapNeed,
            float rotaionAngle, float pivotX, float pivotY)
        {
            Rect position = new(x, y, w, h);
            LabelStyle style = Private.ConfigureStyle(drawer, drawer.style_Old, fontKey, fontSize, txtAlignment, isWordWrapNeed);
            // Runs for an angle of 0 too, and so does the reset below. Unlike the overload that
            // takes a Rect, this one therefore leaves the identity behind after each call.
            Gui.Rotate(rotaionAngle, ImmediateModeMath.GetPointInArea(position, new(pivotX, pivotY)));
            Private.DrawText(null, style, position, text, fontColor);
            Gui.Transform = Matrix3x2.Identity;
        }

        // ---- screens/common/immediate/TextDrawer.cs

        public ref Dictionary<string, Font?> FontDict => ref Private.fontsByPath(drawer);
        // The style of the drawer itself, not one from State. It is returned without a ref, so
        // callers can't put another style into the field.
        public LabelStyle style_StrokeShdow => Private.outlineAndShadowStyle(drawer);
        // The result can be null, so callers must be ready for a missing font.
        public Font? getFont(string key) => Private.GetFont(drawer, key);
        // Has no rotation, and goes through the drawer's own Draw method instead of a style from
        // State.
        public void DrawLable(Rect position, string text, string fontKey, int fontSize, TextAlignment txtAlignment, bool isWordWrapNeed, Color fontColor, float strokeWidth, Color strokeColor, Vector2 ShadowWidth, Color shadowColor) =>
            drawer.Draw(position, text, fontKey, fontSize, txtAlignment, isWordWrapNeed, fontColor, strokeWidth, strokeColor, ShadowWidth, shadowColor);
    }

    /// <summary>
    /// Returns the transform from before the rotation. The caller must assign it to Gui.Transform
    /// after drawing, or whatever is drawn next is rotated as well.
    /// </summary>
    private static Matrix3x2 RotateAndGetPreviousTransform(Rect area, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(area, pivot));
        return before;
    }

    /// <summary>
    /// Holds one style for each kind of drawing, so that what is configured for one kind doesn't
    /// carry over to another.
    /// </summary>
    private sealed class State
    {
        public readonly LabelStyle
        style_drawLablefromCentre = new(), style_StrokeShadowRotation = new(), style_Stroke = new(),
        style_Shadow = new(), style_Roation = new(), style_Old = new();
    }

    /// <summary>
    /// Holds its keys weakly: an entry doesn't keep a drawer alive, and its styles can be collected
    /// together with it.
    /// </summary>
    private static readonly ConditionalWeakTable<TextDrawer, State> states = [];
    /// <summary>
    /// Creates the State at the first access, which needs its parameterless constructor.
    /// </summary>
    private static State GetState(TextDrawer drawer) => states.GetOrCreateValue(drawer);

    private static class Private
    {
        /// <summary>
        /// An instance method, so the owner is the object it runs on. The other parameters and the
        /// return type must match the target's signature.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern LabelStyle ConfigureStyle(TextDrawer owner, LabelStyle style, string fontKey, int fontSize, TextAlignment alignment, bool wrapsLines);
        /// <summary>
        /// For a static method the first parameter only tells the runtime in which type to look.
        /// Its value is ignored, which is why callers pass null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void DrawText(TextDrawer? type, LabelStyle style, Rect area, string text, Color color);
        [UnsafeAccessor(StaticMethod)]
        public static extern void DrawWithOutline(TextDrawer? type, LabelStyle style, Rect area, string text, Color color, float outlineWidth, Color outlineColor);
        [UnsafeAccessor(StaticMethod)]
        public static extern void DrawWithOutlineAndShadow(TextDrawer? type, LabelStyle style, Rect area, string text, Color color, float outlineWidth, Color outlineColor, Vector2 shadowOffset, Color shadowColor);
        [UnsafeAccessor(StaticMethod)]
        public static extern void DrawWithShadow(TextDrawer? type, LabelStyle style, Rect area, string text, Color color, Vector2 shadowOffset, Color shadowColor);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, Font?> fontsByPath(TextDrawer owner);
        [UnsafeAccessor(Method)] public static extern Font? GetFont(TextDrawer owner, string key);
        [UnsafeAccessor(Field)] public static extern ref LabelStyle outlineAndShadowStyle(TextDrawer owner);
    }
}
