using Engine;
using Wire;

namespace Game;

// Sharing the game: links and texts.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static string sShareLink, shareTitle, shareMsg, mailShareUrl;
#nullable restore annotations
    public static int isPendingfbShare, isPendinginstaShare;
    public static float fbShareTime, instaShareTime;

    public qelSocialShare pSocialShare = new();

    private static void ResetShareSettings()
    {
        shareTitle = "Pelloran";
        shareMsg = QEL_Constants.AwesomeGameLetsPlay;
        mailShareUrl = LongInviteLink;
        sShareLink = Server.GetPageLink($"{ServerPaths.InstallPage}?{pHero.playerID}");
        setSocialShareValues();
    }

    /// <summary>The text of an invitation, with the player's invitation link.</summary>
    internal static string InvitationText => $"Hi, \n\n{shareMsg}\n\n{mailShareUrl}";

    internal static string LongInviteLink => Server.GetPageLink(ServerPaths.InvitationPrefix + pHero.playerID);

    internal static void UseShortInviteLink(string link) => mailShareUrl = sShareLink = link;
}
