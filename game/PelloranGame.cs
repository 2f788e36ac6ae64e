using Engine;

namespace Game;

/// <summary>
/// The root of the game. It creates the main objects, connects their events, and updates them in each frame. A few classes that
/// coordinate these objects get the whole game, such as <see cref="Game.Run"/> and <see cref="Game.RunStarter"/>. Other classes get only the objects
/// that they use. The file PelloranGame.StartUp.cs contains the start of the game.
/// </summary>
public sealed partial class PelloranGame : Component
{
    /// <summary>
    /// The running game. It is null until the town has been loaded. Only for code that can't get objects in a constructor: components, which use
    /// <see cref="GameComponent"/>, and static services such as <see cref="GamesService"/>.
    /// </summary>
    internal static PelloranGame Current = null!;

    internal static RandomNumbers RandomNumbers { get; private set; } = new();

    // ---- The main objects. Each is created when it is first used.

    internal Hero Hero => field ??= new(() => Run);
    internal Town Town => field ??= new(Hero, Profile.Settings);
    internal Levels Levels => field ??= new(Town.Robbers, Profile.MapProgress, Profile.WheelSpins);
    internal Profile Profile => field ??= new();
    internal Online Online => field ??= new(Profile, Language, Sounds, Screens, RaceManager);
    internal Sounds Sounds => field ??= new(Profile.Settings, Hero, Town, () => Run);
    internal Screens Screens => field ??= new(this);
    internal RaceManager RaceManager => field ??= new(Screens, RunStarter, Sounds, () => Run);
    internal RunStarter RunStarter => field ??= new(this);
    internal GameLanguage Language => field ??= new();
    internal GamePictures Pictures => field ??= new(this);

    /// <summary>The run that the player plays, or has played last. Before the first one, an empty chase.</summary>
    internal Run Run { get; private set; }

    public PelloranGame()
    {
        Run = CreateRunAndConnectScreens(RunKind.Chase);
        ConnectRandomNumbersToRaces();
        SubscribeToEvents();
    }

    // During a race, the random numbers have to be the same for all racers. Otherwise their games would create different streets.
    private void ConnectRandomNumbersToRaces() => RandomNumbers.CurrentRace = RaceManager.CurrentRace;

    /// <summary>Removes the last run from the town, and creates the next one. <see cref="Run.Prepare"/> then fills the streets.</summary>
    internal Run CreateRun(RunKind runKind)
    {
        Run.RemoveFromTown();
        Run = CreateRunAndConnectScreens(runKind);
        Run.Speed.UseSpeedOfCharacter();
        return Run;
    }

    private Run CreateRunAndConnectScreens(RunKind runKind)
    {
        Run run = new(this, runKind);
        Screens.ConnectRun(run);
        RaceManager.ConnectRun(run);
        return run;
    }

    // ---- Events that concern several objects

    private void SubscribeToEvents()
    {
        Hero.ModelChanged += OnHeroModelChanged;
        Profile.WheelSpins.FreeSpinAdded += AnnounceFreeSpin;
        Language.TextsLoaded += () => Online.Invitations.OnLanguageLoaded();
        Online.RemoteSettings.SettingsReceived += ApplyRemoteSettings;
    }

    private void AnnounceFreeSpin()
    {
        if (ExternalControl.IsOfferOpen) return;
        Screens.HomeScreen.AnnounceNewSpin();
        Profile.WheelSpins.IsFreeSpinAnnounced = true;
    }

    private void OnHeroModelChanged()
    {
        Town.CameraControl?.FollowCamera?.HeroModel = Hero.Model;
        if (Run.IsChase || Lesson.BeginsWithRobbery(Run.LevelIndex) || Screens.CurrentScreen == GameScreen.Home)
            Town.ResetHomeSquare(Run);
        Run.Speed.UseSpeedOfCharacter();
        Sounds.UpdateHeroVoicePitch();
    }

    // ---- Events of the app

    private AppEvents AppEvents => field ??= new(this);

    public override void OnAppInBackground() => AppEvents.OnAppInBackground();
    public override void OnAppInForeground() => AppEvents.OnAppInForeground();
    public override void OnAppQuitting() => AppEvents.OnAppQuitting();

    // ---- One frame. Screens.FrameStep follows, which updates the panels.

    public override void FixedStep()
    {
        if (!Run.IsPaused) Run.FixedUpdate();
    }

    public override void FrameStep()
    {
        Online.Invitations.HandleReceivedLink();
        Town.StreetModels.ShowStreetsAroundCorners();
        if (!Run.IsPaused) Run.Update();
        Run.Lessons.SlowGameDownBeforeObstacle();
        Screens.RunPause.PauseRunOnBackKey();
        Town.GraphicsQuality.UpdateFrameRate(Run.Lessons.IsGameSlowedDown, Screens.IsInRun);
        if (Screens.CurrentScreen == GameScreen.Home) Town.GraphicsQuality.UpdateHomeScreenMeasurement();
        Wallet.Lives.AddDueLives();
        Online.ShareRewards.PayNextDueReward();
        AddDueFreeSpinOnHomeScreen();
        if (Screens.CurrentScreen is GameScreen.InRun or GameScreen.RobberCaught) Sounds.Music.ChangeTrackDuringLongChase();
        AppEvents.DecideWhetherGameRunsInBackground();
    }

    private void AddDueFreeSpinOnHomeScreen()
    {
        if (ExternalControl.IsOfferOpen || ExternalControl.IsUpdateDialogOpen) return;
        if (Screens.CurrentScreen == GameScreen.Home && Profile.WheelSpins.Count < 1) Profile.WheelSpins.AddFreeSpinIfDue();
    }

    public override void LateFrameStep()
    {
        if (Screens.CurrentScreen == GameScreen.InRun) Run.Runner.KeepModelAboveStreet();
        RaceManager.UpdateResult();
    }
}
