using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pauses a run, and continues it after a pause or a revive. Each run has its own instance.</summary>
internal sealed class RunContinuation(Run run)
{
    /// <summary>How long nothing can hurt the hero after a revive.</summary>
    internal const float ReviveProtectionSeconds = 5;

    /// <summary>How long the player can accept the offer of a revive.</summary>
    internal const float ReviveOfferSeconds = 5;

    private float pauseStartTime, reviveOfferStartTime, reviveCountdownStartTime;

    /// <summary>Whether the player has paid for a revive, and the countdown is running.</summary>
    public bool IsReviving { get; private set; }

    /// <summary>Whether the run continues after the countdown that follows a pause.</summary>
    public bool IsResuming { get; private set; }

    /// <summary>When the offer of a revive or, later, the protection after a revive began.</summary>
    public float ReviveTimerStartTime { get; private set; } = -100; // long ago, so that nothing protects the hero

    // ---- Events

    /// <summary>Pauses the run. The time since the start time won't count.</summary>
    public void PauseRun(float startTime)
    {
        pauseStartTime = startTime;
        SetRunPaused(true);
    }

    /// <summary>Shifts the timers of the run by the length of the pause until now, although the pause continues.</summary>
    public void DiscardPauseTime()
    {
        ShiftTimersByPause(Clock.SceneSeconds - pauseStartTime);
        pauseStartTime = Clock.SceneSeconds;
    }

    /// <summary>Requests that the run continues after the countdown.</summary>
    public void RequestResume() => IsResuming = true;

    public void OnReviveOffered() => ReviveTimerStartTime = reviveOfferStartTime = Clock.SceneSeconds;

    /// <summary>Gives the player the full time again to accept the offer of a revive.</summary>
    public void RestartReviveTimer() => ReviveTimerStartTime = Clock.SceneSeconds;

    /// <summary>Begins the countdown before the hero is revived.</summary>
    public void BeginRevive()
    {
        IsReviving = true;
        reviveCountdownStartTime = Clock.SceneSeconds;
    }

    /// <summary>Pauses or continues the run and its sounds.</summary>
    public void SetRunPaused(bool isPaused)
    {
        Physics.IsPaused = isPaused;
        if (isPaused) IsResuming = false;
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
        if (IsResuming) ResumeRun();
        if (IsReviving) ReviveHero();
    }

    private void ResumeRun()
    {
        SetRunPaused(false);
        IsResuming = false;
        ShiftTimersByPause(Clock.SceneSeconds - pauseStartTime);
        run.Report(RunEvent.Continued); // the displays use the timers, so they have to be corrected first
        // Otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause.
        run.Lessons.SlowDownBeforeObstacle();

        run.Sounds.Music.SetChaseTrackStartTime(pauseStartTime);
        run.Report(RunEvent.PauseOver);
    }

    /// <summary>Shifts all timers of the run by the length of a pause, so that the pause doesn't count.</summary>
    public void ShiftTimersByPause(float pauseSeconds)
    {
        ShiftRunTimers(pauseSeconds);
        run.Kicks.ShiftTimers(pauseSeconds);
        run.Throws.ShiftTimers(pauseSeconds);
        run.StreetFiller.ShiftTimers(pauseSeconds);
        run.Robber.ShiftTimers(pauseSeconds);
        run.PowerUps.ShiftTimers(pauseSeconds);
    }

    private void ShiftRunTimers(float pauseSeconds)
    {
        if (run.Protection.HasProtectedLook) ReviveTimerStartTime += pauseSeconds;
        run.ShiftStartTime(pauseSeconds);
    }

    private void ReviveHero()
    {
        run.ContinueAfterRevive();
        StartHeroAndRobber();
        if (run.HasRobber) run.Robber.AnimationControl?.Animator!.Play("Running");
        run.Route.EnterNextStreetAfterRevive();
        if (run.Actions.ReachedObjectKind == StreetObjectKind.Pit) run.Hero.Model.LocalScale = Vector3.One;

        ReviveTimerStartTime = Clock.SceneSeconds;
        run.Protection.StartProtectedLook();
        float offerSeconds = Clock.SceneSeconds - reviveOfferStartTime;
        run.Sounds.Music.ShiftChaseTrackStartTime(offerSeconds);
        IsReviving = false;
        run.RequestedAction.SetTurnSide(run.Route.WasStoppedByGate ? Side.Right : Side.Straight);
        IsResuming = false;
        run.Hero.Shadows.SetHeroShadowVisible(true);
        run.BringBackMission.SetHeldItemVisible(true);
        run.Energy.RestoreAfterRevive();

        float pauseSeconds = offerSeconds + MathF.Floor(Clock.SceneSeconds - reviveCountdownStartTime);
        run.ShiftStartTime(pauseSeconds);
        // In a race, letters appear by distance instead of time.
        if (run.IsMission && !run.IsRace) run.StreetFiller.Letters.ShiftTimer(pauseSeconds);
        run.Report(RunEvent.Continued);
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
