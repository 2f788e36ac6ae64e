using Engine;

namespace Game;

/// <summary>The town: its streets and the objects on them, the people, and the cameras.</summary>
internal sealed class Town(PelloranGame game)
{
    internal Hero Hero => game.Hero;
    internal Run Run => game.Run;
    internal Levels Levels => game.Levels;
    internal Profile Profile => game.Profile;
    internal Online Online => game.Online;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;

    internal GraphicsQuality GraphicsQuality => field ??= new(this);

#nullable disable annotations

    internal SceneObject CameraObject { get; set; }
    internal Camera Camera { get; set; }
    internal CameraControl CameraControl { get; set; }

    // While one of these gates is visible, the hero can't enter alleys.
    internal SceneObject FirstGate { get; set; }
    internal SceneObject SecondGate { get; set; }

#nullable restore annotations

    /// <summary>The robbery before a run. Each return to the home square creates a new one.</summary>
    internal Robbery Robbery { get; set; } = null!;

    /// <summary>Restores the home square to its state before the robbery.</summary>
    /// <param name="keepsRobberIndex">Whether the screens continue to show the last robber.</param>
    internal void ResetHomeSquare(bool keepsRobberIndex = false)
    {
        if (game.Hero.Model is not { IsDestroyed: false }) return;

        Robbery = new(game.Run);
        Robbery.PlacePeople(keepsRobberIndex);
        game.Run.Leave();
        CameraControl?.FollowCamera?.IntroObject?.Get<GameIntro>()?.ReturnToHomeSquare();
        game.Hero.Shadows.PlaceUnderFeet();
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

    internal StreetModels StreetModels => field ??= new(this);
    internal AlleyObjects AlleyObjects => field ??= new(this);
    internal Sites Sites => field ??= new(this);

    // ---- Other people

    internal Robbers Robbers => field ??= new(this);
    internal Attackers Attackers => field ??= new(this);
    internal Porters Porters => field ??= new(this);
    internal Companion Companion => field ??= new(this);
    internal StolenBag StolenBag => field ??= new(this);

    // ---- Objects on the streets

    internal ObjectTemplates ObjectTemplates => field ??= new();
    internal ShownObstacles ShownObstacles => field ??= new(this);
    internal ShownPickups ShownPickups => field ??= new(this);
    internal ObstaclePatternFile ObstaclePatternFile => field ??= new();
}
