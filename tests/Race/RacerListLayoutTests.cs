using Game;

namespace Tests.Race;

public sealed class RacerListLayoutTests
{
    // The heights of the racers' lines on the display, before and after.
    [Theory]
    [InlineData("30 20 10", "40 20 0", "0 0 0")]
    [InlineData("30 20 10", "30 10 20", "0 0 1")] // the third racer overtakes the second in a lane of his own
    [InlineData("10 20 30", "30 20 10", "2 1 0")]
    [InlineData("40 30 20 10", "20 10 40 30", "0 0 1 1")] // two racers pass two others together
    public void Lines_that_overtake_each_other_use_separate_lanes(string heightsBefore, string heightsAfter, string expectedLanes) =>
        Assert.Equal(expectedLanes, string.Join(' ', RacerListLayout.AssignOvertakingColumns(ParseNumbers(heightsBefore), ParseNumbers(heightsAfter))));

    [Theory]
    [InlineData(new[] { 2, 2 }, new[] { -30, 15 })]
    [InlineData(new[] { 1, 1, 1, 1, 1, 1, 1, 1 }, new[] { -100, -65, -30, 5, 40, 75, 110, 145 })]
    public void Groups_are_placed_above_each_other(int[] groupSizes, int[] expectedHeights) =>
        Assert.Equal(expectedHeights, RacerListLayout.GetGroupYPositions(groupSizes));

    private static float[] ParseNumbers(string text) => [.. text.Split(' ').Select(float.Parse)];
}
