using Engine;
using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// Lost runs. The player can revive the hero with a key or by watching a video.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Whether a lost run still has to be saved, because the hero is falling or can be revived. Lessons aren't saved, because they restart by
    /// themselves.
    /// </summary>
    private bool IsLossUnsaved =>
        Phase == RunPhase.Lost && !IsInRace && !CurrentRunKind.IsTutorial && (CurrentScreen is Screen_GameScreen or Screen_None || IsReviveOffered);

    private static bool IsReviveOffered => QEL_GameView.CurrentScreenProperties.OffersReviveForKey;

    private void UpdateLoss()
    {
        if (CurrentRunKind.IsTutorial) Crossfade.ScreenMayChange = true; // a lesson restarts without another screen in between
        if (AnimationState == Human_Anim_Pit && !bUseKey) SinkIntoPit();
        // The hero's last animation can end after the result is shown. Don't offer a revive then.
        bool isResultPending = CurrentScreen is Screen_None or Screen_Tutorial;
        if (isResultPending && !bLevelUp && IsFinalAnimationOver && !QEL_GameView.bOutOfEnergyTextAlert && !bUseKey) OfferRevive();
        else if (bUseKey) return;
        else if (CurrentScreen == Screen_SurviveScreen && IsFinalAnimationOver
            && GameTime - QEL_Constants.useKeyLifeStartTime > QEL_Constants.useKeyTotLifeTime)
            QEL_GameView.surviveCloseButEvents();
        else if (bLevelFailed) ShowLossResult();
    }

    private void SinkIntoPit()
    {
        player.LocalScale = QEL_PathInfo.ScaleDownObject(player.LocalScale, new(QEL_Constants.HeroMinimumScale), 0.5f);
        ScaleDownObjectHeight();
    }

    private void OfferRevive()
    {
        if (CurrentRunKind.IsTutorial)
        {
            SaveFailedAttempt();
            Crossfade.BeginFade();
            QEL_GameView.mission_ButtonEvents(nMissionID);
            playSound(SoundIdx.Sound_PowerPick);
        }
        else if (!bMissionManualEnding && IsReviveWorthwhile)
        {
            QEL_GameView.setScreenMode(Screen_SurviveScreen);
            QEL_Constants.useKeyLifeStartTime = QEL_Constants.fSurviveScreenStrtTime = GameTime;
            QEL_GameView.fSaveMeTextFillingCurTime = 0;
        }
        else QEL_GameView.surviveCloseButEvents();
        removeCoinAnimationDatas();
    }

    // Whether enough time is left after a revive. With a few seconds left, the player would waste a key.
    private bool IsReviveWorthwhile => IsInRace ? RaceSecondsLeft > 5 : IsInChase || CurrentMissionType switch
    {
        MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere => QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        MissionTypes.MT_Catching => pMissionData.nCatchingInnerItemType != (int)CatchingModeTypes.CT_Time || QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        _ => true,
    };

    private void ShowLossResult()
    {
        MarkLossResultShown();
        if (IsInRace) EndRaceRun(IsInChase ? nScore_Current : -1, hasFailed: true);
        else
        {
            QEL_GameView.SetVisible(QEL_GameView.SaveMeAlertCanvas, false);
            bool hasCaughtNewRobber = IsInChase && !IsInDailyChallenge && pQEL_CaughtDet.Take(nAIPlayerIndex).Any(static robber => robber.nCaughtCount == 1);
            if (hasCaughtNewRobber && isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            SaveLoss();
            if (!IsInMission)
            {
                QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nAIPlayerIndex, 0, nHigh_Score_Chase, 0);
                post_Analytics_EndlessRun(nAIPlayerIndex);
            }
            QEL_GameView.setScreenMode(Screen_GameOverScreen);
        }
        ClearStreetsAfterRun();
        _AudioSource2.Stop();
    }

    private void SaveLoss() => QEL_Preference.getInstance().SaveTogether(() =>
    {
        HighScore_calc();
        canDecrease_Life();
        if (IsInMission) SaveFailedAttempt();
    });

    // Counts the failed runs of a level, because a level that was never won becomes easier. Daily challenges aren't counted.
    private void SaveFailedAttempt()
    {
        if (!IsInMapLevel || pMissionData.nLevelStarCount != -1) return;
        pMissionData.nRetryCount++;
        Save_LevelData(nMissionID, 1, pMissionData, true);
    }
}
