using Engine;
using static Game.Constants;

namespace Game;

// The start of the game: creates everything that it needs in the town. The order matters, because later steps use the results of earlier steps.
public sealed partial class PelloranGame
{
    private const float BallRestHeight = 0.04f;

    /// <summary>How far the start has come. It is the same for all parts of the game.</summary>
    public static StartPhase StartPhase { get; internal set; }

    /// <summary>Whether the town, the player's progress and all panels have been loaded.</summary>
    public static bool IsLoaded => StartPhase > StartPhase.CreatingPanels;

    public override void OnCreated()
    {
        Current = this;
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

    public override void OnStarted()
    {
        Town.FirstGate = Scene.Find("Temp_Gate1");
        Town.SecondGate = Scene.Find("Temp_Gate2");
        Random = SeededRandom.WithRandomSeed;

        Hero.Path = new();
        GameTables.Load();
        Wallet.Lives = new(25, 3, LifeCountKey, LastLifeAddedTimeKey);
        Levels.LevelGenerator = new();
        Levels.StoredLevels = new();
        Levels.StoredDailyLevels = new();
        Town.StreetModels.Load();
        Levels.LevelSequence.LoadTables();
        Town.CameraControl = Town.CameraObject.Get<CameraControl>()!;
        Language.Load();
        Town.CameraControl.CreateCameras();
        Town.Camera.FieldOfView = CameraControl.GetFieldOfViewDegrees(Screen.AspectRatio);

        Town.LoadStreetObjects();
        Town.Effects.Load();
        Town.Sites.Load();
        Run.SpawnChances.SetFirstSiteChances();
        Town.Sites.ShowOpenSites(Run.PlacedObjects);
        Sounds.Music.Load();
        Sounds.CreateVoices();
        Town.Attackers.CreateModels();
        Town.Porters.CreateModels();
        Panel.Load("RainCanvas"); // the game itself never shows this panel, but other code may use it
        Hero.Characters.LoadProfiles();
        Run.Speed.ApplyHeroAbilities();
        CreateCharacters();
        Town.Robbers.LoadProfiles();
        Town.Robbers.CalculateRequiredHits(Levels.RemoteDifficulty.ExtraHitsInChase);
        Levels.StartStreets.Load();
        LoadProgress();
        Profile.UnpaidPrize.PayAtGameStart();
        Profile.ShopItems.CreateItems(Hero.Characters.CurrentProfile);
        Sounds.Load();
        Online.Reminders.Update(Town.Robbers, Levels.DailyChallenges);
        Profile.WheelSpins.AddFreeSpinIfDue();

        Run.Leave();
        Town.GraphicsQuality.BeginGame();
        Town.Robbers.DestroyRobbers();
        Levels.LevelPictureSelector = Levels.LevelSequence.GetPictureNumber;
        Levels.RunResultHandler = RunResults.SaveStarsAndReportScore;
        Analytics.ReportScreen("GameStart");
        Online.Leaderboards.ReadStoredLeaderboards();
    }

    private void CreateCharacters()
    {
        Hero.Body.LoadPaleMaterial();
        Hero.Characters.LoadMaterials();
        if (Object.Get<Screens>() is null) Object.Add<Screens>();
        Hero.Characters.CreateModels();
        Screens.CharacterCarousel.Create();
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
        Levels.DailyChallenges.LoadTableChoice();

        // Only store the initial values here. Other code reads the current values from the store.
        foreach (string key in (string[])[MissionHighScoreKey, ThreeStarLevelCountKey, InvitationShownKey, DailyChallengeHandHintKey, VideoHandHintKey,
            CloudDataLoadedKey])
            SaveData.GetOrAdd(key, 0);

        Levels.DailyChallenges.CopyOldList();
        SaveData.Save();
    }

    // ---- Going online

    /// <summary>Passes the settings that the server has sent to the subjects that store them.</summary>
    private void ApplyRemoteSettings()
    {
        RemoteSettings settings = Online.RemoteSettings;
        Town.GraphicsQuality.SetThresholds(settings.GetInt("fps_low"), settings.GetInt("fps_medium"));
        Screens.RaceManager.Settings.ApplyRemoteValues(settings);
        Online.Invitations.ApplyRemoteSettings(settings);
        Online.ServerRequests.ApplyRemoteSettings(settings);
        Online.Friends.ApplyRemoteSettings(settings);
        Levels.RemoteDifficulty.ApplyRemoteSettings();
        Screens.Rating.ApplyRemoteSettings();
        Screens.SpecialOffers.Update();
    }
}
