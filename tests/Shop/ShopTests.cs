using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Shop;

public sealed class ShopTests : TownGame
{
    private static SceneObject ShopPanel => Screens.ShopScreen.Object;

    private static SceneObject MissingAmountDialog => ShopPanel.GetWidget("NotEnoughAlert");

    private static SceneObject FreeRewardList => ShopPanel.GetWidget("FreeTab_Content/Scroll View/Viewport/Content");

    private static SceneObject GetFreeRewardRow(FreeReward reward) => FreeRewardList.Children[(int)reward];

    private static SceneObject GetUpgradeRow(UpgradeKind upgrade) =>
        ShopPanel.GetWidget("BoostTab_Content/Scroll View/Viewport/Content").Children[(int)upgrade];

    private static void OpenShopFrom(GameScreen previousScreen, ShopTab tab)
    {
        OpenHomeScreen();
        if (previousScreen != GameScreen.Home) Screens.ChangeScreen(previousScreen);
        Screens.ShopScreen.Open(tab);
        StepSeconds(1);
    }

    private static void TapOn(SceneObject widget)
    {
        TapWidget(widget);
        StepFrames();
    }

    [Theory]
    [InlineData("English", 1, "Need 1 KEY")]
    [InlineData("German", 1, "Dir fehlt 1 SCHLÜSSEL")]
    [InlineData("German", 2, "Dir fehlen 2 SCHLÜSSEL")]
    [InlineData("Spanish", 1, "Falta 1 LLAVE")]
    public void Missing_amount_is_in_the_singular_for_a_single_key(string language, int missingKeys, string expectedText)
    {
        Texts.Load(language);
        Assert.Equal(expectedText, Regex.Replace(InsufficientFundsDialog.FormatMissingAmount(Currency.Key, missingKeys), "<.*?>", ""));
    }

