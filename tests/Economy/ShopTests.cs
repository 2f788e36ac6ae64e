/*
 * Drives the shop as a player does: buying upgrades, watching videos, spinning the wheel and
 * leaving with the Back key. OpenShopFrom brings the game to the shop from a chosen screen, and
 * TapOn taps a widget and lets frames pass so that the tap takes effect. Amounts are written
 * straight into the static fields of QEL_Constants after the shop has opened, and the tests read
 * the same fields to see what was paid. Start.ResetGame stands for a killed game, so that what is
 * read after it must come from storage.
 */
using Engine;
using Game;
using Tests.Run;

namespace Tests.Economy;

public sealed class ShopTests : TownGame
{
    private static SceneObject ShopPanel => QEL_GameView.ShopScreenCanvas;

    /// <summary>
    /// The index is the one used for nUpgrade_CurState. The row is looked up on every call, so no
    /// test holds on to an outdated one.
    /// </summary>
    private static SceneObject GetUpgradeRow(int index) => ShopScreenManager.BoostScrollRT.Object.Children[index];

    private static void OpenShopFrom(ScreenModes previousScreen, ShopScreenTab tab)
    {
        OpenHomeScreen();
        HideHomeScreen();
        // The home mode is already set by OpenHomeScreen; another mode has to be set before the
        // shop opens, as the shop returns to it.
        if (previousScreen != ScreenModes.Screen_HomeScreen) QEL_GameView.setScreenMode(previousScreen);
        ShopScreenManager.OpenShop(tab);
        StepSeconds(1);
    }

    private static void TapOn(SceneObject widget)
    {
        TapWidget(widget);
        StepFrames();
    }

    /// <summary>
    /// 21 keys less the price of 20 leave one. The second upgrade costs 50000 coins, so 49999 are
    /// one short and nothing may be taken.
    /// </summary>
    [Fact]
    public void Upgrade_is_paid_applied_and_saved()
    {
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        QEL_Constants.nTotKeysCount = 21;
        QEL_Constants.nTotNoOfCoins = 49999;
        TapOn(GetUpgradeRow(0).GetWidget("PriceButton"));
        Assert.Equal(1, QEL_Constants.nTotKeysCount);
        Assert.Equal(1, QEL_Constants.nUpgrade_CurState[0]);
        Assert.Equal(1.2f, QEL_Constants.Multiplier_Bottle);
        Assert.Equal("75", GetUpgradeRow(0).GetWidget<Text>("PriceButton/Price").Value);

        // Waits so that the next tap is not taken for a quick second one.
        StepSeconds(1.5);
        TapOn(GetUpgradeRow(1).GetWidget("PriceButton"));
        Assert.True(ShopScreenManager.notEnoughAlert.IsVisible);
        // The missing amount stands between two tags in the heading, so the angle brackets keep 1
        // from matching a longer number.
        Assert.Contains("> 1 <", ShopScreenManager.notEnoughAlert_Heading.Value, StringComparison.Ordinal);
        Assert.Equal(49999, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(0, QEL_Constants.nUpgrade_CurState[1]);
        StepSeconds(0.5);
        PressKey(Key.Back);
        StepSeconds(1.3);
        // Back closes only the alert, not the shop beneath it.
        Assert.True(ShopPanel.IsVisible && !ShopScreenManager.notEnoughAlert.IsVisible);

        // If the game is killed now, the upgrade and the remaining key are there at the next start.
        Start.ResetGame();
        Assert.Equal(1, QEL_Preference.getInstance()._Get(QEL_Constants.UpgradeStateKeys[0], 0));
        Assert.Equal(1, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotKeyCount, 0));
    }

