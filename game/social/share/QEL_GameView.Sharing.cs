using Engine;
using Wire;

namespace Game;

// Data for sharing the game: the links and texts to send, and for each channel when it was last used.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static string sShareLink, shareTitle, shareMsg, mailShareUrl;
#nullable restore annotations
    public static bool canwhatsappShare, cansmsShare, canmailShare, cantwitterShare;
    public static int isPendingfbShare, isPendingwhatsappShare, isPendingsmsShare, isPendingmailShare, isPendinginstaShare, isPendingtwitterShare;
    public static float fbShareTime, instaShareTime;
    public static long whatsappShareTime, smsShareTime, mailShareTime, twitterShareTime;

    public qelSocialShare pSocialShare = new();

    private static void resetSharing()
    {
        shareTitle = "Pelloran";
        shareMsg = QEL_Constants.AwesomeGameLetsPlay;
        mailShareUrl = longInviteLink;
        sShareLink = Server.GetLink($"{Paths.Install}?{pHero.playerID}");
        setSocialShareValues();
    }

    internal static string longInviteLink => Server.GetLink(Paths.Referral + pHero.playerID);

    internal static void useShortInviteLink(string link) => mailShareUrl = sShareLink = link;
}
