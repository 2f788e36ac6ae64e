/*
 * Offers the dialog for sharing under other names. Badges, status texts and coins are references,
 * so assignments reach the dialog's own state, and the HS_ methods start sharing through one
 * channel each. The intervals are not stored here but requested from QEL_GameView at each read.
 */
using Engine;

namespace Game;

public sealed partial class AllShareScreenManager
{
    public static QEL_GameView gameViewObj => QEL_GameView.Instance;
    /// <summary>
    /// Searched by name at each read, so Dialog must be set before.
    /// </summary>
    public Text headingText => Dialog.GetWidget<Text>("Heading");

    // The time until sharing pays again, in seconds.
    public float whatsAppInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.WhatsApp);
    public float twitterInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Twitter);
    public float smsInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Message);
    public float mailInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Mail);

    // ---- social/share/AllShareScreenManager.cs

    public static ref ClipPlayer? AllSharAnim => ref dialogClips;
    /// <summary>
    /// An instance member, unlike AllSharAnim, whose clips are static and thus shared by all
    /// instances.
    /// </summary>
    public ref SceneObject MasterObj => ref Dialog;
    public ref SceneObject whatsAppHeart => ref WhatsAppBadge;
    public ref SceneObject twitterHeart => ref TwitterBadge;
    public ref SceneObject msgHeart => ref MessageBadge;
    public ref SceneObject mailHeart => ref MailBadge;
    public ref Text whatsAppText => ref WhatsAppStatusText;
    public ref Text twitterText => ref TwitterStatusText;
    public ref Text msgText => ref MessageStatusText;
    public ref Text mailText => ref MailStatusText;
    public ref int whatsAppcoins => ref WhatsAppCoins;
    public ref int twittercoins => ref TwitterCoins;
    public ref int smscoins => ref MessageCoins;
    public ref int mailcoins => ref MailCoins;
    public void HS_WhatsApp() => ShareViaWhatsApp();
    public void HS_Twitter() => ShareViaTwitter();
    public void HS_Message() => ShareViaMessage();
    public void HS_Mail() => ShareViaMail();
    /// <summary>
    /// Passes the choice of sound on to Close, whereas closeAlertAfterTime calls Hide directly and
    /// has no such choice.
    /// </summary>
    public void CloseAllShare(bool sound) => Close(sound);
    public void closeAlertAfterTime() => Hide();
}
