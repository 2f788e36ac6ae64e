using System.Globalization;

namespace Game;

// Remote settings: returns a value by its key. A missing value is replaced by its default value, or by 0 or an empty text.
public sealed partial class GameView
{
    internal const int MaxRewardCoins = 1000, MinRewardIntervalSeconds = 3600, MaxRewardIntervalSeconds = 604_800;

    internal static int GetRemoteInt(string key) => (int)GetRemoteDouble(key);

    private static double GetRemoteDouble(string key) =>
        RemoteSettings.ParseNumber(RemoteSettings.FindValue(key)) ?? RemoteSettings.ParseNumber(GetDefaultRemoteValue(key)) ?? 0;

    internal static string GetRemoteText(string key) => RemoteSettings.FindValue(key) ?? GetDefaultRemoteValue(key);

    /// <summary>
    /// Returns a number of the remote settings, multiplied by the factor. Limits it to the given range, because the server could send any number.
    /// </summary>
    internal static int GetRemoteNumberInRange(string key, int min, int max, int factor = 1) =>
        (int)Math.Clamp(GetRemoteInt(key) * (long)factor, min, max);

    internal static int GetRemoteRewardCoins(string key) => GetRemoteNumberInRange(key, 0, MaxRewardCoins);

    /// <summary>Returns the minimum time between two rewards. The remote setting contains it in minutes.</summary>
    internal static int GetRemoteRewardIntervalSeconds(string key) =>
        GetRemoteNumberInRange(key, MinRewardIntervalSeconds, MaxRewardIntervalSeconds, factor: 60);

    private static string GetDefaultRemoteValue(string key) =>
        Convert.ToString(RemoteSettingDefaults?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
