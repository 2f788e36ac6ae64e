using System.Numerics;
using Engine;

namespace Game;

// Where a street ends for good, and how a run goes on after a pause or a revive.
public sealed partial class QEL_Hero
{
    /// <summary>One frame beyond the end of a street that leads nowhere. True when he has run out.</summary>
    public bool HeroMovingInDeadEnds()
    {
        (Vector3 end, Vector3 ahead) = streetEnd();
        runStraightOn(ahead);
        if (QEL_PathInfo.isTargetReached(end, PlayerCurPos, end + ahead * RunOut(PlayerObj.currentPathIndex))) return true;

        player.Position = nextExpectedPos;
        PlayerprevPos = PlayerCurPos;
        return false;
    }

    private float RunOut(int path) => path switch
    {
        >= 40 => 0.8f,
        >= 30 => 1,
        16 or 17 when gate1 is not { Shown: true } => 1,
        _ => 1.7f,
    };

    private (Vector3 End, Vector3 Ahead) streetEnd() => (PlayerObj.RememberedEnd, PlayerObj.WayToEnd);

    private void runStraightOn(Vector3 ahead) => setCurvePoint(PlayerCurPos + ahead * PlayerObj.speed * Clock.Frame);

    /// <summary>Who crashed beyond a street's end starts again from its last point, in his lane.</summary>
    internal void returnToStreetEnd()
    {
        (Vector3 end, Vector3 ahead) = streetEnd();
        PlayerprevPos = end - ahead;
        setCurvePoint(end);
        player.Position = nextExpectedPos;
    }

    /// <summary>After a revive at a street's end he goes on towards the robber.</summary>
    public void NxtPathSelectionWhileUsing_UseKey()
    {
        if (PlayerObj.bTotalTarReached)
        {
            nUserInput = selectpathNearToAI();
            PlayerObj.RememberEnd();
            returnToStreetEnd();
            bNxtPathAvail = PlayerObj.GoOn(nUserInput, true);
            if (bNxtPathAvail) PlayerObj.bMovingFinishdInPath = true;
            nUserInput = 0;
        }
        if (playerCollisionStates == (int)Collision_Based_Anim_Type.Collision_Type_Pit) player.LocalScale = Vector3.One;
    }

    /// <summary>The end of the 3-2-1: the run goes on, and its clocks move on by the time it stood.</summary>
    public void countDownChange()
    {
        if (bCanResume) resume();
        if (bUseKey) revive();
    }

    private void resume()
    {
        bPauseButton = bCanResume = false;
        holdFigures(false);
        showRunScreen();

        float lost = Now - QEL_Constants.fPauseScreenStrtTime;
        delayClocks(lost);

        PlayerObj.PauseSingleLaneAnimation(false);
        isPausedSounds(false);
        QEL_GameView.audioclipstartTime = QEL_Constants.fPauseScreenStrtTime;
        if (OnMap && nMissionID == 13 && QEL_GameView.bBringBackDemoTapToContinueAlert)
        {
            QEL_GameView.fBringBack_Demo__TaptoContinue_StartTime = Now;
            QEL_GameView.freezeGame(true);
        }
    }

    /// <summary>The moments that a run remembers move on by the time it stood: a line a subject.</summary>
    internal void delayClocks(float lost)
    {
        delayRun(lost);
        delayPlacement(lost);
        if (bSplPowersActivated) delayPowers(lost);
    }

    private void delayRun(float lost)
    {
        if (bReduceAlpha) QEL_Constants.useKeyLifeStartTime += lost;
        if (OnMission) dMissionStrtTime += lost;
        else dChaseModeStrtTime += lost;
    }

    private void delayPlacement(float lost)
    {
        if (OnMission) QEL_Constants.fWF_OriginalCharPlacedTime += lost;
        else QEL_Constants.splPowers_Chase_LastPlacedTime += lost;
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
        QEL_AnimStatesCntrler.nGameOverAnimFinshd = 0;
        bGameOver = false;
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
        nUserInput = collidedWithPathEndGate ? 2 : 0;
        bPauseButton = bCanResume = false;
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        AnimationSpeedCalc(); // or his first step would be one at full speed
        showRunScreen();
        if (Hero_Shadow is { } shadow) shadow.Active = true;
        if (bHasPicked_BBitem && BB_CollectionItem is { Gone: false } item) item.Active = true;
        if (PlayerObj.nEnergyMeter <= 0) PlayerObj.nEnergyMeter += 0.2f;

        float lost = stood + MathF.Floor(Now - QEL_Constants.fUseKeyCountDownStrtTime);
        if (OnMission)
        {
            dMissionStrtTime += lost;
            QEL_Constants.fWF_OriginalCharPlacedTime += lost;
        }
        else dChaseModeStrtTime += lost;
    }

    private void showRunScreen()
    {
        bool tutorial = InLesson && nMissionID < nTutorialLevelCount - 1;
        QEL_GameView.setScreenMode((int)(tutorial ? ScreenModes.Screen_Tutorial : ScreenModes.Screen_GameScreen));
    }

    /// <summary>Holds hero, robber and surprise character in their pose, or lets them go on.</summary>
    internal void holdFigures(bool held)
    {
        if (QEL_AnimStatesCntrler.HeroAnimator is { } hero) hero.Held = held;
        if (isAIplayerAvailable && QEL_AIPlayer.pAIPlayerAnimController?.AIHeroAnimator is { } robber) robber.Held = held;
        if (isSurpriseAiAvailable && QEL_SurpriseAIplayer.surpriseAIAnimController is { } surprise) surprise.Held = held;
    }

    /// <summary>A lane change at a dead end, towards the middle or the other side.</summary>
    public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
    {
        float d = PlayerObj.fTotalOffsetDeviation, c = PlayerObj.fCenterOffset, from = offset_Laneoffset;
        (int Shift, float From, float To)? change = (userInputVal, Lane(from), Lane(offset)) switch
        {
            (1, -1, 1) => (1, 0, d),
            (1, -1, 0) => (1, -d, c),
            (1, 0, 1) => (1, c, d),
            (1, 0, 0) or (2, 0, 0) => (0, c, c),
            (1, 1, 1) => (0, d, d),
            (1, 1, 0) or (2, 1, 0) => (-1, d, c),
            (2, -1, -1) => (0, -d, -d),
            (2, -1, 0) => (1, -d, c),
            (2, 0, -1) => (-1, -d, -d),
            (2, 1, -1) => (-1, d, -d),
            _ => null,
        };
        if (change is not { } to) return;
        playSound((int)SoundIdx.Sound_Swipe, 0.8f, false, false);
        (bLeftLaneShift, bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
        (fprevOffet, fDestinationLaneOffset) = (to.From, to.To);

        int? Lane(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
    }

    public bool bHasPicked_BBitem;
    public SceneObject? BB_CollectionItem;
}
