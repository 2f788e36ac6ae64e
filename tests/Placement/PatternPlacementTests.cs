using Game;

namespace Tests.Placement;

/// <summary>Checks how a pattern is converted into objects on a street.</summary>
public sealed class PatternPlacementTests
{
    private static int[][] ParseRows(string rows) => [.. rows.Split(" / ").Select(static row => row.Split(' ').Select(int.Parse).ToArray())];

    private static string PlacePattern(
        int patternNumber, string rowsText, int extraObjectId, bool hasBalls = true, bool hasHealthItems = true, bool isReversed = false) =>
        string.Join(" ", new ObstaclePattern(0, patternNumber, ParseRows(rowsText), 10, isReversed ? 30 : 20, isReversed ? 20 : 30, extraObjectId)
            .GetCells(hasBalls, hasHealthItems, static (minimum, _) => minimum + 2).Select(static cell => $"{cell.Cell}@{cell.Distance}/{cell.LaneIndex}"));

    [Theory]
    [InlineData(6, "101 101 -1 / 20 -1 -1 / -1 10 -1 / -1 -1 607", 0, "101@20/0 20@23/0 10@26/1 607@29/2")] // equal neighbours are one object; distances are whole numbers
    [InlineData(6, "20 -1 -1 / -1 20 -1", 502, "502@20/0 20@30/1")] // only one ball
    [InlineData(3, "100 -1 100 / 20 -1 -1", 901, "100@20/0 901@20/1 100@20/2 20@30/0")] // health item in the first free lane
    [InlineData(14, "100 -1 100 / 20 -1 -1", 902, "100@20/0 100@20/2 902@30/0")] // or only in a marked cell
    [InlineData(15, "999 999 -1", 0, "702@20/0 702@20/1")] // one bottle per lane
    public void Pattern_cells_become_objects(int patternNumber, string rowsText, int extraObjectId, string expectedObjects) =>
        Assert.Equal(expectedObjects, PlacePattern(patternNumber, rowsText, extraObjectId));

    [Fact]
    public void Pickup_cell_stays_unchanged_in_runs_without_balls_or_health_items()
    {
        Assert.Equal("20@20/0", PlacePattern(14, "20 -1 -1", 502, hasBalls: false));
        Assert.Equal("20@20/0", PlacePattern(14, "20 -1 -1", 901, hasHealthItems: false));
    }

    [Fact]
    public void Rows_are_placed_in_reverse_on_a_street_that_is_run_backwards() =>
        Assert.Equal("100@30/0 607@20/1", PlacePattern(6, "100 -1 -1 / -1 607 -1", 0, isReversed: true));
}
