using Engine;

namespace Game;

/// <summary>Dialog for adding friends by their friend code, and for inviting other people to the game.</summary>
public sealed partial class AddFriendViaCodeAlert : Component
{
    private const double MaxDoubleClickSeconds = 0.5;

#nullable disable annotations
    public static SceneObject AddFriendAlert;
    public static Text ShareCode;
    public SceneObject Go_Inputfield, Go_SearchBtn;

    /// <summary>The text "You get 100 coins for each friend who joins", which is shown after an invitation.</summary>
    public SceneObject OnShare;
#nullable restore annotations

    private static InputField? codeField;

    /// <summary>Whether a request to add a friend is running. No other code can be sent meanwhile.</summary>
    private static bool isAddingFriend;

    // Cooldown after each reply. Otherwise the second press of a double click would find an empty field and report a wrong code.
    private static Deadline nextCodeDeadline;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        AddFriendAlert = Object.GetWidget("AddFriendAlert");
        ShareCode = AddFriendAlert.GetWidget<Text>("ShareCode");
        OnShare = Object.GetWidget("Sent");
        Go_Inputfield = AddFriendAlert.GetWidget("InputField");
        codeField = Go_Inputfield.Get<InputField>();
        Go_SearchBtn = AddFriendAlert.GetWidget("SearchAdBtn");
        Go_SearchBtn.Get<Widget>()!.IsBusy = static () => isAddingFriend || !nextCodeDeadline.HasPassed;
        codeField!.OnTap = ReplaceLinkByFriendCode;
    }

    public override void OnShown()
    {
        ShareCode.Value = Hero.playerID;
        ClearCode();
        OnShare.IsActive = false;
        OnShare.GetWidget<Text>("SentTxt").Value = FriendRewards.InsertCoinCount(QEL_Constants.ReqSent ?? "", FriendRewards.CoinsPerNewFriend);
        foreach (string buttonName in (ReadOnlySpan<string>)["WhatsApp", "Message", "Mail", "MoreShare"])
            AddFriendAlert.GetWidget<Text>(buttonName + "/Coins").Value = $"+{FriendRewards.CoinsPerNewFriend}";
        if (GameIntro.bIntroOver) Hero.RefreshInviteLink();
    }

    public override void FrameStep()
    {
        Go_SearchBtn.Get<Widget>()!.Alpha = isAddingFriend ? 0 : 1;
        AddFriendAlert.GetWidget("Busy").IsActive = isAddingFriend;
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

    public void ConfirmAdd()
    {
        if (!Hero.isConnectedInternet())
        {
            QEL_GameView.Start_Toast(QEL_Constants.NoInternet);
            return;
        }
        Hero.PlayClickSound();
        if (isAddingFriend) return;

        string code = codeField!.Value = (InviteLink.ParseFriendCode(codeField.Value) ?? codeField.Value.Trim()).ToUpperInvariant();
        if (code.Length != FriendCode.Length || code == Hero.playerID)
        {
            QEL_GameView.Start_Toast(QEL_Constants.PleaseCheckCode);
            return;
        }
        isAddingFriend = true;
        Hero.AddFriendUsingID_New(code, "addbtn_");
    }

    // ---- Invitations

    public void CopyLink()
    {
        if (qelSocialShare.WarnIfServerIsLocal()) return;
        qelSocialShare.CopyToClipboard("I want to play pelloran with you, Install pelloran by tapping below link " + QEL_GameView.mailShareUrl
            + " , To join game as my friend , Start pelloran, tap friends button on Left side and Enter below friend Code " + Hero.playerID);
    }

    public void WhatsAppShare()
    {
        if (!PlayClickAndCheckOnline()) return;
        Hero.RefreshInviteLink();
        QEL_GameView.inst.pSocialShare.shareToWhatsApp("", "", QEL_GameView.InvitationText, CreateShareHandler(QEL_GameView.shareWhatsAppSucess));
    }

    public void MailShare()
    {
        if (!PlayClickAndCheckOnline()) return;
        Hero.RefreshInviteLink();
        QEL_GameView.inst.pSocialShare.shareToMail("", QEL_GameView.shareTitle, QEL_GameView.InvitationText, CreateShareHandler(QEL_GameView.shareMailSucess));
    }

    public void MessageShare()
    {
        Hero.RefreshInviteLink();
        Hero.PlayClickSound();
        string message = $"{QEL_GameView.shareMsg} {QEL_GameView.sShareLink}";
        QEL_GameView.inst.pSocialShare.shareToMessage("", message, CreateShareHandler(QEL_GameView.shareSMSSucess));
    }

    /// <summary>Copies the invitation to the clipboard, so that the player can paste it into any program.</summary>
    public void ShareMore()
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
        OnShare.IsActive = true;
    };

    // ---- Other buttons

    public void friendsListTab() => QEL_GameView.OpenDialog(QEL_GameView.FriendListCanvas);

    public void CloseAddFriendlLert(bool sound)
    {
        ClearCode();
        QEL_GameView.CloseStartUpDialog(playsSound: false);
        Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
