using System.Numerics;
using Engine;

namespace Game;

public interface ButtonClickListner
{
    void OnButtonClick(QEL_Button button);
}

/// <summary>
/// A button that its owner paints in every frame and hands every touch. It comes in with a bounce, gives way under the
/// finger, wobbles when it is let go, and may draw attention to itself while it waits.
/// </summary>
public sealed partial class QEL_Button
{
    private const int NoTime = -1;
    private const float Inset = 5, WobbleSeconds = 3;

    public ButtonClickListner? pButtonClickListner;

    /// <summary>What touches are tested against, whatever is painted.</summary>
    public float X, Y, Width, Height;

    // Its number, where it was meant to be, and where it was painted last. The game itself doesn't read them.
    public int ID, ID_index;
    public Rect OriginalDimensions, CurrentButtonDimensions;

    public Picture? pTexture;
    public bool isBtnDown, isBtnUp, isEnable = true, isSameRatio, isWidthBased;
    public float fRotationAngle;
    public Vector2 RotationPivot;

    /// <summary>At once, grow, drop in, rise, from the left, from the right; then at rest, pulse, wobble, spin.</summary>
    public int nStartupAnimationType, nStaticAnimationType;
    public float fStartUpAnimTotTime, fStaticAnimTotTime, fStaticAnimGap;
    public float fAnimCurTime, fStaicAnimStartTime, fEndAnimCurTime, fStartUpAnimStartTime, fStartUpAnimEndTime;
    public bool bStartupAnim, bStaticAnim, bEndingAnimStart;
    public float fSrcPos, fTarPos, fRotSpd;

    // A float that counted from the game's start would move it in jerks after some days.
    private double began = Clock.Watched;

    private float Now => (float)(Clock.Watched - began);
    private static float Frame => Clock.RealFrame;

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

    // ---- Asked and told

    public void setListener(ButtonClickListner? listener) => pButtonClickListner = listener;

    /// <summary>It is there. What it does while it waits begins after its first pause.</summary>
    public void startUpAnimFinshed()
    {
        (bEndingAnimStart, bStartupAnim, bStaticAnim, isBtnDown, isBtnUp) = (false, false, true, false, false);
        (fEndAnimCurTime, fStartUpAnimEndTime) = (0, Now);
        (fAnimCurTime, fStaicAnimStartTime) = nStaticAnimationType == 0 ? (0, Now) : (NoTime, NoTime);
    }

    // ---- Painted with its motion

    public void Draw()
    {
        if (pTexture is null) return;
        float ratio = isSameRatio ? Painted.Ratio(Width, Height) : 0;
        Rect at = !isSameRatio ? new(X, Y, Width, Height) : isWidthBased ? new(X, Y, Width, ratio * Width) : new(X, Y, ratio * Height, Height);
        if (fRotationAngle == 0)
        {
            move(at);
            return;
        }
        Matrix3x2 before = Gui.Matrix;
        Gui.Turn(fRotationAngle, Painted.Point(at, RotationPivot));
        move(at);
        Gui.Matrix = before;
    }

    private void move(Rect at)
    {
        if (isBtnDown) squeeze(at);
        else if (isBtnUp) wobble(at);
        else if (bStartupAnim) comeIn(at);
        else if (bStaticAnim) wait(at);
        else Log.Info("else part ");
    }

    // Two swings a second, and less with each.
    private static float swing(float time, float width) => QEL_EaseFunction.customeBounce(time, width, 2, 1);

    private static Rect smaller(Rect at, float by) => new(at.X + by / 2, at.Y + by / 2, at.Width - by, at.Height - by);

    private static Rect scaled(Rect at, float by) =>
        new(at.X + at.Width / 2 * (1 - by), at.Y + at.Height / 2 * (1 - by), at.Width * by, at.Height * by);

    private void paint(Rect at) => Gui.Draw(pTexture, CurrentButtonDimensions = at);

    private void squeeze(Rect at)
    {
        float more = swing(fAnimCurTime, 2 * Inset);
        fAnimCurTime += Frame;
        paint(smaller(at, 2 * Inset + more));
    }

    private void wobble(Rect at)
    {
        float way = swing(fEndAnimCurTime, 2 * Inset);
        fEndAnimCurTime += Frame;
        paint(smaller(at, way));
        if (fEndAnimCurTime > WobbleSeconds) (fEndAnimCurTime, isBtnUp, fAnimCurTime) = (0, false, 0);
    }

