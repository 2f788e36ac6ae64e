using System.Globalization;
using Engine;

namespace Game;

#nullable disable annotations

/// <summary>
/// Reads the tables of objects, robbers, heroes and shop offers. The file has six sections, and each begins with the number of its rows.
/// </summary>
public sealed class GameTables
{
    internal const string ObjectTablePath = "Info/objDetails";

    internal static string[] ObjectRows, RobberRows, HeroRows, FreeRewardRows;

    private static string[][] tableSections; // the rows of all six sections, in the order of the file

    // Ignores missing rows, which are null because the file has ended too early.
    private static int CountRows(string[] rows) => rows?.Count(static row => row is not null) ?? 0;

    internal static int RobberCount => CountRows(RobberRows);
    internal static int HeroCount => CountRows(HeroRows);

    private Queue<string> unreadLines;

    public GameTables()
    {
        LoadFile();
        tableSections = [.. Enumerable.Range(0, 6).Select(_ => ReadSection())];
        ObjectRows = tableSections[0];
        RobberRows = tableSections[1];
        HeroRows = tableSections[2];
        FreeRewardRows = tableSections[5];
    }

    private void LoadFile()
    {
        string text = Content.LoadText(ObjectTablePath) ?? throw new InvalidDataException($"the game cannot start without {ObjectTablePath}");
        unreadLines = new(TextFile.SplitLines(text));
    }

    /// <summary>Returns the next line that is neither empty nor a comment, or null at the end of the file.</summary>
    private string ReadDataLine() => TextFile.TakeDataLine(unreadLines);

    private string[] ReadSection()
    {
        string countLine = ReadDataLine();
        if (countLine is null) return [];
        if (!int.TryParse(countLine, CultureInfo.InvariantCulture, out int rowCount) || rowCount < 0)
            throw new InvalidDataException($"{ObjectTablePath}: '{countLine}' should be the number of rows that follow");

        var rows = new string[rowCount];
        for (int i = 0; i < rowCount; i++) rows[i] = ReadDataLine();
        return rows;
    }
}
