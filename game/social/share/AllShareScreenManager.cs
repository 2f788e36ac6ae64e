using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. It shows how many coins the player gets for each channel. After a share, the channel can't be
/// used again for a while.
/// </summary>
public sealed partial class AllShareScreenManager : Component
{
    public static ClipPlayer? AllSharAnim;

#nullable disable annotations
    public SceneObject MasterObj, whatsAppHeart, twitterHeart, msgHeart, mailHeart;
    public Text headingText, whatsAppText, twitterText, msgText, mailText;
#nullable restore annotations

    public int whatsAppcoins, twittercoins, smscoins, mailcoins;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterOBJ");
        AllSharAnim = MasterObj.Get<ClipPlayer>();
        headingText = MasterObj.GetWidget<Text>("Heading");

        whatsAppHeart = badge("Whatsapp");
        twitterHeart = badge("Twitter");
        msgHeart = badge("Message");
        mailHeart = badge("Mail");

        whatsAppText = status("Whatsapp");
        twitterText = status("Twitter");
        msgText = status("Message");
        mailText = status("Mail");

        SceneObject badge(string button) => MasterObj.GetWidget(button + "/HeartIMG");
        Text status(string button) => MasterObj.GetWidget(button + "/TextBG").FindInChildren<Text>(hidden: true)!;
    }

    public override void OnShown()
    {
        headingText.Value = QEL_Constants.AllShare;
        whatsAppcoins = worth(ShareChannel.WhatsApp, whatsAppHeart);
        twittercoins = worth(ShareChannel.Twitter, twitterHeart);
        smscoins = worth(ShareChannel.Message, msgHeart);
        mailcoins = worth(ShareChannel.Mail, mailHeart);

        static int worth(ShareChannel channel, SceneObject badge)
        {
            int coins = QEL_GameView.shareCoins(channel);
            badge.FindInChildren<Text>(hidden: true)!.Value = $"+{coins}";
            return coins;
        }
    }

    public override void FrameStep()
    {
        QEL_GameView.reopenShares(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        updateChannel(ShareChannel.WhatsApp, whatsAppHeart, whatsAppText, whatsAppcoins);
        updateChannel(ShareChannel.Twitter, twitterHeart, twitterText, twittercoins);
        updateChannel(ShareChannel.Message, msgHeart, msgText, smscoins);
        updateChannel(ShareChannel.Mail, mailHeart, mailText, mailcoins);
    }

    private static void updateChannel(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        QEL_GameView.shareText(channel) = QEL_GameView.pendingShare(channel) != 0 ? QEL_Constants.Processing
            : QEL_GameView.ReplaceWord(QEL_Constants.CoinAdded, "999", coins.ToString(CultureInfo.InvariantCulture));
        status.Value = QEL_GameView.shareText(channel);
        badge.IsActive = QEL_GameView.isShareOpen(channel);
        status.Object.Parent!.IsActive = !badge.IsActive;
    }

    // ---- Buttons

    public void HS_WhatsApp()
    {
        if (clickAndCheckOnline()) QEL_GameView.inst.pSocialShare.shareToWhatsApp("", "", QEL_GameView.longInviteLink, QEL_GameView.shareWhatsAppSucess);
    }

    public void HS_Twitter()
    {
        if (clickAndCheckOnline()) QEL_GameView.inst.pSocialShare.shareToTwitter(QEL_GameView.shareTitle, QEL_GameView.shareMsg, QEL_GameView.longInviteLink, QEL_GameView.shareTwitterSucess);
    }

    public void HS_Message()
    {
        playClickSound();
        QEL_GameView.inst.pSocialShare.shareToMessage("", $"{QEL_GameView.shareMsg} {QEL_GameView.longInviteLink}", QEL_GameView.shareSMSSucess);
    }

    public void HS_Mail()
    {
        QEL_GameView.mailShareUrl = QEL_GameView.longInviteLink;
        if (clickAndCheckOnline()) QEL_GameView.inst.pSocialShare.shareToMail("", QEL_GameView.shareTitle, $"Hi, \n\n{QEL_GameView.shareMsg}\n\n{QEL_GameView.longInviteLink}", QEL_GameView.shareMailSucess);
    }

    private static bool clickAndCheckOnline()
    {
        playClickSound();
        return QEL_GameView.checkOnline();
    }

    public void CloseAllShare(bool sound)
    {
        QEL_GameView.closeStartUpDialog(sound: true);
        if (sound) playClickSound();
        AllSharAnim!.Play("AlertDisappearToRight");
        CallAfter(AllSharAnim.SecondsLeft, closeAlertAfterTime);
    }

    public void closeAlertAfterTime() => Object.IsActive = false;

    private static void playClickSound() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
