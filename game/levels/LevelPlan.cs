using System.Globalization;
using Engine;

namespace Game;

/// <summary>Reads `Info/LevelPlan`, which contains several tables, for example the kind of mission of each level.</summary>
internal sealed class LevelPlan
{
    private readonly Dictionary<string, List<string[]>> rowsBySectionName = [];

    private LevelPlan(string text)
    {
        List<string[]> rows = [];
        foreach (string line in GetLinesWithoutComments(text))
            if (line[0] == '[') rowsBySectionName[line.Trim('[', ']')] = rows = [];
            else rows.Add(line.Split(' '));
    }

    public static LevelPlan Load() => new(Content.LoadText("Info/LevelPlan")!);

    /// <summary>Returns the lines of a text without comments and empty lines.</summary>
    public static IEnumerable<string> GetLinesWithoutComments(string text) =>
        text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(static line => line[0] != '#');

    /// <summary>Returns the words of a section, line by line.</summary>
    public string[][] GetWordsByLine(string sectionName) => [.. rowsBySectionName[sectionName]];

    /// <summary>Returns all numbers of a section as one list.</summary>
    public int[] GetNumbers(string sectionName) => [.. rowsBySectionName[sectionName].SelectMany(static row => row).Select(ParseNumber)];

    /// <summary>Returns the numbers of a section as a table with the same rows.</summary>
    public int[,] GetNumberTable(string sectionName) => CreateTable(GetNumbers(sectionName), rowsBySectionName[sectionName][0].Length);

    /// <summary>Returns a section with names of level columns as a table of their numbers. Short rows are filled with −1.</summary>
    public int[,] GetColumnTable(string sectionName)
    {
        List<string[]> rows = rowsBySectionName[sectionName];
        var table = new int[rows.Count, rows.Max(static row => row.Length)];
        for (int row = 0; row < table.GetLength(0); row++)
            for (int i = 0; i < table.GetLength(1); i++) table[row, i] = i < rows[row].Length ? ParseColumn(rows[row][i]) : -1;
        return table;
    }

    private static int ParseColumn(string name) =>
        Enum.TryParse(name, out LevelColumn column) ? (int)column : throw new InvalidDataException($"Info/LevelPlan: '{name}' is no {nameof(LevelColumn)}");

    /// <summary>Returns a section with pairs such as "3,1" as a table: the kind of mission and the variant of each level.</summary>
    public int[,] GetNumberPairTable(string sectionName)
    {
        IEnumerable<string> pairs = rowsBySectionName[sectionName].SelectMany(static row => row);
        return CreateTable([.. pairs.SelectMany(static pair => pair.Split(',')).Select(ParseNumber)], 2);
    }

    private static int[,] CreateTable(int[] numbers, int columnCount)
    {
        var table = new int[numbers.Length / columnCount, columnCount];
        for (int i = 0; i < numbers.Length; i++) table[i / columnCount, i % columnCount] = numbers[i];
        return table;
    }

    public static int ParseNumber(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
