using Engine;

namespace Game;

/// <summary>Lets a value on the display blink, because it is critical.</summary>
internal sealed class BlinkingWarning
{
    private const float BlinkPeriodSeconds = 1, MinSeconds = 2;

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

    /// <summary>Stops the warning, unless it has only just begun.</summary>
    public void StopAfterMinSeconds()
    {
        if (Clock.SceneSeconds - startTime > MinSeconds) IsActive = false;
    }
}
