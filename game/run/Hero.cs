using Engine;

namespace Game;

/// <summary>
/// The coordinator of the game in the town: which subjects it consists of, and what happens in each frame. The other files of this class contain the
/// start of the game, the preparation of a run, and what everybody asks about the current run.
/// </summary>
public sealed partial class Hero : Component
{
    // Most subjects live as long as the game. They are created when they are first used, because the order of their creation doesn't matter.

    // ---- The town and its streets

    internal StreetModels StreetModels => field ??= new(this);
    internal AlleyObjects AlleyObjects => field ??= new(this);
    internal Sites Sites => field ??= new(this);
    internal EndGates EndGates => field ??= new(this);

    // ---- The hero: his character, his body, and the camera behind him

    internal PlayableCharacters Characters => field ??= new(this);
    internal OwnedCharacters OwnedCharacters => field ??= new();
    internal CharacterCarousel Carousel => field ??= new(this);
    internal HeroBody HeroBody => field ??= new(this);
    internal HeroAnimationControl AnimationControl => HeroBody.AnimationControl;
    internal Animator BodyAnimator => AnimationControl.Animator!;
    internal CharacterShadows Shadows => field ??= new(this);

    // ---- Other people

    internal Robbers Robbers => field ??= new(this);
    internal Attackers Attackers => field ??= new(this);
    internal Porters Porters => field ??= new(this);
    internal Companion Companion => field ??= new(this);
    internal StolenBag StolenBag => field ??= new(this);

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new(this);
    internal PlayedLevels PlayedLevels => field ??= new(this);
    internal LevelDifficulty LevelDifficulty => field ??= new(this);
    internal StartStreets StartStreets => field ??= new();
    internal DailyChallengeList DailyChallenges => field ??= new(this);
    internal GoalDescription GoalDescription => field ??= new(this);

    // ---- Objects on the streets

    internal ObjectTemplates ObjectTemplates => field ??= new();
    internal ShownObstacles ShownObstacles => field ??= new(this);
    internal ShownPickups ShownPickups => field ??= new(this);
    internal SpawnChances SpawnChances => field ??= new(this);
    internal ObstaclePatternFile ObstaclePatternFile => field ??= new();
    internal RequestedThrowables RequestedThrowables => field ??= new();

    // ---- The rules of a run

    internal HeroSpeed Speed => field ??= new(this);
    internal GestureLessons Lessons => field ??= new(this);
    internal Contacts Contacts => field ??= new(this);
    internal Falls Falls => field ??= new(this);
    internal Protection Protection => field ??= new(this);
    internal PickUps PickUps => field ??= new(this);
    internal PowerUpEffects PowerUpEffects => field ??= new(this);
    internal Magnet Magnet => field ??= new(this);
    internal FlyingCoins FlyingCoins => field ??= new(this);
    internal SmallMap SmallMap => field ??= new(this);
    internal RaceRun RaceRun => field ??= new(this);
    internal RunEnd RunEnd => field ??= new(this);

    // ---- The player's progress and possessions

    internal PlayerRecords Records => field ??= new();
    internal UnlockedFeatures UnlockedFeatures => field ??= new(this);
    internal Upgrades Upgrades => field ??= new(this);
    internal ShopItems ShopItems => field ??= new(Upgrades);
    internal WheelSpins WheelSpins => field ??= new();
    internal UnpaidPrize UnpaidPrize => field ??= new();

    // ---- Settings, language, pictures and sounds

    internal PlayerSettings Settings => field ??= new();
    internal GraphicsQuality GraphicsQuality => field ??= new(this);
    internal GameLanguage Language => field ??= new(this);
    internal GamePictures Pictures => field ??= new(this);
    internal MusicPlayer Music => field ??= new(this);
    internal Sounds Sounds => field ??= new(this);

    /// <inheritdoc cref="Sounds.Play(SoundEffect, float, bool)"/>
    internal void PlaySound(SoundEffect sound, float volume = 1, bool wasHeroHit = false) => Sounds.Play(sound, volume, wasHeroHit);

    /// <inheritdoc cref="Sounds.Play(string, float)"/>
    internal void PlaySound(string clipName, float volume = 1) => Sounds.Play(clipName, volume);

    internal void PlayClickSound() => PlaySound(SoundEffect.ButtonClick);

    // ---- Friends and other players

    internal PlayerIdentity Identity => field ??= new(this);
    internal NickName NickName => field ??= new();
    internal Friends Friends => field ??= new(this);
    internal Mail Mail => field ??= new(this);
    internal Leaderboards Leaderboards => field ??= new(this);
    internal Invitations Invitations => field ??= new(this);
    internal ShareRewards ShareRewards => field ??= new(this);
    internal FriendsClient FriendsClient => field ??= new(this);
    internal ServerRequests ServerRequests => field ??= new();
    internal Outbox Outbox => field ??= Outbox.Load();

