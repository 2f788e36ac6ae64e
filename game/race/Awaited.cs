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
}

public sealed partial class QEL_Hero
{
    public static List<QEL_MP_PlayerDetails> List_MP_PlayerDetails = [];

    public MP_GameCanvasData pMP_GameCanvasData = null!;

    [Awaited] public void MP_updateCoinScore() { }
    [Awaited] public void MP_MultiplayerCompletionChecking() { }
}
