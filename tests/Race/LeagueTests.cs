using Game;

namespace Tests.Race;

public sealed class LeagueTests
{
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
