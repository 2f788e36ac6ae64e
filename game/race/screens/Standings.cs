namespace Game;

/// <summary>A group of racers with the same score.</summary>
/// <param name="Score">The score. If scores are divided into ranges, the lowest score of the range.</param>
/// <param name="Indices">The indices of the racers in the list of all racers.</param>
internal sealed record ScoreGroup(int Score, List<int> Indices);

/// <summary>A racer's position among all racers, counted in three ways. The best racer always has 1.</summary>
/// <param name="Rank">The rank for rewards and for the display. Racers with the same score have the same one.</param>
/// <param name="LinePosition">
/// The position in the list during the race. Of racers with the same score, the one who entered the room first comes first.
/// </param>
/// <param name="Place">The position in the result. Of racers with the same score, the one who entered the room last comes first.</param>
internal readonly record struct Standing(int Rank, int LinePosition, int Place);

/// <summary>Calculates the order of the racers, and the positions of the lines that show their names on the screen.</summary>
internal static class Standings
{
    private const int LineHeight = 10, GroupGap = 25;

    /// <summary>Groups the racers by score, the lowest score first.</summary>
    /// <param name="scores">The scores of all racers.</param>
    /// <param name="band">If it isn't 0, scores are divided into ranges of this size, and racers in the same range belong to one group.</param>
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

    /// <summary>Returns the standing of each racer. The groups have to be sorted by score, the lowest first.</summary>
    public static Standing[] Order(List<ScoreGroup> levels)
    {
        int racers = levels.Sum(static group => group.Indices.Count), below = 0;
        var order = new Standing[racers];
        foreach (ScoreGroup group in levels)
        {
            int above = racers - below - group.Indices.Count;
            for (int line = 0; line < group.Indices.Count; line++)
                order[group.Indices[line]] = new(Rank: above + 1, LinePosition: above + line + 1, Place: racers - below - line);
            below += group.Indices.Count;
        }
        return order;
    }

    /// <summary>
    /// Returns the column in which each line moves to its new height. The lines in a column keep their order, so that none moves across
    /// another one. As many lines as possible stay in the first column, and the others move aside.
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

        // Returns the largest set of lines that keep their order. Expects the lines from top to bottom.
        List<int> inOrder(List<int> lines)
        {
            var ending = new List<List<int>>();
            foreach (int line in lines) ending.Add([.. ending.Where(above => to[above[^1]] >= to[line]).MaxBy(static above => above.Count) ?? [], line]);
            return ending.MaxBy(static run => run.Count)!;
        }
    }

    /// <summary>
    /// Returns the y position of the first line of each group, the lowest group first. The more groups there are, the lower the first one is placed.
    /// </summary>
    public static int[] GroupHeights(IReadOnlyList<int> sizes)
    {
        if (sizes.Count == 0) return [];

        var heights = new int[sizes.Count];
        heights[0] = sizes.Count switch { <= 3 => -30, <= 6 => -80, _ => -100 };
        for (int group = 1; group < heights.Length; group++) heights[group] = heights[group - 1] + LineHeight * sizes[group] + GroupGap;
        return heights;
    }
}
