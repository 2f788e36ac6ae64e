namespace Game;

/// <summary>A group of racers with the same score, given by their indices in the list of racers.</summary>
internal sealed record ScoreGroup(int Score, List<int> Indices);

/// <summary>The result of a racer so far. In all three numbers, 1 is the best.</summary>
/// <param name="Rank">Racers with the same score have the same rank.</param>
/// <param name="LinePosition">The position of his line during the race. Of racers with the same score, the one with the first seat comes first.</param>
/// <param name="Place">His place on the result. Of racers with the same score, the one with the last seat comes first.</param>
internal readonly record struct Standing(int Rank, int LinePosition, int Place);

/// <summary>Calculates the order of the racers, and the places of their lines on the screen.</summary>
internal static class Standings
{
    private const int LineHeight = 10, GroupGap = 25;

    /// <summary>
    /// Groups the racers by score, the lowest score first. With a band, the scores are divided into ranges of this size, and racers in the same range
    /// belong to one group.
    /// </summary>
    public static List<ScoreGroup> Group(IReadOnlyList<int> scores, int band = 0)
    {
        List<ScoreGroup> levels = [];
        for (int row = 0; row < scores.Count; row++)
        {
            int score = band > 0 ? scores[row] / band * band : scores[row];
            int at = levels.FindIndex(level => level.Score >= score);
            if (at < 0) at = levels.Count;
            if (at == levels.Count || levels[at].Score != score) levels.Insert(at, new(score, []));
            levels[at].Indices.Add(row);
        }
        return levels;
    }

    public static Standing[] Order(List<ScoreGroup> levels)
    {
        int racers = levels.Sum(static level => level.Indices.Count), below = 0;
        var order = new Standing[racers];
        foreach (ScoreGroup level in levels)
        {
            int above = racers - below - level.Indices.Count;
            for (int line = 0; line < level.Indices.Count; line++) order[level.Indices[line]] = new(above + 1, above + line + 1, racers - below - line);
            below += level.Indices.Count;
        }
        return order;
    }

    /// <summary>
    /// Returns the lane in which each line moves to its new height. The lines of one lane keep their order, so that none moves across
    /// another one. As many lines as possible stay in the first lane. Those that overtake them move aside.
    /// </summary>
    public static int[] AssignLanes(IReadOnlyList<float> from, IReadOnlyList<float> to)
    {
        var lanes = new int[from.Count];
        List<int> left = [.. Enumerable.Range(0, from.Count).OrderByDescending(line => from[line])];
        for (int lane = 0; left.Count > 0; lane++)
            foreach (int line in inOrder(left))
            {
                lanes[line] = lane;
                left.Remove(line);
            }
        return lanes;

        // Returns the largest set of lines that keep their order.
        List<int> inOrder(List<int> lines)
        {
            var ending = new List<List<int>>();
            foreach (int line in lines) ending.Add([.. ending.Where(above => to[above[^1]] >= to[line]).MaxBy(static above => above.Count) ?? [], line]);
            return ending.MaxBy(static run => run.Count)!;
        }
    }

    /// <summary>Returns the height of the first line of each group, the lowest group first. The more groups there are, the lower is the first one.</summary>
    public static int[] GroupHeights(IReadOnlyList<int> sizes)
    {
        var heights = new int[sizes.Count];
        for (int group = 0; group < heights.Length; group++)
            heights[group] = group == 0 ? heights.Length <= 3 ? -30 : heights.Length <= 6 ? -80 : -100
                : heights[group - 1] + LineHeight * sizes[group] + GroupGap;
        return heights;
    }
}
