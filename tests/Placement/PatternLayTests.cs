using Game;

namespace Tests.Placement;

/// <summary>Checks how a pattern is converted into objects on a street.</summary>
public sealed class PatternLayTests
{
    private static int[][] Rows(string rows) => [.. rows.Split(" / ").Select(static row => row.Split(' ').Select(int.Parse).ToArray())];

    private static string Place(int number, string rows, int extra, bool balls = true, bool health = true, bool backwards = false) =>
        string.Join(" ", new Pattern(number, Rows(rows), 10, backwards ? 30 : 20, backwards ? 20 : 30, extra)
            .GetCells(balls, health, static (from, _) => from + 2).Select(static cell => $"{cell.Cell}@{cell.Distance}/{cell.LaneIndex}"));

    [Theory]
    [InlineData(6, "101 101 -1 / 20 -1 -1 / -1 10 -1 / -1 -1 607", 0, "101@20/0 20@23/0 10@26/1 607@29/2")] // equal neighbours are one object; distances are whole numbers
    [InlineData(6, "20 -1 -1 / -1 20 -1", 502, "502@20/0 20@30/1")] // only one ball
    [InlineData(3, "100 -1 100 / 20 -1 -1", 901, "100@20/0 901@20/1 100@20/2 20@30/0")] // health item in the first free lane
    [InlineData(14, "100 -1 100 / 20 -1 -1", 902, "100@20/0 100@20/2 902@30/0")] // or only in a marked cell
    [InlineData(15, "999 999 -1", 0, "702@20/0 702@20/1")] // one bottle per lane
    public void Pattern_cells_become_objects(int number, string rows, int extra, string things) => Assert.Equal(things, Place(number, rows, extra));

    [Fact]
    public void Marked_cell_stays_in_runs_without_balls_or_health_items()
    {
        Assert.Equal("20@20/0", Place(14, "20 -1 -1", 502, balls: false));
        Assert.Equal("20@20/0", Place(14, "20 -1 -1", 901, health: false));
    }

    [Fact]
    public void Rows_are_placed_in_reverse_on_a_street_that_is_run_backwards() =>
        Assert.Equal("100@30/0 607@20/1", Place(6, "100 -1 -1 / -1 607 -1", 0, backwards: true));
}
