using System.Globalization;
using Engine;
using static Tests.TestGame;

namespace Tests.Placement;

/// <summary>
/// The tables of objects, robbers and heroes, read without the game's own
/// reader. If one of the two readers has a fault, the tests find a difference.
/// </summary>
internal static class ObjectTable
{
    public const float StreetWidth = 2, HalfHero = 0.07f, FirstLane = 0.4f;
    public static readonly float[] Lanes = [-FirstLane, 0, FirstLane];
    public static readonly HashSet<int> ThreeLanes = [100, 101, 200, 201, 202, 203], TwoLanes = [206];

    private static readonly string[] lines = Lines("Info/objDetails");

    /// <summary>The sections of the file: objects, robbers, heroes, shop, deals, free rewards.</summary>
    public static readonly string[][][] Sections = [.. ReadSections()];

    public static readonly Row[] Objects = [.. Sections[0].Select(static (columns, at) => new Row(at, columns))];
    public static readonly Row[] Placed = [.. Objects.Where(static o => !o.Fixed)];
    public static readonly Dictionary<int, Row> ById = Objects.ToDictionary(static o => o.Id);
    public static readonly Pattern[] Patterns = [.. ReadPatterns()];

    /// <summary>The distance between two coins of a row.</summary>
    public static float CoinStep => ById[801].Gap + ById[801].Along / 2;

    public static int RowsRead => Sections.Sum(static s => s.Length + 1);
    public static int RowsWritten => lines.Length;

    public static string[] Lines(string path) =>
        [.. Content.LoadText(path)!.ReplaceLineEndings("\n").Split('\n').Where(static l => l.Length > 0 && !l.StartsWith("//", StringComparison.Ordinal))];

    private static IEnumerable<string[][]> ReadSections()
    {
        int at = 0;
        for (int section = 0; section < 6; section++)
        {
            int rows = int.Parse(lines[at++], CultureInfo.InvariantCulture);
            yield return [.. lines.Skip(at).Take(rows).Select(static row => row.Split('~'))];
            at += rows;
        }
    }

    private static IEnumerable<Pattern> ReadPatterns()
    {
        string[] all = Lines("Info/Patterns");
        int at = 1;
        for (int number = 0; number < int.Parse(all[0], CultureInfo.InvariantCulture); number++)
        {
            int[] head = Numbers(all[at++], '~');
            yield return new(number, head[3], head[4], [.. all.Skip(at).Take(head[0]).Select(static row => Numbers(row, '\t'))]);
            at += head[0];
        }
    }

    private static int[] Numbers(string row, char between) => Array.ConvertAll(row.Split(between), static n => int.Parse(n, CultureInfo.InvariantCulture));

    /// <summary>An object that can be placed on a street. Each of the first rows has a fixed position.</summary>
    public sealed class Row(int at, string[] columns)
    {
        public bool Fixed => columns[0] == "0";
        public int At => at;
        public int Id { get; } = (int)ParseNumber(columns[1]);
        public int Kind { get; } = (int)ParseNumber(columns[2]);
        public string Name => columns[3];
        public float Across { get; } = ParseNumber(columns[4]);
        public float Along { get; } = ParseNumber(columns[5]);
        public float Height { get; } = ParseNumber(columns[6]);
        public float Underside { get; } = ParseNumber(columns[7]);
        public float Gap { get; } = ParseNumber(columns[8]);
        public int Columns => columns.Length;

        public int Street => (int)ParseNumber(columns[9]);
        public float Distance => ParseNumber(columns[10]);
        public float Offset => ParseNumber(columns[11]);

        public float Seconds => ParseNumber(columns[Fixed ? 14 : 9]);
        public int Weight => (int)(Fixed ? ParseNumber(columns[12]) * ParseNumber(columns[13]) : ParseNumber(columns[10]) * ParseNumber(columns[11]));
        public string Places => columns[12];

        /// <summary>Returns the lanes in which a runner would hit the object if it is placed at this offset.</summary>
        public int[] Blocks(float offset) => [.. Enumerable.Range(0, 3).Where(lane => MathF.Abs(Lanes[lane] - offset) < Across / 2 + HalfHero)];

        /// <summary>Returns the offset of the object if it is placed in this lane.</summary>
        public float OffsetIn(int lane) => Kind switch
        {
            9 => Lanes[lane],
            4 => (lane - 1) * (0.55f - Across / 2),
            6 => (lane - 1) * (0.5f - Across / 2),
            _ => (lane - 1) * (StreetWidth * 0.35f - Across / 2),
        };

        public override string ToString() => $"row {at} {Name}";
    }

    /// <summary>A small layout of objects. Its rows have a left, a centre and a right cell, and are reached in this order.</summary>
    public sealed record Pattern(int Number, int Length, int Gap, int[][] Rows)
    {
        public bool Holds(Func<int, bool> cell) => Rows.Any(row => row.Any(cell));

        /// <summary>Returns the objects of a row with the lanes that each one blocks. Equal neighbours are one object.</summary>
        public static (Row Object, int[] Lanes)[] Objects(int[] row) =>
            [.. Enumerable.Range(0, 3).Where(k => row[k] is > 99 and not 999 && (k == 0 || row[k] != row[k - 1]))
                .Select(k => (ById[row[k]], ById[row[k]].Blocks(ById[row[k]].OffsetIn(k))))];

        public override string ToString() => $"pattern {Number}";
    }
}
