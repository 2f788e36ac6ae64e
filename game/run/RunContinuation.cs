namespace Game;

/// <summary>Pauses a run, and continues it after a pause or a revive. Each run has its own instance.</summary>
internal sealed class RunContinuation(Run run)
{
    /// <summary>Whether the run continues after the countdown that follows a pause.</summary>
    public bool IsResumeRequested { get; private set; }

    // ---- Pausing and continuing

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

    /// <summary>Lets the hero and the robber run from a standstill, after a mission dialog or a revive.</summary>
    public void StartHeroAndRobber()
    {
        StartRunningAnimation();
        run.Speed.RestartStartAcceleration();
        run.Speed.UpdateStartAccelerationAndAnimation(); // otherwise the hero's first step would be animated at full speed
        if (run.HasRobber && run.Robber.AnimationControl is not null)
            run.Robber.AnimationState = CharacterAnimation.Running;
    }

    public void StartRunningAnimation()
    {
        run.Hero.Animator.Play("IdleToRun", 0, 0.35f);
        run.Hero.Animate(CharacterAnimation.Running);
    }
}
