namespace Game;

/// <summary>The kinds of slots in a pattern: places for an item to collect or for a power-up, which may stay empty.</summary>
public enum PatternSlotKind { Item = 10, PowerUp = 20 }

/// <summary>A slot of a placed pattern.</summary>
/// <param name="DistanceFromStreetStart">The distance from the start of the street.</param>
/// <param name="LaneIndex">0 for the left lane, 1 for the middle one, 2 for the right one.</param>
internal readonly record struct PlacedPatternSlot(PatternSlotKind Kind, int StreetIndex, float DistanceFromStreetStart, int LaneIndex);

/// <summary>A pattern: a small layout of objects that was made by a designer, and its place on a street.</summary>
/// <param name="Number">The number of the pattern in its file, from 0.</param>
/// <param name="Rows">
/// The rows in the hero's direction, and in each row a cell for each lane. A cell contains the ID of an object, the number of a slot kind, or −1.
/// </param>
/// <param name="Length">The distance from the first row to the last.</param>
/// <param name="StartDistance">The distance of the first row from the start of the street.</param>
/// <param name="EndDistance">
/// The distance of the last row from the start of the street. It is smaller than StartDistance if the hero runs in reverse.
/// </param>
/// <param name="ExtraObjectId">The ID of the additional ball, bottle or health item, or 0. A ball or health item replaces one of the cells.</param>
internal readonly record struct ObstaclePattern(
    int StreetIndex, int Number, int[][] Rows, int Length, int StartDistance, int EndDistance, int ExtraObjectId = 0)
{
    /// <summary>The numbers of the patterns with a health item, and of the pattern with bottles.</summary>
    public const int FirstHealthPatternNumber = 11, LastHealthPatternNumber = 13, BottlePatternNumber = 15;

    /// <summary>The number of patterns at the end of the file that never appear on the first street of a run.</summary>
    public const int PatternCountExcludedOnStartStreet = 6;

    /// <summary>
    /// The numbers of the patterns for players who have often failed in a mission, and of the even easier patterns for players who have failed still
    /// more often.
    /// </summary>
    public static readonly int[] EasyPatternNumbers = [0, 1, 3], EasyPatternNumbersAfterManyFailures = [0, 1, 3, 6, 10];

    /// <summary>The ID of the additional ball in a pattern.</summary>
    public const int ExtraBallId = ThrowableKind.RugbyBallId;

    /// <summary>Whether a cell is a slot for an item or a power-up. Larger numbers are the IDs of objects.</summary>
    public static bool IsSlot(int cell) => cell is > 9 and < 100;

    /// <summary>Whether a distance from the start of the street lies between the first and the last row.</summary>
    public bool Contains(float distanceFromStreetStart) =>
        distanceFromStreetStart > Math.Min(StartDistance, EndDistance) && distanceFromStreetStart < Math.Max(StartDistance, EndDistance);

    private const int EmptyCell = -1, BottleCell = 999, PowerUpCell = (int)PatternSlotKind.PowerUp;

    /// <summary>
    /// Returns the objects and slots of the pattern, each with its lane (0 is the left one) and its distance from the start of the street.
    /// </summary>
    public List<(int Cell, int LaneIndex, float Distance)> GetCells(bool allowsBalls, bool allowsHealthItems, RandomInRange randomInRange)
    {
        var cells = new List<(int, int, float)>();
        int rowDistance = Rows.Length > 1 ? Length / (Rows.Length - 1) * (EndDistance < StartDistance ? -1 : 1) : 0;
        bool needsBall = allowsBalls && ExtraObjectId == ExtraBallId;
        bool needsHealthItem = allowsHealthItems && HealthItemChoice.IsHealthItem(ExtraObjectId);
        for (int rowIndex = 0; rowIndex < Rows.Length; rowIndex++)
        {
            int previousCell = EmptyCell;
            for (int laneIndex = 0; laneIndex < Rows[rowIndex].Length; laneIndex++)
            {
                int cell = Rows[rowIndex][laneIndex];
                if (needsBall && cell == PowerUpCell)
                {
                    cell = ExtraBallId;
                    needsBall = false;
                }
                else if (needsHealthItem && CanBecomeHealthItem(cell))
                {
                    cell = ExtraObjectId;
                    needsHealthItem = false;
                }
                // The hammer is left out. Adding it would change the streets of races.
                if (Number == BottlePatternNumber && cell == BottleCell) cell = randomInRange(ThrowableKind.BottleId, ThrowableKind.HammerId);

                // Equal neighbours in a row are one object that covers several lanes. Bottles are always single objects.
                bool isNewObject = cell != previousCell || ThrowableKind.IsBottle(cell);
                if (cell != EmptyCell && isNewObject) cells.Add((cell, laneIndex, StartDistance + rowIndex * rowDistance));
                previousCell = cell;
            }
        }
        return cells;
    }

    /// <summary>Returns the ID of a random bottle, or of another object to throw.</summary>
    public static int GetRandomBottleId(RandomInRange randomInRange)
    {
        int[] percentages = Array.ConvertAll(ThrowableKind.Bottles, static bottle => bottle.ExtraBottlePercent);
        return ThrowableKind.Bottles[WeightedChoice.FindIndex(percentages, randomInRange(0, 100))].Id;
    }

    /// <summary>Whether a health item may replace this cell. Obstacles that block all lanes must stay complete.</summary>
    private bool CanBecomeHealthItem(int cell) =>
        Number > FirstHealthPatternNumber ? cell == PowerUpCell : ObstacleKind.FindById(cell) is not { BlocksAllLanes: true };
}
