using Engine;

namespace Game;

/// <summary>An active power-up of the hero. The screen shows its icon and its remaining time.</summary>
public sealed partial class ActivePowerUp(PowerUpKind kind, Rect area, Picture? picture, float startTime, float durationSeconds)
{
    public PowerUpKind Kind = kind;
    public Rect IconArea = area;
    public Picture? Picture = picture;
    public float StartTime = startTime, DurationSeconds = durationSeconds;
}
