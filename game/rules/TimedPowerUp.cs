namespace Game;

/// <summary>A power-up that has an effect for a while, such as the magnet. <see cref="PowerUps"/> contains one object for each kind.</summary>
internal class TimedPowerUp(RunClock clock, PowerUpKind kind)
{
    public PowerUpKind Kind => kind;
    public bool IsActive { get; private set; }
    public float StartTime { get; private set; }
    public float DurationSeconds { get; private set; } = 10;
    public float EndTime => StartTime + DurationSeconds;

    /// <summary>Starts the power-up again. An upgrade that the player buys while the power-up is active doesn't change its duration.</summary>
    public void Start(float durationSeconds)
    {
        IsActive = true;
        StartTime = (float)clock.Time;
        DurationSeconds = durationSeconds;
    }

    public void End() => IsActive = false;
}

/// <summary>
/// A power-up that makes the hero faster or slower. If the hero takes another power-up of the same kind while it is active, the effect only lasts
/// longer.
/// </summary>
internal sealed class SpeedPowerUp(RunClock clock, PowerUpKind kind) : TimedPowerUp(clock, kind)
{
    internal const float SecondsPerPowerUp = 10;

    /// <summary>How many power-ups of this kind have an effect or prolong it.</summary>
    public int PickedUpCount { get; private set; }

    /// <summary>The hero's speed before the power-up changed it.</summary>
    public float HeroSpeedBeforePowerUp { get; private set; }

    /// <summary>Adds a power-up. The first one starts the effect.</summary>
    public void AddPowerUp(float heroSpeed)
    {
        if (PickedUpCount == 0)
        {
            Start(SecondsPerPowerUp);
            HeroSpeedBeforePowerUp = heroSpeed;
        }
        PickedUpCount++;
    }

    /// <summary>Ends the effect of all power-ups of this kind.</summary>
    public void EndAll()
    {
        PickedUpCount = 0;
        End();
    }
}
