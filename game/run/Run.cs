namespace Game;

/// <summary>
/// A run through the streets: a mission, a chase or a race. Each run is a new object, which creates the rules of this run and everything that counts
/// or remembers something during it. What survives the run belongs to another object, such as the <see cref="Town"/> or the <see cref="Profile"/>.
/// </summary>
internal sealed partial class Run
{
    private readonly GameWorld game;

    public Run(GameWorld game, RunKind kind)
    {
        (this.game, this.kind) = (game, kind);

        Robbery = new(this);
        PauseControl = new(this);
        RunEnd = new(this);
        Revive = new(this);
        Score = new(this);

        Actions = new(this);
        Lanes = new(this);
        Runner = new(() => HeroPath, () => game.Hero.Model, Lanes.LaneChange);
        Route = new(this);
        Speed = new(this);
        Energy = new(this);
        Lessons = new(this);

        Contacts = new(this);
        Protection = new(this);
        Falls = new(this);
        LifeLoss = new(this);
        PickUps = new(this);
        ActivePowerUps = new(this);
        PowerUpEffects = new(this);
        Magnet = new(this);
        AttractedCoins = new(this);
        Kicks = new(this);
        Throws = new(this);
        RobberCatch = new(this);
        BagReturn = new(this);

        MissionProgress = new(this);
        BringBackMission = new(this);
        RemoteLevelAdjustment = new(this);
        EndGates = new(this);

        SpawnChances = new(this);
        StreetFiller = new(this);
        ObjectsAhead = new(this);

        TargetDirection = new(this);
    }

    // ---- What the run uses, but doesn't own

    internal Hero Hero => game.Hero;
    internal Town Town => game.Town;
    internal Levels Levels => game.Levels;
    internal Profile Profile => game.Profile;
    internal Sounds Sounds => game.Sounds;
    internal GameLanguage Language => game.Language;
    internal CurrentRace CurrentRace => game.CurrentRace;
    internal RandomNumbers RandomNumbers => GameWorld.RandomNumbers;
    internal bool IsHeroProtectedByDevTools => game.IsHeroProtectedByDevTools;

    // ---- Events, with which the screens follow the run. Screens.ConnectRun and RaceManager.ConnectRun subscribe to them.

    /// <summary>Raised when something happens that the player sees on another screen or display.</summary>
    internal event Action<RunEvent>? EventHappened;

    /// <summary>Reports an event of the run. In the screens, `RunEventScreens` shows what follows.</summary>
    internal void Report(RunEvent runEvent) => EventHappened?.Invoke(runEvent);

    /// <summary>Raised when the hero has collected something, or has got a point in a challenge.</summary>
    internal event Action<CollectedObject>? ObjectCollected;

    /// <summary>Reports what the hero has collected. In the screens, `IconFlights` lets its picture fly to the counter.</summary>
    internal void Report(CollectedObject collectedObject) => ObjectCollected?.Invoke(collectedObject);

    // ---- The course of the run

    internal Robbery Robbery { get; private set; }
    internal PauseControl PauseControl { get; }
    internal RunEnd RunEnd { get; }
    internal HeroRevive Revive { get; }
    internal RunScore Score { get; }

    // ---- The hero's movement

    /// <summary>Where the hero is in the streets, and how fast he runs. It remains after the run, until the next one is created.</summary>
    internal RunnerPath HeroPath => field ??= Town.CreateRunnerPath();
    internal PlayerInput PlayerInput { get; } = new();
    internal RequestedAction RequestedAction { get; } = new();
    internal HeroActions Actions { get; }
    internal HeroLanes Lanes { get; }
    internal StreetRunner Runner { get; }
    internal HeroRoute Route { get; }
    internal HeroSpeed Speed { get; }
    internal HeroEnergy Energy { get; }
    internal GestureLessons Lessons { get; }

    // ---- What the hero meets on his way

    internal HeroContacts Contacts { get; }
    internal HeroProtection Protection { get; }
    internal HeroFalls Falls { get; }
    internal LifeLoss LifeLoss { get; }
    internal PickUps PickUps { get; }
    internal ActivePowerUps ActivePowerUps { get; private set; }
    internal PowerUpEffects PowerUpEffects { get; }
    internal CoinMagnet Magnet { get; }
    internal AttractedCoins AttractedCoins { get; }
    internal Kicks Kicks { get; }
    internal Throws Throws { get; }
    internal RobberCatch RobberCatch { get; }
    internal BagReturn BagReturn { get; }

    // ---- The goal. The progress in a mission and its word are replaced when the mission has been loaded, because they need its data.

    internal MissionProgress MissionProgress { get; private set; }
    internal WordMission WordMission { get; private set; } = new();
    internal BringBackMission BringBackMission { get; }
    internal RemoteLevelAdjustment RemoteLevelAdjustment { get; }
    internal EndGates EndGates { get; }

    // ---- The objects on the streets

    internal SpawnChances SpawnChances { get; }
    internal RequestedThrowables RequestedThrowables { get; } = new();
    internal StreetFiller StreetFiller { get; }
    internal PlacedObjects PlacedObjects { get; } = new();
    internal ObjectsAhead ObjectsAhead { get; }

    internal TargetDirection TargetDirection { get; }

    // ---- A rule that concerns several subjects

    /// <summary>Ends all power-ups at once, restores the hero's normal look, and hides the item that he brings back.</summary>
    internal void EndPowerUps()
    {
        PowerUpEffects.EndAll();
        ActivePowerUps = new(this);
        Protection.EndPaleLook();
        BringBackMission.SetHeldItemVisible(false);
    }
}
