using System.Numerics;
using Engine;

namespace Game;

/// <summary>A run through the streets.</summary>
internal sealed class Run(PelloranGame game)
{
    internal Hero Hero => game.Hero;
    internal Town Town => game.Town;
    internal Levels Levels => game.Levels;
    internal Profile Profile => game.Profile;
    internal Online Online => game.Online;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;
    internal bool IsProtectedByDevTools => game.IsProtectedByDevTools;

    internal EndGates EndGates => field ??= new(this);
    internal LevelDifficulty LevelDifficulty => field ??= new(this);
    internal GoalDescription GoalDescription => field ??= new(this);
    internal SpawnChances SpawnChances => field ??= new(this);
    internal RequestedThrowables RequestedThrowables => field ??= new();

#nullable disable annotations

    internal PlayerInput PlayerInput { get; set; }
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
    internal RunScore Score { get; private set; }
    internal IconFlights IconFlights { get; private set; }
    internal StreetFiller StreetFiller { get; private set; }
    internal PlacedObjects PlacedObjects { get; private set; }
    internal ObjectsAhead ObjectsAhead { get; private set; }
    internal BringBackMission BringBackMission { get; private set; }

#nullable restore annotations

    internal void CreateRunSubjects()
    {
        CurrentRun = new(this) { StartTime = Clock.SceneTime };
        RequestedAction = new(this);
        Actions = new(this);
        Lanes = new(this);
        Runner = new(() => game.Hero.Path, () => game.Hero.Model, Lanes.LaneChange);
        Route = new(this);
        Energy = new(this);
        Kicks = new(this);
        Throws = new(this);
        PowerUps = new(this);
        RobberCatch = new(this);
        BagReturn = new(this);
        Continuation = new(this);
        Revive = new(this);
        Score = new(this);
        IconFlights = new(this);
        StreetFiller = new(this);
        PlacedObjects = new();
        ObjectsAhead = new(this);
        BringBackMission = new(this);
    }

    // These two are created when the mission has been loaded, because they need its data.
    internal MissionRun MissionRun { get; set; } = null!;
    internal WordMission WordMission { get; private set; } = new();

