using Engine;

namespace Game;

/// <summary>
/// The root of the game. It adds the screens to the <see cref="GameWorld"/>, connects the events of the main objects, and updates them in each frame.
/// A few classes that coordinate these objects get the whole game, such as <see cref="Game.RunStarter"/>. Other classes get only the objects that they
/// use. The file PelloranGame.StartUp.cs contains the start of the game.
/// </summary>
public sealed partial class PelloranGame : GameWorld
{
    /// <inheritdoc cref="GameWorld.Current"/>
    internal static new PelloranGame Current { get => (PelloranGame)GameWorld.Current; set => GameWorld.Current = value; }

    // ---- The main objects. Each is created when it is first used.

    internal Online Online => field ??= new(Profile, Language, Sounds, Screens, RaceManager);
    internal Screens Screens => field ??= new(this);
    internal RaceManager RaceManager => field ??= new(CurrentRace, Screens, RunStarter, Sounds, () => Run);
    internal RunStarter RunStarter => field ??= new(this);
    internal GamePictures Pictures => field ??= new(() => Run);

    public PelloranGame()
    {
        Run = CreateRunAndConnectScreens(RunKind.Chase);
        SubscribeToEvents();
    }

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
        Profile.AchievementAnnouncements.Added += Screens.ShowNextAchievementOutsideResults;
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
        // Before the hero moves, because the robber moves later in the frame. Otherwise the hero would gain on the robber with each pause.
        Screens.PauseDialogControl.PauseRunOnBackKey();
        if (!Run.IsPaused)
        {
            Screens.ShowEndOfRun();
            Run.Update();
        }
        Run.Lessons.SlowGameDownBeforeObstacle();
        Town.GraphicsQuality.UpdateFrameRate(Run.Lessons.IsGameSlowedDown, Screens.IsInRun);
        Town.GraphicsQuality.UpdateHomeScreenMeasurement();
        Wallet.Lives.AddDueLives();
        // The settings aren't loaded in the first frame. The player would then get 0 coins for sharing the game shortly before it was closed.
        if (Online.RemoteSettings.AreLoaded) Online.ShareRewards.PayNextDueReward();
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
        RaceManager.UpdateRaceEnd();
    }
}
