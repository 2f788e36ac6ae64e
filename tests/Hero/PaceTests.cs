using Game;

namespace Tests.Rules;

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

    // The hero's position on a street of length 30, then the distance to an object and its length.
    [Theory]
    [InlineData(1, 20, 0.2f, false)] // the hero has only just entered the street
    [InlineData(26, 20, 0.2f, false)] // the street ends soon
    [InlineData(10, 20, 0.2f, true)]
    [InlineData(10, 8.1f, 0.2f, false)]
    [InlineData(10, -0.9f, 0.2f, false)] // at the hero's feet
    [InlineData(10, -1.2f, 0.2f, true)]
    public void Catch_needs_free_space_on_the_street(float heroDistance, float objectDistance, float objectLength, bool hasSpace) =>
        Assert.Equal(hasSpace, CatchSpace.HasSpaceForCatch(heroDistance, 30, [(objectDistance, objectLength, false), (2, 0.1f, true)]));
}
