using System.Numerics;
using Engine;

namespace Game;

public interface ButtonClickListner
{
    void OnButtonClick(QEL_Button button);
}

/// <summary>
/// A button in immediate mode: its owner draws it in every frame, and passes all touches to it. It bounces when it
/// appears, shrinks while it is pressed, wobbles when it is released, and can have an animation while it waits.
/// </summary>
public sealed partial class QEL_Button
{
    private const int NoTime = -1;
    private const float Inset = 5, WobbleSeconds = 3;

    public ButtonClickListner? pButtonClickListner;

    /// <summary>The area that reacts to touches, wherever the button is drawn.</summary>
    public float X, Y, Width, Height;

    // The button's number, its original place, and the place where it was drawn last. Not read by the game itself.
    public int ID, ID_index;
    public Rect OriginalDimensions, CurrentButtonDimensions;

    public Picture? pTexture;
    public bool isBtnDown, isBtnUp, isEnable = true, isSameRatio, isWidthBased;
    public float fRotationAngle;
    public Vector2 RotationPivot;

    /// <summary>
    /// The first animation: 0 none, 1 grow, 2 drop in, 3 rise, 4 from the left, 5 from the
    /// right. The animation while the button waits: 0 none, 1 pulse, 2 wobble, 3 spin.
    /// </summary>
    public int nStartupAnimationType, nStaticAnimationType;
    public float fStartUpAnimTotTime, fStaticAnimTotTime, fStaticAnimGap;
    public float fAnimCurTime, fStaicAnimStartTime, fEndAnimCurTime, fStartUpAnimStartTime, fStartUpAnimEndTime;
    public bool bStartupAnim, bStaticAnim, bEndingAnimStart;
    public float fSrcPos, fTarPos, fRotSpd;

    // When the button was created. If its times counted from the start of the game,
    // a float would become inexact after some days, and the button would jerk.
    private double createdAt = Clock.ForegroundTime;

    private float Now => (float)(Clock.ForegroundTime - createdAt);
    private static float FrameSeconds => Clock.RealDeltaTime;

    public QEL_Button(
        Rect buttonDimension, Picture? img, int id, int index, bool bsameRatio, float rotAngle, Vector2 rotPivot,
        int startAnimType, float strtupAnimTotTime, int staticAnimType, float staticAnimTotTime, float gapBTWstaticAnim)
        : this(id, buttonDimension.X, buttonDimension.Y, buttonDimension.Width, buttonDimension.Height)
    {
        (pTexture, ID_index, isSameRatio, isWidthBased) = (img, index, bsameRatio, true);
        (fRotationAngle, RotationPivot) = (rotAngle, rotPivot);
        (nStartupAnimationType, fStartUpAnimTotTime) = (startAnimType, strtupAnimTotTime);
        (nStaticAnimationType, fStaticAnimTotTime, fStaticAnimGap) = (staticAnimType, staticAnimTotTime, staticAnimTotTime + gapBTWstaticAnim);
        bStartupAnim = true;
        fStartUpAnimStartTime = fStaicAnimStartTime = Now;
    }

    public QEL_Button(int id, float x, float y, float w, float h)
    {
        (ID, X, Y, Width, Height) = (id, x, y, w, h);
        CurrentButtonDimensions = OriginalDimensions = new(x, y, w, h);
    }

    public QEL_Button(Picture? img, int id, float x, float y, float w, float h) => (pTexture, ID, X, Y, Width, Height) = (img, id, x, y, w, h);

    // ---- Events

    public void setListener(ButtonClickListner? listener) => pButtonClickListner = listener;

    /// <summary>Ends the first animation. The one for waiting begins after its first pause.</summary>
    public void startUpAnimFinshed()
    {
        (bEndingAnimStart, bStartupAnim, bStaticAnim, isBtnDown, isBtnUp) = (false, false, true, false, false);
        (fEndAnimCurTime, fStartUpAnimEndTime) = (0, Now);
        (fAnimCurTime, fStaicAnimStartTime) = nStaticAnimationType == 0 ? (0, Now) : (NoTime, NoTime);
    }

    // ---- Drawing with animations

    public void Draw()
    {
        if (pTexture is null) return;
        float ratio = isSameRatio ? Painted.Ratio(Width, Height) : 0;
        Rect area = !isSameRatio ? new(X, Y, Width, Height) : isWidthBased ? new(X, Y, Width, ratio * Width) : new(X, Y, ratio * Height, Height);
        if (fRotationAngle == 0)
        {
            move(area);
            return;
        }
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(fRotationAngle, Painted.Point(area, RotationPivot));
        move(area);
        Gui.Transform = before;
    }

    private void move(Rect area)
    {
        if (isBtnDown) drawPressed(area);
        else if (isBtnUp) drawReleased(area);
        else if (bStartupAnim) drawAppearing(area);
        else if (bStaticAnim) drawIdle(area);
        else Log.Info("else part ");
    }

    // Returns a damped oscillation with two swings per second.
    private static float oscillation(float time, float width) => QEL_EaseFunction.customeBounce(time, width, 2, 1);

    private static Rect shrink(Rect area, float amount) => new(area.X + amount / 2, area.Y + amount / 2, area.Width - amount, area.Height - amount);

    private static Rect scale(Rect area, float factor) =>
        new(area.X + area.Width / 2 * (1 - factor), area.Y + area.Height / 2 * (1 - factor), area.Width * factor, area.Height * factor);

