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
    private const int NoStartTime = -1;
    private const float PressedInset = 5, WobbleSeconds = 3;

    public ButtonClickListner? pButtonClickListner;

    /// <summary>The area that reacts to touches. Animations don't change it.</summary>
    public float X, Y, Width, Height;

    // Numbers and areas of the button. The game itself doesn't read them.
    public int ID, ID_index;
    public Rect OriginalDimensions, CurrentButtonDimensions;

    public Picture? pTexture;
    public bool isBtnDown, isBtnUp, isEnable = true, isSameRatio, isWidthBased;
    public float fRotationAngle;
    public Vector2 RotationPivot;

    /// <summary>
    /// The animation with which the button appears: 0 none, 1 grow, 2 slide in from above, 3 from below, 4 from the left, 5 from the right. The
    /// animation while nobody touches the button: 0 none, 1 pulse, 2 wobble, 3 spin.
    /// </summary>
    public int nStartupAnimationType, nStaticAnimationType;
    public float fStartUpAnimTotTime, fStaticAnimTotTime, fStaticAnimGap;
    public float fAnimCurTime, fStaicAnimStartTime, fEndAnimCurTime, fStartUpAnimStartTime, fStartUpAnimEndTime;
    public bool bStartupAnim, bStaticAnim, bEndingAnimStart;
    public float fSrcPos, fTarPos, fRotSpd;

    // The button's other times are counted from here. Counted from the start of the game, the float values would become inexact after some days.
    private double creationTime = Clock.ForegroundTime;

    private float SecondsSinceCreation => (float)(Clock.ForegroundTime - creationTime);
    private static float FrameSeconds => Clock.RealDeltaTime;

    public QEL_Button(
        Rect buttonDimension, Picture? img, int id, int index, bool bsameRatio, float rotAngle, Vector2 rotPivot,
        int startAnimType, float strtupAnimTotTime, int staticAnimType, float staticAnimTotTime, float gapBTWstaticAnim)
        : this(id, buttonDimension.X, buttonDimension.Y, buttonDimension.Width, buttonDimension.Height)
    {
        pTexture = img;
        ID_index = index;
        isSameRatio = bsameRatio;
        isWidthBased = true;
        fRotationAngle = rotAngle;
        RotationPivot = rotPivot;
        nStartupAnimationType = startAnimType;
        fStartUpAnimTotTime = strtupAnimTotTime;
        nStaticAnimationType = staticAnimType;
        fStaticAnimTotTime = staticAnimTotTime;
        fStaticAnimGap = staticAnimTotTime + gapBTWstaticAnim;
        bStartupAnim = true;
        fStartUpAnimStartTime = fStaicAnimStartTime = SecondsSinceCreation;
    }

    public QEL_Button(int id, float x, float y, float w, float h)
    {
        ID = id;
        X = x;
        Y = y;
        Width = w;
        Height = h;
        CurrentButtonDimensions = OriginalDimensions = new(x, y, w, h);
    }

    public QEL_Button(Picture? img, int id, float x, float y, float w, float h) => (pTexture, ID, X, Y, Width, Height) = (img, id, x, y, w, h);

    // ---- Events

    public void setListener(ButtonClickListner? listener) => pButtonClickListner = listener;

    /// <summary>Ends the animation with which the button appears, and starts the one for an untouched button after a pause.</summary>
    public void startUpAnimFinshed()
    {
        bEndingAnimStart = false;
        bStartupAnim = false;
        bStaticAnim = true;
        isBtnDown = false;
        isBtnUp = false;
        fEndAnimCurTime = 0;
        fStartUpAnimEndTime = SecondsSinceCreation;
        (fAnimCurTime, fStaicAnimStartTime) = nStaticAnimationType == 0 ? (0, SecondsSinceCreation) : (NoStartTime, NoStartTime);
    }

    // ---- Drawing with animations

    public void Draw()
    {
        if (pTexture is null) return;
        float ratio = isSameRatio ? ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height) : 0;
        Rect area = new(X, Y, Width, Height);
        if (isSameRatio) area = isWidthBased ? area with { Height = ratio * Width } : area with { Width = ratio * Height };
        if (fRotationAngle == 0)
        {
            DrawAnimated(area);
            return;
        }
        Matrix3x2 previousTransform = Gui.Transform;
        Gui.Rotate(fRotationAngle, ImmediateModeMath.GetPointInArea(area, RotationPivot));
        DrawAnimated(area);
        Gui.Transform = previousTransform;
    }

    private void DrawAnimated(Rect area)
    {
        if (isBtnDown) DrawWhilePressed(area);
        else if (isBtnUp) DrawAfterRelease(area);
        else if (bStartupAnim) DrawWhileAppearing(area);
        else if (bStaticAnim) DrawWhileIdle(area);
        else Log.Info("else part ");
    }

    // Returns a damped oscillation with two swings per second.
    private static float GetDampedOscillation(float time, float amplitude) => QEL_EaseFunction.customeBounce(time, amplitude, 2, 1);

    private static Rect GetShrunkArea(Rect area, float amount) => new(area.X + amount / 2, area.Y + amount / 2, area.Width - amount, area.Height - amount);

    private static Rect GetScaledArea(Rect area, float factor) =>
        new(area.X + area.Width / 2 * (1 - factor), area.Y + area.Height / 2 * (1 - factor), area.Width * factor, area.Height * factor);

    private void DrawPictureAt(Rect area) => Gui.DrawPicture(pTexture, CurrentButtonDimensions = area);

    private void DrawWhilePressed(Rect area)
    {
        float offset = GetDampedOscillation(fAnimCurTime, 2 * PressedInset);
        fAnimCurTime += FrameSeconds;
        DrawPictureAt(GetShrunkArea(area, 2 * PressedInset + offset));
    }

    private void DrawAfterRelease(Rect area)
    {
        float offset = GetDampedOscillation(fEndAnimCurTime, 2 * PressedInset);
        fEndAnimCurTime += FrameSeconds;
        DrawPictureAt(GetShrunkArea(area, offset));
        if (fEndAnimCurTime > WobbleSeconds)
        {
            fEndAnimCurTime = 0;
            isBtnUp = false;
            fAnimCurTime = 0;
        }
    }

    private void DrawWhileAppearing(Rect area)
    {
        if (fStartUpAnimStartTime == NoStartTime) fStartUpAnimStartTime = SecondsSinceCreation;
        fAnimCurTime = SecondsSinceCreation - fStartUpAnimStartTime;
        if (nStartupAnimationType is < 0 or > 5) return;
        if (nStartupAnimationType == 0 || fAnimCurTime >= fStartUpAnimTotTime)
        {
            startUpAnimFinshed();
            Gui.DrawPicture(pTexture, area);
        }
        else if (nStartupAnimationType == 1)
        {
            float scale = QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStartUpAnimTotTime);
            Gui.DrawPicture(pTexture, GetScaledArea(area, scale));
        }
        else DrawSlidingButton(area, QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, fSrcPos, fTarPos, fStartUpAnimTotTime));
    }

    // Draws the button while it slides to the given area. The button is squashed for a moment at the end.
    private void DrawSlidingButton(Rect area, float slidePosition)
    {
        bEndingAnimStart |= nStartupAnimationType switch
        {
            2 => slidePosition >= area.Y - area.Height,
            3 => slidePosition <= area.Y + area.Height / 4,
            4 => slidePosition >= 0.9f * area.X,
            _ => slidePosition <= area.X + area.Width / 4,
        };
        float squash = 0;
        if (bEndingAnimStart)
        {
            squash = GetDampedOscillation(fEndAnimCurTime, 4 * PressedInset);
            fEndAnimCurTime += FrameSeconds;
        }
        (float x, float y) = nStartupAnimationType <= 3 ? (area.X, slidePosition) : (slidePosition, area.Y);
        DrawPictureAt(new(x + squash / 2, y - squash / 4, area.Width - squash / 2, area.Height + squash / 2));
    }

    private void DrawWhileIdle(Rect area)
    {
        if (fStaicAnimStartTime == NoStartTime)
        {
            if (SecondsSinceCreation - fStartUpAnimEndTime > fStaticAnimGap)
            {
                fAnimCurTime = 0;
                fStaicAnimStartTime = SecondsSinceCreation;
            }
            Gui.DrawPicture(pTexture, area);
            return;
        }
        switch (nStaticAnimationType)
        {
            case 0:
                Gui.DrawPicture(pTexture, area);
                break;
            case 1:
                RestartIdleAnimationIfDue();
                bool isGrowing = fAnimCurTime < fStaticAnimTotTime;
                float size = isGrowing ? QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStaticAnimTotTime) : 1;
                if (isGrowing) fAnimCurTime = SecondsSinceCreation - fStaicAnimStartTime;
                Gui.DrawPicture(pTexture, GetScaledArea(area, size));
                break;
            case 2:
                float offset = GetDampedOscillation(fAnimCurTime, 8);
                fAnimCurTime = SecondsSinceCreation - fStaicAnimStartTime;
                RestartIdleAnimationIfDue();
                Gui.DrawPicture(pTexture, GetShrunkArea(area, -offset));
                break;
            case 3:
                UpdateSpinAngle();
                Gui.DrawPicture(pTexture, area);
                break;
        }
    }

    private void RestartIdleAnimationIfDue()
    {
        if (SecondsSinceCreation - fStaicAnimStartTime > fStaticAnimGap)
        {
            fAnimCurTime = 0;
            fStaicAnimStartTime = SecondsSinceCreation;
        }
    }

    // Calculates the angle of a spinning button for the next frame.
    private void UpdateSpinAngle()
    {
        RestartIdleAnimationIfDue();
        fRotationAngle = 0;
        if (fAnimCurTime >= fStaticAnimTotTime) return;
        fRotationAngle = QEL_EaseFunction.Cubic_easeInOut(fAnimCurTime, 0, fRotSpd * 360, fStaticAnimTotTime);
        fAnimCurTime = SecondsSinceCreation - fStaicAnimStartTime;
    }

    // ---- Touches

    /// <summary>
    /// Handles a touch. Its position is in pixels from the upper left corner, and its phase is a value of <see cref="TouchPhase"/>.
    /// </summary>
    public void checkBounce(float TouchX, float TouchY, int touchPhase)
    {
        if (QEL_Constants.isButtonClicked && !isBtnDown)
        {
            QEL_Constants.isButtonClicked = false;
            return;
        }
        bool isHit = isEnable && new Rect(X, Y, Width, Height).Contains(new(TouchX, TouchY));
        if (touchPhase == (int)TouchPhase.Ended && isBtnDown)
        {
            if (isHit) pButtonClickListner?.OnButtonClick(this);
            isBtnDown = false;
            isBtnUp = true;
            QEL_Constants.isButtonClicked = false;
        }
        else if (touchPhase == (int)TouchPhase.Began && isHit)
        {
            fEndAnimCurTime = 0;
            fAnimCurTime = 0;
            isBtnDown = true;
            QEL_Constants.isButtonClicked = true;
        }
    }

    // ---- Drawing without animations

    // Returns the area of the picture, which is smaller while the button is pressed.
    private Rect GetPictureArea(float pictureHeight)
    {
        float inset = isBtnDown ? PressedInset : 0;
        return new(X + inset, Y + inset, Width - 2 * inset, pictureHeight - 2 * inset);
    }

    /// <summary>Draws the button without animations. A disabled button is paler.</summary>
    public void Draw_Button()
    {
        if (isEnable)
        {
            Gui.DrawPicture(pTexture, GetPictureArea(Height));
            return;
        }
        Gui.Tint = new(1, 1, 1, 0.6f);
        Gui.DrawPicture(pTexture, new(X, Y, Width, Height));
        Gui.Tint = Color.White;
    }
}
