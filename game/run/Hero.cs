using System.Numerics;
using Engine;
using static Game.PlayerAction;

namespace Game;

/// <summary>
/// The hero and the rules of the game. Each subject has a file of its own. This file contains shared state and the steps of a frame.
/// </summary>
public sealed partial class Hero : Component
{
    public RunnerPath HeroPath = null!;
    public PlayerInput TouchHandler = null!;
    public Lives Lives = null!;
    public LevelGenerator LevelGenerator = null!;
    public MapLevelStore StoredLevels = null!;
    public DailyLevelStore StoredDailyLevels = null!;
    public Mission Mission { get; private set; } = null!;
    public CameraControl CameraControl = null!;
    public SeededRandom Random = null!;

    /// <summary>The hero's model.</summary>
    public SceneObject Model = null!;

    public SceneObject? FirstGate, SecondGate;
    public SceneObject CameraObject = null!;
    public Camera Camera = null!;

    internal Func<int, int>? LevelPictureSelector;
    internal Action<int, int, int, int>? RunResultHandler;
    internal Picture? CoinTexture, DoubleCoinTexture, TripleCoinTexture;

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new(this);
    internal StartStreets StartStreets { get; } = new();
    internal PlayedLevels PlayedLevels => field ??= new(this);
    internal LevelDifficulty LevelDifficulty => field ??= new(this);
    internal DailyChallengeList DailyChallenges => field ??= new(this);
    internal GoalDescription GoalDescription => field ??= new(this);

    // ---- The hero's character

    internal PlayableCharacters Characters => field ??= new(this);
    internal OwnedCharacters OwnedCharacters { get; } = new();
    internal CharacterCarousel Carousel => field ??= new(this);
    internal HeroBody HeroBody => field ??= new(this);
    internal CharacterShadows Shadows => field ??= new(this);
    internal HeroAnimationControl AnimationControl => HeroBody.AnimationControl;
    internal Animator BodyAnimator => AnimationControl.Animator!;

    /// <summary>Lets the hero appear with another model.</summary>
    internal void UseModel(SceneObject model)
    {
        Model = model;
        Model.Position = Robbery.HeroStartPosition;
        Model.LocalAngles = new(0, -30, 0);
        if (CameraControl?.FollowCamera is { } cameraFollow) cameraFollow.Target = Model;
        HeroBody.PrepareModel();
        if (IsInChase || LevelIndex <= Lesson.KickIndex || GameView.CurrentScreen == GameScreen.Home) ResetHomeSquare(keepsRobberIndex: true);
        Speed.ApplyHeroAbilities();
        Shadows.AddHeroShadows();
        Sounds.UpdateHeroVoice();
    }

    // ---- Other people

    internal Robbers Robbers => field ??= new(this);
    internal Attackers Attackers { get; }
    internal Porters Porters { get; }
    internal Companion Companion => field ??= new(this);
    internal StolenBag StolenBag => field ??= new(this);
    internal Robbery Robbery { get => field ??= new(this); private set; }

    /// <summary>Restores the home square to its state before the robbery.</summary>
    /// <param name="keepsRobberIndex">Whether the screens continue to show the last robber.</param>
    internal void ResetHomeSquare(bool keepsRobberIndex = false)
    {
        if (Model is not { IsDestroyed: false }) return;

        Robbery = new(this);
        Robbery.PlacePeople(keepsRobberIndex);
        LeaveRun();
        CameraControl?.FollowCamera?.IntroObject?.Get<GameIntro>()?.ReturnToHomeSquare();
        Shadows.Place();
    }

    internal GameTexts Texts => field ??= new(this);

    // ---- What the player has bought and unlocked

    internal Upgrades Upgrades => field ??= new(this);
    internal ShopItems ShopItems => field ??= new(Upgrades);
    internal WheelSpins WheelSpins { get; } = new();
    internal UnpaidPrize UnpaidPrize { get; } = new();
    internal UnlockedFeatures UnlockedFeatures => field ??= new(this);

    internal GraphicsQuality GraphicsQuality => field ??= new(this);

    // ---- The current run

