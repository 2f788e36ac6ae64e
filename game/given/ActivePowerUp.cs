/*
 * Maps other names onto the power-up's state. The ref members write straight through, while ID
 * converts between Kind and its number.
 */
using Engine;

namespace Game;

public sealed partial class ActivePowerUp
{
    public float fAnimStrtTime, fAnimTotTime = 1;

    // ---- shell/ActivePowerUp.cs

    public int ID { get => (int)Kind; set => Kind = (PowerUpKind)value; }
    public ref Rect drawPos => ref Area;
    public ref Picture? pSprite => ref Picture;
    public ref float fStrtTime => ref StartTime;
    public ref float fTotTime => ref DurationSeconds;
}
