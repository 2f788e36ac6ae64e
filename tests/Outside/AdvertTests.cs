using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Arrow = Engine.Key;

namespace Tests.Outside;

public sealed class AdvertTests : TownGame
{
    private static QEL_AdManager Adverts => QEL_GameView.pAds;

    private static RecordedAdverts Service => (RecordedAdverts)Services.Adverts;

    private static void Begin()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
    }

    [Theory]
    [InlineData("0 5", 0, 5, 3, 0, 0)]
    [InlineData("1 3 2 1 1 1\n", 1, 3, 2, 1, 1)]
    [InlineData("7", 7, 3, 3, 0, 0)]
    [InlineData("1 99999 -4 0 1 1", 1, 1440, 0, 1, 1)]
    [InlineData("1 4 x 1 1 1", 1, 4, 3, 0, 0)]
    [InlineData("<html> 5 5", 1, 3, 3, 0, 0)]
    public void Advert_settings_of_the_server_are_read_up_to_the_first_error(string text, int atStart, int apart, int videoMinutes, int stars, int consent)
    {
        Begin();
        Adverts.ApplySettings(text);
        Assert.Equal((atStart, apart, videoMinutes, stars, consent),
            (Adverts.startupAd, Adverts.interShowIntervel, QEL_Constants.REWARD_VIDEO_TOTAL_TIME, Adverts.rateITVal, Adverts.php_canShowGDPR));
    }

    [Fact]
    public void Interstitial_advert_respects_its_interval_and_spares_new_players()
    {
        Begin();
        Assert.False(QEL_GameView.CanIgnoreAdOnFirstInstall());
        Calendar.Now += TimeSpan.FromSeconds(330);
        Assert.True(QEL_GameView.CanIgnoreAdOnFirstInstall());

        Service.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
        Adverts.ShowInterstitial(false);
        RecordedAdvert first = Service.Interstitials[^1];
        Assert.Equal(1, first.ShowCount);
        first.RaiseEvent(AdvertEvent.Closed);
        Assert.True(first.IsDestroyed);

        Service.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
        Calendar.Now += TimeSpan.FromMinutes(3);
        Adverts.ShowInterstitial(false);
        Assert.Equal(0, Service.Interstitials[^1].ShowCount);
        Calendar.Now += TimeSpan.FromMilliseconds(1);
        Adverts.ShowInterstitial(false);
        Assert.Equal(1, Service.Interstitials[^1].ShowCount);
    }

    [Theory]
    [InlineData(true, ScreenModes.Screen_HomeScreen, 1)]
    [InlineData(false, ScreenModes.Screen_HomeScreen, 0)]
    [InlineData(true, ScreenModes.Screen_SurviveScreen, 0)] // the player has five seconds to answer the revive dialog
    public void Interstitial_advert_appears_only_after_the_window_was_minimized(bool small, ScreenModes screen, int shows)
    {
        Begin();
        QEL_GameView.setScreenMode(screen);
        QEL_GameView.CanIgnoreAdOnFirstInstall();
        Calendar.Now += TimeSpan.FromHours(1);
        for (int i = 0; i < 2; i++) // the first return after the start shows no advert
        {
            App.NotifyBackground();
            Step();
            Service.Interstitials[^1].RaiseEvent(AdvertEvent.Loaded);
            App.NotifyForeground(small);
            Step();
        }
        Assert.Equal(shows, Service.Interstitials.Sum(static picture => picture.ShowCount));
    }

    [Theory]
    [InlineData(3, 0, "00:00")]     // also in the second in which a video ends
    [InlineData(3, 30, "02 : 30")]
    [InlineData(3, 120, "01 : 00")]
    [InlineData(3, 180, "00:00")]
    [InlineData(3, 9999, "00:00")]
    [InlineData(0, 30, "00:00")]    // no waiting time
    public void Revive_dialog_shows_the_waiting_time_for_the_next_video(int minutes, int seconds, string text)
    {
        Begin();
        QEL_GameView.setRewardVideoTimeFromPhp(minutes);
        QEL_GameView.dRewardedVideoLastShowIntervelSec = QEL_GameView.currentTimeSecs() - seconds;
        Assert.Equal((text, text == "00:00"), (QEL_GameView.getRewardedVideoTimeIntervel(), QEL_GameView.bRewardedVideoTimeUp));
    }

    [Fact]
    public void Saved_times_in_the_future_are_reset()
    {
        OpenHomeScreen();
        double ahead = QEL_GameView.currentTimeSecs() + 1e8;
        QEL_GameView.dRewardedVideoLastShowIntervelSec = QEL_GameView.dRewardedVideoLastShowIntervelSecShop = ahead;
        QEL_GameView.dMoregamesLastShownIntervalTimeSec = QEL_GameView.GOAlertLastShownTime = ahead;
        (Hero.nChaseUnlockAlert, Hero.nMissionID) = (1, 11);
        QEL_GameView.getRewardedVideoTimeIntervel();
        QEL_GameView.ShopScreenCanvas.Get<ShopScreenManager>()!.getRewardedVideoTimeIntervelInShop();
        QEL_GameView.getMoreGamesIntervalinFreeTab();
        MissionEndManager.ChooseAndShowGameOverAlert();

        QEL_Preference files = QEL_Preference.getInstance();
        double now = QEL_GameView.currentTimeSecs();
        Assert.Equal((now, now), (files._Get(QEL_Constants.playerPref_RewardedVideoLastShow, 0), files._Get(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0)));
        Assert.Equal(now, files._Get(QEL_Constants.playerPref_MoregamesLastShow, 0f), 64.0);
        Assert.Equal(now, files._Get(QEL_Constants.playerPref_GOAlertsLastShow, 0f), 64.0);
    }

    [Fact]
    public void Video_reward_that_arrives_after_closing_is_still_paid()
    {
        Begin();
        (QEL_Constants.nNoOfCollectedCoins, QEL_Constants.nTotNoOfCoins) = (40, 1000);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        RecordedAdvert video = Service.Videos[^1];
        foreach (AdvertEvent news in (AdvertEvent[])[AdvertEvent.Loaded, AdvertEvent.Opening, AdvertEvent.Closed, AdvertEvent.RewardEarned]) video.RaiseEvent(news);
        Step(2);
        Assert.Equal((1040, 80, 40f), (QEL_Constants.nTotNoOfCoins, QEL_Constants.nNoOfCollectedCoins, QEL_GameView.fCoinWatchVideoPrevVal));
    }

    private static void Watch()
    {
        RecordedAdvert video = Service.Videos[^1];
        foreach (AdvertEvent news in (AdvertEvent[])[AdvertEvent.Opening, AdvertEvent.RewardEarned, AdvertEvent.Closed]) video.RaiseEvent(news);
        Service.Videos[^1].RaiseEvent(AdvertEvent.Loaded);
    }

    [Fact]
    public void Video_doubles_the_coins_of_a_run_only_once()
    {
        Begin();
        StartRun();
        Hero.pMissionData = new() { nMissionType = (int)MissionTypes.MT_Collection, nTargetCount = 100, nLevelStarCount = -1 };
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        (Hero.nCollectedItemCount, QEL_Constants.nTotNoOfCoins) = (40, 1000);
        Hero.HighScore_calc();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        Service.Videos[^1].RaiseEvent(AdvertEvent.Loaded);
        Step();
        Vector2 offer = QEL_GameView.MissionEndCanvas.GetWidget<Widget>("CoinCntWatchVideo/Double").GetScreenPosition();
        Tap(offer);
        Assert.Equal(1, Service.Videos.Sum(static video => video.ShowCount));

        Watch();
        Tap(offer);
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.StoreSkipNotEnoughAlert();
        StepSeconds(1);
        Key(Arrow.Back);
        StepSeconds(1);
        Tap(offer);
        Assert.Equal((ScreenModes.Screen_GameOverScreen, 1, 1080), (QEL_GameView.CurrentScreen, Service.Videos.Sum(static video => video.ShowCount), QEL_Constants.nTotNoOfCoins));
    }

    [Fact]
    public void Video_watched_during_a_pause_keeps_the_run_silent()
    {
        Begin();
        StartRun();
        SoundSource heart = Hero._AudioSource3;
        (heart.Clip, heart.Loops) = (Hero._AudioClips[0], true);
        heart.Play();
        QEL_GameView.OpenPauseDialog();
        StepSeconds(2);
        Watch();
        StepSeconds(0.5);
        Assert.False(heart.IsPlaying || Hero._AudioSource.IsPlaying);

        QEL_GameView.ResumeButtonEvents();
        StepSeconds(4.5);
        Assert.True(Hero._AudioSource.IsPlaying);
    }

    [Fact]
    public void Game_stands_still_while_a_video_covers_the_screen()
    {
        Begin();
        Services.Adverts = new BuiltInAdverts();
        QEL_GameView.pAds = new("", "", null, 0);
        bool? paid = null;
        QEL_GameView.pAds.setRewardedVideoAdDelegate(null, earned => paid = earned);
        QEL_GameView.pAds.RequestRewardBasedVideo();
        Step();
        QEL_GameView.pAds.ShowRewardBasedVideo();
        double now = Clock.SceneTime;
        StepSeconds(14.9);
        Assert.Equal((true, now, null), (FullScreenCover.IsShown, Clock.SceneTime, paid));
        Assert.Equal(["film"], SoundInstance.StartedSounds.Where(static s => s is { HasEnded: false, IsSilent: false }).Select(static s => s.Clip.Name));
        Vector2 cross = new(640 - 56, 960 - 56);
        Input.AddTouch(new(0, TouchPhase.Began, cross, 1));
        StepSeconds(0.2);
        Input.AddTouch(new(0, TouchPhase.Ended, cross, 1));
        Step();
        Assert.Equal((false, true), (FullScreenCover.IsShown, paid));

        QEL_GameView.pAds.ShowRewardBasedVideo();
        StepSeconds(2);
        Tap(cross);
        Assert.Equal((false, false), (FullScreenCover.IsShown, paid));

        QEL_GameView.pAds.ShowRewardBasedVideo();
        StepSeconds(2);
        Key(Arrow.Back);
        Assert.Equal((false, false, (int)ScreenModes.Screen_HomeScreen), (FullScreenCover.IsShown, paid, QEL_GameView.nScreenMode));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the game's own local server
    public void Player_is_told_at_once_that_a_remote_server_does_not_answer(bool own)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://there", "there", own);
        OpenHomeScreen();
        Assert.Equal(!own, QEL_GameView.Tst_Text.Value == QEL_Constants.ConnectionFailed);
    }

    [Theory]
    [InlineData("{\"shop_video_coins\": 5000}", 1000)]
    [InlineData("{\"shop_video_coins\": \"-3\"}", 0)]
    [InlineData("{\"shop_video_coins\": \"70.9\", \"other\": [1]}", 70)]
    [InlineData("{\"shop_video_coins\": \"many\"}", 50)]
    [InlineData("<html>Sign in to use this network</html>", 50)]
    public void Remote_settings_are_limited_to_valid_values(string answer, int coins)
    {
        Web.NetworkOverride = (address, _, _) => address.EndsWith("/settings", StringComparison.Ordinal) ? answer : null;
        Server.SetCurrent("https://here", "", isLocal: true);
        OpenHomeScreen();
        Assert.Equal(coins, QEL_GameView.VideoRewardCoins);
        Assert.Equal(!answer.StartsWith('<'), QEL_GameView.firebaseFetched);
        Assert.Equal(answer.StartsWith('<') ? "" : "6 10", string.Join(' ', QEL_GameView.rateitLevels.Select(l => l.ToString(CultureInfo.InvariantCulture))));
    }
}
