/*
 * Opens the home screen and the mailbox dialog and checks the mail icon, the status text and the
 * tiles. Web.NetworkOverride plays the server where a reply matters. Longer waits are made by
 * moving SystemTime.Now forward, followed by a few simulated frames or seconds in which the
 * screens can react.
 */
using Engine;
using Game;
using Wire;

namespace Tests.Online;

public sealed class MailboxTests : ScreenGame
{
    private static SceneObject Mailbox => Screens.MailBoxDialog.Object.GetWidget("MasterObj");

    private static SceneObject MailIcon => HomeScreen.Object.GetWidget("mailbox/MailBoxBGImage");

    [Fact]
    public void Home_screen_shows_mail_that_arrived_in_the_meantime()
    {
        // The reply below captures this variable, so assigning it changes what the server answers
        // next. Its length serves as the mail version, which thus changes with the mail: 0, then
        // 12, then 0 again.
        string lifeRequests = "";
        Web.NetworkOverride = (_, form, _) =>
            form.GetValueOrDefault("m") == "3" ? new FriendsReply("", "1", lifeRequests, "", $"{lifeRequests.Length}", "").Serialize() : "";
        OpenHomeScreen();
        StepSeconds(3);
        Assert.False(MailIcon.IsVisible);

        lifeRequests = "\"AAAAAAAAAA\"";
        LeaveHomeScreen(seconds: 30);
        Assert.False(MailIcon.IsVisible); // the last request was made only just now
        // Together with the 30 seconds before, more than 90 seconds have passed since the first
        // request, so coming back asks the server again.
        LeaveHomeScreen(seconds: 60);
        Assert.True(MailIcon.IsVisible);

        lifeRequests = "";
        // The screen is neither hidden nor shown here, so the icon can only change through a
        // request that the open screen makes by itself.
        SystemTime.Now += TimeSpan.FromSeconds(61);
        StepSeconds(21); // the player stays on the home screen
        Assert.False(MailIcon.IsVisible);
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "CONNECTION FAILED")]
    public void Mailbox_says_that_it_is_empty_only_if_the_server_has_answered(bool hasReply, string expectedText)
    {
        Web.NetworkOverride = (_, form, _) =>
        {
            // Null means that the connection is lost, while an empty text would still be an
            // answer.
            if (!hasReply) return null;
            return form.GetValueOrDefault("m") == "3" ? new FriendsReply("", "1", "", "", "1", "").Serialize() : "";
        };
        OpenHomeScreen();
        Screens.MailBoxDialog.Show();
        StepSeconds(1);
        // Exactly one of the two messages may appear: the hint that there is no mail needs an
        // answer, and the failure text needs its absence.
        Assert.Equal((expectedText, hasReply), (Mailbox.GetWidget<Text>("StatusText").Value, Mailbox.GetWidget<Text>("NoNewMsg").IsEnabled));
    }

    [Fact]
    public void Description_in_the_mailbox_leaves_room_for_its_title()
    {
        OpenHomeScreen();
        UnlockLevel(UnlockedFeatures.ChallengesUnlockLevel);
        Screens.MailBoxDialog.Show();
        StepFrames(2);
        SceneObject tile = Mailbox.GetWidget("FriendsListScroll/Contents/DailychallengeTile");
        Text title = tile.GetWidget<Text>("Title"), description = tile.GetWidget<Text>("Desc");
        // Makes sure that the text really wraps. A description of one line could fit below the
        // title even if the layout left too little room for two.
        Assert.True(description.TextSize.Y > 1.5f * title.TextSize.Y, "the description must have two lines");
        // Positions are the centers of the texts and Y grows upwards, so half the height is
        // subtracted for the title's lower edge and added for the description's upper edge.
        float titleBottom = title.AnchoredPosition.Y - title.TextSize.Y / 2;
        Assert.True(titleBottom >= description.AnchoredPosition.Y + description.TextSize.Y / 2, "the title and its description overlap");
    }

    [Fact]
    public void Mailbox_shows_how_long_the_offers_last()
    {
        OpenHomeScreen();
        StartOffers();
        Screens.MailBoxDialog.Show();
        StepFrames(2);
        string GetOffersDescription() => Mailbox.GetWidget<Text>("FriendsListScroll/Contents/OffersTile/Desc").Value;
        Assert.EndsWith(" 01:00:00", GetOffersDescription());
        SystemTime.Now += TimeSpan.FromSeconds(61);
        StepFrames();
        // One hour less 61 seconds is 58 minutes and 59 seconds.
        Assert.EndsWith(" 00:58:59", GetOffersDescription());
    }

    [Theory]
    [InlineData(9, 9)]
    [InlineData(10, 0)] // all have been caught, so the next one is the first robber of a new chase
    public void Mailbox_names_the_next_robber(int caughtRobberCount, int expectedRobberIndex)
    {
        OpenHomeScreen();
        UnlockLevel(6);
        // Catches are counted in order from index 0. After nine of them index 9 is next, and after
        // ten it starts again at 0.
        for (int i = 0; i < caughtRobberCount; i++) Town.Robbers.CountCatch(i);
        Screens.MailBoxDialog.Show();
        StepFrames();
        Assert.EndsWith(
            Town.Robbers.Profiles[expectedRobberIndex].Name, Mailbox.GetWidget<Text>("FriendsListScroll/Contents/ChaseTile/Desc").Value, StringComparison.Ordinal);
    }

    private void LeaveHomeScreen(double seconds)
    {
        Screens.HomeScreen.Hide();
        // The clock moves while the screen is hidden, so showing it again sees the whole absence
        // at once. The second afterwards leaves time for a reply.
        SystemTime.Now += TimeSpan.FromSeconds(seconds);
        Screens.HomeScreen.Show();
        StepSeconds(1);
    }
}
