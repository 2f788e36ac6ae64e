using Engine;

namespace Game;

/// <summary>An active power-up of the hero. The screen shows its icon and its remaining time.</summary>
public sealed partial class QEL_DisplayProperties(int id, Rect pos, Picture? spr, float strtTime, float totTime)
{
    public int PowerUpId = id;
    public Rect Area = pos;
    public Picture? Picture = spr;
    public float StartTime = strtTime, DurationSeconds = totTime;
}
