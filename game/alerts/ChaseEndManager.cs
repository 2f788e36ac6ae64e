using Engine;

namespace Game;

/// <summary>The result screen of a chase. It shows distance, score and coins, and has buttons to continue.</summary>
public sealed partial class ChaseEndManager : Component
{
    /// <summary>Whether new leaderboards have arrived from the server that aren't displayed yet.</summary>
    public static bool OneTimecall;

    public static Text? Chs_DistanceNumber, Chs_HighScrCntTxt;

    private ScoreAnimation scoreAnimation = null!;
    private RunCoinsDisplay runCoinsDisplay = null!;
    private SceneObject newRecordLabel = null!;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>
    /// Whether the score of this chase is the player's highest. Always false for the first chase, because there is no score to compare with.
    /// </summary>
    internal static bool IsBestScore => Hero.nChaseTotAttemps > 1 && Hero.nScore_Current > 0 && Hero.nScore_Current >= Hero.nHigh_Score_Chase;

    public override void OnCreated()
    {
        Chs_DistanceNumber = Object.GetWidget<Text>("Plate/DistanceCountTxt");
        scoreAnimation = new(Object.GetWidget<Text>("ScoreCountTxt"));
        runCoinsDisplay = new(Object);
        Chs_HighScrCntTxt = Object.GetWidget<Text>("RetryBtn/ScoreCnt");
        newRecordLabel = Object.GetWidget("Record");
        CreateResultLists();
    }

    public override void OnShown()
    {
        newRecordLabel.IsActive = false;
        if (!QEL_GameView.Inst_Canvas) return;

        QEL_GameView.ReportScoreAndRequestLeaderboards(GameModeType.GMT_EndlessRun, Hero.nHigh_Score_Chase, "chsEnd_");
        OpenRandomTab();
        Hero.StopEnvironmentSound();
        QEL_GameView.DrawBehindFigure(Object);
        scoreAnimation.Restart();
        Chs_DistanceNumber!.Value = $"{(int)Hero.PlayerObj.fTotDistTraveled}";
        draw_GameOverHighScore();
        runCoinsDisplay.Update();
        CallAfter(ScoreAnimation.DurationSeconds, SuggestUpgrade);
    }

    public override void OnHidden() => CancelAllCalls();

    private void SuggestUpgrade()
    {
        if (QEL_GameView.CanOpenDialog) QEL_GameView.ShowGameOverTypeInappAlert();
    }

    public override void FrameStep()
    {
        if (!IsScheduled(nameof(SuggestUpgrade))) QEL_GameView.AnnounceNextAchievement();
        draw_ChaseGameOverScreen();
        scoreCalcAnim();
        draw_KeyCoinLife_Datas();
    }

    public void draw_GameOverHighScore() => Chs_HighScrCntTxt!.Value = $"{Hero.nHigh_Score_Chase}";
    public void draw_ChaseGameOverScreen() => Alt_gameOverScrollDataSel();
    public void draw_KeyCoinLife_Datas() => runCoinsDisplay.Update();

    public void scoreCalcAnim()
    {
        scoreAnimation.Update(Hero.nScore_Current);
        if (scoreAnimation.Progress >= 1) newRecordLabel.IsActive = IsBestScore;
    }

    // ---- Buttons

    public void LevelUpHomeBtn()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.homeScreenButtonEvents();
    }

    public void LevelUpRetryBtn()
    {
        Hero.PlayClickSound();
        if (QEL_Hero.IsInDailyChallenge) RestartMission(QEL_GameView.nDailyChallengeCurIndex);
        else if (Hero.FailureCostsLife && !QEL_GameView.canPlayGameUsingLife())
        {
            QEL_GameView.NoMoLiveAlertScreen();
            return;
        }
        else if (Hero.IsInMission) RestartMission(Hero.nMissionID);
        else
        {
            Hero.Chase_RobbScene_DataSel();
            QEL_GameView.Chase_ButtonEvents();
            QEL_GameView.nChaseRetryCountOnEveryLaunch++;
        }
        Object.IsActive = false;
    }

    private static void RestartMission(int missionIndex)
    {
        Hero.bRestart = true;
        QEL_GameView.mission_ButtonEvents(missionIndex);
    }

    public void AllShareEvent() => QEL_GameView.OpenDialog(QEL_GameView.AllShareAlert);

    public void WatchVideoBtnEvent()
    {
        Hero.PlayClickSound();
        RunCoinsDisplay.PlayCoinDoublingVideo();
        if (Hero.nCoinWatchVideoHandAnim != 0) return;
        Hero.nCoinWatchVideoHandAnim = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_CoinWatchvideo_HandAnim, 1);
    }
}
