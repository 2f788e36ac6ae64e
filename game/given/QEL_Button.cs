/*
 * Gives an immediate-mode button a second set of accessors, setters and drawing methods. The
 * button keeps a base position and size (X, Y, Width, Height) beside CurrentArea and OriginalArea,
 * and the setters differ in which of these they touch. Drawing works through the shared
 * Gui.Transform, so each rotating method has to put the transform back after use. The ref members
 * reach the same variables as the methods do, but skip any further steps that a method takes.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_Button
{
    /// <summary>
    /// The other constructor runs first and sets the button up; Index is assigned after it.
    /// </summary>
    public QEL_Button(Picture? img, int id, int index, float x, float y, float w, float h) : this(img, id, x, y, w, h) => Index = index;

    public void setEnable(bool isEnable) => this.IsEnabled = isEnable;
    public int getID() => Id;
    public int getID_Index() => Index;
    public float getX() => X;
    public float getY() => Y;
    public float getWidth() => Width;
    public float getHeight() => Height;
    public Rect getOriginalDimension() => OriginalArea;
    public Rect getCurrentDimension() => CurrentArea;
    /// <summary>
    /// Changes the base position and size but leaves CurrentArea alone, unlike the four setters
    /// below.
    /// </summary>
    public void setDimensions(float x, float y, float w, float h) => (X, Y, Width, Height) = (x, y, w, h);
    /// <summary>
    /// Inside the braces, the first X belongs to the rectangle and the second to the button, so one
    /// value goes to both. OriginalArea keeps its old value. The next three setters work the same
    /// way.
    /// </summary>
    public void setX(float x) => CurrentArea = CurrentArea with { X = X = x };
    public void setY(float y) => CurrentArea = CurrentArea with { Y = Y = y };
    public void setWidth(float w) => CurrentArea = CurrentArea with { Width = Width = w };
    public void setHeight(float h) => CurrentArea = CurrentArea with { Height = Height = h };
    public void changeButtonTexture(Picture? img) => Picture = img;
    /// <summary>
    /// Only stores the values; Draw_ButtonModify applies them when it draws.
    /// </summary>
    public void setAngle_Pivot(float ang, Vector2 pivot) => (RotationAngle, RotationPivot) = (ang, pivot);
    public void setAnimProperties(float srcPos, float tarPos, float rotSpd) => (SlideStart, SlideEnd, SpinTurns) = (srcPos, tarPos, rotSpd);
    public void setAnimRotSpeed(float spd) => SpinTurns = spd;
    public void resetRotationAngle() => RotationAngle = 0;
    /// <summary>
    /// Clears KeepsWidth only. Whether the aspect ratio is kept at all is the separate flag
    /// KeepsAspectRatio.
    /// </summary>
    public void setSameRatioBasedOnHeight() => KeepsWidth = false;

    /// <summary>Returns true while the button is still moving in.</summary>
    public bool isStartupAnimFinished() => IsAppearing;
    /// <summary>
    /// Goes against its name just like the method above: false means that the button has arrived.
    /// </summary>
    public bool getStartupAnimFinished() => IsAppearing;

    /// <summary>Lets the button move in again.</summary>
    public void ResetAnimationDatas()
    {
        // Has to come first, because the next statement reads SecondsSinceCreation for the start
        // of the idle animation. The statements after it clear the times and the pressed state and
        // mark the button as appearing; position, size and rotation stay.
        creationTime = Clock.ForegroundTime;
        (ElapsedSeconds, EndAnimationSeconds, IdleAnimationStartTime, AppearAnimationStartTime) = (0, 0, SecondsSinceCreation, NoStartTime);
        (IsAppearing, IsIdle, HasEndAnimationStarted, IsPressed, IsReleased) = (true, false, false, false, false);
    }

    public void Draw_ButtonModify()
    {
        // The transform is shared by everything drawn later, so it is saved here and restored at
        // the end. Without that, whatever follows would be rotated too.
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(RotationAngle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), RotationPivot));
        DrawWithoutAnimation();
        Gui.Transform = before;
    }

    /// <summary>
    /// Derives the value for GetPictureArea from the width: a width of 200 and a ratio of 0.5 give
    /// 100. Draw_Button_RotateByAngle passes Height instead.
    /// </summary>
    public void Draw_Button_CenterPoint() => Gui.DrawPicture(Picture, GetPictureArea(Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height)));

    public void Draw_Button_RotateByAngle(float angle, Vector2 pivot)
    {
        // Uses the angle and pivot from the arguments; the stored RotationAngle and RotationPivot
        // are neither read nor changed.
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), pivot));
        Gui.DrawPicture(Picture, GetPictureArea(Height));
        // Sets the identity, not the transform from before the call. A caller that draws under a
        // transform of its own has to set it again afterwards.
        Gui.Transform = Matrix3x2.Identity;
    }

    // ---- shell/immediate/QEL_Button.cs

    public ref ButtonClickListner? pButtonClickListner => ref Listener;
    public ref int ID => ref Id;
    public ref int ID_index => ref Index;
    public ref Rect OriginalDimensions => ref OriginalArea;
    public ref Rect CurrentButtonDimensions => ref CurrentArea;
    public ref Picture? pTexture => ref Picture;
    public ref bool isBtnDown => ref IsPressed;
    public ref bool isBtnUp => ref IsReleased;
    public ref bool isEnable => ref IsEnabled;
    public ref bool isSameRatio => ref KeepsAspectRatio;
    public ref bool isWidthBased => ref KeepsWidth;
    public ref float fRotationAngle => ref RotationAngle;
    public ref int nStartupAnimationType => ref AppearAnimationType;
    public ref int nStaticAnimationType => ref IdleAnimationType;
    public ref float fStartUpAnimTotTime => ref AppearAnimationSeconds;
    public ref float fStaticAnimTotTime => ref IdleAnimationSeconds;
    public ref float fStaticAnimGap => ref IdleAnimationIntervalSeconds;
    public ref float fAnimCurTime => ref ElapsedSeconds;
    public ref float fStaicAnimStartTime => ref IdleAnimationStartTime;
    public ref float fEndAnimCurTime => ref EndAnimationSeconds;
    /// <summary>
    /// ResetAnimationDatas sets this to NoStartTime, so it doesn't hold a real time right after a
    /// reset.
    /// </summary>
    public ref float fStartUpAnimStartTime => ref AppearAnimationStartTime;
    public ref float fStartUpAnimEndTime => ref AppearAnimationEndTime;
    public ref bool bStartupAnim => ref IsAppearing;
    public ref bool bStaticAnim => ref IsIdle;
    public ref bool bEndingAnimStart => ref HasEndAnimationStarted;
    public ref float fSrcPos => ref SlideStart;
    public ref float fTarPos => ref SlideEnd;
    public ref float fRotSpd => ref SpinTurns;
    public void setListener(ButtonClickListner? listener) => SetListener(listener);
    public void startUpAnimFinshed() => EndAppearAnimation();
    public void checkBounce(float TouchX, float TouchY, int touchPhase) => HandleTouch(TouchX, TouchY, touchPhase);
    public void Draw_Button() => DrawWithoutAnimation();
}
