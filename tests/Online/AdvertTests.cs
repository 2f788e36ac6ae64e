using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Wire;
using static Game.Adverts;

namespace Tests.Online;

public sealed class AdvertTests : TownGame
{
    private static Adverts AdvertManager => Online.Adverts;

    private static void OpenHomeScreenWithoutServer()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
    }

    [Theory]
    [InlineData("0 5", false, 5, 3, false, false)]
    [InlineData("1 3 2 1 1 1\n", true, 3, 2, true, true)]
    [InlineData("7", false, 3, 3, false, false)]
    [InlineData("1 99999 -4 0 1 1", true, 1440, 0, true, true)]
    [InlineData("1 4 x 1 1 1", true, 4, 3, false, false)]
    [InlineData("<html> 5 5", true, 3, 3, false, false)]
    public void Advert_settings_of_the_server_are_read_up_to_the_first_error(string settingsText, bool hasStartUpAdvert, int expectedInterval,
        int expectedVideoMinutes, bool explainsRatingPage, bool isConsentRequired)
    {
        OpenHomeScreenWithoutServer();
        AdvertManager.ApplyServerSettings(settingsText);
        Assert.Equal(hasStartUpAdvert ? 1 : 0, Preferences.GetNumber(StartUpAdvertKey, DefaultStartUpAdvertSetting));
        Assert.Equal(expectedInterval, Preferences.GetNumber(InterstitialIntervalKey, DefaultInterstitialIntervalMinutes));
        Assert.Equal(expectedVideoMinutes, SaveData.Get(ScreenConstants.RewardedVideoCooldownMinutesKey, 0));
        Assert.Equal(explainsRatingPage, AdvertManager.ShowsTextBeforeRatingPage);
        Assert.Equal(isConsentRequired, AdvertManager.IsAnalyticsConsentRequired);
    }

    [Fact]
    public void Interstitial_advert_respects_its_interval_and_spares_new_players()
    {
        OpenHomeScreenWithoutServer();
        AdvertManager.ApplyServerSettings("1 2"); // two minutes between two adverts
        Assert.False(AdvertRules.IsAdvertFreePeriodOver());
        SystemTime.Now += TimeSpan.FromSeconds(330);
        Assert.True(AdvertRules.IsAdvertFreePeriodOver());

        Adverts.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
        AdvertManager.ShowInterstitial(false);
        RecordedAdvert firstAdvert = Adverts.Interstitials[^1];
        Assert.Equal(1, firstAdvert.ShowCount);
        firstAdvert.RaiseEvent(AdvertEvent.Closed);
        Assert.True(firstAdvert.IsDestroyed);

        Adverts.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
        SystemTime.Now += TimeSpan.FromMinutes(2);
        AdvertManager.ShowInterstitial(false);
        Assert.Equal(0, Adverts.Interstitials[^1].ShowCount);
        SystemTime.Now += TimeSpan.FromMilliseconds(1);
        AdvertManager.ShowInterstitial(false);
        Assert.Equal(1, Adverts.Interstitials[^1].ShowCount);
    }

    [Theory]
    [InlineData(true, GameScreen.Home, 1)]
    [InlineData(false, GameScreen.Home, 0)]
    [InlineData(true, GameScreen.Revive, 0)] // the player has five seconds to answer the revive dialog
    public void Interstitial_advert_appears_only_after_the_window_was_minimized(bool wasMinimized, GameScreen screen, int expectedShowCount)
    {
        OpenHomeScreenWithoutServer();
        Screens.ChangeScreen(screen);
        AdvertRules.IsAdvertFreePeriodOver();
        SystemTime.Now += TimeSpan.FromHours(1);
        for (int i = 0; i < 2; i++) // the first return after the start shows no advert
        {
            App.NotifyEnteredBackground();
            StepFrames();
            Adverts.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
            App.NotifyEnteredForeground(wasMinimized);
            StepFrames();
        }
        Assert.Equal(expectedShowCount, Adverts.Interstitials.Sum(static advert => advert.ShowCount));
    }

    [Theory]
    [InlineData(3, 0, "00:00")]     // also in the second in which a video ends
    [InlineData(3, 30, "02 : 30")]
    [InlineData(3, 120, "01 : 00")]
    [InlineData(3, 180, "00:00")]
    [InlineData(3, 9999, "00:00")]
    [InlineData(0, 30, "00:00")]    // no waiting time
    public void Revive_dialog_shows_the_waiting_time_for_the_next_video(int intervalMinutes, int elapsedSeconds, string expectedText)
    {
        OpenHomeScreenWithoutServer();
        Online.RewardedVideos.SetCooldownMinutes(intervalMinutes);
        WatchVideo();
        SystemTime.Now += TimeSpan.FromSeconds(elapsedSeconds);
        Assert.Equal(expectedText, Online.RewardedVideos.FormatTimeUntilNextVideo());
        Assert.Equal(expectedText == "00:00", Online.RewardedVideos.CanReviveWithVideo());
    }

    [Fact]
    public void Waiting_time_for_the_next_video_continues_after_a_restart()
    {
        OpenHomeScreenWithoutServer();
        Online.RewardedVideos.SetCooldownMinutes(5);
        WatchVideo();
        CloseGame();
        SystemTime.Now += TimeSpan.FromSeconds(30);
        OpenHomeScreenWithoutServer();
        Assert.Equal("04 : 30", Online.RewardedVideos.FormatTimeUntilNextVideo());
    }

    [Fact]
    public void Saved_times_in_the_future_are_reset()
    {
        double now = CurrentTime.GetSecondsSince2017(), futureTime = now + 1e8;
        foreach (string key in (string[])[ScreenConstants.LastRewardedVideoTimeKey, ScreenConstants.LastShopVideoTimeKey]) SaveData.Set(key, (int)futureTime);
        foreach (string key in (string[])[ScreenConstants.LastMoreGamesPageVisitTimeKey, ScreenConstants.LastActivitySuggestionTimeKey])
            SaveData.Set(key, (float)futureTime);
        OpenHomeScreen();
        Profile.UnlockedFeatures.Chase.MarkAsAnnounced();
        Online.RewardedVideos.FormatTimeUntilNextVideo();
        Online.ShopVideo.FormatTimeUntilNextVideo();
        Online.MoreGamesVisits.FormatTimeUntilVisitReward();
        Screens.Suggestions.SuggestActivity(Run);

        Assert.Equal(now, SaveData.Get(ScreenConstants.LastRewardedVideoTimeKey, 0));
        Assert.Equal(now, SaveData.Get(ScreenConstants.LastShopVideoTimeKey, 0));
        Assert.Equal(now, SaveData.Get(ScreenConstants.LastMoreGamesPageVisitTimeKey, 0f), 64.0);
        Assert.Equal(now, SaveData.Get(ScreenConstants.LastActivitySuggestionTimeKey, 0f), 64.0);
    }

    [Fact]
    public void Video_reward_that_arrives_after_closing_is_still_paid()
    {
        OpenHomeScreenWithoutServer();
        Run.Score.AddPickedUpCoin(40);
        SetAmount(Currency.Coin, 1000);
        Screens.ChangeScreen(GameScreen.GameOver);
        RecordedAdvert video = Adverts.RewardedVideos[^1];
        foreach (AdvertEvent advertEvent in (AdvertEvent[])[AdvertEvent.Loaded, AdvertEvent.Opening, AdvertEvent.Closed, AdvertEvent.RewardEarned])
            video.RaiseEvent(advertEvent);
        StepFrames(2);
        Assert.Equal(1040, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(80, Run.Score.CoinCount);
        Assert.InRange(Online.CoinDoubling.GetShownCoinCount(Run.Score), 40, 45); // counts up to the new number

        Start.ResetGame(); // the game is killed
        Assert.Equal(1040, SaveData.Get(Constants.CoinBalanceKey, 0));
    }

    private static void WatchVideo()
    {
        RecordedAdvert video = Adverts.RewardedVideos[^1];
        foreach (AdvertEvent advertEvent in (AdvertEvent[])[AdvertEvent.Opening, AdvertEvent.RewardEarned, AdvertEvent.Closed]) video.RaiseEvent(advertEvent);
        Adverts.RewardedVideos[^1].RaiseEvent(AdvertEvent.Loaded);
    }

    [Fact]
    public void Video_doubles_the_coins_of_a_run_only_once()
    {
        OpenHomeScreenWithoutServer();
        StartRun();
        Run.SetMission(new() { Type = MissionType.Collection, Target = 100, StarCount = -1 });
        Screens.ChangeScreen(GameScreen.InRun);
        Run.MissionProgress.AddProgressTowardsTarget(40);
        SetAmount(Currency.Coin, 1000);
        Run.Score.SaveScoreAndCoins();
        Screens.ChangeScreen(GameScreen.GameOver);
        Adverts.RewardedVideos[^1].RaiseEvent(AdvertEvent.Loaded);
        StepFrames();
        Vector2 offerPosition = Screens.MissionResultScreen.Object.GetWidget<Widget>("CoinCntWatchVideo/Double").GetScreenPosition();
        Tap(offerPosition);
        Assert.Equal(1, Adverts.RewardedVideos.Sum(static video => video.ShowCount));

        WatchVideo();
        Tap(offerPosition);
        Screens.MissionResultScreen.OpenFreeRewards();
        StepSeconds(1);
        PressKey(Key.Back);
        StepSeconds(1);
        Tap(offerPosition);
        Assert.Equal(GameScreen.GameOver, Screens.CurrentScreen);
        Assert.Equal(1, Adverts.RewardedVideos.Sum(static video => video.ShowCount));
        Assert.Equal(1080, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Video_revives_the_hero_once_in_a_run_and_costs_no_keys()
    {
        OpenHomeScreenWithoutServer();
        StartRun();
        Adverts.RewardedVideos[^1].RaiseEvent(AdvertEvent.Loaded);
        SetAmount(Currency.Key, 5);
        SceneObject videoButton = OpenReviveDialog();
        Assert.True(videoButton.IsVisible);
        TapWidget(videoButton);
        WatchVideo();
        StepSeconds(4);
        Assert.Equal((GameScreen.InRun, false, 5), (Screens.CurrentScreen, Run.IsOver, Wallet.GetAmount(Currency.Key)));

        SystemTime.Now += TimeSpan.FromHours(1); // other videos can be watched again
        Assert.False(OpenReviveDialog().IsVisible);

        static SceneObject OpenReviveDialog()
        {
            Run.Falls.LoseRunByFall(FallAnimation.Down);
            while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
            StepSeconds(0.5);
            return Screens.ReviveOfferDialog.ReviveOfferWidget.GetWidget("WatchVideoBtn");
        }
    }

    [Fact]
    public void Video_watched_during_a_pause_keeps_the_run_silent()
    {
        OpenHomeScreenWithoutServer();
        StartRun();
        Sounds.SetHeartbeatAudible(true);
        SoundInstance heartbeat = SoundInstance.StartedSounds[^1];
        PauseDialogControl.OpenPauseDialog();
        StepSeconds(2);
        WatchVideo();
        StepSeconds(0.5);
        Assert.True(heartbeat.IsPaused);
        Assert.False(Sounds.Music.Source.IsPlaying);

        PauseDialogControl.StartResumeCountdown();
        StepSeconds(4.5);
        Assert.False(heartbeat.IsPaused);
        Assert.True(Sounds.Music.Source.IsPlaying);
    }

    [Fact]
    public void Game_stands_still_while_a_video_covers_the_screen()
    {
        Services.Adverts = new BuiltInAdverts();
        OpenHomeScreenWithoutServer();
        bool? isRewarded = null;
        Online.Adverts.RewardedVideoClosed += hasEarnedReward => isRewarded = hasEarnedReward;
        Online.Adverts.ShowRewardedVideo();
        double timeBefore = Clock.SceneTime;
        StepSeconds(14.9);
        Assert.True(FullScreenCover.IsShown);
        Assert.Equal(timeBefore, Clock.SceneTime);
        Assert.Null(isRewarded);
        Assert.Equal(["film"], SoundInstance.StartedSounds.Where(static sound => sound is { HasEnded: false, IsSilent: false })
            .Select(static sound => sound.Clip.Name));
        Vector2 closeButtonPosition = new(640 - 56, 960 - 56);
        Touch(TouchPhase.Began, closeButtonPosition);
        StepSeconds(0.2);
        Touch(TouchPhase.Ended, closeButtonPosition);
        Assert.False(FullScreenCover.IsShown);
        Assert.True(isRewarded);

        Online.Adverts.ShowRewardedVideo();
        StepSeconds(2);
        Tap(closeButtonPosition);
        Assert.False(FullScreenCover.IsShown);
        Assert.False(isRewarded);

        Online.Adverts.ShowRewardedVideo();
        StepSeconds(2);
        PressKey(Key.Back);
        Assert.False(FullScreenCover.IsShown);
        Assert.False(isRewarded);
        Assert.Equal(GameScreen.Home, Screens.CurrentScreen);
    }

    [Fact]
    public void Picture_that_would_fill_the_memory_is_ignored()
    {
        int[] header = [54, 0, 54, 40, 20_000, 20_000, 1 | 24 << 16, 0, 0, 0, 0, 0, 0];
        byte[] bmpFileWithoutPixels = [.. "BM"u8, .. header.SelectMany(BitConverter.GetBytes)];
        Assert.Null(Picture.Decode("", bmpFileWithoutPixels));
    }

    // The close button of the advert appears where the player has just tapped, for example on the close button of another screen.
    [Fact]
    public void Advert_picture_ignores_the_tap_that_has_opened_it()
    {
        string pictureText = Convert.ToBase64String(File.ReadAllBytes(Path.Combine(Content.FolderPath, "UI/close.png")));
        Web.NetworkOverride = (address, _, _) => address.EndsWith(ServerPaths.TransitionPicture, StringComparison.Ordinal) ? pictureText : null;
        Server.SetCurrent("https://here", "", isLocal: true);
        Services.Adverts = new BuiltInAdverts();
        OpenHomeScreen();
        AdvertRules.IsAdvertFreePeriodOver();
        SystemTime.Now += TimeSpan.FromHours(1);
        StepSeconds(1);
        Vector2 closeButtonPosition = new(640 - 56, 960 - 56);
        Touch(TouchPhase.Began, closeButtonPosition);
        Input.AddTouch(new(0, TouchPhase.Ended, closeButtonPosition, 1));
        Frame.Step(FrameSeconds);
        AdvertManager.ShowInterstitial(false);
        Frame.DrawOverlay();
        Assert.True(FullScreenCover.IsShown);
        StepFrames();
        Assert.True(FullScreenCover.IsShown);
        Tap(closeButtonPosition);
        Assert.False(FullScreenCover.IsShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the game's own local server
    public void Player_is_told_at_once_that_a_remote_server_does_not_answer(bool isLocalServer)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://there", "there", isLocalServer);
        OpenHomeScreen();
        Assert.Equal(!isLocalServer, ToastText == ScreenTexts.ConnectionFailed);
    }

    [Theory]
    [InlineData("{\"shop_video_coins\": 5000}", 1000)]
    [InlineData("{\"shop_video_coins\": \"-3\"}", 0)]
    [InlineData("{\"shop_video_coins\": \"70.9\", \"other\": [1]}", 70)]
    [InlineData("{\"shop_video_coins\": \"many\"}", 50)]
    [InlineData("<html>Sign in to use this network</html>", 50)]
    public void Remote_settings_are_limited_to_valid_values(string response, int expectedCoins)
    {
        Web.NetworkOverride = (address, _, _) => address.EndsWith("/settings", StringComparison.Ordinal) ? response : null;
        Server.SetCurrent("https://here", "", isLocal: true);
        OpenHomeScreen();
        Assert.Equal(expectedCoins, Online.ShopVideo.RewardCoins);
        Assert.Equal(!response.StartsWith('<'), Online.RemoteSettings.AreReceived);
        Screens.RatingRequest.AskAfterMission(6);
        Assert.Equal(Online.RemoteSettings.AreReceived, Screens.RatingRequest.IsRatingDialogPending);
    }
}
