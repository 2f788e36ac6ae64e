using Engine;

namespace Game;

[Awaited]
public sealed class QEL_RateIt
{
    public bool bShowRateItAlert;

    public void ForceShowRateitAlert() { }
    public void canShowRateItAlert(int missionIDx) { }
}

/// <summary>The cards that may greet a player.</summary>
public enum StartupAlertWin { Alert_FaceBook = 5, Alert_GDPR = 6, Alert_AvatarSelect = 8, Alert_AllShare = 10, Alert_GooglePlay = 11 }

public sealed partial class StartUpAlerts
{
    /// <summary>Prepares the card of that kind; the panel is shown next.</summary>
    [Awaited] public static void ChooseAlert(int kind) { }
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

    /// <summary>Whether it is time for a card that greets the player.</summary>
    [Awaited] public static bool CanShowStartUpAlerts() => false;

    /// <summary>Which one, by lot.</summary>
    [Awaited] public static int Select_startupAlertWinType() => (int)StartupAlertWin.Alert_AvatarSelect;

#nullable disable annotations
    public static SceneObject StartupAlertCanvas;
}
