/*
 * Plays through the dialog that suggests an activity and the one that suggests a shop upgrade,
 * both of which can follow a run. A test builds up the game state through the inherited helpers,
 * moves SystemTime.Now by hours where a waiting time matters, and steps the game by seconds where
 * a dialog needs time. The suggestion is either requested directly from Screens.Suggestions or
 * reached by really losing a run. The checks then look at which widgets and screens are visible,
 * so setup, clock change, request and check must stay in this order.
 */
using Engine;
using Game;
using Tests.Results;

namespace Tests.Dialogs;

/// <summary>Tests what the game suggests after a run, for example a daily challenge.</summary>
public sealed class SuggestionTests : ResultGame
{
    [Fact]
    public void Suggestions_after_a_won_mission_alternate_every_two_days()
    {
        OpenHomeScreen();
        StartOffers(hours: 240);
        UnlockLevel(13);
        // Moves the clock, asks for a suggestion and closes it again, so that the next call starts
        // without an open dialog. The names of all visible entries are joined, so two entries
        // shown at once would give a combined name and fail the comparison.
        string GetSuggestionAfter(double elapsedHours)
        {
            SystemTime.Now += TimeSpan.FromHours(elapsedHours);
            Screens.Suggestions.SuggestActivity(Run);
            SceneObject suggestions = Screens.ActivitySuggestionDialog.Object;
            // Must be read before the Back key closes the dialog; an empty string stands for no
            // dialog.
            string visibleSuggestion = suggestions.IsVisible
                ? string.Concat(Enum.GetValues<SuggestedActivity>().Where(suggestion => suggestions.GetWidget($"MasterObj/{suggestion}").IsVisible)) : "";
            StepSeconds(0.5);
            if (suggestions.IsVisible) PressKey(Key.Back);
            Assert.False(suggestions.IsVisible);
            return visibleSuggestion;
        }
        // The calls run from left to right and share one clock. The wheel comes 0.6 hours after
        // the start; 47 hours later it is still too early, and after 48.1 hours the daily
        // challenges follow.
        Assert.Equal(["", "LuckyWheel", "", "DailyChallenges"],
            [GetSuggestionAfter(0.4), GetSuggestionAfter(0.2), GetSuggestionAfter(47), GetSuggestionAfter(1.1)]);
        // Setting the clock back by 9000 hours shows nothing at once, but must not block
        // suggestions until the old time is reached again: 49 hours later the next one appears.
        // The 240 hours of offers outlast the 97.7 hours at which they are expected.
        Assert.Equal(["Offers", "", "Races"], [GetSuggestionAfter(49), GetSuggestionAfter(-9000), GetSuggestionAfter(49)]);
    }

    /// <summary>
    /// The same flag decides two things: with a local server there is neither a multiplayer tile
    /// nor a suggestion, otherwise there are both.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Races_are_not_suggested_when_no_other_player_can_reach_the_server(bool isServerLocal)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://here", "", isLocal: isServerLocal);
        OpenHomeScreen();
        UnlockLevel(10);
        Screens.MailBoxDialog.Show();
        Assert.Equal(isServerLocal, Scene.Find("MultiPlayerTile") is null);

