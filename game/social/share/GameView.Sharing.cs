using Engine;
using Wire;

namespace Game;

// Sharing the game: links and texts.
public sealed partial class GameView
{
#nullable disable annotations
    internal static string ShareLink, ShareTitle, ShareMessage, InvitationLink;
#nullable restore annotations
    internal static bool IsFacebookRewardPending, IsInstagramRewardPending;
    internal static float FacebookShareTime, InstagramShareTime;

    public TextSharing Sharing = new();

    private static void ResetShareSettings()
    {
        ShareTitle = "Pelloran";
        ShareMessage = Constants.InvitationMessage;
        InvitationLink = LongInviteLink;
        ShareLink = Server.GetPageLink($"{ServerPaths.InstallPage}?{Hero.Identity.PlayerId}");
        LoadShareStates();
    }

    /// <summary>The text of an invitation, with the player's invitation link.</summary>
    internal static string InvitationText => $"Hi, \n\n{ShareMessage}\n\n{InvitationLink}";

    internal static string LongInviteLink => Server.GetPageLink(ServerPaths.InvitationPrefix + Hero.Identity.PlayerId);

    internal static void UseShortInviteLink(string link) => InvitationLink = ShareLink = link;
}
