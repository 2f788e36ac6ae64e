using Game;

namespace Tests.Screens;

/// <summary>What the screens ask before they show something.</summary>
public sealed class SmallTypesTests
{
    [Theory]
    [InlineData("Ann a", "Anna")]
    [InlineData("O'Neill", "O")]
    [InlineData("'t Hooft", "Guest")]
    [InlineData("  ", "Guest")]
    [InlineData("<b>&~\u0007Bo\u202E", "bBo")]
    [InlineData("ABCDEFGHIJKLMNOPQ", "ABCDEFGHIJKLMNO")]
    [InlineData("ABCDEFGHIJKLMN\U0001F600", "ABCDEFGHIJKLMN")]     // no half a sign
    public void Names_are_fit_for_forms_and_boards(string typed, string name) => Assert.Equal(name, NickName.Cleaned(typed, "Guest"));

    [Theory]
    [InlineData("2.0.0", "1.9.9", true)]
    [InlineData("1.10.0", "1.9.9", true)]
    [InlineData("1.9.9", "1.10.0", false)]
    [InlineData("1.9.9", "1.9.9", false)]
    [InlineData("<html>", "1.0.0", false)]
    [InlineData("9.9", "1.0.0", false)]
    [InlineData("2.0.-1", "1.0.0", false)]
    public void A_newer_version_is_known_by_its_numbers(string known, string installed, bool newer) => Assert.Equal(newer, GameVersion.IsNewer(known, installed));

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

    [Fact]
    public void One_badge_and_one_hand_at_a_time()
    {
        var all = new HomeNews { Missions = true, Chase = true, MultiPlayer = true, DailyChallenge = true, LuckyWheel = true, Offer = true };
        Assert.Equal((Hint.Chase, Hint.Missions), (all.Badge, all.Hand));
        Assert.Equal((Hint.Chase, Hint.Chase), ((all with { Missions = false }).Badge, (all with { Missions = false }).Hand));
        Assert.Equal(Hint.MultiPlayer, (all with { Missions = false, Chase = false }).Hand);
        Assert.Equal(Hint.LuckyWheel, new HomeNews { LuckyWheel = true, Offer = true }.Hand);
        Assert.Equal(Hint.DailyChallenge, new HomeNews { Reminder = HomeNews.Reminds(300), Offer = true }.Hand);
        Assert.Equal((Hint.None, Hint.None), (new HomeNews().Hand, HomeNews.Reminds(77)));
    }
}
