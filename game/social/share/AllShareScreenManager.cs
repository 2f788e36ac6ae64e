using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel has a reward and a cooldown. Nothing opens this dialog yet: players share the game in
/// the free tab of the shop and in the dialog for friend codes.
/// </summary>
public sealed partial class AllShareScreenManager : Component
{
    public static ClipPlayer? AllSharAnim;

#nullable disable annotations
    public SceneObject MasterObj, whatsAppHeart, twitterHeart, msgHeart, mailHeart;
    public Text whatsAppText, twitterText, msgText, mailText;
#nullable restore annotations

    public int whatsAppcoins, twittercoins, smscoins, mailcoins;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterOBJ");
        AllSharAnim = MasterObj.Get<ClipPlayer>();

        whatsAppHeart = FindRewardBadge("Whatsapp");
        twitterHeart = FindRewardBadge("Twitter");
        msgHeart = FindRewardBadge("Message");
        mailHeart = FindRewardBadge("Mail");

        whatsAppText = FindStatusText("Whatsapp");
        twitterText = FindStatusText("Twitter");
        msgText = FindStatusText("Message");
        mailText = FindStatusText("Mail");

        SceneObject FindRewardBadge(string buttonName) => MasterObj.GetWidget(buttonName + "/HeartIMG");
        Text FindStatusText(string buttonName) => MasterObj.GetWidget<Text>(buttonName + "/TextBG/Status");
    }

    public override void OnShown()
    {
        whatsAppcoins = QEL_GameView.GetShareRewardCoins(ShareChannel.WhatsApp);
        twittercoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Twitter);
        smscoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Message);
        mailcoins = QEL_GameView.GetShareRewardCoins(ShareChannel.Mail);
        ShowRewardCoins(whatsAppHeart, whatsAppcoins);
        ShowRewardCoins(twitterHeart, twittercoins);
        ShowRewardCoins(msgHeart, smscoins);
        ShowRewardCoins(mailHeart, mailcoins);

        static void ShowRewardCoins(SceneObject badge, int coins) => badge.GetWidget<Text>("Coins").Value = $"+{coins}";
    }

    public override void FrameStep()
    {
        QEL_GameView.ReopenShareChannels(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        UpdateChannelButton(ShareChannel.WhatsApp, whatsAppHeart, whatsAppText, whatsAppcoins);
        UpdateChannelButton(ShareChannel.Twitter, twitterHeart, twitterText, twittercoins);
        UpdateChannelButton(ShareChannel.Message, msgHeart, msgText, smscoins);
        UpdateChannelButton(ShareChannel.Mail, mailHeart, mailText, mailcoins);
    }

    private static void UpdateChannelButton(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        QEL_GameView.GetShareStatusTextRef(channel) = QEL_GameView.GetShareState(channel).IsRewardPending ? QEL_Constants.Processing
            : QEL_GameView.ReplaceWord(QEL_Constants.CoinAdded, "999", coins.ToString(CultureInfo.InvariantCulture));
        status.Value = QEL_GameView.GetShareStatusTextRef(channel);
        badge.IsActive = QEL_GameView.GetShareState(channel).IsOpen;
        status.Object.Parent!.IsActive = !badge.IsActive;
    }

    // ---- Buttons

    public void HS_WhatsApp()
    {
        if (PlayClickAndCheckOnline()) QEL_GameView.inst.pSocialShare.shareToWhatsApp("", "", QEL_GameView.LongInviteLink, QEL_GameView.shareWhatsAppSucess);
    }

    public void HS_Twitter()
    {
        if (!PlayClickAndCheckOnline()) return;
        QEL_GameView.inst.pSocialShare.shareToTwitter(
            QEL_GameView.shareTitle, QEL_GameView.shareMsg, QEL_GameView.LongInviteLink, QEL_GameView.shareTwitterSucess);
    }

    public void HS_Message()
    {
        Hero.PlayClickSound();
        QEL_GameView.inst.pSocialShare.shareToMessage("", $"{QEL_GameView.shareMsg} {QEL_GameView.LongInviteLink}", QEL_GameView.shareSMSSucess);
    }

    public void HS_Mail()
    {
        QEL_GameView.mailShareUrl = QEL_GameView.LongInviteLink;
        if (!PlayClickAndCheckOnline()) return;
        QEL_GameView.inst.pSocialShare.shareToMail("", QEL_GameView.shareTitle, QEL_GameView.InvitationText, QEL_GameView.shareMailSucess);
    }

    private static bool PlayClickAndCheckOnline()
    {
        Hero.PlayClickSound();
        return QEL_GameView.CheckOnline();
    }

    public void CloseAllShare(bool sound)
    {
        QEL_GameView.CloseStartUpDialog(playsSound: true);
        DialogAnimation.Close(this, MasterObj, closeAlertAfterTime, sound);
    }

    public void closeAlertAfterTime() => Object.IsActive = false;
}
