using Engine;
using Game;
using Tests.Run;
using Arrow = Engine.Key;

namespace Tests.Economy;

public sealed class ShopTests : TownGame
{
    private static SceneObject Shop => QEL_GameView.ShopScreenCanvas;

    private static SceneObject Row(int number) => ShopScreenManager.BoostScrollRT.Object.Children[number];

    private static void Enter(ScreenModes from, ShopScreenTab tab)
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        if (from != ScreenModes.Screen_HomeScreen) QEL_GameView.setScreenMode(from);
        ShopScreenManager.OpenShop(tab);
        StepSeconds(1);
    }

    private static void TapOn(SceneObject widget)
    {
        Tap(widget.Get<Widget>()!.GetScreenPosition());
        Step();
    }

    [Fact]
    public void Upgrade_is_paid_applied_and_saved()
    {
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        (QEL_Constants.nTotKeysCount, QEL_Constants.nTotNoOfCoins) = (21, 49999);
        TapOn(Row(0).GetWidget("PriceButton"));
        Assert.Equal((1, 1, 1.2f), (QEL_Constants.nTotKeysCount, QEL_Constants.nUpgrade_CurState[0], QEL_Constants.Multiplier_Bottle));
        Assert.Equal("75", Row(0).GetWidget<Text>("PriceButton/Price").Value);

        StepSeconds(1.5);
        TapOn(Row(1).GetWidget("PriceButton"));
        Assert.True(ShopScreenManager.notEnoughAlert.IsVisible);
        Assert.Contains("> 1 <", ShopScreenManager.notEnoughAlert_Heading.Value, StringComparison.Ordinal);
        Assert.Equal((49999, 0), (QEL_Constants.nTotNoOfCoins, QEL_Constants.nUpgrade_CurState[1]));
        StepSeconds(0.5);
        Key(Arrow.Back);
        StepSeconds(1.3);
        Assert.True(Shop.IsVisible && !ShopScreenManager.notEnoughAlert.IsVisible);

        // If the game is killed now, the upgrade and the remaining key are there at the next start.
        Start.ResetGame();
        Assert.Equal((1, 1), (QEL_Preference.getInstance()._Get(QEL_Constants.UpgradeStateKeys[0], 0), QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotKeyCount, 0)));
    }

    [Fact]
    public void Two_quick_taps_buy_only_one_level()
    {
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        QEL_Constants.nTotKeysCount = 5000;
        TapOn(Row(0).GetWidget("PriceButton"));
        StepSeconds(0.2);
        TapOn(Row(0).GetWidget("PriceButton"));
        Assert.Equal((5000 - 20, 1), (QEL_Constants.nTotKeysCount, QEL_Constants.nUpgrade_CurState[0]));
    }

    [Theory]
    [InlineData(false)] // from the dialog that suggests upgrades
    [InlineData(true)] // from the dialog about the price of skipping a level
    public void Two_quick_taps_on_a_button_to_the_shop_buy_nothing(bool skips)
    {
        OpenHomeScreen();
        (QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount, Hero.pQEl_LifeCalc.nCurLifeCount) = (90_000_000, 5000, 5000);
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        Hero.nGameMode = skips ? 1 : 0;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        SceneObject dialog = skips ? QEL_GameView.MissionEndCanvas.GetWidget("BGNotEnoughAlert") : QEL_GameView.GameEndTypeInappCanvas!;
        dialog.IsActive = true;
        StepSeconds(1);
        var button = dialog.GetWidget<Widget>(skips ? "StoreBtn" : "GameEndByBoost/StoreBtn").GetScreenPosition();
        Tap(button);
        Tap(button);
        Assert.Equal((90_000_000, 5000, 5000), (QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount, Hero.pQEl_LifeCalc.nCurLifeCount));
        Assert.Equal((true, skips ? ShopScreenTab.FREETAB : ShopScreenTab.BOOSTTAB), (Shop.IsVisible, (ShopScreenTab)ShopScreenManager.currentTab));
    }

    [Fact]
    public void Upgrade_at_its_last_level_has_no_price_button()
    {
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.BOOSTTAB);
        QEL_Constants.nTotKeysCount = 5000;
        for (int i = 0; i < 7; i++)
        {
            if (Row(0).GetWidget("PriceButton").IsVisible) TapOn(Row(0).GetWidget("PriceButton"));
            StepSeconds(0.6);
        }
        StepSeconds(1);
        Assert.Equal((5000 - 20 - 75 - 150 - 300 - 500, 1f), (QEL_Constants.nTotKeysCount, Row(0).GetWidget<Image>("HeadingFilledImg").FillAmount));
        Assert.False(Row(0).GetWidget("PriceButton").IsActive || Row(0).GetWidget("Heading2").IsActive);
    }

    [Theory]
    [InlineData(ScreenModes.Screen_HomeScreen, nameof(QEL_GameView.HomeScreenCanvas))]
    [InlineData(ScreenModes.Screen_PauseScreen, nameof(QEL_GameView.PauseAlertCanvas))]
    public void Back_key_returns_from_the_shop_to_the_previous_screen(ScreenModes from, string panel)
    {
        Enter(from, ShopScreenTab.FREETAB);
        Assert.True(Shop.IsVisible && ShopScreenManager.freeContent.IsVisible);
        Key(Arrow.Back);
        Step();
        Assert.Equal((false, from), (Shop.IsVisible, (ScreenModes)QEL_GameView.nScreenMode));
        Assert.True(((SceneObject)typeof(QEL_GameView).GetField(panel)!.GetValue(null)!).IsVisible);
    }

    [Fact]
    public void Back_key_returns_from_the_wheel_to_the_shop_and_then_home()
    {
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        TapOn(ShopScreenManager.FreeScrollRT.Object.Children[1].GetWidget("PriceButton"));
        Assert.True(QEL_LuckyWheel.isActive() && !Shop.IsVisible);
        StepSeconds(0.3);
        Key(Arrow.Back);
        StepSeconds(0.3);
        Assert.True(Shop.IsVisible && !QEL_LuckyWheel.isActive());
        Key(Arrow.Back);
        Step();
        Assert.True(QEL_GameView.HomeScreenCanvas.IsVisible && !Shop.IsVisible);
    }

    [Fact]
    public void Waiting_time_for_the_next_video_survives_a_killed_game()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        ((RecordedAdverts)Services.Adverts).Videos[^1].RaiseEvent(AdvertEvent.RewardEarned);
        int held = QEL_Constants.nTotNoOfCoins;
        Start.ResetGame();
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        Assert.Equal((held, false), (QEL_Constants.nTotNoOfCoins, ShopScreenManager.bRewardedVideoTimeUpShop));
    }

    [Theory]
    [InlineData(true, 50, "60:00", 1)]
    [InlineData(false, 0, "01:00", 0)]
    public void Video_pays_coins_only_if_it_is_watched_to_the_end(bool toTheEnd, int coins, string wait, int seen)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Enter(ScreenModes.Screen_HomeScreen, ShopScreenTab.FREETAB);
        RecordedAdvert video = ((RecordedAdverts)Services.Adverts).Videos[^1];
        video.RaiseEvent(AdvertEvent.Loaded);
        int held = QEL_Constants.nTotNoOfCoins;
        SceneObject row = ShopScreenManager.FreeScrollRT.Object.Children[0];
        Step();
        TapOn(row.GetWidget("PriceButton"));
        Assert.Equal(1, video.ShowCount);
        video.RaiseEvent(AdvertEvent.Opening);
        Calendar.Now += TimeSpan.FromSeconds(15);
        if (toTheEnd) video.RaiseEvent(AdvertEvent.RewardEarned);
        video.RaiseEvent(AdvertEvent.Closed);
        Step(2);

        Assert.Equal((held + coins, seen), (QEL_Constants.nTotNoOfCoins, ShopScreenManager.didRewardVideoWatch));
        Assert.Equal(wait, row.GetWidget<Text>("PriceButton/Label").Value);
        Assert.False(ShopScreenManager.bRewardedVideoTimeUpShop);

        // If the clock is set back by years, the player doesn't have to wait for years.
        Calendar.Now -= TimeSpan.FromDays(900);
        Step(2);
        Calendar.Now += TimeSpan.FromMinutes(60);
        Step(2);
        Assert.True(ShopScreenManager.bRewardedVideoTimeUpShop);
    }
}
