using Engine;

namespace Game;

// Friends: their dialogs, and remote settings.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject AskFriendsPanel, FriendListDialog, InviteDialog, MailBoxDialog;
    internal static List<SelectableFriend> Mails = [], FriendsToAsk = [];
    internal static double LastFriendsRefreshTime;
    internal static Action<Action, Action, Action, Action> FriendsRefreshHandler;
    internal static Action FriendsLoadedHandler;
    internal static string GiftCoinsSetting, NewFriendCoinsSetting;

    /// <summary>Closes the dialog that greets the player on the home screen, if it is open.</summary>
    internal static void CloseStartUpDialog(bool playsSound)
    {
        if (GreetingPanel is { IsVisible: true } card) card.Get<GreetingScreen>()!.Close(playsSound);
    }

    private static void ResetFriendSettings()
    {
        GiftCoinsSetting = NewFriendCoinsSetting = "100";
        LastFriendsRefreshTime = GetCurrentSeconds();
    }
}
