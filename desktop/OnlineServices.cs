using Engine;
using Game;

namespace Desktop;

/// <summary>Connects the game to the services of its server: friends, leaderboards and web pages.</summary>
internal static class OnlineServices
{
    /// <param name="server">The server from the command line, or null if the game has started its own.</param>
    /// <param name="invitationLink">An invitation link or server address from the command line, or null.</param>
    internal static void Connect(ServerAddress? server, string? invitationLink)
    {
        if (server is not null) Server.SetCurrent(server);
        InviteLink.ReceivedLink = invitationLink;
        Services.GamePlatform = new ServerGamePlatform(GamesServiceScreen.ShowLeaderboard, GamesServiceScreen.ShowAchievements);
        Services.WebPages = new InGamePages();
    }
}
