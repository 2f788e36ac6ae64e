namespace Game;

/// <summary>A group of racers with the same score.</summary>
/// <param name="Score">The score of the racers. If scores are divided into ranges, the lowest score of the range.</param>
/// <param name="RacerIndices">The indices of the racers in the list of all racers.</param>
internal sealed record ScoreGroup(int Score, List<int> RacerIndices);

/// <summary>A racer's rank, counted from 1 in three ways. They differ only if several racers have the same score.</summary>
/// <param name="RankWithTies">The displayed rank. Racers with equal scores have the same rank.</param>
/// <param name="PositionInList">
/// The position in the list during the race. Of racers with equal scores, the one who entered the room first comes first.
/// </param>
/// <param name="UniqueRank">
/// The position in the list on the result screen. Of racers with equal scores, the one who entered the room last comes first.
/// </param>
internal readonly record struct Standing(int RankWithTies, int PositionInList, int UniqueRank);

/// <summary>Calculates the ranks of the racers, and the positions of their rows on the screen.</summary>
internal static class Standings
{
    /// <summary>The height of a racer's row, and the distance from the first row of a group up to the score of the group.</summary>
    public const int RacerRowHeight = 10, ScoreBarOffsetY = 15;

    private const int ScoreGroupGap = 25;

    /// <summary>Groups the racers by score, the lowest score first.</summary>
    /// <param name="scores">The scores of all racers.</param>
    /// <param name="scoreRange">The size of the score ranges whose racers form a group. With 0, only racers with equal scores do.</param>
    public static List<ScoreGroup> GroupByScore(IReadOnlyList<int> scores, int scoreRange = 0)
    {
        List<ScoreGroup> scoreGroups = [];
        for (int racerIndex = 0; racerIndex < scores.Count; racerIndex++)
        {
            int score = scoreRange > 0 ? scores[racerIndex] / scoreRange * scoreRange : scores[racerIndex];
            int groupIndex = scoreGroups.FindIndex(group => group.Score >= score);
            if (groupIndex < 0) groupIndex = scoreGroups.Count;
            if (groupIndex == scoreGroups.Count || scoreGroups[groupIndex].Score != score) scoreGroups.Insert(groupIndex, new(score, []));
            scoreGroups[groupIndex].RacerIndices.Add(racerIndex);
        }
        return scoreGroups;
    }

    /// <summary>Returns the ranks of each racer. Expects the group with the lowest score first.</summary>
    public static Standing[] CalculateStandings(List<ScoreGroup> scoreGroups)
    {
        int racerCount = scoreGroups.Sum(static group => group.RacerIndices.Count), racersBelow = 0;
        var standings = new Standing[racerCount];
        foreach (ScoreGroup group in scoreGroups)
        {
            int racersAbove = racerCount - racersBelow - group.RacerIndices.Count;
            for (int indexInGroup = 0; indexInGroup < group.RacerIndices.Count; indexInGroup++)
                standings[group.RacerIndices[indexInGroup]] = new(
                    RankWithTies: racersAbove + 1,
                    PositionInList: racersAbove + indexInGroup + 1,
                    UniqueRank: racerCount - racersBelow - indexInGroup);
            racersBelow += group.RacerIndices.Count;
        }
        return standings;
    }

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
