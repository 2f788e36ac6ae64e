using System.Globalization;

namespace Wire;

public sealed record WorldLeaderboardRow(string Id, int Score, int Rank, string Name);

/// <summary>
/// Writes and reads the worldwide leaderboard of the chase or of the missions. Each row is a line with five fields: id, score, an unused number, rank
/// and name.
/// </summary>
public static class WorldLeaderboard
{
    private const string SuccessLine = "0";
    private const int HeaderLineCount = 2;

    // Spaces separate the fields, so spaces within a name are replaced by non-breaking spaces.
    private const char FieldSeparator = ' ', SpaceInName = '\u00a0';

    public static string Serialize(IEnumerable<WorldLeaderboardRow> rows)
    {
        IEnumerable<string> lines = rows.Select(static row =>
            string.Create(CultureInfo.InvariantCulture, $"{row.Id} {row.Score} 0 {row.Rank} {row.Name.Replace(FieldSeparator, SpaceInName)}"));
        return string.Join('\n', [SuccessLine, "-", .. lines]);
    }

    /// <summary>Returns null if the text isn't a leaderboard. Invalid rows are left out.</summary>
    public static List<WorldLeaderboardRow>? Parse(string replyText)
    {
        string[] lines = replyText.Trim().Split('\n');
        return lines[0] == SuccessLine ? [.. lines.Skip(HeaderLineCount).Select(ParseRow).OfType<WorldLeaderboardRow>()] : null;
    }

    private static WorldLeaderboardRow? ParseRow(string line)
    {
        if (line.Trim().Split(FieldSeparator) is not [var id, var scoreField, _, var rankField, .. var nameFields]) return null;
        if (ParseInt(scoreField) is not { } score || ParseInt(rankField) is not { } rank) return null;

        string name = nameFields.FirstOrDefault(""); // a player may have no name
        return new(id, score, rank, name.Replace(SpaceInName, FieldSeparator));
    }

    private static int? ParseInt(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
