/*
 * Offers a second set of member names for ImmediateButton and forwards them to the button's own
 * members or, through the nested Private class, to its non-public ones. There is no state here:
 * each call works on the button it is given. The ref properties hand out the button's storage
 * itself, so assigning to one changes the button at once. The drawing methods rotate by changing
 * the shared Gui.Transform, and they differ in what they leave there afterwards.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenImmediateButton
{
    extension(ImmediateButton button)
    {
        // Writes the private flag directly; the same storage is reachable as isEnable.
        public void setEnable(bool isEnable) => Private.isEnabled(button) = isEnable;
        public int getID() => button.Id;
        public int getID_Index() => button.Index;
        public float getX() => button.X;
        public float getY() => button.Y;
        public float getWidth() => button.Width;
        public float getHeight() => button.Height;
        // The original area is a separate field that none of the setters below write; only
        // OriginalDimensions gives write access to it.
        public Rect getOriginalDimension() => Private.originalArea(button);
        public Rect getCurrentDimension() => Private.currentArea(button);
        // Assigns the four values to the button's own members only. The single setters below also
        // write the matching member of the current area.
        public void setDimensions(float x, float y, float w, float h) => (button.X, button.Y, button.Width, button.Height) = (x, y, w, h);
        // Keeps the button's X and the current area in step: the inner assignment stores x in the
        // button, and its value goes into a changed Rect. For example, with a current area of (10,
        // 20, 30, 40), setX(15) sets button.X to 15 and the area to (15, 20, 30, 40). The next
        // three setters work alike.
        public void setX(float x) => Private.currentArea(button) = Private.currentArea(button) with { X = button.X = x };
        public void setY(float y) => Private.currentArea(button) = Private.currentArea(button) with { Y = button.Y = y };
        public void setWidth(float w) => Private.currentArea(button) = Private.currentArea(button) with { Width = button.Width = w };
        public void setHeight(float h) => Private.currentArea(button) = Private.currentArea(button) with { Height = button.Height = h };
        public void changeButtonTexture(Picture? img) => button.Picture = img;
        // Only stores the two values. They take effect when Draw_ButtonModify reads them;
        // Draw_Button_RotateByAngle uses its own arguments instead.
        public void setAngle_Pivot(float ang, Vector2 pivot) => (Private.rotationAngle(button), Private.rotationPivot(button)) = (ang, pivot);
        // The order of the arguments is slide start, slide end, turns per spin. Start and end are
        // both floats, so swapped arguments compile and reverse the slide.
        public void setAnimProperties(float srcPos, float tarPos, float rotSpd) =>
            (button.SlideStartPosition, button.SlideEndPosition, button.TurnsPerSpin) = (srcPos, tarPos, rotSpd);
        public void setAnimRotSpeed(float spd) => button.TurnsPerSpin = spd;
        public void resetRotationAngle() => Private.rotationAngle(button) = 0;
        // Clears only the choice of width as the basis. Whether the ratio is kept at all is the
        // separate flag behind isSameRatio, which stays as it is.
        public void setSameRatioBasedOnHeight() => Private.keepsWidth(button) = false;

        /// <summary>Returns true while the button is still moving in.</summary>
        public bool isStartupAnimFinished() => Private.isPlayingAppearAnimation(button);
        // Reads the same flag as isStartupAnimFinished, so this too is true during the move and
        // false otherwise.
        public bool getStartupAnimFinished() => Private.isPlayingAppearAnimation(button);

        /// <summary>Lets the button move in again.</summary>
        public void ResetAnimationDatas()
        {
            // The creation time is restarted before the next statement reads SecondsSinceCreation
            // for the idle start time, so that this value belongs to the new run. The appear start
            // time becomes NotStartedTime, and of the five flags only the appear animation's is
            // set. The appear end time, the durations and the rotation angle keep their values.
            Private.creationTime(button) = Clock.ForegroundTime;
            (Private.elapsedAnimationSeconds(button), Private.elapsedEndAnimationSeconds(button), Private.idleAnimationStartTime(button), Private.appearAnimationStartTime(button)) = (0, 0, Private.get_SecondsSinceCreation(button), ImmediateButton.NotStartedTime);
            (Private.isPlayingAppearAnimation(button), Private.isPlayingIdleAnimation(button), Private.hasEndAnimationStarted(button), Private.IsPressed(button), Private.isPlayingReleaseAnimation(button)) = (true, false, false, false, false);
        }

        // Draws the button turned by its stored angle around its stored pivot, which
        // GetPointInArea converts to a point for the button's present rectangle.
        public void Draw_ButtonModify()
        {
            // Gui.Transform is shared by later drawing, so it is saved here and put back after the
            // button is drawn. Without that, whatever is drawn next would be rotated too.
            Matrix3x2 before = Gui.Transform;
            Gui.Rotate(Private.rotationAngle(button), ImmediateModeMath.GetPointInArea(new(button.X, button.Y, button.Width, button.Height), Private.rotationPivot(button)));
            button.DrawWithoutAnimation();
            Gui.Transform = before;
        }

        // The picture height is derived from the width, as width times the aspect ratio for the
        // standard screen, so button.Height matters only through that ratio.
        public void Draw_Button_CenterPoint() =>
            Gui.DrawPicture(button.Picture, Private.GetPictureArea(button, button.Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(button.Width, button.Height)));

        // Takes angle and pivot from the caller and ignores the stored ones. It draws just the
        // picture and ends with an identity transform, whereas Draw_ButtonModify restores the
        // transform it found.
        public void Draw_Button_RotateByAngle(float angle, Vector2 pivot)
        {
            Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(new(button.X, button.Y, button.Width, button.Height), pivot));
            Gui.DrawPicture(button.Picture, Private.GetPictureArea(button, button.Height));
            Gui.Transform = Matrix3x2.Identity;
        }

        // ---- screens/common/immediate/ImmediateButton.cs

        public ref Vector2 RotationPivot => ref Private.rotationPivot(button);
        public ref IButtonClickListener? pButtonClickListner => ref button.Listener;
        public ref int ID => ref button.Id;
        public ref int ID_index => ref button.Index;
        public ref Rect OriginalDimensions => ref Private.originalArea(button);
        public ref Rect CurrentButtonDimensions => ref Private.currentArea(button);
        public ref Picture? pTexture => ref button.Picture;
        // Refers to the backing field of IsPressed, so code outside the button can also set it.
        public ref bool isBtnDown => ref Private.IsPressed(button);
        public ref bool isBtnUp => ref Private.isPlayingReleaseAnimation(button);
        public ref bool isEnable => ref Private.isEnabled(button);
        // This flag and isWidthBased are independent fields; setting one doesn't change the other.
        public ref bool isSameRatio => ref Private.keepsAspectRatio(button);
        public ref bool isWidthBased => ref Private.keepsWidth(button);
        public ref float fRotationAngle => ref Private.rotationAngle(button);
        public ref int nStartupAnimationType => ref Private.appearAnimationType(button);
        public ref int nStaticAnimationType => ref Private.idleAnimationType(button);
        public ref float fStartUpAnimTotTime => ref Private.appearAnimationDurationSeconds(button);
        public ref float fStaticAnimTotTime => ref Private.idleAnimationDurationSeconds(button);
        public ref float fStaticAnimGap => ref Private.idleAnimationIntervalSeconds(button);
        public ref float fAnimCurTime => ref Private.elapsedAnimationSeconds(button);
        public ref float fStaicAnimStartTime => ref Private.idleAnimationStartTime(button);
        public ref float fEndAnimCurTime => ref Private.elapsedEndAnimationSeconds(button);
        public ref float fStartUpAnimStartTime => ref Private.appearAnimationStartTime(button);
        public ref float fStartUpAnimEndTime => ref Private.appearAnimationEndTime(button);
        // This is the flag that isStartupAnimFinished returns, so true means that the move is in
        // progress.
        public ref bool bStartupAnim => ref Private.isPlayingAppearAnimation(button);
        public ref bool bStaticAnim => ref Private.isPlayingIdleAnimation(button);
        public ref bool bEndingAnimStart => ref Private.hasEndAnimationStarted(button);
        public ref float fSrcPos => ref button.SlideStartPosition;
        public ref float fTarPos => ref button.SlideEndPosition;
        public ref float fRotSpd => ref button.TurnsPerSpin;
        public void setListener(IButtonClickListener? listener) => button.Listener = listener;
        // Runs the button's own private end step instead of merely clearing the flag behind
        // bStartupAnim.
        public void startUpAnimFinshed() => Private.EndAppearAnimation(button);
        // The number is cast to TouchPhase without a range check, so callers must pass the numeric
        // values of that enum.
        public void checkBounce(float TouchX, float TouchY, int touchPhase) => button.HandleTouch(TouchX, TouchY, (TouchPhase)touchPhase);
        public void Draw_Button() => button.DrawWithoutAnimation();
    }

    /// <summary>
    /// Without a Name, the accessor's own name must equal the member's, and the field or return
    /// type must match as well. A mismatch compiles but throws when the accessor is first called.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float appearAnimationEndTime(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float appearAnimationDurationSeconds(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float appearAnimationStartTime(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref int appearAnimationType(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref double creationTime(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref Rect currentArea(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedAnimationSeconds(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedEndAnimationSeconds(ImmediateButton owner);
        [UnsafeAccessor(Method)] public static extern void EndAppearAnimation(ImmediateButton owner);
        [UnsafeAccessor(Method)] public static extern float get_SecondsSinceCreation(ImmediateButton owner);
        /// <summary>
        /// Callers choose the picture height: Draw_Button_RotateByAngle passes the button's height,
        /// Draw_Button_CenterPoint one computed from the width.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern Rect GetPictureArea(ImmediateButton owner, float pictureHeight);
        [UnsafeAccessor(Field)] public static extern ref bool hasEndAnimationStarted(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float idleAnimationIntervalSeconds(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float idleAnimationDurationSeconds(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float idleAnimationStartTime(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref int idleAnimationType(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPlayingAppearAnimation(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool isEnabled(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPlayingIdleAnimation(ImmediateButton owner);
        /// <summary>
        /// An auto-property's field has a generated name that isn't a valid C# identifier, so it
        /// has to be given as text.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsPressed>k__BackingField")] public static extern ref bool IsPressed(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPlayingReleaseAnimation(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool keepsAspectRatio(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref bool keepsWidth(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref Rect originalArea(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref float rotationAngle(ImmediateButton owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 rotationPivot(ImmediateButton owner);
    }
}
