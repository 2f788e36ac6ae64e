using Engine;

namespace Game;

/// <summary>
/// Keys for data that belongs to one server. The player can use several servers one after another, so everything
/// that he has received from a server, or still has to send to it, is stored separately for each of them.
/// </summary>
internal static class ServerKeys
{
    public static string ForCurrentServer(string key) => key + Server.Id;
}
