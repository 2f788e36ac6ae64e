using System.Globalization;

namespace Wire;

/// <summary>A filter for the rooms of the lobby, such as "C1=1" or "C0=3 OR C0=4". An empty filter matches all rooms.</summary>
public sealed class LobbyFilter
{
    private const int MaxTextLength = 200;

    private readonly List<(string Key, Value Value)> alternativeConditions = [];

    private LobbyFilter() { }

    /// <summary>Returns null if the text isn't a valid filter.</summary>
    public static LobbyFilter? Parse(string text)
    {
        var filter = new LobbyFilter();
        if (text.Length > MaxTextLength) return null;
        if (string.IsNullOrWhiteSpace(text)) return filter;
        foreach (string alternative in text.Split(" OR "))
        {
            if (alternative.Split('=', StringSplitOptions.TrimEntries) is not [var key, var valueText]
                || !int.TryParse(valueText, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)) return null;
            filter.alternativeConditions.Add((key, value));
        }
        return filter;
    }

    /// <param name="lobbyProperties">The properties of a room that are visible in the lobby.</param>
    public bool Matches(IReadOnlyDictionary<string, Value> lobbyProperties)
    {
        return alternativeConditions.Count == 0 || alternativeConditions.Exists(HasValue);

        bool HasValue((string Key, Value Value) alternative) => lobbyProperties.TryGetValue(alternative.Key, out Value value) && value == alternative.Value;
    }
}
