using Engine;
using Wire;

namespace Game;

// Invitation links: those that the player sends, and the one with which he has started the game.
public sealed partial class QEL_Hero
{
    /// <summary>Set to true at the end of the intro. In the next frame the game then handles the link with which it was started.</summary>
    public bool DynamicLinkOneTimeCall;

    /// <summary>Whether a received link may still be used. Only the first one counts at each start of the game.</summary>
    public bool UrlcheckonAdd;

    /// <summary>The friend code of the player who has sent the invitation.</summary>
    public string ReferralID = "";

    private void handleReceivedLink()
    {
        if (InviteLink.Received is not { } link) return;
        QEL_ServerStatus.CheckFirstTimeServerCall(); // otherwise a server that already knows the player would get his scores again
        OnDynamicLink(this, new InviteLinkEventArgs(link));
    }

    public void OnDynamicLink(object Sender, EventArgs args)
    {
        if (!UrlcheckonAdd || args is not InviteLinkEventArgs received) return;
        UrlcheckonAdd = false;
        if (InviteLink.ParseFriendCode(received.Link) is not { } code) return;
        ReferralID = code;
        AddFriendUsingID_New(ReferralID, "dynlink_");
    }

    /// <summary>
    /// Creates the short form of the player's invitation link. It contains only his friend code, so the server
    /// isn't needed to create it. But the server has to know the player by the time a friend uses the link.
    /// </summary>
    public void CreateDynamicLink()
    {
        if (Server.Address is null) return;
        registerPlayer("CrDynLink_");
        string link = Server.GetLink(Paths.ShortLink + playerID);
        QEL_Preference.getInstance()._Set(ServerKeys.ForCurrentServer(QEL_Constants.playerPref_CreatedDynamicLink), link);
        QEL_GameView.useShortInviteLink(link);
    }

    /// <summary>
    /// Updates the invitation link before it is sent, because the player may use another server by now, or its address may have changed.
    /// </summary>
    internal void refreshLinks()
    {
        string kept = QEL_Preference.getInstance()._Get(ServerKeys.ForCurrentServer(QEL_Constants.playerPref_CreatedDynamicLink), "");
        if (Server.Address is not null && kept == Server.GetLink(Paths.ShortLink + playerID)) QEL_GameView.useShortInviteLink(kept);
        else CreateDynamicLink();
    }
}
