using Engine;

namespace Game;

// The panels of all screens. They are created when the game starts, and afterwards only shown and hidden.
public sealed partial class Screens
{
    /// <summary>
    /// The panels by the type of their main component. Contains the scene objects instead of the components, so that programs that use the old
    /// names (given/) can replace a panel.
    /// </summary>
    internal Dictionary<Type, SceneObject> PanelsByComponentType = [];

    // ---- Panels of a run

    internal BringBackDisplay BringBackDisplay => RunPanels.GetPanel(RunPanel.BringBack).Get<BringBackDisplay>()!;
    internal WordDisplay WordDisplay => RunPanels.GetPanel(RunPanel.Word).Get<WordDisplay>()!;
    internal PowerUpDisplay PowerUpDisplay => RunPanels.GetPanel(RunPanel.PowerUps).Get<PowerUpDisplay>()!;
    internal EnergyLossDisplay EnergyLossDisplay => GetPanel<EnergyLossDisplay>();
    internal GestureHint GestureHint => GetPanel<GestureHint>();
    internal PickupIcons PickupIcons => GetPanel<PickupIcons>();
    internal MissionGoalDialog MissionGoalDialog => GetPanel<MissionGoalDialog>();
    internal PauseDialog PauseDialog => GetPanel<PauseDialog>();
    internal QuitRaceDialog QuitRaceDialog => GetPanel<QuitRaceDialog>();

    /// <summary>The dialog that is open while a run is paused. In a race, it asks whether to quit.</summary>
    internal PanelComponent CurrentPauseDialog => game.RaceManager.CurrentRace.IsInRace ? QuitRaceDialog : PauseDialog;

    internal ReviveOfferDialog ReviveOfferDialog => GetPanel<ReviveOfferDialog>();
    internal RobberCaughtScreen RobberCaughtScreen => GetPanel<RobberCaughtScreen>();
    internal LossReasonPanel LossReasonPanel => GetPanel<LossReasonPanel>();

    // ---- Results and suggestions after a run

    /// <summary>The screen that shows the result of the last run, if it wasn't a race.</summary>
    internal PanelComponent RunResultScreen => game.Run.IsMission ? MissionResultScreen : ChaseResultScreen;

    internal MissionResultScreen MissionResultScreen => GetPanel<MissionResultScreen>();
    internal ChaseResultScreen ChaseResultScreen => GetPanel<ChaseResultScreen>();
    internal ActivitySuggestionDialog ActivitySuggestionDialog => GetPanel<ActivitySuggestionDialog>();
    internal UpgradeSuggestionDialog UpgradeSuggestionDialog => GetPanel<UpgradeSuggestionDialog>();
    internal AchievementDialog AchievementDialog => GetPanel<AchievementDialog>();
    internal RatingDialog RatingDialog => GetPanel<RatingDialog>();

    // ---- Screens and their dialogs

    internal HomeScreen HomeScreen => GetPanel<HomeScreen>();
    internal MapScreen MapScreen => GetPanel<MapScreen>();
    internal CharacterMenuScreen CharacterMenuScreen => GetPanel<CharacterMenuScreen>();
    internal ShopScreen ShopScreen => GetPanel<ShopScreen>();
    internal DailyChallengesScreen DailyChallengesScreen => GetPanel<DailyChallengesScreen>();
    internal GreetingScreen GreetingScreen => GetPanel<GreetingScreen>();
    internal SettingsScreen SettingsScreen => GetPanel<SettingsScreen>();
    internal MoreGamesPage MoreGamesPage => GetPanel<MoreGamesPage>();
    internal NickNameDialog NickNameDialog => GetPanel<NickNameDialog>();
    internal LivesDialog LivesDialog => GetPanel<LivesDialog>();
    internal AskFriendsDialog AskFriendsDialog => GetPanel<AskFriendsDialog>();
    internal FriendListDialog FriendListDialog => GetPanel<FriendListDialog>();
    internal InviteDialog InviteDialog => GetPanel<InviteDialog>();
    internal LeaderboardDialog LeaderboardDialog => GetPanel<LeaderboardDialog>();
    internal MailBoxDialog MailBoxDialog => GetPanel<MailBoxDialog>();
    internal NoInternetDialog NoInternetDialog => GetPanel<NoInternetDialog>();
    internal Toast Toast => GetPanel<Toast>();

#nullable disable annotations
    internal LuckyWheel LuckyWheel; // belongs to the town, and is null until the town has been loaded
#nullable restore annotations

    private T GetPanel<T>() where T : PanelComponent =>
        FindPanel<T>() ?? throw new InvalidOperationException($"the panel with the component {typeof(T).Name} isn't loaded");

