namespace Game;

/// <summary>An active power-up of the hero: when it started, and how long it works.</summary>
public sealed partial class ActivePowerUp(PowerUpKind kind, float startTime, float durationSeconds)
{
    public PowerUpKind Kind = kind;
    public float StartTime = startTime, DurationSeconds = durationSeconds;
}
