using Engine;
using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

// Lost runs. The player can revive the hero with a key or by watching a video.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Whether a lost run still has to be saved, because the hero is falling or can be revived. Lessons aren't saved, because they restart by
    /// themselves.
    /// </summary>
    private bool IsLossUnsaved =>
        Phase == RunPhase.Lost && !IsInRace && !CurrentRunKind.IsTutorial && (CurrentScreen is InRun or None || IsReviveOffered);

    private static bool IsReviveOffered => QEL_GameView.CurrentScreenProperties.OffersReviveForKey;

    private void UpdateLoss()
    {
        if (CurrentRunKind.IsTutorial) Crossfade.ScreenMayChange = true; // a lesson restarts without another screen in between
        if (AnimationState == FallingIntoPit && !IsReviving) SinkIntoPit();
        // The hero's last animation can end after the result is shown. Don't offer a revive then.
        bool isResultPending = CurrentScreen is None or InLesson;
        if (isResultPending && !IsRobberCaught && IsFinalAnimationOver && !QEL_GameView.IsLossReasonShown && !IsReviving) OfferRevive();
        else if (IsReviving) return;
        else if (CurrentScreen == Revive && IsFinalAnimationOver
            && GameTime - ReviveTimerStartTime > ReviveTimerSeconds)
            QEL_GameView.EndRunWithoutRevive();
        else if (IsLossFinal) ShowLossResult();
    }

    private void SinkIntoPit()
    {
        Model.LocalScale = QEL_PathInfo.ShrinkTowards(Model.LocalScale, new(QEL_Constants.HeroMinimumScale), 0.5f);
        LowerIntoPit();
    }

    private void OfferRevive()
    {
        if (CurrentRunKind.IsTutorial)
        {
            SaveFailedAttempt();
            Crossfade.BeginFade();
            QEL_GameView.StartMission(LevelIndex);
            PlaySound(SoundEffect.PowerUp);
        }
        else if (!IsLostByRules && IsReviveWorthwhile)
        {
            QEL_GameView.ChangeScreen(Revive);
            ReviveTimerStartTime = ReviveOfferStartTime = GameTime;
            QEL_GameView.SecondsSinceReviveOffer = 0;
        }
        else QEL_GameView.EndRunWithoutRevive();
        ClearCoinFlights();
    }

    // Whether enough time is left after a revive. With a few seconds left, the player would waste a key.
    private bool IsReviveWorthwhile => IsInRace ? RaceSecondsLeft > 5 : IsInChase || CurrentMissionType switch
    {
        MissionType.Word or MissionType.BringBack => QEL_GameView.MissionSecondsLeft > 2,
        MissionType.Catch => Mission.CatchingMode != CatchingMode.Time || QEL_GameView.MissionSecondsLeft > 2,
        _ => true,
    };

    private void ShowLossResult()
    {
        MarkLossResultShown();
        if (IsInRace) EndRaceRun(IsInChase ? Score : null, hasFailed: true);
        else
        {
            QEL_GameView.SetVisible(QEL_GameView.ReviveDialog, false);
            bool hasCaughtNewRobber = IsInChase && !IsInDailyChallenge && RobberStatistics.Take(RobberIndex).Any(static robber => robber.CatchCount == 1);
            if (hasCaughtNewRobber && IsOnline()) QEL_GameView.Rating.AskAfterChase();
            SaveLoss();
            if (!IsInMission)
            {
                QEL_GameView.RunResultHandler?.Invoke(RobberIndex, 0, ChaseHighScore, 0);
                ReportChase(RobberIndex);
            }
            QEL_GameView.ChangeScreen(GameOver);
        }
        ClearStreetsAfterRun();
        EnvironmentSource.Stop();
    }

    private void SaveLoss() => QEL_Preference.GetInstance().SaveTogether(() =>
    {
        SaveScoreAndCoins();
        TakeLifeForLostRun();
        if (IsInMission) SaveFailedAttempt();
    });

    // Counts the failed runs of a level, because a level that was never won becomes easier. Daily challenges aren't counted.
    private void SaveFailedAttempt()
    {
        if (!IsInMapLevel || Mission.StarCount != -1) return;
        Mission.FailedRunCount++;
        StoreLevel(LevelIndex, Mission, revertsRemoteDifficulty: true);
    }
}
