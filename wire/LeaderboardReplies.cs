using System.Text.Json;

namespace Wire;

/// <summary>Writes and reads the server's replies about leaderboards.</summary>
public static class GameReplies
{
    public static string Write(BoardWindow window) => JsonSerializer.Serialize(window);

    public static string Write(List<PlayerCard> names) => JsonSerializer.Serialize(names);

    public static BoardWindow? ReadWindow(string text) => Read<BoardWindow>(text) is { Own: not null, Rows: not null } window ? window : null;

    public static List<PlayerCard>? ReadNames(string text) => Read<List<PlayerCard>>(text);

    private static T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text); }
        catch (JsonException) { return null; }
    }
}
