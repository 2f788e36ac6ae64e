using Engine;

namespace Game;

// The panels of all screens. They are created when the game starts, and afterwards only shown and hidden.
public sealed partial class Screens
{
    /// <summary>
    /// The panels by the type of their main component. Contains the scene objects instead of the components, so that other programs can replace a panel.
    /// </summary>
    internal static Dictionary<Type, SceneObject> Panels = [];

    // ---- Panels of a run

    internal static BringBackDisplay BringBackDisplay => RunPanels.GetPanel(RunPanel.BringBack).Get<BringBackDisplay>()!;
    internal static WordDisplay WordDisplay => RunPanels.GetPanel(RunPanel.Word).Get<WordDisplay>()!;
    internal static PowerUpDisplay PowerUpDisplay => RunPanels.GetPanel(RunPanel.PowerUps).Get<PowerUpDisplay>()!;
    internal static EnergyLossDisplay EnergyLossDisplay => GetPanel<EnergyLossDisplay>();
    internal static GestureHint GestureHint => GetPanel<GestureHint>();
    internal static PickupIcons PickupIcons => GetPanel<PickupIcons>();
    internal static MissionGoalDialog MissionGoalDialog => GetPanel<MissionGoalDialog>();
    internal static PauseDialog PauseDialog => GetPanel<PauseDialog>();
    internal static ReviveOfferDialog ReviveOfferDialog => GetPanel<ReviveOfferDialog>();
    internal static RobberCaughtScreen RobberCaughtScreen => GetPanel<RobberCaughtScreen>();
    internal static LossReasonPanel LossReasonPanel => GetPanel<LossReasonPanel>();

    // ---- Results and suggestions after a run

    internal static MissionResultScreen MissionResultScreen => GetPanel<MissionResultScreen>();
    internal static ChaseResultScreen ChaseResultScreen => GetPanel<ChaseResultScreen>();
    internal static ActivitySuggestionDialog ActivitySuggestionDialog => GetPanel<ActivitySuggestionDialog>();
    internal static UpgradeSuggestionDialog UpgradeSuggestionDialog => GetPanel<UpgradeSuggestionDialog>();
    internal static AchievementDialog AchievementDialog => GetPanel<AchievementDialog>();
    internal static RatingDialog RatingDialog => GetPanel<RatingDialog>();

    // ---- Screens and their dialogs

    internal static HomeScreen HomeScreen => GetPanel<HomeScreen>();
    internal static MapScreen MapScreen => GetPanel<MapScreen>();
    internal static CharacterMenuScreen CharacterMenuScreen => GetPanel<CharacterMenuScreen>();
    internal static ShopScreen ShopScreen => GetPanel<ShopScreen>();
    internal static DailyChallengesScreen DailyChallengesScreen => GetPanel<DailyChallengesScreen>();
    internal static GreetingScreen GreetingScreen => GetPanel<GreetingScreen>();
    internal static SettingsScreen SettingsScreen => GetPanel<SettingsScreen>();
    internal static MoreGamesPage MoreGamesPage => GetPanel<MoreGamesPage>();
    internal static NickNameDialog NickNameDialog => GetPanel<NickNameDialog>();
    internal static LivesDialog LivesDialog => GetPanel<LivesDialog>();
    internal static AskFriendsDialog AskFriendsDialog => GetPanel<AskFriendsDialog>();
    internal static FriendListDialog FriendListDialog => GetPanel<FriendListDialog>();
    internal static InviteDialog InviteDialog => GetPanel<InviteDialog>();
    internal static LeaderboardDialog LeaderboardDialog => GetPanel<LeaderboardDialog>();
    internal static MailBoxDialog MailBoxDialog => GetPanel<MailBoxDialog>();
    internal static NoInternetDialog NoInternetDialog => GetPanel<NoInternetDialog>();
    internal static Toast Toast => GetPanel<Toast>();

#nullable disable annotations
    internal static LuckyWheel LuckyWheel; // belongs to the town, and is null until the town has been loaded
#nullable restore annotations

    private static T GetPanel<T>() where T : PanelComponent =>
        FindPanel<T>() ?? throw new InvalidOperationException($"the panel with the component {typeof(T).Name} isn't loaded");

    /// <summary>Returns a panel, or null while the game is opening or closing.</summary>
    internal static T? FindPanel<T>() where T : PanelComponent =>
        Panels.GetValueOrDefault(typeof(T)) is { IsDestroyed: false } panel ? panel.Get<T>() : null;

    // ---- Loading

