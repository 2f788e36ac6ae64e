using Engine;

namespace Game;

/// <summary>The town: its streets and the objects on them, the people, and the cameras.</summary>
internal sealed class Town(Hero hero, PlayerSettings settings, Screens screens)
{
    internal GraphicsQuality GraphicsQuality => field ??= new(this, hero.Characters, screens);

#nullable disable annotations

    internal SceneObject CameraObject { get; set; }
    internal Camera Camera { get; set; }
    internal CameraControl CameraControl { get; set; }

    internal SceneObject FirstAlleyGate { get; set; }
    internal SceneObject SecondAlleyGate { get; set; }

#nullable restore annotations

    /// <summary>
    /// Whether at least one of the two gates to the alleys is closed. Open gates are invisible. Only the developers' tools close them.
    /// </summary>
    internal bool AreAlleysClosed => FirstAlleyGate is { IsVisible: true } || SecondAlleyGate is { IsVisible: true };

    /// <summary>Creates the path of a hero, robber or attacker.</summary>
    internal RunnerPath CreateRunnerPath() => new(() => AreAlleysClosed);

    /// <summary>The robbery before a run. Each return to the home square creates a new one.</summary>
    internal Robbery Robbery { get => field ??= new(this, hero); private set; }

    /// <summary>Restores the home square to its state before the robbery.</summary>
    /// <param name="run">The run that the player leaves.</param>
    /// <param name="keepsRobberIndex">Whether the screens continue to show the last robber.</param>
    internal void ResetHomeSquare(Run run, bool keepsRobberIndex = false)
    {
        if (hero.Model is not { IsDestroyed: false }) return;

        Robbery = new(this, hero);
        Robbery.PlaceHeroAndVictim(run, keepsRobberIndex);
        run.Leave();
        CameraControl?.FollowCamera?.IntroCameraTarget?.Get<GameIntro>()?.ReturnToHomeSquare();
        hero.Shadows.PlaceShadowsUnderFeet();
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

    // ---- The town and its streets

    internal StreetModels StreetModels => field ??= new(hero, AlleyObjects);
    internal AlleyObjects AlleyObjects => field ??= new(this, hero);
    internal PitsAndBuildingSites PitsAndBuildingSites => field ??= new(settings);

    // ---- Other people

    internal Robbers Robbers => field ??= new(hero);
    internal Attackers Attackers => field ??= new(hero);
    internal Porters Porters => field ??= new(this);
    internal Companion Companion => field ??= new(hero.Characters);
    internal StolenBag StolenBag => field ??= new(hero.Characters, Robbers);

    // ---- Objects on the streets

    internal ObjectTemplates ObjectTemplates => field ??= new();
    internal StreetEffects StreetEffects => field ??= new();
    internal ShownObstacles ShownObstacles => field ??= new(ObjectTemplates, settings);
    internal ShownPickups ShownPickups => field ??= new(ObjectTemplates, hero);
    internal ObstaclePatternFile ObstaclePatternFile => field ??= new();
}
