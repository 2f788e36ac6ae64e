using System.Numerics;
using Engine;

namespace Game;

public interface ButtonClickListner
{
    void OnButtonClick(QEL_Button button);
}

/// <summary>An animated button in immediate mode: its owner draws it in every frame, and passes all touches to it.</summary>
public sealed partial class QEL_Button
{
    internal static bool IsButtonHeld; // whether a button that was drawn in immediate mode is held down
    private const int NoStartTime = -1;
    private const float PressedInset = 5, WobbleSeconds = 3;

    public ButtonClickListner? Listener;

    /// <summary>The area that reacts to touches. Animations don't change it.</summary>
    public float X, Y, Width, Height;

    // Numbers and areas of the button. The game itself doesn't read them.
    public int Id, Index;
    public Rect OriginalArea, CurrentArea;

    public Picture? Picture;
    public bool IsPressed, IsReleased, IsEnabled = true, KeepsAspectRatio, KeepsWidth;
    public float RotationAngle;
    public Vector2 RotationPivot;

    /// <summary>
    /// The animation with which the button appears: 0 none, 1 grow, 2 slide in from above, 3 from below, 4 from the left, 5 from the right. The
    /// animation while nobody touches the button: 0 none, 1 pulse, 2 wobble, 3 spin.
    /// </summary>
    public int AppearAnimationType, IdleAnimationType;
    public float AppearAnimationSeconds, IdleAnimationSeconds, IdleAnimationIntervalSeconds;
    public float ElapsedSeconds, IdleAnimationStartTime, EndAnimationSeconds, AppearAnimationStartTime, AppearAnimationEndTime;
    public bool IsAppearing, IsIdle, HasEndAnimationStarted;
    public float SlideStart, SlideEnd, SpinTurns;

    // The button's other times are counted from here. Counted from the start of the game, the float values would become inexact after some days.
    private double creationTime = Clock.ForegroundTime;

    private float SecondsSinceCreation => (float)(Clock.ForegroundTime - creationTime);
    private static float FrameSeconds => Clock.RealDeltaTime;

    public QEL_Button(
        Rect buttonDimension, Picture? img, int id, int index, bool bsameRatio, float rotAngle, Vector2 rotPivot,
        int startAnimType, float strtupAnimTotTime, int staticAnimType, float staticAnimTotTime, float gapBTWstaticAnim)
        : this(id, buttonDimension.X, buttonDimension.Y, buttonDimension.Width, buttonDimension.Height)
    {
        Picture = img;
        Index = index;
        KeepsAspectRatio = bsameRatio;
        KeepsWidth = true;
        RotationAngle = rotAngle;
        RotationPivot = rotPivot;
        AppearAnimationType = startAnimType;
        AppearAnimationSeconds = strtupAnimTotTime;
        IdleAnimationType = staticAnimType;
        IdleAnimationSeconds = staticAnimTotTime;
        IdleAnimationIntervalSeconds = staticAnimTotTime + gapBTWstaticAnim;
        IsAppearing = true;
        AppearAnimationStartTime = IdleAnimationStartTime = SecondsSinceCreation;
    }

    public QEL_Button(int id, float x, float y, float w, float h)
    {
        Id = id;
        X = x;
        Y = y;
        Width = w;
        Height = h;
        CurrentArea = OriginalArea = new(x, y, w, h);
    }

    public QEL_Button(Picture? img, int id, float x, float y, float w, float h) => (Picture, Id, X, Y, Width, Height) = (img, id, x, y, w, h);

    // ---- Events

    internal void SetListener(ButtonClickListner? listener) => Listener = listener;

    /// <summary>Ends the animation with which the button appears, and starts the one for an untouched button after a pause.</summary>
    private void EndAppearAnimation()
    {
        HasEndAnimationStarted = false;
        IsAppearing = false;
        IsIdle = true;
        IsPressed = false;
        IsReleased = false;
        EndAnimationSeconds = 0;
        AppearAnimationEndTime = SecondsSinceCreation;
        (ElapsedSeconds, IdleAnimationStartTime) = IdleAnimationType == 0 ? (0, SecondsSinceCreation) : (NoStartTime, NoStartTime);
    }

