using Engine;
using Game;
using static Game.ScreenModes;

namespace Tests.Economy;

/// <summary>Somebody throws bottles as fast as he can, and something that costs comes up under his finger.</summary>
public sealed class HammeringTests : ScreenGame
{
    private const double BetweenTaps = 0.25;

    private static (int, int) Owned => (Purse.Held(Currency.Coin), Purse.Held(Currency.Key));

    private void throwFor(double seconds, Widget on, bool byKey)
    {
        for (double end = Clock.Running + seconds; Clock.Running < end; StepSeconds(BetweenTaps))
            if (byKey) Key(global::Engine.Key.Enter);
            else Tap(on.OnScreen());
    }

    [Theory]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", false, false)]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", true, true)]
    [InlineData(Screen_PurchaseScreen, "PriceButton", false, true)]
    [InlineData(Screen_Menu, "BuyBut", false, true)]
    [InlineData(Screen_Menu, "BuyBut", true, false)]
    [InlineData(Screen_GameOverScreen, "SkipBtn", false, true)]
    [InlineData(Screen_GameOverScreen, "Retry", false, true)]
    public void Who_hammers_on_pays_nothing_until_he_pauses_or_has_seen_it(ScreenModes screen, string name, bool byKey, bool pauses)
    {
        ComeHome();
        Purse.Give(Currency.Coin, 100_000);
        Purse.Give(Currency.Key, 50);
        QEL_GameView.pMapObj.levUnlockPoints(5);
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        Hero.beginAtOnce(5);
        StepSeconds(1);
        Hero.pMissionData.nRetryCount = 9;
        QEL_GameView.centre_character = 1;
        Widget price = Scene.Top.SelectMany(static top => top.AllBelow<Widget>(hidden: true)).First(widget => widget.Object.Name == name);
        (int, int) before = Owned;

        throwFor(1, price, byKey);
        QEL_GameView.setScreenMode(screen);
        throwFor(1, price, byKey);
        Assert.Equal((before, true), (Owned, price.Live));

        if (pauses) StepSeconds(0.2);
        throwFor(pauses ? BetweenTaps : 1, price, byKey);
        Assert.NotEqual((before, true), (Owned, price.Live));
    }
}
