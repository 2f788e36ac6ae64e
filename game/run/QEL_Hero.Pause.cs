using static Game.Touch_Swipe_Action;

namespace Game;

// A run stands still for a pause, a hint or an offer, and goes on from there.
public sealed partial class QEL_Hero
{
    /// <summary>Holds the run with its sounds, or lets it go on.</summary>
    internal void hold(bool held)
    {
        stop(held);
        if (held) bCanResume = false;
        isPausedSounds(held);
    }

    /// <summary>The end of the 3-2-1: the run goes on, and its clocks move on by the time it stood.</summary>
    public void countDownChange()
    {
        if (bCanResume) resume();
        if (bUseKey) revive();
    }

    private void resume()
    {
        hold(false);
        bCanResume = false;
        delayClocks(Now - QEL_Constants.fPauseScreenStrtTime);
        showRunScreen(); // with its clocks set right
        waitForGesture(); // or each pause would bring him a step nearer to what he waits for

        QEL_GameView.audioclipstartTime = QEL_Constants.fPauseScreenStrtTime;
        if (QEL_GameView.ExplainsBringBack)
        {
            QEL_GameView.fBringBack_Demo__TaptoContinue_StartTime = Now;
            QEL_GameView.freezeGame(true);
        }
    }

    /// <summary>The moments that a run remembers move on by the time it stood: a line a subject.</summary>
    internal void delayClocks(float lost)
    {
        delayRun(lost);
        delayActions(lost);
        PlayerObj.delayPlacement(lost);
        QEL_AIPlayer.AI_Player?.Get<QEL_AIPlayer>()?.delayRobber(lost);
        if (bSplPowersActivated) delayPowers(lost);
    }

    private void delayRun(float lost)
    {
        if (bReduceAlpha) QEL_Constants.useKeyLifeStartTime += lost;
        if (OnMission) dMissionStrtTime += lost;
        else dChaseModeStrtTime += lost;
    }

    // Each running power keeps the seconds it had left, and so does its picture on the screen.
    private void delayPowers(float lost)
    {
        if (bMagnet) QEL_Constants.fMagnetPowerStartTime += lost;
        if (bCoin_2x) QEL_Constants.fCoin_2x_StartTime += lost;
        if (bCoin_3x) QEL_Constants.fCoin_3x_StartTime += lost;
        if (bInvisibleMode) QEL_Constants.fInvisbleMode_StartTime += lost;
        if (bSpdInc) QEL_Constants.fSpdInc_StartTime += lost;
        if (bSpdDec) QEL_Constants.fSpdDec_StartTime += lost;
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
        float stood = Now - QEL_Constants.fSurviveScreenStrtTime;
        QEL_GameView.audioclipstartTime += stood;
        bUseKey = false;
        Asked = collidedWithPathEndGate ? Swipe_Right : None;
        bCanResume = false;
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        AnimationSpeedCalc(); // or his first step would be one at full speed
        if (Hero_Shadow is { } shadow) shadow.Active = true;
        if (bHasPicked_BBitem && BB_CollectionItem is { Gone: false } item) item.Active = true;
        energy = energy.GotUp;

        float lost = stood + MathF.Floor(Now - QEL_Constants.fUseKeyCountDownStrtTime);
        if (OnMission)
        {
            dMissionStrtTime += lost;
            if (!Racing) QEL_Constants.fWF_OriginalCharPlacedTime += lost; // there letters come by the way run
        }
        else dChaseModeStrtTime += lost;
        showRunScreen();
    }

    private void showRunScreen()
    {
        bool tutorial = InLesson && nMissionID < nTutorialLevelCount - 1;
        QEL_GameView.setScreenMode(tutorial ? ScreenModes.Screen_Tutorial : ScreenModes.Screen_GameScreen);
    }
}
