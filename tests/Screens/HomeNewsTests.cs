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
    public void Newer_version_is_recognized_by_its_numbers(string latestVersion, string installedVersion, bool isNewer) =>
        Assert.Equal(isNewer, GameVersion.IsNewer(latestVersion, installedVersion));

    [Fact]
    public void Home_screen_shows_one_badge_and_one_hand_at_a_time()
    {
        var news = new HomeScreenNews { AreMissionsNew = true, IsChaseMarkedAsNew = true, AreRacesNew = true, AreDailyChallengesNew = true, IsLuckyWheelNew = true, AreOffersNew = true };
        Assert.Equal((HomeButton.Chase, HomeButton.Missions), (news.ButtonWithBadge, news.ButtonWithHand));
        Assert.Equal((HomeButton.Chase, HomeButton.Chase),
            ((news with { AreMissionsNew = false }).ButtonWithBadge, (news with { AreMissionsNew = false }).ButtonWithHand));
        Assert.Equal(HomeButton.Races, (news with { AreMissionsNew = false, IsChaseMarkedAsNew = false }).ButtonWithHand);
        Assert.Equal(HomeButton.LuckyWheel, new HomeScreenNews { IsLuckyWheelNew = true, AreOffersNew = true }.ButtonWithHand);
        Assert.Equal(HomeButton.DailyChallenges,
            new HomeScreenNews { ReminderButton = HomeScreenNews.GetButtonForReminder(300), AreOffersNew = true }.ButtonWithHand);
        Assert.Equal((HomeButton.None, HomeButton.None), (new HomeScreenNews().ButtonWithHand, HomeScreenNews.GetButtonForReminder(77)));
    }
}
