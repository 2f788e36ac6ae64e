using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Reads `Info/LevelPlan`. Each section of this file is a table: for example the kind of mission of each level, or the streets where runs can start.
/// </summary>
internal sealed class LevelPlan
{
    private readonly Dictionary<string, List<string[]>> sections = [];

    private LevelPlan(string text)
    {
        List<string[]> rows = [];
        foreach (string line in GetDataLines(text))
            if (line[0] == '[') sections[line.Trim('[', ']')] = rows = [];
            else rows.Add(line.Split(' '));
    }

    public static LevelPlan Load() => new(Content.LoadText("Info/LevelPlan")!);

    /// <summary>Returns the lines of a text without comments and empty lines.</summary>
    public static IEnumerable<string> GetDataLines(string text) =>
        text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(static line => line[0] != '#');

    /// <summary>Returns the words in each line of a section.</summary>
    public string[][] GetWords(string sectionName) => [.. sections[sectionName]];

    /// <summary>Returns all numbers of a section as one list.</summary>
    public int[] GetNumbers(string sectionName) => [.. sections[sectionName].SelectMany(static row => row).Select(ParseNumber)];

    /// <summary>Returns the numbers of a section as a table, with the same rows as in the file.</summary>
    public int[,] GetTable(string sectionName) => CreateTable(GetNumbers(sectionName), sections[sectionName][0].Length);

    /// <summary>
    /// Returns a section that consists of pairs such as "3,1" as a table. Each row belongs to
    /// a level and contains its kind of mission and its variant.
    /// </summary>
    public int[,] GetPairTable(string sectionName)
    {
        IEnumerable<string> pairs = sections[sectionName].SelectMany(static row => row);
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
