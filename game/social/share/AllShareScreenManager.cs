using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel has a reward and a cooldown. Nothing opens this dialog yet: players share the game in
/// the free tab of the shop and in the dialog for friend codes.
/// </summary>
public sealed partial class AllShareScreenManager : Component
{
    private static ClipPlayer? dialogClips;

#nullable disable annotations
    public SceneObject Dialog;
    private SceneObject whatsAppBadge, twitterBadge, messageBadge, mailBadge;
    private Text whatsAppStatusText, twitterStatusText, messageStatusText, mailStatusText;
#nullable restore annotations

    private int whatsAppCoins, twitterCoins, messageCoins, mailCoins;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    public override void OnCreated()
    {
        Dialog = Object.GetWidget("MasterOBJ");
        dialogClips = Dialog.Get<ClipPlayer>();

        whatsAppBadge = FindRewardBadge("Whatsapp");
        twitterBadge = FindRewardBadge("Twitter");
        messageBadge = FindRewardBadge("Message");
        mailBadge = FindRewardBadge("Mail");

        whatsAppStatusText = FindStatusText("Whatsapp");
        twitterStatusText = FindStatusText("Twitter");
        messageStatusText = FindStatusText("Message");
        mailStatusText = FindStatusText("Mail");

        SceneObject FindRewardBadge(string buttonName) => Dialog.GetWidget(buttonName + "/HeartIMG");
        Text FindStatusText(string buttonName) => Dialog.GetWidget<Text>(buttonName + "/TextBG/Status");
    }

    public override void OnShown()
    {
        whatsAppCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.WhatsApp);
        twitterCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Twitter);
        messageCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Message);
        mailCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Mail);
        ShowRewardCoins(whatsAppBadge, whatsAppCoins);
        ShowRewardCoins(twitterBadge, twitterCoins);
        ShowRewardCoins(messageBadge, messageCoins);
        ShowRewardCoins(mailBadge, mailCoins);

        static void ShowRewardCoins(SceneObject badge, int coins) => badge.GetWidget<Text>("Coins").Value = $"+{coins}";
    }

    public override void FrameStep()
    {
        QEL_GameView.ReopenShareChannels(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        UpdateChannelButton(ShareChannel.WhatsApp, whatsAppBadge, whatsAppStatusText, whatsAppCoins);
        UpdateChannelButton(ShareChannel.Twitter, twitterBadge, twitterStatusText, twitterCoins);
        UpdateChannelButton(ShareChannel.Message, messageBadge, messageStatusText, messageCoins);
        UpdateChannelButton(ShareChannel.Mail, mailBadge, mailStatusText, mailCoins);
    }

    private static void UpdateChannelButton(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        ShareState state = QEL_GameView.GetShareState(channel);
        status.Value = state.IsRewardPending ? QEL_Constants.Processing
            : QEL_GameView.ReplaceWord(QEL_Constants.CoinsAdded, "999", coins.ToString(CultureInfo.InvariantCulture));
        badge.IsActive = state.IsOpen;
        status.Object.Parent!.IsActive = !badge.IsActive;
    }

    // ---- Buttons

    public void ShareViaWhatsApp()
    {
        if (!PlayClickAndCheckOnline()) return;
        QEL_GameView.Instance.Sharing.ShareViaWhatsApp("", "", QEL_GameView.LongInviteLink, QEL_GameView.OnWhatsAppShared);
    }

    public void ShareViaTwitter()
    {
        if (!PlayClickAndCheckOnline()) return;
        QEL_GameView.Instance.Sharing.ShareViaTwitter(QEL_GameView.ShareMessage, QEL_GameView.LongInviteLink, QEL_GameView.OnTwitterShared);
    }

    public void ShareViaMessage()
    {
        Hero.PlayClickSound();
        QEL_GameView.Instance.Sharing.ShareViaMessage($"{QEL_GameView.ShareMessage} {QEL_GameView.LongInviteLink}", QEL_GameView.OnMessageShared);
    }

    public void ShareViaMail()
    {
        QEL_GameView.InvitationLink = QEL_GameView.LongInviteLink;
        if (!PlayClickAndCheckOnline()) return;
        QEL_GameView.Instance.Sharing.ShareViaMail("", QEL_GameView.ShareTitle, QEL_GameView.InvitationText, QEL_GameView.OnMailShared);
    }

    private static bool PlayClickAndCheckOnline()
    {
        Hero.PlayClickSound();
        return QEL_GameView.CheckOnline();
    }

    public void Close(bool sound)
    {
        QEL_GameView.CloseStartUpDialog(playsSound: true);
        DialogAnimation.Close(this, Dialog, Hide, sound);
    }

    private void Hide() => Object.IsActive = false;
}
