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
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", false)]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", true)]
    [InlineData(Screen_PurchaseScreen, "PriceButton", false)]
    [InlineData(Screen_Menu, "BuyBut", false)]
    [InlineData(Screen_Menu, "BuyBut", true)]
    [InlineData(Screen_GameOverScreen, "SkipBtn", false)]
    [InlineData(Screen_GameOverScreen, "Retry", false)]
    public void Who_hammers_on_pays_nothing_and_after_a_pause_at_once(ScreenModes screen, string name, bool byKey)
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
        throwFor(3, price, byKey);
        Assert.Equal((before, true), (Owned, price.Live));

        StepSeconds(0.2);
        throwFor(BetweenTaps, price, byKey);
        Assert.NotEqual((before, true), (Owned, price.Live));
    }
}
