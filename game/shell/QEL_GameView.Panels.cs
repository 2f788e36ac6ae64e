using Engine;

namespace Game;

// Panels: creates those of all screens when the game starts. During the game, they are only shown and hidden.
public sealed partial class QEL_GameView
{
    private void InstantiateCanvasPrefabs()
    {
        Inst_Canvas = false;
        LoadRunPanels();
        MapScreenCanvas = LoadPanel("MapScreenCanvas");
        MenuScreenCanvas = LoadPanel("MenuScreenCanvas");
        HomeScreenCanvas = LoadPanel("HomeScreenCanvas");
        ShopScreenCanvas = LoadPanel("ShopScreenCanvas");
        NoInternetConnectionAlert = LoadPanel("NoInternetConnectionAlert");
        AllShareAlert = LoadPanel("AddFriendViaCodeCanvas", "AllShareCanvas");
        MoreGamesCanvas = LoadPanel("MoreGamesCanvas");
        SettingsCanvas = LoadPanel("SettingsCanvas");
        EditNickNameCanvas = LoadPanel("EditNickNameCanvas");
        LeaderBoardCanvasAlert = LoadPanel("LeaderBoardCanvasAlert");
        NoMoreLivesCanvas = LoadPanel("NoMoreLivesCanvas");
        DailyChallengeScreenCanvas = LoadPanel("DailyChallengeScreenCanvas");
        AskFriendsCanvas = LoadPanel("AskFriendsCanvas");
        MailBoxCanvas = LoadPanel("MailBoxCanvas");
        FindToastWidgets(ToastCanvas = LoadPanel("ToastCanvas"));
        FindAchievementWidgets(AchievementAlertCanvas = LoadPanel("AchievementAlertCanvas"));
        StartupAlertCanvas = LoadPanel("StartUpAlertCanvas", "StartupAlertCanvas");
        PauseAlertCanvas = LoadPanel("PauseAlertCanvas");
        CanMultiPlayerGameQuitCanvas = LoadPanel("CanMultiPlayerGameQuit", "CanMultiPlayerGameQuitCanvas");
        MissionInfoCanvas = LoadPanel("MissionInfoCanvas");
        TutorialHandTapCanvas = LoadPanel("TutorialHandTapCanvas");
        SaveMeAlertCanvas = LoadPanel("SaveMeAlertCanvas");
        MissionEndCanvas = LoadPanel("MissionEndCanvas");
        ChaseEndCanvas = LoadPanel("ChaseEndCanvas");
        FindSuggestionWidgets(GameEndAlertCanvas = LoadPanel("GameEndAlertCanvas"));
        GameEndTypeInappCanvas = LoadPanel("GameEndTypeInappAlert");
        RateItAlertCanvas = LoadPanel("RateItAlertCanvas");
        ChaseTapToContinue = LoadPanel("ChaseTapToContinue");
        DistanceExceedCanvas = LoadPanel("DistanceExceedCanvas");
        PickupAnimCanvas = LoadPanel("PickupAnimCanvas");
        FindEnergyLossWidgets(EnergyReducingCanvas = LoadPanel("EnergyReducingCanvas"));
        FriendListCanvas = LoadPanel("FriendListCanvas");
        Inst_Canvas = true;
    }

    // Creates the panels that are visible during a run, in the order of CanvasName, whose values are their indices.
    private void LoadRunPanels()
    {
        FindChaseWidgets(GameCanvas = LoadRunPanel("ChaseGameCanvas"));
        LoadRunPanel("CountDownCanvas");
        FindSingleCollectionWidgets(LoadRunPanel("SingleCollectionCanvas"));
        FindDoubleCollectionWidgets(LoadRunPanel("DoubleCollectionCanvas"));
        FindTripleCollectionWidgets(LoadRunPanel("TripleCollectionCanvas"));
        FindBringBackWidgets(LoadRunPanel("BringBackCanvas", "BringBackMissionCanvas"));
        FindChallengeWidgets(LoadRunPanel("ChallengeMissionCanvas"));
        FindWordWidgets(LoadRunPanel("WordFindingCanvas"));
        FindPowerWidgets(LoadRunPanel("OneSplPowerTimeCanvas", "SplPowerShowingCanvas"));
        PauseButtonCanvas = LoadRunPanel("PauseButtonCanvas");
        HandTapCanvas = LoadRunPanel("HandTapAnimation", "HandTapCanvas");
        HandTapParent = HandTapCanvas.GetWidget<Widget>("HandTapParent");
    }

    private static SceneObject LoadRunPanel(string panelFile, string? name = null)
    {
        SceneObject panel = LoadPanel(panelFile, name);
        panel.Get<ClipPlayer>()?.UsesRealTime = true; // a panel that appears while a lesson waits for a gesture would stay transparent in game time
        CanvasManager.addCanvas(panel);
        return panel;
    }

    // Shows the panel for a moment to initialise its components, so that the game doesn't stutter when the panel opens later.
    private static SceneObject LoadPanel(string panelFile, string? name = null)
    {
        SceneObject panel = Panel.Load("CanvasPrefabs/" + panelFile);
        panel.Name = name ?? panelFile;
        panel.IsActive = true;
        panel.IsActive = false;
        return panel;
    }
}
