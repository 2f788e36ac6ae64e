using Engine;
using Wire;

namespace Game;

/// <summary>Invitations to the game: the player's links and texts, and the link of another player with which the game was started.</summary>
internal sealed class Invitations(
    PlayerIdentity identity, GameLanguage language, ServerRequests requests, Leaderboards leaderboards, FriendsClient friendsClient)
{
    /// <summary>Whether the next frame has to handle the invitation link with which the game was started.</summary>
    private bool isReceivedLinkPending;

    /// <summary>Whether an invitation link can still add a friend. Only the first link after the start of the game does.</summary>
    private bool canLinkAddFriend = true;

    /// <summary>The friend code of the player who has sent the invitation.</summary>
    private string inviterFriendCode = "";

    // ---- Inviting other people

    /// <summary>The subject of an invitation.</summary>
    public string InvitationTitle { get; private set; } = "Pelloran";

    /// <summary>The text of an invitation to the game, without a link.</summary>
    public string InvitationText { get; private set; } = "";

    /// <summary>The text of an invitation, with the player's invitation link.</summary>
    public string InvitationTextWithLink => CreateInvitationText(InvitationLink);

    /// <summary>The player's invitation link. If the short one doesn't exist yet, it is a longer one.</summary>
    public string InvitationLink { get; private set; } = "";

    /// <summary>The link in text messages: the player's invitation link, or a page from which the game can be installed.</summary>
    public string TextMessageLink { get; private set; } = "";

    public string LongInvitationLink => Server.GetPageLink(ServerPaths.InvitationLinkPrefix + identity.PlayerId);

    private string ShortInvitationLink => Server.GetPageLink(ServerPaths.ShortInvitationLinkPrefix + identity.PlayerId);

    private static string ShortLinkPreferenceKey => ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.InvitationLinkKey);

    public string CreateInvitationText(string link) => $"Hi, \n\n{InvitationText}\n\n{link}";

    /// <summary>Called when the texts of a language have been loaded.</summary>
    public void OnLanguageLoaded()
    {
        InvitationText = ScreenTexts.InvitationMessage;
        InvitationTitle = language.IsEnglish ? "Pelloran - Addictive Chasing Game" : "Pelloran";
    }

    /// <summary>Called when the game starts.</summary>
    public void CreateInvitationLinks()
    {
        InvitationTitle = "Pelloran";
        InvitationLink = LongInvitationLink;
        TextMessageLink = Server.GetPageLink($"{ServerPaths.InstallPage}?{identity.PlayerId}");
    }

    public void ApplyRemoteSettings(RemoteSettings settings) => TextMessageLink = settings.GetText("share_link");

    /// <summary>Creates the short invitation link again if the server or its address has changed. Does nothing without a network connection.</summary>
    public void RefreshShortInvitationLink()
    {
        if (!Web.IsConnected) return;
        string storedLink = SaveData.Get(ShortLinkPreferenceKey, "");
        if (Server.Address is not null && storedLink == ShortInvitationLink) InvitationLink = TextMessageLink = storedLink;
        else CreateShortInvitationLink();
    }

    // Also registers the player, because the server has to know the player when a friend uses the link.
    private void CreateShortInvitationLink()
    {
        if (Server.Address is null) return;
        leaderboards.RegisterPlayerIfNew("CrDynLink_");
        InvitationLink = TextMessageLink = ShortInvitationLink;
        SaveData.Set(ShortLinkPreferenceKey, InvitationLink);
    }

    // ---- The invitation of another player

    /// <summary>Called when the home screen opens after the start of the game. Handles the received link in the next frame.</summary>
    public void OnHomeScreenReached() => isReceivedLinkPending = true;

    /// <summary>Handles the invitation link with which the game was started, if this is still to be done.</summary>
    public void HandleReceivedLink()
    {
        if (!isReceivedLinkPending) return;
        isReceivedLinkPending = false;
        if (InviteLink.ReceivedLink is not { } link) return;
        requests.LoadIsPlayerKnownToServer(); // so that the scores aren't reported again
        AddInvitingFriend(link);
    }

    public void AddInvitingFriend(string invitationLink)
    {
        if (!canLinkAddFriend) return;
        canLinkAddFriend = false;
        if (InviteLink.ParseFriendCode(invitationLink) is not { } code) return;
        inviterFriendCode = code;
        friendsClient.AddFriend(inviterFriendCode, "dynlink_");
    }
}
