/*
 * Draws a picture button and turns touches into clicks for a listener. Draw picks one phase per
 * frame, normally appearing and then idle, and a press or the wobble after it interrupts both.
 * HandleTouch sets the state that selects the pressed and release phases, while the drawing
 * methods advance the timers and end their own phases. The phases share two timers, so whoever
 * starts a phase must reset the timer it uses. Buttons also share a static flag, which keeps one
 * touch from pressing two of them. DrawWithoutAnimation bypasses the phases and needs only the
 * pressed state.
 */
using System.Numerics;
using Engine;

namespace Game;

public interface IButtonClickListener
{
    void OnButtonClick(ImmediateButton button);
}

/// <summary>An animated button in immediate mode: its owner draws it in every frame, and passes all touches to it.</summary>
public sealed class ImmediateButton
{
    /// <summary>
    /// Times since creation count up from 0, so a negative value can't be mistaken for a real start
    /// time.
    /// </summary>
    internal const int NotStartedTime = -1;
    /// <summary>
    /// The inset is per side; code that shrinks a whole width or height uses twice the value.
    /// </summary>
    private const float PressedInsetPixels = 5, WobbleSeconds = 3;

    /// <summary>Whether the player holds down any of these buttons.</summary>
    internal static bool IsButtonHeld;

    public IButtonClickListener? Listener;

    /// <summary>The area that reacts to touches. Animations don't change it.</summary>
    public float X, Y, Width, Height;

    // Numbers and areas of the button. The game itself doesn't read them.
    public int Id, Index;
    private Rect originalArea, currentArea;

    public Picture? Picture;
    private bool isPlayingReleaseAnimation, isEnabled = true, keepsAspectRatio, keepsWidth;
    private float rotationAngle;
    private Vector2 rotationPivot;

    /// <summary>
    /// The animation with which the button appears: 0 none, 1 grow, 2 slide in from above, 3 from below, 4 from the left, 5 from the right. The
    /// animation while nobody touches the button: 0 none, 1 pulse, 2 wobble, 3 spin.
    /// </summary>
    private int appearAnimationType, idleAnimationType;
    private float appearAnimationDurationSeconds, idleAnimationDurationSeconds, idleAnimationIntervalSeconds;
    /// <summary>
    /// The first timer serves the pressed, appearing and idle phases, the second the squash at the
    /// end of a slide and the wobble after a release. A new phase that uses either must reset it.
    /// </summary>
    private float elapsedAnimationSeconds, idleAnimationStartTime, elapsedEndAnimationSeconds, appearAnimationStartTime, appearAnimationEndTime;
    private bool isPlayingAppearAnimation, isPlayingIdleAnimation, hasEndAnimationStarted;
    /// <summary>
    /// The owner must set these before the animations that use them. The slide positions are y
    /// values for types 2 and 3, and x values for 4 and 5. The end should equal the button's own X
    /// or Y, because the picture is drawn there as soon as the slide is over.
    /// </summary>
    public float SlideStartPosition, SlideEndPosition, TurnsPerSpin;

    // The button's other times are counted from here. Counted from the start of the game, the float values would become inexact after some days.
    private double creationTime = Clock.ForegroundTime;

    internal bool IsPressed { get; private set; }

    private float SecondsSinceCreation => (float)(Clock.ForegroundTime - creationTime);
    /// <summary>
    /// Timers that add this value advance only in frames that draw their phase, whereas times based
    /// on SecondsSinceCreation run on during a press.
    /// </summary>
    private static float FrameSeconds => Clock.RealDeltaTime;

    public ImmediateButton(
        Rect buttonDimension, Picture? img, int id, int index, bool bsameRatio, float rotAngle, Vector2 rotPivot,
        int startAnimType, float strtupAnimTotTime, int staticAnimType, float staticAnimTotTime, float gapBTWstaticAnim)
        : this(id, buttonDimension.X, buttonDimension.Y, buttonDimension.Width, buttonDimension.Height)
    {
        Picture = img;
        Index = index;
        keepsAspectRatio = bsameRatio;
        keepsWidth = true;
        rotationAngle = rotAngle;
        rotationPivot = rotPivot;
        appearAnimationType = startAnimType;
        appearAnimationDurationSeconds = strtupAnimTotTime;
        idleAnimationType = staticAnimType;
        idleAnimationDurationSeconds = staticAnimTotTime;
        // The interval runs from one start to the next, so it includes the animation itself: 2
        // seconds of animation and a gap of 3 give 5.
        idleAnimationIntervalSeconds = staticAnimTotTime + gapBTWstaticAnim;
        isPlayingAppearAnimation = true;
        appearAnimationStartTime = idleAnimationStartTime = SecondsSinceCreation;
    }

