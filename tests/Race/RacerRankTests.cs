using Game;

namespace Tests.Race;

public sealed class RacerRankTests
{
    // The heights of the racers' lines on the display, before and after.
    [Theory]
    [InlineData("30 20 10", "40 20 0", "0 0 0")]
    [InlineData("30 20 10", "30 10 20", "0 0 1")] // the third racer overtakes the second in a lane of his own
    [InlineData("10 20 30", "30 20 10", "2 1 0")]
    [InlineData("40 30 20 10", "20 10 40 30", "0 0 1 1")] // two racers pass two others together
    public void Lines_that_overtake_each_other_use_separate_lanes(string heightsBefore, string heightsAfter, string expectedLanes) =>
        Assert.Equal(expectedLanes, string.Join(' ', RacerListLayout.AssignOvertakingColumns(ParseNumbers(heightsBefore), ParseNumbers(heightsAfter))));

    private static float[] ParseNumbers(string text) => [.. text.Split(' ').Select(float.Parse)];

    // The ranks and lines are in the same order as the scores. Lines are counted from the bottom of the list.
    [Theory]
    [InlineData(0, new[] { 300, 300, 200, 100 }, new[] { 1, 1, 3, 4 }, new[] { 2, 1, 3, 4 })]
    [InlineData(0, new[] { 200, 100, 200, 100 }, new[] { 1, 3, 1, 3 }, new[] { 2, 4, 1, 3 })]
    [InlineData(5000, new[] { 4999, 0, 5000, 9999, 10000 }, new[] { 4, 4, 2, 2, 1 }, new[] { 5, 4, 3, 2, 1 })]
    [InlineData(0, new[] { 4999, 0, 5000, 9999, 10000 }, new[] { 4, 5, 3, 2, 1 }, new[] { 4, 5, 3, 2, 1 })]
    [InlineData(0, new[] { 7 }, new[] { 1 }, new[] { 1 })]
    public void Racers_with_equal_scores_share_a_rank(int scoreBand, int[] scores, int[] expectedRanks, int[] expectedLines)
    {
        RacerRanks[] ranks = RacerRanks.CalculateForAllRacers(ScoreGroup.GroupRacersByScore(scores, scoreBand));
        Assert.Equal(expectedRanks, ranks.Select(static racer => racer.RankWithTies));
        Assert.Equal(expectedLines, ranks.Select(static racer => racer.UniqueRank));
        Assert.Equal(Enumerable.Range(1, scores.Length), ranks.Select(static racer => racer.PositionInList).Order());
    }

    [Theory]
    [InlineData(new[] { 2, 2 }, new[] { -30, 15 })]
    [InlineData(new[] { 1, 1, 1, 1, 1, 1, 1, 1 }, new[] { -100, -65, -30, 5, 40, 75, 110, 145 })]
    public void Groups_are_placed_above_each_other(int[] groupSizes, int[] expectedHeights) =>
        Assert.Equal(expectedHeights, RacerListLayout.GetGroupYPositions(groupSizes));
}
