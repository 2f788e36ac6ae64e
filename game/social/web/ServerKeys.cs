using Engine;

namespace Game;

/// <summary>
/// The player may play at several servers, one after another. What one of them has told him, or still has to hear from him,
/// is stored under a name of its own.
/// </summary>
internal static class ServerKeys
{
    public static string Of(string key) => key + Server.Mark;
}
