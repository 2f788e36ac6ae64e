namespace Game;

/// <summary>Whether a power-up such as the magnet is active, and until when. <see cref="ActivePowerUps"/> contains one object for each kind.</summary>
internal sealed class TimedPowerUp(RunClock clock, PowerUp powerUp)
{
    public PowerUpKind Kind => powerUp.Kind;
    public bool IsActive { get; private set; }
    public float StartTime { get; private set; }

    /// <summary>How long one power-up of this kind works.</summary>
    public float DurationSeconds { get; private set; } = 10;

    /// <summary>How many power-ups of this kind the hero has taken since the first one started.</summary>
    public int PickedUpCount { get; private set; }

    public float TotalSeconds => powerUp.AddsUpTime ? DurationSeconds * PickedUpCount : DurationSeconds;
    public float EndTime => StartTime + TotalSeconds;
    public bool IsTimeUp => (float)clock.Time - StartTime > TotalSeconds;

    /// <summary>
    /// Starts the power-up, or prolongs it if it is active and adds up its time. An upgrade that the player buys afterwards doesn't change its duration.
    /// </summary>
    public void Start(float durationSeconds)
    {
        PickedUpCount = IsActive ? PickedUpCount + 1 : 1;
        if (IsActive && powerUp.AddsUpTime) return;
        IsActive = true;
        StartTime = (float)clock.Time;
        DurationSeconds = durationSeconds;
    }

    public void End()
    {
        IsActive = false;
        PickedUpCount = 0;
    }
}
