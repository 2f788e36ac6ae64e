using static Game.Touch_Swipe_Action;

namespace Game;

// Pauses a run, also while a hint or an offer is shown, and continues it afterwards.
public sealed partial class QEL_Hero
{
    /// <summary>Stops the run together with its sounds, or continues it.</summary>
    internal void setPaused(bool held)
    {
        setPauseFlag(held);
        if (held) bCanResume = false;
        isPausedSounds(held);
    }

    /// <summary>Continues the run after a pause or a revive. Called when the countdown (3-2-1) is over.</summary>
    public void countDownChange()
    {
        if (bCanResume) resume();
        if (bUseKey) revive();
    }

    private void resume()
    {
        setPaused(false);
        bCanResume = false;
        shiftTimers(Now - QEL_Constants.fPauseScreenStrtTime);
        showRunScreen(); // uses the timers, so they have to be corrected first
        slowDownForGesture(); // otherwise the next frame would have normal speed, and the hero would come closer to the obstacle with each pause

        QEL_GameView.audioclipstartTime = QEL_Constants.fPauseScreenStrtTime;
        if (QEL_GameView.IsExplainingMap)
        {
            QEL_GameView.fBringBack_Demo__TaptoContinue_StartTime = Now;
            QEL_GameView.freezeGame(true);
        }
    }

    /// <summary>Adds the length of a pause to all stored times of the run, so that the pause doesn't count.</summary>
    internal void shiftTimers(float pauseLength)
    {
        shiftRunTimers(pauseLength);
        shiftActionTimers(pauseLength);
        PlayerObj.shiftPlacementTimers(pauseLength);
        QEL_AIPlayer.AI_Player?.Get<QEL_AIPlayer>()?.shiftTimers(pauseLength);
        if (bSplPowersActivated) shiftPowerTimers(pauseLength);
    }

    private void shiftRunTimers(float pauseLength)
    {
        if (bReduceAlpha) QEL_Constants.useKeyLifeStartTime += pauseLength;
        if (OnMission) dMissionStrtTime += pauseLength;
        else dChaseModeStrtTime += pauseLength;
    }

    // Also corrects the start times of the icons that show how long each active power-up still lasts.
    private void shiftPowerTimers(float pauseLength)
    {
        if (bMagnet) QEL_Constants.fMagnetPowerStartTime += pauseLength;
        if (bCoin_2x) QEL_Constants.fCoin_2x_StartTime += pauseLength;
        if (bCoin_3x) QEL_Constants.fCoin_3x_StartTime += pauseLength;
        if (bInvisibleMode) QEL_Constants.fInvisbleMode_StartTime += pauseLength;
        if (bSpdInc) QEL_Constants.fSpdInc_StartTime += pauseLength;
        if (bSpdDec) QEL_Constants.fSpdDec_StartTime += pauseLength;
        foreach (QEL_DisplayProperties slot in QEL_GameView.pQelDispProp)
            slot.fStrtTime = (SplPowerId)slot.ID switch
            {
                SplPowerId.Magnet => QEL_Constants.fMagnetPowerStartTime,
                SplPowerId.DoubleCoins => QEL_Constants.fCoin_2x_StartTime,
                SplPowerId.TripleCoins => QEL_Constants.fCoin_3x_StartTime,
                SplPowerId.Shield => QEL_Constants.fInvisbleMode_StartTime,
                SplPowerId.SpeedUp => QEL_Constants.fSpdInc_StartTime,
                SplPowerId.SpeedDown => QEL_Constants.fSpdDec_StartTime,
                _ => slot.fStrtTime,
            };
    }

    private void revive()
    {
        getUp();
        QEL_AnimStatesCntrler.HeroAnimator!.Play("IdleToRun", 0, 0.35f);
        State = Human_Animation_Types.Human_Anim_Running;
        if (isAIplayerAvailable && QEL_AIPlayer.pAIPlayerAnimController is { } robber)
        {
            robber.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
            robber.AIHeroAnimator!.Play("Running");
        }
        NxtPathSelectionWhileUsing_UseKey();

        QEL_Constants.useKeyLifeStartTime = Now;
        bReduceAlpha = true;
        float waited = Now - QEL_Constants.fSurviveScreenStrtTime;
        QEL_GameView.audioclipstartTime += waited;
        bUseKey = false;
        RequestedAction = collidedWithPathEndGate ? Swipe_Right : None;
        bCanResume = false;
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        AnimationSpeedCalc(); // otherwise the hero's first step would be animated at full speed
        if (Hero_Shadow is { } shadow) shadow.IsActive = true;
        if (bHasPicked_BBitem && BB_CollectionItem is { IsDestroyed: false } item) item.IsActive = true;
        energy = energy.AfterRevive;

        float pauseLength = waited + MathF.Floor(Now - QEL_Constants.fUseKeyCountDownStrtTime);
        if (OnMission)
        {
            dMissionStrtTime += pauseLength;
            if (!Racing) QEL_Constants.fWF_OriginalCharPlacedTime += pauseLength; // in a race, letters appear by distance instead of time
        }
        else dChaseModeStrtTime += pauseLength;
        showRunScreen();
    }

    private void showRunScreen()
    {
        bool tutorial = InLesson && nMissionID < nTutorialLevelCount - 1;
        QEL_GameView.setScreenMode(tutorial ? ScreenModes.Screen_Tutorial : ScreenModes.Screen_GameScreen);
    }
}
