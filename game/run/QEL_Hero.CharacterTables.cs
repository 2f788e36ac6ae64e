using System.Globalization;

namespace Game;

// Reads the data of heroes and robbers from the tables in `content`.
public sealed partial class QEL_Hero
{
    // How many hits each robber takes until he falls: with thrown objects, and with balls. In a chase, a remote setting adds more hits.
    private static readonly int[] throwsToFall = [2, 3, 4, 5, 6, 7, 9, 10, 12, 15];
    private static readonly int[] kicksToFall = [3, 4, 5, 7, 9, 10, 12, 14, 16, 20];

    public List<QEL_HeroData> pHeroData = [];
    public List<QEL_AIPlayerData> pAIPlayerData = [];
    public int nHeroIndex;

    public void HeroDataSelection()
    {
        nHeroIndex = 0;
        pHeroData = [];
        for (int i = 0; i < QEL_FileReading.nHeroTotCount; i++)
        {
            var c = new TableRow(QEL_FileReading.HeroDatas[i], 12);
            pHeroData.Add(new(
                c.ParseInt(0), c[1], c.ParseFloat(2), c.ParseFloat(3), c.ParseFloat(4), c.ParseFloat(5), c.ParseFloat(6), c.ParseFloat(7), c.ParseFloat(8), c.ParseFloat(9), c.ParseFloat(10), c.ParseFloat(11)));
        }
        HeroParametersSel();
    }

    public void AIPlayerDataSelfrmFile()
    {
        pAIPlayerData = [];
        for (int i = 0; i < QEL_FileReading.nAIPlayerCount; i++)
        {
            var c = new TableRow(QEL_FileReading.AIPlayerData[i], 23);
            pAIPlayerData.Add(new(
                c.ParseInt(0), c[1], c.ParseInt(2), c.ParseFloat(3), c.ParseFloat(4), c.ParseFloat(5), c.ParseFloat(6), c.ParseFloat(7), c.ParseFloat(8), c.ParseFloat(9),
                c.ParseFloat(10), c.ParseFloat(11), c.ParseFloat(12), c.ParseFloat(13), c.ParseInt(14), c[15], c.ParseInt(16), c.ParseFloat(17), c.ParseInt(18),
                c.ParseInt(19), c.ParseInt(20), c.ParseInt(21), c.ParseInt(22), "0-0-0-0-0"));
        }
        calculateHitsToFall();
    }

    /// <summary>
    /// Calculates how many hits each robber takes until he falls. Has to be called again when QEL_GameView.chaseAdditionBallBottle changes.
    /// </summary>
    internal static void calculateHitsToFall()
    {
        int more = QEL_GameView.chaseAdditionBallBottle;
        QEL_Constants.Wanted_Throw_Count = Array.ConvertAll(throwsToFall, hits => hits + more);
        QEL_Constants.Wanted_Kick_Count = Array.ConvertAll(kicksToFall, hits => hits + more);
    }

    /// <summary>A row of a table in `content`. Its columns are separated by "~".</summary>
    private readonly struct TableRow
    {
        private readonly string row;
        private readonly string[] columns;

        internal TableRow(string row, int needed)
        {
            this.row = row;
            columns = row.Split('~');
            if (columns.Length < needed) throw new InvalidDataException($"objDetails: '{row}' has {columns.Length} columns, not {needed}");
        }

        internal string this[int column] => columns[column];

        internal int ParseInt(int column) =>
            int.TryParse(columns[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : throw CreateError(column);

        internal float ParseFloat(int column) =>
            float.TryParse(columns[column], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw CreateError(column);

        private InvalidDataException CreateError(int column) => new($"objDetails: '{columns[column]}' in '{row}' is no number");
    }
}
