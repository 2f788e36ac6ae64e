using Engine;

namespace Game;

[Awaited] public sealed class StartUpAlerts : Component;
[Awaited] public sealed class QEL_RateIt;

public sealed partial class QEL_Hero
{
    /// <summary>The end of a run. Revive, results and lives come with their screens; until then a tap begins the next run.</summary>
    [Awaited] private void endOfRun() { }

    public float fGameoverAnimTime, fEndlessBag_offset_inPicking;
    public bool b10thEnemyCaught, bRestart;
}
