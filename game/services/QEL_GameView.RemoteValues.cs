using System.Globalization;

namespace Game;

// Remote settings: returns a value by its key. A missing value is replaced by its default value, or by 0 or an empty text.
public sealed partial class QEL_GameView
{
    public static int FireBaseGetIntValue(string key) => (int)FireBaseGetDoubleValue(key);

    public static double FireBaseGetDoubleValue(string key) =>
        RemoteSettings.ParseNumber(RemoteSettings.FindValue(key)) ?? RemoteSettings.ParseNumber(GetDefaultRemoteValue(key)) ?? 0;

    public static string FireBaseGetStringValue(string key) => RemoteSettings.FindValue(key) ?? GetDefaultRemoteValue(key);

    /// <summary>
    /// Returns a number of the remote settings, multiplied by the factor. Limits it to the given range, because the server could send any number.
    /// </summary>
    internal static int GetRemoteNumberInRange(string key, int min, int max, int factor = 1) =>
        (int)Math.Clamp(FireBaseGetIntValue(key) * (long)factor, min, max);

    private static string GetDefaultRemoteValue(string key) =>
        Convert.ToString(FirebaseDefaults?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
