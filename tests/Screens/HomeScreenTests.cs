using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Wire;
using static Engine.Key;

namespace Tests.Screens;

/// <summary>Opens other screens from the home screen and returns. There must be no dead end and no text that is cut off.</summary>
public sealed class HomeScreenTests : TownGame
{
    private static readonly string[] screenButtons = [
        "Missions", "menu_Icon", "SettingsBtn", "LifeIcon", "DailyChallengeBtn", "Shop_Icon", "WatchVideo", "LuckyWheel_Icon",
        "mailbox", "FB_Icon_Logged", "AllShare", "LeaderBoardBtn", "MultiPlayerBtn", "KeyPill", "CoinPill", "MoreGames", "Achievement",
    ];

    private static HomeScreenManager HomeScreen => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;

    private static void AssertHomeScreenIsOpen() =>
        Assert.Equal((ScreenModes.Screen_HomeScreen, QEL_GameView.HomeScreenCanvas), (QEL_GameView.CurrentScreen, Dialogs.Topmost));

    private static void PressWidget(string name)
    {
        TapWidget(name);
        StepSeconds(1.4);
    }

    [Fact]
    public void Large_buttons_are_animated_whenever_the_home_screen_appears()
    {
        OpenHomeScreen();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        QEL_GameView.HomeScreenCanvas.IsActive = true;
        CanvasButtonAnimation[] largeButtons = [.. QEL_GameView.HomeScreenCanvas.FindAllInChildren<CanvasButtonAnimation>()
            .Where(static button => button.hasOnEnabledAnim)];
        Assert.NotEmpty(largeButtons);
        Assert.All(largeButtons, static button => Assert.True(button.anim.IsInState("OnEnabled")));
    }

    [Theory]
    [EveryLanguage]
    public void Every_screen_leads_back_home_and_all_texts_fit(string language)
    {
        Device.Language = language;
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        Hero.nTutorial = 1;
        Hero.nMpUnlockAlert = 0;
        Hero.nDcUnlockAlert = 0;
        AssertHomeScreenIsOpen();
        AssertNoTextIsCutOff("home");
        foreach (string buttonName in screenButtons)
        {
            PressWidget(buttonName);
            Assert.NotEqual(QEL_GameView.HomeScreenCanvas, Dialogs.Topmost);
            AssertNoTextIsCutOff(buttonName);
            PressKey(Back);
            StepSeconds(1.4);
            AssertHomeScreenIsOpen();
        }

        // Dialogs that were opened from other screens can be closed by a tap, too.
        PressWidget("menu_Icon");
        PressWidget("AboutBtn");
        AssertNoTextIsCutOff("about");
        PressWidget("CloseBtn");
        PressWidget("BuyBut");
        PressWidget("SettingsBtn");
        PressWidget("Languages");
        AssertNoTextIsCutOff("languages");
        PressWidget("OkButton");
        PressWidget("EditName");
        AssertNoTextIsCutOff("name");
        PressWidget("Button");
        PressWidget("CloseBtn");
        AssertHomeScreenIsOpen();
    }

    [Theory]
    [InlineData("SettingsBtn")]
    [InlineData("AllShare")]
    [InlineData("LeaderBoardBtn")]
    public void Home_screen_reacts_again_as_soon_as_a_dialog_has_closed(string buttonName)
    {
        OpenHomeScreen();
        PressWidget(buttonName);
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
        PressWidget("SettingsBtn");
        StepSeconds(0.5);
        Assert.Equal(isVisible, Scene.Find("Missions") is not null);
        PressKey(Back);
        StepSeconds(0.6);
        AssertHomeScreenIsOpen();
        Assert.NotNull(Scene.Find("Missions"));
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
        foreach (string buttonName in buttonNames) PressWidget(buttonName);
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
        Display.UpdateQuadLists();
        foreach (QuadList quadList in Display.QuadLists)
            foreach (Quad quad in quadList.Quads)
                if (quad.Picture == Picture.White && (quad.ColorBytes & 0xFFFFFF) == 0x3A1A14)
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
        Button[] buttons = [.. QEL_GameView.HomeScreenCanvas.FindAllInChildren<Button>().Where(static button => button.AcceptsTaps)];
        foreach (Button button in buttons) button.OnTap = () => reachedButtons.Add(button.Object.Name);
        for (int i = 0; i < 1500 && reachedButtons.Count < buttons.Length; i++)
        {
            PressKey((Key)random.Next(0, 4));
            if (i % 5 != 0) continue;
            PressKey(Enter);
            for (int seconds = 0; Dialogs.Topmost != QEL_GameView.HomeScreenCanvas; seconds++)
            {
                Assert.True(seconds < 20, $"{QEL_GameView.CurrentScreen} has no way back");
                PressKey(Back);
                StepSeconds(1.2);
            }
            StepSeconds(0.6);
        }
        Assert.Equal(buttons.Select(static button => button.Object.Name).Order(), reachedButtons.Order());
    }

