using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Wire;
using static Engine.Key;
using Arrow = Engine.Key;

namespace Tests.Screens;

/// <summary>Opens other screens from the home screen and returns. There must be no dead end and no text that is cut off.</summary>
public sealed class HomeScreenTests : TownGame
{
    private static readonly string[] ways = [
        "Missions", "menu_Icon", "SettingsBtn", "LifeIcon", "DailyChallengeBtn", "Shop_Icon", "WatchVideo", "LuckyWheel_Icon",
        "mailbox", "FB_Icon_Logged", "AllShare", "LeaderBoardBtn", "MultiPlayerBtn", "KeyPill", "CoinPill", "MoreGames", "Achievement",
    ];

    private static HomeScreenManager Home => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;

    private static void AssertHome() => Assert.Equal((ScreenModes.Screen_HomeScreen, QEL_GameView.HomeScreenCanvas), (QEL_GameView.CurrentScreen, Dialogs.Topmost));

    private static void Press(string widget)
    {
        Tap(Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition());
        StepSeconds(1.4);
    }

    [Fact]
    public void Large_buttons_are_animated_whenever_the_home_screen_appears()
    {
        OpenHomeScreen();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        QEL_GameView.HomeScreenCanvas.IsActive = true;
        CanvasButtonAnimation[] big = [.. QEL_GameView.HomeScreenCanvas.FindAllInChildren<CanvasButtonAnimation>().Where(static button => button.hasOnEnabledAnim)];
        Assert.NotEmpty(big);
        Assert.All(big, static button => Assert.True(button.anim.IsInState("OnEnabled")));
    }

    [Theory]
    [EveryLanguage]
    public void Every_screen_leads_back_home_and_all_texts_fit(string language)
    {
        Device.Language = language;
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        (Hero.nTutorial, Hero.nMpUnlockAlert, Hero.nDcUnlockAlert) = (1, 0, 0);
        AssertHome();
        AssertTextsFit("home");
        foreach (string way in ways)
        {
            Press(way);
            Assert.NotEqual(QEL_GameView.HomeScreenCanvas, Dialogs.Topmost);
            AssertTextsFit(way);
            Key(Back);
            StepSeconds(1.4);
            AssertHome();
        }

        // Dialogs further inside can be closed by a tap, too.
        Press("menu_Icon");
        Press("AboutBtn");
        AssertTextsFit("about");
        Press("CloseBtn");
        Press("BuyBut");
        Press("SettingsBtn");
        Press("Languages");
        AssertTextsFit("languages");
        Press("OkButton");
        Press("EditName");
        AssertTextsFit("name");
        Press("Button");
        Press("CloseBtn");
        AssertHome();
    }

    [Theory]
    [InlineData("SettingsBtn")]
    [InlineData("AllShare")]
    [InlineData("LeaderBoardBtn")]
    public void Home_screen_reacts_again_as_soon_as_a_dialog_has_closed(string way)
    {
        OpenHomeScreen();
        Press(way);
        Key(Back);
        StepSeconds(0.55);
        AssertHome();
    }

    [Theory]
    [InlineData(2 / 3f, false)]
    [InlineData(16 / 9f, true)]
    public void Large_buttons_stay_visible_behind_a_dialog_only_in_wide_windows(float windowAspect, bool visible)
    {
        OpenHomeScreen();
        Screen.FitToWindow(windowAspect);
        Step();
        Press("SettingsBtn");
        StepSeconds(0.5);
        Assert.Equal(visible, Scene.Find("Missions") is not null);
        Key(Back);
        StepSeconds(0.6);
        AssertHome();
        Assert.NotNull(Scene.Find("Missions"));
    }

