using System.Globalization;
using Engine;
using Game;
using static Game.StreetObjectKind;
using static Tests.TestGame;

namespace Tests.Placement;

/// <summary>
/// Reads the tables of objects, robbers, heroes and patterns without the game's own reader,
/// so that a test finds a difference if one of the two readers has a fault.
/// </summary>
internal static class ObjectTableFile
{
    public const float StreetWidth = 2, HeroHalfWidth = 0.07f, OuterLaneOffset = 0.4f;
    public static readonly float[] LaneOffsets = [-OuterLaneOffset, 0, OuterLaneOffset];
    public static readonly HashSet<int> ThreeLaneObjectIds = [100, 101, 200, 201, 202, 203], TwoLaneObjectIds = [206];

    private static readonly string[] lines = ReadDataLines("Info/objDetails");

    /// <summary>The columns of all rows, by section: objects, robbers, heroes, shop, deals, free rewards.</summary>
    public static readonly string[][][] Sections = [.. ReadSections()];

    public static readonly ObjectRow[] Objects = [.. Sections[0].Select(static (columns, index) => new ObjectRow(index, columns))];
    public static readonly ObjectRow[] RandomlyPlacedObjects = [.. Objects.Where(static row => !row.IsFixed)];
    public static readonly Dictionary<int, ObjectRow> ObjectsById = Objects.ToDictionary(static row => row.Id);
    public static readonly RobberRow[] Robbers = [.. Sections[1].Select(static columns => new RobberRow(columns))];
    public static readonly HeroRow[] Heroes = [.. Sections[2].Select(static columns => new HeroRow(columns))];
    public static readonly Pattern[] Patterns = [.. ReadPatterns()];

    /// <summary>The distance between two coins that lie one behind the other.</summary>
    public static float CoinSpacing => ObjectsById[801].MinGap + ObjectsById[801].SizeAlongStreet / 2;

    /// <summary>The number of lines that the sections need. Each section also has a line with its number of rows.</summary>
    public static int ExpectedLineCount => Sections.Sum(static section => section.Length + 1);
    public static int LineCount => lines.Length;

