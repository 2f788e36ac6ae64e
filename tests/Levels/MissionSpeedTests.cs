using Game;

namespace Tests.Levels;

public sealed class MissionSpeedTests : TestGame
{
    [Theory]
    [InlineData(0, 0, 0, 0.85f)] // after the lessons, which have no factor
    [InlineData(1, 1, 0, 1.07f)]
    [InlineData(1.2f, 0, 0, 1.25f)]
    [InlineData(0.7f, 4, 4, 0.66f)]
    [InlineData(0.7f, 10, 0, 0.65f)]
    public void A_new_level_is_as_fast_as_the_last_ones_went_well(float last, int failed, int failedBefore, float expected) =>
        Assert.Equal(expected, MissionSpeed.Next(new() { spdFactor = last, nRetryCount = failed }, new() { nRetryCount = failedBefore }), 4);

    [Theory]
    [InlineData(3, 1, 1)]
    [InlineData(4, 1, 0.95f)]
    [InlineData(9, 1, 0.75f)]
    [InlineData(12, 0.8f, 0.65f)]
    public void From_the_fourth_failure_on_he_gets_slower(int failed, float factor, float expected) =>
        Assert.Equal(expected, MissionSpeed.AfterFailures(failed, factor), 4);
}
