using System.Globalization;

namespace Game;

// Reads what can be tuned from afar: the server's value, else the game's own, else 0 or nothing.
public sealed partial class QEL_GameView
{
    public static int FireBaseGetIntValue(string key) => (int)FireBaseGetDoubleValue(key);

    public static double FireBaseGetDoubleValue(string key) =>
        RemoteSettings.Number(RemoteSettings.Find(key)) ?? RemoteSettings.Number(ownValue(key)) ?? 0;

    public static string FireBaseGetStringValue(string key) => RemoteSettings.Find(key) ?? ownValue(key);

    /// <summary>A number from afar, held to what the game can bear.</summary>
    internal static int tuned(string key, int least, int most, int worth = 1) =>
        (int)Math.Clamp(FireBaseGetIntValue(key) * (long)worth, least, most);

    private static string ownValue(string key) =>
        Convert.ToString(FirebaseDefaults?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