    /// <summary>
    /// Starts neither the appearing nor the idle phase, so Draw shows the picture only during a
    /// press and the wobble after it. DrawWithoutAnimation doesn't depend on these phases.
    /// </summary>
    public ImmediateButton(int id, float x, float y, float w, float h)
    {
        Id = id;
        X = x;
        Y = y;
        Width = w;
        Height = h;
        currentArea = originalArea = new(x, y, w, h);
    }

    public ImmediateButton(Picture? img, int id, float x, float y, float w, float h) => (Picture, Id, X, Y, Width, Height) = (img, id, x, y, w, h);

    // ---- Events

    /// <summary>Ends the animation with which the button appears, and starts the animation for an untouched button after a pause.</summary>
    private void EndAppearAnimation()
    {
        hasEndAnimationStarted = false;
        isPlayingAppearAnimation = false;
        isPlayingIdleAnimation = true;
        IsPressed = false;
        isPlayingReleaseAnimation = false;
        elapsedEndAnimationSeconds = 0;
        // DrawWhileIdle counts its first pause from this time when the start time is set to
        // NotStartedTime below. Without an idle animation there is nothing to wait for, so the
        // start time is set at once.
        appearAnimationEndTime = SecondsSinceCreation;
        (elapsedAnimationSeconds, idleAnimationStartTime) = idleAnimationType == 0 ? (0, SecondsSinceCreation) : (NotStartedTime, NotStartedTime);
    }

    // ---- Drawing with animations

