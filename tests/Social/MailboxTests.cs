using Engine;
using Game;
using Wire;

namespace Tests.Social;

public sealed class MailboxTests : ScreenGame
{
    [Fact]
    public void Home_screen_shows_mail_that_arrived_in_the_meantime()
    {
        string asked = "";
        Web.NetworkOverride = (_, form, _) => form.GetValueOrDefault("m") == "3" ? new FriendsReply("", "1", asked, "", $"{asked.Length}", "").Serialize() : "";
        OpenHomeScreen();
        StepSeconds(3);
        Assert.False(Envelope.IsVisible);

        asked = "\"AAAAAAAAAA\"";
        Leave(seconds: 30);
        Assert.False(Envelope.IsVisible); // the last request was made only just now
        Leave(seconds: 60);
        Assert.True(Envelope.IsVisible);

        asked = "";
        Calendar.Now = Calendar.Now.AddSeconds(61);
        StepSeconds(21); // the player stays on the home screen
        Assert.False(Envelope.IsVisible);
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "CONNECTION FAILED")]
    public void Mailbox_says_that_it_is_empty_only_if_the_server_has_answered(bool answers, string state)
    {
        Web.NetworkOverride = (_, form, _) => !answers ? null : form.GetValueOrDefault("m") == "3" ? new FriendsReply("", "1", "", "", "1", "").Serialize() : "";
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        StepSeconds(1);
        var box = QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!;
        Assert.Equal((state, answers), (box.statusText.Value, box.NoNewMsg.IsEnabled));
    }

    private static SceneObject Envelope => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.MailBoxBGImage;

    private void Leave(double seconds)
    {
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        Calendar.Now = Calendar.Now.AddSeconds(seconds);
        QEL_GameView.HomeScreenCanvas.IsActive = true;
        StepSeconds(1);
    }
}
