/*
 * Keeps up a quick rhythm of taps or key presses across a screen change and watches coins, keys
 * and the price button. The test calls throwFor three times: before the screen opens, for 1.2
 * seconds after it, and finally when the button should react. The first two rounds must leave
 * everything as it was and the third must not.
 */
using Engine;
using Game;
using static Engine.Key;
using static Game.ScreenModes;

namespace Tests.Economy;

/// <summary>Somebody throws bottles as fast as he can, and something that costs comes up under his finger.</summary>
public sealed class HammeringTests : ScreenGame
{
    private const double BetweenTaps = 0.25;

    /// <summary>
    /// Compared as a pair, so a loss in either currency is noticed.
    /// </summary>
    private static (int, int) Owned => (Purse.Held(Currency.Coin), Purse.Held(Currency.Key));

    /// <summary>
    /// With Enter and Down the presses alternate, beginning with Enter on every call. The loop taps
    /// first and waits afterwards, so every call ends with 0.25 seconds of rest.
    /// </summary>
    private void throwFor(double seconds, Widget on, Key[] keys)
    {
        int presses = 0;
        for (double end = Clock.Running + seconds; Clock.Running < end; StepSeconds(BetweenTaps))
            if (keys.Length > 0) Key(keys[presses++ % keys.Length]);
            else Tap(on.OnScreen());
    }

    [Theory]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", false)]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", true, Enter)]
    [InlineData(Screen_SurviveScreen, "UseKeyBtnOne", true, Enter, Down)]
    [InlineData(Screen_PurchaseScreen, "PriceButton", true)]
    [InlineData(Screen_Menu, "BuyBut", true)]
    [InlineData(Screen_Menu, "BuyBut", false, Enter)]
    [InlineData(Screen_GameOverScreen, "SkipBtn", true)]
    [InlineData(Screen_GameOverScreen, "Retry", true)]
    public void Who_hammers_on_pays_nothing_until_he_pauses_or_has_seen_it(ScreenModes screen, string name, bool pauses, params Key[] keys)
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

        throwFor(1, price, keys);
        QEL_GameView.setScreenMode(screen);
        throwFor(1.2, price, keys);
        Assert.Equal((before, true), (Owned, price.Live));

        // The rest after the last tap and this step add up to about 0.45 seconds.
        if (pauses) StepSeconds(0.2);
        throwFor(pauses ? BetweenTaps * Math.Max(1, keys.Length) : 1, price, keys);
        // Either a payment or a button that is no longer live shows that the input was accepted.
        Assert.NotEqual((before, true), (Owned, price.Live));
    }
}