    /// <summary>Returns a panel, or null while the game is opening or closing.</summary>
    internal T? FindPanel<T>() where T : PanelComponent =>
        PanelsByComponentType.GetValueOrDefault(typeof(T)) is { IsDestroyed: false } panel ? panel.Get<T>() : null;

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
        LoadPanel<QuitRaceDialog>("CanMultiPlayerGameQuit", "CanMultiPlayerGameQuitCanvas");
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

    private void LoadRunPanels()
    {
        foreach (RunPanel panel in Enum.GetValues<RunPanel>()) RunPanels.Panels.Add(LoadRunPanel(panel));
    }

    private SceneObject LoadRunPanel(RunPanel runPanel)
    {
        SceneObject panel = runPanel switch
        {
            RunPanel.Chase => LoadPanel("ChaseGameCanvas"),
            RunPanel.Countdown => LoadPanel("CountDownCanvas"),
            RunPanel.SingleCollection => LoadPanel("SingleCollectionCanvas"),
            RunPanel.DoubleCollection => LoadPanel("DoubleCollectionCanvas"),
            RunPanel.TripleCollection => LoadPanel("TripleCollectionCanvas"),
            RunPanel.BringBack => LoadPanel("BringBackCanvas", "BringBackMissionCanvas"),
            RunPanel.Challenge => LoadPanel("ChallengeMissionCanvas"),
            RunPanel.Word => LoadPanel("WordFindingCanvas"),
            RunPanel.PowerUps => LoadPanel("OneSplPowerTimeCanvas", "SplPowerShowingCanvas"),
            RunPanel.PauseButton => LoadPanel("PauseButtonCanvas"),
            RunPanel.MapHint => LoadPanel("HandTapAnimation", "HandTapCanvas"),
            _ => throw new ArgumentOutOfRangeException(nameof(runPanel)),
        };
        panel.Get<ClipPlayer>()?.UsesRealTime = true; // a panel that appears while a lesson waits for a gesture would stay transparent in game time
        return panel;
    }

    internal void LoadPanel<T>(string panelFileName, string? panelName = null) where T : PanelComponent =>
        PanelsByComponentType[typeof(T)] = LoadPanel(panelFileName, panelName);

    // Shows the panel for a moment to initialise its components, so that the game doesn't stutter when the panel opens later. While the game creates
    // its panels, PanelComponent doesn't report this as opening and closing.
    internal static SceneObject LoadPanel(string panelFileName, string? panelName = null)
    {
        SceneObject panel = Panel.Load("CanvasPrefabs/" + panelFileName);
        panel.Name = panelName ?? panelFileName;
        panel.IsActive = true;
        panel.IsActive = false;
        return panel;
    }

    // ---- Showing

    /// <summary>Whether the game may open a dialog that the player hasn't requested. The rating dialog and new achievements have priority.</summary>
    internal bool CanOpenUnrequestedDialog => IsScreenIdle && !RatingRequest.IsRatingDialogPending && !game.Profile.AchievementAnnouncements.IsAnyPending;

    /// <summary>Whether no run is in progress, the current screen accepts input, and no dialog covers it.</summary>
    internal bool IsScreenIdle => CurrentScreenProperties.GetPanel(this) is { } screenPanel && Dialogs.AcceptsInput(screenPanel.Object);

    /// <summary>Announces the next achievement, if no run is in progress and no other dialog is open or about to open.</summary>
    internal void ShowNextAchievement()
    {
        AchievementAnnouncements announcements = game.Profile.AchievementAnnouncements;
        if (announcements.IsAnyPending && IsScreenIdle && !RatingRequest.IsRatingDialogPending && announcements.TakeNext() is { } text)
            AchievementDialog.Show(text);
    }

    /// <summary>Announces the next achievement, unless a result screen is open. That screen announces it when the player has seen the result.</summary>
    internal void ShowNextAchievementOutsideResults()
    {
        if (!IsRunResultShown) ShowNextAchievement();
    }

    /// <summary>Returns whether there is a network connection. If there is none, opens a dialog that says so.</summary>
    internal bool CheckOnlineOrShowDialog()
    {
        if (!Web.IsConnected) NoInternetDialog.Show();
        return Web.IsConnected;
    }

    // ---- The games service

    /// <summary>Opens the sign-in dialog if the player isn't signed in yet. Returns false if that fails because there is no network.</summary>
    internal bool TrySignIn()
    {
        if (GamesService.ActivateAndCheckSignIn()) return true;
        if (!CheckOnlineOrShowDialog()) return false;
        AdvertRules.OnOtherProgramOpened(); // the player leaves the game only to sign in, and should see no advert when he returns
        GamesService.SignIn();
        return true;
    }

    internal void OpenAchievements()
    {
        if (TrySignIn()) GamesService.ShowAchievements();
    }

    /// <summary>Opens a leaderboard of the games service. With null, the player can choose one.</summary>
    internal void OpenLeaderboard(string? leaderboardId)
    {
        if (TrySignIn()) GamesService.ShowLeaderboard(leaderboardId);
    }
}
