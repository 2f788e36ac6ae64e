using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The fixed tables of the levels, one in each section of the file: the kind of each level, where runs start, and which values increase together.
/// </summary>
internal sealed class LevelPlan
{
    private readonly Dictionary<string, List<string[]>> sections = [];

    private LevelPlan(string text)
    {
        List<string[]> rows = [];
        foreach (string line in Lines(text))
            if (line[0] == '[') sections[line.Trim('[', ']')] = rows = [];
            else rows.Add(line.Split(' '));
    }

    public static LevelPlan Load() => new(Content.LoadText("Info/LevelPlan")!);

    /// <summary>Returns the lines of a text without comments and empty lines.</summary>
    public static IEnumerable<string> Lines(string text) =>
        text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(static line => line[0] != '#');

    public string[][] Words(string section) => [.. sections[section]];

    public int[] Numbers(string section) => [.. sections[section].SelectMany(static row => row).Select(Number)];

    /// <summary>Returns the numbers of a section as a table, with the same rows as in the file.</summary>
    public int[,] Table(string section) => ToTable(Numbers(section), sections[section][0].Length);

    /// <summary>Returns the pairs of a section as a table, with the kind of mission and the variant of one level in each row.</summary>
    public int[,] Pairs(string section) => ToTable([.. sections[section].SelectMany(static row => row).SelectMany(static pair => pair.Split(',')).Select(Number)], 2);

    private static int[,] ToTable(int[] numbers, int width)
    {
        var table = new int[numbers.Length / width, width];
        for (int i = 0; i < numbers.Length; i++) table[i / width, i % width] = numbers[i];
        return table;
    }

    public static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
