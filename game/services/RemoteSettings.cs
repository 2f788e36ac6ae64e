using System.Globalization;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// The remote settings: texts and numbers that the server sends, by their keys. The last valid answer is stored for the next launch.
/// </summary>
internal static class RemoteSettings
{
    private const string StorageKey = "remoteSettings";

    // Limits the length of the server's answer, so that a faulty or malicious server can't fill the player's disk.
    private const int MaxAnswerCharacters = 64 << 10;

    private static Dictionary<string, string>? values;

    private static Dictionary<string, string> Values => values ??= ParseSettings(Preferences.GetText(StorageKey, "{}")) ?? [];

    public static string? FindValue(string key) => Values.GetValueOrDefault(key);

    /// <summary>
    /// Applies and stores the server's settings. Returns false if the answer contains none, for example because a public network sent its login page.
    /// </summary>
    public static bool TryApplyAnswer(string answer)
    {
        if (answer.Length > MaxAnswerCharacters || ParseSettings(answer) is not { } newValues) return false;
        values = newValues;
        Preferences.Set(StorageKey, answer);
        return true;
    }

    /// <summary>Parses a JSON object with texts and numbers, and ignores all other values. Returns null if the text isn't a JSON object.</summary>
    private static Dictionary<string, string>? ParseSettings(string json)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object) return null;
            var settings = new Dictionary<string, string>();
            foreach (JsonProperty property in document.RootElement.EnumerateObject())
                if (property.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number) settings[property.Name] = property.Value.ToString();
            return settings;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException) // the latter for half a surrogate pair
        {
            Log.Warning($"The settings from the server can't be read ({exception.Message}). The game continues without them.");
            return null;
        }
    }

    /// <summary>Parses a number with a decimal point, such as "60.5". Returns null if the text isn't a number.</summary>
    public static double? ParseNumber(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;
}
