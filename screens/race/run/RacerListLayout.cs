namespace Game;

/// <summary>Calculates the positions of the racers' rows in the list at the left edge of the screen during a race.</summary>
internal static class RacerListLayout
{
    /// <summary>The height of a racer's row, and the distance from the first row of a group up to the score of the group.</summary>
    public const int RacerRowHeight = 10, GroupScoreOffsetY = 15;

    private const int ScoreGroupGap = 25;

    private const float MaxColumnWidth = 70, MaxOvertakingOffsetX = 105;

    /// <summary>
    /// Returns how many columns each row moves aside, so that no two rows cross each other on their way. As many rows as possible stay in column 0.
    /// </summary>
    public static int[] AssignOvertakingColumns(IReadOnlyList<float> startYPositions, IReadOnlyList<float> targetYPositions)
    {
        var columns = new int[startYPositions.Count];
        List<int> remainingRows = [.. Enumerable.Range(0, startYPositions.Count).OrderByDescending(row => startYPositions[row])];
        for (int column = 0; remainingRows.Count > 0; column++)
            foreach (int row in FindLargestOrderedSet(remainingRows))
            {
                columns[row] = column;
                remainingRows.Remove(row);
            }
        return columns;

        // Returns the largest set of rows whose order doesn't change. Expects the rows from top to bottom.
        List<int> FindLargestOrderedSet(List<int> rows)
        {
            List<List<int>> largestSetsByLastRow = [];
            foreach (int row in rows)
            {
                IEnumerable<List<int>> setsAbove = largestSetsByLastRow.Where(set => targetYPositions[set[^1]] >= targetYPositions[row]);
                largestSetsByLastRow.Add([.. setsAbove.MaxBy(static set => set.Count) ?? [], row]);
            }
            return largestSetsByLastRow.MaxBy(static set => set.Count)!;
        }
    }

    /// <summary>
    /// Returns the distance between two columns of <see cref="AssignOvertakingColumns"/>. It is smaller if there are many columns, because the names would
    /// otherwise move across the middle of the street and cover obstacles.
    /// </summary>
    public static float GetColumnWidth(IEnumerable<int> columns) => Math.Min(MaxColumnWidth, MaxOvertakingOffsetX / columns.Append(1).Max());

    /// <summary>Returns the y position of the first row of each group. The first group is the lowest one on the screen.</summary>
    public static int[] GetGroupYPositions(IReadOnlyList<int> groupSizes)
    {
        if (groupSizes.Count == 0) return [];

        var yPositions = new int[groupSizes.Count];
        yPositions[0] = groupSizes.Count switch { <= 3 => -30, <= 6 => -80, _ => -100 };
        for (int groupIndex = 1; groupIndex < yPositions.Length; groupIndex++)
            yPositions[groupIndex] = yPositions[groupIndex - 1] + RacerRowHeight * groupSizes[groupIndex] + ScoreGroupGap;
        return yPositions;
    }
}
