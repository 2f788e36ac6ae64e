namespace Game;

/// <summary>
/// A pattern: a small layout of objects, and its place on a street. End is smaller than Start if the rows run against the direction of the street.
/// </summary>
internal readonly record struct Pattern(int Number, int[][] Rows, int Length, int Start, int End, int ExtraObjectId)
{
    /// <summary>
    /// The numbers of special patterns in the file, and how many of the last patterns never appear on the street where a run begins.
    /// </summary>
    public const int FirstHealthPattern = 11, LastHealthPattern = 13, BottlePattern = 15, ExcludedAtStart = 6;

    public static readonly int[] EasyPatterns = [0, 1, 3], EasyAfterManyTries = [0, 1, 3, 6, 10];

    private const int EmptyCell = -1, BottleMark = 999, KickBall = 502, SpecialCell = (int)PatternTrapIDx.PTI_Special;

    /// <summary>
    /// Returns the objects and marks of the pattern, each with its lane from the left and its distance from the start of the street.
    /// </summary>
    public List<(int Cell, int Lane, float Distance)> GetCells(bool balls, bool health, Draw draw)
    {
        var found = new List<(int, int, float)>();
        int step = Rows.Length > 1 ? Length / (Rows.Length - 1) * (End < Start ? -1 : 1) : 0;
        bool ballDue = balls && ExtraObjectId == KickBall;
        bool healthDue = health && (SplPowerId)ExtraObjectId is SplPowerId.SmallHealth or SplPowerId.HealthKit;
        for (int row = 0; row < Rows.Length; row++)
        {
            int before = EmptyCell;
            for (int lane = 0; lane < Rows[row].Length; lane++)
            {
                int cell = Rows[row][lane];
                if (ballDue && cell == SpecialCell) (cell, ballDue) = (KickBall, false);
                else if (healthDue && HasRoomForHealth(cell)) (cell, healthDue) = (ExtraObjectId, false);
                if (Number == BottlePattern && cell == BottleMark) cell = draw(700, 706);

                // Equal neighbours in a row are one object that covers several lanes. Bottles are always single objects.
                if (cell != EmptyCell && (cell != before || cell is >= 700 and <= 706)) found.Add((cell, lane, Start + row * step));
                before = cell;
            }
        }
        return found;
    }

    /// <summary>Draws the kind of the bottle that comes with a pattern.</summary>
    public static int DrawBottle(Draw draw) => draw(0, 100) switch
    {
        < 30 => 700,
        < 35 => 701,
        < 42 => 702,
        < 62 => 703,
        < 72 => 704,
        < 92 => 705,
        _ => 706,
    };

    private bool HasRoomForHealth(int cell) => Number > 11 ? cell == SpecialCell : cell is not (100 or 101 or >= 200 and <= 203);
}