    // ---- Remote settings, web pages, reminders and adverts

    internal RemoteSettings RemoteSettings => field ??= new(this);
    internal RemoteDifficulty RemoteDifficulty => field ??= new(this);
    internal MoreGames MoreGames => field ??= new(this);
    internal WebPageView PageView => field ??= new();
    internal Reminders Reminders => field ??= new(this);
    internal AdvertRules AdvertRules => field ??= new(this);
    internal RewardedVideos RewardedVideos => field ??= new(this);
    internal ShopVideo ShopVideo => field ??= new(this);
    internal CoinDoubling CoinDoubling => field ??= new(this);

    // ---- App events

    private AppEvents AppEvents => field ??= new(this);

    public override void OnAppInBackground() => AppEvents.OnAppInBackground();
    public override void OnAppInForeground() => AppEvents.OnAppInForeground();
    public override void OnAppQuitting() => AppEvents.OnAppQuitting();

#nullable disable annotations

    // ---- Created by OnCreated and OnStarted, because they need the town, or files in a certain order. They are null before.

    internal SceneObject CameraObject { get; private set; }
    internal Camera Camera { get; private set; }
    internal CameraControl CameraControl { get; private set; }

    /// <summary>The hero's model.</summary>
    internal SceneObject Model { get; private set; }

    /// <summary>Where the hero is in the streets, and how fast he runs.</summary>
    internal RunnerPath HeroPath { get; private set; }

    internal PlayerInput TouchHandler { get; private set; }
    internal Lives Lives { get; private set; }
    internal LevelGenerator LevelGenerator { get; private set; }
    internal MapLevelStore StoredLevels { get; private set; }
    internal DailyLevelStore StoredDailyLevels { get; private set; }
    internal SeededRandom Random { get; private set; }
    internal Adverts Adverts { get; private set; }

    // While one of these gates is visible, the hero can't enter alleys.
    internal SceneObject FirstGate { get; private set; }
    internal SceneObject SecondGate { get; private set; }

    /// <summary>Returns the number of the picture of a level on the map.</summary>
    internal Func<int, int> LevelPictureSelector { get; private set; }

    /// <summary>Receives the result of each run.</summary>
    internal Action<int, int, int, int> RunResultHandler { get; private set; }

    // ---- Subjects of which each run has a new one

    internal CurrentRun CurrentRun { get; private set; }
    internal RequestedAction RequestedAction { get; private set; }
    internal HeroActions Actions { get; private set; }
    internal HeroLanes Lanes { get; private set; }
    internal StreetRunner Runner { get; private set; }
    internal HeroRoute Route { get; private set; }
    internal HeroEnergy Energy { get; private set; }
    internal Kicks Kicks { get; private set; }
    internal Throws Throws { get; private set; }
    internal PowerUps PowerUps { get; private set; }
    internal RobberCatch RobberCatch { get; private set; }
    internal BagReturn BagReturn { get; private set; }
    internal RunContinuation Continuation { get; private set; }
    internal HeroRevive Revive { get; private set; }
    internal RunScore RunScore { get; private set; }
    internal IconFlights IconFlights { get; private set; }
    internal StreetFiller StreetFiller { get; private set; }
    internal PlacedObjects PlacedObjects { get; private set; }
    internal ObjectsAhead ObjectsAhead { get; private set; }
    internal BringBackMission BringBackMission { get; private set; }

#nullable restore annotations

    private void CreateRunSubjects()
    {
        CurrentRun = new(this) { StartTime = Clock.SceneTime };
        RequestedAction = new(this);
        Actions = new(this);
        Lanes = new(this);
        Runner = new(() => HeroPath, () => Model, Lanes.LaneChange);
        Route = new(this);
        Energy = new(this);
        Kicks = new(this);
        Throws = new(this);
        PowerUps = new(this);
        RobberCatch = new(this);
        BagReturn = new(this);
        Continuation = new(this);
        Revive = new(this);
        RunScore = new(this);
        IconFlights = new(this);
        StreetFiller = new(this);
        PlacedObjects = new();
        ObjectsAhead = new(this);
        BringBackMission = new(this);
    }

    // These two are created when the mission has been loaded, because they need its data.
    internal MissionRun MissionRun { get; private set; }
    internal WordMission WordMission { get; private set; } = new();

    /// <summary>The robbery before a run. Each return to the home square creates a new one.</summary>
    internal Robbery Robbery { get; private set; }

    public Hero()
    {
        CreateRunSubjects();
        MissionRun = new(this);
        Robbery = new(this);
    }

    // ---- One frame

    /// <summary>The game time in seconds since the town was opened.</summary>
    internal static float GameTime => (float)Clock.SceneTime;

