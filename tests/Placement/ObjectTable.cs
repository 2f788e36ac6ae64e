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
    public const float StreetWidth = 2, HeroHalfWidth = 0.07f, OuterLaneOffset = 0.4f;
    public static readonly float[] LaneOffsets = [-OuterLaneOffset, 0, OuterLaneOffset];
    public static readonly HashSet<int> ThreeLaneObjectIds = [100, 101, 200, 201, 202, 203], TwoLaneObjectIds = [206];

    private static readonly string[] lines = ReadDataLines("Info/objDetails");

    /// <summary>The sections of the file: objects, robbers, heroes, shop, deals, free rewards.</summary>
    public static readonly string[][][] Sections = [.. ReadSections()];

    public static readonly Row[] Objects = [.. Sections[0].Select(static (columns, index) => new Row(index, columns))];
    public static readonly Row[] RandomlyPlacedObjects = [.. Objects.Where(static row => !row.HasFixedPosition)];
    public static readonly Dictionary<int, Row> ObjectsById = Objects.ToDictionary(static row => row.Id);
    public static readonly Pattern[] Patterns = [.. ReadPatterns()];

    /// <summary>The distance between two coins of a row.</summary>
    public static float CoinSpacing => ObjectsById[801].MinGap + ObjectsById[801].Length / 2;

    public static int ExpectedLineCount => Sections.Sum(static section => section.Length + 1);
    public static int LineCount => lines.Length;

    public static string[] ReadDataLines(string contentPath) =>
        [.. Content.LoadText(contentPath)!.ReplaceLineEndings("\n").Split('\n').Where(static line => line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal))];

    private static IEnumerable<string[][]> ReadSections()
    {
        int lineIndex = 0;
        for (int sectionIndex = 0; sectionIndex < 6; sectionIndex++)
        {
            int rowCount = int.Parse(lines[lineIndex++], CultureInfo.InvariantCulture);
            yield return [.. lines.Skip(lineIndex).Take(rowCount).Select(static row => row.Split('~'))];
            lineIndex += rowCount;
        }
    }

    private static IEnumerable<Pattern> ReadPatterns()
    {
        string[] dataLines = ReadDataLines("Info/Patterns");
        int lineIndex = 1;
        for (int patternNumber = 0; patternNumber < int.Parse(dataLines[0], CultureInfo.InvariantCulture); patternNumber++)
        {
            int[] header = ParseNumbers(dataLines[lineIndex++], '~');
            yield return new(patternNumber, header[3], header[4], [.. dataLines.Skip(lineIndex).Take(header[0]).Select(static row => ParseNumbers(row, '\t'))]);
            lineIndex += header[0];
        }
    }

    private static int[] ParseNumbers(string row, char separator) => Array.ConvertAll(row.Split(separator), static number => int.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>An object that can be placed on a street. Each of the first rows has a fixed position.</summary>
    public sealed class Row(int index, string[] columns)
    {
        public bool HasFixedPosition => columns[0] == "0";
        public int Index => index;
        public int Id { get; } = (int)ParseNumber(columns[1]);
        public int Kind { get; } = (int)ParseNumber(columns[2]);
        public string Name => columns[3];
        public float Width { get; } = ParseNumber(columns[4]);
        public float Length { get; } = ParseNumber(columns[5]);
        public float Height { get; } = ParseNumber(columns[6]);
        public float Underside { get; } = ParseNumber(columns[7]);
        public float MinGap { get; } = ParseNumber(columns[8]);
        public int ColumnCount => columns.Length;

        public int StreetIndex => (int)ParseNumber(columns[9]);
        public float Distance => ParseNumber(columns[10]);
        public float Offset => ParseNumber(columns[11]);

        public float RepeatSeconds => ParseNumber(columns[HasFixedPosition ? 14 : 9]);
        public int Weight => (int)(HasFixedPosition ? ParseNumber(columns[12]) * ParseNumber(columns[13]) : ParseNumber(columns[10]) * ParseNumber(columns[11]));
        public string AllowedPlaces => columns[12];

        /// <summary>Returns the lanes in which a runner would hit the object if it is placed at this offset.</summary>
        public int[] GetBlockedLanes(float laneOffset) => [.. Enumerable.Range(0, 3).Where(lane => MathF.Abs(LaneOffsets[lane] - laneOffset) < Width / 2 + HeroHalfWidth)];

        /// <summary>Returns the offset of the object if it is placed in this lane.</summary>
        public float GetLaneOffset(int lane) => Kind switch
        {
            9 => LaneOffsets[lane],
            4 => (lane - 1) * (0.55f - Width / 2),
            6 => (lane - 1) * (0.5f - Width / 2),
            _ => (lane - 1) * (StreetWidth * 0.35f - Width / 2),
        };

        public override string ToString() => $"row {index} {Name}";
    }

    /// <summary>A small layout of objects. Its rows have a left, a centre and a right cell, and are reached in this order.</summary>
    public sealed record Pattern(int Number, int Length, int Gap, int[][] Rows)
    {
        public bool ContainsCell(Func<int, bool> isWanted) => Rows.Any(row => row.Any(isWanted));

        /// <summary>Returns the objects of a row with the lanes that each one blocks. Equal neighbours are one object.</summary>
        public static (Row Object, int[] Lanes)[] GetObjectsInRow(int[] row) =>
            [.. Enumerable.Range(0, 3).Where(cellIndex => row[cellIndex] is > 99 and not 999 && (cellIndex == 0 || row[cellIndex] != row[cellIndex - 1]))
                .Select(cellIndex => (ObjectsById[row[cellIndex]], ObjectsById[row[cellIndex]].GetBlockedLanes(ObjectsById[row[cellIndex]].GetLaneOffset(cellIndex))))];

        public override string ToString() => $"pattern {Number}";
    }
}
