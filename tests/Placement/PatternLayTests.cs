using Game;

namespace Tests.Placement;

/// <summary>How a pattern becomes things on a street.</summary>
public sealed class PatternLayTests
{
    private static int[][] Rows(string rows) => [.. rows.Split(" / ").Select(static row => row.Split(' ').Select(int.Parse).ToArray())];

    private static string Lay(int number, string rows, int extra, bool balls = true, bool health = true, bool backwards = false) =>
        string.Join(" ", new Pattern(number, Rows(rows), 10, backwards ? 30 : 20, backwards ? 20 : 30, extra)
            .Cells(balls, health, static (from, _) => from + 2).Select(static cell => $"{cell.Cell}@{cell.Distance}/{cell.Lane}"));

    [Theory]
    [InlineData(6, "101 101 -1 / 20 -1 -1 / -1 10 -1 / -1 -1 607", 0, "101@20/0 20@23/0 10@26/1 607@29/2")] // neighbours are one; spaces are whole
    [InlineData(6, "20 -1 -1 / -1 20 -1", 502, "502@20/0 20@30/1")] // one ball alone
    [InlineData(3, "100 -1 100 / 20 -1 -1", 901, "100@20/0 901@20/1 100@20/2 20@30/0")] // medicine in the first free lane
    [InlineData(14, "100 -1 100 / 20 -1 -1", 902, "100@20/0 100@20/2 902@30/0")] // or only where it is marked
    [InlineData(15, "999 999 -1", 0, "702@20/0 702@20/1")] // a bottle to a lane
    public void Cells_become_things(int number, string rows, int extra, string things) => Assert.Equal(things, Lay(number, rows, extra));

    [Fact]
    public void A_run_without_balls_and_medicine_leaves_the_mark()
    {
        Assert.Equal("20@20/0", Lay(14, "20 -1 -1", 502, balls: false));
        Assert.Equal("20@20/0", Lay(14, "20 -1 -1", 901, health: false));
    }

    [Fact]
    public void Against_the_street_the_rows_come_nearer_to_its_start() =>
        Assert.Equal("100@30/0 607@20/1", Lay(6, "100 -1 -1 / -1 607 -1", 0, backwards: true));
}