    public override void FrameStep()
    {
        Invitations.HandlePendingLink();
        if (!GameView.CurrentScreenProperties.BelongsToRun) GameView.EnergyLossDisplay.Hide();
        StreetModels.ShowStreetsAroundCorners();
        if (!IsRunPaused) UpdatePhase();
        Lessons.SlowDownBeforeObstacle();
        AppEvents.HandleBackKey();
        GraphicsQuality.UpdateFrameRate();
        GraphicsQuality.UpdateFirstMeasurement();
        Lives.AddDueLives();
    }

    public override void AfterStep() => Runner.KeepModelAboveStreet();

    private void UpdatePhase()
    {
        switch (Phase)
        {
            case RunPhase.None or RunPhase.MissionDialog or RunPhase.Robbery:
                if (!Robbery.IsOver) Robbery.Update();
                break;
            case RunPhase.Running when IsInRace && GameView.CurrentRace.IsTimeUp: EndRaceAtTimeUp(); break;
            case RunPhase.Running: UpdateRun(); break;
            case RunPhase.NextRobber: BagReturn.UpdateNextRobber(); break;
            default: RunEnd.Update(); break;
        }
    }

    private void EndRaceAtTimeUp()
    {
        CurrentRun.LoseRun(forbidsRevive: false);
        HasRobber = false;
        RunEnd.EndWithoutRevive();
    }

    private void UpdateRun()
    {
        Model.Get<CornerLean>()?.LeanAgain();
        if (HasRobber)
        {
            if (!PowerUps.IsSpeedChanged) RobberCatch.TryGrabRobber();
            if (RobberCatch.State == CatchState.Caught || PowerUps.HasSpeedUp && Robber.DistanceToHero < 1) RobberCatch.KeepRobberAhead();
        }
        bool isMovedByDevTools = false;
        MoveHeroByDevTools(ref isMovedByDevTools);
        if (!isMovedByDevTools) Actions.Update();

        if (Protection.HasProtectedLook) Protection.UpdateProtectedLook();
        if (HasRobber)
        {
            SmallMap.UpdateRobber();
            Energy.Update();
        }
        if (RobberCatch.State == CatchState.None) Speed.Update();
        Speed.UpdateAnimation();
        if (IsInChase)
        {
            RunScore.AddChasePoints();
            Speed.IncreaseChaseSpeedMultiplier();
        }
        if (IsInRace && Mission is { Type: MissionType.Collection, CollectionItemType: CollectionItemType.Coin }) RaceRun.SendCoinScoreIfDue();
        Throws.UpdateHeldObject();
        if (IsInMission && !CurrentRun.IsMissionWon)
        {
            if (!IsInRace) MissionRun.EndRunIfDecided();
            else if (CurrentMissionType == MissionType.BringBack) _ = BringBackMission.TryFinish(); // updates the item that the hero carries
        }
        if (PowerUps.IsAnyActive) PowerUps.Update();
        if (FlyingCoins.IsAnyFlying) FlyingCoins.MoveCoinsToHand();
    }

    // ---- Events that concern several subjects

    /// <summary>The hero's animation, which <see cref="HeroAnimationControl"/> passes to his animator once a frame.</summary>
    internal CharacterAnimation AnimationState { get; private set; }

    internal void Animate(CharacterAnimation animation) => AnimationState = animation;

    /// <summary>Lets the hero appear with another model.</summary>
    internal void UseModel(SceneObject model)
    {
        Model = model;
        Model.Position = Robbery.HeroStartPosition;
        Model.LocalEulerAngles = new(0, -30, 0);
        if (CameraControl?.FollowCamera is { } cameraFollow) cameraFollow.HeroModel = Model;
        HeroBody.PrepareModel();
        if (IsInChase || LevelIndex <= Lesson.KickIndex || GameView.CurrentScreen == GameScreen.Home) ResetHomeSquare(keepsRobberIndex: true);
        Speed.ApplyHeroAbilities();
        Shadows.AddHeroShadows();
        Sounds.UpdateHeroVoice();
    }

    /// <summary>Restores the home square to its state before the robbery.</summary>
    /// <param name="keepsRobberIndex">Whether the screens continue to show the last robber.</param>
    internal void ResetHomeSquare(bool keepsRobberIndex = false)
    {
        if (Model is not { IsDestroyed: false }) return;

        Robbery = new(this);
        Robbery.PlacePeople(keepsRobberIndex);
        LeaveRun();
        CameraControl?.FollowCamera?.IntroObject?.Get<GameIntro>()?.ReturnToHomeSquare();
        Shadows.PlaceUnderFeet();
    }

    /// <summary>Ends all power-ups at once, and hides the item that the hero brings back.</summary>
    internal void EndPowerUps()
    {
        PowerUps.RemoveEffects();
        PowerUps = new(this);
        BringBackMission.SetHeldItemVisible(false);
    }
}
