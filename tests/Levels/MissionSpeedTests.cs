using Game;

namespace Tests.Levels;

public sealed class MissionSpeedTests : TestGame
{
    [Theory]
    [InlineData(0, 0, 0, 0.85f)] // after the lessons, which have no speed factor
    [InlineData(1, 1, 0, 1.07f)]
    [InlineData(1.2f, 0, 0, 1.25f)]
    [InlineData(0.7f, 4, 4, 0.66f)]
    [InlineData(0.7f, 10, 0, 0.65f)]
    public void Speed_of_a_new_level_depends_on_recent_failures(float lastFactor, int failureCount, int previousFailureCount, float expectedFactor) =>
        Assert.Equal(expectedFactor, MissionSpeed.GetSpeedFactorForNextLevel(new() { SpeedFactor = lastFactor, FailedRunCount = failureCount },
            new() { FailedRunCount = previousFailureCount }), 4);

    [Theory]
    [InlineData(3, 1, 1)]
    [InlineData(4, 1, 0.95f)]
    [InlineData(9, 1, 0.75f)]
    [InlineData(12, 0.8f, 0.65f)]
    public void Hero_gets_slower_from_the_fourth_failure_on(int failureCount, float factor, float expectedFactor) =>
        Assert.Equal(expectedFactor, MissionSpeed.GetSpeedFactorAfterFailures(failureCount, factor), 4);
}
