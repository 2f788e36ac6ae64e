namespace Game;

// Shows and hides the panels of a run when the screen changes.
public sealed partial class QEL_Hero
{
    private static readonly CanvasName[] runPanels =
    [
        CanvasName.ChaseGameCanvas, CanvasName.SingleCollectionMissionCanvas, CanvasName.DoubleCollectionMissionCanvas,
        CanvasName.TripleCollectionMissionCanvas, CanvasName.BringBackItemMissionCanvas, CanvasName.WordFindingCanvas,
        CanvasName.SpecialPowerShowingCanvas, CanvasName.PauseButtonCanvas, CanvasName.ChallengeMissionCanvas,
    ];

    /// <summary>Shows the panels of the current screen and hides the others. Called whenever the screen has changed.</summary>
    public void HandlingCanvasManager()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        var screen = QEL_GameView.CurrentScreen;
        bool running = screen == ScreenModes.Screen_GameScreen;
        if (showRacePanels(screen)) return;

        if (running && !QEL_GameView.IsExplainingMap) show(CanvasName.PauseButtonCanvas);
        if (!running) QEL_GameView.show(QEL_GameView.TutorialHandTapCanvas, false);
        QEL_GameView.show(QEL_GameView.ScreenInfo.Panel(), true);
        showPowerBar(running);
        showGoal(screen);
        if (!running) hide(CanvasName.PauseButtonCanvas);
    }

    /// <summary>Whether the current mission is the first in which the hero has to bring something back. It contains an explanation.</summary>
    internal bool IsBringBackLesson => OnMap && nMissionID == QEL_Constants.nBB_Demo_LevelID;

    private void showPowerBar(bool running)
    {
        if (running && bSplPowersActivated) show(CanvasName.SpecialPowerShowingCanvas);
        else if (!bSplPowersActivated) hide(CanvasName.SpecialPowerShowingCanvas);
    }

    private void showGoal(ScreenModes screen)
    {
        switch (screen)
        {
            case ScreenModes.Screen_GameScreen:
                if (GoalPanel is not { } goal) break;
                QEL_GameView.inst.beginDisplay(goal);
                show(goal);
                break;
            case ScreenModes.Screen_Tutorial when nMissionID < nTutorialLevelCount:
                QEL_GameView.inst.beginLessonDisplay();
                if (nMissionID is Lesson.Chase or Lesson.CatchAlone) show(CanvasName.ChaseGameCanvas);
                else if (nMissionID is Lesson.Throw or Lesson.Kick) show(CanvasName.SingleCollectionMissionCanvas);
                break;

            // All panels are also hidden after a catch, so that nothing covers the cheering hero.
            default:
                if (!QEL_GameView.ScreenInfo.KeepsRunDisplay || bLevelUp) disableAllCanvas();
                break;
        }
    }

    /// <summary>The panel that shows the progress towards the goal of the run.</summary>
    internal CanvasName? GoalPanel => IsChase ? CanvasName.ChaseGameCanvas : Mission switch
    {
        MissionTypes.MT_Catching => CanvasName.ChaseGameCanvas,
        MissionTypes.MT_Challenges when pMissionData.nChallengesInnerItemType is 0 or 1 => CanvasName.ChaseGameCanvas,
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
        foreach (CanvasName panel in runPanels) hide(panel);
    }

    private static void show(CanvasName panel)
    {
        if (!CanvasManager.isCanvasEnabled((int)panel)) CanvasManager.enableCanvas((int)panel, true);
    }

    private static void hide(CanvasName panel)
    {
        if (CanvasManager.isCanvasEnabled((int)panel)) CanvasManager.enableCanvas((int)panel, false);
    }
}
