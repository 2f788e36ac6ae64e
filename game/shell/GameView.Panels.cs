using Engine;

namespace Game;

// The panels of all screens. They are created when the game starts, and afterwards only shown and hidden.
public sealed partial class GameView
{
#nullable disable annotations

    // ---- Panels of a run

    internal static BringBackDisplay BringBackDisplay => RunPanels.GetPanel(RunPanel.BringBack)?.Get<BringBackDisplay>();
    internal static WordDisplay WordDisplay => RunPanels.GetPanel(RunPanel.Word)?.Get<WordDisplay>();
    internal static PowerUpDisplay PowerUpDisplay => RunPanels.GetPanel(RunPanel.PowerUps)?.Get<PowerUpDisplay>();
    internal static EnergyLossDisplay EnergyLossDisplay => energyLossPanel?.Get<EnergyLossDisplay>();
    internal static GestureHint GestureHint => gestureHintPanel?.Get<GestureHint>();
    internal static PickupIcons PickupIcons => pickupIconPanel?.Get<PickupIcons>();
    private static SceneObject energyLossPanel, gestureHintPanel, pickupIconPanel;
    internal static SceneObject MissionDialog, PauseDialog, ReviveDialog, RobberCaughtPanel, LossReasonPanel;

    // ---- Results and suggestions after a run

    internal static SceneObject MissionResultPanel, ChaseResultPanel, ActivitySuggestionDialog, UpgradeSuggestionDialog, AchievementDialog, RatingDialog;

    // ---- Screens and their dialogs

    internal static SceneObject HomePanel, MapPanel, CharacterMenuPanel, DailyChallengesPanel, GreetingPanel, SettingsDialog, NickNameDialog, LivesDialog;
    internal static GreetingScreen Greetings;
    internal static ShopScreen ShopScreen => shopPanel?.Get<ShopScreen>();
    internal static LuckyWheel LuckyWheel;
    internal static SceneObject AskFriendsPanel, FriendListDialog, InviteDialog, LeaderboardDialog, MailBoxDialog, MoreGamesPanel;
    internal static MoreGamesPage MoreGamesPage => MoreGamesPanel.Get<MoreGamesPage>()!;
    internal static Toast Toast => toastPanel?.Get<Toast>();
    internal static NoInternetDialog NoInternetDialog => noInternetPanel?.Get<NoInternetDialog>();
    private static SceneObject shopPanel, toastPanel, noInternetPanel;

#nullable restore annotations

    /// <summary>The home screen, or null while the game is opening or closing.</summary>
    internal static HomeScreen? HomeScreen => HomePanel is { IsDestroyed: false } ? HomePanel.Get<HomeScreen>() : null;

    // ---- Loading

