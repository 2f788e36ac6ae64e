using Engine;
using static Game.GameScreen;

namespace Game;

/// <summary>
/// Shows the screen, the dialog or the display that follows each event of a run. <see cref="RunStarter"/> opens the screens before a run, and
/// <see cref="RunPause"/> the pause dialog. Each run has its own instance.
/// </summary>
internal sealed class RunScreens(Run run)
{
    public void OnRunEvent(RunEvent runEvent)
    {
        switch (runEvent)
        {
            case RunEvent.Prepared:
                Screens.Map?.NextLevelAnimation.OnRunPrepared();
                RunPanels.FindGoalDisplay(run)?.PrepareForRun();
                break;
            case RunEvent.RobberyOver:
                if (run.IsChase || run.LevelIndex > Lesson.KickLevelIndex) Screens.ChangeScreen(InRun); // the first lessons have the screen InLesson
                break;
            case RunEvent.LostItemFound:
                Screens.BringBackDisplay.ShowHeroineSpeech();
                break;
            case RunEvent.PowerUpsChanged:
                Screens.PowerUpDisplay.PlaceIcons();
                break;
            case RunEvent.Continued:
                bool isTutorial = run.IsLesson && run.LevelIndex < Lesson.LessonCount - 1;
                Screens.ChangeScreen(isTutorial ? InLesson : InRun);
                break;
            case RunEvent.PauseOver:
                if (Screens.BringBackDisplay.MapExplanationStartTime is not null) Screens.BringBackDisplay.ExplainMap();
                break;

            // ---- A catch

            case RunEvent.RobberCaught:
                Screens.ChangeScreen(None); // hides the display, so that it doesn't cover the hero and the robber
                break;
            case RunEvent.LastRobberCaught:
                AskForRatingAfterLastRobber();
                break;
            case RunEvent.CatchFinished:
                Screens.ChangeScreen(run.IsLastRobberCaught ? GameOver : RobberCaught); // a tap on RobberCaughtScreen continues the chase
                Screens.RaceManager.ContinueAfterCatch(); // a race doesn't wait for the tap
                break;
            case RunEvent.NextRobberComes:
                Screens.ChangeScreen(None); // the display stays hidden until the robber has picked up the bag
                break;
            case RunEvent.ChaseContinued:
                Screens.ChangeScreen(InRun);
                break;

            // ---- The end of the run

            case RunEvent.SlowingDown:
                if (Screens.CurrentScreen == InRun) Screens.ChangeScreen(None);
                break;
            case RunEvent.Cheering:
                if (!RunEnd.IsResultShown) Screens.ResultScreenCharacters.ShowConfetti();
                break;
            case RunEvent.WinSaved:
                if (Web.IsConnected) Screens.RatingRequest.AskAfterMission(run.LevelIndex + 1);
                break;
            case RunEvent.MissionWon:
                Screens.ChangeScreen(MissionWon);
                break;
            case RunEvent.LessonFailed:
                Crossfade.BeginFade();
                RunStarter.StartMission(run.LevelIndex);
                break;
            case RunEvent.LostWithoutFall:
                Screens.LossReasonPanel.Show();
                break;
            case RunEvent.ReviveOffered:
                Screens.ChangeScreen(Revive);
                break;
            case RunEvent.ReviveAccepted:
                Screens.ReviveOfferDialog.Hide();
                Screens.ChangeScreen(Countdown);
                break;
            case RunEvent.ReviveCountdownStarted:
                RunPanels.SetPanelVisible(RunPanel.Countdown, true);
                break;
            case RunEvent.LossFinal:
                Screens.ReviveOfferDialog.Hide();
                AskForRatingAfterNewRobber();
                break;
            case RunEvent.LossSaved:
                Screens.ChangeScreen(GameOver);
                break;
        }
    }

    // ---- Requests for a rating, after a chase in which the player has caught a robber for the first time

    private void AskForRatingAfterLastRobber()
    {
        if (run.Town.Robbers.Statistics[run.RobberIndex].CatchCount != 1) return;
        Analytics.ReportScreen("EndlessRunFinished");
        if (Web.IsConnected) Screens.RatingRequest.AskAfterChase();
    }

    private void AskForRatingAfterNewRobber()
    {
        bool hasCaughtNewRobber = run.IsChase && !run.IsDailyChallenge
            && run.Town.Robbers.Statistics.Take(run.RobberIndex).Any(static robber => robber.CatchCount == 1);
        if (hasCaughtNewRobber && Web.IsConnected) Screens.RatingRequest.AskAfterChase();
    }
}
