using System.Numerics;
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Screens;

/// <summary>Tests the menu in which the player buys and selects characters.</summary>
public sealed class CharacterMenuTests : ScreenGame
{
    [Fact]
    public void Character_menu_shows_changes_made_in_a_dialog_over_it_at_once()
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        Text name = Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/Description");
        Profile.NickName.SaveChosenName("Bo");
        StepFrames();
        Assert.Equal("Bo", name.Value);

        TapAndWait("MoveRight");
        string nameBefore = name.Value;
        TapAndWait("SettingsBtn");
        TapAndWait("Languages");
        TapAndWait("4");
        TapAndWait("OkButton");
        StepSeconds(2);
        Assert.Equal((Texts.Get("SwiftSuzy"), false), (name.Value, name.Value == nameBefore));
    }

    [Fact]
    public void Character_menu_shows_the_exact_strength_in_percent()
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        Assert.Equal("25%", Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/DamagePowerPerc").Value);
    }

    [Fact]
    public void Character_has_its_normal_price_again_when_the_offer_ends()
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        StartOffers();
        Text price = Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/Price");
        StepFrames();
        Assert.Equal("12000", price.Value);

        SystemTime.Now += TimeSpan.FromHours(1.1);
        StepFrames();
        Assert.Equal("20000", price.Value);
        SetAmount(Currency.Coin, 19999);
        TapAndWait("BuyBut");
        Assert.Equal((19999, false), (Wallet.GetAmount(Currency.Coin), Profile.OwnedCharacters.Contains(1)));
    }

    [Fact]
    public void Character_on_offer_is_paid_once_at_the_offered_price()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 50000);
        StartOffers();
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        Vector2 buyPosition = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Tap(buyPosition);
        Tap(buyPosition);
        StepSeconds(0.2);
        Assert.Equal(("12000", 38000, GameScreen.CharacterMenu),
            (Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/Price").Value, Wallet.GetAmount(Currency.Coin), Screens.CurrentScreen));
        Assert.True(Screens.CharacterMenuScreen.Object.Get<RewardAnimation>()!.IsPlaying);
        Assert.False(IsInFrontOfFigures(Screens.CharacterMenuScreen.Object.GetWidget<Image>("CoinImgBtn/Coin")), "the coins must not cover the character");
    }

    [Fact]
    public void Enter_buys_no_character_right_after_the_back_key_has_closed_the_shop()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 50000);
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapAndWait("ShopBtn");
        PressKey(Back);
        StepSeconds(0.5);
        PressKey(Enter);
        Assert.Equal(50000, Wallet.GetAmount(Currency.Coin));
        StepSeconds(1);
        PressKey(Enter);
        Assert.NotEqual(50000, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Character_that_is_moving_to_or_from_the_front_cannot_be_bought()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 50000);
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapWidget("MoveRight");
        TapWidget("BuyBut");
        while (Screens.CharacterCarousel.FrontCharacterIndex < 2) StepFrames();
        TapWidget("BuyBut");
        Assert.Equal(50000, Wallet.GetAmount(Currency.Coin));
        StepSeconds(1);
        TapAndWait("BuyBut");
        Assert.Equal((false, true), (Profile.OwnedCharacters.Contains(1), Profile.OwnedCharacters.Contains(2)));
    }

    // On a slow computer, the whole click happens between two frames.
    [Theory]
    [InlineData(2 / 3.0, 1, true)]
    [InlineData(16 / 9.0, 2, false)]
    public void Click_on_a_character_at_the_side_selects_but_does_not_buy_him(double windowAspect, int characterIndex, bool isWithinOneFrame)
    {
        OpenHomeScreen();
        Screen.FitToWindow((float)windowAspect);
        SetAmount(Currency.Coin, 50000);
        TapAndWait("menu_Icon");
        Vector3 characterPosition = Screens.CharacterCarousel.Camera!.WorldToScreen(Screens.CharacterCarousel.Characters[characterIndex].Position + new Vector3(0, 0.3f, 0));
        var mouse = new MouseTouch();
        mouse.PressButton(new(characterPosition.X, characterPosition.Y));
        if (!isWithinOneFrame) StepSeconds(0.1);
        mouse.ReleaseButton(new(characterPosition.X + 3, characterPosition.Y));
        StepFrames();
        TapWidget("BuyBut");
        StepSeconds(1);
        Assert.Equal((characterIndex, 50000, GameScreen.CharacterMenu),
            (Screens.CharacterCarousel.FrontCharacterIndex, Wallet.GetAmount(Currency.Coin), Screens.CurrentScreen));
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(4 / 3f)]
    [InlineData(1.6f)]
    [InlineData(16 / 9f)]
    [InlineData(21 / 9f)]
    public void Character_menu_has_no_overlapping_buttons_or_characters(float windowAspect)
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapAndWait("MoveRight");
        TapAndWait("AboutBtn");
        Screen.FitToWindow(windowAspect); // the window is resized while a dialog is open
        StepSeconds(0.1);
        PressKey(Back);
        StepSeconds(1);

        Camera camera = Screens.CharacterCarousel.Camera!;
        Assert.Equal(15,
            CheckOverlapsAndCountButtons(Screens.CharacterMenuScreen.Object, camera,
                Screens.CharacterCarousel.Characters.Where(static character => character.IsActive)));
        float heightOnScreen = 0.487f * Screens.CharacterCarousel.Characters[2].Scale.Y / (2 * camera.OrthographicHalfHeight);
        Assert.True(windowAspect < 1 || heightOnScreen > 0.5f, "the stage doesn't use the height of the window");
    }

    [Fact]
    public void Swipe_over_the_price_of_a_character_does_not_buy_him()
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 50000);
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        StepSeconds(1);
        Vector2 buyPosition = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Swipe(buyPosition, new(-0.2f * Screen.Width, 0));
        StepSeconds(1);
        Assert.Equal((50000, false), (Wallet.GetAmount(Currency.Coin), Profile.OwnedCharacters.Contains(1)));

        Tap(buyPosition);
        Assert.True(Profile.OwnedCharacters.Contains(1));
    }

    // The window reports the position of the mouse in every frame, including the one in which its button is pressed.
    [Fact]
    public void Dragging_with_the_mouse_selects_the_next_character()
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        Vector2 startPosition = new(0.8f * Screen.Width, 0.75f * Screen.Height);
        var mouse = new MouseTouch();
        mouse.PressButton(startPosition);
        for (int i = 0; i <= 10; i++)
        {
            mouse.MovePointer(startPosition - new Vector2(30 * i, 0));
            StepSeconds(0.06);
        }
        mouse.ReleaseButton(startPosition - new Vector2(300, 0));
        StepSeconds(1);
        Assert.Equal(1, Screens.CharacterCarousel.FrontCharacterIndex);
    }

    [Theory]
    [InlineData(20000, 0, true)]
    [InlineData(19999, 19999, false)]
    public void Character_is_bought_and_used_only_if_the_player_can_pay(int coins, int expectedCoins, bool isBought)
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, coins);
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapAndWait("BuyBut");
        Assert.Equal((expectedCoins, isBought), (Wallet.GetAmount(Currency.Coin), Profile.OwnedCharacters.Contains(1)));
        if (!isBought)
        {
            Assert.Contains(" 1 ", Screens.CharacterMenuScreen.Object.GetWidget<Text>("NotEnoughAlert/Heading").Value);
            TapAndWait("LaterBtn");
        }
        StepSeconds(2);
        PressKey(Back);
        StepSeconds(1);
        AssertHomeScreenIsOpen();
        Assert.Equal(isBought ? 1 : 0, Hero.Characters.CurrentIndex);
    }

    [Theory]
    [InlineData("ShopBtn")]
    [InlineData(null)] // the player leaves the app
    public void Bought_character_is_used_however_the_player_leaves_the_menu(string? buttonName)
    {
        OpenHomeScreen();
        SetAmount(Currency.Coin, 20000);
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapWidget("BuyBut");
        if (buttonName is null) App.NotifyEnteredBackground();
        else TapWidget(buttonName);
        StepFrames();
        Assert.Equal((1, 1), (Hero.Characters.CurrentIndex, SaveData.Get(Constants.SelectedCharacterKey, 0)));
    }
}
