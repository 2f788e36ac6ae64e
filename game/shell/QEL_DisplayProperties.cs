using Engine;

namespace Game;

/// <summary>A power-up that is shown on the display while it lasts.</summary>
public sealed partial class QEL_DisplayProperties(int id, Rect pos, Picture? spr, float strtTime, float totTime)
{
    public int ID = id;
    public Rect drawPos = pos;
    public Picture? pSprite = spr;
    public float fStrtTime = strtTime, fTotTime = totTime;
}
