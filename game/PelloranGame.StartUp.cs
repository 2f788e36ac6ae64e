using Engine;
using static Game.Constants;

namespace Game;

// The start of the game in the town. OnStarted lists all steps.
public sealed partial class PelloranGame
{
    private const float BallRestHeight = 0.04f;

    // How long the title and buttons of the home screen take to appear. Dialogs open later.
    private const float HomeScreenAnimationSeconds = 0.7f;

    /// <summary>How far the start has come.</summary>
    public static StartPhase StartPhase { get; internal set; }

    /// <summary>Whether the town and all panels have been loaded.</summary>
    public static bool IsLoaded => StartPhase > StartPhase.CreatingPanels;

    public override void OnCreated()
    {
        Current = this;
        SaveData.SaveFailed = () => Screens.FindPanel<Toast>()?.WarnOfUnsavedProgress();
        Log.MinLevel = LogLevel.Warning;
        Online.Friends.LoadPreviousFriendIds();
        Reminders.CancelAll();
        Town.CameraObject = Scene.FindTagged("MainCamera")!;
        Town.Camera = Town.CameraObject.Get<Camera>()!;
        Clock.TargetFrameRate = 60;
        Hero.Shadows.FindRobberShadow();
        Physics.GroundHeight = BallRestHeight;
        Online.Identity.LoadOrCreatePlayerId();
        Online.Identity.CreateDefaultPlayerName();
    }

    /// <summary>
    /// The start of the game, from the first object to the first request to the server. <see cref="LoadingScreen"/> has loaded the scene of the town, and
    /// covers it until this method has ended. The order matters, because later steps use the results of earlier steps.
    /// </summary>
    public override void OnStarted()
    {
        LoadTables();
        CreateCameras();
        LoadTownObjects();
        CreatePanels();
        CreateCharacters();
        LoadRobbers();
        LoadProgress();
        PrepareProfile();
        PrepareTown();

        CallAfter(0, Online.RemoteSettings.Load); // at the end of this frame, when all components of the town have started

        // The camera now flies to the home square, which takes a few seconds. Then the home screen opens, and the frame rate is measured there for a
        // second. The game requests the player's data from the server afterwards, because the requests would affect the result.
        GameIntro.HomeSquareArrivalHandler = OpenHomeScreen;
        Town.GraphicsQuality.FrameRateMeasured += Online.RequestServerData;
    }

    private void LoadTables()
    {
        Town.FirstAlleyGate = Scene.Find("Temp_Gate1");
        Town.SecondAlleyGate = Scene.Find("Temp_Gate2");
        RandomNumbers.Reseed();

        Hero.Path = Town.CreateRunnerPath();
        GameTables.Load();
        Wallet.Lives = new(Lives.NormalLifeCount, Lives.MinutesPerNewLife, LifeCountKey, LastLifeAddedTimeKey);
        Levels.LevelGenerator = new();
        Levels.StoredLevels = new();
        Levels.StoredDailyLevels = new();
        Town.StreetModels.Load();
        Levels.LevelSequence.LoadLevelKinds();
    }

    private void CreateCameras()
    {
        Town.CameraControl = Town.CameraObject.Get<CameraControl>()!;
        Language.Load();
        Town.CameraControl.CreateCameras();
        Town.Camera.FieldOfView = CameraControl.GetFieldOfViewDegrees(Screen.AspectRatio);
    }

    private void LoadTownObjects()
    {
        Town.LoadStreetObjects();
        Town.StreetEffects.Load();
        Town.PitsAndBuildingSites.Load();
        Run.SpawnChances.SetInitialBuildingSiteChances();
        Town.PitsAndBuildingSites.ShowOpenSites(Run.PlacedObjects);
        Sounds.Music.Load();
        Sounds.CreateVoiceSources();
        Town.Attackers.CreateModels();
        Town.Porters.CreateModels();
        Panel.Load("RainCanvas"); // the game itself never shows this panel, but other code may use it
        Hero.Characters.LoadProfiles();
        Run.Speed.UseSpeedOfCharacter();
        Hero.Body.LoadPaleMaterial();
        Hero.Characters.LoadMaterials();
    }

