using Game;

namespace Tests.Race;

public sealed class RaceRewardTests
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
        Assert.Equal(new(expectedPoints, expectedCoins), RaceReward.Calculate(sharedRanks, racerCount, league, entryFee: 100));
}
