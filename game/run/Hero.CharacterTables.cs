using System.Globalization;

namespace Game;

// Reads the data of heroes and robbers from the tables in `content`.
public sealed partial class Hero
{
    // How many hits with thrown objects make each robber fall. In a chase, a remote setting adds more hits.
    private static readonly int[] thrownHitsToFall = [2, 3, 4, 5, 6, 7, 9, 10, 12, 15];
    private static readonly int[] ballHitsToFall = [3, 4, 5, 7, 9, 10, 12, 14, 16, 20];

    public List<HeroProfile> CharacterData = [];
    public List<RobberProfile> RobberData = [];
    public int CharacterIndex;
    internal bool IsHeroFemale => CharacterIndex is 1 or 3 or 4 or 6;

    internal void LoadCharacterData()
    {
        CharacterIndex = 0;
        CharacterData = [];
        for (int i = 0; i < GameTables.HeroCount; i++)
        {
            var row = new TableRow(GameTables.HeroRows[i], 12);
            // The parameters have the order of the table's columns.
            CharacterData.Add(new(
                row.ParseInt(0), row[1], row.ParseFloat(2), row.ParseFloat(3), row.ParseFloat(4), row.ParseFloat(5), row.ParseFloat(6),
                row.ParseFloat(7), row.ParseFloat(8), row.ParseFloat(9), row.ParseFloat(10), row.ParseFloat(11)));
        }
        ApplyHeroAbilities();
    }

    internal void LoadRobberData()
    {
        RobberData = [];
        for (int i = 0; i < GameTables.RobberCount; i++)
        {
            var row = new TableRow(GameTables.RobberRows[i], 23);
            // The parameters have the order of the table's columns.
            RobberData.Add(new(
                row.ParseInt(0), row[1], row.ParseInt(2), row.ParseFloat(3), row.ParseFloat(4), row.ParseFloat(5), row.ParseFloat(6),
                row.ParseFloat(7), row.ParseFloat(8), row.ParseFloat(9), row.ParseFloat(10), row.ParseFloat(11), row.ParseFloat(12), row.ParseFloat(13),
                row.ParseInt(14), row[15], row.ParseInt(16), row.ParseFloat(17), row.ParseInt(18), row.ParseInt(19), row.ParseInt(20), row.ParseInt(21),
                row.ParseInt(22), "0-0-0-0-0"));
        }
        CalculateHitsToFall();
    }

    /// <summary>Calculates how many hits make each robber fall. Must be called again when GameView.ChaseExtraHits changes.</summary>
    internal static void CalculateHitsToFall()
    {
        int extraHits = GameView.ChaseExtraHits;
        Robber.RequiredBottleHits = Array.ConvertAll(thrownHitsToFall, hits => hits + extraHits);
        Robber.RequiredBallHits = Array.ConvertAll(ballHitsToFall, hits => hits + extraHits);
    }

    /// <summary>A row of a table in `content`. Its columns are separated by "~".</summary>
    private readonly struct TableRow
    {
        private readonly string rowText;
        private readonly string[] columns;

        internal TableRow(string rowText, int minColumnCount)
        {
            this.rowText = rowText;
            columns = rowText.Split('~');
            if (columns.Length < minColumnCount)
                throw new InvalidDataException($"objDetails: '{rowText}' has {columns.Length} columns, not {minColumnCount}");
        }

        internal string this[int column] => columns[column];

        internal int ParseInt(int column) =>
            int.TryParse(columns[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : throw CreateInvalidNumberException(column);

        internal float ParseFloat(int column) =>
            float.TryParse(columns[column], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw CreateInvalidNumberException(column);

        private InvalidDataException CreateInvalidNumberException(int column) => new($"objDetails: '{columns[column]}' in '{rowText}' is no number");
    }
}
