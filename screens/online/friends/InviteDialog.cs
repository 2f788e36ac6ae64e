using Engine;

namespace Game;

/// <summary>Dialog for adding friends by their friend code, and for inviting other people to the game.</summary>
public sealed class InviteDialog : PanelComponent
{
    private const double MaxDoubleClickSeconds = 0.5;

#nullable disable annotations
    private SceneObject dialog, friendCodeFieldObject, addFriendButton;
    private Text ownFriendCodeText;

    /// <summary>The text "You get 100 coins for each friend who joins", which is shown after an invitation.</summary>
    private SceneObject invitationSentMessage;

    private InputField friendCodeField;
#nullable restore annotations

    /// <summary>Whether a request to add a friend is running. Until the reply arrives, no other friend code can be sent.</summary>
    private bool isAddingFriend;

    // Cooldown after each reply. Otherwise the second press of a double click would find an empty field and report a wrong code.
    private Deadline friendCodeCooldownEnd;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("AddFriendAlert");
        ownFriendCodeText = dialog.GetWidget<Text>("ShareCode");
        invitationSentMessage = Object.GetWidget("Sent");
        friendCodeFieldObject = dialog.GetWidget("InputField");
        friendCodeField = friendCodeFieldObject.Get<InputField>()!;
        addFriendButton = dialog.GetWidget("SearchAdBtn");
        addFriendButton.Get<Widget>()!.IsBusy = () => isAddingFriend || !friendCodeCooldownEnd.HasPassed;
        friendCodeField.OnTap = ReplaceLinkByFriendCode;
    }

    protected override void OnOpened()
    {
        ownFriendCodeText.Value = Online.Identity.PlayerId;
        ClearFriendCodeField();
        invitationSentMessage.IsActive = false;
        invitationSentMessage.GetWidget<Text>("SentTxt").Value =
            Friends.InsertCoinCount(ScreenTexts.CoinsForEachFriendTemplate, Online.Friends.CoinsPerNewFriend);
        foreach (string buttonName in (ReadOnlySpan<string>)["WhatsApp", "Message", "Mail", "MoreShare"])
            dialog.GetWidget<Text>(buttonName + "/Coins").Value = $"+{Online.Friends.CoinsPerNewFriend}";
        Online.Invitations.RefreshShortInvitationLink();
    }

    public override void FrameStep()
    {
        addFriendButton.Get<Widget>()!.Alpha = isAddingFriend ? 0 : 1;
        dialog.GetWidget("Busy").IsActive = isAddingFriend;
    }

    // If the player has pasted an invitation link, keeps only the friend code in it.
    private void ReplaceLinkByFriendCode()
    {
        if (InviteLink.ParseFriendCode(friendCodeField.Value) is { } code) friendCodeField.Value = code;
    }

    // ---- Adding a friend by code

    internal void ClearFriendCodeField()
    {
        if (friendCodeField is { IsRemoved: false }) friendCodeField.Value = "";
    }

    /// <summary>Ends the waiting state of the dialog after a request to add a friend, even if the request has failed.</summary>
    internal void OnAddFriendReply()
    {
        isAddingFriend = false;
        friendCodeCooldownEnd = Deadline.FromNow(MaxDoubleClickSeconds);
    }

    public void SubmitFriendCode()
    {
        if (!Web.IsConnected)
        {
            Screens.Toast.ShowText(ScreenTexts.NoInternet);
            return;
        }
        Sounds.PlayClick();
        if (isAddingFriend) return;

        string code = friendCodeField.Value = (InviteLink.ParseFriendCode(friendCodeField.Value) ?? friendCodeField.Value.Trim()).ToUpperInvariant();
        if (code.Length != FriendCode.Length || code == Online.Identity.PlayerId)
        {
            Screens.Toast.ShowText(ScreenTexts.PleaseCheckCode);
            return;
        }
        isAddingFriend = true;
        Online.FriendsClient.AddFriend(code, "addbtn_");
    }

    // ---- Invitations

    public void CopyInvitationWithFriendCode()
    {
        if (TextSharing.WarnIfServerIsLocal()) return;
        TextSharing.CopyToClipboard("I want to play pelloran with you, Install pelloran by tapping below link " + Online.Invitations.InvitationLink
            + " , To join game as my friend , Start pelloran, tap friends button on Left side and Enter below friend Code " + Online.Identity.PlayerId);
    }

    public void ShareViaWhatsApp()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        Online.Invitations.RefreshShortInvitationLink();
        TextSharing.ShareViaWhatsApp("", "", Online.Invitations.InvitationTextWithLink, CreateShareHandler(ShareChannel.WhatsApp));
    }

    public void ShareViaMail()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        Online.Invitations.RefreshShortInvitationLink();
        TextSharing.ShareViaMail(
            "", Online.Invitations.InvitationTitle, Online.Invitations.InvitationTextWithLink, CreateShareHandler(ShareChannel.Mail));
    }

    public void ShareViaMessage()
    {
        Online.Invitations.RefreshShortInvitationLink();
        string message = $"{Online.Invitations.InvitationText} {Online.Invitations.TextMessageLink}";
        TextSharing.ShareViaMessage(message, CreateShareHandler(ShareChannel.Message));
    }

    /// <summary>Copies the invitation to the clipboard, so that the player can paste it into any program.</summary>
    public void CopyInvitation()
    {
        Online.Invitations.RefreshShortInvitationLink();
        if (!TextSharing.WarnIfServerIsLocal()) TextSharing.CopyToClipboard(Online.Invitations.InvitationTextWithLink);
    }

    // Returns the callback for a successful share. It records the share for the reward, and shows the coins for each new friend.
    private Action CreateShareHandler(ShareChannel channel) => () =>
    {
        Online.ShareRewards.OnGameShared(channel);
        invitationSentMessage.IsActive = true;
    };

    // ---- Other buttons

    public void OpenFriendsList() => Screens.FriendListDialog.Show();

    public void Close()
    {
        ClearFriendCodeField();
        GreetingScreen.CloseIfOpen();
        Object.IsActive = false;
    }
}