    [Fact]
    public void Upgrade_is_paid_applied_and_saved()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 21);
        SetAmount(Currency.Coin, 49999);
        TapOn(GetUpgradeRow(UpgradeKind.Bottles).GetWidget("PriceButton"));
        Assert.Equal(1, Wallet.GetAmount(Currency.Key));
        Assert.Equal(1, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles));
        Assert.Equal(1.2f, Profile.OwnedUpgrades.BottleSpawnWeightFactor);
        Assert.Equal("75", GetUpgradeRow(UpgradeKind.Bottles).GetWidget<Text>("PriceButton/Price").Value);

        StepSeconds(1.5);
        TapOn(GetUpgradeRow(UpgradeKind.Balls).GetWidget("PriceButton"));
        Assert.True(MissingAmountDialog.IsVisible);
        Assert.Contains("> 1 <", MissingAmountDialog.GetWidget<Text>("Heading").Value, StringComparison.Ordinal);
        Assert.Equal(49999, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(0, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Balls));
        StepSeconds(0.5);
        PressKey(Key.Back);
        StepSeconds(1.3);
        Assert.True(ShopPanel.IsVisible && !MissingAmountDialog.IsVisible);

        // If the game is killed now, the upgrade and the remaining key are there at the next start.
        Start.ResetGame();
        Assert.Equal(1, SaveData.Get(Upgrade.All[0].LevelKey, 0));
        Assert.Equal(1, SaveData.Get(Constants.KeyBalanceKey, 0));
    }

    [Theory]
    [InlineData(20, "UI/btn_wide_green")]
    [InlineData(19, "UI/btn_wide_grey")]
    public void Price_button_shows_whether_the_player_can_pay(int keyCount, string expectedPicture)
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, keyCount);
        StepFrames();
        Assert.Same(Content.LoadPicture(expectedPicture), GetUpgradeRow(UpgradeKind.Bottles).GetWidget<Image>("PriceButton").Picture);
    }

    [Theory]
    [InlineData(2, 0.2)] // a double click
    [InlineData(2, 0.7)] // a slow double click
    [InlineData(12, 0.15)] // a trembling finger
    [InlineData(12, 0.3)] // rapid clicks
    public void Unsteady_finger_buys_only_one_upgrade_level(int clickCount, double pauseSeconds)
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 5000);
        ClickOnPriceOfBottles(clickCount, 0.1, pauseSeconds);
        Assert.Equal(5000 - 20, Wallet.GetAmount(Currency.Key));
        Assert.Equal(1, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles));
    }

    [Fact]
    public void Player_who_holds_the_button_for_a_moment_can_buy_one_level_after_the_other()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 5000);
        ClickOnPriceOfBottles(3, 0.25, 0.9);
        Assert.Equal(3, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles));
    }

    private static void ClickOnPriceOfBottles(int clickCount, double secondsHeld, double pauseSeconds)
    {
        Vector2 position = GetUpgradeRow(UpgradeKind.Bottles).GetWidget<Widget>("PriceButton").GetScreenPosition();
        var mouse = new MouseTouch();
        for (int i = 0; i < clickCount; i++)
        {
            mouse.PressButton(position);
            for (double releaseTime = Clock.RealTime + secondsHeld; Clock.RealTime < releaseTime;)
            {
                mouse.MovePointer(position); // as in the window, the frame of the press also reports that the mouse stands still
                StepFrames();
            }
            mouse.ReleaseButton(position);
            StepSeconds(pauseSeconds);
        }
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void Key_that_is_pressed_twice_buys_only_one_upgrade_level(Key key)
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 5000);
        PressKey(Key.Down); // shows the keyboard cursor
        PressKey(Key.Down);
        for (int i = 0; i < 2; i++)
        {
            PressKey(key);
            StepSeconds(0.4);
        }
        Assert.Equal(5000 - 20, Wallet.GetAmount(Currency.Key));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_player_can_buy_two_different_upgrades(bool usesKeys)
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 5000);
        SetAmount(Currency.Coin, 5_000_000);
        if (usesKeys) PressKey(Key.Down); // shows the keyboard cursor
        foreach (UpgradeKind upgrade in (UpgradeKind[])[UpgradeKind.Bottles, UpgradeKind.Balls])
        {
            if (usesKeys) PressKey(Key.Down);
            if (usesKeys) PressKey(Key.Enter);
            else TapOn(GetUpgradeRow(upgrade).GetWidget("PriceButton"));
            StepSeconds(0.25);
        }
        Assert.Equal((1, 1), (Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles), Profile.OwnedUpgrades.GetLevel(UpgradeKind.Balls)));
    }

    [Fact]
    public void Quick_player_can_buy_an_upgrade_right_after_closing_a_dialog()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 0);
        SetAmount(Currency.Coin, 5_000_000);
        TapOn(GetUpgradeRow(UpgradeKind.Bottles).GetWidget("PriceButton"));
        StepSeconds(1.5);
        TapWidget(MissingAmountDialog.GetWidget("LaterBtn"));
        StepSeconds(0.25);
        TapOn(GetUpgradeRow(UpgradeKind.Balls).GetWidget("PriceButton"));
        Assert.Equal(1, Profile.OwnedUpgrades.GetLevel(UpgradeKind.Balls));
    }

    [Theory]
    [InlineData(false)] // from the dialog that suggests upgrades
    [InlineData(true)] // from the dialog about the price of skipping a level
    public void Two_quick_taps_on_a_button_to_the_shop_buy_nothing(bool isSkipDialog)
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 90_000_000);
        SetAmount(Currency.Key, 5000);
        SetAmount(Currency.Life, 5000);
        if (isSkipDialog) Game.StartMissionWithoutDialog(PlainLevel);
        else RunStarter.StartChase();
        Screens.ChangeScreen(GameScreen.GameOver);
        SceneObject dialog = isSkipDialog ? Screens.MissionResultScreen.Object.GetWidget("BGNotEnoughAlert") : Screens.UpgradeSuggestionDialog.Object;
        dialog.IsActive = true;
        StepSeconds(1);
        var buttonPosition = dialog.GetWidget<Widget>(isSkipDialog ? "StoreBtn" : "GameEndByBoost/StoreBtn").GetScreenPosition();
        Tap(buttonPosition);
        Tap(buttonPosition);
        Assert.Equal(90_000_000, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(5000, Wallet.GetAmount(Currency.Key));
        Assert.Equal(5000, Wallet.GetAmount(Currency.Life));
        Assert.True(ShopPanel.IsVisible);
        Assert.Equal(isSkipDialog ? ShopTab.FreeRewards : ShopTab.Upgrades, Screens.ShopScreen.CurrentTab);
    }

    [Fact]
    public void Upgrade_at_its_last_level_has_no_price_button()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.Upgrades);
        SetAmount(Currency.Key, 5000);
        for (int i = 0; i < 7; i++)
        {
            if (GetUpgradeRow(UpgradeKind.Bottles).GetWidget("PriceButton").IsVisible) TapOn(GetUpgradeRow(UpgradeKind.Bottles).GetWidget("PriceButton"));
            StepSeconds(1.1);
        }
        StepSeconds(1);
        Assert.Equal(5000 - 20 - 75 - 150 - 300 - 500, Wallet.GetAmount(Currency.Key));
        Assert.Equal(1f, GetUpgradeRow(UpgradeKind.Bottles).GetWidget<Image>("HeadingFilledImg").FillAmount);
        Assert.False(GetUpgradeRow(UpgradeKind.Bottles).GetWidget("PriceButton").IsActive || GetUpgradeRow(UpgradeKind.Bottles).GetWidget("Heading2").IsActive);
    }

    [Theory]
    [InlineData(GameScreen.Home)]
    [InlineData(GameScreen.Pause)]
    public void Back_key_returns_from_the_shop_to_the_previous_screen(GameScreen previousScreen)
    {
        OpenShopFrom(previousScreen, ShopTab.FreeRewards);
        Assert.True(ShopPanel.IsVisible && FreeRewardList.IsVisible);
        PressKey(Key.Back);
        StepFrames();
        Assert.False(ShopPanel.IsVisible);
        Assert.Equal(previousScreen, Screens.CurrentScreen);
        PanelComponent previousPanel = previousScreen == GameScreen.Home ? Screens.HomeScreen : Screens.PauseDialog;
        Assert.True(previousPanel.IsVisible);
    }

    [Fact]
    public void Back_key_returns_from_the_wheel_to_the_shop_and_then_home()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        TapOn(GetFreeRewardRow(FreeReward.Wheel).GetWidget("PriceButton"));
        Assert.True(Screens.LuckyWheel.IsVisible && !ShopPanel.IsVisible);
        StepSeconds(0.3);
        PressKey(Key.Back);
        StepSeconds(0.3);
        Assert.True(ShopPanel.IsVisible && !Screens.LuckyWheel.IsVisible);
        PressKey(Key.Back);
        StepFrames();
        Assert.True(Screens.HomeScreen.IsVisible && !ShopPanel.IsVisible);
    }

    [Fact]
    public void Waiting_time_for_the_next_video_survives_a_killed_game()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        Adverts.RewardedVideos[^1].RaiseEvent(AdvertEvent.RewardEarned);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        Start.ResetGame();
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        Assert.Equal(coinsBefore, Wallet.GetAmount(Currency.Coin));
        Assert.False(Online.ShopVideo.IsVideoAvailable);
    }

    [Fact]
    public void Open_shop_shows_the_new_reward_for_a_video_when_the_server_changes_it()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://town", "", isLocal: true);
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        Web.NetworkOverride = static (_, _, _) => """{ "shop_video_coins": 70 }""";
        Online.RemoteSettings.RetryAfterFailure();
        StepFrames(3);
        Assert.Equal("Get 70 coins", GetFreeRewardRow(FreeReward.Video).GetWidget<Text>("Heading2").Value);
    }

    [Fact]
    public void Waiting_time_for_other_games_has_the_format_of_the_other_waiting_times()
    {
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        Screens.ShopScreen.FreeRewardRows.PayMoreGamesVisitReward();
        SystemTime.Now += TimeSpan.FromSeconds(30);
        StepFrames();
        Assert.Equal("23:59:30", GetFreeRewardRow(FreeReward.MoreGames).GetWidget<Text>("PriceButton/Label").Value);
    }

    [Theory]
    [InlineData(true, 50, "60:00")]
    [InlineData(false, 0, "01:00")]
    public void Video_pays_coins_only_if_it_is_watched_to_the_end(bool isWatchedToEnd, int expectedCoins, string expectedWaitingTime)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        RecordedAdvert video = Adverts.RewardedVideos[^1];
        video.RaiseEvent(AdvertEvent.Loaded);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        SceneObject row = GetFreeRewardRow(FreeReward.Video);
        StepFrames();
        TapOn(row.GetWidget("PriceButton"));
        Assert.Equal(1, video.ShowCount);
        video.RaiseEvent(AdvertEvent.Opening);
        SystemTime.Now += TimeSpan.FromSeconds(15);
        if (isWatchedToEnd) video.RaiseEvent(AdvertEvent.RewardEarned);
        video.RaiseEvent(AdvertEvent.Closed);
        StepFrames(2);

        Assert.Equal(coinsBefore + expectedCoins, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(isWatchedToEnd, Online.ShopVideo.IsWaitingAfterReward);
        Assert.Equal(expectedWaitingTime, row.GetWidget<Text>("PriceButton/Label").Value);
        Assert.False(Online.ShopVideo.IsVideoAvailable);

        // If the clock is set back by years, the player doesn't have to wait for years.
        SystemTime.Now -= TimeSpan.FromDays(900);
        StepFrames(2);
        SystemTime.Now += TimeSpan.FromMinutes(60);
        StepFrames(2);
        Assert.True(Online.ShopVideo.IsVideoAvailable);
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Keyboard_cursor_stays_in_the_list_after_a_free_video(float windowAspect)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Screen.FitToWindow(windowAspect);
        OpenShopFrom(GameScreen.Home, ShopTab.FreeRewards);
        RecordedAdvert video = Adverts.RewardedVideos[^1];
        video.RaiseEvent(AdvertEvent.Loaded);
        StepSeconds(1);
        foreach (Key key in (Key[])[Key.Down, Key.Enter])
        {
            PressKey(key);
            StepSeconds(0.5);
        }
        Assert.Equal(1, video.ShowCount);
        foreach (AdvertEvent videoEvent in (AdvertEvent[])[AdvertEvent.Opening, AdvertEvent.RewardEarned, AdvertEvent.Closed]) video.RaiseEvent(videoEvent);
        StepSeconds(1);
        PressKey(Key.Enter);
        StepFrames();
        Assert.True(TapDispatcher.LastTouchedButton!.IsInSubtreeOf(FreeRewardList), TapDispatcher.LastTouchedButton.Path);
    }
}
