namespace Game;

// Panels of a run: shows and hides them when the current screen changes.
public sealed partial class QEL_Hero
{
    private static readonly CanvasName[] hideableRunPanels =
    [
        CanvasName.ChaseGameCanvas, CanvasName.SingleCollectionMissionCanvas, CanvasName.DoubleCollectionMissionCanvas,
        CanvasName.TripleCollectionMissionCanvas, CanvasName.BringBackItemMissionCanvas, CanvasName.WordFindingCanvas,
        CanvasName.SpecialPowerShowingCanvas, CanvasName.PauseButtonCanvas, CanvasName.ChallengeMissionCanvas,
    ];

    /// <summary>Shows the panels of the current screen and hides the others. Called after each change of the screen.</summary>
    public void HandlingCanvasManager()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        var screen = QEL_GameView.CurrentScreen;
        bool isRunScreen = screen == ScreenModes.Screen_GameScreen;
        if (TryShowOnlyRacePanels(screen)) return;

        if (isRunScreen && !QEL_GameView.IsExplainingMap) ShowRunPanel(CanvasName.PauseButtonCanvas);
        if (!isRunScreen) QEL_GameView.SetVisible(QEL_GameView.TutorialHandTapCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.CurrentScreenProperties.GetPanel(), true);
        UpdatePowerUpPanel(isRunScreen);
        UpdateGoalPanel(screen);
        if (!isRunScreen) HideRunPanel(CanvasName.PauseButtonCanvas);
    }

    /// <summary>
    /// Whether the current mission is the first one in which the hero brings an item to the heroine. The game then explains the small map.
    /// </summary>
    internal bool IsBringBackLesson => IsInMapLevel && nMissionID == QEL_Constants.nBB_Demo_LevelID;

    private void UpdatePowerUpPanel(bool isRunScreen)
    {
        if (isRunScreen && bSplPowersActivated) ShowRunPanel(CanvasName.SpecialPowerShowingCanvas);
        else if (!bSplPowersActivated) HideRunPanel(CanvasName.SpecialPowerShowingCanvas);
    }

    private void UpdateGoalPanel(ScreenModes screen)
    {
        switch (screen)
        {
            case ScreenModes.Screen_GameScreen:
                if (GoalPanel is not { } goalPanel) break;
                QEL_GameView.inst.PrepareGoalPanel(goalPanel);
                ShowRunPanel(goalPanel);
                break;
            case ScreenModes.Screen_Tutorial when nMissionID < nTutorialLevelCount:
                QEL_GameView.inst.PrepareLessonPanel();
                if (nMissionID is Lesson.ChaseIndex or Lesson.CatchRobberIndex) ShowRunPanel(CanvasName.ChaseGameCanvas);
                else if (nMissionID is Lesson.ThrowIndex or Lesson.KickIndex) ShowRunPanel(CanvasName.SingleCollectionMissionCanvas);
                break;

            // After a catch, hide all panels, so that they don't cover the cheering hero.
            default:
                if (!QEL_GameView.CurrentScreenProperties.KeepsRunDisplayVisible || bLevelUp) disableAllCanvas();
                break;
        }
    }

    /// <summary>The panel that shows the progress towards the goal of the current run. Null if there is none.</summary>
    internal CanvasName? GoalPanel => IsInChase ? CanvasName.ChaseGameCanvas : CurrentMissionType switch
    {
        MissionTypes.MT_Catching => CanvasName.ChaseGameCanvas,
        MissionTypes.MT_Challenges when CurrentChallenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw => CanvasName.ChaseGameCanvas,
        MissionTypes.MT_Challenges => CanvasName.ChallengeMissionCanvas,
        MissionTypes.MT_Collection => CanvasName.SingleCollectionMissionCanvas,
        MissionTypes.MT_WordFinding => CanvasName.WordFindingCanvas,
        MissionTypes.MT_BringBackHere => CanvasName.BringBackItemMissionCanvas,
        MissionTypes.MT_MultipleCollection when pMissionData.nNumOfMultipleCollection == 2 => CanvasName.DoubleCollectionMissionCanvas,
        MissionTypes.MT_MultipleCollection when pMissionData.nNumOfMultipleCollection == 3 => CanvasName.TripleCollectionMissionCanvas,
        _ => null,
    };

    public void disableAllCanvas()
    {
        foreach (CanvasName panel in hideableRunPanels) HideRunPanel(panel);
    }

    private static void ShowRunPanel(CanvasName panel)
    {
        if (!CanvasManager.isCanvasEnabled((int)panel)) CanvasManager.enableCanvas((int)panel, true);
    }

    private static void HideRunPanel(CanvasName panel)
    {
        if (CanvasManager.isCanvasEnabled((int)panel)) CanvasManager.enableCanvas((int)panel, false);
    }
}
