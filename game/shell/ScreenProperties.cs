using Engine;
using static Game.ScreenModes;

namespace Game;

/// <summary>The background music of a screen: the track of the current run, a random chase track, or the menu music.</summary>
internal enum ScreenMusic { Run, Chase, Menu }

/// <summary>The properties of a screen. The table in this file contains them for all screens.</summary>
internal sealed record ScreenProperties
{
    private static readonly ScreenProperties defaultProperties = new();

    private static readonly Dictionary<ScreenModes, ScreenProperties> propertiesByScreen = new()
    {
        [Screen_HomeScreen] = new() { GetPanel = static () => QEL_GameView.HomeScreenCanvas, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true },
        [Screen_Menu] = new()
        {
            GetPanel = static () => QEL_GameView.MenuScreenCanvas, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true, CoversTown = true,
        },
        [Screen_MapScreen] = new()
        {
            GetPanel = static () => QEL_GameView.MapScreenCanvas, Music = ScreenMusic.Menu, AllowsAdvertOnEntry = true, KeepsFullFrameRate = true,
        },
        [Screen_PurchaseScreen] = new() { GetPanel = static () => QEL_GameView.ShopScreenCanvas, OffersVideo = true, CoversTown = true },
        [Screen_DailyChallenge] = new() { GetPanel = static () => QEL_GameView.DailyChallengeScreenCanvas, Music = ScreenMusic.Menu, CoversTown = true },
        [Screen_Settings] = new() { Music = ScreenMusic.Menu },

        // Screens before and during a run. The panel that shows the goal isn't listed here, because it depends on the kind of run.
        [Screen_None] = new()
        {
            Music = ScreenMusic.Menu, KeepsFullFrameRate = true, BelongsToRun = true, KeepsRunDisplayVisible = true, AllowsAdvertOnReturn = false,
        },
        [Screen_MissionInfoScreen] = new() { GetPanel = static () => QEL_GameView.MissionInfoCanvas, BelongsToRun = true, AllowsAdvertOnReturn = false },
        [Screen_GameScreen] = new() { KeepsFullFrameRate = true, BelongsToRun = true, LeavingMayCostLife = true, AllowsAdvertOnReturn = false },
        [Screen_Tutorial] = new() { KeepsFullFrameRate = true, BelongsToRun = true, LeavingMayCostLife = true },
        [Screen_PauseScreen] = new() { BelongsToRun = true, LeavingMayCostLife = true, AllowsAdvertOnReturn = false },
        [Screen_CountDownScreen] = new() { BelongsToRun = true, LeavingMayCostLife = true, AllowsAdvertOnReturn = false },
        [Screen_SurviveScreen] = new()
        {
            GetPanel = static () => QEL_GameView.SaveMeAlertCanvas, Music = ScreenMusic.Chase, BelongsToRun = true, KeepsRunDisplayVisible = true,
            LeavingMayCostLife = true, OffersReviveForKey = true, AllowsAdvertOnReturn = false,
        },
        [Screen_NotEnoughKeys] = new() { BelongsToRun = true, KeepsRunDisplayVisible = true, OffersReviveForKey = true },

        // Screens after a run.
        [Screen_LevelupScreen] = new() { GetPanel = static () => QEL_GameView.ChaseTapToContinue, AllowsAdvertOnReturn = false },
        [Screen_GameOverScreen] = ResultScreenProperties,
        [Screen_MissionCompleted] = ResultScreenProperties,

        // Screens of races. They have no panel here, because the code of the races shows and hides its panels itself.
        [Screen_MultiPlayer] = new() { Music = ScreenMusic.Menu, IsRaceScreen = true, CoversTown = true },
        [Screen_MultiPlayerGameOver] = new() { Music = ScreenMusic.Menu, IsRaceScreen = true, PausesMusic = true, CoversTown = true },
    };

    private static ScreenProperties ResultScreenProperties => new()
    {
        GetPanel = static () => QEL_GameView.pHero.IsInMission ? QEL_GameView.MissionEndCanvas : QEL_GameView.ChaseEndCanvas,
        Music = ScreenMusic.Menu, IsRunResult = true, PausesMusic = true, AllowsAdvertOnEntry = true, OffersVideo = true, CoversTown = true,
    };

    public static ScreenProperties GetProperties(ScreenModes screen) => propertiesByScreen.GetValueOrDefault(screen, defaultProperties);

    /// <summary>Returns the panel that is shown when the screen opens. Code that closes the screen has to hide the panel.</summary>
    public Func<SceneObject?> GetPanel { get; private init; } = static () => null;

    public ScreenMusic Music { get; private init; }

    /// <summary>Whether the screen covers the town completely, so that the town isn't drawn.</summary>
    public bool CoversTown { get; private init; }

    /// <summary>Whether the target of 60 frames per second also applies on slow machines.</summary>
    public bool KeepsFullFrameRate { get; private init; }

    /// <summary>Whether the screen appears during a run, or just before it.</summary>
    public bool BelongsToRun { get; private init; }

    /// <summary>Whether the panels of the run (the HUD) stay visible behind the screen.</summary>
    public bool KeepsRunDisplayVisible { get; private init; }

    /// <summary>Whether the player may lose a life by leaving the game on this screen. A player who returns gets the life back.</summary>
    public bool LeavingMayCostLife { get; private init; }

    /// <summary>Whether the screen belongs to the offer to revive the hero for keys.</summary>
    public bool OffersReviveForKey { get; private init; }

    /// <summary>Whether the screen shows the result of a run that wasn't a race.</summary>
    public bool IsRunResult { get; private init; }

    /// <summary>Whether the screen is the lobby of the races or shows the result of a race.</summary>
    public bool IsRaceScreen { get; private init; }

    /// <summary>Whether the music ends when the screen opens, and begins again a few seconds later.</summary>
    public bool PausesMusic { get; private init; }

    public bool AllowsAdvertOnEntry { get; private init; }

    /// <summary>Whether an advert may be shown when the player returns to this screen from another program.</summary>
    public bool AllowsAdvertOnReturn { get; private init; } = true;

    /// <summary>Whether the player can watch a rewarded video on this screen. It is loaded when the screen opens.</summary>
    public bool OffersVideo { get; private init; }
}
