using Engine;

namespace Game;

/// <summary>The panels that are visible during a run. The values are indices of <see cref="RunPanels.Panels"/>.</summary>
public enum RunPanel
{
    Chase, Countdown, SingleCollection, DoubleCollection, TripleCollection,
    BringBack, Challenge, Word, PowerUps, PauseButton, MapHint, FrameRate,
}

/// <summary>Shows and hides the panels that are visible during a run (the HUD).</summary>
public static class RunPanels
{
    private static readonly RunPanel[] panelsHiddenAfterRun =
    [
        RunPanel.Chase, RunPanel.SingleCollection, RunPanel.DoubleCollection,
        RunPanel.TripleCollection, RunPanel.BringBack, RunPanel.Word,
        RunPanel.PowerUps, RunPanel.PauseButton, RunPanel.Challenge,
    ];

    internal static List<SceneObject> Panels = [];

    private static Run Run => PelloranGame.Current.Run;

    internal static SceneObject GetPanel(RunPanel panel) => Panels[(int)panel];

    internal static bool IsPanelVisible(RunPanel panel) => GetPanel(panel).IsVisible;

    internal static void SetPanelVisible(RunPanel panel, bool isVisible)
    {
        SceneObject panelObject = GetPanel(panel);
        // Show the panel before hiding it, because OnHidden, which resets its components, is only called for visible panels.
        panelObject.IsActive = true;
        panelObject.IsActive = isVisible;
    }

    // ---- The panel with the goal of the run

    /// <summary>The panel that shows the progress towards the goal of the current run. Null if there is none.</summary>
    private static RunPanel? GoalPanel => Run.IsChase ? RunPanel.Chase : Run.MissionType switch
    {
        MissionType.Catch => RunPanel.Chase,
        MissionType.Challenge when Run.Challenge is ChallengeType.Kick or ChallengeType.Throw => RunPanel.Chase,
        MissionType.Challenge => RunPanel.Challenge,
        MissionType.Collection => RunPanel.SingleCollection,
        MissionType.Word => RunPanel.Word,
        MissionType.BringBack => RunPanel.BringBack,
        MissionType.MultipleCollection when Run.Mission.ItemKindCount == 2 => RunPanel.DoubleCollection,
        MissionType.MultipleCollection when Run.Mission.ItemKindCount == 3 => RunPanel.TripleCollection,
        MissionType.None when Run.IsLesson => Run.LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex ? RunPanel.SingleCollection : RunPanel.Chase,
        _ => null,
    };

    internal static GoalDisplay? GoalDisplay => GoalPanel is { } panel ? Panels.ElementAtOrDefault((int)panel)?.Get<GoalDisplay>() : null;

    // ---- Screens

    /// <summary>Shows the panels that belong to the current screen, and hides the others. Called after each change of the screen.</summary>
    internal static void OnScreenChanged()
    {
        GameScreen screen = Screens.CurrentScreen;
        bool isRunScreen = screen == GameScreen.InRun, hasPowerUps = Run.PowerUps.IsAnyActive;
        if (isRunScreen) ShowPanel(RunPanel.PauseButton);
        else Screens.GestureHint.Hide();
        if (isRunScreen && hasPowerUps) ShowPanel(RunPanel.PowerUps);
        if (!hasPowerUps) HidePanel(RunPanel.PowerUps);

        if (screen is GameScreen.InRun or GameScreen.InLesson)
        {
            GoalDisplay?.ContinueRun();
            if (GoalPanel is { } goalPanel) ShowPanel(goalPanel);
        }
        // After a catch, hide all panels, so that they don't cover the cheering hero.
        else if (!Screens.CurrentScreenProperties.KeepsRunDisplayVisible || Run.IsRobberCaught) HideAfterRun();
        if (!isRunScreen) HidePanel(RunPanel.PauseButton);
    }

    private static void HideAfterRun()
    {
        foreach (RunPanel panel in panelsHiddenAfterRun) HidePanel(panel);
    }

    private static void ShowPanel(RunPanel panel)
    {
        if (!IsPanelVisible(panel)) SetPanelVisible(panel, true);
    }

    private static void HidePanel(RunPanel panel)
    {
        if (IsPanelVisible(panel)) SetPanelVisible(panel, false);
    }
}