    [Theory]
    [EveryLanguage]
    public void Request_of_a_friend_fits_in_the_mailbox(string language)
    {
        Device.Language = language;
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        Hero.DataupdatingtoFriendsList("""{"Items":[{"u_id":"AAAAAAAAAA","name":"WWWWWWWWWWWWWWW"}]}""");
        Hero.Ask_Msg = "\"AAAAAAAAAA\"";
        PressWidget("mailbox");
        Assert.Single(QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.listObj);
        AssertNoTextIsCutOff("mailbox");
    }

    [Fact]
    public void Enter_answers_a_friend_also_below_a_new_friend()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        Hero.DataupdatingtoFriendsList("""{"Items":[{"u_id":"AAAAAAAAAA","name":"Ana"}]}""");
        Hero.Ask_Msg = "\"AAAAAAAAAA\"";
        Hero.NewlyaddedFriends = ["BBBBBBBBBB"];
        PressWidget("mailbox");
        PressKey(Key.Enter); // shows the pointing hand
        StepSeconds(0.5);
        PressKey(Key.Enter);
        Assert.Equal("AAAAAAAAAA,", FriendListAlert.Str_SendIDs);
    }

    [Theory]
    [InlineData("Music")]
    [InlineData("Sound")]
    [InlineData("Notification")]
    public void Switch_in_the_settings_shows_its_new_state(string pressedSetting)
    {
        OpenHomeScreen();
        PressWidget("SettingsBtn");
        string[] settings = ["Music", "Sound", "Notification"];
        Image FindToggle(string row) => Dialogs.Topmost!.GetWidget<Image>($"BG/LayoutGroup/{row}/Toggle");
        Picture?[] picturesBefore = [.. settings.Select(row => FindToggle(row).Picture)];
        Tap(FindToggle(pressedSetting).GetScreenPosition());
        StepFrames();
        Assert.Equal([pressedSetting], settings.Where((row, i) => FindToggle(row).Picture != picturesBefore[i]));
        Assert.Equal((pressedSetting == "Music", pressedSetting == "Sound", pressedSetting == "Notification"),
            (Hero.nMusic == 1, Hero.nSound == 1, Hero.nGameNotification == 1));
    }

    [Fact]
    public void New_language_is_applied_and_kept_even_if_the_player_leaves_at_once()
    {
        OpenHomeScreen();
        PressWidget("SettingsBtn");
        PressWidget("Languages");
        Assert.Equal(Device.Languages.Count(), SettingsScreenManager.LanguageTab.FindAllInChildren<Toggle>().Count());
        PressWidget("4");
        TapWidget("OkButton");
        Assert.Equal("4", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_Language_Idx, ""));
        PressKey(Back);
        StepSeconds(0.3);
        PressKey(Back);
        StepSeconds(3);
        AssertHomeScreenIsOpen();
        Assert.Equal("MISSIONEN", QEL_GameView.HomeScreenCanvas.GetWidget<Text>("Missions/Label").Value.ToUpper(CultureInfo.InvariantCulture));
        PressWidget("SettingsBtn");
        Assert.False(SettingsScreenManager.loadingBG.IsActive || SettingsScreenManager.LanguageTab.IsActive);
    }

    [Fact]
    public void Free_spin_that_arrives_under_a_dialog_is_animated_after_it_closes()
    {
        OpenHomeScreen();
        StepSeconds(2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
        Hero.decrease_LuckyWheel_SpinCount(Hero.nLuckyWheel_SpinCount);
        PressWidget("SettingsBtn");
        SystemTime.Now += TimeSpan.FromDays(1.1);
        StepSeconds(2);
        Assert.Equal((1, false), (Hero.nLuckyWheel_SpinCount, HomeScreenManager.LuckyWheenAnimImg.IsVisible));
        PressKey(Back);
        StepSeconds(1.5);
        AssertHomeScreenIsOpen();
        Assert.True(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
        StepSeconds(1.2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
    }

    [Theory]
    [InlineData("Anna", false)]
    [InlineData("Annab", true)]
    public void Back_key_closes_the_nickname_dialog_only_if_the_name_is_unchanged(string typedName, bool staysOpen)
    {
        OpenHomeScreen();
        QEL_GameView.StoreNickName("Anna");
        QEL_GameView.SetVisible(QEL_GameView.EditNickNameCanvas, true);
        StepSeconds(0.5);
        QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField").Value = typedName;
        PressKey(Back);
        StepFrames();
        Assert.Equal(staysOpen, QEL_GameView.EditNickNameCanvas.IsVisible);
    }

    [Fact]
    public void Skipping_the_last_lesson_unlocks_the_chase_and_its_dialog_starts_one()
    {
        QEL_Preference.getInstance()._Set(MapAPI.kUNLOCKLEVELPOINT, 5);
        OpenHomeScreen();
        AssertHomeScreenIsOpen();
        PressWidget("ChaseBtn");
        Assert.True(HomeScreenManager.UnlockToast.IsVisible);

        QEL_GameView.pMapObj.insertLevelStarData(5, -1);
        PressWidget("Missions");
        PressKey(Back);
        StepSeconds(1.4);
        Assert.True(HomeScreenManager.ChaseUnlockedAlert.IsVisible);
        PressWidget("PlayBtn");
        Assert.Equal((true, false), (Hero.IsInChase, QEL_GameView.HomeScreenCanvas.IsVisible));
    }

    [Fact]
    public void Character_menu_shows_changes_made_in_a_dialog_over_it_at_once()
    {
        OpenHomeScreen();
        PressWidget("menu_Icon");
        Text name = QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Description");
        QEL_GameView.StoreNickName("Bo");
        StepFrames();
        Assert.Equal("Bo", name.Value);

        PressWidget("MoveRight");
        string nameBefore = name.Value;
        PressWidget("SettingsBtn");
        PressWidget("Languages");
        PressWidget("4");
        PressWidget("OkButton");
        StepSeconds(2);
        Assert.Equal((QEL_Constants.SwiftSuzy, false), (name.Value, name.Value == nameBefore));
    }

    [Fact]
    public void Keyboard_focus_returns_to_the_offers_button_when_the_offers_close()
    {
        OpenHomeScreen();
        Hero.nMissionNewBadge = 1;
        Hero.nChaseNewBadge = 1;
        Hero.nMpNewBadge = 1;
        Hero.nDcNewBadge = 1;
        Hero.nLuckyWheelHandAnim = 1;
        QEL_Hero.nSelectedOfferAlertType = (int)StartupAlertWin.Alert_AvatarSelect;
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 3600;
        StepSeconds(5); // until a hand points at the offers
        for (int visit = 0; visit < 2; visit++)
        {
            PressKey(Enter);
            Assert.True(QEL_GameView.StartupAlertCanvas.IsVisible, $"{Dialogs.Topmost!.Path}");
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
        QEL_GameView.FirebaseDefaults["back_method"] = 1;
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
    public void Character_menu_shows_the_exact_strength_in_percent()
    {
        OpenHomeScreen();
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        Assert.Equal("25%", QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/DamagePowerPerc").Value);
    }

    [Fact]
    public void Character_has_its_normal_price_again_when_the_offer_ends()
    {
        OpenHomeScreen();
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        int modelIndex = QEL_GameView.charDisplayMapping(1);
        StartUpAlerts.offersIDVal = [modelIndex];
        StartUpAlerts.offersIDPrice = [20000];
        StartUpAlerts.offersIDOfferPrice = [12000];
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 3600;
        Text price = QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Price");
        StepFrames();
        Assert.Equal("12000", price.Value);

        SystemTime.Now += TimeSpan.FromHours(1.1);
        StepFrames();
        Assert.Equal("20000", price.Value);
        QEL_Constants.nTotNoOfCoins = 19999;
        PressWidget("BuyBut");
        Assert.Equal((19999, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));
    }

    [Fact]
    public void Character_on_offer_is_paid_once_at_the_offered_price()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        QEL_GameView.FirebaseDefaults["offer_avatars"] = $"{QEL_GameView.currentTimeSecsFromUTC1970() + 3600}~1,12000";
        QEL_GameView.pStartUpAlert.getOfferDetails();
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        Vector2 buyPosition = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Tap(buyPosition);
        Tap(buyPosition);
        StepSeconds(0.2);
        Assert.Equal(("12000", 38000, ScreenModes.Screen_Menu),
            (QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Price").Value, QEL_Constants.nTotNoOfCoins, QEL_GameView.CurrentScreen));
        Assert.True(MenuScreenManager.pCoinAnim.bCollectAnim && !IsInFrontOfFigures(QEL_GameView.MenuScreenCanvas.GetWidget<Image>("CoinImgBtn/Coin")),
            "the coins must not cover the character");
    }

    [Fact]
    public void Home_screen_shows_all_its_buttons_again_after_a_dialog()
    {
        OpenHomeScreen();
        Hero.nTutorial = 1;
        Hero.nChaseTotAttemps = 9;
        Hero.pQEl_LifeCalc.nCurLifeCount = 0;
        PressWidget("mailbox");
        QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.ChaseEvent();
        StepSeconds(1);
        Assert.True(QEL_GameView.NoMoreLivesCanvas.IsVisible);
        PressKey(Key.Back);
        StepSeconds(1.5);
        Assert.All([HomeScreenManager.LuckyWheelBtn, HomeScreenManager.AllShareBtn, HomeScreenManager.ChaseBtn],
            static button => Assert.True(button.IsVisible, button.Name));
    }

    [Fact]
    public void Character_that_is_moving_to_or_from_the_front_cannot_be_bought()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        TapWidget("MoveRight");
        TapWidget("BuyBut");
        while (QEL_GameView.centre_character < 2) StepFrames();
        TapWidget("BuyBut");
        Assert.Equal(50000, QEL_Constants.nTotNoOfCoins);
        StepSeconds(1);
        PressWidget("BuyBut");
        Assert.Equal((0, 1), (QEL_GameView.ready_character_idx[1], QEL_GameView.ready_character_idx[2]));
    }

    // On a slow computer, the whole click happens between two frames.
    [Theory]
    [InlineData(2 / 3.0, 1, true)]
    [InlineData(16 / 9.0, 2, false)]
    public void Click_on_a_character_at_the_side_selects_but_does_not_buy_him(double windowAspect, int characterIndex, bool isWithinOneFrame)
    {
        OpenHomeScreen();
        Screen.FitToWindow((float)windowAspect);
        QEL_Constants.nTotNoOfCoins = 50000;
        PressWidget("menu_Icon");
        Vector3 characterPosition = QEL_GameView.HS_selectionCamera!.WorldToScreen(QEL_GameView.characters_List[characterIndex].Position + new Vector3(0, 0.3f, 0));
        var mouse = new MouseTouch();
        mouse.PressButton(new(characterPosition.X, characterPosition.Y));
        if (!isWithinOneFrame) StepSeconds(0.1);
        mouse.ReleaseButton(new(characterPosition.X + 3, characterPosition.Y));
        StepFrames();
        TapWidget("BuyBut");
        StepSeconds(1);
        Assert.Equal((characterIndex, 50000, ScreenModes.Screen_Menu),
            (QEL_GameView.centre_character, QEL_Constants.nTotNoOfCoins, QEL_GameView.CurrentScreen));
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
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        PressWidget("MoveRight");
        PressWidget("AboutBtn");
        Screen.FitToWindow(windowAspect); // the window is resized while a dialog is open
        StepSeconds(0.1);
        PressKey(Back);
        StepSeconds(1);

        Assert.Equal(15,
            CheckOverlapsAndCountButtons(QEL_GameView.MenuScreenCanvas, QEL_GameView.HS_selectionCamera!,
                QEL_GameView.characters_List.Where(static character => character.IsActive)));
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

        Assert.Equal(18, CheckOverlapsAndCountButtons(QEL_GameView.HomeScreenCanvas, Camera.Main!, [Hero.player, Hero.Heroine!]));
        float height = Camera.Main!.WorldToScreen(Hero.player.Position + new Vector3(0, 0.487f, 0)).Y - Camera.Main.WorldToScreen(Hero.player.Position).Y;
        Assert.InRange(height / Screen.Height, minHeight, 0.7);
    }

    [Fact]
    public void Swipe_over_the_price_of_a_character_does_not_buy_him()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        StepSeconds(1);
        Vector2 buyPosition = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Swipe(buyPosition, new(-0.2f * Screen.Width, 0));
        StepSeconds(1);
        Assert.Equal((50000, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));

        Tap(buyPosition);
        Assert.Equal(1, QEL_GameView.ready_character_idx[1]);
    }

    // The window reports the position of the mouse in every frame, including the one in which its button is pressed.
    [Fact]
    public void Dragging_with_the_mouse_selects_the_next_character()
    {
        OpenHomeScreen();
        PressWidget("menu_Icon");
        Vector2 startPosition = new(0.8f * Screen.Width, 0.75f * Screen.Height);
        var mouse = new MouseTouch();
        mouse.PressButton(startPosition);
        for (int i = 0; i <= 10; i++)
        {
            mouse.Move(startPosition - new Vector2(30 * i, 0));
            StepSeconds(0.06);
        }
        mouse.ReleaseButton(startPosition - new Vector2(300, 0));
        StepSeconds(1);
        Assert.Equal(1, QEL_GameView.centre_character);
    }

    [Fact]
    public void Reminder_leads_to_the_button_that_it_was_about()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        foreach (string key in (string[])[QEL_Constants.playerPref_Tutorial, QEL_Constants.playerPref_LW_HandAnim]) store._Set(key, 1);
        store._Set(MapAPI.kUNLOCKLEVELPOINT, 7);
        ((RecordedReminders)Services.Reminders).ClickedReminderCode = 500;
        OpenHomeScreen();
        StepSeconds(6);
        Assert.True(HomeScreenManager.HandTapObjChase.IsVisible);

        PressWidget("menu_Icon");
        PressKey(Back);
        StepSeconds(7);
        AssertHomeScreenIsOpen();
        Assert.False(HomeScreenManager.HandTapObjChase.IsVisible);
    }

    [Fact]
    public void Characters_from_another_installation_appear_at_once_and_survive_a_purchase()
    {
        OpenHomeScreen();
        CloudData.LoadedDataSplit("12?25?0?0?0?20000?0?0?0?0?0?1~1~0~0~0~0~0~0~0~0~0~0~0?1");
        HomeScreen.HS_CloudData_Retrive();
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        PressWidget("BuyBut");
        Assert.Equal("1~1~0~0~0~0~1~0~0~0~0~0~0", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, ""));
    }

    [Fact]
    public void Nickname_is_kept_when_its_field_is_emptied()
    {
        OpenHomeScreen();
        QEL_GameView.StoreNickName("Anna");
        PressWidget("SettingsBtn");
        PressWidget("EditName");
        var inputField = QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField");
        inputField.Value = "";
        PressKey(Back);
        StepSeconds(0.3);
        Assert.Equal(("Anna", false), (QEL_GameView.strNickName, QEL_GameView.EditNickNameCanvas.IsVisible));

        PressWidget("EditName");
        inputField.Value = "";
        inputField.BeginInput();
        foreach (char character in "<~") Input.TypeCharacter(character); // not allowed in names
        StepFrames();
        PressWidget("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);

        PressWidget("EditName");
        inputField.Value = "B o";
        PressWidget("Button");
        Assert.Equal(("Bo", "Bo"), (QEL_GameView.strNickName, Preferences.GetText(QEL_GameView.kGetNickName, "")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Typed_nickname_replaces_the_random_one(bool tapsField)
    {
        OpenHomeScreen();
        PressWidget("SettingsBtn");
        PressWidget("EditName");
        Assert.Equal(QEL_GameView.newPlayerName, QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField").Value);
        if (tapsField) PressWidget("InputField");
        else
        {
            Input.PressKey(Key.Down); // on the number pad
            Input.TypeCharacter('2');
            StepFrames();
        }
        foreach (char letter in "Anna")
        {
            Input.TypeCharacter(letter);
            StepFrames();
        }
        PressWidget("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);
    }

    [Fact]
    public void Double_click_adds_a_friend_only_once()
    {
        Web.NetworkOverride = static (_, form, _) =>
            form.GetValueOrDefault("m") == "1" ? AddFriendReply.Serialize(AddFriendResult.AlreadyFriends) : "";
        OpenHomeScreen();
        PressWidget("AllShare");
        QEL_GameView.AllShareAlert.GetWidget<InputField>("AddFriendAlert/InputField").Value = "ABCDE12345";
        Vector2 buttonPosition = Scene.Find("SearchAdBtn")!.Get<Widget>()!.GetScreenPosition();
        for (int press = 0; press < 2; press++)
        {
            Tap(buttonPosition);
            StepSeconds(0.2);
        }
        Assert.Equal(QEL_Constants.AlreadyAdd, QEL_GameView.Tst_Text.Value);
    }

    [Theory]
    [InlineData("abcde12345")]
    [InlineData("https://town/l/ABCDE12345")] // pasted: all letters come in one frame
    public void Friend_code_can_be_typed_without_a_tap_on_its_field(string typedText)
    {
        OpenHomeScreen();
        PressWidget("AllShare");
        StepSeconds(1);
        foreach (char letter in typedText)
        {
            Input.TypeCharacter(letter);
            if (typedText.Length == 10) StepFrames();
        }
        StepFrames();
        Assert.Equal("ABCDE12345", QEL_GameView.AllShareAlert.GetWidget<InputField>("AddFriendAlert/InputField").Value, ignoreCase: true);
    }

    [Theory]
    [InlineData(20000, 0, true)]
    [InlineData(19999, 19999, false)]
    public void Character_is_bought_and_used_only_if_the_player_can_pay(int coins, int expectedCoins, bool isBought)
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = coins;
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        PressWidget("BuyBut");
        Assert.Equal((expectedCoins, isBought), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1] == 1));
        if (!isBought)
        {
            Assert.Contains(" 1 ", QEL_GameView.MenuScreenCanvas.GetWidget<Text>("NotEnoughAlert/Heading").Value);
            PressWidget("LaterBtn");
        }
        StepSeconds(2);
        PressKey(Back);
        StepSeconds(1);
        AssertHomeScreenIsOpen();
        Assert.Equal(isBought ? 1 : 0, Hero.nHeroIndex);
    }

    [Theory]
    [InlineData("ShopBtn")]
    [InlineData(null)] // the player leaves the app
    public void Bought_character_is_used_however_the_player_leaves_the_menu(string? buttonName)
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 20000;
        PressWidget("menu_Icon");
        PressWidget("MoveRight");
        TapWidget("BuyBut");
        if (buttonName is null) App.NotifyBackground();
        else TapWidget(buttonName);
        StepFrames();
        Assert.Equal((1, 1), (Hero.nHeroIndex, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_menu, 0)));
    }

    [Theory]
    [InlineData("1.10.0", 1, true)]
    [InlineData("1.0.0", 1, false)]
    [InlineData("soon", 1, false)]
    [InlineData("2.0.0", 8, false)] // another dialog is open already, because races have been unlocked
    public void New_version_is_announced_once_a_week(string announcedVersion, int level, bool isAnnounced)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_Game_Version_Php, announcedVersion);
        (string Key, int Value)[] progress = [(QEL_Constants.playerPref_Tutorial, 1), (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, level)];
        foreach ((string key, int value) in progress) store._Set(key, value);
        SystemTime.Now += TimeSpan.FromSeconds(70); // stored times are rounded by up to half a minute
        OpenHomeScreen();
        Assert.Equal(level > 1, HomeScreen.Go_MultiPlayerUnlocked.IsVisible);
        Assert.Equal(isAnnounced, HomeScreenManager.UpdateAlert.IsVisible);
        if (!isAnnounced) return;

        PressWidget("CloseBtn");
        AssertHomeScreenIsOpen();
        HomeScreen.checkVersionUpdate();
        Assert.False(HomeScreenManager.UpdateAlert.IsVisible);
        SystemTime.Now += TimeSpan.FromDays(7.1);
        HomeScreen.checkVersionUpdate();
        Assert.True(HomeScreenManager.UpdateAlert.IsVisible);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    public void Back_key_on_the_home_screen_minimizes_the_game_or_asks(int backMethod, bool isMinimized, bool asksToQuit)
    {
        OpenHomeScreen();
        QEL_GameView.FirebaseDefaults["back_method"] = backMethod;
        PressKey(Back);
        StepSeconds(1);
        Assert.Equal(isMinimized, App.IsMinimizeRequested);
        if (!asksToQuit) return;
        PressWidget("Cancel");
        AssertHomeScreenIsOpen();
        PressKey(Back);
        StepSeconds(1);
        PressWidget("Ok");
        Assert.True(App.ShouldExit);
    }
}
