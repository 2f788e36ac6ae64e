namespace Game;

/// <summary>Chooses the next pattern at random. Players who have often failed in a mission get easy ones.</summary>
/// <param name="about">The parameters of each pattern, in the order of <see cref="PatternDetails"/>.</param>
/// <param name="cells">The rows of each pattern, and in each row the cells from left to right.</param>
/// <param name="noneOfBottles">
/// Whether the pattern with bottles is never chosen. If a mission asks for bottles, they are placed one by one.
/// </param>
internal sealed class PatternChoice(int[][] about, int[][][] cells, RunKind run, bool noneOfBottles, Draw draw)
{
    private const int MaxRedraws = 10;

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternDetails"/>.</summary>
    public int[][] About => about;

    public bool ExcludesBottles => noneOfBottles;

    /// <summary>Returns the number of a pattern for a street.</summary>
    /// <param name="shape">The street's <see cref="Path_Shape"/>.</param>
    /// <param name="atStart">Whether the run begins on this street.</param>
    public int Choose(int shape, bool atStart)
    {
        if (run is { OnMission: true, Failures: > 5 })
        {
            int[] easy = run.Failures > 10 ? Pattern.EasyAfterManyTries : Pattern.EasyPatterns;
            return easy[draw(0, easy.Length)];
        }
        int count = cells.Length - (atStart ? Pattern.ExcludedAtStart : 1);
        int number = draw(0, count);
        for (int retry = 0; retry < MaxRedraws && !FitsShape(cells[number], shape); retry++)
            number = draw(0, count);
        return number == Pattern.BottlePattern && noneOfBottles ? draw(0, 10) : number;
    }

    /// <summary>Whether a pattern can be placed on a street of this shape. Vehicles need a straight street.</summary>
    public static bool FitsShape(int[][] rows, int shape) => shape == (int)Path_Shape.PS_Straight
        || !Array.Exists(rows, static row => Array.Exists(row, static cell => cell is >= 400 and < 500));
}
