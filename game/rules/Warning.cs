using Engine;

namespace Game;

/// <summary>A warning that a value is critical, for example the hero's energy. Meanwhile, the display lets the value blink.</summary>
internal sealed class Warning
{
    private const float MinDurationSeconds = 2;

    public bool IsActive { get; private set; }
    public float StartTime { get; private set; }

    public void Start()
    {
        IsActive = true;
        StartTime = Clock.SceneSeconds;
    }

    public void Stop() => IsActive = false;

    /// <summary>Stops the warning if it has been active for two seconds. Otherwise does nothing, so that the player has time to notice it.</summary>
    public void StopIfShownLongEnough()
    {
        if (Clock.SceneSeconds - StartTime > MinDurationSeconds) IsActive = false;
    }
}