    public void Draw()
    {
        if (Picture is null) return;
        float ratio = keepsAspectRatio ? ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height) : 0;
        Rect area = new(X, Y, Width, Height);
        // This changes only what is drawn; HandleTouch still tests the unadjusted Width and
        // Height.
        if (keepsAspectRatio) area = keepsWidth ? area with { Height = ratio * Width } : area with { Width = ratio * Height };
        if (rotationAngle == 0)
        {
            DrawAnimated(area);
            return;
        }
        // The transform belongs to the whole Gui, so it must be put back, or everything drawn
        // later would be rotated too.
        Matrix3x2 previousTransform = Gui.Transform;
        Gui.Rotate(rotationAngle, ImmediateModeMath.GetPointInArea(area, rotationPivot));
        DrawAnimated(area);
        Gui.Transform = previousTransform;
    }

    private void DrawAnimated(Rect area)
    {
        // The order is the priority: a press hides the other phases without clearing their flags.
        // An interrupted appearance continues afterwards at the current time, or ends at once if
        // its duration has passed meanwhile.
        if (IsPressed) DrawWhilePressed(area);
        else if (isPlayingReleaseAnimation) DrawAfterRelease(area);
        else if (isPlayingAppearAnimation) DrawWhileAppearing(area);
        else if (isPlayingIdleAnimation) DrawWhileIdle(area);
        else Log.Info("else part ");
    }

    // Returns a damped oscillation with two swings per second.
    private static float GetDampedOscillation(float elapsedTime, float amplitude) =>
        EasingFunctions.GetDampedOscillation(elapsedTime, amplitude, 2, 1);

    /// <summary>
    /// The center stays in place: removing 10 from a width of 100 moves X by 5 and leaves 90. A
    /// negative value enlarges the area.
    /// </summary>
    private static Rect GetShrunkArea(Rect area, float removedPixels) =>
        new(area.X + removedPixels / 2, area.Y + removedPixels / 2, area.Width - removedPixels, area.Height - removedPixels);

    /// <summary>
    /// Scales about the center: a width of 100 at factor 0.5 moves X by 25 and leaves 50.
    /// </summary>
    private static Rect GetScaledArea(Rect area, float scaleFactor) =>
        new(area.X + area.Width / 2 * (1 - scaleFactor), area.Y + area.Height / 2 * (1 - scaleFactor),
            area.Width * scaleFactor, area.Height * scaleFactor);

    private void DrawPictureAt(Rect area) => Gui.DrawPicture(Picture, currentArea = area);

    private void DrawWhilePressed(Rect area)
    {
        float offset = GetDampedOscillation(elapsedAnimationSeconds, 2 * PressedInsetPixels);
        elapsedAnimationSeconds += FrameSeconds;
        // As the oscillation fades, the picture settles at 10 pixels less in width and height, 5
        // on each side.
        DrawPictureAt(GetShrunkArea(area, 2 * PressedInsetPixels + offset));
    }

    private void DrawAfterRelease(Rect area)
    {
        float offset = GetDampedOscillation(elapsedEndAnimationSeconds, 2 * PressedInsetPixels);
        elapsedEndAnimationSeconds += FrameSeconds;
        // Here the oscillation is around the full size, so the picture comes to rest at its normal
        // area before the phase ends.
        DrawPictureAt(GetShrunkArea(area, offset));
        if (elapsedEndAnimationSeconds > WobbleSeconds)
        {
            elapsedEndAnimationSeconds = 0;
            isPlayingReleaseAnimation = false;
            elapsedAnimationSeconds = 0;
        }
    }

    private void DrawWhileAppearing(Rect area)
    {
        if (appearAnimationStartTime == NotStartedTime) appearAnimationStartTime = SecondsSinceCreation;
        elapsedAnimationSeconds = SecondsSinceCreation - appearAnimationStartTime;
        // Other types draw nothing here and leave the appearing phase active.
        if (appearAnimationType is < 0 or > 5) return;
        if (appearAnimationType == 0 || elapsedAnimationSeconds >= appearAnimationDurationSeconds)
        {
            // The full picture is drawn in the same frame, so there is no gap before DrawWhileIdle
            // takes over in the next one.
            EndAppearAnimation();
            Gui.DrawPicture(Picture, area);
        }
        else if (appearAnimationType == 1)
        {
            float scale = EasingFunctions.EaseOutBounce(elapsedAnimationSeconds, 0, 1, appearAnimationDurationSeconds);
            Gui.DrawPicture(Picture, GetScaledArea(area, scale));
        }
        else
        {
            float slidePosition =
                EasingFunctions.EaseOutBounce(elapsedAnimationSeconds, SlideStartPosition, SlideEndPosition, appearAnimationDurationSeconds);
            DrawSlidingButton(area, slidePosition);
        }
    }

    // Draws the button while it slides to the given area. The button is squashed for a moment at the end.
    private void DrawSlidingButton(Rect area, float slidePosition)
    {
        // The bounce can carry the button back across the threshold, so the flag is only ever
        // switched on here, and the squash runs on without a break. With Y = 300 and Height = 100,
        // type 2 starts it at 200 and type 3 at 325.
        hasEndAnimationStarted |= appearAnimationType switch
        {
            2 => slidePosition >= area.Y - area.Height,
            3 => slidePosition <= area.Y + area.Height / 4,
            4 => slidePosition >= 0.9f * area.X,
            _ => slidePosition <= area.X + area.Width / 4,
        };
        float squash = 0;
        if (hasEndAnimationStarted)
        {
            squash = GetDampedOscillation(elapsedEndAnimationSeconds, 4 * PressedInsetPixels);
            elapsedEndAnimationSeconds += FrameSeconds;
        }
        (float x, float y) = appearAnimationType <= 3 ? (area.X, slidePosition) : (slidePosition, area.Y);
        // A squash of 20 moves the left edge in by 10 while the right edge stays, and extends the
        // top and bottom by 5 each.
        DrawPictureAt(new(x + squash / 2, y - squash / 4, area.Width - squash / 2, area.Height + squash / 2));
    }

    private void DrawWhileIdle(Rect area)
    {
        if (idleAnimationStartTime == NotStartedTime)
        {
            // The first animation waits for the full interval, which includes its own duration,
            // after the button has appeared. Until then the plain picture is drawn.
            if (SecondsSinceCreation - appearAnimationEndTime > idleAnimationIntervalSeconds)
            {
                elapsedAnimationSeconds = 0;
                idleAnimationStartTime = SecondsSinceCreation;
            }
            Gui.DrawPicture(Picture, area);
            return;
        }
        switch (idleAnimationType)
        {
            case 0:
                Gui.DrawPicture(Picture, area);
                break;
            case 1:
                RestartIdleAnimationIfDue();
                bool isGrowing = elapsedAnimationSeconds < idleAnimationDurationSeconds;
                float size = isGrowing ? EasingFunctions.EaseOutBounce(elapsedAnimationSeconds, 0, 1, idleAnimationDurationSeconds) : 1;
                // The timer stops once it reaches the duration, which keeps the scale at 1 until
                // the restart. With a duration of 2 and an interval of 5, the button grows from
                // nothing for 2 seconds and rests for 3.
                if (isGrowing) elapsedAnimationSeconds = SecondsSinceCreation - idleAnimationStartTime;
                Gui.DrawPicture(Picture, GetScaledArea(area, size));
                break;
            case 2:
                float offset = GetDampedOscillation(elapsedAnimationSeconds, 8);
                elapsedAnimationSeconds = SecondsSinceCreation - idleAnimationStartTime;
                RestartIdleAnimationIfDue();
                // The sign is reversed, so an offset of 8 enlarges the picture by 4 on each side.
                // The duration doesn't cut the wobble off; it fades by itself until the interval
                // restarts it.
                Gui.DrawPicture(Picture, GetShrunkArea(area, -offset));
                break;
            case 3:
                // Draw has already applied the rotation for this frame, so the new angle shows in
                // the next one. It also replaces the angle given to the constructor.
                UpdateSpinAngle();
                Gui.DrawPicture(Picture, area);
                break;
        }
    }

    private void RestartIdleAnimationIfDue()
    {
        if (SecondsSinceCreation - idleAnimationStartTime > idleAnimationIntervalSeconds)
        {
            elapsedAnimationSeconds = 0;
            idleAnimationStartTime = SecondsSinceCreation;
        }
    }

    // Calculates the angle of a spinning button for the next frame.
    private void UpdateSpinAngle()
    {
        RestartIdleAnimationIfDue();
        // Between spins the button must be upright. A whole number of turns ends there smoothly,
        // as 2 turns end at 720 degrees, but a fraction would jump back to 0.
        rotationAngle = 0;
        if (elapsedAnimationSeconds >= idleAnimationDurationSeconds) return;
        rotationAngle = EasingFunctions.EaseInOutCubic(elapsedAnimationSeconds, 0, TurnsPerSpin * 360, idleAnimationDurationSeconds);
        elapsedAnimationSeconds = SecondsSinceCreation - idleAnimationStartTime;
    }

    // ---- Touches

    /// <summary>Handles a touch. Its position is in pixels from the upper left corner.</summary>
    internal void HandleTouch(float touchX, float touchY, TouchPhase phase)
    {
        // If another button has taken the press, this one drops the event. Clearing the flag
        // limits that to a single event, so the next one is handled normally.
        if (IsButtonHeld && !IsPressed)
        {
            IsButtonHeld = false;
            return;
        }
        bool isHit = isEnabled && new Rect(X, Y, Width, Height).Contains(new(touchX, touchY));
        if (phase == TouchPhase.Ended && IsPressed)
        {
            // Lifting the finger outside the area cancels the click, but the release below still
            // happens. The listener runs first and therefore still sees IsPressed as true.
            if (isHit) Listener?.OnButtonClick(this);
            IsPressed = false;
            isPlayingReleaseAnimation = true;
            IsButtonHeld = false;
        }
        else if (phase == TouchPhase.Began && isHit)
        {
            // One timer is for the pressed drawing that starts now, the other for the wobble after
            // the release, which may still be running from an earlier press.
            elapsedEndAnimationSeconds = 0;
            elapsedAnimationSeconds = 0;
            IsPressed = true;
            IsButtonHeld = true;
        }
    }

    // ---- Drawing without animations

    // Returns the area of the picture, which is smaller while the button is pressed.
    private Rect GetPictureArea(float pictureHeight)
    {
        // A pressed button loses 5 pixels on each side, so a height of 50 becomes 40.
        float inset = IsPressed ? PressedInsetPixels : 0;
        return new(X + inset, Y + inset, Width - 2 * inset, pictureHeight - 2 * inset);
    }

    /// <summary>Draws the button without animations. A disabled button is paler.</summary>
    internal void DrawWithoutAnimation()
    {
        if (isEnabled)
        {
            Gui.DrawPicture(Picture, GetPictureArea(Height));
            return;
        }
        Gui.Tint = new(1, 1, 1, 0.6f);
        Gui.DrawPicture(Picture, new(X, Y, Width, Height));
        // The tint applies to later drawing as well, so it is reset, though to white and not to
        // the value it had before.
        Gui.Tint = Color.White;
    }

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public ImmediateButton(Picture? img, int id, int index, float x, float y, float w, float h) : this(img, id, x, y, w, h) => Index = index;
}
