using System.Globalization;

namespace Game;

// Reads the data of heroes and robbers from the tables in `content`.
public sealed partial class QEL_Hero
{
    // How many hits bring each robber down. In a chase some more are added.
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
            var c = new Columns(QEL_FileReading.HeroDatas[i], 12);
            pHeroData.Add(new(
                c.Whole(0), c[1], c.Real(2), c.Real(3), c.Real(4), c.Real(5), c.Real(6), c.Real(7), c.Real(8), c.Real(9), c.Real(10), c.Real(11)));
        }
        HeroParametersSel();
    }

    public void AIPlayerDataSelfrmFile()
    {
        pAIPlayerData = [];
        for (int i = 0; i < QEL_FileReading.nAIPlayerCount; i++)
        {
            var c = new Columns(QEL_FileReading.AIPlayerData[i], 23);
            pAIPlayerData.Add(new(
                c.Whole(0), c[1], c.Whole(2), c.Real(3), c.Real(4), c.Real(5), c.Real(6), c.Real(7), c.Real(8), c.Real(9),
                c.Real(10), c.Real(11), c.Real(12), c.Real(13), c.Whole(14), c[15], c.Whole(16), c.Real(17), c.Whole(18),
                c.Whole(19), c.Whole(20), c.Whole(21), c.Whole(22), "0-0-0-0-0"));
        }
        countHitsToFall();
    }

    /// <summary>Calculates how many bottles and balls bring each robber down. Has to be repeated when the number that a chase adds changes.</summary>
    internal static void countHitsToFall()
    {
        int more = QEL_GameView.chaseAdditionBallBottle;
        QEL_Constants.Wanted_Throw_Count = Array.ConvertAll(throwsToFall, hits => hits + more);
        QEL_Constants.Wanted_Kick_Count = Array.ConvertAll(kicksToFall, hits => hits + more);
    }

    /// <summary>A row of a table in `content`. Its columns are separated by "~".</summary>
    private readonly struct Columns
    {
        private readonly string row;
        private readonly string[] columns;

        internal Columns(string row, int needed)
        {
            (this.row, columns) = (row, row.Split('~'));
            if (columns.Length < needed) throw new InvalidDataException($"objDetails: '{row}' has {columns.Length} columns, not {needed}");
        }

        internal string this[int column] => columns[column];

        internal int Whole(int column) =>
            int.TryParse(columns[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : throw Wrong(column);

        internal float Real(int column) =>
            float.TryParse(columns[column], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw Wrong(column);

        private InvalidDataException Wrong(int column) => new($"objDetails: '{columns[column]}' in '{row}' is no number");
    }
}
