using System.Globalization;
using Engine;

namespace Game;

/// <summary>Four ways to tell others of the game, each with the coins it brings. A way that has paid rests for its interval.</summary>
public sealed class AllShareScreenManager : Component
{
    private static readonly ShareChannel[] channels = [ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail];

    public static ClipPlayer? AllSharAnim;

    private SceneObject MasterObj = null!;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void Created()
    {
        MasterObj = Object.Widget("MasterOBJ");
        AllSharAnim = MasterObj.Get<ClipPlayer>();
    }

    public override void Shown()
    {
        MasterObj.Widget<Text>("Heading").Words = QEL_Constants.AllShare;
        foreach (ShareChannel channel in channels) badge(channel).GetBelow<Text>(hidden: true)!.Words = $"+{QEL_GameView.shareCoins(channel)}";
    }

    public override void FrameStep()
    {
        QEL_GameView.reopenShares(channels);
        foreach (ShareChannel channel in channels)
        {
            bool open = QEL_GameView.shareOpen(channel);
            QEL_GameView.shareText(channel) = QEL_GameView.sharePends(channel) != 0 ? QEL_Constants.Processing
                : QEL_GameView.ReplaceWord(QEL_Constants.CoinAdded, "999", QEL_GameView.shareCoins(channel).ToString(CultureInfo.InvariantCulture));
            (badge(channel).Active, status(channel).Active) = (open, !open);
            status(channel).GetBelow<Text>(hidden: true)!.Words = QEL_GameView.shareText(channel);
        }
    }

    private SceneObject badge(ShareChannel channel) => MasterObj.Widget(button(channel) + "/HeartIMG");
    private SceneObject status(ShareChannel channel) => MasterObj.Widget(button(channel) + "/TextBG");
    private static string button(ShareChannel channel) => channel == ShareChannel.WhatsApp ? "Whatsapp" : channel.ToString();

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
        Hero.bCanShowAdOnForeGround = false;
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
        if (!Hero.isConnectedInternet())
        {
            QEL_GameView.HS_ShowNoInternetAlert();
            return false;
        }
        Hero.bCanShowAdOnForeGround = false;
        return true;
    }

    public void CloseAllShare(bool sound)
    {
        QEL_GameView.show(QEL_GameView.StartupAlertCanvas, false);
        if (sound) click();
        AllSharAnim!.Play("AlertDisappearToRight");
        After(1.1f, closeAlertAfterTime);
    }

    public void closeAlertAfterTime() => Object.Active = false;

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
