using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Engine.Key;

namespace Tests.Screens;

/// <summary>Opens other screens from the home screen and returns. There must be no dead end and no text that is cut off.</summary>
public sealed class HomeScreenTests : TownGame
{
    private static readonly string[] screenButtons = [
        "Missions", "menu_Icon", "SettingsBtn", "LifeIcon", "DailyChallengeBtn", "Shop_Icon", "WatchVideo", "LuckyWheel_Icon",
        "mailbox", "FB_Icon_Logged", "AllShare", "LeaderBoardBtn", "MultiPlayerBtn", "KeyPill", "CoinPill", "MoreGames", "Achievement",
    ];

    [Fact]
    public void Share_shortly_before_the_game_was_closed_is_paid_at_the_next_start()
    {
        OpenHomeScreen();
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        Online.ShareRewards.ReopenChannelsAfterCooldown(ShareChannel.Mail);
        Online.ShareRewards.OnGameShared(ShareChannel.Mail);
        CloseGame();
        SystemTime.Now += TimeSpan.FromMinutes(1);
        OpenHomeScreen();
        Assert.Equal(coinsBefore + 100, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Large_buttons_are_animated_whenever_the_home_screen_appears()
    {
        OpenHomeScreen();
        Screens.HomeScreen.Hide();
        Screens.HomeScreen.Show();
        ButtonAnimation[] largeButtons = [.. Screens.HomeScreen.Object.FindAllInChildren<ButtonAnimation>()
            .Where(static button => button.HasAppearAnimation)];
        Assert.NotEmpty(largeButtons);
        Assert.All(largeButtons, static button => Assert.True(button.Animator.IsInState("OnEnabled")));
    }

    [Theory]
    [EveryLanguage]
    public void Every_screen_leads_back_home_and_all_texts_fit(string language)
    {
        Device.LanguageName = language;
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        AssertHomeScreenIsOpen();
        AssertNoTextIsCutOff("home");
        foreach (string buttonName in screenButtons)
        {
            TapAndWait(buttonName);
            Assert.NotEqual(Screens.HomeScreen.Object, TopmostDialog);
            AssertNoTextIsCutOff(buttonName);
            PressKey(Back);
            StepSeconds(1.4);
            AssertHomeScreenIsOpen();
        }

        // Dialogs that were opened from other screens can be closed by a tap, too.
        TapAndWait("menu_Icon");
        TapAndWait("AboutBtn");
        AssertNoTextIsCutOff("about");
        TapAndWait("CloseBtn");
        TapAndWait("BuyBut");
        TapAndWait("SettingsBtn");
        TapAndWait("Languages");
        AssertNoTextIsCutOff("languages");
        TapAndWait("OkButton");
        TapAndWait("EditName");
        AssertNoTextIsCutOff("name");
        TapAndWait("Button");
        TapAndWait("CloseBtn");
        AssertHomeScreenIsOpen();
    }

    [Theory]
    [InlineData("SettingsBtn")]
    [InlineData("AllShare")]
    [InlineData("LeaderBoardBtn")]
    public void Home_screen_reacts_again_as_soon_as_a_dialog_has_closed(string buttonName)
    {
        OpenHomeScreen();
        TapAndWait(buttonName);
        PressKey(Back);
        StepSeconds(0.55);
        AssertHomeScreenIsOpen();
    }

    [Theory]
    [InlineData(2 / 3f, false)]
    [InlineData(16 / 9f, true)]
    public void Large_buttons_stay_visible_behind_a_dialog_only_in_wide_windows(float windowAspect, bool isVisible)
    {
        OpenHomeScreen();
        Screen.FitToWindow(windowAspect);
        StepFrames();
        TapAndWait("SettingsBtn");
        StepSeconds(0.5);
        Assert.Equal(isVisible, Scene.Find("Missions") is not null);
        PressKey(Back);
        StepSeconds(0.6);
        AssertHomeScreenIsOpen();
        Assert.NotNull(Scene.Find("Missions"));
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Pointing_hand_waits_again_after_a_dialog(float windowAspect)
    {
        OpenHomeScreen();
        Screen.FitToWindow(windowAspect);
        TapAndWait("SettingsBtn");
        StepSeconds(6);
        TapAndWait("CloseBtn");
        AssertHomeScreenIsOpen();
        Assert.False(HomeScreen.Object.GetWidget("HandTapAnimationMission").IsVisible);
        StepSeconds(5);
        Assert.True(HomeScreen.Object.GetWidget("HandTapAnimationMission").IsVisible);
    }

    // The backdrop may be part of the dialog, separate from it, or shared by several dialogs.
    [Theory]
    [InlineData("menu_Icon", "MoveRight", "BuyBut")]
    [InlineData("menu_Icon", "BoardsBtn")]
    [InlineData("menu_Icon", "AboutBtn")]
    [InlineData("SettingsBtn")]
    public void Backdrop_of_a_dialog_fills_the_window_and_fades_out_as_it_closes(params string[] buttonNames)
    {
        OpenHomeScreen();
        Screen.FitToWindow(16 / 9f);
        foreach (string buttonName in buttonNames) TapAndWait(buttonName);
        StepSeconds(1);
        float opacityBefore = GetBackdropOpacity();
        Assert.True(opacityBefore > 0.4f, "the backdrop must be dark");
        PressKey(Back);
        while (opacityBefore > 0)
        {
            StepFrames();
            float opacity = GetBackdropOpacity();
            Assert.True(opacityBefore - opacity < 0.2f, $"from {opacityBefore} to {opacity} in one frame");
            opacityBefore = opacity;
        }
    }

    // Returns the opacity of the backdrop, and checks that it fills the window.
    private static float GetBackdropOpacity()
    {
        UserInterface.UpdateQuadLists();
        foreach (QuadList quadList in UserInterface.QuadLists)
            foreach (Quad quad in quadList.Quads)
                if (quad.Picture == Picture.WhitePixel && (quad.ColorBytes & 0xFFFFFF) == 0x3A1A14)
                {
                    Assert.True(quadList.Camera is null, "the backdrop must darken the figures as well");
                    Assert.True(quad.A.Position.X <= 1 - Screen.SideMargin && quad.C.Position.X >= Screen.Width + Screen.SideMargin - 1,
                        $"from {quad.A.Position} to {quad.C.Position}");
                    return (quad.ColorBytes >> 24) / 255f;
                }
        return 0;
    }

    [Fact]
    public void Arrow_keys_reach_every_button_of_the_home_screen()
    {
        OpenHomeScreen();
        HashSet<string> reachedButtons = [];
        var random = new SeededRandom(1);
        PressKey(Enter);
        StepSeconds(1);
        PressKey(Back);
        StepSeconds(1);
        AssertHomeScreenIsOpen();
        Button[] buttons = [.. Screens.HomeScreen.Object.FindAllInChildren<Button>().Where(static button => button.AcceptsTaps)];
        foreach (Button button in buttons) button.OnTap = () => reachedButtons.Add(button.Object.Name);
        for (int i = 0; i < 1500 && reachedButtons.Count < buttons.Length; i++)
        {
            PressKey((Key)random.Next(0, 4));
            if (i % 5 != 0) continue;
            PressKey(Enter);
            for (int seconds = 0; !IsHomeScreenOpen; seconds++)
            {
                Assert.True(seconds < 20, $"{Screens.CurrentScreen} has no way back");
                PressKey(Back);
                StepSeconds(1.2);
            }
            StepSeconds(0.6);
        }
        Assert.Equal(buttons.Select(static button => button.Object.Name).Order(), reachedButtons.Order());
    }

    [Fact]
    public void Free_spin_that_arrives_under_a_dialog_is_animated_after_it_closes()
    {
        OpenHomeScreen();
        StepSeconds(2);
        Assert.False(HomeScreen.Object.GetWidget("LuckyWheenAnimImg").IsVisible);
        Profile.WheelSpins.Remove(Profile.WheelSpins.Count);
        TapAndWait("SettingsBtn");
        SystemTime.Now += TimeSpan.FromDays(1.1);
        StepSeconds(2);
        Assert.Equal((1, false), (Profile.WheelSpins.Count, HomeScreen.Object.GetWidget("LuckyWheenAnimImg").IsVisible));
        PressKey(Back);
        StepSeconds(1.5);
        AssertHomeScreenIsOpen();
        Assert.True(HomeScreen.Object.GetWidget("LuckyWheenAnimImg").IsVisible);
        StepSeconds(1.2);
        Assert.False(HomeScreen.Object.GetWidget("LuckyWheenAnimImg").IsVisible);
    }

    [Fact]
    public void Home_screen_counts_a_daily_challenge_that_arrives_while_it_is_open()
    {
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        Screens.ChangeScreen(GameScreen.Map);
        Screens.OpenHomeScreen();
        Text counter = HomeScreen.Object.GetWidget<Text>("DailyChallengeBtn/NotifyImg/NotifyTxt");
        Assert.Equal("1", counter.Value);

        SystemTime.Now += TimeSpan.FromHours(25);
        StepFrames();
        Assert.Equal("2", counter.Value);
    }

    [Fact]
    public void Skipping_the_last_lesson_unlocks_the_chase_and_its_dialog_starts_one()
    {
        SaveData.Set(MapProgress.HighestUnlockedLevelKey, 5);
        OpenHomeScreen();
        AssertHomeScreenIsOpen();
        TapAndWait("ChaseBtn");
        Assert.True(HomeScreen.Object.GetWidget("UnlockToast").IsVisible);

        Profile.MapProgress.StoreStarCount(5, -1);
        TapAndWait("Missions");
        PressKey(Back);
        StepSeconds(1.4);
        Assert.True(HomeScreen.Object.GetWidget("ChaseUnlockedAlert").IsVisible);
        TapAndWait("PlayBtn");
        Assert.Equal((true, false), (Run.IsChase, Screens.HomeScreen.IsVisible));
    }

    [Fact]
    public void Keyboard_focus_returns_to_the_offers_button_when_the_offers_close()
    {
        OpenHomeScreen();
        Profile.UnlockedFeatures.MarkOnlyActivityAsNew(SuggestedActivity.Offers);
        Profile.WheelSpins.SetWheelMarkedAsNew(false);
        StartOffers();
        StepSeconds(5); // until a hand points at the offers
        for (int visit = 0; visit < 2; visit++)
        {
            PressKey(Enter);
            Assert.True(Screens.GreetingScreen.IsVisible, $"{TopmostDialog!.Path}");
            StepSeconds(1);
            PressKey(Back);
            StepSeconds(1.4);
            AssertHomeScreenIsOpen();
        }
    }

    [Fact]
    public void Keyboard_focus_returns_to_its_button_if_the_window_has_changed_its_shape_behind_a_dialog()
    {
        OpenHomeScreen();
        SetRemoteSetting("back_method", "1");
        PressKey(Key.Down); // shows the pointing hand on the missions
        StepFrames();
        PressKey(Back);
        StepSeconds(1);
        Screen.FitToWindow(16 / 9f);
        StepSeconds(1);
        PressKey(Back);
        StepSeconds(1.4);
        AssertHomeScreenIsOpen();
        PressKey(Enter);
        Assert.Equal("Missions", TapDispatcher.LastTouchedButton?.Name);
    }

    [Fact]
    public void Home_screen_shows_all_its_buttons_again_after_a_dialog()
    {
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        for (int i = 0; i < LifeLoss.ChasesWithoutLifeLoss; i++) Profile.Records.CountChase();
        SetAmount(Currency.Life, 0);
        TapAndWait("mailbox");
        Screens.MailBoxDialog.StartChase();
        StepSeconds(1);
        Assert.True(Screens.LivesDialog.IsVisible);
        PressKey(Key.Back);
        StepSeconds(1.5);
        Assert.All(["LuckyWheel_Icon", "AllShare", "ChaseBtn"], static button => Assert.True(HomeScreen.Object.GetWidget(button).IsVisible, button));
    }

    [Theory]
    [InlineData(2 / 3f, 0.1)]
    [InlineData(4 / 3f, 0.1)]
    [InlineData(1.6f, 0.55)]
    [InlineData(16 / 9f, 0.55)]
    [InlineData(21 / 9f, 0.55)]
    public void On_the_home_screen_no_button_covers_another_one_or_the_hero_and_in_wide_windows_he_is_large(float windowAspect, double minHeight)
    {
        Screen.FitToWindow(windowAspect > 1.5f ? 2 / 3f : 16 / 9f);
        OpenHomeScreen();
        Screen.FitToWindow(windowAspect); // drawn to that shape afterwards
        StepSeconds(1.5);

        Assert.Equal(18, CheckOverlapsAndCountButtons(Screens.HomeScreen.Object, Camera.Main!, [Hero.Model, Town.Companion.Model!]));
        float height = Camera.Main!.WorldToScreen(Hero.Model.Position + new Vector3(0, 0.487f, 0)).Y - Camera.Main.WorldToScreen(Hero.Model.Position).Y;
        Assert.InRange(height / Screen.Height, minHeight, 0.7);
    }

    [Fact]
    public void Reminder_leads_to_the_button_that_it_was_about()
    {
        foreach (string key in (string[])[Constants.LessonsCompletedKey, Constants.HasSpunLuckyWheelKey]) SaveData.Set(key, 1);
        SaveData.Set(MapProgress.HighestUnlockedLevelKey, 7);
        Reminders.ClickedReminderCode = 500;
        OpenHomeScreen();
        StepSeconds(6);
        Assert.True(HomeScreen.Object.GetWidget("HandTapAnimationChase").IsVisible);

        TapAndWait("menu_Icon");
        PressKey(Back);
        StepSeconds(7);
        AssertHomeScreenIsOpen();
        Assert.False(HomeScreen.Object.GetWidget("HandTapAnimationChase").IsVisible);
    }

    [Theory]
    [InlineData("1.10.0", 1, true)]
    [InlineData("1.0.0", 1, false)]
    [InlineData("soon", 1, false)]
    [InlineData("2.0.0", 8, false)] // another dialog is open already, because races have been unlocked
    public void New_version_is_announced_once_a_week(string announcedVersion, int level, bool isAnnounced)
    {
        SaveData.Set(ScreenConstants.NewestGameVersionKey, announcedVersion);
        (string Key, int Value)[] progress =
        [
            (Constants.LessonsCompletedKey, 1), (Constants.HasPlayedChaseKey, 1), (Constants.ChaseAnnouncedKey, 1),
            (MapProgress.HighestUnlockedLevelKey, level),
        ];
        foreach ((string key, int value) in progress) SaveData.Set(key, value);
        SystemTime.Now += TimeSpan.FromSeconds(70); // stored times are rounded by up to half a minute
        OpenHomeScreen();
        Assert.Equal(level > 1, HomeScreen.Object.GetWidget("MultiPlayerUnlockedAlert").IsVisible);
        Assert.Equal(isAnnounced, HomeScreen.Object.GetWidget("UpdateAlert").IsVisible);
        if (!isAnnounced) return;

        TapAndWait("CloseBtn");
        AssertHomeScreenIsOpen();
        HomeScreen.Object.Get<HomeScreenDialogs>()!.AnnounceNewerGameVersion();
        Assert.False(HomeScreen.Object.GetWidget("UpdateAlert").IsVisible);
        SystemTime.Now += TimeSpan.FromDays(7.1);
        HomeScreen.Object.Get<HomeScreenDialogs>()!.AnnounceNewerGameVersion();
        Assert.True(HomeScreen.Object.GetWidget("UpdateAlert").IsVisible);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    public void Back_key_on_the_home_screen_minimizes_the_game_or_asks(int backMethod, bool isMinimized, bool asksToQuit)
    {
        OpenHomeScreen();
        SetRemoteSetting("back_method", $"{backMethod}");
        PressKey(Back);
        StepSeconds(1);
        Assert.Equal(isMinimized, App.IsMinimizeRequested);
        if (!asksToQuit) return;
        TapAndWait("Cancel");
        AssertHomeScreenIsOpen();
        PressKey(Back);
        StepSeconds(1);
        TapAndWait("Ok");
        Assert.True(App.ShouldExit);
    }
}
