using Engine;
using static Game.Constants;
using static Game.ScreenConstants;

namespace Game;

// The start of the game in the town. OnCreated and StartGame list all steps.
public sealed partial class PelloranGame
{
    private const float RestingBallHeight = 0.04f;

    // How long the title and buttons of the home screen take to appear. Dialogs open later.
    private const float HomeScreenOpeningSeconds = 0.7f;

    /// <summary>How far the start has come.</summary>
    public static StartPhase StartPhase { get; internal set; }

    /// <summary>Whether the town and all panels have been loaded.</summary>
    public static bool IsLoaded => StartPhase > StartPhase.CreatingPanels;

    /// <summary>The first part of the start: what the other components of the town may use as soon as they are created.</summary>
    public override void OnCreated()
    {
        Current = this;
        SaveData.SaveFailed = () => Screens.FindPanel<Toast>()?.WarnOfUnsavedProgress();
        Log.MinLevel = LogLevel.Warning;
        Clock.TargetFrameRate = 60;
        Physics.GroundHeight = RestingBallHeight;
        Reminders.CancelAll();
        Online.LoadPlayer();
        Town.FindSceneObjects();
        Hero.Shadows.UseExistingRobberShadow();
    }

    /// <summary>
    /// The second part of the start, until the first request to the server. <see cref="LoadingScreen"/> has loaded the scene of the town, and covers it
    /// until this method has ended.
    /// </summary>
    public override void OnStarted()
    {
        try { StartGame(); }
        catch (Exception exception)
        {
            // Otherwise the loading screen would stay forever.
            Log.Error("The game can't start, so it closes. If some of its files are missing or damaged, download it again into a new folder", exception);
            App.QuitAfterFailedStart();
        }
    }

    // The order matters, because later steps use the results of earlier steps.
    private void StartGame()
    {
        RandomNumbers.ReseedDefaultGenerator();
        Language.Load();
        GameTables.Load();
        Levels.Load();
        Hero.Load();
        Town.Load();
        Sounds.Music.Load();
        Sounds.CreateVoiceSources();
        Town.CreatePeople();
        CreatePanels();
        CreatePlayableCharacters();
        Town.Robbers.Load(Levels.RemoteDifficulty.ExtraHitsPerRobberInChase);

        LoadPlayerProgress();
        Profile.UnpaidWheelPrize.PayOutAtGameStart();
        Profile.OwnedUpgrades.Load(Hero.Characters.CurrentProfile);
        Screens.ShopItems.CreateItems(Hero.Characters.CurrentProfile);
        Sounds.Load();
        Button.PlaySound = Sounds.PlayClick;
        Online.Reminders.ReplanAll(Town.Robbers, Levels.DailyChallenges);
        Profile.WheelSpins.AddFreeSpinIfDue();
        Analytics.ReportScreen("GameStart");
        Online.Leaderboards.ReadStoredLeaderboards();
        CallAfter(0, Online.RemoteSettings.Load); // at the end of this frame, when all components of the town have started

        // The camera now flies to the home square, which takes a few seconds. Then the home screen opens, and the frame rate is measured there for a
        // second. The game requests the player's data from the server afterwards, because the requests would affect the result.
        GameIntro.HomeSquareArrivalHandler = OpenHomeScreen;
        Town.GraphicsQuality.StartFrameRateMeasurements();
        Town.GraphicsQuality.FrameRateMeasured += Online.RequestServerData;
    }

    /// <summary>Creates all panels, and the subjects that they show.</summary>
    internal void CreatePanels()
    {
        StartPhase = StartPhase.CreatingPanels;
        Profile.NickName.LoadChosenName();
        if (Object.Get<Screens>() is null) Object.Add(Screens);
        Online.CreateAdverts();
        Online.Adverts.RewardedVideoClosed += isCompleted => Online.RewardedVideos.OnVideoClosed(isCompleted, Run);
        Town.Robbers.LoadFaces();
        Hero.Characters.LoadFaces();
        Screens.CreatePanelContents();
        Online.LoadRewardsAndInvitation();
        StartPhase = StartPhase.FlyingToHomeSquare;
    }

    private void CreatePlayableCharacters()
    {
        Hero.Characters.CreateModels();
        Screens.CharacterCarousel.CreateCharactersAndCamera();
    }

    /// <summary>Loads the player's progress and settings. Missing values are stored with their initial value.</summary>
    internal void LoadPlayerProgress()
    {
        Wallet.Load();
        Profile.Load();
        Town.Robbers.LoadStatistics();
        Levels.LoadProgress();
        AdvertRules.StoreFirstLaunchTime();

        // Only store the initial values here. Other code reads the current values from the store.
        string[] keys =
        [
            MissionHighScoreKey, ThreeStarLevelCountKey, InviteFriendsDialogShownKey, DailyChallengesOpenedKey, CoinDoublingVideoWatchedKey, CloudDataLoadedKey,
        ];
        foreach (string key in keys) SaveData.GetOrAdd(key, 0);
        SaveData.Save();
    }

    private void OpenHomeScreen()
    {
        StartPhase = StartPhase.OpeningHomeScreen;
        Screens.SpecialOffers.Update();
        Screens.ChangeScreen(GameScreen.Home);
        Online.Invitations.OnHomeScreenReached();
        CallAfter(HomeScreenOpeningSeconds, static () => StartPhase = StartPhase.Complete);
    }

    /// <summary>Passes the settings that the server has sent to the subjects that store them.</summary>
    private void ApplyRemoteSettings()
    {
        RemoteSettings settings = Online.RemoteSettings;
        Town.GraphicsQuality.SetFrameRateThresholds(settings.GetInt("fps_low"), settings.GetInt("fps_medium"));
        RaceManager.Settings.ApplyRemoteValues(settings);
        Online.Invitations.ApplyRemoteSettings(settings);
        Online.ServerRequests.ApplyRemoteSettings(settings);
        Online.Friends.ApplyRemoteSettings(settings);
        Levels.RemoteDifficulty.ReadChaseFactors(settings.GetText("chase_factor"));
        Levels.RemoteDifficulty.ReadDifficultySteps(settings.GetText("mission_difficulty"));
        Screens.RatingRequest.ApplyRemoteSettings(settings);
        Screens.ShopScreen.FreeRewardRows.LoadRemoteSettings();
        CoroutineRunner.StartCoroutine(UpdateSpecialOffers());
    }

    // The special offers don't change while the player sees the prices of characters. Otherwise the player could pay more than the price that he has just
    // read.
    private IEnumerator<Wait> UpdateSpecialOffers()
    {
        yield return Wait.For(() => Screens.FindPanel<GreetingScreen>() is not { IsVisible: true } && Screens.CurrentScreen != GameScreen.CharacterMenu);
        Screens.SpecialOffers.Update();
    }
}