    internal void Update()
    {
        switch (Phase)
        {
            case RunPhase.None or RunPhase.MissionDialog or RunPhase.Robbery:
                if (!game.Town.Robbery.IsOver) game.Town.Robbery.Update(this);
                break;
            case RunPhase.Running when IsRace && Screens.CurrentRace.IsTimeUp: EndRaceAtTimeUp(); break;
            case RunPhase.Running: UpdateRunning(); break;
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

    private void UpdateRunning()
    {
        game.Hero.Model.Get<CornerLean>()?.LeanAgain();
        if (HasRobber)
        {
            if (!PowerUps.IsSpeedChanged) RobberCatch.TryGrabRobber();
            if (RobberCatch.State == CatchState.Caught || PowerUps.HasSpeedUp && Robber.DistanceToHero < 1) RobberCatch.KeepRobberAhead();
        }
        if (!game.TryMoveHeroByDevTools()) Actions.Update();

        if (Protection.HasProtectedLook) Protection.UpdateProtectedLook();
        if (HasRobber)
        {
            SmallMap.UpdateRobber();
            Energy.Update();
        }
        if (RobberCatch.State == CatchState.None) Speed.Update();
        Speed.UpdateAnimation();
        if (IsChase)
        {
            Score.AddChasePoints();
            Speed.IncreaseChaseSpeedMultiplier();
        }
        if (IsRace && Mission is { Type: MissionType.Collection, CollectionItemType: CollectionItemType.Coin }) RaceRun.SendCoinScoreIfDue();
        Throws.UpdateHeldObject();
        if (IsMission && !CurrentRun.IsMissionWon)
        {
            if (!IsRace) MissionRun.EndRunIfDecided();
            else if (MissionType == MissionType.BringBack) _ = BringBackMission.TryFinish(); // updates the item that the hero carries
        }
        if (PowerUps.IsAnyActive) PowerUps.Update();
        if (FlyingCoins.IsAnyFlying) FlyingCoins.MoveCoinsToHand();
    }

    /// <summary>Ends all power-ups at once, and hides the item that the hero brings back.</summary>
    internal void EndPowerUps()
    {
        PowerUps.RemoveEffects();
        PowerUps = new(this);
        BringBackMission.SetHeldItemVisible(false);
    }

    /// <summary>Whether a run has begun, and the player hasn't left it yet.</summary>
    internal bool HasStarted { get; private set; }

    /// <summary>Whether the player has closed the dialog with the goal of the mission. Also true if there is no such dialog.</summary>
    internal bool IsMissionDialogClosed { get; private set; }

    internal bool IsPaused => Physics.IsPaused;
    internal bool IsOver => CurrentRun.IsOver;

    /// <summary>Whether the hero is running, without a pause, fall or catch.</summary>
    internal bool IsActive => HasStarted && !IsPaused && game.Town.Robbery.IsOver && !IsOver && !CurrentRun.IsRobberCaught;

    internal RunPhase Phase
    {
        get
        {
            if (!HasStarted) return RunPhase.None;
            if (!IsMissionDialogClosed) return RunPhase.MissionDialog;
            return game.Town.Robbery.IsOver ? CurrentRun.Phase : RunPhase.Robbery;
        }
    }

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

    // ---- The kind of the run

    public RunMode Mode { get; private set; }

    /// <summary>The index of the level, daily challenge or race level.</summary>
    public int LevelIndex { get; private set; }

    /// <summary>The data of the current mission. In a chase, it is empty.</summary>
    public Mission Mission { get; internal set; } = null!;

    /// <summary>Whether this is an endless chase, alone or in a race.</summary>
    internal bool IsChase => Mode == RunMode.Chase;

    /// <summary>Whether this is a level of the map, a daily challenge or a race with a mission.</summary>
    internal bool IsMission => Mode == RunMode.Mission;

    internal bool IsDailyChallenge => game.Levels.DailyChallenges.IsPlaying;

    internal bool IsRace => Screens.CurrentRace.IsInRace;

    /// <summary>Whether this is a level of the map, including the lessons.</summary>
    internal bool IsMapLevel => IsMission && !IsDailyChallenge && !IsRace;

    /// <summary>Whether this is one of the first five levels, which teach the game.</summary>
    internal bool IsLesson => IsMapLevel && LevelIndex < Lesson.LessonCount;

    /// <summary>
    /// Whether the current mission is the first one in which the hero brings an item to the heroine. The game then explains the small map.
    /// </summary>
    internal bool IsBringBackLesson => IsMapLevel && LevelIndex == Constants.BringBackLessonIndex;

    /// <summary>The kind of the current mission. Not valid in a chase.</summary>
    internal MissionType MissionType => Mission.Type;

    internal bool IsMissionOfType(MissionType missionType) => IsMission && MissionType == missionType;

    /// <summary>The action that the current challenge asks for, for example to jump. Null if the run isn't a challenge.</summary>
    internal ChallengeType? Challenge =>
        IsMissionOfType(MissionType.Challenge) ? Mission.ChallengeType : null;

    /// <summary>Whether the goal of the mission is to collect coins.</summary>
    internal bool IsCoinMission => IsMissionOfType(MissionType.Collection) && Mission.CollectionItemType == CollectionItemType.Coin;

    /// <summary>The kind of the current run as a value, for code that should not depend on this class.</summary>
    internal RunKind Kind => new()
    {
        IsChase = IsChase, IsMission = IsMission, IsRace = IsRace, IsDailyChallenge = IsDailyChallenge, IsLesson = IsLesson,
        MissionType = MissionType, ChallengeType = Mission.ChallengeType,
        CollectionItem = Mission.CollectionItemType,
        LevelIndex = LevelIndex, FailedRunCount = Mission.FailedRunCount, RobberIndex = RobberIndex,
    };

    // ---- The robber

    public bool HasRobber { get; private set; }

    /// <inheritdoc cref="Robbers.Current"/>
    internal Robber Robber => game.Town.Robbers.Current;

    /// <inheritdoc cref="Robbers.CurrentIndex"/>
    internal int RobberIndex => game.Town.Robbers.CurrentIndex;

    /// <summary>The rank of the robber in a chase: 1 for the first, 10 for the last.</summary>
    internal int RobberRank => RobberIndex + 1;

    /// <summary>Whether the current robber is the last one of a chase. Races have no last robber.</summary>
    internal bool IsLastRobber => IsChase && !IsRace && RobberIndex == Robbers.LastIndex;

    // ---- Lives

    internal const float MinSecondsToLoseLife = 30; // a run that fails earlier costs no life

    // The first five chases and the first ten levels never cost a life.
    internal const int ChasesWithoutLifeLoss = 5, MissionsWithoutLifeLoss = 10;

    /// <summary>Whether losing or leaving this run can cost a life.</summary>
    internal bool FailureCostsLife => !IsDailyChallenge
        && (IsChase ? game.Profile.Records.ChaseCount >= ChasesWithoutLifeLoss : IsMission && LevelIndex >= MissionsWithoutLifeLoss);

    /// <summary>Whether losing the run at this moment costs a life. Losing in the first half minute costs no life.</summary>
    internal bool FailureCostsLifeNow => FailureCostsLife && CurrentRun.SecondsRun >= MinSecondsToLoseLife;

    // ---- Choosing the run. The preparation uses this choice, and so does the robbery that may come first.

    internal void ChooseRunMode(RunMode runMode) => Mode = runMode;

    internal void ChooseLesson(int lessonIndex)
    {
        LevelIndex = lessonIndex;
        Mission.Type = MissionType.None;
        if (lessonIndex != Lesson.ChaseIndex) Mission.Target = 2;
    }

    internal void UseMission(Mission mission) => Mission = mission;

    /// <summary>Whether the next run repeats the last one, so that the robber begins at the same place.</summary>
    internal bool IsRestarting { get; private set; }

    internal void RepeatLastRun() => IsRestarting = true;

    // ---- Starting and leaving it

    /// <summary>Starts the run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal void Start(bool hasMissionDialog)
    {
        HasStarted = true;
        IsMissionDialogClosed = !hasMissionDialog;
        Physics.IsPaused = false;
    }

    internal void CloseMissionDialog() => IsMissionDialogClosed = true;

    internal void Leave() => HasStarted = Physics.IsPaused = false;

    // ---- Preparing it

    /// <summary>
    /// Prepares a run. The parameter is the index of a level, daily challenge or race level, or −1 for a chase. The caller must set the kind of the
    /// run first.
    /// </summary>
    internal void Prepare(int levelIndex)
    {
        game.Town.GraphicsQuality.PrepareRun();
        ResetAfterLastRun(levelIndex);
        if (IsMission) PrepareMission(levelIndex);
        else PrepareChase();
        RequestedThrowables.PrepareForRun(Challenge);
        PlaceHeroAtStart();
        if (IsMissionOfType(MissionType.BringBack) && game.Town.Robbery.IsOver) BringBackMission.PlaceCompanion();
        PlaceStartStreetObjects();
        ShowStartStreet();
    }

    private void ResetAfterLastRun(int levelIndex)
    {
        if (game.Town.FirstGate is { } first) first.IsActive = false;
        if (game.Town.SecondGate is { } second) second.IsActive = false;
        game.Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        Speed.PrepareForRun();
        game.Hero.Shadows.PlaceUnderFeet();
        Screens.CurrentRace.OnRunPrepared();
        game.Levels.PlayedLevels.OnRunPrepared(IsMapLevel ? levelIndex : null);
        Screens.Map?.NextLevelAnimation.OnRunPrepared();
        game.Online.RewardedVideos.PrepareForRun();
        RunEnd.BeginRun();
        Screens.RandomNumbers.PrepareForRun();
        BringBackMission.RemoveItem(); // the new object doesn't know the item of the last run
        CreateRunSubjects();

        Physics.IsPaused = false;
        game.Town.Attackers.PrepareForRun();
        PlayerInput.DiscardActions();
        game.Hero.AnimationControl.AwaitFinalAnimation();
        FlyingCoins.Clear();
        game.Hero.Path.PrepareForRun();
        PickUps.ResetCoinSoundPitch();
        PowerUpEffects.HideBombSmoke();
        Contacts.PrepareForRun();
        Continuation.ForgetRevive();
        game.Hero.Model.LocalScale = Vector3.One;
        if (IsMission && LevelIndex is not (Lesson.ThrowIndex or Lesson.KickIndex)) game.Hero.Model.Rotation = Quaternion.Identity;

        game.Sounds.StopRunSounds();
        StreetFiller.RemoveObjects();
        game.Town.ShownObstacles.PrepareForRun();
        game.Town.ShownPickups.PrepareForRun();
        game.Town.Porters.PrepareForRun();
        Protection.EndProtectedLook();
        game.Hero.AnimationControl.Animator?.Speed = Constants.DefaultAnimationSpeed;
        // The hero already runs at full speed when he comes from the home square, so skip the acceleration at the start. Closing a mission dialog
        // starts it again.
        Speed.SkipStartAcceleration();
    }

    private void PrepareMission(int levelIndex)
    {
        LevelIndex = levelIndex;
        LoadMission();
        Mission.LimitRequiredHits();
        LevelDifficulty.ApplyToObstacleFrequency();
        ApplyStartPosition();
        MissionRun = new(this, Mission);
        if (IsMissionOfType(MissionType.Word)) WordMission = new(Mission.Word);
        HasRobber = Mission.HasRobber;
        new MissionPreparation(this).PrepareMission();
        GoalDescription.DescribeMission();
        SpawnChances.ApplyMission(Mission);
        if (game.Town.Robbery.IsOver) PlayIdleAnimations();
        Speed.SetMissionSpeed(game.Hero.Path.Speed);
    }

    private void LoadMission()
    {
        if (IsDailyChallenge) game.Levels.DailyChallenges.LoadLevel();
        else if (IsRace) RaceRun.CreateMissionForRaceLevel();
        else if (IsLesson) new LessonPreparation(this).LoadLevel();
        else
        {
            Mission = game.Levels.PlayedLevels.GetOrCreate(LevelIndex);
            game.Town.Robbers.ApplyProfile(this);
            Analytics.ReportMission(LevelIndex, MissionType.GetReportedName(), Mission.FailedRunCount);
        }
    }

    internal void ApplyStartPosition() => game.Hero.Path.SetStart(Mission.StartStreetIndex, Mission.StartWaypointNumber, Mission.IsReversed);

    private void PlayIdleAnimations()
    {
        if (game.Hero.AnimationControl.Animator is { } body)
        {
            body.Play("Idle");
            body.Speed = Constants.DefaultAnimationSpeed;
            game.Hero.Animate(CharacterAnimation.Idle);
        }
        if (!HasRobber || Robber.AnimationControl is not { Animator: { } animator } robber) return;
        animator.Play("Idle");
        robber.AnimationState = CharacterAnimation.Idle;
    }

    private void PrepareChase()
    {
        if (!IsRace) Mission = new(); // removes the data of the last mission
        HasRobber = true;
        game.Hero.Path.SetStart(StreetMap.HomeStreetIndex, 1);
        SpawnChances.PrepareForChase();
        if (!IsRace) game.Town.Robbers.CountChase();
        if (IsRace) GoalDescription.DescribeChaseRace();
    }

    internal void PlaceHeroAtStart(bool? isReversed = null)
    {
        RunnerPath heroPath = game.Hero.Path;
        IsRestarting = false;
        bool startsInSecondHalf = heroPath.StartWaypointNumber >= heroPath.WaypointCounts[heroPath.StartStreetIndex] / 2;
        heroPath.EnterStreetInDirection(heroPath.StartStreetIndex, heroPath.StartWaypointNumber, isReversed ?? startsInSecondHalf);
        Runner.PlaceAtStart();

        SpawnChances.PrepareForRun();
        StreetFiller.OnHeroEnteredStreet();
        if (!game.Town.Robbery.IsOver) return;
        game.Hero.Model.Position = Runner.CenterLinePoint;
        game.Hero.Model.LookAt(heroPath.GetWaypoint(heroPath.CurrentStreetIndex, heroPath.NextWaypointIndex));
    }

    private void PlaceStartStreetObjects()
    {
        RunnerPath heroPath = game.Hero.Path;
        if (IsLesson) new LessonPreparation(this).PlaceObjects();
        else StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
        if (IsChase) StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, false);
        if (IsMission && !IsLesson && !IsRace && !IsBringBackLesson) StreetFiller.PlaceItemsOnStartStreet(heroPath.StartStreetIndex);
        if (IsBringBackLesson) StreetFiller.PlaceLessonObjects(heroPath.StartStreetIndex, LevelIndex);

        // Keep the camera at the home square until the robbery is over.
        if (!IsMission || !game.Town.Robbery.IsOver) return;
        game.Town.CameraControl.FollowCamera?.PlaceBehind(game.Hero.Model);
        if (MissionType != MissionType.BringBack) game.Town.Companion.Model?.IsActive = false;
    }

    internal void ShowStartStreet()
    {
        if (HasRobber && game.Town.StolenBag.Model is null) game.Town.StolenBag.AppearWithRobber();
        Route.FindNextStreets();
        game.Hero.Shadows.SetHeroShadowVisible(true);
        StreetFiller.PowerUps.PrepareForChase();
        game.Town.StreetModels.ShowStreetsAround(game.Hero.Path.CurrentStreetIndex, game.Hero.Path.IsReversed, hidesAllFirst: true);
        game.Town.GraphicsQuality.BeginRun();
        RunPanels.GoalDisplay?.PrepareForRun();
    }

    /// <summary>Removes the objects that only exist during the current run.</summary>
    internal void DestroyRunObjects()
    {
        game.Town.Attackers.RemoveAttacker();
        DestroyTaggedObjects(Constants.BottleTag);
        foreach (ThrowableKind bottle in ThrowableKind.Bottles) Scene.Find(bottle.ObjectName)?.Destroy();
        DestroyTaggedObjects(Constants.BallTag);
        DestroyTaggedObjects(Constants.FinishTag);
        Throws.ForgetHeldObject();
        BringBackMission.RemoveItem();
        EndGates.Remove();
        game.Town.StolenBag.Remove();
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