    /// <summary>
    /// There are keys enough for several levels, so only the short time of about 0.2 seconds can
    /// stop the second purchase.
    /// </summary>
    [Fact]
    public void Two_quick_taps_buy_only_one_upgrade_level()
    {
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        QEL_Constants.nTotKeysCount = 5000;
        TapOn(GetUpgradeRow(0).GetWidget("PriceButton"));
        StepSeconds(0.2);
        TapOn(GetUpgradeRow(0).GetWidget("PriceButton"));
        Assert.Equal(5000 - 20, QEL_Constants.nTotKeysCount);
        Assert.Equal(1, QEL_Constants.nUpgrade_CurState[0]);
    }

    /// <summary>
    /// The first tap opens the shop, and the second lands on whatever the shop shows at the same
    /// place.
    /// </summary>
    [Theory]
    [InlineData(false)] // from the dialog that suggests upgrades
    [InlineData(true)] // from the dialog about the price of skipping a level
    public void Two_quick_taps_on_a_button_to_the_shop_buy_nothing(bool isSkipDialog)
    {
        OpenHomeScreen();
        // All three currencies are plentiful, so an accidental purchase would succeed and show up
        // in the amounts below.
        QEL_Constants.nTotNoOfCoins = 90_000_000;
        QEL_Constants.nTotKeysCount = 5000;
        Hero.pQEl_LifeCalc.nCurLifeCount = 5000;
        HideHomeScreen();
        Hero.nGameMode = isSkipDialog ? 1 : 0;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        SceneObject dialog = isSkipDialog ? QEL_GameView.MissionEndCanvas.GetWidget("BGNotEnoughAlert") : QEL_GameView.GameEndTypeInappCanvas!;
        dialog.IsActive = true;
        StepSeconds(1);
        // Read once before the taps, because the second must hit the same point even though the
        // dialog is gone.
        var buttonPosition = dialog.GetWidget<Widget>(isSkipDialog ? "StoreBtn" : "GameEndByBoost/StoreBtn").GetScreenPosition();
        Tap(buttonPosition);
        Tap(buttonPosition);
        Assert.Equal(90_000_000, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(5000, QEL_Constants.nTotKeysCount);
        Assert.Equal(5000, Hero.pQEl_LifeCalc.nCurLifeCount);
        Assert.True(ShopPanel.IsVisible);
        Assert.Equal(isSkipDialog ? ShopScreenTab.FREETAB : ShopScreenTab.BOOSTTAB, (ShopScreenTab)ShopScreenManager.currentTab);
    }

    [Fact]
    public void Upgrade_at_its_last_level_has_no_price_button()
    {
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        QEL_Constants.nTotKeysCount = 5000;
        // Five levels can be bought; the two further rounds find no price button. The 0.6 seconds
        // keep the taps from counting as quick ones.
        for (int i = 0; i < 7; i++)
        {
            if (GetUpgradeRow(0).GetWidget("PriceButton").IsVisible) TapOn(GetUpgradeRow(0).GetWidget("PriceButton"));
            StepSeconds(0.6);
        }
        StepSeconds(1);
        // The prices of the five levels add up to 1045 keys, so 3955 remain.
        Assert.Equal(5000 - 20 - 75 - 150 - 300 - 500, QEL_Constants.nTotKeysCount);
        Assert.Equal(1f, GetUpgradeRow(0).GetWidget<Image>("HeadingFilledImg").FillAmount);
        Assert.False(GetUpgradeRow(0).GetWidget("PriceButton").IsActive || GetUpgradeRow(0).GetWidget("Heading2").IsActive);
    }

    [Theory]
    [InlineData(ScreenModes.Screen_HomeScreen, nameof(QEL_GameView.HomeScreenCanvas))]
    [InlineData(ScreenModes.Screen_PauseScreen, nameof(QEL_GameView.PauseAlertCanvas))]
    public void Back_key_returns_from_the_shop_to_the_previous_screen(ScreenModes previousScreen, string panelFieldName)
    {
        OpenShopFrom(previousScreen, ShopScreenTab.FREETAB);
        Assert.True(ShopPanel.IsVisible && ShopScreenManager.freeContent.IsVisible);
        PressKey(Key.Back);
        StepFrames();
        Assert.False(ShopPanel.IsVisible);
        Assert.Equal(previousScreen, QEL_GameView.CurrentScreen);
        // Attributes accept only constants, so the panel comes by the name of its field and is
        // read by reflection; null is passed because the field is static.
        Assert.True(((SceneObject)typeof(QEL_GameView).GetField(panelFieldName)!.GetValue(null)!).IsVisible);
    }

    /// <summary>
    /// The wheel was opened from the shop, so the first Back leads there and only the second leads
    /// home.
    /// </summary>
    [Fact]
    public void Back_key_returns_from_the_wheel_to_the_shop_and_then_home()
    {
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        TapOn(ShopScreenManager.FreeScrollRT.Object.Children[1].GetWidget("PriceButton"));
        Assert.True(QEL_LuckyWheel.isActive() && !ShopPanel.IsVisible);
        StepSeconds(0.3);
        PressKey(Key.Back);
        StepSeconds(0.3);
        Assert.True(ShopPanel.IsVisible && !QEL_LuckyWheel.isActive());
        PressKey(Key.Back);
        StepFrames();
        Assert.True(QEL_GameView.HomeScreenCanvas.IsVisible && !ShopPanel.IsVisible);
    }

    [Fact]
    public void Waiting_time_for_the_next_video_survives_a_killed_game()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        // The reward is raised without a closing event, as if the game were killed while the video
        // is still open.
        Adverts.Videos[^1].RaiseEvent(AdvertEvent.RewardEarned);
        // Read after the reward, so the comparison after the restart shows that the coins were
        // saved as well.
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        Start.ResetGame();
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        Assert.Equal(coinsBefore, QEL_Constants.nTotNoOfCoins);
        Assert.False(ShopScreenManager.bRewardedVideoTimeUpShop);
    }

