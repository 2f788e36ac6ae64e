namespace Game;

/// <summary>Draws the next pattern. Players who have often failed in a mission get easy ones.</summary>
/// <param name="noneOfBottles">
/// Whether the pattern of bottles is left out, because the mission is about bottles and they are placed one by one.
/// </param>
internal sealed class PatternChoice(int[][] about, int[][][] cells, RunKind run, bool noneOfBottles, Draw draw)
{
    private const int MaxRedraws = 10;

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternDetails"/>.</summary>
    public int[][] About => about;

    public bool ExcludesBottles => noneOfBottles;

    /// <param name="shape">The street's <see cref="Path_Shape"/>.</param>
    public int Choose(int shape, bool atStart)
    {
        if (run is { OnMission: true, Failures: > 5 })
        {
            int[] easy = run.Failures > 10 ? Pattern.EasyAfterManyTries : Pattern.EasyPatterns;
            return easy[draw(0, easy.Length)];
        }
        int below = cells.Length - (atStart ? Pattern.ExcludedAtStart : 1), drawn = draw(0, below);
        for (int redraw = 0; redraw < MaxRedraws && !FitsShape(cells[drawn], shape); redraw++) drawn = draw(0, below);
        return drawn == Pattern.BottlePattern && noneOfBottles ? draw(0, 10) : drawn;
    }

    /// <summary>Whether a pattern can be placed on a street of this shape. Vehicles need a straight street.</summary>
    public static bool FitsShape(int[][] rows, int shape) => shape == (int)Path_Shape.PS_Straight
        || !Array.Exists(rows, static row => Array.Exists(row, static cell => cell is >= 400 and < 500));
}
