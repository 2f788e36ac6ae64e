using System.Numerics;
using Engine;
using Game;
using Tests.Play;
using static Engine.Key;
using static Game.GameScreen;

namespace Tests.Shop;

/// <summary>
/// Checks that nothing is bought by accident if a button with a price appears
/// under the finger of a player who taps quickly to throw bottles.
/// </summary>
public sealed class FastTappingTests : ScreenGame
{
    private const double TapIntervalSeconds = 0.25;

    private static (int Coins, int Keys) OwnedCoinsAndKeys => (Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key));

    private void TapRepeatedly(double seconds, Widget button, Key[] keys)
    {
        int pressCount = 0;
        for (double endTime = Clock.RealTime + seconds; Clock.RealTime < endTime; StepSeconds(TapIntervalSeconds))
            if (keys.Length > 0) PressKey(keys[pressCount++ % keys.Length]);
            else TapWidget(button.Object);
    }

    [Theory]
    [InlineData(Revive, "UseKeyBtnOne", false)]
    [InlineData(Revive, "UseKeyBtnOne", true, Enter)]
    [InlineData(Revive, "UseKeyBtnOne", true, Enter, Down)]
    [InlineData(GameScreen.Shop, "PriceButton", true)]
    [InlineData(CharacterMenu, "BuyBut", true)]
    [InlineData(CharacterMenu, "BuyBut", false, Enter)]
    [InlineData(GameOver, "SkipBtn", true)]
    [InlineData(GameOver, "Retry", true)]
    public void Fast_tapping_pays_for_nothing_until_the_player_pauses_or_has_seen_the_button(
        GameScreen screen, string buttonName, bool playerPauses, params Key[] keys)
    {
        OpenHomeScreen();
        Wallet.Add(Currency.Coin, 100_000);
        Wallet.Add(Currency.Key, 50);
        UnlockLevel(6);
        Game.StartMissionWithoutDialog(5);
        StepSeconds(1);
        Run.Mission.FailedRunCount = 9;
        Screens.CharacterCarousel.PrepareMenu(newFrontCharacterIndex: 1);
        Widget button = Scene.RootObjects.SelectMany(static rootObject => rootObject.FindAllInChildren<Widget>(includeHidden: true))
            .First(widget => widget.Object.Name == buttonName);
        (int, int) ownedBefore = OwnedCoinsAndKeys;

        TapRepeatedly(1, button, keys);
        Screens.ChangeScreen(screen);
        TapRepeatedly(1.2, button, keys);
        Assert.Equal(ownedBefore, OwnedCoinsAndKeys);
        Assert.True(button.IsLive);

        if (playerPauses) StepSeconds(0.2);
        TapRepeatedly(playerPauses ? TapIntervalSeconds * Math.Max(1, keys.Length) : 1, button, keys);
        Assert.NotEqual((ownedBefore, true), (OwnedCoinsAndKeys, button.IsLive));
    }

    // Each button opens a screen or a question with the costly button in the same place.
    [Theory]
    [InlineData("MultiPlayerBtn", "PLAY_Btn")]
    [InlineData("QuitBtn", "QuitOk")]
    [InlineData("2", "Yes")] // the third friend in the list, and the question whether to remove a friend
    public void Slow_double_click_does_not_press_a_costly_button_that_the_first_click_has_opened(string buttonName, string costlyButtonName)
    {
        new UnreliableServer(1) { IsReliable = true }.PrepareGameStart();
        GamePlatform.IsSignedIn = true;
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        if (costlyButtonName == "QuitOk")
        {
            Game.StartMissionWithoutDialog(LifeLoss.MissionsWithoutLifeLoss);
            StepSeconds(1);
            Run.ShiftStartTime(-LifeLoss.MinRunSecondsToLoseLife);
            PressKey(Back);
        }
        else if (costlyButtonName == "Yes")
        {
            Screens.FriendListDialog.Show();
            Screens.FriendListDialog.EnterRemoveMode();
        }
        StepSeconds(1);
        Widget button = Scene.Find(buttonName)!.Get<Widget>()!;
        Widget costlyButton = Scene.RootObjects.SelectMany(static rootObject => rootObject.FindAllInChildren<Widget>(includeHidden: true))
            .First(widget => widget.Object.Name == costlyButtonName);
        Vector2 halfSize = button.Size / 2 * Canvas.PixelsPerUnit * 0.9f, center = button.GetScreenPosition();
        Vector2 position = Vector2.Clamp(costlyButton.GetScreenPosition(), center - halfSize, center + halfSize); // on both buttons
        foreach (bool isPressed in (ReadOnlySpan<bool>)[false, false, true])
        {
            Tap(position);
            Assert.Equal(isPressed, !costlyButton.IsLive);
            StepSeconds(0.7);
        }
    }
}
