/*
 * Taps or presses keys at a steady pace while a screen with a price button opens, and compares
 * what the player owns before and after. TapFor produces the input; the test runs it before the
 * screen change, right after it and once more later. Input in the first 1.2 seconds must change
 * nothing, while input after a short pause or after a longer time must work.
 */
using Engine;
using Game;
using static Engine.Key;
using static Game.ScreenModes;

namespace Tests.Economy;

/// <summary>The player taps quickly to throw bottles, and a button that costs coins or keys appears under the finger.</summary>
public sealed class FastTappingTests : ScreenGame
{
    private const double BetweenTaps = 0.25;

    private static (int, int) Owned => (Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key));

    /// <summary>
    /// Starts with the first key on every call and then takes the keys in turn; without keys it
    /// taps the widget's current position. A wait follows the last tap too, so one second gives
    /// about four taps.
    /// </summary>
    private void TapFor(double seconds, Widget on, Key[] keys)
    {
        int presses = 0;
        for (double end = Clock.RealTime + seconds; Clock.RealTime < end; StepSeconds(BetweenTaps))
            if (keys.Length > 0) Key(keys[presses++ % keys.Length]);
            else Tap(on.GetScreenPosition());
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
    public void Fast_tapping_pays_for_nothing_until_the_player_pauses_or_has_seen_the_button(ScreenModes screen, string name, bool pauses, params Key[] keys)
    {
        OpenHomeScreen();
        Wallet.Add(Currency.Coin, 100_000);
        Wallet.Add(Currency.Key, 50);
        QEL_GameView.pMapObj.levUnlockPoints(5);
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        Hero.StartMissionWithoutDialog(5);
        StepSeconds(1);
        Hero.pMissionData.nRetryCount = 9;
        QEL_GameView.centre_character = 1;
        // Hidden widgets are included because the button is looked up before its screen opens.
        Widget price = Scene.RootObjects.SelectMany(static top => top.FindAllInChildren<Widget>(includeHidden: true)).First(widget => widget.Object.Name == name);
        (int, int) before = Owned;

        TapFor(1, price, keys);
        QEL_GameView.setScreenMode(screen);
        TapFor(1.2, price, keys);
        // The button must also still be live: a tap that closed the screen without a payment would
        // count as a failure.
        Assert.Equal((before, true), (Owned, price.IsLive));

        // Together with the wait after the last tap this makes about 0.45 seconds without input.
        if (pauses) StepSeconds(0.2);
        // After a pause, one tap or one round of the keys must be enough; without one, tapping
        // goes on for another second.
        TapFor(pauses ? BetweenTaps * Math.Max(1, keys.Length) : 1, price, keys);
        Assert.NotEqual((before, true), (Owned, price.IsLive));
    }
}
