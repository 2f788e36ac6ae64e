using System.Numerics;
using Engine;

namespace Game;

public interface ButtonClickListner
{
    void OnButtonClick(QEL_Button button);
}

/// <summary>An animated button in immediate mode: its owner draws it in every frame, and passes all touches to it.</summary>
public sealed class QEL_Button
{
    private const int NotStartedTime = -1;
    private const float PressedInsetPixels = 5, WobbleSeconds = 3;

    public ButtonClickListner? pButtonClickListner;
    public int ID, ID_index;

    /// <summary>The area that reacts to touches. Animations don't change it.</summary>
    public float X, Y, Width, Height;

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
    public Rect CurrentButtonDimensions, OriginalDimensions;
    public float fSrcPos, fTarPos, fRotSpd;

    // The button's other times are counted from here. Counted from the start of the game, the float values would become inexact after some days.
    private double creationTime = Clock.ForegroundTime;

    private float SecondsSinceCreation => (float)(Clock.ForegroundTime - creationTime);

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
        setDimensions(x, y, w, h);
        CurrentButtonDimensions = OriginalDimensions = new(x, y, w, h);
    }

    public QEL_Button(Picture? img, int id, float x, float y, float w, float h)
    {
        (pTexture, ID) = (img, id);
        setDimensions(x, y, w, h);
    }

    public QEL_Button(Picture? img, int id, int index, float x, float y, float w, float h) : this(img, id, x, y, w, h) => ID_index = index;

    public int getID() => ID;
    public int getID_Index() => ID_index;
    public float getX() => X;
    public float getY() => Y;
    public float getWidth() => Width;
    public float getHeight() => Height;
    public Rect getOriginalDimension() => OriginalDimensions;
    public Rect getCurrentDimension() => CurrentButtonDimensions;
    public void setDimensions(float x, float y, float w, float h) => (X, Y, Width, Height) = (x, y, w, h);
    public void setX(float x) => CurrentButtonDimensions = CurrentButtonDimensions with { X = X = x };
    public void setY(float y) => CurrentButtonDimensions = CurrentButtonDimensions with { Y = Y = y };
    public void setWidth(float w) => CurrentButtonDimensions = CurrentButtonDimensions with { Width = Width = w };
    public void setHeight(float h) => CurrentButtonDimensions = CurrentButtonDimensions with { Height = Height = h };
    public void changeButtonTexture(Picture? img) => pTexture = img;
    public void setEnable(bool isEnable) => this.isEnable = isEnable;
    public void setListener(ButtonClickListner? listener) => pButtonClickListner = listener;
    public void setAngle_Pivot(float ang, Vector2 pivot) => (fRotationAngle, RotationPivot) = (ang, pivot);
    public void setAnimProperties(float srcPos, float tarPos, float rotSpd) => (fSrcPos, fTarPos, fRotSpd) = (srcPos, tarPos, rotSpd);
    public void setAnimRotSpeed(float spd) => fRotSpd = spd;
    public void resetRotationAngle() => fRotationAngle = 0;
    public void setSameRatioBasedOnHeight() => isWidthBased = false;

    /// <summary>Returns true while the button is still moving in.</summary>
    public bool isStartupAnimFinished() => bStartupAnim;
    public bool getStartupAnimFinished() => bStartupAnim;

    /// <summary>Lets the button move in again.</summary>
    public void ResetAnimationDatas()
    {
        creationTime = Clock.ForegroundTime;
        (fAnimCurTime, fEndAnimCurTime, fStaicAnimStartTime, fStartUpAnimStartTime) = (0, 0, SecondsSinceCreation, NotStartedTime);
        (bStartupAnim, bStaticAnim, bEndingAnimStart, isBtnDown, isBtnUp) = (true, false, false, false, false);
    }

    /// <summary>Ends the animation with which the button appears, and starts the animation for an untouched button after a pause.</summary>
    public void startUpAnimFinshed()
    {
        (bStartupAnim, bStaticAnim, bEndingAnimStart, isBtnDown, isBtnUp) = (false, true, false, false, false);
        fEndAnimCurTime = 0;
        fStartUpAnimEndTime = SecondsSinceCreation;
        (fAnimCurTime, fStaicAnimStartTime) = nStaticAnimationType == 0 ? (0, SecondsSinceCreation) : (NotStartedTime, NotStartedTime);
    }

    // ---- Drawing with animations

    public void Draw()
    {
        if (pTexture is null) return;
        Rect area = new(X, Y, Width, Height);
        if (isSameRatio)
        {
            float ratio = ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height);
            area = isWidthBased ? area with { Height = ratio * Width } : area with { Width = ratio * Height };
        }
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
    private static float GetDampedOscillation(float elapsedTime, float amplitude) =>
        EasingFunctions.GetDampedOscillation(elapsedTime, amplitude, 2, 1);

    private static Rect GetShrunkArea(Rect area, float removedPixels) =>
        new(area.X + removedPixels / 2, area.Y + removedPixels / 2, area.Width - removedPixels, area.Height - removedPixels);

    private static Rect GetScaledArea(Rect area, float scaleFactor) =>
        new(area.X + area.Width / 2 * (1 - scaleFactor), area.Y + area.Height / 2 * (1 - scaleFactor),
            area.Width * scaleFactor, area.Height * scaleFactor);

    private void DrawPictureAt(Rect area) => Gui.DrawPicture(pTexture, CurrentButtonDimensions = area);

    private void DrawWhilePressed(Rect area)
    {
        float offset = GetDampedOscillation(fAnimCurTime, 2 * PressedInsetPixels);
        fAnimCurTime += Clock.RealDeltaTime;
        DrawPictureAt(GetShrunkArea(area, 2 * PressedInsetPixels + offset));
    }

    private void DrawAfterRelease(Rect area)
    {
        float offset = GetDampedOscillation(fEndAnimCurTime, 2 * PressedInsetPixels);
        fEndAnimCurTime += Clock.RealDeltaTime;
        DrawPictureAt(GetShrunkArea(area, offset));
        if (fEndAnimCurTime > WobbleSeconds) (fEndAnimCurTime, isBtnUp, fAnimCurTime) = (0, false, 0);
    }

    private void DrawWhileAppearing(Rect area)
    {
        if (fStartUpAnimStartTime == NotStartedTime) fStartUpAnimStartTime = SecondsSinceCreation;
        fAnimCurTime = SecondsSinceCreation - fStartUpAnimStartTime;
        if (nStartupAnimationType is < 0 or > 5) return;
        if (nStartupAnimationType == 0 || fAnimCurTime >= fStartUpAnimTotTime)
        {
            startUpAnimFinshed();
            Gui.DrawPicture(pTexture, area);
        }
        else if (nStartupAnimationType == 1)
        {
            Gui.DrawPicture(pTexture, GetScaledArea(area, EasingFunctions.EaseOutBounce(fAnimCurTime, 0, 1, fStartUpAnimTotTime)));
        }
        else
        {
            DrawSlidingButton(area, EasingFunctions.EaseOutBounce(fAnimCurTime, fSrcPos, fTarPos, fStartUpAnimTotTime));
        }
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
            squash = GetDampedOscillation(fEndAnimCurTime, 4 * PressedInsetPixels);
            fEndAnimCurTime += Clock.RealDeltaTime;
        }
        (float x, float y) = nStartupAnimationType <= 3 ? (area.X, slidePosition) : (slidePosition, area.Y);
        DrawPictureAt(new(x + squash / 2, y - squash / 4, area.Width - squash / 2, area.Height + squash / 2));
    }

    private void DrawWhileIdle(Rect area)
    {
        if (fStaicAnimStartTime == NotStartedTime)
        {
            if (SecondsSinceCreation - fStartUpAnimEndTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, SecondsSinceCreation);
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
                float size = isGrowing ? EasingFunctions.EaseOutBounce(fAnimCurTime, 0, 1, fStaticAnimTotTime) : 1;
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
        if (SecondsSinceCreation - fStaicAnimStartTime > fStaticAnimGap) (fAnimCurTime, fStaicAnimStartTime) = (0, SecondsSinceCreation);
    }

    // Calculates the angle of a spinning button for the next frame.
    private void UpdateSpinAngle()
    {
        RestartIdleAnimationIfDue();
        fRotationAngle = 0;
        if (fAnimCurTime >= fStaticAnimTotTime) return;
        fRotationAngle = EasingFunctions.EaseInOutCubic(fAnimCurTime, 0, fRotSpd * 360, fStaticAnimTotTime);
        fAnimCurTime = SecondsSinceCreation - fStaicAnimStartTime;
    }

    // ---- Touches

    /// <summary>Handles a touch. Its position is in pixels from the upper left corner.</summary>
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
            (isBtnDown, isBtnUp) = (false, true);
            QEL_Constants.isButtonClicked = false;
        }
        else if (touchPhase == (int)TouchPhase.Began && isHit)
        {
            (fEndAnimCurTime, fAnimCurTime) = (0, 0);
            QEL_Constants.isButtonClicked = isBtnDown = true;
        }
    }

    // ---- Drawing without animations

    // Returns the area of the picture, which is smaller while the button is pressed.
    private Rect GetPictureArea(float pictureHeight)
    {
        float inset = isBtnDown ? PressedInsetPixels : 0;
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

    public void Draw_ButtonModify()
    {
        Matrix3x2 previousTransform = Gui.Transform;
        Gui.Rotate(fRotationAngle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), RotationPivot));
        Draw_Button();
        Gui.Transform = previousTransform;
    }

    public void Draw_Button_CenterPoint() =>
        Gui.DrawPicture(pTexture, GetPictureArea(Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height)));

    public void Draw_Button_RotateByAngle(float angle, Vector2 pivot)
    {
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), pivot));
        Gui.DrawPicture(pTexture, GetPictureArea(Height));
        Gui.Transform = Matrix3x2.Identity;
    }
}
