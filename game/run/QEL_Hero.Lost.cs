using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// He has crashed or may not go on. A key or a film brings him back to his feet.
public sealed partial class QEL_Hero
{
    /// <summary>He has fallen, or is asked whether he goes on: what the run is worth is not counted yet. A lesson begins anew instead.</summary>
    private bool LossAwaitsResult => Phase == RunPhase.Lost && !Racing && !Kind.Teaches && (OnScreen is Screen_GameScreen or Screen_None || KeyIsOffered);

    private static bool KeyIsOffered => QEL_GameView.Sheet.OffersKey;

    private void finishFailure()
    {
        if (State == Human_Anim_Pit && !bUseKey) sinkIntoPit();
        // Behind the result his last motion may still go on, and its end must not end the run again.
        bool undecided = OnScreen is Screen_None or Screen_Tutorial;
        if (undecided && !bLevelUp && MotionIsOver && !QEL_GameView.bOutOfEnergyTextAlert && !bUseKey) offerToGoOn();
        else if (bUseKey) return;
        else if (OnScreen == Screen_SurviveScreen && MotionIsOver && Now - QEL_Constants.useKeyLifeStartTime > QEL_Constants.useKeyTotLifeTime)
            QEL_GameView.surviveCloseButEvents();
        else if (bLevelFailed) goToResult();
    }

    private void sinkIntoPit()
    {
        player.LocalScale = QEL_PathInfo.ScaleDownObject(player.LocalScale, new(QEL_Constants.HeroMinimumScale), 0.5f);
        ScaleDownObjectHeight();
    }

    private void offerToGoOn()
    {
        if (Kind.Teaches)
        {
            countFailure();
            QEL_GameView.mission_ButtonEvents(nMissionID);
            playSound(SoundIdx.Sound_PowerPick);
        }
        else if (!bMissionManualEnding && WorthGoingOn)
        {
            QEL_GameView.setScreenMode(Screen_SurviveScreen);
            QEL_Constants.useKeyLifeStartTime = QEL_Constants.fSurviveScreenStrtTime = Now;
            QEL_GameView.fSaveMeTextFillingCurTime = 0;
        }
        else QEL_GameView.surviveCloseButEvents();
        removeCoinAnimationDatas();
    }

    // With two seconds left a key would be wasted.
    private bool WorthGoingOn => Racing ? SecondsOfRaceLeft > 5 : Chasing || Mission switch
    {
        MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere => QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        MissionTypes.MT_Catching => pMissionData.nCatchingInnerItemType != (int)CatchingModeTypes.CT_Time || QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        _ => true,
    };

    private void goToResult()
    {
        settleLoss();
        if (Racing) endRace(Chasing ? nScore_Current : -1, failed: true);
        else
        {
            QEL_GameView.show(QEL_GameView.SaveMeAlertCanvas, false);
            bool newRobber = Chasing && !InDailyChallenge && pQEL_CaughtDet.Take(nAIPlayerIndex).Any(static robber => robber.nCaughtCount == 1);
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

    // A level that has never been won gets easier with the failures. The number of a daily challenge is no level's.
    private void countFailure()
    {
        if (!OnMap || pMissionData.nLevelStarCount != -1) return;
        pMissionData.nRetryCount++;
        Save_LevelData(nMissionID, 1, pMissionData, true);
    }
}
