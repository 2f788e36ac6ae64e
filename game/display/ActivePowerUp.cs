using Engine;

namespace Game;

/// <summary>An active power-up of the hero. The screen shows its icon and its remaining time.</summary>
public sealed class ActivePowerUp(PowerUpKind kind, Rect area, Picture? picture, float startTime, float durationSeconds)
{
    public PowerUpKind Kind = kind;
    public Rect IconArea = area;
    public Picture? Picture = picture;
    public float StartTime = startTime, DurationSeconds = durationSeconds;

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public ActivePowerUp(int id, Rect area, Picture? picture, float startTime, float durationSeconds)
        : this((PowerUpKind)id, area, picture, startTime, durationSeconds) { }
}
