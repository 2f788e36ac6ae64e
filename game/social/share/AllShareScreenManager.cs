using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel shows how many coins it pays. After a share it stays closed for a while.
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

    public override void Created()
    {
        MasterObj = Object.Widget("MasterOBJ");
        (AllSharAnim, headingText) = (MasterObj.Get<ClipPlayer>(), MasterObj.Widget<Text>("Heading"));
        (whatsAppHeart, twitterHeart, msgHeart, mailHeart) = (badge("Whatsapp"), badge("Twitter"), badge("Message"), badge("Mail"));
        (whatsAppText, twitterText, msgText, mailText) = (status("Whatsapp"), status("Twitter"), status("Message"), status("Mail"));

        SceneObject badge(string button) => MasterObj.Widget(button + "/HeartIMG");
        Text status(string button) => MasterObj.Widget(button + "/TextBG").GetBelow<Text>(hidden: true)!;
    }

    public override void Shown()
    {
        headingText.Words = QEL_Constants.AllShare;
        whatsAppcoins = worth(ShareChannel.WhatsApp, whatsAppHeart);
        twittercoins = worth(ShareChannel.Twitter, twitterHeart);
        smscoins = worth(ShareChannel.Message, msgHeart);
        mailcoins = worth(ShareChannel.Mail, mailHeart);

        static int worth(ShareChannel channel, SceneObject badge)
        {
            int coins = QEL_GameView.shareCoins(channel);
            badge.GetBelow<Text>(hidden: true)!.Words = $"+{coins}";
            return coins;
        }
    }

    public override void FrameStep()
    {
        QEL_GameView.reopenShares(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        tell(ShareChannel.WhatsApp, whatsAppHeart, whatsAppText, whatsAppcoins);
        tell(ShareChannel.Twitter, twitterHeart, twitterText, twittercoins);
        tell(ShareChannel.Message, msgHeart, msgText, smscoins);
        tell(ShareChannel.Mail, mailHeart, mailText, mailcoins);
    }

    private static void tell(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        QEL_GameView.shareText(channel) = QEL_GameView.sharePends(channel) != 0 ? QEL_Constants.Processing
            : QEL_GameView.ReplaceWord(QEL_Constants.CoinAdded, "999", coins.ToString(CultureInfo.InvariantCulture));
        status.Words = QEL_GameView.shareText(channel);
        badge.Active = QEL_GameView.shareOpen(channel);
        status.Object.Parent!.Active = !badge.Active;
    }

    // ---- Buttons

    public void HS_WhatsApp()
    {
        if (online()) QEL_GameView.inst.pSocialShare.shareToWhatsApp("", "", QEL_GameView.longLink, QEL_GameView.shareWhatsAppSucess);
    }

    public void HS_Twitter()
    {
        if (online()) QEL_GameView.inst.pSocialShare.shareToTwitter(QEL_GameView.shareTitle, QEL_GameView.shareMsg, QEL_GameView.longLink, QEL_GameView.shareTwitterSucess);
    }

    public void HS_Message()
    {
        click();
        QEL_GameView.inst.pSocialShare.shareToMessage("", $"{QEL_GameView.shareMsg} {QEL_GameView.longLink}", QEL_GameView.shareSMSSucess);
    }

    public void HS_Mail()
    {
        QEL_GameView.mailShareUrl = QEL_GameView.longLink;
        if (online()) QEL_GameView.inst.pSocialShare.shareToMail("", QEL_GameView.shareTitle, $"Hi, \n\n{QEL_GameView.shareMsg}\n\n{QEL_GameView.longLink}", QEL_GameView.shareMailSucess);
    }

    private static bool online()
    {
        click();
        return QEL_GameView.online();
    }

    public void CloseAllShare(bool sound)
    {
        QEL_GameView.closeGreeting(sound: true);
        if (sound) click();
        AllSharAnim!.Play("AlertDisappearToRight");
        After(AllSharAnim.Left, closeAlertAfterTime);
    }

    public void closeAlertAfterTime() => Object.Active = false;

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
