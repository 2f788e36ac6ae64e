using Engine;
using Wire;

namespace Game;

// Invitation links: the player's own link, and the one with which the game was started.
public sealed partial class QEL_Hero
{
    /// <summary>Whether the next frame has to handle the invitation link with which the game was started.</summary>
    public bool DynamicLinkOneTimeCall;

    /// <summary>Whether an invitation link can still add a friend. Only the first link after the start of the game does.</summary>
    public bool UrlcheckonAdd;

    /// <summary>The friend code of the player who has sent the invitation.</summary>
    public string ReferralID = "";

    private void HandleReceivedInviteLink()
    {
        if (InviteLink.ReceivedLink is not { } link) return;
        QEL_ServerStatus.CheckFirstTimeServerCall(); // loads whether the server already knows the player, so that the scores aren't reported again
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
    /// Creates the player's short invitation link. Also registers the player, because the server has to know the player when a friend uses the link.
    /// </summary>
    public void CreateDynamicLink()
    {
        if (Server.Address is null) return;
        RegisterPlayerIfNew("CrDynLink_");
        string link = Server.GetPageLink(ServerPaths.ShortInvitationPrefix + playerID);
        QEL_Preference.getInstance()._Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_CreatedDynamicLink), link);
        QEL_GameView.UseShortInviteLink(link);
    }

    /// <summary>Creates the invitation link again if the server or its address has changed. Does nothing without a network connection.</summary>
    internal void RefreshInviteLink()
    {
        if (!isConnectedInternet()) return;
        string storedLink = QEL_Preference.getInstance()._Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_CreatedDynamicLink), "");
        if (Server.Address is not null && storedLink == Server.GetPageLink(ServerPaths.ShortInvitationPrefix + playerID)) QEL_GameView.UseShortInviteLink(storedLink);
        else CreateDynamicLink();
    }
}
