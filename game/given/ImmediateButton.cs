using Engine;
using System.Numerics;

namespace Game;

public sealed partial class ImmediateButton
{
    public void setEnable(bool isEnable) => isEnabled = isEnable;
    public int getID() => Id;
    public int getID_Index() => Index;
    public float getX() => X;
    public float getY() => Y;
    public float getWidth() => Width;
    public float getHeight() => Height;
    public Rect getOriginalDimension() => originalArea;
    public Rect getCurrentDimension() => currentArea;
    public void setDimensions(float x, float y, float w, float h) => (X, Y, Width, Height) = (x, y, w, h);
    public void setX(float x) => currentArea = currentArea with { X = X = x };
    public void setY(float y) => currentArea = currentArea with { Y = Y = y };
    public void setWidth(float w) => currentArea = currentArea with { Width = Width = w };
    public void setHeight(float h) => currentArea = currentArea with { Height = Height = h };
    public void changeButtonTexture(Picture? img) => Picture = img;
    public void setAngle_Pivot(float ang, Vector2 pivot) => (rotationAngle, rotationPivot) = (ang, pivot);
    public void setAnimProperties(float srcPos, float tarPos, float rotSpd) => (SlideStart, SlideEnd, SpinTurns) = (srcPos, tarPos, rotSpd);
    public void setAnimRotSpeed(float spd) => SpinTurns = spd;
    public void resetRotationAngle() => rotationAngle = 0;
    public void setSameRatioBasedOnHeight() => keepsWidth = false;

    /// <summary>Returns true while the button is still moving in.</summary>
    public bool isStartupAnimFinished() => isAppearing;
    public bool getStartupAnimFinished() => isAppearing;

    /// <summary>Lets the button move in again.</summary>
    public void ResetAnimationDatas()
    {
        creationTime = Clock.ForegroundTime;
        (elapsedSeconds, endAnimationSeconds, idleAnimationStartTime, appearAnimationStartTime) = (0, 0, SecondsSinceCreation, NoStartTime);
        (isAppearing, isIdle, hasEndAnimationStarted, isPressed, isReleased) = (true, false, false, false, false);
    }

    public void Draw_ButtonModify()
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(rotationAngle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), rotationPivot));
        DrawWithoutAnimation();
        Gui.Transform = before;
    }

    public void Draw_Button_CenterPoint() => Gui.DrawPicture(Picture, GetPictureArea(Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height)));

    public void Draw_Button_RotateByAngle(float angle, Vector2 pivot)
    {
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), pivot));
        Gui.DrawPicture(Picture, GetPictureArea(Height));
        Gui.Transform = Matrix3x2.Identity;
    }

    // ---- shell/immediate/ImmediateButton.cs

    public ref Vector2 RotationPivot => ref rotationPivot;
    public ref IButtonClickListener? pButtonClickListner => ref Listener;
    public ref int ID => ref Id;
    public ref int ID_index => ref Index;
    public ref Rect OriginalDimensions => ref originalArea;
    public ref Rect CurrentButtonDimensions => ref currentArea;
    public ref Picture? pTexture => ref Picture;
    public ref bool isBtnDown => ref isPressed;
    public ref bool isBtnUp => ref isReleased;
    public ref bool isEnable => ref isEnabled;
    public ref bool isSameRatio => ref keepsAspectRatio;
    public ref bool isWidthBased => ref keepsWidth;
    public ref float fRotationAngle => ref rotationAngle;
    public ref int nStartupAnimationType => ref appearAnimationType;
    public ref int nStaticAnimationType => ref idleAnimationType;
    public ref float fStartUpAnimTotTime => ref appearAnimationSeconds;
    public ref float fStaticAnimTotTime => ref idleAnimationSeconds;
    public ref float fStaticAnimGap => ref idleAnimationIntervalSeconds;
    public ref float fAnimCurTime => ref elapsedSeconds;
    public ref float fStaicAnimStartTime => ref idleAnimationStartTime;
    public ref float fEndAnimCurTime => ref endAnimationSeconds;
    public ref float fStartUpAnimStartTime => ref appearAnimationStartTime;
    public ref float fStartUpAnimEndTime => ref appearAnimationEndTime;
    public ref bool bStartupAnim => ref isAppearing;
    public ref bool bStaticAnim => ref isIdle;
    public ref bool bEndingAnimStart => ref hasEndAnimationStarted;
    public ref float fSrcPos => ref SlideStart;
    public ref float fTarPos => ref SlideEnd;
    public ref float fRotSpd => ref SpinTurns;
    public void setListener(IButtonClickListener? listener) => Listener = listener;
    public void startUpAnimFinshed() => EndAppearAnimation();
    public void checkBounce(float TouchX, float TouchY, int touchPhase) => HandleTouch(TouchX, TouchY, (TouchPhase)touchPhase);
    public void Draw_Button() => DrawWithoutAnimation();
}