    internal HeroSpeed Speed => field ??= new(this);
    internal HeroEnergy Energy { get => field ??= new(this); private set; }
    internal GestureLessons Lessons => field ??= new(this);
    internal RunContinuation Continuation { get => field ??= new(this); private set; }
    internal CurrentRun CurrentRun { get => field ??= new(this); private set; }
    internal RunEnd RunEnd => field ??= new(this);
    internal RequestedAction RequestedAction { get => field ??= new(this); private set; }
    internal HeroLanes Lanes { get => field ??= new(this); private set; }
    internal StreetRunner Runner { get => field ??= CreateRunner(); private set; }
    internal HeroRoute Route { get => field ??= new(this); private set; }
    internal Kicks Kicks { get => field ??= new(this); private set; }
    internal Throws Throws { get => field ??= new(this); private set; }
    internal PowerUps PowerUps { get => field ??= new(this); private set; }
    internal RobberCatch RobberCatch { get => field ??= new(this); private set; }
    internal HeroRevive Revive { get => field ??= new(this); private set; }
    internal BagReturn BagReturn { get => field ??= new(this); private set; }
    internal RunScore RunScore { get => field ??= new(this); private set; }
    internal MissionRun MissionRun { get => field ??= new(this); private set; }
    internal WordMission WordMission { get; private set; } = new();
    internal BringBackMission BringBackMission { get => field ??= new(this); private set; }
    internal EndGates EndGates => field ??= new(this);
    internal StreetFiller StreetFiller { get; private set; }
    internal PlacedObjects PlacedObjects = new();
    internal ObjectsAhead ObjectsAhead { get; private set; }
    internal IconFlights IconFlights { get => field ??= new(this); private set; }
    internal SmallMap SmallMap => field ??= new(this);
    internal FlyingCoins FlyingCoins => field ??= new(this);
    internal Magnet Magnet => field ??= new(this);
    internal Contacts Contacts => field ??= new(this);
    internal Falls Falls => field ??= new(this);
    internal PickUps PickUps => field ??= new(this);
    internal PowerUpEffects PowerUpEffects => field ??= new(this);
    internal Protection Protection => field ??= new(this);

    // ---- The streets

    internal ObjectTemplates ObjectTemplates { get; } = new();
    internal StreetModels StreetModels { get; }
    internal ShownObstacles ShownObstacles { get; }
    internal ShownPickups ShownPickups { get; }
    internal AlleyObjects AlleyObjects { get; }
    internal Sites Sites { get; }
    internal SpawnChances SpawnChances { get; }
    internal PatternFile PatternFile = new();
    internal RequestedThrowables RequestedThrowables { get; } = new();

    /// <summary>What the hero does in races. The same object is used for all races.</summary>
    internal RaceRun RaceRun { get; }

    public Hero()
    {
        Attackers = new(this);
        Porters = new(this);
        StreetFiller = new(this);
        ObjectsAhead = new(this);
        StreetModels = new(this);
        ShownObstacles = new(this);
        ShownPickups = new(this);
        AlleyObjects = new(this);
        Sites = new(this);
        SpawnChances = new(this);
        RaceRun = new(this);
    }

    private void BeginMovement()
    {
        RequestedAction = new(this);
        Lanes = new(this);
        Runner = CreateRunner();
        Route = new(this);
    }

    private StreetRunner CreateRunner() => new(() => HeroPath, () => Model, Lanes.LaneChange);

    public RunMode RunMode { get; private set; }
    public int LevelIndex { get; private set; }
    public bool HasRobber { get; private set; }

    /// <inheritdoc cref="Robbers.Current"/>
    internal Robber Robber => Robbers.Current;

    /// <inheritdoc cref="Robbers.CurrentIndex"/>
    internal int RobberIndex => Robbers.CurrentIndex;

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberRank => RobberIndex + 1;

    internal StreetObjectKind ReachedObjectKind { get; private set; }

    /// <summary>Whether the next run repeats the last one, so that the robber begins at the same place.</summary>
    public bool IsRestarting { get; private set; }

    // ---- Settings

    public bool IsSoundOn = true, IsMusicOn = true, AreRemindersOn = true;

    // ---- App events

    private AppEvents AppEvents => field ??= new(this);

    public override void OnAppInBackground() => AppEvents.OnAppInBackground();
    public override void OnAppInForeground() => AppEvents.OnAppInForeground();
    public override void OnAppQuitting() => AppEvents.OnAppQuitting();

    // ---- One frame

    /// <summary>The game time in seconds since the town was opened.</summary>
    internal static float GameTime => (float)Clock.SceneTime;

    public override void FrameStep()
    {
        PrepareFrame();
        if (!IsRunPaused) UpdatePhase();
        Lessons.SlowDownBeforeObstacle();
        AppEvents.HandleBackKey();
        GraphicsQuality.UpdateFrameRate();
        GraphicsQuality.UpdateFirstMeasurement();
        Lives.AddDueLives();
    }

    private void UpdatePhase()
    {
        switch (Phase)
        {
            case RunPhase.None or RunPhase.MissionDialog or RunPhase.Robbery:
                if (!Robbery.IsOver) Robbery.Update();
                break;
            case RunPhase.Running: UpdateRun(); break;
            case RunPhase.NextRobber: BagReturn.UpdateNextRobber(); break;
            default: RunEnd.Update(); break;
        }
    }

    public override void AfterStep() => Runner.KeepModelAboveStreet();

    private void PrepareFrame()
    {
        Invitations.Update();
        if (!GameView.CurrentScreenProperties.BelongsToRun) GameView.EnergyLossDisplay.Hide();
        StreetModels.ShowStreetsAroundCorners();
    }

    // ---- An active run

