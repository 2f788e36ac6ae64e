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

    private float reviveOfferStartTime, reviveCountdownStartTime;

    /// <summary>Whether the player has paid for a revive, and the countdown is running.</summary>
    public bool IsReviving { get; private set; }

    /// <summary>Whether the run continues after the countdown that follows a pause.</summary>
    public bool IsResuming { get; private set; }

    /// <summary>When the offer of a revive or, later, the protection after a revive began.</summary>
    public float ReviveTimerStartTime { get; private set; } = -100; // long ago, so that nothing protects the hero

    // ---- Events

    /// <summary>Requests that the run continues after the countdown.</summary>
    public void RequestResume() => IsResuming = true;

    public void OnReviveOffered() => ReviveTimerStartTime = reviveOfferStartTime = run.TimeAsFloat;

    /// <summary>Gives the player the full time again to accept the offer of a revive.</summary>
    public void RestartReviveTimer() => ReviveTimerStartTime = run.TimeAsFloat;

    /// <summary>Begins the countdown before the hero is revived.</summary>
    public void BeginRevive()
    {
        IsReviving = true;
        reviveCountdownStartTime = run.TimeAsFloat;
    }

    /// <summary>Pauses or continues the run and its sounds.</summary>
    public void SetRunPaused(bool isPaused)
    {
        run.SetPaused(isPaused);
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
        run.Report(RunEvent.Continued);
        // Otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause.
        run.Lessons.SlowDownBeforeObstacle();
        run.Report(RunEvent.PauseOver);
    }

    private void ReviveHero()
    {
        run.ContinueAfterRevive();
        StartHeroAndRobber();
        if (run.HasRobber) run.Robber.AnimationControl?.Animator!.Play("Running");
        run.Route.EnterNextStreetAfterRevive();
        if (run.Actions.ReachedObjectKind == StreetObjectKind.Pit) run.Hero.Model.LocalScale = Vector3.One;

        ReviveTimerStartTime = run.TimeAsFloat;
        run.Protection.StartProtectedLook();
        float offerSeconds = run.TimeAsFloat - reviveOfferStartTime;
        run.Sounds.Music.ShiftChaseTrackStartTime(offerSeconds);
        IsReviving = false;
        run.RequestedAction.SetTurnSide(run.Route.WasStoppedByGate ? Side.Right : Side.Straight);
        IsResuming = false;
        run.Hero.Shadows.SetHeroShadowVisible(true);
        run.BringBackMission.SetHeldItemVisible(true);
        run.Energy.RestoreAfterRevive();

        float reviveSeconds = offerSeconds + MathF.Floor(run.TimeAsFloat - reviveCountdownStartTime);
        run.ShiftStartTime(reviveSeconds);
        // In a race, letters appear by distance instead of time.
        if (run.IsMission && !run.IsRace) run.StreetFiller.Letters.ShiftTimer(reviveSeconds);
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
