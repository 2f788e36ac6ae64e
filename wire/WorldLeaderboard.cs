using System.Globalization;

namespace Wire;

public sealed record WorldRow(string Id, int Score, int Rank, string Name);

/// <summary>
/// Writes and reads the worldwide leaderboard of the chase or of the missions. Each row is a line with five fields: id, score, an unused number, rank
/// and name.
/// </summary>
public static class WorldBoard
{
    private const string SuccessLine = "0";
    private const int LinesBeforeRows = 2;

    // Spaces separate the fields, so spaces within a name are replaced by non-breaking spaces.
    private const char Blank = ' ', BlankInName = '\u00a0';

    public static string Write(IEnumerable<WorldRow> rows)
    {
        IEnumerable<string> lines = rows.Select(static row =>
            string.Create(CultureInfo.InvariantCulture, $"{row.Id} {row.Score} 0 {row.Rank} {row.Name.Replace(Blank, BlankInName)}"));
        return string.Join('\n', [SuccessLine, "-", .. lines]);
    }

    /// <summary>Returns null if the text isn't a leaderboard. Invalid rows are left out.</summary>
    public static List<WorldRow>? Read(string body)
    {
        string[] lines = body.Trim().Split('\n');
        return lines[0] == SuccessLine ? [.. lines.Skip(LinesBeforeRows).Select(ReadRow).OfType<WorldRow>()] : null;
    }

    private static WorldRow? ReadRow(string line)
    {
        if (line.Trim().Split(Blank) is not [var id, var scoreField, _, var rankField, .. var nameFields]) return null;
        if (ParseNumber(scoreField) is not { } score || ParseNumber(rankField) is not { } rank) return null;

        string name = nameFields.FirstOrDefault(""); // a player may have no name
        return new(id, score, rank, name.Replace(BlankInName, Blank));
    }

    private static int? ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
