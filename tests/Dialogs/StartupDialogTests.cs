using System.Numerics;
using Engine;
using Game;
using Wire;

namespace Tests.Dialogs;

/// <summary>Tests the dialog that greets the player on the home screen: offers, the sign-in, and the question for consent.</summary>
public sealed class StartupDialogTests : ScreenGame
{
    private const string DefaultWeights = "10~10~10~10~10~15~10~5~20";

    private static SceneObject StartupDialog => Screens.GreetingScreen.Object;

    [Theory]
    [InlineData(DefaultWeights, 49, false, 0)]
    [InlineData(DefaultWeights, 50, false, 8)]
    [InlineData(DefaultWeights, 64, false, 8)]
    [InlineData(DefaultWeights, 65, false, 10)]
    [InlineData(DefaultWeights, 79, false, 11)]
    [InlineData(DefaultWeights, 79, true, 10)]
    [InlineData(DefaultWeights, 80, false, 0)]
    [InlineData("0~0~x~0~0~ 100 ~0~0~0~7", 99, false, 8)]
    [InlineData("0~0~0~0~0~100~0~0", 5, false, 0)]
    [InlineData("", 5, false, 0)]
    public void Startup_dialog_is_chosen_by_weight(string weights, int randomNumber, bool isSignedIn, int expectedDialog)
    {
        int[] randomNumbers = [randomNumber, 4];
        int nextIndex = 0;
        Assert.Equal((GreetingDialog)expectedDialog, GreetingDialogs.ChooseRandomDialog(weights, isSignedIn, (_, _) => randomNumbers[nextIndex++]));
    }

    [Fact]
    public void Startup_dialog_appears_every_six_hours_even_if_the_clock_is_set_back()
    {
        OpenHomeScreen();
        bool CanShowDialogAfter(TimeSpan elapsedTime)
        {
            SystemTime.Now += elapsedTime;
            return GreetingDialogs.TryStartGreetingCooldown(Online.Adverts);
        }
        CanShowDialogAfter(TimeSpan.FromDays(1));
        Assert.False(CanShowDialogAfter(TimeSpan.FromMinutes(350)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromMinutes(15)));
        Assert.False(CanShowDialogAfter(TimeSpan.FromDays(-900)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromMinutes(365)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromDays(7)));
    }

    [Theory]
    [InlineData(GreetingDialog.GDPR, "GDPR/NoBtn")]
    [InlineData(GreetingDialog.GDPR, null)]
    [InlineData(GreetingDialog.AvatarSelect, "AvatarSelect/CloseBtn")]
    [InlineData(GreetingDialog.AvatarSelect, null)]
    [InlineData(GreetingDialog.GooglePlay, "SignInAlert/CloseBtn")]
    [InlineData(GreetingDialog.GooglePlay, null)]
    public void Startup_dialog_closes_with_its_button_and_with_the_back_key(GreetingDialog dialog, string? buttonPath)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        ShowStartupDialog(dialog);
        StepSeconds(0.5);
        Assert.False(HomeScreen.Object.GetWidget("Missions").IsVisible);