    // The backdrop may be part of the dialog, separate from it, or shared by several dialogs.
    [Theory]
    [InlineData("menu_Icon", "MoveRight", "BuyBut")]
    [InlineData("menu_Icon", "BoardsBtn")]
    [InlineData("menu_Icon", "AboutBtn")]
    [InlineData("SettingsBtn")]
    public void Backdrop_of_a_dialog_fills_the_window_and_fades_out_as_it_closes(params string[] ways)
    {
        OpenHomeScreen();
        Screen.FitToWindow(16 / 9f);
        foreach (string way in ways) Press(way);
        StepSeconds(1);
        float before = BackdropOpacity();
        Assert.True(before > 0.4f, "the backdrop must be dark");
        Key(Back);
        while (before > 0)
        {
            Step();
            float now = BackdropOpacity();
            Assert.True(before - now < 0.2f, $"from {before} to {now} in one frame");
            before = now;
        }
    }

    // Returns the opacity of the backdrop, and checks that it fills the window.
    private static float BackdropOpacity()
    {
        Display.UpdateQuadLists();
        foreach (QuadList sheet in Display.QuadLists)
            foreach (Quad quad in sheet.Quads)
                if (quad.Picture == Picture.White && (quad.ColorBytes & 0xFFFFFF) == 0x3A1A14)
                {
                    Assert.True(sheet.Camera is null, "the backdrop must darken the figures as well");
                    Assert.True(quad.A.Position.X <= 1 - Screen.SideMargin && quad.C.Position.X >= Screen.Width + Screen.SideMargin - 1, $"from {quad.A.Position} to {quad.C.Position}");
                    return (quad.ColorBytes >> 24) / 255f;
                }
        return 0;
    }

    [Fact]
    public void Arrow_keys_reach_every_button_of_the_home_screen()
    {
        OpenHomeScreen();
        HashSet<string> reached = [];
        var dice = new SeededRandom(1);
        Key(Enter);
        StepSeconds(1);
        Key(Back);
        StepSeconds(1);
        AssertHome();
        Button[] all = [.. QEL_GameView.HomeScreenCanvas.FindAllInChildren<Button>().Where(static button => button.AcceptsTaps)];
        foreach (Button button in all) button.OnTap = () => reached.Add(button.Object.Name);
        for (int i = 0; i < 1500 && reached.Count < all.Length; i++)
        {
            Key((Arrow)dice.Next(0, 4));
            if (i % 5 != 0) continue;
            Key(Enter);
            for (int seconds = 0; Dialogs.Topmost != QEL_GameView.HomeScreenCanvas; seconds++)
            {
                Assert.True(seconds < 20, $"{QEL_GameView.CurrentScreen} has no way back");
                Key(Back);
                StepSeconds(1.2);
            }
            StepSeconds(0.6);
        }
        Assert.Equal(all.Select(static button => button.Object.Name).Order(), reached.Order());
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
        Press("mailbox");
        Assert.Single(QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.listObj);
        AssertTextsFit("mailbox");
    }

