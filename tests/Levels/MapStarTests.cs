using Game;

namespace Tests.Levels;

public sealed class MapStarTests : TestGame
{
    [Fact]
    public void Stars_never_decrease_and_a_finished_level_unlocks_the_next()
    {
        var map = new LevelMap();
        Assert.Equal(1, map.GetUnlockedLevel());
        Assert.Equal(0, map.GetStarCount(1));
        foreach ((int newStars, int expectedStars) in (ReadOnlySpan<(int, int)>)[(-1, -1), (2, 2), (1, 2), (-1, 2), (3, 3)])
        {
            map.StoreStarCount(1, newStars);
            Assert.Equal(2, map.GetUnlockedLevel());
            Assert.Equal(expectedStars, map.GetStarCount(1));
        }
        map.StoreStarCount(14, 1);
        map.StoreStarCount(3, 1);
        Assert.Equal(15, new LevelMap().GetUnlockedLevel());
        Assert.Equal(4, SaveData.Get(LevelMap.ChosenLevelKey, 0));
    }
}
