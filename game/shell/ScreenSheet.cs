using Engine;
using static Game.ScreenModes;

namespace Game;

/// <summary>What plays on a screen: the menu's tune, the tracks of the chase in turn, or the run's own.</summary>
internal enum Tune { OfRun, OfChase, OfMenu }

/// <summary>What follows from a screen mode. A new screen fills its row; there are no other lists of modes.</summary>
internal sealed record ScreenSheet
{
    private static readonly ScreenSheet plain = new();

    private static readonly Dictionary<ScreenModes, ScreenSheet> all = new()
    {
        [Screen_HomeScreen] = new() { Panel = static () => QEL_GameView.HomeScreenCanvas, Tune = Tune.OfMenu, AdvertOnEntry = true },
        [Screen_Menu] = new() { Panel = static () => QEL_GameView.MenuScreenCanvas, Tune = Tune.OfMenu, AdvertOnEntry = true, CoversTown = true },
        [Screen_MapScreen] = new() { Panel = static () => QEL_GameView.MapScreenCanvas, Tune = Tune.OfMenu, AdvertOnEntry = true, Smooth = true },
        [Screen_PurchaseScreen] = new() { Panel = static () => QEL_GameView.ShopScreenCanvas, OffersVideo = true, CoversTown = true },
        [Screen_DailyChallenge] = new() { Panel = static () => QEL_GameView.DailyChallengeScreenCanvas, Tune = Tune.OfMenu, CoversTown = true },
        [Screen_Settings] = new() { Tune = Tune.OfMenu },

        // Before and during a run. Which panel shows its goal, the run knows.
        [Screen_None] = new() { Tune = Tune.OfMenu, Smooth = true, BelongsToRun = true, KeepsDisplay = true, AdvertOnReturn = false },
        [Screen_MissionInfoScreen] = new() { Panel = static () => QEL_GameView.MissionInfoCanvas, BelongsToRun = true, AdvertOnReturn = false },
        [Screen_GameScreen] = new() { Smooth = true, BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_Tutorial] = new() { Smooth = true, BelongsToRun = true, MayCostLife = true },
        [Screen_PauseScreen] = new() { BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_CountDownScreen] = new() { BelongsToRun = true, MayCostLife = true, AdvertOnReturn = false },
        [Screen_SurviveScreen] = new()
        {
            Panel = static () => QEL_GameView.SaveMeAlertCanvas, Tune = Tune.OfChase, BelongsToRun = true, KeepsDisplay = true, MayCostLife = true, OffersKey = true, AdvertOnReturn = false,
        },
        [Screen_NotEnoughKeys] = new() { BelongsToRun = true, KeepsDisplay = true, OffersKey = true },

        // After it.
        [Screen_LevelupScreen] = new() { Panel = static () => QEL_GameView.ChaseTapToContinue, AdvertOnReturn = false },
        [Screen_GameOverScreen] = ofResult,
        [Screen_MissionCompleted] = ofResult,

        // A race shows and hides its panels itself.
        [Screen_MultiPlayer] = new() { Tune = Tune.OfMenu, Race = true, CoversTown = true },
        [Screen_MultiPlayerGameOver] = new() { Tune = Tune.OfMenu, Race = true, EndsRun = true, CoversTown = true },
    };

    private static ScreenSheet ofResult => new()
    {
        Panel = static () => QEL_GameView.pHero.OnMission ? QEL_GameView.MissionEndCanvas : QEL_GameView.ChaseEndCanvas,
        Tune = Tune.OfMenu, Result = true, EndsRun = true, AdvertOnEntry = true, OffersVideo = true, CoversTown = true,
    };

    public static ScreenSheet Of(ScreenModes screen) => all.GetValueOrDefault(screen, plain);

    /// <summary>Comes up with the mode. Whoever leaves the screen hides it.</summary>
    public Func<SceneObject?> Panel { get; private init; } = static () => null;

    public Tune Tune { get; private init; }

    /// <summary>Nothing of the town is drawn behind it.</summary>
    public bool CoversTown { get; private init; }

    /// <summary>Always drawn 60 times a second, also where the machine is slow.</summary>
    public bool Smooth { get; private init; }

    /// <summary>A run stands behind it, or begins.</summary>
    public bool BelongsToRun { get; private init; }

    /// <summary>The run's display stays to be seen behind it.</summary>
    public bool KeepsDisplay { get; private init; }

    /// <summary>Whoever leaves the game here may lose a life, until he comes back.</summary>
    public bool MayCostLife { get; private init; }

    /// <summary>The player is asked whether a key brings the hero back to his feet.</summary>
    public bool OffersKey { get; private init; }

    /// <summary>It shows how a run went that he ran alone.</summary>
    public bool Result { get; private init; }

    /// <summary>It is the lobby of the races, or shows how one went.</summary>
    public bool Race { get; private init; }

    /// <summary>The music fades, and comes back after a pause.</summary>
    public bool EndsRun { get; private init; }

    public bool AdvertOnEntry { get; private init; }

    /// <summary>An advert may come when the player returns to the game.</summary>
    public bool AdvertOnReturn { get; private init; } = true;

    /// <summary>A video that pays is fetched in time.</summary>
    public bool OffersVideo { get; private init; }
}
