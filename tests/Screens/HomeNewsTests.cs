using Game;

namespace Tests.Screens;

public sealed class HomeNewsTests
{
    [Theory]
    [InlineData("2.0.0", "1.9.9", true)]
    [InlineData("1.10.0", "1.9.9", true)]
    [InlineData("1.9.9", "1.10.0", false)]
    [InlineData("1.9.9", "1.9.9", false)]
    [InlineData("<html>", "1.0.0", false)]
    [InlineData("9.9", "1.0.0", false)]
    [InlineData("2.0.-1", "1.0.0", false)]
    public void Newer_version_is_recognized_by_its_numbers(string known, string installed, bool newer) => Assert.Equal(newer, GameVersion.IsNewer(known, installed));

    [Fact]
    public void Home_screen_shows_one_badge_and_one_hand_at_a_time()
    {
        var all = new HomeNews { Missions = true, Chase = true, MultiPlayer = true, DailyChallenge = true, LuckyWheel = true, Offer = true };
        Assert.Equal((Hint.Chase, Hint.Missions), (all.Badge, all.Hand));
        Assert.Equal((Hint.Chase, Hint.Chase), ((all with { Missions = false }).Badge, (all with { Missions = false }).Hand));
        Assert.Equal(Hint.MultiPlayer, (all with { Missions = false, Chase = false }).Hand);
        Assert.Equal(Hint.LuckyWheel, new HomeNews { LuckyWheel = true, Offer = true }.Hand);
        Assert.Equal(Hint.DailyChallenge, new HomeNews { Reminder = HomeNews.ButtonForReminder(300), Offer = true }.Hand);
        Assert.Equal((Hint.None, Hint.None), (new HomeNews().Hand, HomeNews.ButtonForReminder(77)));
    }
}
