using static Game.Touch_Swipe_Action;

namespace Game;

// Pauses and continues a run, also for hints and offers.
public sealed partial class QEL_Hero
{
    /// <summary>Pauses or continues the run and its sounds.</summary>
    internal void SetRunPaused(bool isPaused)
    {
        SetPauseFlag(isPaused);
        if (isPaused) bCanResume = false;
        isPausedSounds(isPaused);
    }

    /// <summary>Continues the run when the countdown after a pause or a revive is over.</summary>
    public void countDownChange()
    {
        if (bCanResume) ResumeRun();
        if (bUseKey) ReviveHero();
    }

    private void ResumeRun()
    {
        SetRunPaused(false);
        bCanResume = false;
        ShiftTimersByPause(GameTime - QEL_Constants.fPauseScreenStrtTime);
        ShowRunScreen(); // uses the timers, so they have to be corrected first
        SlowDownBeforeObstacle(); // otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause

        QEL_GameView.audioclipstartTime = QEL_Constants.fPauseScreenStrtTime;
        if (QEL_GameView.IsExplainingMap)
        {
            QEL_GameView.fBringBack_Demo__TaptoContinue_StartTime = GameTime;
            QEL_GameView.freezeGame(true);
        }
    }

    /// <summary>Shifts all timers of the run by the length of a pause, so that the pause doesn't count.</summary>
    internal void ShiftTimersByPause(float pauseSeconds)
    {
        ShiftRunTimers(pauseSeconds);
        ShiftKickAndThrowTimers(pauseSeconds);
        PlayerObj.ShiftPlacementTimers(pauseSeconds);
        QEL_AIPlayer.AI_Player?.Get<QEL_AIPlayer>()?.ShiftTimers(pauseSeconds);
        if (bSplPowersActivated) ShiftPowerUpTimers(pauseSeconds);
    }

    private void ShiftRunTimers(float pauseSeconds)
    {
        if (bReduceAlpha) QEL_Constants.useKeyLifeStartTime += pauseSeconds;
        RunStartTime += pauseSeconds;
    }

    // Shifts the timers of the active power-ups, and of the icons that show their remaining time.
    private void ShiftPowerUpTimers(float pauseSeconds)
    {
        if (bMagnet) QEL_Constants.fMagnetPowerStartTime += pauseSeconds;
        if (bCoin_2x) QEL_Constants.fCoin_2x_StartTime += pauseSeconds;
        if (bCoin_3x) QEL_Constants.fCoin_3x_StartTime += pauseSeconds;
        if (bInvisibleMode) QEL_Constants.fInvisbleMode_StartTime += pauseSeconds;
        if (bSpdInc) QEL_Constants.fSpdInc_StartTime += pauseSeconds;
        if (bSpdDec) QEL_Constants.fSpdDec_StartTime += pauseSeconds;
        foreach (QEL_DisplayProperties powerUpIcon in QEL_GameView.pQelDispProp)
            powerUpIcon.fStrtTime = (SplPowerId)powerUpIcon.ID switch
            {
                SplPowerId.Magnet => QEL_Constants.fMagnetPowerStartTime,
                SplPowerId.DoubleCoins => QEL_Constants.fCoin_2x_StartTime,
                SplPowerId.TripleCoins => QEL_Constants.fCoin_3x_StartTime,
                SplPowerId.Shield => QEL_Constants.fInvisbleMode_StartTime,
                SplPowerId.SpeedUp => QEL_Constants.fSpdInc_StartTime,
                SplPowerId.SpeedDown => QEL_Constants.fSpdDec_StartTime,
                _ => powerUpIcon.fStrtTime,
            };
    }

    private void ReviveHero()
    {
        ContinueAfterRevive();
        StartHeroAndRobber();
        if (isAIplayerAvailable) QEL_AIPlayer.pAIPlayerAnimController?.AIHeroAnimator!.Play("Running");
        NxtPathSelectionWhileUsing_UseKey();

        QEL_Constants.useKeyLifeStartTime = GameTime;
        bReduceAlpha = true;
        float offerSeconds = GameTime - QEL_Constants.fSurviveScreenStrtTime;
        QEL_GameView.audioclipstartTime += offerSeconds;
        bUseKey = false;
        RequestedAction = collidedWithPathEndGate ? Swipe_Right : NoAction;
        bCanResume = false;
        if (Hero_Shadow is { } shadow) shadow.IsActive = true;
        if (bHasPicked_BBitem && BB_CollectionItem is { IsDestroyed: false } item) item.IsActive = true;
        PlayerObj.Energy = PlayerObj.Energy.AfterRevive;

        float pauseSeconds = offerSeconds + MathF.Floor(GameTime - QEL_Constants.fUseKeyCountDownStrtTime);
        RunStartTime += pauseSeconds;
        if (IsInMission && !IsInRace) QEL_Constants.fWF_OriginalCharPlacedTime += pauseSeconds; // in a race, letters appear by distance instead of time
        ShowRunScreen();
    }

    /// <summary>Lets the hero and the robber run from a standstill, after a mission dialog or a revive.</summary>
    private void StartHeroAndRobber()
    {
        StartRunningAnimation();
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        AnimationSpeedCalc(); // otherwise the hero's first step would be animated at full speed
        if (isAIplayerAvailable && QEL_AIPlayer.pAIPlayerAnimController is not null)
            QEL_AIPlayer.AnimationState = Human_Animation_Types.Human_Anim_Running;
    }

    private static void StartRunningAnimation()
    {
        BodyAnimator.Play("IdleToRun", 0, 0.35f);
        AnimationState = Human_Animation_Types.Human_Anim_Running;
    }

    private void ShowRunScreen()
    {
        bool isTutorial = IsInLesson && nMissionID < nTutorialLevelCount - 1;
        QEL_GameView.setScreenMode(isTutorial ? ScreenModes.Screen_Tutorial : ScreenModes.Screen_GameScreen);
    }
}
