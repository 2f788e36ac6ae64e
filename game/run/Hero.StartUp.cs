using Engine;
using Wire;
using static Game.Constants;

namespace Game;

// The start of the game: creates everything that it needs in the town. The order matters, because later steps use the results of earlier steps.
public sealed partial class Hero
{
    private const float BallRestHeight = 0.04f;

    public override void OnCreated()
    {
        Log.MinLevel = LogLevel.Warning;
        Friends.LoadPreviousFriendIds();
        Reminders.CancelAll();
        CameraObject = Scene.FindTagged("MainCamera")!;
        Camera = CameraObject.Get<Camera>()!;
        Clock.TargetFrameRate = 60;
        Shadows.FindRobberShadow();
        Physics.GroundHeight = BallRestHeight;
        Identity.LoadOrCreatePlayerId();
        Identity.CreateDefaultPlayerName();
    }

    public override void OnStarted()
    {
        FirstGate = Scene.Find("Temp_Gate1");
        SecondGate = Scene.Find("Temp_Gate2");
        Random = SeededRandom.WithRandomSeed;

        HeroPath = new();
        TouchHandler = new();
        GameTables.Load();
        Lives = new(25, 3, LifeCountKey, LastLifeAddedTimeKey);
        LevelGenerator = new();
        StoredLevels = new();
        StoredDailyLevels = new();
        Mission = new();
        StreetModels.Load();
        LevelSequence.LoadTables();
        CameraControl = CameraObject.Get<CameraControl>()!;
        Language.Load();
        CameraControl.CreateCameras();
        Camera.FieldOfView = CameraControl.GetFieldOfViewDegrees(Screen.AspectRatio);

        LoadStreetObjects();
        Magnet.CreateSceneObject();
        PowerUpEffects.CreateBombSmoke();
        PickUps.LoadSparks();
        Sites.Load();
        Music.Load();
        Sounds.CreateVoices();
        Attackers.CreateModels();
        Porters.CreateModels();
        Panel.Load("RainCanvas"); // the game itself never shows this panel, but other code may use it
        Characters.LoadProfiles();
        CreateCharacters();
        Robbers.LoadProfiles();
        StartStreets.Load();
        LoadProgress();
        UnpaidPrize.PayAtGameStart();
        ShopItems.CreateItems();
        Sounds.Load();
        Reminders.Update();
        WheelSpins.AddFreeSpinIfDue();

        LeaveRun();
        GraphicsQuality.BeginGame();
        Robbers.DestroyRobbers();
        LevelPictureSelector = LevelSequence.GetPictureNumber;
        RunResultHandler = RunResults.SaveStarsAndReportScore;
        Analytics.ReportScreen("GameStart");
        Leaderboards.ReadStoredLeaderboards();
    }

    internal void LoadStreetObjects()
    {
        ObjectTemplates.Load();
        ShownObstacles.CreateVehicles();
        AlleyObjects.Load();
        Porters.CreateBoxes();
        ShownObstacles.CreateObstacles();
        ShownPickups.Load();
    }

    private void CreateCharacters()
    {
        HeroBody.LoadPaleMaterial();
        Characters.LoadMaterials();
        if (Object.Get<GameView>() is null) Object.Add<GameView>();
        Characters.CreateModels();
        Carousel.Create();
    }

    /// <summary>Loads the player's progress and settings. Missing values are stored with their initial value.</summary>
    internal void LoadProgress()
    {
        Records.Load();
        Wallet.Load();
        Settings.Load();
        UnlockedFeatures.Load();
        NickName.LoadDefaultName();
        Robbers.LoadStatistics();
        AdvertRules.StoreFirstLaunchTime();
        WheelSpins.Load();
        DailyChallenges.LoadLastChallengeTime();
        PlayedLevels.AddMissingStars();
        DailyChallenges.LoadTableChoice();

        // Only store the initial values here. Other code reads the current values from the store.
        SaveData preferences = SaveData.GetInstance();
        foreach (string key in (string[])[MissionHighScoreKey, ThreeStarLevelCountKey, InvitationShownKey, DailyChallengeHandHintKey, VideoHandHintKey,
            CloudDataLoadedKey])
            preferences.GetOrAdd(key, 0);

        DailyChallenges.CopyOldList();
        preferences.Save();
    }

    // ---- Going online

    internal void CreateAdverts(string interstitialAdUnitId, string rewardedVideoAdUnitId)
    {
        Adverts = new(ServerPaths.AdvertSettings);
        Adverts.InitializeInterstitials(interstitialAdUnitId);
        Adverts.InitializeRewardedVideos(rewardedVideoAdUnitId);
        Adverts.RewardEarned += RewardedVideos.OnVideoWatched;
        Adverts.RewardedVideoClosed += RewardedVideos.OnVideoClosed;
        Adverts.AdvertVisibilityChanged += Sounds.OnAdvertVisibilityChanged;
    }

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    internal void RequestServerData()
    {
        GameView.GamesService = GamesService.GetInstance();
        GameView.GamesService.NotifyWhenPlayersLoaded(GlobalRaceLeaderboard.OnLoaded);
        ServerRequests.LoadIsPlayerKnown();
        Identity.EnsurePlayerName();
        FriendsClient.RequestFriendsAndMail("fpsFinish_");
        Mail.CreateMailBoxLists();
        GlobalRaceLeaderboard.ReportPoints();
    }

    private SceneObject? waitingSpinner;

    /// <summary>Shows or hides the spinner that tells the player to wait.</summary>
    internal void SetWaitingSpinnerVisible(bool isVisible)
    {
        if (isVisible && waitingSpinner is not { IsDestroyed: false }) waitingSpinner = Panel.Load("Busy");
        waitingSpinner?.IsActive = isVisible;
    }
}
