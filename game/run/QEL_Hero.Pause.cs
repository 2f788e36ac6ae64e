using static Game.PlayerAction;

namespace Game;

// Pauses and continues a run, also for hints and offers.
public sealed partial class QEL_Hero
{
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
        ShiftTimersByPause(GameTime - QEL_Constants.PauseStartTime);
        ShowRunScreen(); // uses the timers, so they have to be corrected first
        SlowDownBeforeObstacle(); // otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause

        QEL_GameView.MusicStartTime = QEL_Constants.PauseStartTime;
        if (QEL_GameView.IsExplainingMap)
        {
            QEL_GameView.MapExplanationStartTime = GameTime;
            QEL_GameView.SetRunPaused(true);
        }
    }

    /// <summary>Shifts all timers of the run by the length of a pause, so that the pause doesn't count.</summary>
    internal void ShiftTimersByPause(float pauseSeconds)
    {
        ShiftRunTimers(pauseSeconds);
        ShiftKickAndThrowTimers(pauseSeconds);
        HeroPath.ShiftPlacementTimers(pauseSeconds);
        QEL_AIPlayer.Model?.Get<QEL_AIPlayer>()?.ShiftTimers(pauseSeconds);
        if (IsPowerUpActive) ShiftPowerUpTimers(pauseSeconds);
    }

    private void ShiftRunTimers(float pauseSeconds)
    {
        if (HasProtectedLook) QEL_Constants.ReviveTimerStartTime += pauseSeconds;
        RunStartTime += pauseSeconds;
    }

    // Shifts the timers of the active power-ups, and of the icons that show their remaining time.
    private void ShiftPowerUpTimers(float pauseSeconds)
    {
        if (IsMagnetActive) QEL_Constants.MagnetStartTime += pauseSeconds;
        if (areCoinsDoubled) QEL_Constants.DoubleCoinsStartTime += pauseSeconds;
        if (areCoinsTripled) QEL_Constants.TripleCoinsStartTime += pauseSeconds;
        if (IsShieldActive) QEL_Constants.ShieldStartTime += pauseSeconds;
        if (IsSpeedUpActive) QEL_Constants.SpeedUpStartTime += pauseSeconds;
        if (IsSlowDownActive) QEL_Constants.SpeedDownStartTime += pauseSeconds;
        foreach (QEL_DisplayProperties powerUpIcon in QEL_GameView.ActivePowerUps)
            powerUpIcon.StartTime = (PowerUpKind)powerUpIcon.PowerUpId switch
            {
                PowerUpKind.Magnet => QEL_Constants.MagnetStartTime,
                PowerUpKind.DoubleCoins => QEL_Constants.DoubleCoinsStartTime,
                PowerUpKind.TripleCoins => QEL_Constants.TripleCoinsStartTime,
                PowerUpKind.Shield => QEL_Constants.ShieldStartTime,
                PowerUpKind.SpeedUp => QEL_Constants.SpeedUpStartTime,
                PowerUpKind.SlowDown => QEL_Constants.SpeedDownStartTime,
                _ => powerUpIcon.StartTime,
            };
    }

    private void ReviveHero()
    {
        ContinueAfterRevive();
        StartHeroAndRobber();
        if (HasRobber) QEL_AIPlayer.AnimationControl?.Animator!.Play("Running");
        EnterNextStreetAfterRevive();

        QEL_Constants.ReviveTimerStartTime = GameTime;
        HasProtectedLook = true;
        float offerSeconds = GameTime - QEL_Constants.ReviveOfferStartTime;
        QEL_GameView.MusicStartTime += offerSeconds;
        IsReviving = false;
        RequestedAction = WasStoppedByGate ? Right : NoAction;
        IsResuming = false;
        if (HeroShadow is { } shadow) shadow.IsActive = true;
        if (IsCarryingBringBackItem && BringBackItem is { IsDestroyed: false } item) item.IsActive = true;
        HeroPath.Energy = HeroPath.Energy.AfterRevive;

        float pauseSeconds = offerSeconds + MathF.Floor(GameTime - QEL_Constants.ReviveCountdownStartTime);
        RunStartTime += pauseSeconds;
        if (IsInMission && !IsInRace) QEL_Constants.LastNeededLetterTime += pauseSeconds; // in a race, letters appear by distance instead of time
        ShowRunScreen();
    }

    /// <summary>Lets the hero and the robber run from a standstill, after a mission dialog or a revive.</summary>
    private void StartHeroAndRobber()
    {
        StartRunningAnimation();
        QEL_GameView.StartAcceleration.Restart();
        UpdateAnimationSpeed(); // otherwise the hero's first step would be animated at full speed
        if (HasRobber && QEL_AIPlayer.AnimationControl is not null)
            QEL_AIPlayer.AnimationState = CharacterAnimation.Running;
    }

    private static void StartRunningAnimation()
    {
        BodyAnimator.Play("IdleToRun", 0, 0.35f);
        AnimationState = CharacterAnimation.Running;
    }

    private void ShowRunScreen()
    {
        bool isTutorial = IsInLesson && LevelIndex < LessonCount - 1;
        QEL_GameView.ChangeScreen(isTutorial ? GameScreen.InLesson : GameScreen.InRun);
    }
}
