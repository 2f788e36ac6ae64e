using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Shop;

public sealed class WheelTests : TownGame
{
    private static SceneObject WheelPanel => Screens.LuckyWheel.Object.GetWidget("LuckyWheelCanvas");

    private static SceneObject NoSpinsDialog => WheelPanel.GetWidget("NotEnoughAlert");

    private static float WheelAngleDegrees => Screens.LuckyWheel.Object.LocalEulerAngles.Z;

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(58.7, 0, 0)]       // 60.95 with the pointer's offset, which counts as 60
    [InlineData(58.8, 1, 1)]
    [InlineData(88.8, 2, 2)]
    [InlineData(357.7, 9, 9)]
    [InlineData(358.5, 0, 9)]      // the tip of the pointer is still in the field of the best prize
    [InlineData(359.5, 0, 0)]
    [InlineData(360, 0, 0)]
    public void Angle_of_the_wheel_determines_field_and_prize(float angle, int expectedField, int expectedPrize)
    {
        Assert.Equal(expectedField, LuckyWheelRules.GetFieldIndexAtPointer(angle));
        Assert.Equal(expectedPrize, LuckyWheelRules.GetWinningFieldIndex(angle));
    }

    [Theory]
    [InlineData(100, 0, 0, 100, 90)]      // y points down, so that this is clockwise
    [InlineData(0, 100, 100, 0, -90)]
    [InlineData(-100, 10, -100, -10, 11.42)]   // crosses the direction to the left, where the angle jumps
    [InlineData(-100, -10, -100, 10, -11.42)]
    public void Finger_turns_the_wheel_by_the_smaller_angle(float x, float y, float toX, float toY, float expectedDegrees) =>
        Assert.Equal(expectedDegrees, LuckyWheelRules.GetTurnDegrees(new(160 + x, 240 + y), new(160 + toX, 240 + toY), new(160, 240)), 0.01f);

    [Theory]
    [InlineData(false, 300, 0.5, WheelState.SwipedTooSlowly)]
    [InlineData(false, 400, 0.5, WheelState.Spinning)]
    [InlineData(false, 799, 0, WheelState.SwipedTooSlowly)]
    [InlineData(true, 900, 0.1, WheelState.SwipedInWrongDirection)]
    public void Only_a_fast_forward_swipe_spins_the_wheel(bool isBackwards, float distance, double seconds, WheelState expectedState) =>
        Assert.Equal(expectedState, LuckyWheelRules.EvaluateSwipe(isBackwards, distance, seconds));

    [Fact]
    public void Prizes_are_won_in_proportion_to_the_width_of_their_fields()
    {
        const int spinCount = 2000;
        var random = new Random(7);
        int[] winCounts = new int[LuckyWheelRules.Prizes.Length];
        for (int i = 0; i < spinCount; i++)
        {
            // Each player opens the wheel, presses the key once and leaves.
            var spin = new WheelSpin(WheelState.Spinning, random.NextSingle() * LuckyWheel.MaxRandomTurnDegrees, 19 + 4 * random.NextSingle());
            winCounts[spin.WinningFieldIndex]++;
        }

        int startAngle = 0;
        for (int i = 0; i < winCounts.Length; i++)
        {
            int endAngle = LuckyWheelRules.Prizes[i].FieldEndDegrees;
            double expectedFraction = (endAngle - startAngle) / 360.0;
            Assert.InRange(winCounts[i] / (double)spinCount, expectedFraction * 2 / 3, expectedFraction * 4 / 3);
            startAngle = endAngle;
        }
    }

    private static int GetAmount(Currency currency) => Wallet.GetAmount(currency);

    private static void OpenWheel(int spinCount)
    {
        OpenHomeScreen();
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        Profile.WheelSpins.Add(spinCount);
        Screens.LuckyWheel.Open();
        StepSeconds(0.5);
    }

    // Swipes clockwise over the top of the wheel.
    private static void SwipeWheel(int frameCount, float distance)
    {
        Vector2 startPosition = new(240, 960 - 330);
        Touch(TouchPhase.Began, startPosition);
        for (int i = 1; i <= frameCount; i++) Touch(TouchPhase.Moved, startPosition + new Vector2(distance * i / frameCount, 0));
        Touch(TouchPhase.Ended, startPosition + new Vector2(distance, 0));
    }

    [Fact]
    public void Good_swipe_pays_one_prize_and_bad_swipes_cost_no_spin()
    {
        OpenWheel(1);
        SwipeWheel(frameCount: 60, distance: 160);
        Text errorText = WheelPanel.GetWidget<Text>("WrongDirection");
        Assert.Equal((true, ScreenTexts.SpinFaster), (errorText.Object.IsVisible, errorText.Value));
        Assert.Equal(1, Profile.WheelSpins.Count);
        StepSeconds(0.5); // the wheel still turns
        SwipeWheel(frameCount: 4, distance: -160);
        Assert.Equal((true, ScreenTexts.WrongDirection), (errorText.Object.IsVisible, errorText.Value));
        Assert.Equal(1, Profile.WheelSpins.Count);
        StepSeconds(4);
        Text prizeText = WheelPanel.GetWidget<Text>("RewardInSpin");
        Assert.Equal(("", false), (prizeText.Value, WheelPanel.GetWidget("RewardPlate").IsVisible));

        List<int> amountsBefore = [GetAmount(Currency.Coin), GetAmount(Currency.Key), GetAmount(Currency.Life)];
        SwipeWheel(frameCount: 4, distance: 160);
        Assert.Equal(0, Profile.WheelSpins.Count);
        Assert.Equal(amountsBefore, new List<int> { GetAmount(Currency.Coin), GetAmount(Currency.Key), GetAmount(Currency.Life) });
        StepSeconds(18);
        WheelPrize prize = LuckyWheelRules.Prizes[LuckyWheelRules.GetWinningFieldIndex(WheelAngleDegrees)];
        Assert.Equal(LuckyWheel.FormatPrize(prize), prizeText.Value);
        Assert.Equal(amountsBefore[(int)prize.Currency] + prize.Amount, GetAmount(prize.Currency));

        // Without a spin, a touch opens a dialog. The back key closes the dialog first, and then the wheel.
        Tap(new(320, 480));
        Assert.True(NoSpinsDialog.IsVisible);
        StepSeconds(0.5);
        PressKey(Key.Back);
        StepSeconds(1.3);
        Assert.False(NoSpinsDialog.IsVisible);
        PressKey(Key.Back);
        Assert.True(Screens.HomeScreen.IsVisible && !WheelPanel.IsVisible && Town.CameraObject.IsActive);
    }

    [Fact]
    public void Swipe_that_begins_beside_the_wheel_does_not_turn_it()
    {
        OpenWheel(1);
        Swipe(new(320, 60), new(0, 420)); // to the middle of the wheel
        StepFrames();
        Assert.Equal(0, WheelAngleDegrees);
        Assert.Equal(1, Profile.WheelSpins.Count);
    }

    [Fact]
    public void Swipe_that_ends_beside_the_wheel_turns_it()
    {
        OpenWheel(1);
        SwipeWheel(frameCount: 4, distance: 390);
        Assert.Equal(0, Profile.WheelSpins.Count);
    }

    [Fact]
    public void Swipe_within_one_slow_frame_turns_the_wheel()
    {
        OpenWheel(1);
        foreach ((TouchPhase phase, float x) in new[] { (TouchPhase.Began, 240f), (TouchPhase.Moved, 400f), (TouchPhase.Ended, 400f) })
            Input.AddTouch(new(0, phase, new(x, 600), 1));
        Frame.Step(1 / 15f);
        Assert.Equal(0, Profile.WheelSpins.Count);
    }

    [Fact]
    public void Reopened_wheel_does_not_turn()
    {
        OpenWheel(2);
        SwipeWheel(frameCount: 4, distance: 160);
        PressKey(Key.Back);
        Vector2 wheelCenter = new(320, 480);
        Touch(TouchPhase.Began, wheelCenter);
        Touch(TouchPhase.Ended, wheelCenter, frameCount: 0); // the tap on the button that opens the wheel
        Screens.LuckyWheel.Open();
        StepFrames(2);
        Assert.Equal(0, WheelAngleDegrees);
        Assert.Equal(1, Profile.WheelSpins.Count);
    }

    [Fact]
    public void Opening_the_wheel_with_a_double_key_press_does_not_turn_it()
    {
        OpenHomeScreen();
        foreach (Button button in HomeScreen.Object.FindAllInChildren<Button>()) button.OnTap = HomeScreen.OpenLuckyWheel;
        int spinCount = Profile.WheelSpins.Count;
        PressKey(Key.Enter); // shows the pointing hand
        for (int pressIndex = 0; pressIndex < 2; pressIndex++)
        {
            PressKey(Key.Enter);
            StepSeconds(0.1);
            Assert.True(WheelPanel.IsVisible);
            Assert.Equal(0, WheelAngleDegrees);
            Assert.Equal(spinCount, Profile.WheelSpins.Count);
        }
    }

    [Theory]
    [InlineData(Key.Space, "leaves")]
    [InlineData(Key.Right, "quits")]
    public void Prize_is_paid_if_the_player_leaves_while_the_wheel_turns(Key spinKey, string exitMethod)
    {
        OpenWheel(2);
        PressKey(spinKey);
        StepSeconds(1);
        PressKey(spinKey); // doesn't replace the prize of the first spin
        Assert.Equal(1, Profile.WheelSpins.Count);
        int prizeIndex = SaveData.Get(Constants.UnpaidWheelPrizeKey, 0) - 1;
        WheelPrize prize = LuckyWheelRules.Prizes[prizeIndex];
        int amountBefore = GetAmount(prize.Currency);

        if (exitMethod == "leaves")
        {
            PressKey(Key.Back);
            Assert.True(Screens.Toast.Object.IsVisible, "the player isn't told about the prize");
            Assert.Contains(LuckyWheel.FormatPrize(prize), ToastText, StringComparison.Ordinal);
        }
        else
        {
            App.Quit();
            StepFrames();
        }
        Assert.Equal(amountBefore + prize.Amount, GetAmount(prize.Currency));
        Assert.Equal(0, SaveData.Get(Constants.UnpaidWheelPrizeKey, 0));
    }

    [Fact]
    public void Prize_of_a_killed_game_is_paid_and_announced_at_the_next_start()
    {
        new UnpaidWheelPrize().Save(7);
        OpenHomeScreen();
        Assert.Equal(100 + 2000, GetAmount(Currency.Coin));
        Assert.Equal(0, SaveData.Get(Constants.UnpaidWheelPrizeKey, 0));
        Assert.True(Screens.Toast.Object.IsVisible);
        Assert.Contains("2000", ToastText, StringComparison.Ordinal);
    }

    [Fact]
    public void Free_spin_survives_a_killed_game_and_a_clock_set_back()
    {
        OpenHomeScreen();
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        SystemTime.Now += TimeSpan.FromHours(42);
        StepFrames();
        SystemTime.Now -= TimeSpan.FromHours(24);
        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(1, Profile.WheelSpins.Count);
    }
}
