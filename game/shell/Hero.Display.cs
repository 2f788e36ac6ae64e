namespace Game;

// Panels of a run: shows and hides them when the current screen changes.
public sealed partial class Hero
{
    private static readonly RunPanel[] hideableRunPanels =
    [
        RunPanel.Chase, RunPanel.SingleCollection, RunPanel.DoubleCollection,
        RunPanel.TripleCollection, RunPanel.BringBack, RunPanel.Word,
        RunPanel.PowerUps, RunPanel.PauseButton, RunPanel.Challenge,
    ];

    /// <summary>Shows the panels of the current screen and hides the others. Called after each change of the screen.</summary>
    internal void UpdatePanels()
    {
        if (!GameView.ArePanelsLoaded) return;

        var screen = GameView.CurrentScreen;
        bool isRunScreen = screen == GameScreen.InRun;
        if (GameView.Multiplayer.TryShowOnlyRacePanels(screen)) return;

        if (isRunScreen) ShowRunPanel(RunPanel.PauseButton);
        if (!isRunScreen) GameView.SetVisible(GameView.GestureHintPanel, false);
        GameView.SetVisible(GameView.CurrentScreenProperties.GetPanel(), true);
        UpdatePowerUpPanel(isRunScreen);
        UpdateGoalPanel(screen);
        if (!isRunScreen) HideRunPanel(RunPanel.PauseButton);
    }

    /// <summary>
    /// Whether the current mission is the first one in which the hero brings an item to the heroine. The game then explains the small map.
    /// </summary>
    internal bool IsBringBackLesson => IsInMapLevel && LevelIndex == Constants.BringBackLessonIndex;

    private void UpdatePowerUpPanel(bool isRunScreen)
    {
        if (isRunScreen && PowerUps.IsAnyActive) ShowRunPanel(RunPanel.PowerUps);
        else if (!PowerUps.IsAnyActive) HideRunPanel(RunPanel.PowerUps);
    }

    private void UpdateGoalPanel(GameScreen screen)
    {
        switch (screen)
        {
            case GameScreen.InRun:
                if (GoalPanel is not { } goalPanel) break;
                GameView.Instance.PrepareGoalPanel(goalPanel);
                ShowRunPanel(goalPanel);
                break;
            case GameScreen.InLesson when LevelIndex < Lesson.Count:
                GameView.Instance.PrepareLessonPanel();
                if (LevelIndex is Lesson.ChaseIndex or Lesson.CatchRobberIndex) ShowRunPanel(RunPanel.Chase);
                else if (LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex) ShowRunPanel(RunPanel.SingleCollection);
                break;

            // After a catch, hide all panels, so that they don't cover the cheering hero.
            default:
                if (!GameView.CurrentScreenProperties.KeepsRunDisplayVisible || IsRobberCaught) HideRunPanels();
                break;
        }
    }

    /// <summary>The panel that shows the progress towards the goal of the current run. Null if there is none.</summary>
    internal RunPanel? GoalPanel => IsInChase ? RunPanel.Chase : CurrentMissionType switch
    {
        MissionType.Catch => RunPanel.Chase,
        MissionType.Challenge when CurrentChallenge is ChallengeType.Kick or ChallengeType.Throw => RunPanel.Chase,
        MissionType.Challenge => RunPanel.Challenge,
        MissionType.Collection => RunPanel.SingleCollection,
        MissionType.Word => RunPanel.Word,
        MissionType.BringBack => RunPanel.BringBack,
        MissionType.MultipleCollection when Mission.ItemKindCount == 2 => RunPanel.DoubleCollection,
        MissionType.MultipleCollection when Mission.ItemKindCount == 3 => RunPanel.TripleCollection,
        _ => null,
    };

    private void HideRunPanels()
    {
        foreach (RunPanel panel in hideableRunPanels) HideRunPanel(panel);
    }

    private static void ShowRunPanel(RunPanel panel)
    {
        if (!RunPanels.IsPanelVisible(panel)) RunPanels.SetPanelVisible(panel, true);
    }

    private static void HideRunPanel(RunPanel panel)
    {
        if (RunPanels.IsPanelVisible(panel)) RunPanels.SetPanelVisible(panel, false);
    }
}
