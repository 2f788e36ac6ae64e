using Engine;
using Wire;

namespace Game;

// Invitations that the player sends, and the one by which he has come.
public sealed partial class QEL_Hero
{
    /// <summary>The intro is over: from the next frame on links are heard.</summary>
    public bool DynamicLinkOneTimeCall;

    /// <summary>One link a launch counts.</summary>
    public bool UrlcheckonAdd;

    /// <summary>Who has invited him.</summary>
    public string ReferralID = "";

    private void listenForLinks()
    {
        if (InviteLink.Received is not { } link) return;
        QEL_ServerStatus.CheckFirstTimeServerCall(); // who is known needn't be introduced
        OnDynamicLink(this, new ReceivedLink(link));
    }

    public void OnDynamicLink(object Sender, EventArgs args)
    {
        if (!UrlcheckonAdd || args is not ReceivedLink received) return;
        UrlcheckonAdd = false;
        if (InviteLink.Code(received.Link) is not { } code) return;
        ReferralID = code;
        AddFriendUsingID_New(ReferralID, "dynlink_");
    }

    /// <summary>The short form of his own link. It follows from his code, so nobody has to be asked; but the server must know him when a friend uses it.</summary>
    public void CreateDynamicLink()
    {
        if (Server.Address is null) return;
        introducePlayer("CrDynLink_");
        string link = Server.Link(Paths.ShortLink + playerID);
        QEL_Preference.getInstance()._Set(ServerKeys.Of(QEL_Constants.playerPref_CreatedDynamicLink), link);
        QEL_GameView.useShortLink(link);
    }

    /// <summary>Before an invitation: the link of the server at which he plays now, wherever that has moved.</summary>
    internal void refreshLinks()
    {
        string kept = QEL_Preference.getInstance()._Get(ServerKeys.Of(QEL_Constants.playerPref_CreatedDynamicLink), "");
        if (Server.Address is not null && kept == Server.Link(Paths.ShortLink + playerID)) QEL_GameView.useShortLink(kept);
        else CreateDynamicLink();
    }
}