    /// <summary>Returns the lines of a text file without comments and empty lines.</summary>
    public static string[] ReadDataLines(string contentPath) =>
        [.. Content.LoadText(contentPath)!.ReplaceLineEndings("\n").Split('\n')
            .Where(static line => line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal))];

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
        int patternCount = int.Parse(dataLines[0], CultureInfo.InvariantCulture);
        int lineIndex = 1;
        for (int patternNumber = 0; patternNumber < patternCount; patternNumber++)
        {
            int[] header = ParseNumbers(dataLines[lineIndex++], '~');
            int rowCount = header[0];
            yield return new(patternNumber, header[3], header[4],
                [.. dataLines.Skip(lineIndex).Take(rowCount).Select(static row => ParseNumbers(row, '\t'))]);
            lineIndex += rowCount;
        }
    }

    private static int[] ParseNumbers(string row, char separator) =>
        Array.ConvertAll(row.Split(separator), static number => int.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>A kind of object that can be placed on a street. The first rows of the table are objects with a fixed position.</summary>
    public sealed class ObjectRow(int index, string[] columns)
    {
        public bool IsFixed => columns[0] == "0";
        public int Index => index;
        public int Id { get; } = (int)ParseNumber(columns[1]);
        public StreetObjectKind Kind { get; } = (StreetObjectKind)(int)ParseNumber(columns[2]);
        public string Name => columns[3];
        public float SizeAcrossStreet { get; } = ParseNumber(columns[4]);
        public float SizeAlongStreet { get; } = ParseNumber(columns[5]);
        public float Height { get; } = ParseNumber(columns[6]);
        public float UndersideHeight { get; } = ParseNumber(columns[7]);
        public float MinGap { get; } = ParseNumber(columns[8]);
        public int ColumnCount => columns.Length;

        // Only objects with a fixed position have these columns.
        public int StreetIndex => (int)ParseNumber(columns[9]);
        public float DistanceFromStart => ParseNumber(columns[10]);
        public float LaneOffset => ParseNumber(columns[11]);

        public float LifetimeSeconds => ParseNumber(columns[IsFixed ? 14 : 9]);

        /// <summary>The weight with which the object is chosen at random: the product of two columns.</summary>
        public int Weight => (int)(IsFixed ? ParseNumber(columns[12]) * ParseNumber(columns[13]) : ParseNumber(columns[10]) * ParseNumber(columns[11]));

        /// <summary>One digit for each part of the town. "1" means that the object may appear there.</summary>
        public string AllowedLocations => columns[12];

        /// <summary>Returns the lanes in which a runner would hit the object if it is placed at this offset.</summary>
        public int[] GetBlockedLanes(float laneOffset) =>
            [.. Enumerable.Range(0, 3).Where(lane => MathF.Abs(LaneOffsets[lane] - laneOffset) < SizeAcrossStreet / 2 + HeroHalfWidth)];

        /// <summary>Returns the offset at which the game places the object in this lane.</summary>
        public float GetLaneOffset(int lane) => Kind switch
        {
            StreetObjectKind.PowerUp => LaneOffsets[lane],
            Ball => (lane - 1) * (0.55f - SizeAcrossStreet / 2),
            Bottle => (lane - 1) * (0.5f - SizeAcrossStreet / 2),
            _ => (lane - 1) * (StreetWidth * 0.35f - SizeAcrossStreet / 2),
        };

        public override string ToString() => $"row {index} {Name}";
    }

    /// <summary>The abilities of a robber, and how the streets are filled while the hero chases him.</summary>
    public sealed class RobberRow(string[] columns)
    {
        public int ColumnCount => columns.Length;
        public int Index => (int)ParseNumber(columns[0]);
        public string Name => columns[1];
        public float IntelligencePercent => ParseNumber(columns[2]);

        // The speeds are those of the hero during this chase.
        public float UsualSpeed => ParseNumber(columns[3]);
        public float LowestSpeed => ParseNumber(columns[4]);
        public float HighestSpeed => ParseNumber(columns[5]);

        public float EnergyLossPerSecond => ParseNumber(columns[7]);

        /// <summary>The distance that the robber keeps to the hero.</summary>
        public float Lead => ParseNumber(columns[12]);
        public float ObstaclePercent => ParseNumber(columns[16]);

        /// <summary>The factor of the weights of balls and bottles.</summary>
        public float ThrowableFactor => ParseNumber(columns[17]);
        public float VehiclePercent => ParseNumber(columns[18]);
        public float HelpfulPowerUpFactor => ParseNumber(columns[21]);
        public float HarmfulPowerUpFactor => ParseNumber(columns[22]);
    }

    public sealed class HeroRow(string[] columns)
    {
        public int ColumnCount => columns.Length;
        public string Name => columns[1];
        public float UsualSpeed => ParseNumber(columns[2]);
        public float LowestSpeed => ParseNumber(columns[3]);
        public float HighestSpeed => ParseNumber(columns[4]);
        public float EnergyLossPerSecond => ParseNumber(columns[6]);

        // The energy that the hero loses when a bottle hits him.
        public float MinBottleDamage => ParseNumber(columns[7]);
        public float MaxBottleDamage => ParseNumber(columns[8]);

        /// <summary>The factor of the energy that the hero's throws and kicks take from a robber.</summary>
        public float ThrowingPower => ParseNumber(columns[10]);
        public float StaminaPercent => ParseNumber(columns[11]);
    }

    /// <summary>
    /// A small layout of objects. Each row has a left, a centre and a right cell, which contains the number
    /// of an object or one of the constants below. The hero reaches the rows in this order.
    /// </summary>
    public sealed record Pattern(int Number, int Length, int Gap, int[][] Rows)
    {
        /// <summary>A free cell. The game may place a health item there, but nothing else.</summary>
        public const int EmptyCell = -1;

        /// <summary>The game may place an item that the mission collects in this cell.</summary>
        public const int ItemCell = 10;

        /// <summary>The game may place a power-up, a ball or a health item in this cell.</summary>
        public const int PickupCell = 20;

        /// <summary>The game places a bottle in this cell.</summary>
        public const int BottleCell = 999;

        public bool ContainsCell(Func<int, bool> isWanted) => Rows.Any(row => row.Any(isWanted));

        /// <summary>Returns the objects of a row with the lanes that each one blocks. Equal neighbours are one object.</summary>
        public static IEnumerable<(ObjectRow Object, int[] BlockedLanes)> GetObjectsInRow(int[] row)
        {
            for (int lane = 0; lane < 3; lane++)
            {
                bool isObject = row[lane] is > 99 and not BottleCell;
                bool isContinued = lane > 0 && row[lane] == row[lane - 1];
                if (!isObject || isContinued) continue;

                ObjectRow objectRow = ObjectsById[row[lane]];
                yield return (objectRow, objectRow.GetBlockedLanes(objectRow.GetLaneOffset(lane)));
            }
        }

        public override string ToString() => $"pattern {Number}";
    }
}