        if (buttonPath is null) PressKey(Key.Back);
        else TapWidget(StartupDialog.GetWidget("MasterObj/" + buttonPath));
        StepSeconds(1.2);
        Assert.False(StartupDialog.IsVisible);
        Assert.True(HomeScreen.Object.GetWidget("Missions").IsVisible);
        Assert.True(Screens.HomeScreen.IsVisible);
        Assert.Null(HomeScreen.Object.Get<Canvas>()!.Camera);
    }

    [Fact]
    public void Sign_in_dialog_uses_the_same_games_service_as_the_leaderboards()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenScene(Scene.LoadWithoutModels("Game"));
        StepFrames();
        Assert.False(GamesService.IsActivated); // it only begins when the home screen has been open for a second
        ShowStartupDialog(GreetingDialog.GooglePlay);
        Assert.Equal(1, GamePlatform.SignInCount);
        Assert.True(GamesService.IsActivated);
    }

    [Theory]
    [InlineData(20, 0.2)]
    [InlineData(6, 0.45)]
    public void Repeated_clicks_buy_no_character_when_a_dialog_opens_under_the_pointer(int clickCount, double pauseSeconds)
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 3_000_000);
        for (int clickIndex = 0; clickIndex < clickCount; clickIndex++)
        {
            if (clickIndex == 4) ShowStartupDialog(GreetingDialog.AvatarSelect);
            Tap(new(320, 314)); // the price of the character in the middle
            StepSeconds(pauseSeconds);
        }
        Assert.Equal(3_000_000, Wallet.GetAmount(Currency.Coin));
        Assert.True(StartupDialog.IsVisible);
    }

    [Theory]
    [InlineData("NoBtn")]
    [InlineData("OkBtn")]
    [InlineData(null)] // the back key
    public void Consent_question_is_repeated_until_the_player_answers_it(string? answerButton)
    {
        OpenHomeScreen();
        Online.Adverts.ApplyServerSettings("1 3 2 1 1 1"); // the last number makes the game ask for consent
        for (int launch = 0; launch < 2; launch++)
        {
            Assert.True(GreetingDialogs.TryStartGreetingCooldown(Online.Adverts));
            Assert.Equal(GreetingDialog.GDPR, GreetingDialogs.ChooseGreeting(Online));
        }

        ShowStartupDialog(GreetingDialog.GDPR);
        StepSeconds(1.1);
        if (answerButton is null) PressKey(Key.Back);
        else TapWidget(StartupDialog.GetWidget("MasterObj/GDPR/" + answerButton));
        Start.ResetGame(); // the game is killed at once
        Assert.Equal(answerButton == "OkBtn" ? 1 : 2, SaveData.Get(ScreenConstants.AnalyticsConsentKey, 0));
    }

    [Fact]
    public void Consent_can_be_withdrawn_after_reading_the_privacy_policy_in_the_menu()
    {
        OpenHomeScreen();
        Screens.GreetingScreen.GiveConsent();
        Screens.CharacterMenuScreen.ClosePrivacyPolicy();
        StepSeconds(0.5);
        TapWidget(StartupDialog.GetWidget("MasterObj/GDPR/NoBtn"));
        Assert.Equal(2, SaveData.Get(AnalyticsSender.ConsentPreferenceKey, 0));
    }

    [Theory]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "", "6 11 1 5")]
    [InlineData(0, "1~1~0~0~0~1~1~0~0~0~0~0~0", "", "11")]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "8 1", "1")]
    [InlineData(2, "1~0~0~1~1~0~0~0~1~1~0~0~0", "", "8 9 3 4")]
    public void Character_dialog_prefers_offers_and_characters_that_are_not_owned(
        int slotIndex, string ownedCharacters, string offeredModels, string expectedModels)
    {
        List<int> offers = [.. offeredModels.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static model => int.Parse(model))];
        List<int> prices = [.. offers.Select(static model => model * 10)];
        int[] models = [.. expectedModels.Split(' ').Select(static model => int.Parse(model))];
        for (int i = 0; i < models.Length; i++)
        {
            CharacterForSale choice = CharacterForSale.ChooseRandom(slotIndex, ownedCharacters, offers, prices, (minimum, exclusiveMaximum) =>
            {
                Assert.Equal(0, minimum);
                Assert.Equal(models.Length, exclusiveMaximum);
                return i;
            });
            int price = offers.Count > 0 ? models[i] * 10 : PlayableCharacter.PricesByModelNumber[models[i]];
            Assert.Equal(new(models[i], price, ownedCharacters.Split('~')[models[i]] == "1"), choice);
        }
    }

    [Fact]
    public void Character_can_be_bought_in_the_startup_dialog()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 3_000_000);
        ShowStartupDialog(GreetingDialog.AvatarSelect);
        StepSeconds(1.1);
        int model = Screens.GreetingScreen.SlotCharacterModelNumbers[1];
        TapWidget(StartupDialog.GetWidget("MasterObj/AvatarSelect/Avatar_2/Image"));
        StepFrames();
        Assert.False(StartupDialog.IsVisible);
        Assert.True(Screens.CharacterMenuScreen.IsVisible);
        Assert.Equal(3_000_000 - PlayableCharacter.PricesByModelNumber[model], Wallet.GetAmount(Currency.Coin));
        Assert.Equal("1", OwnedCharacters.GetStoredList().Split('~')[model]);
    }

    [Fact]
    public void Player_who_taps_all_over_the_screen_while_the_dialog_opens_buys_nothing()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 3_000_000);
        Tap(new(100, 480));
        StepSeconds(0.2);
        ShowStartupDialog(GreetingDialog.AvatarSelect);
        for (int i = 0; i < 5; i++)
        {
            TapWidget(StartupDialog.GetWidget("MasterObj/AvatarSelect/Avatar_2/Image"));
            StepSeconds(0.2);
            Tap(new(100, 480));
            StepSeconds(0.2);
        }
        Assert.Equal(3_000_000, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Player_pays_the_displayed_price_when_the_server_changes_its_offers_meanwhile()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://town", "", isLocal: true);
        OpenHomeScreen();
        SetAmount(Currency.Coin, 100_000);
        StartOffers();
        ShowStartupDialog(GreetingDialog.AvatarSelect);
        StepSeconds(1.1);
        Web.NetworkOverride = static (address, _, _) =>
            address.EndsWith(ServerPaths.RemoteSettings, StringComparison.Ordinal) ? """{ "offer_avatars": "9e9~1,19000" }""" : null;
        Online.RemoteSettings.RetryAfterFailure();
        StepSeconds(0.5);
        TapWidget(StartupDialog.GetWidget("MasterObj/AvatarSelect/Avatar_1/Image"));
        Assert.Equal(100_000 - 12_000, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Characters_for_sale_move_with_their_dialog()
    {
        OpenHomeScreen();
        ShowStartupDialog(GreetingDialog.AvatarSelect);
        StepSeconds(0.5);
        SceneObject figure = Screens.GreetingScreen.SlotFigures[0]!, stand = StartupDialog.GetWidget("MasterObj/AvatarSelect/Avatar_1/Stand");
        Vector3 standPosition = stand.Position, offset = figure.Position - standPosition;
        PressKey(Key.Back);
        for (int i = 0; i < 12; i++)
        {
            StepFrames();
            AssertNear(offset, figure.Position - stand.Position, 0.001f);
        }
        Assert.NotEqual(standPosition, stand.Position);
    }

    [Fact]
    public void Character_dialog_closes_when_its_offers_expire()
    {
        OpenHomeScreen();
        StartOffers();
        ShowStartupDialog(GreetingDialog.AvatarSelect);
        StepSeconds(0.5);
        Assert.True(StartupDialog.IsVisible);
        SystemTime.Now += TimeSpan.FromHours(1.1);
        StepFrames();
        Assert.False(StartupDialog.IsVisible);
    }
}
