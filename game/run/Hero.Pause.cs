using System.Numerics;

namespace Game;

// Pauses and continues a run, also for hints and offers.
public sealed partial class Hero
{
    /// <summary>How long nothing can hurt the hero after a revive.</summary>
    internal const float ReviveTimerSeconds = 5;

    internal static float PauseStartTime, ReviveOfferStartTime, ReviveCountdownStartTime, ReviveTimerStartTime;

    /// <summary>Pauses or continues the run and its sounds.</summary>
    internal void SetRunPaused(bool isPaused)
    {
        SetPauseFlag(isPaused);
        if (isPaused) IsResuming = false;
        SetSoundsPaused(isPaused);
    }

    /// <summary>Continues the run when the countdown after a pause or a revive is over.</summary>
    internal void ContinueAfterCountdown()
    {
        if (IsResuming) ResumeRun();
        if (IsReviving) ReviveHero();
    }

    private void ResumeRun()
    {
        SetRunPaused(false);
        IsResuming = false;
        ShiftTimersByPause(GameTime - PauseStartTime);
        ShowRunScreen(); // uses the timers, so they have to be corrected first
        Lessons.SlowDownBeforeObstacle(); // otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause

        Music.RestartTrackTime(PauseStartTime);
        if (GameView.BringBackDisplay.ExplanationStartTime is not null) GameView.BringBackDisplay.ExplainMap();
    }

    /// <summary>Shifts all timers of the run by the length of a pause, so that the pause doesn't count.</summary>
    internal void ShiftTimersByPause(float pauseSeconds)
    {
        ShiftRunTimers(pauseSeconds);
        Kicks.ShiftTimers(pauseSeconds);
        Throws.ShiftTimers(pauseSeconds);
        StreetFiller.ShiftTimers(pauseSeconds);
        Robber.Model?.Get<Robber>()?.ShiftTimers(pauseSeconds);
        PowerUps.ShiftTimers(pauseSeconds);
    }

    private void ShiftRunTimers(float pauseSeconds)
    {
        if (Protection.HasProtectedLook) ReviveTimerStartTime += pauseSeconds;
        RunStartTime += pauseSeconds;
    }

    private void ReviveHero()
    {
        ContinueAfterRevive();
        StartHeroAndRobber();
        if (HasRobber) Robber.AnimationControl?.Animator!.Play("Running");
        Route.EnterNextStreetAfterRevive();
        if (ReachedObjectKind == StreetObjectKind.Pit) Model.LocalScale = Vector3.One;

        ReviveTimerStartTime = GameTime;
        Protection.StartProtectedLook();
        float offerSeconds = GameTime - ReviveOfferStartTime;
        Music.ShiftTrackTime(offerSeconds);
        IsReviving = false;
        RequestedAction.ChooseSide(Route.WasStoppedByGate ? Side.Right : Side.Straight);
        IsResuming = false;
        Shadows.SetHeroShadowVisible(true);
        BringBackMission.SetHeldItemVisible(true);
        HeroPath.Energy = HeroPath.Energy.GetEnergyAfterRevive();

        float pauseSeconds = offerSeconds + MathF.Floor(GameTime - ReviveCountdownStartTime);
        RunStartTime += pauseSeconds;
        if (IsInMission && !IsInRace) StreetFiller.Letters.ShiftTimer(pauseSeconds); // in a race, letters appear by distance instead of time
        ShowRunScreen();
    }

    /// <summary>Lets the hero and the robber run from a standstill, after a mission dialog or a revive.</summary>
    private void StartHeroAndRobber()
    {
        StartRunningAnimation();
        GameView.StartAcceleration.Restart();
        Speed.UpdateAnimation(); // otherwise the hero's first step would be animated at full speed
        if (HasRobber && Robber.AnimationControl is not null)
            Robber.AnimationState = CharacterAnimation.Running;
    }

    internal void StartRunningAnimation()
    {
        BodyAnimator.Play("IdleToRun", 0, 0.35f);
        AnimationState = CharacterAnimation.Running;
    }

    private void ShowRunScreen()
    {
        bool isTutorial = IsInLesson && LevelIndex < Lesson.Count - 1;
        GameView.ChangeScreen(isTutorial ? GameScreen.InLesson : GameScreen.InRun);
    }
}
