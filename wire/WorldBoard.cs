using System.Globalization;

namespace Wire;

public sealed record WorldRow(string Id, int Score, int Rank, string Name);

/// <summary>The worldwide leaderboard of one mode as text. Each line is a row with the fields id, score, unused, rank and name.</summary>
public static class WorldBoard
{
    private const string SuccessLine = "0";
    private const int LinesBeforeRows = 2;

    // Fields are separated by spaces, so those within a name become non-breaking spaces.
    private const char Blank = ' ', BlankInName = '\u00a0';

    public static string Write(IEnumerable<WorldRow> rows) => string.Join('\n', rows.Select(static row =>
        string.Create(CultureInfo.InvariantCulture, $"{row.Id} {row.Score} 0 {row.Rank} {row.Name.Replace(Blank, BlankInName)}")).Prepend("-").Prepend(SuccessLine));

    /// <summary>Returns null if the text is no leaderboard. The caller then keeps the last valid one. Rows that can't be read are left out.</summary>
    public static List<WorldRow>? Read(string body)
    {
        string[] lines = body.Trim().Split('\n');
        return lines[0] == SuccessLine ? [.. lines.Skip(LinesBeforeRows).Select(ReadRow).OfType<WorldRow>()] : null;
    }

    private static WorldRow? ReadRow(string line) =>
        line.Trim().Split(Blank) is [var id, var score, _, var rank, .. var name] && ParseNumber(score) is { } points && ParseNumber(rank) is { } place
            ? new(id, points, place, name.FirstOrDefault("").Replace(BlankInName, Blank)) : null; // a player may have no name

    private static int? ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
