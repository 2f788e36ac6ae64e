using Engine;
namespace Game;

public sealed partial class QEL_DisplayProperties
{
    public float fAnimStrtTime, fAnimTotTime = 1;

    // ---- shell/QEL_DisplayProperties.cs

    public ref int ID => ref PowerUpId;
    public ref Rect drawPos => ref Area;
    public ref Picture? pSprite => ref Picture;
    public ref float fStrtTime => ref StartTime;
    public ref float fTotTime => ref DurationSeconds;
}
