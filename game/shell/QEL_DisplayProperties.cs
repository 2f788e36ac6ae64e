using Engine;

namespace Game;

/// <summary>An active power-up of the hero. The screen shows its icon and its remaining time.</summary>
public sealed partial class QEL_DisplayProperties(int id, Rect pos, Picture? spr, float strtTime, float totTime)
{
    public int ID = id;
    public Rect drawPos = pos;
    public Picture? pSprite = spr;
    public float fStrtTime = strtTime, fTotTime = totTime;
}