    /// <summary>
    /// A full video gives 50 coins and a wait of an hour; one that is broken off gives nothing and
    /// a wait of one minute.
    /// </summary>
    [Theory]
    [InlineData(true, 50, "60:00", 1)]
    [InlineData(false, 0, "01:00", 0)]
    public void Video_pays_coins_only_if_it_is_watched_to_the_end(bool isWatchedToEnd, int expectedCoins, string expectedWaitingTime, int expectedWatchCount)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenShopFrom(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        // The latest video is the one requested for the shop just opened.
        RecordedAdvert video = Adverts.Videos[^1];
        video.RaiseEvent(AdvertEvent.Loaded);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        SceneObject row = ShopScreenManager.FreeScrollRT.Object.Children[0];
        StepFrames();
        TapOn(row.GetWidget("PriceButton"));
        Assert.Equal(1, video.ShowCount);
        video.RaiseEvent(AdvertEvent.Opening);
        // The label must still show the full time afterwards, so the wait may not count from the
        // opening of the video.
        SystemTime.Now += TimeSpan.FromSeconds(15);
        if (isWatchedToEnd) video.RaiseEvent(AdvertEvent.RewardEarned);
        video.RaiseEvent(AdvertEvent.Closed);
        StepFrames(2);

        Assert.Equal(coinsBefore + expectedCoins, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(expectedWatchCount, ShopScreenManager.didRewardVideoWatch);
        Assert.Equal(expectedWaitingTime, row.GetWidget<Text>("PriceButton/Label").Value);
        Assert.False(ShopScreenManager.bRewardedVideoTimeUpShop);

        // If the clock is set back by years, the player doesn't have to wait for years.
        SystemTime.Now -= TimeSpan.FromDays(900);
        // These frames let the shop notice the earlier time before the clock moves on. The hour
        // that follows covers the longer of the two waits.
        StepFrames(2);
        SystemTime.Now += TimeSpan.FromMinutes(60);
        StepFrames(2);
        Assert.True(ShopScreenManager.bRewardedVideoTimeUpShop);
    }
}
