using Game;

namespace Tests.Race;

public sealed class RacerRankTests
{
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
}
