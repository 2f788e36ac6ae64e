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
        Assert.Equal((HomeButton.Chase, HomeButton.Missions), (all.ButtonWithBadge, all.ButtonWithHand));
        Assert.Equal((HomeButton.Chase, HomeButton.Chase), ((all with { Missions = false }).ButtonWithBadge, (all with { Missions = false }).ButtonWithHand));
        Assert.Equal(HomeButton.MultiPlayer, (all with { Missions = false, Chase = false }).ButtonWithHand);
        Assert.Equal(HomeButton.LuckyWheel, new HomeNews { LuckyWheel = true, Offer = true }.ButtonWithHand);
        Assert.Equal(HomeButton.DailyChallenge, new HomeNews { ReminderButton = HomeNews.ButtonForReminder(300), Offer = true }.ButtonWithHand);
        Assert.Equal((HomeButton.None, HomeButton.None), (new HomeNews().ButtonWithHand, HomeNews.ButtonForReminder(77)));
    }
}
