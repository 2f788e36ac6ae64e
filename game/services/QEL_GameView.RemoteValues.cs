using System.Globalization;

namespace Game;

// Reads values of the remote config. Returns the server's value, or else the default value, or else 0 or an empty text.
public sealed partial class QEL_GameView
{
    public static int FireBaseGetIntValue(string key) => (int)FireBaseGetDoubleValue(key);

    public static double FireBaseGetDoubleValue(string key) =>
        RemoteSettings.ParseNumber(RemoteSettings.Find(key)) ?? RemoteSettings.ParseNumber(getDefaultValue(key)) ?? 0;

    public static string FireBaseGetStringValue(string key) => RemoteSettings.Find(key) ?? getDefaultValue(key);

    /// <summary>Returns a number of the remote config, multiplied by the factor and limited to a range that is safe for the game.</summary>
    internal static int getRemoteNumber(string key, int min, int max, int factor = 1) =>
        (int)Math.Clamp(FireBaseGetIntValue(key) * (long)factor, min, max);

    private static string getDefaultValue(string key) =>
        Convert.ToString(FirebaseDefaults?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
