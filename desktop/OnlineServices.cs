using Engine;
using Game;

namespace Desktop;

/// <summary>Friends, boards and pages of the server at which this game plays.</summary>
internal static class OnlineServices
{
    /// <param name="server">Somebody's server; null where the game brings its own.</param>
    /// <param name="link">A friend's invitation, if the game was started with one.</param>
    internal static void Join(ServerAddress? server, string? link)
    {
        if (server is not null) Server.Use(server);
        InviteLink.Received = link;
        Services.Games = new ServerGames(ServiceScreen.ShowBoard, ServiceScreen.ShowAchievements);
        Services.Pages = new DrawnPages();
    }
}