    private void LoadPanels()
    {
        LoadRunPanels();
        LoadPanel<MapScreen>("MapScreenCanvas");
        LoadPanel<CharacterMenuScreen>("MenuScreenCanvas");
        LoadPanel<HomeScreen>("HomeScreenCanvas");
        LoadPanel<ShopScreen>("ShopScreenCanvas");
        LoadPanel<NoInternetDialog>("NoInternetConnectionAlert");
        LoadPanel<InviteDialog>("AddFriendViaCodeCanvas", "AllShareCanvas");
        LoadPanel<MoreGamesPage>("MoreGamesCanvas");
        LoadPanel<SettingsScreen>("SettingsCanvas");
        LoadPanel<NickNameDialog>("EditNickNameCanvas");
        LoadPanel<LeaderboardDialog>("LeaderBoardCanvasAlert");
        LoadPanel<LivesDialog>("NoMoreLivesCanvas");
        LoadPanel<DailyChallengesScreen>("DailyChallengeScreenCanvas");
        LoadPanel<AskFriendsDialog>("AskFriendsCanvas");
        LoadPanel<MailBoxDialog>("MailBoxCanvas");
        LoadPanel<Toast>("ToastCanvas");
        LoadPanel<AchievementDialog>("AchievementAlertCanvas");
        LoadPanel<GreetingScreen>("StartUpAlertCanvas", "StartupAlertCanvas");
        LoadPanel<PauseDialog>("PauseAlertCanvas");
        RaceManager.LoadQuitDialog();
        LoadPanel<MissionGoalDialog>("MissionInfoCanvas");
        LoadPanel<GestureHint>("TutorialHandTapCanvas");
        LoadPanel<ReviveOfferDialog>("SaveMeAlertCanvas");
        LoadPanel<MissionResultScreen>("MissionEndCanvas");
        LoadPanel<ChaseResultScreen>("ChaseEndCanvas");
        LoadPanel<ActivitySuggestionDialog>("GameEndAlertCanvas");
        LoadPanel<UpgradeSuggestionDialog>("GameEndTypeInappAlert");
        LoadPanel<RatingDialog>("RateItAlertCanvas");
        LoadPanel<RobberCaughtScreen>("ChaseTapToContinue");
        LoadPanel<LossReasonPanel>("DistanceExceedCanvas");
        LoadPanel<PickupIcons>("PickupAnimCanvas");
        LoadPanel<EnergyLossDisplay>("EnergyReducingCanvas");
        EnergyLossDisplay.Show();
        LoadPanel<FriendListDialog>("FriendListCanvas");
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

    internal static void LoadPanel<T>(string panelFile, string? name = null) where T : PanelComponent => Panels[typeof(T)] = LoadPanel(panelFile, name);

    // Shows the panel for a moment to initialise its components, so that the game doesn't stutter when the panel opens later. While the game creates
    // its panels, PanelComponent doesn't report this as opening and closing.
    internal static SceneObject LoadPanel(string panelFile, string? name = null)
    {
        SceneObject panel = Panel.Load("CanvasPrefabs/" + panelFile);
        panel.Name = name ?? panelFile;
        panel.IsActive = true;
        panel.IsActive = false;
        return panel;
    }

    // ---- Showing

    /// <summary>Opens a dialog after a tap on a button.</summary>
    internal static void OpenDialog(PanelComponent dialog)
    {
        Game.Sounds.PlayClick();
        dialog.Show();
    }

    /// <summary>Whether the game may open a dialog that the player hasn't requested. The rating dialog and new achievements have priority.</summary>
    internal static bool CanOpenUnrequestedDialog => IsScreenIdle && !RatingRequest.IsRatingDialogPending && !AchievementAnnouncements.IsAnyPending;

    /// <summary>Whether no run is in progress, the current screen accepts input, and no dialog covers it.</summary>
    internal static bool IsScreenIdle => CurrentScreenProperties.GetPanel() is { } screenPanel && Dialogs.AcceptsInput(screenPanel.Object);

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal static bool CheckOnline()
    {
        if (!Web.IsConnected) NoInternetDialog.Show();
        return Web.IsConnected;
    }

    private static SceneObject? waitingSpinner;

    /// <summary>Shows or hides the spinner that tells the player to wait.</summary>
    internal static void SetWaitingSpinnerVisible(bool isVisible)
    {
        if (isVisible && waitingSpinner is not { IsDestroyed: false }) waitingSpinner = Panel.Load("Busy");
        waitingSpinner?.IsActive = isVisible;
    }
}
