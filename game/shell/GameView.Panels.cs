using Engine;

namespace Game;

// Panels: creates those of all screens when the game starts. During the game, they are only shown and hidden.
public sealed partial class GameView
{
#nullable disable annotations
    internal static BringBackDisplay BringBackDisplay => RunPanels.GetPanel(RunPanel.BringBack)?.Get<BringBackDisplay>();
    internal static WordDisplay WordDisplay => RunPanels.GetPanel(RunPanel.Word)?.Get<WordDisplay>();
    internal static PowerUpDisplay PowerUpDisplay => RunPanels.GetPanel(RunPanel.PowerUps)?.Get<PowerUpDisplay>();
    internal static EnergyLossDisplay EnergyLossDisplay { get; private set; }
    internal static GestureHint GestureHint { get; private set; }
    internal static PickupIcons PickupIcons { get; private set; }
    internal static Toast Toast { get; set; }
    internal static NoInternetDialog NoInternetDialog { get; private set; }
    internal static ShopScreen ShopScreen { get; private set; }
    internal static LuckyWheel LuckyWheel;
    internal static SceneObject HomePanel, MapPanel, CharacterMenuPanel, SettingsDialog, NickNameDialog;
    internal static SceneObject AskFriendsPanel, FriendListDialog, InviteDialog, LeaderboardDialog, MailBoxDialog, MoreGamesPanel;
    internal static MoreGamesPage MoreGamesPage => MoreGamesPanel.Get<MoreGamesPage>()!;

#nullable restore annotations

    /// <summary>The home screen, or null while the game is opening or closing.</summary>
    internal static HomeScreen? HomeScreen => HomePanel is { IsDestroyed: false } ? HomePanel.Get<HomeScreen>() : null;

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal static bool CheckOnline()
    {
        if (!Web.IsConnected) NoInternetDialog.Open();
        return Web.IsConnected;
    }

    private void LoadPanels()
    {
        ArePanelsLoaded = false;
        LoadRunPanels();
        MapPanel = LoadPanel("MapScreenCanvas");
        CharacterMenuPanel = LoadPanel("MenuScreenCanvas");
        HomePanel = LoadPanel("HomeScreenCanvas");
        ShopScreen = LoadPanel("ShopScreenCanvas").Get<ShopScreen>();
        NoInternetDialog = LoadPanel("NoInternetConnectionAlert").Get<NoInternetDialog>()!;
        InviteDialog = LoadPanel("AddFriendViaCodeCanvas", "AllShareCanvas");
        MoreGamesPanel = LoadPanel("MoreGamesCanvas");
        SettingsDialog = LoadPanel("SettingsCanvas");
        NickNameDialog = LoadPanel("EditNickNameCanvas");
        LeaderboardDialog = LoadPanel("LeaderBoardCanvasAlert");
        LivesDialog = LoadPanel("NoMoreLivesCanvas");
        DailyChallengesPanel = LoadPanel("DailyChallengeScreenCanvas");
        AskFriendsPanel = LoadPanel("AskFriendsCanvas");
        MailBoxDialog = LoadPanel("MailBoxCanvas");
        Toast = LoadPanel("ToastCanvas").Get<Toast>()!;
        AchievementDialog = LoadPanel("AchievementAlertCanvas");
        GreetingPanel = LoadPanel("StartUpAlertCanvas", "StartupAlertCanvas");
        PauseDialog = LoadPanel("PauseAlertCanvas");
        Multiplayer.LoadQuitDialog();
        MissionDialog = LoadPanel("MissionInfoCanvas");
        GestureHint = LoadPanel("TutorialHandTapCanvas").Get<GestureHint>()!;
        ReviveDialog = LoadPanel("SaveMeAlertCanvas");
        MissionResultPanel = LoadPanel("MissionEndCanvas");
        ChaseResultPanel = LoadPanel("ChaseEndCanvas");
        ActivitySuggestionDialog = LoadPanel("GameEndAlertCanvas");
        UpgradeSuggestionDialog = LoadPanel("GameEndTypeInappAlert");
        RatingDialog = LoadPanel("RateItAlertCanvas");
        RobberCaughtPanel = LoadPanel("ChaseTapToContinue");
        LossReasonPanel = LoadPanel("DistanceExceedCanvas");
        PickupIcons = LoadPanel("PickupAnimCanvas").Get<PickupIcons>()!;
        EnergyLossDisplay = LoadPanel("EnergyReducingCanvas").Get<EnergyLossDisplay>()!;
        EnergyLossDisplay.Object.IsActive = true;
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
}
