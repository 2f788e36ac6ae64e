using System.Globalization;
using Engine;

namespace Game;

#nullable disable annotations

/// <summary>
/// The tables of objects, robbers, heroes and shop offers. Their file has six sections, and each begins with the number of its rows.
/// </summary>
public sealed partial class GameTables
{
    internal const string TablesFilePath = "Info/objDetails";

    internal static string[] ObjectRows, RobberRows, HeroRows, FreeRewardRows;

    private static string[][] tableSections; // the rows of all six sections, in the order of the file

    // Ignores missing rows, which are null because the file has ended too early.
    private static int CountRows(string[] rows) => rows?.Count(static row => row is not null) ?? 0;

    internal static int RobberCount => CountRows(RobberRows);
    internal static int HeroCount => CountRows(HeroRows);

    /// <summary>Reads all tables from their file.</summary>
    internal static void Load()
    {
        Queue<string> lines = ReadLines();
        tableSections = [.. Enumerable.Range(0, 6).Select(_ => ReadSection(lines))];
        ObjectRows = tableSections[0];
        RobberRows = tableSections[1];
        HeroRows = tableSections[2];
        FreeRewardRows = tableSections[5];
    }

    private static Queue<string> ReadLines()
    {
        string text = Content.LoadText(TablesFilePath) ?? throw new InvalidDataException($"the game cannot start without {TablesFilePath}");
        return new(TextFile.SplitLines(text));
    }

    /// <summary>Takes the next section from the lines of the file.</summary>
    private static string[] ReadSection(Queue<string> lines)
    {
        string countLine = TextFile.DequeueNextDataLine(lines);
        if (countLine is null) return [];
        if (!int.TryParse(countLine, CultureInfo.InvariantCulture, out int rowCount) || rowCount < 0)
            throw new InvalidDataException($"{TablesFilePath}: '{countLine}' should be the number of rows that follow");

        var rows = new string[rowCount];
        for (int i = 0; i < rowCount; i++) rows[i] = TextFile.DequeueNextDataLine(lines);
        return rows;
    }
}
