using Engine;
using static Game.Constants;

namespace Game;

// Creates everything that the game needs in the town. The order matters, because later steps use the results of earlier steps.
public sealed partial class Hero
{
    private const float BallRestHeight = 0.04f;

    public override void OnCreated()
    {
        Log.MinLevel = LogLevel.Warning;
        Friends.LoadPreviousIds();
        Reminders.CancelAll();
        CameraObject = Scene.FindTagged("MainCamera")!;
        Camera = CameraObject.Get<Camera>()!;
        Clock.TargetFrameRate = 60;
        Shadows.FindRobberShadow();
        Physics.GroundHeight = BallRestHeight;
        Identity.LoadOrCreatePlayerId();
        Identity.CreateDefaultName();
    }

    public override void OnStarted()
    {
        FirstGate = Scene.Find("Temp_Gate1");
        SecondGate = Scene.Find("Temp_Gate2");
        Random = SeededRandom.WithRandomSeed;
        CoinTexture = LoadCoinPicture("Coin");
        DoubleCoinTexture = LoadCoinPicture("Coin_2x");
        TripleCoinTexture = LoadCoinPicture("Coin_3x");

        HeroPath = new();
        TouchHandler = new();
        _ = new GameTables(); // reads the tables of objects, robbers and heroes
        Lives = new(25, 3, Constants.LifeCountKey, Constants.LastLifeAddedTimeKey);
        LevelGenerator = new();
        StoredLevels = new();
        StoredDailyLevels = new();
        Mission = new();
        StreetModels.Load();
        LevelSequence.LoadTables();
        CameraControl = CameraObject.Get<CameraControl>()!;
        Texts.Load();
        CameraControl.Initialize();
        Camera.FieldOfView = GetFieldOfViewDegrees(Screen.AspectRatio);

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
        UnpaidPrize.PayAtStart();
        ShopItems.Create();
        Sounds.Load();
        Reminders.Update();
        WheelSpins.AddFreeSpinIfDue();

        LeaveRun();
        GraphicsQuality.BeginGame();
        Robbers.DestroyRobbers();
        LevelPictureSelector = LevelSequence.GetPictureNumber;
        Analytics.ReportScreen("GameStart");
        Leaderboards.ReadStored();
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

    private static Picture? LoadCoinPicture(string name) => Content.LoadPicture(Constants.ObjectTextureFolder + name);

    /// <summary>Returns the vertical field of view. It is larger on narrow screens, so that all three lanes stay visible.</summary>
    internal static float GetFieldOfViewDegrees(float aspectRatio) => aspectRatio switch
    {
        <= 0.55f => 92,
        > 0.7f and < 0.8f => 76,
        _ => 80,
    };

    // ---- The player's progress

    internal PlayerRecords Records { get; } = new();

    /// <summary>Whether the home screen marks the button of the missions, because the player hasn't used them yet.</summary>
    public bool AreMissionsNew = true;

    /// <summary>Whether the first daily challenges come from a table. Players who were already far advanced get random ones.</summary>
    public bool UsesDailyChallengeTable;

    /// <summary>Loads the player's progress and settings. Missing values are stored with their initial value.</summary>
    internal void LoadProgress()
    {
        SaveData preferences = SaveData.GetInstance();

        Records.Load();
        Wallet.Load();
        IsMusicOn = Read(MusicKey, 0) == 0;
        IsSoundOn = Read(SoundKey, 0) == 0;
        AreRemindersOn = Read(RemindersKey, 0) == 0;
        UnlockedFeatures.Load();
        NickName.LoadDefaultName();
        Robbers.LoadStatistics();
        if (!preferences.HasValue(AdvertsAllowedKey))
        {
            preferences.Set(AdvertsAllowedKey, 0);
            preferences.Set(FirstLaunchTimeKey, (float)CurrentTime.GetSeconds());
        }
        WheelSpins.Load();
        AreMissionsNew = Read(MissionBadgeKey, 0) == 0;
        DailyChallenges.LoadLastTime();
        PlayedLevels.AddMissingStars();
        int initialPrefill = GameView.Map.GetUnlockedLevel() < 21 ? 1 : 0;
        UsesDailyChallengeTable = preferences.GetOrAdd(PredefinedDailyChallengesKey, initialPrefill, valueIfDamaged: 0) == 1;

        // Only store the initial values here. Other code reads the current values from the store.
        Read(MissionHighScoreKey, 0);
        Read(ThreeStarLevelCountKey, 0);
        Read(InvitationShownKey, 0);
        Read(DailyChallengeHandHintKey, 0);
        Read(VideoHandHintKey, 0);
        Read(CloudDataLoadedKey, 0);

        DailyChallenges.CopyOldList();
        preferences.Save();

        T Read<T>(string key, T initialValue) where T : notnull => preferences.GetOrAdd(key, initialValue);
    }
}
