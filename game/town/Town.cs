using Engine;

namespace Game;

/// <summary>The town: its streets and the objects on them, the people, and the cameras.</summary>
internal sealed class Town(Hero hero, PlayerSettings settings)
{
    internal GraphicsQuality GraphicsQuality => field ??= new(this, hero.Characters);

    // ---- What the scene of the town contains. The objects are found when the game starts.

    internal SceneObject CameraObject { get; private set; } = null!;
    internal Camera Camera { get; private set; } = null!;
    internal CameraControl CameraControl { get; private set; } = null!;

    internal SceneObject? FirstAlleyGate { get; private set; }
    internal SceneObject? SecondAlleyGate { get; private set; }

    // ---- The start of the game

    /// <summary>Finds the camera and the gates in the scene of the town.</summary>
    internal void FindSceneObjects()
    {
        CameraObject = Scene.FindTagged("MainCamera")!;
        Camera = CameraObject.Get<Camera>()!;
        CameraControl = CameraObject.Get<CameraControl>()!;
        FirstAlleyGate = Scene.Find("Temp_Gate1");
        SecondAlleyGate = Scene.Find("Temp_Gate2");
    }

    /// <summary>Loads the streets with everything that can appear on them, except for people, and creates the camera that follows the hero.</summary>
    internal void Load()
    {
        StreetModels.Load();
        CameraControl.CreateFollowCamera();
        LoadStreetObjects();
        StreetEffects.Load();
        PitsAndBuildingSites.Load();
        PitsAndBuildingSites.ShowOpenSites(new()); // no site is open yet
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

    /// <summary>Creates the people whom the hero can meet on the streets.</summary>
    internal void CreatePeople()
    {
        Attackers.CreateModels();
        Porters.CreateModels();
    }

    // ---- Alleys and the home square

    /// <summary>
    /// Whether at least one of the two gates to the alleys is closed. Open gates are invisible. Only the developers' tools close them.
    /// </summary>
    internal bool AreAlleysClosed => FirstAlleyGate is { IsVisible: true } || SecondAlleyGate is { IsVisible: true };

    /// <inheritdoc cref="TownView"/>
    internal TownView View { get; set; }

    /// <summary>Creates the path of a hero, robber or attacker.</summary>
    internal RunnerPath CreateRunnerPath() => new(() => AreAlleysClosed);

    /// <summary>Restores the home square to its state before the robbery.</summary>
    /// <param name="run">The run that the player leaves.</param>
    internal void ResetHomeSquare(Run run)
    {
        if (hero.Model is not { IsDestroyed: false }) return;

        run.Leave();
        run.Robbery.PlaceHeroAndCompanion();
        CameraControl?.FollowCamera?.IntroCameraTarget?.Get<GameIntro>()?.ReturnToHomeSquare();
        hero.Shadows.PlaceShadowsUnderFeet();
    }

    // ---- The town and its streets

    internal StreetModels StreetModels => field ??= new(hero, AlleyObjects);
    internal AlleyObjects AlleyObjects => field ??= new(this, hero);
    internal PitsAndBuildingSites PitsAndBuildingSites => field ??= new(settings);

    // ---- Other people

    internal Robbers Robbers => field ??= new();
    internal Attackers Attackers => field ??= new(hero);
    internal Porters Porters => field ??= new(this);
    internal Companion Companion => field ??= new(hero.Characters);
    internal StolenBag StolenBag => field ??= new(hero.Characters);

    // ---- Objects on the streets

    internal ObjectTemplates ObjectTemplates => field ??= new();
    internal StreetEffects StreetEffects => field ??= new();
    internal ShownObstacles ShownObstacles => field ??= new(ObjectTemplates, settings);
    internal ShownPickups ShownPickups => field ??= new(ObjectTemplates, hero);
    internal ObstaclePatternFile ObstaclePatternFile => field ??= new();
}
