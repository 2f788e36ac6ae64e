using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What follows a loss: the hero has crashed, or the rules have ended the run. The player can revive him with a key or by watching a video.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Whether a run is lost but not counted yet, because the hero is still falling or can still
    /// be revived. A lesson starts again instead of being counted.
    /// </summary>
    private bool IsLossUncounted => Phase == RunPhase.Lost && !Racing && !Kind.IsTutorial && (CurrentScreen is Screen_GameScreen or Screen_None || IsReviveOffered);

    private static bool IsReviveOffered => QEL_GameView.ScreenInfo.OffersKey;

    private void finishFailure()
    {
        if (State == Human_Anim_Pit && !bUseKey) sinkIntoPit();
        // The hero's last animation may still play behind the result. Its end must not end the run a second time.
        bool undecided = CurrentScreen is Screen_None or Screen_Tutorial;
        if (undecided && !bLevelUp && IsFinalAnimationOver && !QEL_GameView.bOutOfEnergyTextAlert && !bUseKey) offerRevive();
        else if (bUseKey) return;
        else if (CurrentScreen == Screen_SurviveScreen && IsFinalAnimationOver && Now - QEL_Constants.useKeyLifeStartTime > QEL_Constants.useKeyTotLifeTime)
            QEL_GameView.surviveCloseButEvents();
        else if (bLevelFailed) goToResult();
    }

    private void sinkIntoPit()
    {
        player.LocalScale = QEL_PathInfo.ScaleDownObject(player.LocalScale, new(QEL_Constants.HeroMinimumScale), 0.5f);
        ScaleDownObjectHeight();
    }

    private void offerRevive()
    {
        if (Kind.IsTutorial)
        {
            countFailure();
            QEL_GameView.mission_ButtonEvents(nMissionID);
            playSound(SoundIdx.Sound_PowerPick);
        }
        else if (!bMissionManualEnding && IsReviveWorthwhile)
        {
            QEL_GameView.setScreenMode(Screen_SurviveScreen);
            QEL_Constants.useKeyLifeStartTime = QEL_Constants.fSurviveScreenStrtTime = Now;
            QEL_GameView.fSaveMeTextFillingCurTime = 0;
        }
        else QEL_GameView.surviveCloseButEvents();
        removeCoinAnimationDatas();
    }

    // Whether a revive is worth a key. With only a few seconds left the player would waste it.
    private bool IsReviveWorthwhile => Racing ? RaceSecondsLeft > 5 : IsChase || Mission switch
    {
        MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere => QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        MissionTypes.MT_Catching => pMissionData.nCatchingInnerItemType != (int)CatchingModeTypes.CT_Time || QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        _ => true,
    };

    private void goToResult()
    {
        markLossCounted();
        if (Racing) endRace(IsChase ? nScore_Current : -1, failed: true);
        else
        {
            QEL_GameView.show(QEL_GameView.SaveMeAlertCanvas, false);
            bool newRobber = IsChase && !InDailyChallenge && pQEL_CaughtDet.Take(nAIPlayerIndex).Any(static robber => robber.nCaughtCount == 1);
            if (newRobber && isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            countLoss();
            if (!OnMission)
            {
                QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nAIPlayerIndex, 0, nHigh_Score_Chase, 0);
                post_Analytics_EndlessRun(nAIPlayerIndex);
            }
            QEL_GameView.setScreenMode(Screen_GameOverScreen);
        }
        closeRun();
        _AudioSource2.Stop();
    }

    private void countLoss() => QEL_Preference.getInstance().SaveTogether(() =>
    {
        HighScore_calc();
        if (!InDailyChallenge) canDecrease_Life();
        if (OnMission) countFailure();
    });

    // Each failure makes a level that has never been won easier. A daily challenge has a number too, but it isn't the number of a level.
    private void countFailure()
    {
        if (!OnMap || pMissionData.nLevelStarCount != -1) return;
        pMissionData.nRetryCount++;
        Save_LevelData(nMissionID, 1, pMissionData, true);
    }
}