    [Fact]
    public void Enter_answers_a_friend_also_below_a_new_friend()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        Hero.DataupdatingtoFriendsList("""{"Items":[{"u_id":"AAAAAAAAAA","name":"Ana"}]}""");
        (Hero.Ask_Msg, Hero.NewlyaddedFriends) = ("\"AAAAAAAAAA\"", ["BBBBBBBBBB"]);
        Press("mailbox");
        Key(global::Engine.Key.Enter); // shows the pointing hand
        StepSeconds(0.5);
        Key(global::Engine.Key.Enter);
        Assert.Equal("AAAAAAAAAA,", FriendListAlert.Str_SendIDs);
    }

    [Theory]
    [InlineData("Music")]
    [InlineData("Sound")]
    [InlineData("Notification")]
    public void Switch_in_the_settings_shows_its_new_state(string pressed)
    {
        OpenHomeScreen();
        Press("SettingsBtn");
        string[] rows = ["Music", "Sound", "Notification"];
        Image Toggle(string row) => Dialogs.Topmost!.GetWidget<Image>($"BG/LayoutGroup/{row}/Toggle");
        Picture?[] before = [.. rows.Select(row => Toggle(row).Picture)];
        Tap(Toggle(pressed).GetScreenPosition());
        Step();
        Assert.Equal([pressed], rows.Where((row, i) => Toggle(row).Picture != before[i]));
        Assert.Equal((pressed == "Music", pressed == "Sound", pressed == "Notification"), (Hero.nMusic == 1, Hero.nSound == 1, Hero.nGameNotification == 1));
    }

    [Fact]
    public void New_language_is_applied_and_kept_even_if_the_player_leaves_at_once()
    {
        OpenHomeScreen();
        Press("SettingsBtn");
        Press("Languages");
        Assert.Equal(Device.Languages.Count(), SettingsScreenManager.LanguageTab.FindAllInChildren<Toggle>().Count());
        Press("4");
        Tap(Scene.Find("OkButton")!.Get<Widget>()!.GetScreenPosition());
        Assert.Equal("4", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_Language_Idx, ""));
        Key(Back);
        StepSeconds(0.3);
        Key(Back);
        StepSeconds(3);
        AssertHome();
        Assert.Equal("MISSIONEN", QEL_GameView.HomeScreenCanvas.GetWidget<Text>("Missions/Label").Value.ToUpper(CultureInfo.InvariantCulture));
        Press("SettingsBtn");
        Assert.False(SettingsScreenManager.loadingBG.IsActive || SettingsScreenManager.LanguageTab.IsActive);
    }

    [Fact]
    public void Free_spin_that_arrives_under_a_dialog_is_animated_after_it_closes()
    {
        OpenHomeScreen();
        StepSeconds(2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
        Hero.decrease_LuckyWheel_SpinCount(Hero.nLuckyWheel_SpinCount);
        Press("SettingsBtn");
        Calendar.Now += TimeSpan.FromDays(1.1);
        StepSeconds(2);
        Assert.Equal((1, false), (Hero.nLuckyWheel_SpinCount, HomeScreenManager.LuckyWheenAnimImg.IsVisible));
        Key(Back);
        StepSeconds(1.5);
        AssertHome();
        Assert.True(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
        StepSeconds(1.2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.IsVisible);
    }

    [Theory]
    [InlineData("Anna", false)]
    [InlineData("Annab", true)]
    public void Back_key_closes_the_nickname_dialog_only_if_the_name_is_unchanged(string typed, bool stays)
    {
        OpenHomeScreen();
        QEL_GameView.StoreNickName("Anna");
        QEL_GameView.SetVisible(QEL_GameView.EditNickNameCanvas, true);
        StepSeconds(0.5);
        QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField").Value = typed;
        Key(Back);
        Step();
        Assert.Equal(stays, QEL_GameView.EditNickNameCanvas.IsVisible);
    }

    [Fact]
    public void Skipping_the_last_lesson_unlocks_the_chase_and_its_dialog_starts_one()
    {
        QEL_Preference.getInstance()._Set(MapAPI.kUNLOCKLEVELPOINT, 5);
        OpenHomeScreen();
        AssertHome();
        Press("ChaseBtn");
        Assert.True(HomeScreenManager.UnlockToast.IsVisible);

        QEL_GameView.pMapObj.insertLevelStarData(5, -1);
        Press("Missions");
        Key(Back);
        StepSeconds(1.4);
        Assert.True(HomeScreenManager.ChaseUnlockedAlert.IsVisible);
        Press("PlayBtn");
        Assert.Equal((true, false), (Hero.IsInChase, QEL_GameView.HomeScreenCanvas.IsVisible));
    }

    [Fact]
    public void Changes_made_above_the_character_menu_are_shown_there_at_once()
    {
        OpenHomeScreen();
        Press("menu_Icon");
        Text name = QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Description");
        QEL_GameView.StoreNickName("Bo");
        Step();
        Assert.Equal("Bo", name.Value);

        Press("MoveRight");
        string before = name.Value;
        Press("SettingsBtn");
        Press("Languages");
        Press("4");
        Press("OkButton");
        StepSeconds(2);
        Assert.Equal((QEL_Constants.SwiftSuzy, false), (name.Value, name.Value == before));
    }

    [Fact]
    public void Keyboard_focus_returns_to_the_offers_button_when_the_offers_close()
    {
        OpenHomeScreen();
        (Hero.nMissionNewBadge, Hero.nChaseNewBadge, Hero.nMpNewBadge, Hero.nDcNewBadge, Hero.nLuckyWheelHandAnim) = (1, 1, 1, 1, 1);
        QEL_Hero.nSelectedOfferAlertType = (int)StartupAlertWin.Alert_AvatarSelect;
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        StepSeconds(5); // until a hand points at the offers
        for (int look = 0; look < 2; look++)
        {
            Key(Enter);
            Assert.True(QEL_GameView.StartupAlertCanvas.IsVisible, $"{Dialogs.Topmost!.Path}");
            StepSeconds(1);
            Key(Back);
            StepSeconds(1.4);
            AssertHome();
        }
    }

    [Fact]
    public void Keyboard_focus_returns_to_its_button_if_the_window_has_changed_its_shape_behind_a_dialog()
    {
        OpenHomeScreen();
        QEL_GameView.FirebaseDefaults["back_method"] = 1;
        Key(Arrow.Down); // shows the pointing hand on the missions
        Step();
        Key(Back);
        StepSeconds(1);
        Screen.FitToWindow(16 / 9f);
        StepSeconds(1);
        Key(Back);
        StepSeconds(1.4);
        AssertHome();
        Key(Enter);
        Assert.Equal("Missions", TapDispatcher.LastButton?.Name);
    }

    [Fact]
    public void Character_menu_shows_the_exact_strength_in_percent()
    {
        OpenHomeScreen();
        Press("menu_Icon");
        Press("MoveRight");
        Assert.Equal("25%", QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/DamagePowerPerc").Value);
    }

    [Fact]
    public void Character_has_its_normal_price_again_when_the_offer_ends()
    {
        OpenHomeScreen();
        Press("menu_Icon");
        Press("MoveRight");
        int model = QEL_GameView.charDisplayMapping(1);
        (StartUpAlerts.offersIDVal, StartUpAlerts.offersIDPrice, StartUpAlerts.offersIDOfferPrice) = ([model], [20000], [12000]);
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        Text price = QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Price");
        Step();
        Assert.Equal("12000", price.Value);

        Calendar.Now += TimeSpan.FromHours(1.1);
        Step();
        Assert.Equal("20000", price.Value);
        QEL_Constants.nTotNoOfCoins = 19999;
        Press("BuyBut");
        Assert.Equal((19999, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));
    }

    [Fact]
    public void Character_on_offer_is_paid_once_at_the_offered_price()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        QEL_GameView.FirebaseDefaults["offer_avatars"] = $"{QEL_GameView.currentTimeSecsFromUTC1970() + 3600}~1,12000";
        QEL_GameView.pStartUpAlert.getOfferDetails();
        Press("menu_Icon");
        Press("MoveRight");
        Vector2 buy = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Tap(buy);
        Tap(buy);
        StepSeconds(0.2);
        Assert.Equal(("12000", 38000, ScreenModes.Screen_Menu), (QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/Price").Value, QEL_Constants.nTotNoOfCoins, QEL_GameView.CurrentScreen));
        Assert.True(MenuScreenManager.pCoinAnim.bCollectAnim && !IsInFrontOfFigures(QEL_GameView.MenuScreenCanvas.GetWidget<Image>("CoinImgBtn/Coin")), "the coins must not cover the character");
    }

    [Fact]
    public void Home_screen_shows_all_its_buttons_again_after_a_dialog()
    {
        OpenHomeScreen();
        (Hero.nTutorial, Hero.nChaseTotAttemps, Hero.pQEl_LifeCalc.nCurLifeCount) = (1, 9, 0);
        Press("mailbox");
        QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.ChaseEvent();
        StepSeconds(1);
        Assert.True(QEL_GameView.NoMoreLivesCanvas.IsVisible);
        Key(global::Engine.Key.Back);
        StepSeconds(1.5);
        Assert.All([HomeScreenManager.LuckyWheelBtn, HomeScreenManager.AllShareBtn, HomeScreenManager.ChaseBtn], static button => Assert.True(button.IsVisible, button.Name));
    }

    [Fact]
    public void Character_that_is_moving_to_or_from_the_front_cannot_be_bought()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Press("MoveRight");
        Tap(Scene.Find("MoveRight")!.Get<Widget>()!.GetScreenPosition());
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition());
        while (QEL_GameView.centre_character < 2) Step();
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition());
        Assert.Equal(50000, QEL_Constants.nTotNoOfCoins);
        StepSeconds(1);
        Press("BuyBut");
        Assert.Equal((0, 1), (QEL_GameView.ready_character_idx[1], QEL_GameView.ready_character_idx[2]));
    }

    // On a slow computer, the whole click happens between two frames.
    [Theory]
    [InlineData(2 / 3.0, 1, true)]
    [InlineData(16 / 9.0, 2, false)]
    public void Click_on_a_character_at_the_side_selects_but_does_not_buy_him(double window, int place, bool atOnce)
    {
        OpenHomeScreen();
        Screen.FitToWindow((float)window);
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Vector3 seen = QEL_GameView.HS_selectionCamera!.WorldToScreen(QEL_GameView.characters_List[place].Position + new Vector3(0, 0.3f, 0));
        var mouse = new MouseTouch();
        mouse.PressButton(new(seen.X, seen.Y));
        if (!atOnce) StepSeconds(0.1);
        mouse.ReleaseButton(new(seen.X + 3, seen.Y));
        Step();
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition());
        StepSeconds(1);
        Assert.Equal((place, 50000, ScreenModes.Screen_Menu), (QEL_GameView.centre_character, QEL_Constants.nTotNoOfCoins, QEL_GameView.CurrentScreen));
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(4 / 3f)]
    [InlineData(1.6f)]
    [InlineData(16 / 9f)]
    [InlineData(21 / 9f)]
    public void Character_menu_has_no_overlapping_buttons_or_characters(float window)
    {
        OpenHomeScreen();
        Press("menu_Icon");
        Press("MoveRight");
        Press("MoveRight");
        Press("AboutBtn");
        Screen.FitToWindow(window); // the window is resized while a dialog is open
        StepSeconds(0.1);
        Key(Back);
        StepSeconds(1);

        Assert.Equal(15, AssertNothingOverlaps(QEL_GameView.MenuScreenCanvas, QEL_GameView.HS_selectionCamera!, QEL_GameView.characters_List.Where(static one => one.IsActive)));
    }

    [Theory]
    [InlineData(2 / 3f, 0.1)]
    [InlineData(4 / 3f, 0.1)]
    [InlineData(1.6f, 0.55)]
    [InlineData(16 / 9f, 0.55)]
    [InlineData(21 / 9f, 0.55)]
    public void On_the_home_screen_no_button_covers_another_one_or_the_hero_and_in_wide_windows_he_is_large(float window, double tall)
    {
        Screen.FitToWindow(window > 1.5f ? 2 / 3f : 16 / 9f);
        OpenHomeScreen();
        Screen.FitToWindow(window); // drawn to that shape afterwards
        StepSeconds(1.5);

        Assert.Equal(18, AssertNothingOverlaps(QEL_GameView.HomeScreenCanvas, Camera.Main!, [Hero.player, Hero.Heroine!]));
        float height = Camera.Main!.WorldToScreen(Hero.player.Position + new Vector3(0, 0.487f, 0)).Y - Camera.Main.WorldToScreen(Hero.player.Position).Y;
        Assert.InRange(height / Screen.Height, tall, 0.7);
    }

    [Fact]
    public void Swipe_over_the_price_of_a_character_does_not_buy_him()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Press("MoveRight");
        StepSeconds(1);
        Vector2 buy = Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition();
        Swipe(buy, new(-0.2f * Screen.Width, 0));
        StepSeconds(1);
        Assert.Equal((50000, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));

        Tap(buy);
        Assert.Equal(1, QEL_GameView.ready_character_idx[1]);
    }

    // The window reports the position of the mouse in every frame, including the one in which its button is pressed.
    [Fact]
    public void Dragging_with_the_mouse_selects_the_next_character()
    {
        OpenHomeScreen();
        Press("menu_Icon");
        Vector2 at = new(0.8f * Screen.Width, 0.75f * Screen.Height);
        var mouse = new MouseTouch();
        mouse.PressButton(at);
        for (int i = 0; i <= 10; i++)
        {
            mouse.Move(at - new Vector2(30 * i, 0));
            StepSeconds(0.06);
        }
        mouse.ReleaseButton(at - new Vector2(300, 0));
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

        Press("menu_Icon");
        Key(Back);
        StepSeconds(7);
        AssertHome();
        Assert.False(HomeScreenManager.HandTapObjChase.IsVisible);
    }

    [Fact]
    public void Characters_from_another_installation_appear_at_once_and_survive_a_purchase()
    {
        OpenHomeScreen();
        CloudData.LoadedDataSplit("12?25?0?0?0?20000?0?0?0?0?0?1~1~0~0~0~0~0~0~0~0~0~0~0?1");
        Home.HS_CloudData_Retrive();
        Press("menu_Icon");
        Press("MoveRight");
        Press("BuyBut");
        Assert.Equal("1~1~0~0~0~0~1~0~0~0~0~0~0", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, ""));
    }

    [Fact]
    public void Nickname_is_kept_when_its_field_is_emptied()
    {
        OpenHomeScreen();
        QEL_GameView.StoreNickName("Anna");
        Press("SettingsBtn");
        Press("EditName");
        var entry = QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField");
        entry.Value = "";
        Key(Back);
        StepSeconds(0.3);
        Assert.Equal(("Anna", false), (QEL_GameView.strNickName, QEL_GameView.EditNickNameCanvas.IsVisible));

        Press("EditName");
        entry.Value = "";
        entry.BeginInput();
        foreach (char sign in "<~") Input.TypeCharacter(sign); // not allowed in names
        Step();
        Press("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);

        Press("EditName");
        entry.Value = "B o";
        Press("Button");
        Assert.Equal(("Bo", "Bo"), (QEL_GameView.strNickName, Preferences.GetText(QEL_GameView.kGetNickName, "")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Typed_nickname_replaces_the_random_one(bool taps)
    {
        OpenHomeScreen();
        Press("SettingsBtn");
        Press("EditName");
        Assert.Equal(QEL_GameView.newPlayerName, QEL_GameView.EditNickNameCanvas.GetWidget<InputField>("MasterObj/InputField").Value);
        if (taps) Press("InputField");
        else
        {
            Input.PressKey(Arrow.Down); // on the number pad
            Input.TypeCharacter('2');
            Step();
        }
        foreach (char letter in "Anna")
        {
            Input.TypeCharacter(letter);
            Step();
        }
        Press("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);
    }

    [Fact]
    public void Double_click_adds_a_friend_only_once()
    {
        Web.NetworkOverride = static (_, form, _) => form.GetValueOrDefault("m") == "1" ? AddFriendReply.Serialize(AddFriendResult.AlreadyFriends) : "";
        OpenHomeScreen();
        Press("AllShare");
        QEL_GameView.AllShareAlert.GetWidget<InputField>("AddFriendAlert/InputField").Value = "ABCDE12345";
        Vector2 add = Scene.Find("SearchAdBtn")!.Get<Widget>()!.GetScreenPosition();
        for (int press = 0; press < 2; press++)
        {
            Tap(add);
            StepSeconds(0.2);
        }
        Assert.Equal(QEL_Constants.AlreadyAdd, QEL_GameView.Tst_Text.Value);
    }

    [Theory]
    [InlineData("abcde12345")]
    [InlineData("https://town/l/ABCDE12345")] // pasted: all letters come in one frame
    public void Friend_code_can_be_typed_without_a_tap_on_its_field(string typed)
    {
        OpenHomeScreen();
        Press("AllShare");
        StepSeconds(1);
        foreach (char letter in typed)
        {
            Input.TypeCharacter(letter);
            if (typed.Length == 10) Step();
        }
        Step();
        Assert.Equal("ABCDE12345", QEL_GameView.AllShareAlert.GetWidget<InputField>("AddFriendAlert/InputField").Value, ignoreCase: true);
    }

    [Theory]
    [InlineData(20000, 0, true)]
    [InlineData(19999, 19999, false)]
    public void Character_is_bought_and_used_only_if_the_player_can_pay(int coins, int left, bool bought)
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = coins;
        Press("menu_Icon");
        Press("MoveRight");
        Press("BuyBut");
        Assert.Equal((left, bought), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1] == 1));
        if (!bought)
        {
            Assert.Contains(" 1 ", QEL_GameView.MenuScreenCanvas.GetWidget<Text>("NotEnoughAlert/Heading").Value);
            Press("LaterBtn");
        }
        StepSeconds(2);
        Key(Back);
        StepSeconds(1);
        AssertHome();
        Assert.Equal(bought ? 1 : 0, Hero.nHeroIndex);
    }

    [Theory]
    [InlineData("ShopBtn")]
    [InlineData(null)] // the player leaves the app
    public void Bought_character_is_used_however_the_player_leaves_the_menu(string? way)
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 20000;
        Press("menu_Icon");
        Press("MoveRight");
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.GetScreenPosition());
        if (way is null) App.NotifyBackground();
        else Tap(Scene.Find(way)!.Get<Widget>()!.GetScreenPosition());
        Step();
        Assert.Equal((1, 1), (Hero.nHeroIndex, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_menu, 0)));
    }

    [Theory]
    [InlineData("1.10.0", 1, true)]
    [InlineData("1.0.0", 1, false)]
    [InlineData("soon", 1, false)]
    [InlineData("2.0.0", 8, false)] // another dialog is open already, because races have been unlocked
    public void New_version_is_announced_once_a_week(string known, int level, bool announced)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_Game_Version_Php, known);
        (string Key, int Value)[] progress = [(QEL_Constants.playerPref_Tutorial, 1), (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, level)];
        foreach ((string key, int value) in progress) store._Set(key, value);
        Calendar.Now += TimeSpan.FromSeconds(70); // stored times are rounded by up to half a minute
        OpenHomeScreen();
        Assert.Equal(level > 1, Home.Go_MultiPlayerUnlocked.IsVisible);
        Assert.Equal(announced, HomeScreenManager.UpdateAlert.IsVisible);
        if (!announced) return;

        Press("CloseBtn");
        AssertHome();
        Home.checkVersionUpdate();
        Assert.False(HomeScreenManager.UpdateAlert.IsVisible);
        Calendar.Now += TimeSpan.FromDays(7.1);
        Home.checkVersionUpdate();
        Assert.True(HomeScreenManager.UpdateAlert.IsVisible);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    public void Back_key_on_the_home_screen_minimizes_the_game_or_asks(int method, bool away, bool over)
    {
        OpenHomeScreen();
        QEL_GameView.FirebaseDefaults["back_method"] = method;
        Key(Back);
        StepSeconds(1);
        Assert.Equal(away, App.IsMinimizeRequested);
        if (!over) return;
        Press("Cancel");
        AssertHome();
        Key(Back);
        StepSeconds(1);
        Press("Ok");
        Assert.True(App.ShouldExit);
    }
}
