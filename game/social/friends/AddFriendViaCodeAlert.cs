using Engine;

namespace Game;

/// <summary>Dialog for adding friends by their friend code, and for inviting other people to the game.</summary>
public sealed partial class AddFriendViaCodeAlert : Component
{
    private const double MaxDoubleClickSeconds = 0.5;

#nullable disable annotations
    private static SceneObject dialog;
    private static Text ownCodeText;
    private SceneObject codeFieldObject, addButton;

    /// <summary>The text "You get 100 coins for each friend who joins", which is shown after an invitation.</summary>
    private SceneObject sentConfirmation;
#nullable restore annotations

    private static InputField? codeField;

    /// <summary>Whether a request to add a friend is running. No other code can be sent meanwhile.</summary>
    private static bool isAddingFriend;

    // Cooldown after each reply. Otherwise the second press of a double click would find an empty field and report a wrong code.
    private static Deadline nextCodeDeadline;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("AddFriendAlert");
        ownCodeText = dialog.GetWidget<Text>("ShareCode");
        sentConfirmation = Object.GetWidget("Sent");
        codeFieldObject = dialog.GetWidget("InputField");
        codeField = codeFieldObject.Get<InputField>();
        addButton = dialog.GetWidget("SearchAdBtn");
        addButton.Get<Widget>()!.IsBusy = static () => isAddingFriend || !nextCodeDeadline.HasPassed;
        codeField!.OnTap = ReplaceLinkByFriendCode;
    }

    public override void OnShown()
    {
        ownCodeText.Value = Hero.PlayerId;
        ClearCode();
        sentConfirmation.IsActive = false;
        sentConfirmation.GetWidget<Text>("SentTxt").Value =
            FriendRewards.InsertCoinCount(QEL_Constants.CoinsForEachFriend ?? "", FriendRewards.CoinsPerNewFriend);
        foreach (string buttonName in (ReadOnlySpan<string>)["WhatsApp", "Message", "Mail", "MoreShare"])
            dialog.GetWidget<Text>(buttonName + "/Coins").Value = $"+{FriendRewards.CoinsPerNewFriend}";
        if (GameIntro.IsOver) Hero.RefreshInviteLink();
    }

    public override void FrameStep()
    {
        addButton.Get<Widget>()!.Alpha = isAddingFriend ? 0 : 1;
        dialog.GetWidget("Busy").IsActive = isAddingFriend;
    }

    // If the player has pasted an invitation link, keeps only the friend code in it.
    private static void ReplaceLinkByFriendCode()
    {
        if (InviteLink.ParseFriendCode(codeField!.Value) is { } code) codeField.Value = code;
    }

    // ---- Adding a friend by code

    public static void ClearCode()
    {
        if (codeField is { IsRemoved: false }) codeField.Value = "";
    }

    /// <summary>Ends the waiting state of the dialog after a request to add a friend, even if the request has failed.</summary>
    internal static void OnAddFriendReply()
    {
        isAddingFriend = false;
        nextCodeDeadline = Deadline.FromNow(MaxDoubleClickSeconds);
    }

    public void SubmitCode()
    {
        if (!Hero.IsOnline())
        {
            QEL_GameView.ShowTextToast(QEL_Constants.NoInternet);
            return;
        }
        Hero.PlayClickSound();
        if (isAddingFriend) return;

        string code = codeField!.Value = (InviteLink.ParseFriendCode(codeField.Value) ?? codeField.Value.Trim()).ToUpperInvariant();
        if (code.Length != FriendCode.Length || code == Hero.PlayerId)
        {
            QEL_GameView.ShowTextToast(QEL_Constants.PleaseCheckCode);
            return;
        }
        isAddingFriend = true;
        Hero.AddFriend(code, "addbtn_");
    }

    // ---- Invitations

    public void CopyLink()
    {
        if (qelSocialShare.WarnIfServerIsLocal()) return;
        qelSocialShare.CopyToClipboard("I want to play pelloran with you, Install pelloran by tapping below link " + QEL_GameView.InvitationLink
            + " , To join game as my friend , Start pelloran, tap friends button on Left side and Enter below friend Code " + Hero.PlayerId);
    }

    public void ShareViaWhatsApp()
    {
        if (!PlayClickAndCheckOnline()) return;
        Hero.RefreshInviteLink();
        QEL_GameView.Instance.Sharing.ShareViaWhatsApp("", "", QEL_GameView.InvitationText, CreateShareHandler(QEL_GameView.OnWhatsAppShared));
    }

    public void ShareViaMail()
    {
        if (!PlayClickAndCheckOnline()) return;
        Hero.RefreshInviteLink();
        QEL_GameView.Instance.Sharing.ShareViaMail(
            "", QEL_GameView.ShareTitle, QEL_GameView.InvitationText, CreateShareHandler(QEL_GameView.OnMailShared));
    }

    public void ShareViaMessage()
    {
        Hero.RefreshInviteLink();
        Hero.PlayClickSound();
        string message = $"{QEL_GameView.ShareMessage} {QEL_GameView.ShareLink}";
        QEL_GameView.Instance.Sharing.ShareViaMessage(message, CreateShareHandler(QEL_GameView.OnMessageShared));
    }

    /// <summary>Copies the invitation to the clipboard, so that the player can paste it into any program.</summary>
    public void CopyInvitation()
    {
        Hero.RefreshInviteLink();
        if (!qelSocialShare.WarnIfServerIsLocal()) qelSocialShare.CopyToClipboard(QEL_GameView.InvitationText);
    }

    private static bool PlayClickAndCheckOnline()
    {
        Hero.PlayClickSound();
        return QEL_GameView.CheckOnline();
    }

    // Returns the callback for a successful share. It records the share for the reward, and shows the coins for each new friend.
    private Action CreateShareHandler(Action recordShare) => () =>
    {
        recordShare();
        sentConfirmation.IsActive = true;
    };

    // ---- Other buttons

    public void OpenFriendsList() => QEL_GameView.OpenDialog(QEL_GameView.FriendListDialog);

    public void Close(bool sound)
    {
        ClearCode();
        QEL_GameView.CloseStartUpDialog(playsSound: false);
        Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
