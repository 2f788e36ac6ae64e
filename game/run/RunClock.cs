using Engine;

namespace Game;

/// <summary>
/// The clock of a run. It advances with <see cref="Clock.SceneTime"/>, but stands still while the run is paused. Each run has its own instance.
/// </summary>
internal sealed class RunClock
{
    private bool isPaused;

    /// <summary>When the current or last pause began, and the length of all pauses before it, both in game time.</summary>
    private double pauseStartTime, finishedPauseSeconds;

    public double Time => (isPaused ? pauseStartTime : Clock.SceneTime) - finishedPauseSeconds;

    public void Pause()
    {
        if (isPaused) return;
        isPaused = true;
        pauseStartTime = Clock.SceneTime;
    }

    public void Continue()
    {
        if (!isPaused) return;
        isPaused = false;
        finishedPauseSeconds += Clock.SceneTime - pauseStartTime;
    }
}