    // ---- Drawing with animations

    public void Draw()
    {
        if (Picture is null) return;
        float ratio = KeepsAspectRatio ? ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height) : 0;
        Rect area = new(X, Y, Width, Height);
        if (KeepsAspectRatio) area = KeepsWidth ? area with { Height = ratio * Width } : area with { Width = ratio * Height };
        if (RotationAngle == 0)
        {
            DrawAnimated(area);
            return;
        }
        Matrix3x2 previousTransform = Gui.Transform;
        Gui.Rotate(RotationAngle, ImmediateModeMath.GetPointInArea(area, RotationPivot));
        DrawAnimated(area);
        Gui.Transform = previousTransform;
    }

    private void DrawAnimated(Rect area)
    {
        if (IsPressed) DrawWhilePressed(area);
        else if (IsReleased) DrawAfterRelease(area);
        else if (IsAppearing) DrawWhileAppearing(area);
        else if (IsIdle) DrawWhileIdle(area);
        else Log.Info("else part ");
    }

    // Returns a damped oscillation with two swings per second.
    private static float GetDampedOscillation(float time, float amplitude) => QEL_EaseFunction.GetDampedOscillation(time, amplitude, 2, 1);

    private static Rect GetShrunkArea(Rect area, float amount) => new(area.X + amount / 2, area.Y + amount / 2, area.Width - amount, area.Height - amount);

    private static Rect GetScaledArea(Rect area, float factor) =>
        new(area.X + area.Width / 2 * (1 - factor), area.Y + area.Height / 2 * (1 - factor), area.Width * factor, area.Height * factor);

    private void DrawPictureAt(Rect area) => Gui.DrawPicture(Picture, CurrentArea = area);

    private void DrawWhilePressed(Rect area)
    {
        float offset = GetDampedOscillation(ElapsedSeconds, 2 * PressedInset);
        ElapsedSeconds += FrameSeconds;
        DrawPictureAt(GetShrunkArea(area, 2 * PressedInset + offset));
    }

    private void DrawAfterRelease(Rect area)
    {
        float offset = GetDampedOscillation(EndAnimationSeconds, 2 * PressedInset);
        EndAnimationSeconds += FrameSeconds;
        DrawPictureAt(GetShrunkArea(area, offset));
        if (EndAnimationSeconds > WobbleSeconds)
        {
            EndAnimationSeconds = 0;
            IsReleased = false;
            ElapsedSeconds = 0;
        }
    }

    private void DrawWhileAppearing(Rect area)
    {
        if (AppearAnimationStartTime == NoStartTime) AppearAnimationStartTime = SecondsSinceCreation;
        ElapsedSeconds = SecondsSinceCreation - AppearAnimationStartTime;
        if (AppearAnimationType is < 0 or > 5) return;
        if (AppearAnimationType == 0 || ElapsedSeconds >= AppearAnimationSeconds)
        {
            EndAppearAnimation();
            Gui.DrawPicture(Picture, area);
        }
        else if (AppearAnimationType == 1)
        {
            float scale = QEL_EaseFunction.EaseOutBounce(ElapsedSeconds, 0, 1, AppearAnimationSeconds);
            Gui.DrawPicture(Picture, GetScaledArea(area, scale));
        }
        else DrawSlidingButton(area, QEL_EaseFunction.EaseOutBounce(ElapsedSeconds, SlideStart, SlideEnd, AppearAnimationSeconds));
    }

    // Draws the button while it slides to the given area. The button is squashed for a moment at the end.
    private void DrawSlidingButton(Rect area, float slidePosition)
    {
        HasEndAnimationStarted |= AppearAnimationType switch
        {
            2 => slidePosition >= area.Y - area.Height,
            3 => slidePosition <= area.Y + area.Height / 4,
            4 => slidePosition >= 0.9f * area.X,
            _ => slidePosition <= area.X + area.Width / 4,
        };
        float squash = 0;
        if (HasEndAnimationStarted)
        {
            squash = GetDampedOscillation(EndAnimationSeconds, 4 * PressedInset);
            EndAnimationSeconds += FrameSeconds;
        }
        (float x, float y) = AppearAnimationType <= 3 ? (area.X, slidePosition) : (slidePosition, area.Y);
        DrawPictureAt(new(x + squash / 2, y - squash / 4, area.Width - squash / 2, area.Height + squash / 2));
    }

    private void DrawWhileIdle(Rect area)
    {
        if (IdleAnimationStartTime == NoStartTime)
        {
            if (SecondsSinceCreation - AppearAnimationEndTime > IdleAnimationIntervalSeconds)
            {
                ElapsedSeconds = 0;
                IdleAnimationStartTime = SecondsSinceCreation;
            }
            Gui.DrawPicture(Picture, area);
            return;
        }
        switch (IdleAnimationType)
        {
            case 0:
                Gui.DrawPicture(Picture, area);
                break;
            case 1:
                RestartIdleAnimationIfDue();
                bool isGrowing = ElapsedSeconds < IdleAnimationSeconds;
                float size = isGrowing ? QEL_EaseFunction.EaseOutBounce(ElapsedSeconds, 0, 1, IdleAnimationSeconds) : 1;
                if (isGrowing) ElapsedSeconds = SecondsSinceCreation - IdleAnimationStartTime;
                Gui.DrawPicture(Picture, GetScaledArea(area, size));
                break;
            case 2:
                float offset = GetDampedOscillation(ElapsedSeconds, 8);
                ElapsedSeconds = SecondsSinceCreation - IdleAnimationStartTime;
                RestartIdleAnimationIfDue();
                Gui.DrawPicture(Picture, GetShrunkArea(area, -offset));
                break;
            case 3:
                UpdateSpinAngle();
                Gui.DrawPicture(Picture, area);
                break;
        }
    }

    private void RestartIdleAnimationIfDue()
    {
        if (SecondsSinceCreation - IdleAnimationStartTime > IdleAnimationIntervalSeconds)
        {
            ElapsedSeconds = 0;
            IdleAnimationStartTime = SecondsSinceCreation;
        }
    }

    // Calculates the angle of a spinning button for the next frame.
    private void UpdateSpinAngle()
    {
        RestartIdleAnimationIfDue();
        RotationAngle = 0;
        if (ElapsedSeconds >= IdleAnimationSeconds) return;
        RotationAngle = QEL_EaseFunction.EaseInOutCubic(ElapsedSeconds, 0, SpinTurns * 360, IdleAnimationSeconds);
        ElapsedSeconds = SecondsSinceCreation - IdleAnimationStartTime;
    }

    // ---- Touches

    /// <summary>
    /// Handles a touch. Its position is in pixels from the upper left corner, and its phase is a value of <see cref="TouchPhase"/>.
    /// </summary>
    internal void HandleTouch(float TouchX, float TouchY, int touchPhase)
    {
        if (IsButtonHeld && !IsPressed)
        {
            IsButtonHeld = false;
            return;
        }
        bool isHit = IsEnabled && new Rect(X, Y, Width, Height).Contains(new(TouchX, TouchY));
        if (touchPhase == (int)TouchPhase.Ended && IsPressed)
        {
            if (isHit) Listener?.OnButtonClick(this);
            IsPressed = false;
            IsReleased = true;
            IsButtonHeld = false;
        }
        else if (touchPhase == (int)TouchPhase.Began && isHit)
        {
            EndAnimationSeconds = 0;
            ElapsedSeconds = 0;
            IsPressed = true;
            IsButtonHeld = true;
        }
    }

    // ---- Drawing without animations

    // Returns the area of the picture, which is smaller while the button is pressed.
    private Rect GetPictureArea(float pictureHeight)
    {
        float inset = IsPressed ? PressedInset : 0;
        return new(X + inset, Y + inset, Width - 2 * inset, pictureHeight - 2 * inset);
    }

    /// <summary>Draws the button without animations. A disabled button is paler.</summary>
    internal void DrawWithoutAnimation()
    {
        if (IsEnabled)
        {
            Gui.DrawPicture(Picture, GetPictureArea(Height));
            return;
        }
        Gui.Tint = new(1, 1, 1, 0.6f);
        Gui.DrawPicture(Picture, new(X, Y, Width, Height));
        Gui.Tint = Color.White;
    }
}
