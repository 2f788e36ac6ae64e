using Engine;
using Wire;

namespace Game;

// Invitation links: the player's own link, and the one with which the game was started.
public sealed partial class Hero
{
    /// <summary>Whether the next frame has to handle the invitation link with which the game was started.</summary>
    public bool MustHandleInviteLink;

    /// <summary>Whether an invitation link can still add a friend. Only the first link after the start of the game does.</summary>
    public bool CanInviteLinkAddFriend;

    /// <summary>The friend code of the player who has sent the invitation.</summary>
    public string InviterId = "";

    private void HandleReceivedInviteLink()
    {
        if (InviteLink.ReceivedLink is not { } link) return;
        ServerRequests.LoadIsPlayerKnown(); // so that the scores aren't reported again
        AddInvitingFriend(link);
    }

    internal void AddInvitingFriend(string link)
    {
        if (!CanInviteLinkAddFriend) return;
        CanInviteLinkAddFriend = false;
        if (InviteLink.ParseFriendCode(link) is not { } code) return;
        InviterId = code;
        FriendsClient.AddFriend(InviterId, "dynlink_");
    }

    /// <summary>
    /// Creates the player's short invitation link. Also registers the player, because the server has to know the player when a friend uses the link.
    /// </summary>
    private void CreateInviteLink()
    {
        if (Server.Address is null) return;
        Leaderboards.RegisterPlayerIfNew("CrDynLink_");
        string link = Server.GetPageLink(ServerPaths.ShortInvitationPrefix + Identity.PlayerId);
        SaveData.GetInstance().Set(ServerKeys.GetKeyForCurrentServer(Constants.InvitationLinkKey), link);
        GameView.UseShortInviteLink(link);
    }

    /// <summary>Creates the invitation link again if the server or its address has changed. Does nothing without a network connection.</summary>
    internal void RefreshInviteLink()
    {
        if (!IsOnline()) return;
        string storedLink = SaveData.GetInstance().Get(ServerKeys.GetKeyForCurrentServer(Constants.InvitationLinkKey), "");
        bool isCurrent = Server.Address is not null && storedLink == Server.GetPageLink(ServerPaths.ShortInvitationPrefix + Identity.PlayerId);
        if (isCurrent) GameView.UseShortInviteLink(storedLink);
        else CreateInviteLink();
    }
}
