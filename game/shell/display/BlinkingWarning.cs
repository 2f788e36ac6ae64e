namespace Game;

/// <summary>Lets a value on the display blink, because it is critical.</summary>
internal sealed partial class BlinkingWarning
{
    private const float PeriodSeconds = 1;

    private float startTime;
    private bool isActive;

    public bool IsActive => isActive;

    /// <summary>Whether the value is hidden at the moment. It is hidden in the first half of each second.</summary>
    public bool HidesValue => isActive && (Hero.GameTime - startTime) % PeriodSeconds <= PeriodSeconds / 2;

    public void Start()
    {
        isActive = true;
        startTime = Hero.GameTime;
    }

    public void Stop() => isActive = false;

    /// <summary>Stops the warning if it has been active for longer than the given time.</summary>
    public void StopAfter(float seconds)
    {
        if (Hero.GameTime - startTime > seconds) isActive = false;
    }
}
