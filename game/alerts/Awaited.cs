using Engine;

namespace Game;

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
