namespace Game;

/// <summary>A power-up that has an effect for a while, such as the magnet. <see cref="PowerUps"/> contains one object for each kind.</summary>
internal partial class TimedPower(PowerUpKind kind)
{
    private bool isActive;
    private float startTime, durationSeconds = 10;

    public PowerUpKind Kind => kind;
    public bool IsActive => isActive;
    public float StartTime => startTime;
    public float DurationSeconds => durationSeconds;
    public float EndTime => startTime + durationSeconds;

    /// <summary>Starts the power-up again. An upgrade that the player buys while the power-up is active doesn't change its duration.</summary>
    public void Start(float seconds)
    {
        isActive = true;
        startTime = Hero.GameTime;
        durationSeconds = seconds;
    }

    public void End() => isActive = false;

    /// <summary>Shifts the start by the length of a pause, so that the pause doesn't count.</summary>
    public void ShiftStart(float pauseSeconds)
    {
        if (isActive) startTime += pauseSeconds;
    }
}

/// <summary>
/// A power-up that makes the hero faster or slower. If the hero takes another power-up of the same kind while it is active, the effect only lasts
/// longer.
/// </summary>
internal sealed partial class SpeedPower(PowerUpKind kind) : TimedPower(kind)
{
    internal const float SecondsPerPowerUp = 10;

    private int count;
    private float speedBefore;

    /// <summary>How many power-ups of this kind have an effect or prolong it.</summary>
    public int PickedUpCount => count;

    /// <summary>The hero's speed before the power-up changed it.</summary>
    public float SpeedBeforePower => speedBefore;

    /// <summary>Adds a power-up. The first one starts the effect.</summary>
    public void Add(float heroSpeed)
    {
        if (count == 0)
        {
            Start(SecondsPerPowerUp);
            speedBefore = heroSpeed;
        }
        count++;
    }

    /// <summary>Ends the effect of all power-ups of this kind.</summary>
    public void EndAll()
    {
        count = 0;
        End();
    }
}
