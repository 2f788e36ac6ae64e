using System.Globalization;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// Remote config: values that the server may tune, each a text under its key. The last good answer outlives the game:
/// the next launch begins with it.
/// </summary>
internal static class RemoteSettings
{
    private const string Kept = "remoteSettings";

    // They stay in the player's files, whoever has sent them.
    private const int Longest = 64 << 10;

    private static Dictionary<string, string>? values;

    private static Dictionary<string, string> Values => values ??= Read(Preferences.Text(Kept, "{}")) ?? [];

    public static string? Find(string key) => Values.GetValueOrDefault(key);

    /// <summary>Takes the server's answer. A page that somebody on the way has put in its place changes nothing.</summary>
    public static bool Take(string answer)
    {
        if (answer.Length > Longest || Read(answer) is not { } read) return false;
        values = read;
        Preferences.Set(Kept, answer);
        return true;
    }

    /// <summary>Reads one JSON object of texts and numbers; other values are passed over. Null where it is none.</summary>
    private static Dictionary<string, string>? Read(string answer)
    {
        try
        {
            using JsonDocument all = JsonDocument.Parse(answer);
            if (all.RootElement.ValueKind != JsonValueKind.Object) return null;
            var found = new Dictionary<string, string>();
            foreach (JsonProperty one in all.RootElement.EnumerateObject())
                if (one.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number) found[one.Name] = one.Value.ToString();
            return found;
        }
        catch (Exception slip) when (slip is JsonException or InvalidOperationException) // half a letter
        {
            Log.Warning($"the settings from afar cannot be read: {slip.Message}");
            return null;
        }
    }

    /// <summary>A number as the server writes it, also "60.5". Null where it is none.</summary>
    public static double? Number(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;
}
