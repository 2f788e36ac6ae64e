using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_Button
{
    public QEL_Button(Picture? img, int id, int index, float x, float y, float w, float h) : this(img, id, x, y, w, h) => ID_index = index;

    public void setEnable(bool isEnable) => this.isEnable = isEnable;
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
        (fAnimCurTime, fEndAnimCurTime, fStaicAnimStartTime, fStartUpAnimStartTime) = (0, 0, SecondsSinceCreation, NoStartTime);
        (bStartupAnim, bStaticAnim, bEndingAnimStart, isBtnDown, isBtnUp) = (true, false, false, false, false);
    }

    public void Draw_ButtonModify()
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(fRotationAngle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), RotationPivot));
        Draw_Button();
        Gui.Transform = before;
    }

    public void Draw_Button_CenterPoint() => Gui.DrawPicture(pTexture, GetPictureArea(Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(Width, Height)));

    public void Draw_Button_RotateByAngle(float angle, Vector2 pivot)
    {
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(new(X, Y, Width, Height), pivot));
        Gui.DrawPicture(pTexture, GetPictureArea(Height));
        Gui.Transform = Matrix3x2.Identity;
    }
}
