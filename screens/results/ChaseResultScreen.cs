/*
 * Shows the outcome of a chase and leads on to the next run. OnCreated looks up the widgets once;
 * OnOpened then resets what the last chase left behind, reports the score, opens a leaderboard tab
 * and schedules an upgrade suggestion. From then on, FrameStep refreshes the leaderboards, the
 * counting score and the coins until OnClosed cancels the pending calls.
 */
using Engine;

namespace Game;

/// <summary>The result screen of a chase. It shows distance, score and coins, and has buttons to continue.</summary>
public sealed partial class ChaseResultScreen : PanelComponent
{
    private Text distanceText = null!, highScoreText = null!;

    private ScoreAnimation scoreAnimation = null!;
    private RunCoinsDisplay runCoinsDisplay = null!;
    private SceneObject newRecordLabel = null!;
    private ScheduledCall? scheduledUpgradeSuggestion;

    /// <summary>
    /// Whether the score of this chase is the player's highest. Always false for the first chase, because there is no score to compare with.
    /// </summary>
    internal static bool IsNewBestScore =>
        Profile.Records.ChaseCount > 1 && Run.Score.Points > 0 && Run.Score.Points >= Profile.Records.ChaseHighScore;

    public override void OnCreated()
    {
        distanceText = Object.GetWidget<Text>("Plate/DistanceCountTxt");
        scoreAnimation = new(Object.GetWidget<Text>("ScoreCountTxt"), Sounds);
        runCoinsDisplay = new(Object, Online.CoinDoubling);
        highScoreText = Object.GetWidget<Text>("RetryBtn/ScoreCnt");
        newRecordLabel = Object.GetWidget("Record");
        CreateResultLists();
    }

    protected override void OnOpened()
    {
        // The label may still be visible from an earlier chase. UpdateScoreAnimation shows it
        // again once the score has finished counting.
        newRecordLabel.IsActive = false;
        Online.ReportScoreAndRequestLeaderboards(RunMode.Chase, "chsEnd_");
        OpenRandomTab();
        Sounds.StopEnvironmentSound();
        Screens.ResultScreenCharacters.DrawPanelBehindFigure(Object);
        scoreAnimation.Restart();
        // The cast cuts off the fraction, so a distance of 1234.9 is shown as 1234.
        distanceText.Value = $"{(int)Hero.Path.DistanceRun}";
        ShowHighScore();
        runCoinsDisplay.Update(Run.Score);
        scheduledUpgradeSuggestion = CallAfter(ScoreAnimation.DurationSeconds, SuggestUpgrade);
    }

    protected override void OnClosed() => CancelAllCalls();

    private void SuggestUpgrade()
    {
        if (Screens.CanOpenUnrequestedDialog) Screens.Suggestions.SuggestUpgrade(Run);
    }

    public override void FrameStep()
    {
        // Achievements wait until the scheduled suggestion has had its turn, so that the two don't
        // compete for the screen. The pattern also matches null, when nothing is scheduled.
        if (scheduledUpgradeSuggestion is not { IsPending: true }) Screens.ShowNextAchievement();
        ShowReceivedLeaderboards();
        UpdateScoreAnimation();
        runCoinsDisplay.Update(Run.Score);
    }

    private void ShowHighScore() => highScoreText.Value = $"{Profile.Records.ChaseHighScore}";

    private void UpdateScoreAnimation()
    {
        scoreAnimation.Update(Run.Score.Points);
        // Waits for the end of the count, so that the label doesn't reveal a record early.
        if (scoreAnimation.ProgressFraction >= 1) newRecordLabel.IsActive = IsNewBestScore;
    }

    // ---- Buttons

    public void OpenHomeScreen() => Screens.OpenHomeScreen();

    public void Retry()
    {
        // Without a life, the dialog opens instead of a new run, but only if failing this run can
        // cost a life.
        if (Run.LifeLoss.CanFailureCostLife && !Wallet.Lives.HasLife)
        {
            LivesDialog.Open();
            return;
        }
        if (Run.IsMission) RunStarter.RestartMission();
        else
        {
            Town.ResetHomeSquare(Run);
            RunStarter.StartChase();
            Screens.Suggestions.OnChaseRetried();
        }
    }

    public void InviteFriends() => Screens.InviteDialog.Show();

    public void PlayCoinDoublingVideo()
    {
        Online.CoinDoubling.PlayDoublingVideo();
        SaveData.Set(ScreenConstants.CoinDoublingVideoWatchedKey, 1);
    }
}