    private void UpdateRun()
    {
        if (IsInRace && GameView.RaceData.IsTimeUp)
        {
            CurrentRun.LoseRun(forbidsRevive: false);
            HasRobber = false;
            RunEnd.EndWithoutRevive();
            return;
        }
        Model.Get<CornerLean>()?.LeanAgain();
        if (HasRobber)
        {
            if (!PowerUps.IsSpeedChanged) RobberCatch.TryGrabRobber();
            if (RobberCatch.State == CatchState.Caught || PowerUps.HasSpeedUp && Robber.DistanceToHero < 1) RobberCatch.KeepRobberAhead();
        }
        bool isMovedByDevTools = false;
        MoveHeroByDevTools(ref isMovedByDevTools);
        if (!isMovedByDevTools) UpdateActionsAndMovement();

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
            RunScore.UpdateInChase();
            Speed.IncreaseChaseMultiplier();
        }
        if (IsInRace && Mission is { Type: 0, CollectionItemType: 0 }) RaceRun.SendCoinScore();
        Throws.UpdateHeldObject();
        if (IsInMission && !CurrentRun.IsMissionWon)
        {
            if (!IsInRace) MissionRun.CheckEnd();
            else if (CurrentMissionType == MissionType.BringBack) _ = BringBackMission.TryFinish(); // updates the item that the hero carries
        }
        if (PowerUps.IsAnyActive) PowerUps.Update();
        if (FlyingCoins.IsAnyFlying) FlyingCoins.MoveCoinsToHand();
    }

    private void UpdateActionsAndMovement()
    {
        if (RobberCatch.State != CatchState.Caught)
        {
            TouchHandler.ProcessInput();
            if (Lessons.IsActive) Lessons.TakeNextAction();
            else RequestedAction.TakeNext();
        }
        Lanes.Update(0.2f);
        Route.Move();
        Route.AllowTurnNearStreetEnd();
        Attackers.Current?.StartWhenHeroIsNear();
        PerformRequestedAction();
        Throws.FinishInterruptedThrow();
        ReactToObjectsAhead();
        if (Lessons.IsActive) ObjectsAhead.UpdateLessonGesture();
    }

    private void PerformRequestedAction()
    {
        if (RobberCatch.IsGrabbing) return; // the hero can't do anything else while he catches the robber

        switch (RequestedAction.Kind)
        {
            case Tap:
                StartKickOrThrow();
                RequestedAction.Clear();
                break;
            case Down when !BodyAnimator.IsInState("Pick")
                && AnimationState != CharacterAnimation.Sliding && !IsPlaying("Sliding") && !Lanes.IsChanging:
                Animate(CharacterAnimation.Sliding);
                PlaySound(SoundEffect.Slide, 0.9f);
                break;
            case Up when AnimationState != CharacterAnimation.Jumping && !IsPlaying("Jump") && !Lanes.IsChanging:
                Animate(CharacterAnimation.Jumping);
                PlaySound(SoundEffect.Jump);
                break;
        }

        // AnimationState can't be used here. If the hero changes lanes during a jump, it contains the lane change instead of the jump.
        bool IsPlaying(string stateName) => BodyAnimator.IsInState(stateName) && !BodyAnimator.IsChangingState;
    }

    /// <summary>The hero's animation, which <see cref="HeroAnimationControl"/> passes to his animator once a frame.</summary>
    internal CharacterAnimation AnimationState { get; private set; }

    internal void Animate(CharacterAnimation animation) => AnimationState = animation;

    private void StartKickOrThrow()
    {
        if (!GameView.IsInRun || AnimationState == CharacterAnimation.Jumping) return;

        if (Kicks.IsBallInReach && !Kicks.IsKicking) Kicks.RequestKick();
        else if (Throws.CanThrow) Throws.StartThrow();
    }

    private void ReactToObjectsAhead()
    {
        Kicks.ForgetLastBall();
        Throws.CancelLatePickUp();

        if (HeroPath.IsInJunction) return; // there are no objects between two streets
        ReachedObjectKind = ObjectsAhead.FindReachedObject(
            HeroPath.DistanceOnStreet, Model.Position.Y, Lanes.Offset, HeroPath.IsReversed, HeroPath.StreetLengths[HeroPath.CurrentStreetIndex]);
        switch (ReachedObjectKind)
        {
            case StreetObjectKind.Pit when Protection.CanBeHurt:
                Falls.FallIntoPit();
                break;
            case StreetObjectKind.Ball when ObjectsAhead.ReachableBall is { IsPassed: false } && AnimationState != CharacterAnimation.Jumping:
                Kicks.OnBallAhead();
                break;
            case StreetObjectKind.Bottle when ObjectsAhead.ReachableBottle is { IsPassed: false }:
                Throws.PickUpObjectAhead();
                break;
        }
    }

    /// <summary>Ends all power-ups at once, and hides the item that the hero brings back.</summary>
    internal void EndPowerUps()
    {
        PowerUps.RemoveEffects();
        PowerUps = new(this);
        BringBackMission.SetHeldItemVisible(false);
    }
}
