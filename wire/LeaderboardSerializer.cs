using System.Text.Json;

namespace Wire;

/// <summary>Writes and reads the server's replies about leaderboards.</summary>
public static class LeaderboardSerializer
{
    public static string Serialize(LeaderboardReply reply) => JsonSerializer.Serialize(reply);

    public static string Serialize(List<PlayerIdentity> players) => JsonSerializer.Serialize(players);

    public static LeaderboardReply? ParseReply(string text) =>
        Deserialize<LeaderboardReply>(text) is { OwnRow: not null, Rows: not null } reply ? reply : null;

    public static List<PlayerIdentity>? ParsePlayers(string text) => Deserialize<List<PlayerIdentity>>(text);

    private static T? Deserialize<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text); }
        catch (JsonException) { return null; }
    }
}
