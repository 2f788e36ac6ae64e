namespace Game;

/// <summary>
/// Pauses a run with its sounds, and continues it after the countdown that follows a pause or a revive. Each run has its own instance. The pause dialog
/// belongs to the screens (`PauseDialogControl`).
/// </summary>
internal sealed class PauseControl(Run run)
{
    /// <summary>Whether the run continues after the countdown that follows a pause.</summary>
    public bool IsResumeRequested { get; private set; }

    /// <summary>Requests that the run continues after the countdown.</summary>
    public void RequestResume() => IsResumeRequested = true;

    /// <summary>Pauses or continues the run and its sounds.</summary>
    public void SetRunAndSoundsPaused(bool isPaused)
    {
        run.SetPaused(isPaused);
        if (isPaused) IsResumeRequested = false;
        SetSoundsPaused(isPaused);
    }

    /// <summary>Pauses or resumes the music and all sounds of the run.</summary>
    internal void SetSoundsPaused(bool isPaused)
    {
        if (isPaused) run.Sounds.Music.Pause();
        else run.Sounds.Music.Resume();
        run.Sounds.SetRunSoundsPaused(isPaused);
    }

    /// <summary>Continues the run when the countdown after a pause or a revive is over.</summary>
    public void ContinueAfterCountdown()
    {
        if (IsResumeRequested) ResumePausedRun();
        if (run.IsReviving) run.Revive.ContinueRunAfterCountdown();
    }

    private void ResumePausedRun()
    {
        SetRunAndSoundsPaused(false);
        IsResumeRequested = false;
        run.Report(RunEvent.Continued);
        // Otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause.
        run.Lessons.SlowGameDownBeforeObstacle();
        run.Report(RunEvent.PauseOver);
    }
}