    /// <summary>Creates all panels, and the subjects that they show.</summary>
    internal void CreatePanels()
    {
        StartPhase = StartPhase.CreatingPanels;
        Profile.NickName.LoadChosenName();
        if (Object.Get<Screens>() is null) Object.Add(Screens);
        Online.CreateAdverts(Screens.InterstitialAdUnitId, Screens.RewardedVideoAdUnitId);
        Online.Adverts.RewardedVideoClosed += isCompleted => Online.RewardedVideos.OnVideoClosed(isCompleted, Run);
        Town.Robbers.LoadFaces();
        Hero.Characters.LoadFaces();
        Screens.ResultScreenCharacters.Create();
        Screens.ChangeScreen(GameScreen.None);
        Screens.CreateMap();
        Online.RewardedVideos.LoadSavedState();
        Online.ShopVideo.LoadSavedState();
        Online.MoreGames.LoadSavedState();
        Screens.Suggestions.Load();
        Screens.RatingRequest = new(Screens, Online.Identity);
        Screens.FindTownObjects();
        Online.Invitations.CreateInvitationLinks();
        Online.ShareRewards.LoadShareStates();
        StartPhase = StartPhase.FlyingToHomeSquare;
    }

    private void CreateCharacters()
    {
        Hero.Characters.CreateModels();
        Screens.CharacterCarousel.Create();
    }

    private void LoadRobbers()
    {
        Town.Robbers.LoadProfiles();
        Town.Robbers.CalculateRequiredHits(Levels.RemoteDifficulty.ExtraHitsPerRobberInChase);
        Levels.StartStreets.Load();
    }

    /// <summary>Loads the player's progress and settings. Missing values are stored with their initial value.</summary>
    internal void LoadProgress()
    {
        Profile.Records.Load();
        Wallet.Load();
        Profile.Settings.Load();
        Profile.UnlockedFeatures.Load();
        Profile.NickName.LoadDefaultName();
        Town.Robbers.LoadStatistics();
        AdvertRules.StoreFirstLaunchTime();
        Profile.WheelSpins.Load();
        Levels.DailyChallenges.LoadLastChallengeTime();
        Levels.PlayedLevels.AddMissingStars();
        Levels.DailyChallenges.LoadPredefinedChallengesSetting();

        // Only store the initial values here. Other code reads the current values from the store.
        string[] keys =
        [
            MissionHighScoreKey, ThreeStarLevelCountKey, InvitationShownKey, DailyChallengesOpenedKey, CoinDoublingVideoWatchedKey, CloudDataLoadedKey,
        ];
        foreach (string key in keys) SaveData.GetOrAdd(key, 0);

        Levels.DailyChallenges.CopyListOfOldVersion();
        SaveData.Save();
    }

    private void PrepareProfile()
    {
        Profile.UnpaidWheelPrize.PayOutAtGameStart();
        Profile.ShopItems.CreateItems(Hero.Characters.CurrentProfile);
        Sounds.Load();
        Online.Reminders.ReplanAll(Town.Robbers, Levels.DailyChallenges);
        Profile.WheelSpins.AddFreeSpinIfDue();
    }

    private void PrepareTown()
    {
        Run.Leave();
        Town.GraphicsQuality.StartFrameRateMeasurements();
        Town.Robbers.DestroyRobbers();
        Levels.MapPictureNumberSelector = levelIndex => Levels.LevelSequence.GetMapPictureNumber(levelIndex, Levels.PlayedLevels);
        Analytics.ReportScreen("GameStart");
        Online.Leaderboards.ReadStoredLeaderboards();
    }

    private void OpenHomeScreen()
    {
        StartPhase = StartPhase.OpeningHomeScreen;
        Screens.SpecialOffers.Update();
        Screens.ChangeScreen(GameScreen.Home);
        Online.Invitations.OnHomeScreenReached();
        CallAfter(HomeScreenAnimationSeconds, static () => StartPhase = StartPhase.Complete);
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
        Levels.RemoteDifficulty.ApplyRemoteSettings();
        Screens.RatingRequest.ApplyRemoteSettings(settings);
        Screens.SpecialOffers.Update();
    }
}
