using Engine;
using static Game.GameScreen;

namespace Game;

/// <summary>
/// Shows the screen, the dialog or the display that follows each event of a run. <see cref="RunStarter"/> opens the screens before a run, and
/// <see cref="PauseDialogControl"/> the pause dialog. Each run has its own instance.
/// </summary>
internal sealed class RunEventScreens(Run run, Screens screens, RunStarter runStarter)
{
    /// <summary>Whether a run has the screen <see cref="InLesson"/>. The last lesson is played like other missions.</summary>
    public static bool HasLessonScreen(Run run) => run.IsLesson && run.LevelIndex != Lesson.CoinsLevelIndex;

    public void OnRunEvent(RunEvent runEvent)
    {
        switch (runEvent)
        {
            case RunEvent.Prepared:
                if (run.IsMission) screens.GoalDescription.UpdateForMission();
                else if (run.IsRace) screens.GoalDescription.UpdateForChaseRace();
                screens.LevelMap?.NextLevelAnimation.OnRunPrepared();
                RunPanels.FindGoalDisplay(run)?.PrepareForRun();
                break;
            case RunEvent.RobberyOver:
                if (!HasLessonScreen(run)) screens.ChangeScreen(InRun); // a lesson has shown its screen before the robbery
                break;
            case RunEvent.LostItemFound:
                screens.BringBackDisplay.ShowCompanionSpeech();
                break;
            case RunEvent.PowerUpsChanged:
                screens.PowerUpDisplay.PlaceIcons();
                break;
            case RunEvent.RobberHurt:
                (int lossPercent, EnergyLossColor color) = run.Robber.Hits.LastEnergyLoss;
                screens.EnergyLossDisplay.ShowEnergyLoss(lossPercent, color);
                break;
            case RunEvent.Continued:
                screens.ChangeScreen(HasLessonScreen(run) ? InLesson : InRun);
                break;
            case RunEvent.PauseOver:
                if (screens.BringBackDisplay.MapExplanationStartTime is not null) screens.BringBackDisplay.ExplainMap();
                break;

            // ---- A catch

            case RunEvent.RobberCaught:
                screens.ChangeScreen(None); // hides the display, so that it doesn't cover the hero and the robber
                break;
            case RunEvent.LastRobberCaught:
                AskForRatingAfterLastRobber();
                break;
            case RunEvent.CatchFinished:
                // A tap on RobberCaughtScreen continues the chase. A race continues without it.
                if (!run.IsRace) screens.ChangeScreen(run.IsLastRobberCaught ? GameOver : RobberCaught);
                break;
            case RunEvent.NextRobberComes:
                screens.ChangeScreen(None); // the display stays hidden until the robber has picked up the bag
                break;
            case RunEvent.ChaseContinued:
                screens.ChangeScreen(InRun);
                break;

            // ---- The end of the run

            case RunEvent.WinSaved:
                if (!run.IsDailyChallenge) AskForRatingAndName();
                break;
            case RunEvent.MissionWon:
                screens.ChangeScreen(MissionWon);
                break;
            case RunEvent.LessonFailed:
                Crossfade.BeginFade();
                runStarter.StartMission(run.LevelIndex);
                break;
            case RunEvent.LostWithoutFall:
                screens.LossReasonPanel.Show();
                break;
            case RunEvent.ReviveOffered:
                screens.ChangeScreen(Revive);
                break;
            case RunEvent.ReviveAccepted:
                screens.ChangeScreen(Countdown);
                break;
            case RunEvent.ReviveCountdownStarted:
                RunPanels.SetPanelVisible(RunPanel.Countdown, true);
                break;
            case RunEvent.LossFinal:
                AskForRatingAfterNewRobber();
                break;
            case RunEvent.LossSaved:
                screens.ChangeScreen(GameOver);
                break;
        }
    }

    // ---- Questions after a won level

    private void AskForRatingAndName()
    {
        if (Web.IsConnected) screens.RatingRequest.AskAfterMission(run.LevelIndex + 1);
        if (NickName.LevelsFollowedByNameQuestion.Any(TryBeginNameQuestion)) screens.NickNameDialog.Show();
    }

    // The level can also be an earlier one, because the player may have closed the game while the hero was cheering about it.
    private bool TryBeginNameQuestion(int level) =>
        run.Profile.MapProgress.GetStarCount(level) > 0 && run.Profile.NickName.TryBeginNameQuestion(level);

    // ---- Requests for a rating, after a chase in which the player has caught a robber for the first time

    private void AskForRatingAfterLastRobber()
    {
        if (run.Town.Robbers.Statistics[run.RobberIndex].CatchCount != 1) return;
        Analytics.ReportScreen("EndlessRunFinished");
        if (Web.IsConnected) screens.RatingRequest.AskAfterChase();
    }

    private void AskForRatingAfterNewRobber()
    {
        bool hasCaughtNewRobber = run.IsChase
            && run.Town.Robbers.Statistics.Take(run.RobberIndex).Any(static robber => robber.CatchCount == 1);
        if (hasCaughtNewRobber && Web.IsConnected) screens.RatingRequest.AskAfterChase();
    }
}