    private void drawAt(Rect area) => Gui.Draw(pTexture, CurrentButtonDimensions = area);

    private void drawPressed(Rect area)
    {
        float offset = oscillation(fAnimCurTime, 2 * Inset);
        fAnimCurTime += FrameSeconds;
        drawAt(shrink(area, 2 * Inset + offset));
    }

    private void drawReleased(Rect area)
    {
        float offset = oscillation(fEndAnimCurTime, 2 * Inset);
        fEndAnimCurTime += FrameSeconds;
        drawAt(shrink(area, offset));
        if (fEndAnimCurTime > WobbleSeconds) (fEndAnimCurTime, isBtnUp, fAnimCurTime) = (0, false, 0);
    }

    private void drawAppearing(Rect area)
    {
        if (fStartUpAnimStartTime == NoTime) fStartUpAnimStartTime = Now;
        fAnimCurTime = Now - fStartUpAnimStartTime;
        if (nStartupAnimationType is < 0 or > 5) return;
        if (nStartupAnimationType == 0 || fAnimCurTime >= fStartUpAnimTotTime)
        {
            startUpAnimFinshed();
            Gui.Draw(pTexture, area);
        }
        else if (nStartupAnimationType == 1) Gui.Draw(pTexture, scale(area, QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStartUpAnimTotTime)));
        else slideIn(area, QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, fSrcPos, fTarPos, fStartUpAnimTotTime));
    }

    // Lets the button slide in. Near its place it is squashed, like something soft that lands.
    private void slideIn(Rect area, float position)
    {
        bEndingAnimStart |= nStartupAnimationType switch
        {
            2 => position >= area.Y - area.Height,
            3 => position <= area.Y + area.Height / 4,
            4 => position >= 0.9f * area.X,
            _ => position <= area.X + area.Width / 4,
        };
        float squash = 0;
        if (bEndingAnimStart)
        {
            squash = oscillation(fEndAnimCurTime, 4 * Inset);
            fEndAnimCurTime += FrameSeconds;
        }
        (float x, float y) = nStartupAnimationType <= 3 ? (area.X, position) : (position, area.Y);
        drawAt(new(x + squash / 2, y - squash / 4, area.Width - squash / 2, area.Height + squash / 2));
    }

    private void drawIdle(Rect area)
    {
        if (fStaicAnimStartTime == NoTime)
        {
            if (Now - fStartUpAnimEndTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, Now);
            Gui.Draw(pTexture, area);
            return;
        }
        switch (nStaticAnimationType)
        {
            case 0:
                Gui.Draw(pTexture, area);
                break;
            case 1:
                restartIfDue();
                bool grows = fAnimCurTime < fStaticAnimTotTime;
                float size = grows ? QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStaticAnimTotTime) : 1;
                if (grows) fAnimCurTime = Now - fStaicAnimStartTime;
                Gui.Draw(pTexture, scale(area, size));
                break;
            case 2:
                float offset = oscillation(fAnimCurTime, 8);
                fAnimCurTime = Now - fStaicAnimStartTime;
                restartIfDue();
                Gui.Draw(pTexture, shrink(area, -offset));
                break;
            case 3:
                updateRotation();
                Gui.Draw(pTexture, area);
                break;
        }
    }

    private void restartIfDue()
    {
        if (Now - fStaicAnimStartTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, Now);
    }

    // Rotates the button. The new angle becomes visible when the button is drawn the next time.
    private void updateRotation()
    {
        restartIfDue();
        fRotationAngle = 0;
        if (fAnimCurTime >= fStaticAnimTotTime) return;
        fRotationAngle = QEL_EaseFunction.Cubic_easeInOut(fAnimCurTime, 0, fRotSpd * 360, fStaticAnimTotTime);
        fAnimCurTime = Now - fStaicAnimStartTime;
    }

    // ---- Touches

    /// <summary>
    /// Handles a touch. Its position is in the same pixels as the button's area, and its phase is a value of <see cref="TouchPhase"/>.
    /// </summary>
    public void checkBounce(float TouchX, float TouchY, int touchPhase)
    {
        if (QEL_Constants.isButtonClicked && !isBtnDown)
        {
            QEL_Constants.isButtonClicked = false;
            return;
        }
        bool hit = isEnable && new Rect(X, Y, Width, Height).Contains(new(TouchX, TouchY));
        if (touchPhase == (int)TouchPhase.Ended && isBtnDown)
        {
            if (hit) pButtonClickListner?.OnButtonClick(this);
            (isBtnDown, isBtnUp, QEL_Constants.isButtonClicked) = (false, true, false);
        }
        else if (touchPhase == (int)TouchPhase.Began && hit)
            (fEndAnimCurTime, fAnimCurTime, isBtnDown, QEL_Constants.isButtonClicked) = (0, 0, true, true);
    }

    // ---- Drawing without animations

    private Rect GetPlainArea(float height) => isBtnDown ? new(X + Inset, Y + Inset, Width - 2 * Inset, height - 2 * Inset) : new(X, Y, Width, height);

    /// <summary>Draws the button, paler if it can't be tapped.</summary>
    public void Draw_Button()
    {
        if (isEnable) Gui.Draw(pTexture, GetPlainArea(Height));
        else
        {
            Gui.Tint = new(1, 1, 1, 0.6f);
            Gui.Draw(pTexture, new(X, Y, Width, Height));
            Gui.Tint = Color.White;
        }
    }
}
