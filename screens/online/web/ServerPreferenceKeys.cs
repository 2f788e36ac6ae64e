using Engine;

namespace Game;

/// <summary>Creates preference keys that are different for each server, so that the data of several servers stays separate.</summary>
internal static class ServerPreferenceKeys
{
    public static string GetKeyForCurrentServer(string key) => key + Server.StorageKeySuffix;
}
