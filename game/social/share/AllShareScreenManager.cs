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
    public SceneObject Dialog, WhatsAppBadge, TwitterBadge, MessageBadge, MailBadge;
    public Text WhatsAppStatusText, TwitterStatusText, MessageStatusText, MailStatusText;
#nullable restore annotations

    public int WhatsAppCoins, TwitterCoins, MessageCoins, MailCoins;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    public override void OnCreated()
    {
        Dialog = Object.GetWidget("MasterOBJ");
        dialogClips = Dialog.Get<ClipPlayer>();

        WhatsAppBadge = FindRewardBadge("Whatsapp");
        TwitterBadge = FindRewardBadge("Twitter");
        MessageBadge = FindRewardBadge("Message");
        MailBadge = FindRewardBadge("Mail");

        WhatsAppStatusText = FindStatusText("Whatsapp");
        TwitterStatusText = FindStatusText("Twitter");
        MessageStatusText = FindStatusText("Message");
        MailStatusText = FindStatusText("Mail");

        SceneObject FindRewardBadge(string buttonName) => Dialog.GetWidget(buttonName + "/HeartIMG");
        Text FindStatusText(string buttonName) => Dialog.GetWidget<Text>(buttonName + "/TextBG/Status");
    }

    public override void OnShown()
    {
        WhatsAppCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.WhatsApp);
        TwitterCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Twitter);
        MessageCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Message);
        MailCoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Mail);
        ShowRewardCoins(WhatsAppBadge, WhatsAppCoins);
        ShowRewardCoins(TwitterBadge, TwitterCoins);
        ShowRewardCoins(MessageBadge, MessageCoins);
        ShowRewardCoins(MailBadge, MailCoins);

        static void ShowRewardCoins(SceneObject badge, int coins) => badge.GetWidget<Text>("Coins").Value = $"+{coins}";
    }

    public override void FrameStep()
    {
        QEL_GameView.ReopenShareChannels(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        UpdateChannelButton(ShareChannel.WhatsApp, WhatsAppBadge, WhatsAppStatusText, WhatsAppCoins);
        UpdateChannelButton(ShareChannel.Twitter, TwitterBadge, TwitterStatusText, TwitterCoins);
        UpdateChannelButton(ShareChannel.Message, MessageBadge, MessageStatusText, MessageCoins);
        UpdateChannelButton(ShareChannel.Mail, MailBadge, MailStatusText, MailCoins);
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
        if (PlayClickAndCheckOnline()) QEL_GameView.Instance.Sharing.ShareViaWhatsApp("", "", QEL_GameView.LongInviteLink, QEL_GameView.OnWhatsAppShared);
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
