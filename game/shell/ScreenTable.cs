using Engine;
using static Game.ScreenModes;

namespace Game;

/// <summary>The music of a screen: the tracks of the run, the chase tracks in turn, or the menu music.</summary>
internal enum ScreenMusic { OfRun, OfChase, OfMenu }

/// <summary>Everything that depends on the screen mode. A new screen needs a row here; there are no other lists of modes.</summary>
internal sealed record ScreenTable
{
    private static readonly ScreenTable plain = new();

    private static readonly Dictionary<ScreenModes, ScreenTable> all = new()
    {
        [Screen_HomeScreen] = new() { Panel = static () => QEL_GameView.HomeScreenCanvas, Tune = ScreenMusic.OfMenu, AdvertOnEntry = true },
        [Screen_Menu] = new() { Panel = static () => QEL_GameView.MenuScreenCanvas, Tune = ScreenMusic.OfMenu, AdvertOnEntry = true, CoversTown = true },
        [Screen_MapScreen] = new() { Panel = static () => QEL_GameView.MapScreenCanvas, Tune = ScreenMusic.OfMenu, AdvertOnEntry = true, AlwaysSmooth = true },
        [Screen_PurchaseScreen] = new() { Panel = static () => QEL_GameView.ShopScreenCanvas, OffersVideo = true, CoversTown = true },
        [Screen_DailyChallenge] = new() { Panel = static () => QEL_GameView.DailyChallengeScreenCanvas, Tune = ScreenMusic.OfMenu, CoversTown = true },
        [Screen_Settings] = new() { Tune = ScreenMusic.OfMenu },

        // Before and during a run. The panel with the goal depends on the run, not on the mode.
        [Screen_None] = new() { Tune = ScreenMusic.OfMenu, AlwaysSmooth = true, BelongsToRun = true, KeepsDisplay = true, AdvertOnReturn = false },
        [Screen_MissionInfoScreen] = new() { Panel = static () => QEL_GameView.MissionInfoCanvas, BelongsToRun = true, AdvertOnReturn = false },
        [Screen_GameScreen] = new() { AlwaysSmooth = true, BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_Tutorial] = new() { AlwaysSmooth = true, BelongsToRun = true, MayCostLife = true },
        [Screen_PauseScreen] = new() { BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_CountDownScreen] = new() { BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_SurviveScreen] = new()
        {
            Panel = static () => QEL_GameView.SaveMeAlertCanvas, Tune = ScreenMusic.OfChase, BelongsToRun = true, KeepsDisplay = true, MayCostLife = true, OffersKey = true, AdvertOnReturn = false,
        },
        [Screen_NotEnoughKeys] = new() { BelongsToRun = true, KeepsDisplay = true, OffersKey = true },

        // After a run.
        [Screen_LevelupScreen] = new() { Panel = static () => QEL_GameView.ChaseTapToContinue, AdvertOnReturn = false },
        [Screen_GameOverScreen] = ofResult,
        [Screen_MissionCompleted] = ofResult,

        // Races show and hide their panels themselves.
        [Screen_MultiPlayer] = new() { Tune = ScreenMusic.OfMenu, IsRace = true, CoversTown = true },
        [Screen_MultiPlayerGameOver] = new() { Tune = ScreenMusic.OfMenu, IsRace = true, EndsRun = true, CoversTown = true },
    };

    private static ScreenTable ofResult => new()
    {
        Panel = static () => QEL_GameView.pHero.OnMission ? QEL_GameView.MissionEndCanvas : QEL_GameView.ChaseEndCanvas,
        Tune = ScreenMusic.OfMenu, IsResult = true, EndsRun = true, AdvertOnEntry = true, OffersVideo = true, CoversTown = true,
    };

    public static ScreenTable Of(ScreenModes screen) => all.GetValueOrDefault(screen, plain);

    /// <summary>The panel that is shown with the mode. Code that leaves the screen has to hide it.</summary>
    public Func<SceneObject?> Panel { get; private init; } = static () => null;

    public ScreenMusic Tune { get; private init; }

    /// <summary>Whether the screen covers the town, so that nothing of the town is drawn.</summary>
    public bool CoversTown { get; private init; }

    /// <summary>Whether the screen is always drawn 60 times per second, even on slow machines.</summary>
    public bool AlwaysSmooth { get; private init; }

    /// <summary>Whether there is a run behind the screen, or one is about to begin.</summary>
    public bool BelongsToRun { get; private init; }

    /// <summary>Whether the display of the run stays visible behind the screen.</summary>
    public bool KeepsDisplay { get; private init; }

    /// <summary>Whether a player who leaves the game on this screen may lose a life until he comes back.</summary>
    public bool MayCostLife { get; private init; }

    /// <summary>Whether the screen offers to revive the hero for a key.</summary>
    public bool OffersKey { get; private init; }

    /// <summary>Whether the screen shows the result of a run that wasn't a race.</summary>
    public bool IsResult { get; private init; }

    /// <summary>Whether the screen is the lobby of the races, or shows the result of one.</summary>
    public bool IsRace { get; private init; }

    /// <summary>Whether the music fades out and comes back after a pause.</summary>
    public bool EndsRun { get; private init; }

    public bool AdvertOnEntry { get; private init; }

    /// <summary>Whether an advert may be shown when the player returns to the game.</summary>
    public bool AdvertOnReturn { get; private init; } = true;

    /// <summary>Whether the screen offers a rewarded video. It is requested in advance.</summary>
    public bool OffersVideo { get; private init; }
}
