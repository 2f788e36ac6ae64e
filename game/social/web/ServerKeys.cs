using Engine;

namespace Game;

/// <summary>
/// Creates the preference keys for data that belongs to one server. The player can use several servers one after another, so data that comes from
/// a server or still has to be sent to it is stored separately for each of them.
/// </summary>
internal static class ServerKeys
{
    public static string GetKeyForCurrentServer(string key) => key + Server.Id;
}
