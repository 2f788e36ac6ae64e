using Engine;

namespace Game;

/// <summary>Lets a value on the display blink, because it is critical.</summary>
internal sealed class BlinkingWarning
{
    private const float BlinkPeriodSeconds = 1, MinDurationSeconds = 2;

    private float startTime;

    public bool IsActive { get; private set; }

    /// <summary>Whether the value is hidden at the moment. It is hidden in the first half of each second.</summary>
    public bool IsValueHidden => IsActive && (Clock.SceneSeconds - startTime) % BlinkPeriodSeconds <= BlinkPeriodSeconds / 2;

    public void Start()
    {
        IsActive = true;
        startTime = Clock.SceneSeconds;
    }

    public void Stop() => IsActive = false;

    /// <summary>Stops the warning if it has been active for two seconds. Otherwise does nothing, so that the player has time to notice it.</summary>
    public void StopIfShownLongEnough()
    {
        if (Clock.SceneSeconds - startTime > MinDurationSeconds) IsActive = false;
    }
}
