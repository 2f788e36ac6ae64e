using Engine;

namespace Game;

// Creates the panels of all screens when the game starts. After that, they are only shown and hidden.
public sealed partial class QEL_GameView
{
    private void InstantiateCanvasPrefabs()
    {
        Inst_Canvas = false;
        LoadRunPanels();
        MapScreenCanvas = loadPanel("MapScreenCanvas");
        MenuScreenCanvas = loadPanel("MenuScreenCanvas");
        HomeScreenCanvas = loadPanel("HomeScreenCanvas");
        ShopScreenCanvas = loadPanel("ShopScreenCanvas");
        findNoInternetWidgets(NoInternetConnectionAlert = loadPanel("NoInternetConnectionAlert"));
        AllShareAlert = loadPanel("AddFriendViaCodeCanvas", "AllShareCanvas");
        MoreGamesCanvas = loadPanel("MoreGamesCanvas");
        SettingsCanvas = loadPanel("SettingsCanvas");
        EditNickNameCanvas = loadPanel("EditNickNameCanvas");
        LeaderBoardCanvasAlert = loadPanel("LeaderBoardCanvasAlert");
        NoMoreLivesCanvas = loadPanel("NoMoreLivesCanvas");
        DailyChallengeScreenCanvas = loadPanel("DailyChallengeScreenCanvas");
        AskFriendsCanvas = loadPanel("AskFriendsCanvas");
        MailBoxCanvas = loadPanel("MailBoxCanvas");
        findToastWidgets(ToastCanvas = loadPanel("ToastCanvas"));
        findAchievementWidgets(AchievementAlertCanvas = loadPanel("AchievementAlertCanvas"));
        StartupAlertCanvas = loadPanel("StartUpAlertCanvas", "StartupAlertCanvas");
        PauseAlertCanvas = loadPanel("PauseAlertCanvas");
        CanMultiPlayerGameQuitCanvas = loadPanel("CanMultiPlayerGameQuit", "CanMultiPlayerGameQuitCanvas");
        MissionInfoCanvas = loadPanel("MissionInfoCanvas");
        TutorialHandTapCanvas = loadPanel("TutorialHandTapCanvas");
        SaveMeAlertCanvas = loadPanel("SaveMeAlertCanvas");
        MissionEndCanvas = loadPanel("MissionEndCanvas");
        ChaseEndCanvas = loadPanel("ChaseEndCanvas");
        findSuggestionWidgets(GameEndAlertCanvas = loadPanel("GameEndAlertCanvas"));
        GameEndTypeInappCanvas = loadPanel("GameEndTypeInappAlert");
        RateItAlertCanvas = loadPanel("RateItAlertCanvas");
        ChaseTapToContinue = loadPanel("ChaseTapToContinue");
        DistanceExceedCanvas = loadPanel("DistanceExceedCanvas");
        PickupAnimCanvas = loadPanel("PickupAnimCanvas");
        findEnergyLossWidgets(EnergyReducingCanvas = loadPanel("EnergyReducingCanvas"));
        FriendListCanvas = loadPanel("FriendListCanvas");
        Inst_Canvas = true;
    }

    // The panels must be created in the order of CanvasName, because its values are used as indices of the panels.
    private void LoadRunPanels()
    {
        GameCanvas = LoadRunPanel("ChaseGameCanvas", findChaseWidgets);
        LoadRunPanel("CountDownCanvas", findCountDownWidgets);
        LoadRunPanel("SingleCollectionCanvas", findSingleCollectionWidgets);
        LoadRunPanel("DoubleCollectionCanvas", findDoubleCollectionWidgets);
        LoadRunPanel("TripleCollectionCanvas", findTripleCollectionWidgets);
        LoadRunPanel("BringBackCanvas", findBringBackWidgets, "BringBackMissionCanvas");
        LoadRunPanel("ChallengeMissionCanvas", findChallengeWidgets);
        LoadRunPanel("WordFindingCanvas", findWordWidgets);
        LoadRunPanel("OneSplPowerTimeCanvas", findPowerWidgets, "SplPowerShowingCanvas");
        PauseButtonCanvas = LoadRunPanel("PauseButtonCanvas");
        HandTapCanvas = LoadRunPanel("HandTapAnimation", static panel => HandTapParent = panel.GetWidget<Widget>("HandTapParent"), "HandTapCanvas");
    }

    private static SceneObject LoadRunPanel(string panelFile, Action<SceneObject>? findWidgets = null, string? name = null)
    {
        SceneObject panel = loadPanel(panelFile, name);
        findWidgets?.Invoke(panel);
        CanvasManager.addCanvas(panel);
        return panel;
    }

    // The panel is shown for a moment, so that its components are initialised now and not during a run.
    private static SceneObject loadPanel(string panelFile, string? name = null)
    {
        SceneObject panel = Panel.Load("CanvasPrefabs/" + panelFile);
        panel.Name = name ?? panelFile;
        panel.IsActive = true;
        panel.IsActive = false;
        return panel;
    }

    private void findCountDownWidgets(SceneObject panel)
    {
        count3 = panel.GetWidget("3");
        count2 = panel.GetWidget("2");
        count1 = panel.GetWidget("1");
        count3.IsActive = count2.IsActive = count1.IsActive = false;
    }
}
