using Game;

namespace Tests.Hero;

public sealed class PaceTests
{
    [Theory]
    [InlineData(3, 0, 3)]
    [InlineData(3, 5, 3.5f)]
    [InlineData(3, 25, 4)]
    [InlineData(3, -5, 2.65f)]
    [InlineData(3, -25, 2.5f)] // never below the minimum
    public void Remote_speed_factor_of_levels_is_limited(float speed, int percent, float expectedSpeed) =>
        Assert.Equal(expectedSpeed, HeroSpeed.ApplyRemoteDifficulty(speed, percent, minSpeed: 2.5f), 1e-5f);

    [Theory]
    [InlineData(1, 150, 1.3f)]
    [InlineData(1.5f, 300, 1.6f)]
    public void Chase_gets_faster_for_five_minutes(float multiplier, float seconds, float expectedMultiplier) =>
        Assert.Equal(expectedMultiplier, HeroSpeed.CalculateChaseSpeedMultiplier(multiplier, seconds), 1e-5f);
}