        // Only the visibility of the dialog is checked, not its entry, so the wheel must not be a
        // candidate: the spins are removed first.
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        SystemTime.Now += TimeSpan.FromHours(1);
        Screens.Suggestions.SuggestActivity(Run);
        Assert.Equal(isServerLocal, !Screens.ActivitySuggestionDialog.IsVisible);
    }

    [Theory]
    [InlineData(SuggestedActivity.LuckyWheel, "LuckyWheelCanvas")]
    [InlineData(SuggestedActivity.DailyChallenges, "DailyChallengeScreenCanvas")]
    [InlineData(SuggestedActivity.Offers, "HomeScreenCanvas")]
    public void Suggestion_after_a_run_opens_its_screen(SuggestedActivity activity, string expectedPanel)
    {
        OpenHomeScreen();
        UnlockLevel(13);
        StartRun();
        WinRun();
        StepSeconds(1);
        Screens.ActivitySuggestionDialog.Open(activity);
        StepSeconds(0.5);
        TapWidget(Screens.ActivitySuggestionDialog.Object.GetWidget($"MasterObj/{activity}/Button"));
        StepFrames();
        Assert.True(Scene.Find(expectedPanel) is { IsVisible: true });
        // Opening the target has to close both the suggestion and the result of the won run
        // beneath it.
        Assert.False(Screens.MissionResultScreen.IsVisible || Screens.ActivitySuggestionDialog.IsVisible);
    }

    [Theory]
    [InlineData(SuggestedActivity.Races, false)] // a dialog that led to another screen doesn't prevent the hint
    [InlineData(SuggestedActivity.Offers, true)]
    public void Hand_points_at_the_offers_button_after_a_dialog(SuggestedActivity dialog, bool hasSeenOffers)
    {
        OpenHomeScreen();
        StartOffers();
        UnlockLevel(4);
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        // In this case the offers were already opened once, and the hand is still expected
        // afterwards.
        if (hasSeenOffers) HomeScreen.OpenOffers();
        Screens.GreetingScreen.Hide();
        Screens.ActivitySuggestionDialog.OpenActivity(dialog);
        Profile.UnlockedFeatures.Races.MarkAsUsed();
        StepSeconds(6);
        Assert.True(HomeScreen.Object.GetWidget("OffersNow/HandTapAnimationOfferBtn").IsVisible);
    }

    /// <summary>
    /// Follows the whole way from the lost run to the hint, into the shop and back to the result.
    /// The hint must stay hidden on return and may come again after 12 hours.
    /// </summary>
    [Fact]
    public void Shop_hint_after_running_out_of_energy_appears_twice_a_day_and_returns_to_the_result()
    {
        OpenHomeScreen();
        StartRun(new() { Type = MissionType.None, FailedRunCount = 2, StarCount = -1 });
        LoseRun(isOutOfEnergy: true);
        StepSeconds(1.3);
        SceneObject hint = Screens.UpgradeSuggestionDialog.Object;
        Assert.True(hint.IsVisible);
        // Remembered before the tap, to show that going to the shop and back costs nothing.
        int coins = Wallet.GetAmount(Currency.Coin);
        int keys = Wallet.GetAmount(Currency.Key);
        TapWidget(hint.GetWidget("GameEndByBoost/StoreBtn"));
        StepSeconds(0.5);
        Assert.True(Screens.ShopScreen.Object.IsVisible);
        Assert.False(Screens.MissionResultScreen.IsVisible);

        PressKey(Key.Back);
        StepSeconds(1.3);
        Assert.False(Screens.ShopScreen.Object.IsVisible);
        Assert.True(Screens.MissionResultScreen.IsVisible);
        Assert.False(hint.IsVisible);
        Assert.Equal(GameScreen.GameOver, Screens.CurrentScreen);
        Assert.Equal(coins, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(keys, Wallet.GetAmount(Currency.Key));

        SystemTime.Now += TimeSpan.FromHours(12);
        Screens.Suggestions.SuggestUpgrade(Run);
        Assert.True(hint.IsVisible);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Shop_hint_appears_only_while_a_health_booster_can_be_upgraded(bool areBoostersComplete)
    {
        OpenHomeScreen();
        SetAmount(Currency.Life, 9999);
        // Small health is bought up in both cases, so the health kit alone decides whether
        // something is left to suggest.
        BuyAllLevels(UpgradeKind.SmallHealth);
        if (areBoostersComplete) BuyAllLevels(UpgradeKind.HealthKit);
        StartRun(new() { Type = MissionType.None, FailedRunCount = 2, StarCount = -1 });
        LoseRun(isOutOfEnergy: true);
        StepSeconds(1.3);
        Assert.Equal(!areBoostersComplete, Screens.UpgradeSuggestionDialog.IsVisible);

        static void BuyAllLevels(UpgradeKind upgrade)
        {
            // Ends at the first refused purchase. The 9999 lives given before are there so that it
            // is refused for want of levels, not of lives.
            while (Profile.OwnedUpgrades.TryBuyNextLevel(upgrade, Hero.Characters.CurrentProfile)) { }
        }
    }
}