    private void comeIn(Rect at)
    {
        if (fStartUpAnimStartTime == NoTime) fStartUpAnimStartTime = Now;
        fAnimCurTime = Now - fStartUpAnimStartTime;
        if (nStartupAnimationType is < 0 or > 5) return;
        if (nStartupAnimationType == 0 || fAnimCurTime >= fStartUpAnimTotTime)
        {
            startUpAnimFinshed();
            Gui.Draw(pTexture, at);
        }
        else if (nStartupAnimationType == 1) Gui.Draw(pTexture, scaled(at, QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStartUpAnimTotTime)));
        else slideIn(at, QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, fSrcPos, fTarPos, fStartUpAnimTotTime));
    }

    // Near its place it is squashed, as something soft that lands.
    private void slideIn(Rect at, float way)
    {
        bEndingAnimStart |= nStartupAnimationType switch
        {
            2 => way >= at.Y - at.Height,
            3 => way <= at.Y + at.Height / 4,
            4 => way >= 0.9f * at.X,
            _ => way <= at.X + at.Width / 4,
        };
        float soft = 0;
        if (bEndingAnimStart)
        {
            soft = swing(fEndAnimCurTime, 4 * Inset);
            fEndAnimCurTime += Frame;
        }
        (float x, float y) = nStartupAnimationType <= 3 ? (at.X, way) : (way, at.Y);
        paint(new(x + soft / 2, y - soft / 4, at.Width - soft / 2, at.Height + soft / 2));
    }

    private void wait(Rect at)
    {
        if (fStaicAnimStartTime == NoTime)
        {
            if (Now - fStartUpAnimEndTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, Now);
            Gui.Draw(pTexture, at);
            return;
        }
        switch (nStaticAnimationType)
        {
            case 0:
                Gui.Draw(pTexture, at);
                break;
            case 1:
                repeat();
                bool grows = fAnimCurTime < fStaticAnimTotTime;
                float size = grows ? QEL_EaseFunction.Bounce_easeOut(fAnimCurTime, 0, 1, fStaticAnimTotTime) : 1;
                if (grows) fAnimCurTime = Now - fStaicAnimStartTime;
                Gui.Draw(pTexture, scaled(at, size));
                break;
            case 2:
                float way = swing(fAnimCurTime, 8);
                fAnimCurTime = Now - fStaicAnimStartTime;
                repeat();
                Gui.Draw(pTexture, smaller(at, -way));
                break;
            case 3:
                spin();
                Gui.Draw(pTexture, at);
                break;
        }
    }

    private void repeat()
    {
        if (Now - fStaicAnimStartTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, Now);
    }

    // The angle shows at the next painting.
    private void spin()
    {
        repeat();
        fRotationAngle = 0;
        if (fAnimCurTime >= fStaticAnimTotTime) return;
        fRotationAngle = QEL_EaseFunction.Cubic_easeInOut(fAnimCurTime, 0, fRotSpd * 360, fStaticAnimTotTime);
        fAnimCurTime = Now - fStaicAnimStartTime;
    }

    // ---- Touches

    /// <summary>One touch, in the pixels of the rectangle; the phases as in <see cref="TouchPhase"/>.</summary>
    public void checkBounce(float TouchX, float TouchY, int touchPhase)
    {
        if (QEL_Constants.isButtonClicked && !isBtnDown)
        {
            QEL_Constants.isButtonClicked = false;
            return;
        }
        bool on = isEnable && new Rect(X, Y, Width, Height).Holds(new(TouchX, TouchY));
        if (touchPhase == (int)TouchPhase.Ended && isBtnDown)
        {
            if (on) pButtonClickListner?.OnButtonClick(this);
            (isBtnDown, isBtnUp, QEL_Constants.isButtonClicked) = (false, true, false);
        }
        else if (touchPhase == (int)TouchPhase.Began && on)
            (fEndAnimCurTime, fAnimCurTime, isBtnDown, QEL_Constants.isButtonClicked) = (0, 0, true, true);
    }

    // ---- Painted plainly

    private Rect Plain(float height) => isBtnDown ? new(X + Inset, Y + Inset, Width - 2 * Inset, height - 2 * Inset) : new(X, Y, Width, height);

    /// <summary>Paler while it can't be tapped.</summary>
    public void Draw_Button()
    {
        if (isEnable) Gui.Draw(pTexture, Plain(Height));
        else
        {
            Gui.Tint = new(1, 1, 1, 0.6f);
            Gui.Draw(pTexture, new(X, Y, Width, Height));
            Gui.Tint = Color.White;
        }
    }
}
