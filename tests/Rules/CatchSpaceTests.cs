using Game;

namespace Tests.Rules;

public sealed class CatchSpaceTests
{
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
