using Engine;

namespace Game;

/// <summary>An active power-up of the hero. The screen shows its icon and its remaining time.</summary>
public sealed partial class QEL_DisplayProperties(int id, Rect area, Picture? picture, float startTime, float durationSeconds)
{
    public int PowerUpId = id;
    public Rect Area = area;
    public Picture? Picture = picture;
    public float StartTime = startTime, DurationSeconds = durationSeconds;
}
