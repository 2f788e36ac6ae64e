using Game;

namespace Tests.Levels;

public sealed class MapStarTests : TestGame
{
    [Fact]
    public void Stars_never_decrease_and_a_finished_level_unlocks_the_next()
    {
        var map = new MapAPI();
        Assert.Equal(1, map.getUnlockedLevel());
        Assert.Equal(0, map.getLevelStarDetails(1));
        foreach ((int newStars, int expectedStars) in (ReadOnlySpan<(int, int)>)[(-1, -1), (2, 2), (1, 2), (-1, 2), (3, 3)])
        {
            map.insertLevelStarData(1, newStars);
            Assert.Equal(2, map.getUnlockedLevel());
            Assert.Equal(expectedStars, map.getLevelStarDetails(1));
        }
        map.insertLevelStarData(14, 1);
        map.insertLevelStarData(3, 1);
        Assert.Equal(15, new MapAPI().getUnlockedLevel());
        Assert.Equal(4, QEL_Preference.getInstance()._Get(MapAPI.kCurrentCameraPosIndex, 0));
    }
}
