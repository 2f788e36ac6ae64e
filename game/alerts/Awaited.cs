using Engine;

namespace Game;

[Awaited] public sealed class StartUpAlerts : Component;

[Awaited]
public sealed class QEL_RateIt
{
    public bool bShowRateItAlert;

    public void ForceShowRateitAlert() { }
    public void canShowRateItAlert(int missionIDx) { }
}

public sealed partial class MissionEndManager
{
    /// <summary>After a win: a wheel to spin, a challenge to play, or an offer.</summary>
    [Awaited] public static void ChooseAndShowGameOverAlert() { }
}

public sealed partial class QEL_GameView
{
    /// <summary>After a loss: what the shop has against it.</summary>
    [Awaited] public static void ShowGameOverTypeInappAlert() { }
}

public sealed partial class QEL_Hero
{
    /// <summary>The end of a run. Revive, results and lives come with their screens; until then a tap begins the next run.</summary>
    [Awaited] private void endOfRun() { }

    public float fGameoverAnimTime, fEndlessBag_offset_inPicking;
    public bool b10thEnemyCaught, bRestart;
}
