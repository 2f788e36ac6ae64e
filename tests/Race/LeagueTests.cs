using Game;

namespace Tests.Race;

public sealed class LeagueTests
{
    [Theory]
    [InlineData(8, 0, new[] { 1 }, 100, 150)]
    [InlineData(8, 0, new[] { 4 }, 60, 65)] // 0.6 of the fee is slightly more than 60 in single precision
    [InlineData(8, 0, new[] { 8 }, 5, 0)]
    [InlineData(4, 1, new[] { 2, 3 }, 40, 50)] // racers with equal scores share the reward of their places
    [InlineData(2, 0, new[] { 1, 2 }, 30, 75)]
    [InlineData(3, 0, new[] { 1, 2, 3 }, 35, 75)]
    [InlineData(2, 9, new[] { 1 }, 2500, 150)] // after all leagues have been won, the last one counts
    public void Reward_of_a_race_depends_on_the_rank(int racerCount, int league, int[] sharedRanks, float expectedPoints, float expectedCoins) =>
        Assert.Equal((expectedPoints, expectedCoins), League.CalculateSharedReward(racerCount, league, entryFee: 100, sharedRanks));

    [Theory]
    [InlineData(0, 0, 99, 0, 0, 99)]
    [InlineData(0, 0, 160, 0, 1, 0)] // points beyond the end of a level are lost
    [InlineData(0, 2, 200, 1, 0, 0)]
    [InlineData(8, 49, 198_000, 9, 0, 0)]
    [InlineData(9, 0, 1_000_000, 9, 0, 1_000_000)]
    public void Points_lead_the_player_through_levels_and_leagues(
        int league, int level, int points, int nextLeague, int nextLevel, int remainingPoints) =>
        Assert.Equal(new(nextLeague, nextLevel, remainingPoints), League.AdvanceIfLevelCompleted(new(league, level, points)));

    [Theory]
    [InlineData(0, 0, 30, 30)]
    [InlineData(1, 2, 30, 1030)]
    [InlineData(9, 0, 7, 9_082_707)]
    public void Total_includes_the_points_of_all_finished_levels(int league, int level, int points, int expectedTotal) =>
        Assert.Equal(expectedTotal, League.GetTotalPoints(new(league, level, points)));
}