    private void LoadPanels()
    {
        ArePanelsLoaded = false;
        LoadRunPanels();
        MapPanel = LoadPanel("MapScreenCanvas");
        CharacterMenuPanel = LoadPanel("MenuScreenCanvas");
        HomePanel = LoadPanel("HomeScreenCanvas");
        shopPanel = LoadPanel("ShopScreenCanvas");
        noInternetPanel = LoadPanel("NoInternetConnectionAlert");
        InviteDialog = LoadPanel("AddFriendViaCodeCanvas", "AllShareCanvas");
        MoreGamesPanel = LoadPanel("MoreGamesCanvas");
        SettingsDialog = LoadPanel("SettingsCanvas");
        NickNameDialog = LoadPanel("EditNickNameCanvas");
        LeaderboardDialog = LoadPanel("LeaderBoardCanvasAlert");
        LivesDialog = LoadPanel("NoMoreLivesCanvas");
        DailyChallengesPanel = LoadPanel("DailyChallengeScreenCanvas");
        AskFriendsPanel = LoadPanel("AskFriendsCanvas");
        MailBoxDialog = LoadPanel("MailBoxCanvas");
        toastPanel = LoadPanel("ToastCanvas");
        AchievementDialog = LoadPanel("AchievementAlertCanvas");
        GreetingPanel = LoadPanel("StartUpAlertCanvas", "StartupAlertCanvas");
        Greetings = GreetingPanel.Get<GreetingScreen>()!;
        PauseDialog = LoadPanel("PauseAlertCanvas");
        RaceManager.LoadQuitDialog();
        MissionDialog = LoadPanel("MissionInfoCanvas");
        gestureHintPanel = LoadPanel("TutorialHandTapCanvas");
        ReviveDialog = LoadPanel("SaveMeAlertCanvas");
        MissionResultPanel = LoadPanel("MissionEndCanvas");
        ChaseResultPanel = LoadPanel("ChaseEndCanvas");
        ActivitySuggestionDialog = LoadPanel("GameEndAlertCanvas");
        UpgradeSuggestionDialog = LoadPanel("GameEndTypeInappAlert");
        RatingDialog = LoadPanel("RateItAlertCanvas");
        RobberCaughtPanel = LoadPanel("ChaseTapToContinue");
        LossReasonPanel = LoadPanel("DistanceExceedCanvas");
        pickupIconPanel = LoadPanel("PickupAnimCanvas");
        energyLossPanel = LoadPanel("EnergyReducingCanvas");
        energyLossPanel.IsActive = true;
        FriendListDialog = LoadPanel("FriendListCanvas");
        ArePanelsLoaded = true;
    }

    // Creates the panels that are visible during a run, in the order of RunPanel, whose values are their indices.
    private void LoadRunPanels()
    {
        LoadRunPanel("ChaseGameCanvas");
        LoadRunPanel("CountDownCanvas");
        LoadRunPanel("SingleCollectionCanvas");
        LoadRunPanel("DoubleCollectionCanvas");
        LoadRunPanel("TripleCollectionCanvas");
        LoadRunPanel("BringBackCanvas", "BringBackMissionCanvas");
        LoadRunPanel("ChallengeMissionCanvas");
        LoadRunPanel("WordFindingCanvas");
        LoadRunPanel("OneSplPowerTimeCanvas", "SplPowerShowingCanvas");
        LoadRunPanel("PauseButtonCanvas");
        LoadRunPanel("HandTapAnimation", "HandTapCanvas");
    }

    private static SceneObject LoadRunPanel(string panelFile, string? name = null)
    {
        SceneObject panel = LoadPanel(panelFile, name);
        panel.Get<ClipPlayer>()?.UsesRealTime = true; // a panel that appears while a lesson waits for a gesture would stay transparent in game time
        RunPanels.Panels.Add(panel);
        return panel;
    }

    // Shows the panel for a moment to initialise its components, so that the game doesn't stutter when the panel opens later.
    internal static SceneObject LoadPanel(string panelFile, string? name = null)
    {
        SceneObject panel = Panel.Load("CanvasPrefabs/" + panelFile);
        panel.Name = name ?? panelFile;
        panel.IsActive = true;
        panel.IsActive = false;
        return panel;
    }

    // ---- Showing

    internal static void SetVisible(SceneObject? sceneObject, bool isVisible)
    {
        if (sceneObject is { IsDestroyed: false }) sceneObject.IsActive = isVisible;
    }

    /// <summary>Opens a dialog after a tap on a button.</summary>
    internal static void OpenDialog(SceneObject dialog)
    {
        Hero.PlayClickSound();
        SetVisible(dialog, true);
    }

    /// <summary>Whether the game may open a dialog that the player hasn't requested. The rating dialog and new achievements have priority.</summary>
    internal static bool CanOpenDialog => IsScreenIdle && !Rating.IsAsking && !Achievements.IsAnyPending;

    /// <summary>Whether no run is in progress, the current screen accepts input, and no dialog covers it.</summary>
    internal static bool IsScreenIdle => CurrentScreenProperties.GetPanel() is { } screenPanel && Dialogs.AcceptsInput(screenPanel);

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal static bool CheckOnline()
    {
        if (!Web.IsConnected) NoInternetDialog.Open();
        return Web.IsConnected;
    }
}
