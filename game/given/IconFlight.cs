using System.Numerics;
using Engine;

namespace Game;

public sealed partial class IconFlight
{
    public SceneObject? _GObj;

    // ---- shell/IconFlight.cs

    public ref Vector3 StrtPos => ref StartPosition;
    public ref Vector3 IntermediatePos => ref ControlPoint;
    public ref Vector3 TarPos => ref EndPosition;
    public ref float fTime => ref Progress;
    public ref float fAnimSpd => ref Speed;
    public ref Picture? pSprite => ref Picture;
    public ref bool isSameRatio => ref KeepsAspectRatio;
    public ref bool createdComponent => ref HasStarted;
    public ref SceneObject? GO => ref Icon;
    public ref Widget? img_Rect => ref IconWidget;
    public ref float fstrtWidth => ref StartWidth;
    public ref float fstrtHeight => ref StartHeight;
    public ref float fcenterWidth => ref ControlWidth;
    public ref float fcenterHeight => ref ControlHeight;
    public ref float fendWidth => ref EndWidth;
    public ref float fendHeight => ref EndHeight;
    public ref string? textToDisplay => ref Letter;
    public ref Color textColor => ref LetterColor;
    public ref float fFontSize => ref FontSize;
    public ref bool isWordFinding => ref IsLetter;
}
