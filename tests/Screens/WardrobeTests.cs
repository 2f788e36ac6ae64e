using Game;

namespace Tests.Screens;

public sealed class WardrobeTests
{
    [Theory]
    [InlineData("1~0~0~0~0~0~0~0~0~0~0~0~0", "0")]
    [InlineData("1~1~0~0~0", "0 3")]                          // five characters, as it once was
    [InlineData("1~0~0~0~1~0~0~0~0~0~0~0~0", "0 12")]
    [InlineData("0~x~~1", "0 11")]                            // torn
    [InlineData("", "0")]
    public void The_wardrobe_outlives_old_and_broken_lists(string stored, string places)
    {
        int[] owned = Wardrobe.Read(stored);
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, 13).Where(place => owned[place] == 1)));
        Assert.Equal(owned, Wardrobe.Read(Wardrobe.Write(owned)));
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(1, true, 3)]      // once the number of the model was stored
    [InlineData(5, false, 0)]     // somebody else's
    [InlineData(99, false, 0)]
    [InlineData(-1, false, 0)]
    public void Only_who_is_his_runs_for_him(int stored, bool old, int place) => Assert.Equal(place, Wardrobe.Chosen(stored, old, Wardrobe.Read("1~1~0~0~0")));
}
