using Engine;

namespace Game;

/// <summary>
/// The coordinator of the screens: which subjects they share, and what happens in each frame. The other files of this class contain the panels and the
/// changes from screen to screen. Belongs to the same scene object as <see cref="PelloranGame"/>.
/// </summary>
public sealed partial class Screens : Component
{
    private readonly PelloranGame game;

    internal Screens(PelloranGame game) => this.game = game;

#nullable disable annotations // null until the town has been loaded

    // ---- The hero, his town, and the map with the levels

    internal SceneObject TownObject;
    internal LevelMap LevelMap;
    internal MapCamera MapCamera;

    internal ShopItems ShopItems { get; } = new();
    internal GamePictures Pictures => game.Pictures;

    /// <summary>The ring of characters in the character menu.</summary>
    internal CharacterCarousel CharacterCarousel { get; private set; }

    // ---- Dialogs that the player hasn't requested, and what results show

    internal RatingRequest RatingRequest;
    internal Suggestions Suggestions => field ??= new(this);
    internal SpecialOffers SpecialOffers => field ??= new(game.Online.RemoteSettings);
    internal ResultScreenCharacters ResultScreenCharacters => field ??= new(game.Hero.Characters);

#nullable restore annotations

    // ---- What the screens show of the current run

    internal PauseDialogControl PauseDialogControl { get; private set; } = null!;
    internal GoalDescription GoalDescription { get; private set; } = null!;
    internal IconFlights IconFlights { get; private set; } = null!;

    /// <summary>Subscribes to the events of a new run, so that the screens show what happens in it.</summary>
    internal void ConnectRun(Run run)
    {
        PauseDialogControl = new(run, this);
        GoalDescription = new(run);
        IconFlights = new(run, this);
        run.ObjectCollected += IconFlights.OnObjectCollected;
        run.EventHappened += new RunEventScreens(run, this, game.RunStarter).OnRunEvent;
    }

    // ---- The start of the game

    public override void OnCreated()
    {
        CharacterCarousel = new(game.Hero.Characters, game.Profile.OwnedCharacters, game.Sounds, this);
        game.RaceManager.LoadRacePanels();
        LoadPanels();
    }

    /// <summary>Creates what the panels show. Called when all panels have been loaded.</summary>
    internal void CreatePanelContents()
    {
        ResultScreenCharacters.CreateFiguresAndPanels();
        ChangeScreen(GameScreen.None);
        CreateLevelMap();
        Suggestions.Load();
        RatingRequest = new(this, game.Online.Identity);
        FindScreenObjectsInTown();
    }

    internal void CreateLevelMap()
    {
        LevelMap = new(game.Profile.MapProgress, game.Levels, this, game.RunStarter, game.Sounds);
        MapCamera = new(game.Town.CameraObject, game.Profile.MapProgress, this);
    }

    // Finds what belongs to the screens, but is loaded with the town. There is none of it in tests that open no town.
    private void FindScreenObjectsInTown()
    {
        LuckyWheel = Scene.Find("Luckywheel")?.GetWidget<LuckyWheel>("Wheel");
        LuckyWheel?.Hide();
        TownObject = Scene.Find("Terrian");
    }

    // ---- One frame

    public override void FrameStep()
    {
        if (CurrentScreen == GameScreen.InLesson) GestureHint.UpdateVisibility();
        Crossfade.CanFadeBeginAnyTime = !IsInRun; // during a run, the picture never changes as a whole, so no crossfade has to be prepared
        game.RaceManager.UpdateRaceScreens();
        LevelMap.HandleTouches();
        CharacterCarousel.HandleTouches();
        ShowNextAchievementOutsideResults();
        LevelMap.NextLevelAnimation.Update();
        if (LuckyWheel is { IsOpen: true }) LuckyWheel.UpdateRotation();
    }

    public override void LateFrameStep() => MapCamera?.Update(); // null until the town has been loaded
}
