using Engine;

namespace Game;

// The ways to tell others of the game, and when each was used last.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static string sShareLink, shareTitle, shareMsg, whatappShareUrl, twitterShareUrl, smsShareUrl, mailShareUrl;
    public static bool canfbShare, canwhatsappShare, cansmsShare, canmailShare, caninstaShare, cantwitterShare, bLikeReGamePage;
    public static int isPendingfbShare, isPendingwhatsappShare, isPendingsmsShare, isPendingmailShare, isPendinginstaShare, isPendingtwitterShare;
    public static float fbShareTime, instaShareTime;
    public static long whatsappShareTime, smsShareTime, mailShareTime, twitterShareTime;

    private static void resetSharing() => (shareTitle, shareMsg) = ("Pelloran", QEL_Constants.AwesomeGameLetsPlay);
}
