namespace Game;

/// <summary>A group of racers with the same score.</summary>
/// <param name="Score">The score. If scores are divided into ranges, the lowest score of the range.</param>
/// <param name="RacerIndices">The indices of the racers in the list of all racers.</param>
internal sealed record ScoreGroup(int Score, List<int> RacerIndices);

/// <summary>A racer's position among all racers, counted in three ways. The best racer always has 1.</summary>
/// <param name="SharedRank">The rank for rewards and for the display. Racers with the same score have the same one.</param>
/// <param name="PositionInList">
/// The position in the list during the race. Of racers with the same score, the one who entered the room first comes first.
/// </param>
/// <param name="UniqueRank">The position in the result. Of racers with the same score, the one who entered the room last comes first.</param>
internal readonly record struct Standing(int SharedRank, int PositionInList, int UniqueRank);

/// <summary>Calculates the order of the racers, and the positions of the lines that show their names on the screen.</summary>
internal static class Standings
{
    private const int RacerLineHeight = 10, GroupGap = 25;

    /// <summary>Groups the racers by score, the lowest score first.</summary>
    /// <param name="scores">The scores of all racers.</param>
    /// <param name="scoreRange">If it isn't 0, scores are divided into ranges of this size, and racers in the same range belong to one group.</param>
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

    /// <summary>Returns the standing of each racer. The groups have to be sorted by score, the lowest first.</summary>
    public static Standing[] CalculateStandings(List<ScoreGroup> scoreGroups)
    {
        int racerCount = scoreGroups.Sum(static group => group.RacerIndices.Count), racersBelow = 0;
        var standings = new Standing[racerCount];
        foreach (ScoreGroup group in scoreGroups)
        {
            int racersAbove = racerCount - racersBelow - group.RacerIndices.Count;
            for (int indexInGroup = 0; indexInGroup < group.RacerIndices.Count; indexInGroup++)
                standings[group.RacerIndices[indexInGroup]] = new(
                    SharedRank: racersAbove + 1,
                    PositionInList: racersAbove + indexInGroup + 1,
                    UniqueRank: racerCount - racersBelow - indexInGroup);
            racersBelow += group.RacerIndices.Count;
        }
        return standings;
    }

    /// <summary>
    /// Returns the column in which each line moves to its new height. The lines in a column keep their order, so that none moves across
    /// another one. As many lines as possible stay in the first column, and the others move aside.
    /// </summary>
    public static int[] AssignOvertakingColumns(IReadOnlyList<float> startYPositions, IReadOnlyList<float> targetYPositions)
    {
        var columns = new int[startYPositions.Count];
        List<int> remainingLines = [.. Enumerable.Range(0, startYPositions.Count).OrderByDescending(line => startYPositions[line])];
        for (int column = 0; remainingLines.Count > 0; column++)
            foreach (int line in FindLargestOrderedSet(remainingLines))
            {
                columns[line] = column;
                remainingLines.Remove(line);
            }
        return columns;

        // Returns the largest set of lines that keep their order. Expects the lines from top to bottom.
        List<int> FindLargestOrderedSet(List<int> lines)
        {
            List<List<int>> largestSetsByLastLine = [];
            foreach (int line in lines)
            {
                IEnumerable<List<int>> setsAbove = largestSetsByLastLine.Where(set => targetYPositions[set[^1]] >= targetYPositions[line]);
                largestSetsByLastLine.Add([.. setsAbove.MaxBy(static set => set.Count) ?? [], line]);
            }
            return largestSetsByLastLine.MaxBy(static set => set.Count)!;
        }
    }

    /// <summary>
    /// Returns the y position of the first line of each group, the lowest group first. The more groups there are, the lower the list begins.
    /// </summary>
    public static int[] GetGroupYPositions(IReadOnlyList<int> groupSizes)
    {
        if (groupSizes.Count == 0) return [];

        var yPositions = new int[groupSizes.Count];
        yPositions[0] = groupSizes.Count switch { <= 3 => -30, <= 6 => -80, _ => -100 };
        for (int groupIndex = 1; groupIndex < yPositions.Length; groupIndex++)
            yPositions[groupIndex] = yPositions[groupIndex - 1] + RacerLineHeight * groupSizes[groupIndex] + GroupGap;
        return yPositions;
    }
}
