using static Game.GameScreen;

namespace Game;

/// <summary>The properties of a screen. The table in this file contains them for all screens.</summary>
internal sealed record ScreenProperties
{
    private static readonly ScreenProperties defaultProperties = new();

    private static readonly Dictionary<GameScreen, ScreenProperties> propertiesByScreen = new()
    {
        [Home] = new() { GetPanel = static screens => screens.HomeScreen, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true },
        [CharacterMenu] = new()
        {
            GetPanel = static screens => screens.CharacterMenuScreen, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true, CoversTown = true,
        },
        [Map] = new()
        {
            GetPanel = static screens => screens.MapScreen, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true, KeepsFullFrameRate = true,
        },
        [Shop] = new() { GetPanel = static screens => screens.ShopScreen, OffersRewardedVideo = true, CoversTown = true },
        [DailyChallenges] = new() { GetPanel = static screens => screens.DailyChallengesScreen, Music = ScreenMusic.Menu, CoversTown = true },

        // Screens before and during a run. The panel that shows the goal isn't listed here, because it depends on the kind of run.
        [None] = new()
        {
            Music = ScreenMusic.Menu, KeepsFullFrameRate = true, BelongsToRun = true, KeepsRunDisplayVisible = true,
            AllowsAdvertOnReturnToGame = false,
        },
        [MissionInfo] = new()
        {
            GetPanel = static screens => screens.MissionGoalDialog, Music = ScreenMusic.MissionDialog, BelongsToRun = true,
            AllowsAdvertOnReturnToGame = false,
        },
        [InRun] = new() { KeepsFullFrameRate = true, BelongsToRun = true, LeavingGameMayCostLife = true, AllowsAdvertOnReturnToGame = false },
        [InLesson] = new() { KeepsFullFrameRate = true, BelongsToRun = true, LeavingGameMayCostLife = true },
        [Pause] = new()
        {
            GetPanel = static screens => screens.CurrentPauseDialog, BelongsToRun = true, LeavingGameMayCostLife = true, AllowsAdvertOnReturnToGame = false,
        },
        [Countdown] = new() { BelongsToRun = true, LeavingGameMayCostLife = true, AllowsAdvertOnReturnToGame = false },
        [Revive] = new()
        {
            GetPanel = static screens => screens.ReviveOfferDialog, Music = ScreenMusic.Chase, BelongsToRun = true, KeepsRunDisplayVisible = true,
            LeavingGameMayCostLife = true, AllowsAdvertOnReturnToGame = false,
        },
        [NotEnoughKeys] = new() { GetPanel = static screens => screens.ReviveOfferDialog, BelongsToRun = true, KeepsRunDisplayVisible = true },

        // Screens after a run.
        [RobberCaught] = new() { GetPanel = static screens => screens.RobberCaughtScreen, AllowsAdvertOnReturnToGame = false },
        [GameOver] = ResultScreenProperties,
        [MissionWon] = ResultScreenProperties,

        // Screens of races. These screens have no panel here, because the code of the races shows and hides its panels itself.
        [RaceLobby] = new() { Music = ScreenMusic.Menu, IsRaceScreen = true, CoversTown = true },
        [RaceOver] = new() { Music = ScreenMusic.Menu, IsRaceScreen = true, InterruptsMusicOnEntry = true, CoversTown = true },
    };

    private static ScreenProperties ResultScreenProperties => new()
    {
        GetPanel = static screens => screens.RunResultScreen,
        Music = ScreenMusic.Menu, ShowsRunResult = true, InterruptsMusicOnEntry = true, AllowsAdvertOnEntry = true, OffersRewardedVideo = true,
        CoversTown = true,
    };

    public static ScreenProperties GetProperties(GameScreen screen) => propertiesByScreen.GetValueOrDefault(screen, defaultProperties);

    /// <summary>Returns the panel that is visible while the screen is open. If the next screen has the same panel, it stays visible.</summary>
    public Func<Screens, PanelComponent?> GetPanel { get; private init; } = static _ => null;

    public ScreenMusic Music { get; init; }

    /// <summary>Whether the screen covers the town completely, so that the town isn't drawn.</summary>
    public bool CoversTown { get; private init; }

    /// <summary>Whether the target of 60 frames per second also applies on slow machines.</summary>
    public bool KeepsFullFrameRate { get; private init; }

    /// <summary>Whether the screen appears during a run, or just before it.</summary>
    public bool BelongsToRun { get; private init; }

    /// <summary>Whether the panels of the run (the HUD) stay visible behind the screen.</summary>
    public bool KeepsRunDisplayVisible { get; private init; }

    /// <summary>Whether the player may lose a life by leaving the game on this screen. A player who returns gets the life back.</summary>
    public bool LeavingGameMayCostLife { get; private init; }

    /// <summary>Whether the screen shows the result of a run that wasn't a race.</summary>
    public bool ShowsRunResult { get; private init; }

    /// <summary>Whether the screen is the lobby of the races or shows the result of a race.</summary>
    public bool IsRaceScreen { get; private init; }

    /// <summary>Whether the music ends when the screen opens, and begins again a few seconds later.</summary>
    public bool InterruptsMusicOnEntry { get; private init; }

    public bool AllowsAdvertOnEntry { get; private init; }

    /// <summary>Whether an advert may be shown when the player returns to this screen from another program, such as the browser.</summary>
    public bool AllowsAdvertOnReturnToGame { get; private init; } = true;

    /// <summary>Whether the player can watch a rewarded video on this screen. It is loaded when the screen opens.</summary>
    public bool OffersRewardedVideo { get; private init; }
}
