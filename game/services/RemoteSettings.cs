using System.Globalization;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// Remote config: values that the server can change, each a text with a key. The last valid answer is stored, so that
/// the next launch begins with it.
/// </summary>
internal static class RemoteSettings
{
    private const string StorageKey = "remoteSettings";

    // Limits the length of an answer, because it is stored in the player's files and could come from any server.
    private const int MaxLength = 64 << 10;

    private static Dictionary<string, string>? values;

    private static Dictionary<string, string> Values => values ??= Read(Preferences.GetText(StorageKey, "{}")) ?? [];

    public static string? Find(string key) => Values.GetValueOrDefault(key);

    /// <summary>
    /// Applies and stores the server's answer. Returns false if it is something else, such as the login page of a public network. Then nothing changes.
    /// </summary>
    public static bool TryApply(string answer)
    {
        if (answer.Length > MaxLength || Read(answer) is not { } read) return false;
        values = read;
        Preferences.Set(StorageKey, answer);
        return true;
    }

    /// <summary>Parses a JSON object with texts and numbers. Other values are skipped. Returns null if it isn't a JSON object.</summary>
    private static Dictionary<string, string>? Read(string answer)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(answer);
            if (document.RootElement.ValueKind != JsonValueKind.Object) return null;
            var found = new Dictionary<string, string>();
            foreach (JsonProperty property in document.RootElement.EnumerateObject())
                if (property.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number) found[property.Name] = property.Value.ToString();
            return found;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException) // the latter for half a surrogate pair
        {
            Log.Warning($"the settings from afar cannot be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>Parses a number as the server writes it, also "60.5". Returns null if the text isn't a number.</summary>
    public static double? ParseNumber(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;
}
