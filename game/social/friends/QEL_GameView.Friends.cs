using Engine;

namespace Game;

// Friends: their dialogs, and remote settings.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject AskFriendsCanvas, FriendListCanvas, AllShareAlert, MailBoxCanvas;
    public static List<MailBoxAskSendInfo> listAskSend = [], listAskLife = [];
    public static double timeTorRefreshFBlistDict;
    public static Action<Action, Action, Action, Action> pRefreshFBlistAction;
    public static Action pGetCompleted;
    public static string Friends_askCoinCount, Friends_ConnectCoinCount;

    /// <summary>Closes the dialog that greets the player on the home screen, if it is open.</summary>
    internal static void CloseStartUpDialog(bool playsSound)
    {
        if (StartupAlertCanvas is { IsVisible: true } card) card.Get<StartUpAlerts>()!.CloseStartUpAlert(playsSound);
    }

    private static void ResetFriendSettings()
    {
        Friends_askCoinCount = Friends_ConnectCoinCount = "100";
        timeTorRefreshFBlistDict = currentTimeSecs();
    }
}
