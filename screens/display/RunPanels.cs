using Engine;

namespace Game;

/// <summary>The panels that are visible during a run.</summary>
public enum RunPanel
{
    Chase, Countdown, SingleCollection, DoubleCollection, TripleCollection,
    BringBack, Challenge, Word, PowerUps, PauseButton, MapHint,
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

    internal static List<SceneObject> Panels = []; // in the order of RunPanel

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

    /// <summary>Returns the panel that shows the progress towards the goal of a run, or null if there is none.</summary>
    private static RunPanel? GetGoalPanel(Run run) => run.IsChase ? RunPanel.Chase : run.MissionType switch
    {
        MissionType.Catch => RunPanel.Chase,
        MissionType.Challenge when run.Challenge is ChallengeType.Kick or ChallengeType.Throw => RunPanel.Chase,
        MissionType.Challenge => RunPanel.Challenge,
        MissionType.Collection => RunPanel.SingleCollection,
        MissionType.Word => RunPanel.Word,
        MissionType.BringBack => RunPanel.BringBack,
        MissionType.MultipleCollection when run.Mission.ItemKindCount == 2 => RunPanel.DoubleCollection,
        MissionType.MultipleCollection when run.Mission.ItemKindCount == 3 => RunPanel.TripleCollection,
        MissionType.None when run.IsLesson => run.IsHitLesson ? RunPanel.SingleCollection : RunPanel.Chase,
        _ => null,
    };

    internal static GoalDisplay? FindGoalDisplay(Run run) =>
        GetGoalPanel(run) is { } panel ? Panels.ElementAtOrDefault((int)panel)?.Get<GoalDisplay>() : null;

    // ---- Screens

    /// <summary>Shows the panels that belong to the current screen, and hides the others. Called after each change of the screen.</summary>
    internal static void OnScreenChanged(Run run, Screens screens)
    {
        GameScreen screen = screens.CurrentScreen;
        bool isRunScreen = screen == GameScreen.InRun, hasPowerUps = run.ActivePowerUps.IsAnyActive;
        if (isRunScreen) ShowPanel(RunPanel.PauseButton);
        else screens.GestureHint.Hide();
        if (isRunScreen && hasPowerUps) ShowPanel(RunPanel.PowerUps);
        if (!hasPowerUps) HidePanel(RunPanel.PowerUps);

        if (screen is GameScreen.InRun or GameScreen.InLesson)
        {
            FindGoalDisplay(run)?.UpdateBeforeShowing();
            if (GetGoalPanel(run) is { } goalPanel) ShowPanel(goalPanel);
        }
        // After a catch, hide all panels, so that they don't cover the cheering hero.
        else if (!screens.CurrentScreenProperties.KeepsRunDisplayVisible || run.IsRobberCaught) HidePanelsAfterRun();
        if (!isRunScreen) HidePanel(RunPanel.PauseButton);
        if (screens.CurrentScreenProperties.BelongsToRun) return;
        screens.EnergyLossDisplay.Hide();
        screens.LossReasonPanel.Hide();
    }

    private static void HidePanelsAfterRun()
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
