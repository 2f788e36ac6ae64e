using Engine;

namespace Game;

// Creates the panels of the screens. Each is loaded once, and only shown and hidden after that.
public sealed partial class QEL_GameView
{
    private void InstantiateCanvasPrefabs()
    {
        Inst_Canvas = false;
        buildRunDisplay();
        MapScreenCanvas = panel("MapScreenCanvas");
        MenuScreenCanvas = panel("MenuScreenCanvas");
        HomeScreenCanvas = panel("HomeScreenCanvas");
        ShopScreenCanvas = panel("ShopScreenCanvas");
        findNoInternet(NoInternetConnectionAlert = panel("NoInternetConnectionAlert"));
        AllShareAlert = panel("AddFriendViaCodeCanvas", "AllShareCanvas");
        MoreGamesCanvas = panel("MoreGamesCanvas");
        SettingsCanvas = panel("SettingsCanvas");
        EditNickNameCanvas = panel("EditNickNameCanvas");
        LeaderBoardCanvasAlert = panel("LeaderBoardCanvasAlert");
        NoMoreLivesCanvas = panel("NoMoreLivesCanvas");
        DailyChallengeScreenCanvas = panel("DailyChallengeScreenCanvas");
        AskFriendsCanvas = panel("AskFriendsCanvas");
        MailBoxCanvas = panel("MailBoxCanvas");
        findToast(ToastCanvas = panel("ToastCanvas"));
        findAchievement(AchievementAlertCanvas = panel("AchievementAlertCanvas"));
        StartupAlertCanvas = panel("StartUpAlertCanvas", "StartupAlertCanvas");
        PauseAlertCanvas = panel("PauseAlertCanvas");
        CanMultiPlayerGameQuitCanvas = panel("CanMultiPlayerGameQuit", "CanMultiPlayerGameQuitCanvas");
        MissionInfoCanvas = panel("MissionInfoCanvas");
        TutorialHandTapCanvas = panel("TutorialHandTapCanvas");
        SaveMeAlertCanvas = panel("SaveMeAlertCanvas");
        MissionEndCanvas = panel("MissionEndCanvas");
        ChaseEndCanvas = panel("ChaseEndCanvas");
        findSuggestions(GameEndAlertCanvas = panel("GameEndAlertCanvas"));
        GameEndTypeInappCanvas = panel("GameEndTypeInappAlert");
        RateItAlertCanvas = panel("RateItAlertCanvas");
        ChaseTapToContinue = panel("ChaseTapToContinue");
        DistanceExceedCanvas = panel("DistanceExceedCanvas");
        PickupAnimCanvas = panel("PickupAnimCanvas");
        findEnergyLosses(EnergyReducingCanvas = panel("EnergyReducingCanvas"));
        FriendListCanvas = panel("FriendListCanvas");
        Inst_Canvas = true;
    }

    // The panels must be created in the order of CanvasName, because its values are used to show and hide them.
    private void buildRunDisplay()
    {
        GameCanvas = display("ChaseGameCanvas", findChase);
        display("CountDownCanvas", findCountDown);
        display("SingleCollectionCanvas", findSingleCollection);
        display("DoubleCollectionCanvas", findDoubleCollection);
        display("TripleCollectionCanvas", findTripleCollection);
        display("BringBackCanvas", findBringBack, "BringBackMissionCanvas");
        display("ChallengeMissionCanvas", findChallenge);
        display("WordFindingCanvas", findWord);
        display("OneSplPowerTimeCanvas", findPowers, "SplPowerShowingCanvas");
        PauseButtonCanvas = display("PauseButtonCanvas");
        HandTapCanvas = display("HandTapAnimation", static panel => HandTapParent = panel.Widget<Widget>("HandTapParent"), "HandTapCanvas");
    }

    private static SceneObject display(string resource, Action<SceneObject>? findWidgets = null, string? name = null)
    {
        SceneObject made = panel(resource, name);
        findWidgets?.Invoke(made);
        CanvasManager.addCanvas(made);
        return made;
    }

    // The panel is shown once, so that its classes are set up now and not during a run.
    private static SceneObject panel(string resource, string? name = null)
    {
        SceneObject made = Panel.Load("CanvasPrefabs/" + resource);
        made.Name = name ?? resource;
        made.IsActive = true;
        made.IsActive = false;
        return made;
    }

    private void findCountDown(SceneObject panel)
    {
        (count3, count2, count1) = (panel.Widget("3"), panel.Widget("2"), panel.Widget("1"));
        count3.IsActive = count2.IsActive = count1.IsActive = false;
    }
}
