namespace Game;

/// <summary>Racers who are level, by their rows in the roster.</summary>
internal sealed record Tie(int Score, List<int> Rows);

/// <summary>Where a racer stands: his rank (who is level shares it), and his line counted from the top and from the bottom of the list.</summary>
internal readonly record struct Standing(int Rank, int FromTop, int FromBottom);

/// <summary>The order of the racers, and where their lines stand on the screen.</summary>
internal static class Standings
{
    private const int LineHeight = 10, Apart = 25;

    /// <summary>The lowest score first. In a band, scores within so many points are level; 0: only equal ones.</summary>
    public static List<Tie> Group(IReadOnlyList<int> scores, int band = 0)
    {
        List<Tie> levels = [];
        for (int row = 0; row < scores.Count; row++)
        {
            int score = band > 0 ? scores[row] / band * band : scores[row];
            int at = levels.FindIndex(level => level.Score >= score);
            if (at < 0) at = levels.Count;
            if (at == levels.Count || levels[at].Score != score) levels.Insert(at, new(score, []));
            levels[at].Rows.Add(row);
        }
        return levels;
    }

    public static Standing[] Order(List<Tie> levels)
    {
        int racers = levels.Sum(static level => level.Rows.Count), below = 0;
        var order = new Standing[racers];
        foreach (Tie level in levels)
        {
            int above = racers - below - level.Rows.Count;
            for (int line = 0; line < level.Rows.Count; line++) order[level.Rows[line]] = new(above + 1, above + line + 1, racers - below - line);
            below += level.Rows.Count;
        }
        return order;
    }

    /// <summary>
    /// In which lane each line goes to its new height, so that none runs across another: those of one lane keep their order.
    /// As many as can stay in the first one; whoever overtakes them swings out.
    /// </summary>
    public static int[] Lanes(IReadOnlyList<float> from, IReadOnlyList<float> to)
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

        // The most of them that stay one below the other.
        List<int> inOrder(List<int> lines)
        {
            var ending = new List<List<int>>();
            foreach (int line in lines) ending.Add([.. ending.Where(above => to[above[^1]] >= to[line]).MaxBy(static above => above.Count) ?? [], line]);
            return ending.MaxBy(static run => run.Count)!;
        }
    }

    /// <summary>How high the first line of each group stands, the lowest first. The more groups, the lower they begin.</summary>
    public static int[] Heights(IReadOnlyList<int> sizes)
    {
        var heights = new int[sizes.Count];
        for (int group = 0; group < heights.Length; group++)
            heights[group] = group == 0 ? heights.Length <= 3 ? -30 : heights.Length <= 6 ? -80 : -100
                : heights[group - 1] + LineHeight * sizes[group] + Apart;
        return heights;
    }
}
