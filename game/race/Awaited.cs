using System.Numerics;
using Engine;

namespace Game;

// What a race adds to a run: not there yet.

[Awaited] public sealed class QEL_MP_Timer;
[Awaited] public sealed class MP_ScoreManager;
[Awaited] public sealed class MP_GameCanvasData;

/// <summary>Somebody who takes part in a race.</summary>
[Awaited] public sealed class QEL_MP_PlayerDetails;

public sealed partial class QEL_GameView
{
    [Awaited] public static void MP_LeaderBoardPointCalc() { }

    /// <summary>Asks for the player's place on the board of race points.</summary>
    [Awaited] public static void Leaderboard_FetchData() { }

    /// <summary>The others in the room see his rank on that board.</summary>
    [Awaited] internal static void tellRank(int rank) { }

    /// <summary>Asks for the points that he has won in races.</summary>
    [Awaited] public static void Startup_Leaderboard_FetchData() { }

    /// <summary>Opens the lobby of the races.</summary>
    [Awaited] public static void MultiplayerButtonEvent() => setScreenMode(ScreenModes.Screen_MultiPlayer);
}

public sealed partial class QEL_Hero
{
    public static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];

    public MP_GameCanvasData pMP_GameCanvasData = null!;

    /// <summary>A point for a racer: "+1" flies from there to his counter, and the others hear of it.</summary>
    [Awaited] internal static void scoreInRace(Vector3 from) => Racer.MP_PlayerScore++;

    /// <summary>Puts a letter into the words that the racers look for. False where none wants it.</summary>
    [Awaited] internal static bool findInRace(char letter, Vector3 from) => false;

    [Awaited] internal static void showRaceCoin(Vector3 from) { }
    [Awaited] internal static void tellRoom(int score) { }

    private static QEL_MultiplayerData Racer => QEL_GameView.Race;

    /// <summary>True when the screen is the race's own business.</summary>
    [Awaited] private bool showRacePanels(ScreenModes screen) => false;

    /// <summary>The level of a race. Its record comes from the level generator.</summary>
    [Awaited] public void MP_LevelLoad() { }
    [Awaited] public void MP_updateCoinScore() { }
    [Awaited] public void MP_MultiplayerCompletionChecking() { }

    /// <summary>The player's race is over. The score is -1 where a mission has failed.</summary>
    [Awaited] private void endRace(int score, bool failed) { }

    /// <summary>What the clock of the race shows.</summary>
    [Awaited] private static double SecondsOfRaceLeft => 0;
}
