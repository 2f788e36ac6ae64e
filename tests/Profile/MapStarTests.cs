using Game;

namespace Tests.Profile;

public sealed class MapStarTests : TestGame
{
    [Fact]
    public void Stars_never_decrease_and_a_finished_level_unlocks_the_next()
    {
        var progress = new MapProgress();
        Assert.Equal(1, progress.HighestUnlockedLevel);
        Assert.Equal(0, progress.GetStarCount(1));
        foreach ((int newStars, int expectedStars) in (ReadOnlySpan<(int, int)>)[(-1, -1), (2, 2), (1, 2), (-1, 2), (3, 3)])
        {
            progress.StoreStarCount(1, newStars);
            Assert.Equal(2, progress.HighestUnlockedLevel);
            Assert.Equal(expectedStars, progress.GetStarCount(1));
        }
        progress.StoreStarCount(14, 1);
        progress.StoreStarCount(3, 1);
        Assert.Equal(15, new MapProgress().HighestUnlockedLevel);
        Assert.Equal(4, progress.LastChosenLevel);
    }
}
