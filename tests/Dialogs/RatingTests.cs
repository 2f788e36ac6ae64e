using Engine;
using Game;

namespace Tests.Dialogs;

/// <summary>Tests the request for a rating, and the feedback after a low one.</summary>
public sealed class RatingTests : ScreenGame
{
    [Fact]
    public void Rating_is_requested_at_set_levels_then_every_few_days_until_it_is_given()
    {
        OpenHomeScreen();
        SetRemoteSetting("rateit_levels", "6~10");
        Screens.RatingRequest.ApplyRemoteSettings(Online.RemoteSettings);
        bool IsRatingRequestedAfter(int level, double elapsedDays)
        {
            SystemTime.Now += TimeSpan.FromDays(elapsedDays);
            Screens.RatingRequest.AskAfterMission(level);
            StepSeconds(2);
            bool isRequested = Screens.RatingDialog.IsVisible;
            StepSeconds(0.5);
            if (isRequested) PressKey(Key.Back);
            Assert.False(Screens.RatingDialog.IsVisible || Screens.RatingRequest.IsRatingDialogPending);
            return isRequested;
        }
        Assert.False(IsRatingRequestedAfter(5, 9));
        Assert.True(IsRatingRequestedAfter(6, 0));
        Assert.False(IsRatingRequestedAfter(6, 1.9));
        Assert.True(IsRatingRequestedAfter(10, 0));
        Assert.False(IsRatingRequestedAfter(10, 1.9));
        Assert.True(IsRatingRequestedAfter(11, 0.2));
        Assert.False(IsRatingRequestedAfter(12, -700));
        Assert.True(IsRatingRequestedAfter(12, 2.1));
        Assert.False(IsRatingRequestedAfter(13, 6.9));
        Assert.True(IsRatingRequestedAfter(13, 0.2));

        Screens.RatingRequest.AskForRating();
        StepSeconds(2.5);
        TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/4"));
        PressKey(Key.Back);
        Assert.False(IsRatingRequestedAfter(14, 30));
    }

    [Fact]
    public void Dialog_for_a_rating_stays_open_if_the_player_corrects_five_stars()
    {
        OpenHomeScreen();
        Screens.RatingRequest.AskForRating();
        StepSeconds(2.5);
        TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/5"));
        TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/2"));
        StepSeconds(3);
        Assert.True(Screens.RatingDialog.IsVisible);
    }

    [Theory]
    [InlineData("English", "Thanks for playing Pelloran")]
    [InlineData("Japanese", "Pelloranをプレイしてくれてありがとう")]
    public void Thanks_contain_the_name_of_the_game_where_the_language_needs_it(string language, string expectedThanks)
    {
        Device.LanguageName = language;
        OpenHomeScreen();
        Screens.RatingRequest.AskForRating();
        StepSeconds(2.5);
        TapWidget(Screens.RatingDialog.Object.GetWidget("AskRateItBg/5"));
        Assert.Equal(expectedThanks, Screens.RatingDialog.Object.GetWidget<Text>("AskRateItBg/ThanksForFeedback").Value);
    }

    [Theory]
    [InlineData("support@localhost", ": play.example.org")] // built without a support address
    [InlineData("help@example.org", ": help@example.org")]
    public void Feedback_after_a_low_rating_arrives_unchanged_and_is_kept_until_the_server_has_accepted_it(string supportAddress, string expectedRecipient)
    {
        const string feedback = "More dogs & cats + 50% #1?\nThanks";
        var postedTexts = new List<string>();
        bool isServerReachable = false;
        Web.NetworkOverride = (address, form, _) =>
        {
            if (form.TryGetValue("fdbk", out string? text)) postedTexts.Add(text);
            return isServerReachable ? "" : null;
        };
        Server.SetCurrent("https://here", "", isLocal: true);
        OpenHomeScreen();
        Screens.RatingRequest.AskForRating();
        StepSeconds(2.5);
        SceneObject dialog = Screens.RatingDialog.Object;
        TapWidget(dialog.GetWidget("AskRateItBg/2"));
        Assert.False(dialog.GetWidget("AskRateItBg/Feedback").IsVisible, "feedback can be written though nobody would receive it");

        Screens.RatingRequest.SupportEmailAddress = supportAddress;
        Server.SetCurrent("https://0123abcd@play.example.org:4711", "", isLocal: false);
        TapWidget(dialog.GetWidget("AskRateItBg/2"));
        TapWidget(dialog.GetWidget("AskRateItBg/Feedback"));
        StepSeconds(0.5);
        Assert.Equal(expectedRecipient, dialog.GetWidget<Text>("FeedBackView/Support@").Value);
        TapWidget(dialog.GetWidget("FeedBackView/SendBtn"));
        Assert.True(dialog.IsVisible && postedTexts.Count == 0, "empty feedback must not be sent");

        dialog.Get<RatingDialog>()!.FeedbackInput.Value = feedback;
        TapWidget(dialog.GetWidget("FeedBackView/SendBtn"));
        StepSeconds(0.2);
        Assert.Equal((true, "Sending failed"), (dialog.IsVisible, ToastText));
        string[] mailLinks = [.. Links.OpenedAddresses];

        isServerReachable = true;
        postedTexts.Clear();
        TapWidget(dialog.GetWidget("FeedBackView/SendBtn"));
        StepSeconds(0.2);
        Assert.Equal((false, "Sent"), (dialog.IsVisible, ToastText));
        Assert.Equal(feedback, Uri.UnescapeDataString(Assert.Single(postedTexts)));
        if (supportAddress.EndsWith("@localhost", StringComparison.Ordinal))
        {
            Assert.Empty(mailLinks);
            return;
        }
        string mailLink = Assert.Single(mailLinks);
        Assert.Contains(Uri.EscapeDataString(feedback), mailLink, StringComparison.Ordinal);
        Assert.Contains("2%20Star", mailLink, StringComparison.Ordinal);
    }
}
