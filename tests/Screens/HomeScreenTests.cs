using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Wire;
using static Engine.Key;
using Arrow = Engine.Key;

namespace Tests.Screens;

/// <summary>From home to the other screens and back: no dead end, and nothing that cannot be read.</summary>
public sealed class HubTests : TownGame
{
    private static readonly string[] ways = [
        "Missions", "menu_Icon", "SettingsBtn", "LifeIcon", "DailyChallengeBtn", "Shop_Icon", "WatchVideo", "LuckyWheel_Icon",
        "mailbox", "FB_Icon_Logged", "AllShare", "LeaderBoardBtn", "MultiPlayerBtn", "KeyPill", "CoinPill", "MoreGames", "Achievement",
    ];

    private static HomeScreenManager Home => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;

    private static void AtHome() => Assert.Equal((ScreenModes.Screen_HomeScreen, QEL_GameView.HomeScreenCanvas), (QEL_GameView.OnScreen, Cards.Top));

    private static void Press(string widget)
    {
        Tap(Scene.Find(widget)!.Get<Widget>()!.OnScreen());
        StepSeconds(1.4);
    }

    [Fact]
    public void The_big_buttons_pop_in_whenever_home_shows_again()
    {
        ComeHome();
        QEL_GameView.HomeScreenCanvas.Active = false;
        QEL_GameView.HomeScreenCanvas.Active = true;
        CanvasButtonAnimation[] big = [.. QEL_GameView.HomeScreenCanvas.AllBelow<CanvasButtonAnimation>().Where(static button => button.hasOnEnabledAnim)];
        Assert.NotEmpty(big);
        Assert.All(big, static button => Assert.True(button.anim.Is("OnEnabled")));
    }

    [Theory]
    [EveryLanguage]
    public void Every_way_leads_back_and_everything_can_be_read(string language)
    {
        Device.Language = language;
        ComeHome();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        (Hero.nTutorial, Hero.nMpUnlockAlert, Hero.nDcUnlockAlert) = (1, 0, 0);
        AtHome();
        Readable("home");
        foreach (string way in ways)
        {
            Press(way);
            Assert.NotEqual(QEL_GameView.HomeScreenCanvas, Cards.Top);
            Readable(way);
            Key(Back);
            StepSeconds(1.4);
            AtHome();
        }

        // Further in: each card has a way out by finger.
        Press("menu_Icon");
        Press("AboutBtn");
        Readable("about");
        Press("CloseBtn");
        Press("BuyBut");
        Press("SettingsBtn");
        Press("Languages");
        Readable("languages");
        Press("OkButton");
        Press("EditName");
        Readable("name");
        Press("Button");
        Press("CloseBtn");
        AtHome();
    }

    [Theory]
    [InlineData("SettingsBtn")]
    [InlineData("AllShare")]
    [InlineData("LeaderBoardBtn")]
    public void Home_hears_again_as_soon_as_a_card_has_left(string way)
    {
        ComeHome();
        Press(way);
        Key(Back);
        StepSeconds(0.55);
        AtHome();
    }

    // What lies in the card itself, beside it, and is shared by several.
    [Theory]
    [InlineData("menu_Icon", "MoveRight", "BuyBut")]
    [InlineData("menu_Icon", "BoardsBtn")]
    [InlineData("menu_Icon", "AboutBtn")]
    [InlineData("SettingsBtn")]
    public void The_dark_behind_a_card_fills_the_window_and_fades_while_the_card_leaves(params string[] ways)
    {
        ComeHome();
        Screen.Follow(16 / 9f);
        foreach (string way in ways) Press(way);
        StepSeconds(1);
        float before = Dark();
        Assert.True(before > 0.4f, "it is dark");
        Key(Back);
        while (before > 0)
        {
            Step();
            float now = Dark();
            Assert.True(before - now < 0.2f, $"from {before} to {now} in one frame");
            before = now;
        }
    }

    // How dark the veil is, which has to reach from edge to edge.
    private static float Dark()
    {
        Display.Gather();
        foreach (Sheet sheet in Display.Sheets)
            foreach (Quad quad in sheet.Quads)
                if (quad.Picture == Picture.White && (quad.Color & 0xFFFFFF) == 0x3A1A14)
                {
                    Assert.True(sheet.Camera is null, "who stands on the stage stays there, in the dark");
                    Assert.True(quad.A.At.X <= 1 - Screen.Beside && quad.C.At.X >= Screen.Width + Screen.Beside - 1, $"from {quad.A.At} to {quad.C.At}");
                    return (quad.Color >> 24) / 255f;
                }
        return 0;
    }

    [Fact]
    public void Keys_reach_every_button_of_the_home_screen()
    {
        ComeHome();
        HashSet<string> reached = [];
        var dice = new Dice(1);
        Key(Enter);
        StepSeconds(1);
        Key(Back);
        StepSeconds(1);
        AtHome();
        Button[] all = [.. QEL_GameView.HomeScreenCanvas.AllBelow<Button>().Where(static button => button.Usable)];
        foreach (Button button in all) button.Tapped = () => reached.Add(button.Object.Name);
        for (int i = 0; i < 1500 && reached.Count < all.Length; i++)
        {
            Key((Arrow)dice.Next(0, 4));
            if (i % 5 != 0) continue;
            Key(Enter);
            for (int seconds = 0; Cards.Top != QEL_GameView.HomeScreenCanvas; seconds++)
            {
                Assert.True(seconds < 20, $"{QEL_GameView.OnScreen} has no way back");
                Key(Back);
                StepSeconds(1.2);
            }
            StepSeconds(0.6);
        }
        Assert.Equal(all.Select(static button => button.Object.Name).Order(), reached.Order());
    }

    [Theory]
    [EveryLanguage]
    public void What_a_friend_asks_for_can_be_read(string language)
    {
        Device.Language = language;
        Web.StandIn = static (_, _, _) => null;
        ComeHome();
        Hero.DataupdatingtoFriendsList("""{"Items":[{"u_id":"AAAAAAAAAA","name":"WWWWWWWWWWWWWWW"}]}""");
        Hero.Ask_Msg = "\"AAAAAAAAAA\"";
        Press("mailbox");
        Assert.Single(QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.listObj);
        Readable("mailbox");
    }

    [Fact]
    public void Enter_answers_a_friend_also_below_a_new_one()
    {
        Web.StandIn = static (_, _, _) => null;
        ComeHome();
        Hero.DataupdatingtoFriendsList("""{"Items":[{"u_id":"AAAAAAAAAA","name":"Ana"}]}""");
        (Hero.Ask_Msg, Hero.NewlyaddedFriends) = ("\"AAAAAAAAAA\"", ["BBBBBBBBBB"]);
        Press("mailbox");
        Key(global::Engine.Key.Enter); // shows the hand
        StepSeconds(0.5);
        Key(global::Engine.Key.Enter);
        Assert.Equal("AAAAAAAAAA,", FriendListAlert.Str_SendIDs);
    }

    [Theory]
    [InlineData("Music")]
    [InlineData("Sound")]
    [InlineData("Notification")]
    public void A_switch_shows_what_it_switches(string pressed)
    {
        ComeHome();
        Press("SettingsBtn");
        string[] rows = ["Music", "Sound", "Notification"];
        Image toggle(string row) => Cards.Top!.Widget<Image>($"BG/LayoutGroup/{row}/Toggle");
        Picture?[] before = [.. rows.Select(row => toggle(row).Picture)];
        Tap(toggle(pressed).OnScreen());
        Step();
        Assert.Equal([pressed], rows.Where((row, i) => toggle(row).Picture != before[i]));
        Assert.Equal((pressed == "Music", pressed == "Sound", pressed == "Notification"), (Hero.nMusic == 1, Hero.nSound == 1, Hero.nGameNotification == 1));
    }

    [Fact]
    public void Another_language_counts_at_once_and_for_good_even_if_he_leaves_meanwhile()
    {
        ComeHome();
        Press("SettingsBtn");
        Press("Languages");
        Assert.Equal(Device.Languages.Count(), SettingsScreenManager.LanguageTab.AllBelow<Toggle>().Count());
        Press("4");
        Tap(Scene.Find("OkButton")!.Get<Widget>()!.OnScreen());
        Assert.Equal("4", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_Language_Idx, ""));
        Key(Back);
        StepSeconds(0.3);
        Key(Back);
        StepSeconds(3);
        AtHome();
        Assert.Equal("MISSIONEN", QEL_GameView.HomeScreenCanvas.Widget<Text>("Missions/Label").Words.ToUpper(CultureInfo.InvariantCulture));
        Press("SettingsBtn");
        Assert.False(SettingsScreenManager.loadingBG.Active || SettingsScreenManager.LanguageTab.Active);
    }

    [Fact]
    public void A_free_spin_that_comes_under_a_card_flies_when_the_card_has_gone()
    {
        ComeHome();
        StepSeconds(2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.Visible);
        Hero.decrease_LuckyWheel_SpinCount(Hero.nLuckyWheel_SpinCount);
        Press("SettingsBtn");
        Calendar.Now += TimeSpan.FromDays(1.1);
        StepSeconds(2);
        Assert.Equal((1, false), (Hero.nLuckyWheel_SpinCount, HomeScreenManager.LuckyWheenAnimImg.Visible));
        Key(Back);
        StepSeconds(1.5);
        AtHome();
        Assert.True(HomeScreenManager.LuckyWheenAnimImg.Visible);
        StepSeconds(1.2);
        Assert.False(HomeScreenManager.LuckyWheenAnimImg.Visible);
    }

    [Theory]
    [InlineData("Anna", false)]
    [InlineData("Annab", true)]
    public void The_back_key_leaves_the_question_for_a_name_but_throws_no_half_typed_one_away(string typed, bool stays)
    {
        ComeHome();
        QEL_GameView.storeNickName("Anna");
        QEL_GameView.show(QEL_GameView.EditNickNameCanvas, true);
        StepSeconds(0.5);
        QEL_GameView.EditNickNameCanvas.Widget<InputField>("MasterObj/InputField").Words = typed;
        Key(Back);
        Step();
        Assert.Equal(stays, QEL_GameView.EditNickNameCanvas.Visible);
    }

    [Fact]
    public void Whoever_skips_the_last_lesson_gets_the_chase_and_goes_off_from_its_card()
    {
        QEL_Preference.getInstance()._Set(MapAPI.kUNLOCKLEVELPOINT, 5);
        ComeHome();
        AtHome();
        Press("ChaseBtn");
        Assert.True(HomeScreenManager.UnlockToast.Visible);

        QEL_GameView.pMapObj.insertLevelStarData(5, -1);
        Press("Missions");
        Key(Back);
        StepSeconds(1.4);
        Assert.True(HomeScreenManager.ChaseUnlockedAlert.Visible);
        Press("PlayBtn");
        Assert.Equal((true, false), (Hero.Chasing, QEL_GameView.HomeScreenCanvas.Visible));
    }

    [Fact]
    public void What_is_changed_over_the_menu_shows_on_its_card_at_once()
    {
        ComeHome();
        Press("menu_Icon");
        Text name = QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/Description");
        QEL_GameView.storeNickName("Bo");
        Step();
        Assert.Equal("Bo", name.Words);

        Press("MoveRight");
        string before = name.Words;
        Press("SettingsBtn");
        Press("Languages");
        Press("4");
        Press("OkButton");
        StepSeconds(2);
        Assert.Equal((QEL_Constants.SwiftSuzy, false), (name.Words, name.Words == before));
    }

    [Fact]
    public void By_keys_the_way_back_from_the_offers_leads_to_their_button()
    {
        ComeHome();
        (Hero.nMissionNewBadge, Hero.nChaseNewBadge, Hero.nMpNewBadge, Hero.nDcNewBadge, Hero.nLuckyWheelHandAnim) = (1, 1, 1, 1, 1);
        QEL_Hero.nSelectedOfferAlertType = (int)StartupAlertWin.Alert_AvatarSelect;
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        StepSeconds(5); // until a hand points at them
        for (int look = 0; look < 2; look++)
        {
            Key(Enter);
            Assert.True(QEL_GameView.StartupAlertCanvas.Visible, $"{Cards.Top!.Path}");
            StepSeconds(1);
            Key(Back);
            StepSeconds(1.4);
            AtHome();
        }
    }

    [Fact]
    public void The_menu_tells_a_characters_strength_to_the_percent()
    {
        ComeHome();
        Press("menu_Icon");
        Press("MoveRight");
        Assert.Equal("25%", QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/DamagePowerPerc").Words);
    }

    [Fact]
    public void When_an_offer_ends_its_character_costs_as_much_as_ever()
    {
        ComeHome();
        Press("menu_Icon");
        Press("MoveRight");
        int model = QEL_GameView.charDisplayMapping(1);
        (StartUpAlerts.offersIDVal, StartUpAlerts.offersIDPrice, StartUpAlerts.offersIDOfferPrice) = ([model], [20000], [12000]);
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        Text price = QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/Price");
        Step();
        Assert.Equal("12000", price.Words);

        Calendar.Now += TimeSpan.FromHours(1.1);
        Step();
        Assert.Equal("20000", price.Words);
        QEL_Constants.nTotNoOfCoins = 19999;
        Press("BuyBut");
        Assert.Equal((19999, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));
    }

    [Fact]
    public void A_character_on_offer_costs_what_his_card_says_however_often_it_is_tapped()
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 50000;
        QEL_GameView.FirebaseDefaults["offer_avatars"] = $"{QEL_GameView.currentTimeSecsFromUTC1970() + 3600}~1,12000";
        QEL_GameView.pStartUpAlert.getOfferDetails();
        Press("menu_Icon");
        Press("MoveRight");
        Vector2 buy = Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen();
        Tap(buy);
        Tap(buy);
        StepSeconds(0.2);
        Assert.Equal(("12000", 38000, ScreenModes.Screen_Menu), (QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/Price").Words, QEL_Constants.nTotNoOfCoins, QEL_GameView.OnScreen));
        Assert.True(MenuScreenManager.pCoinAnim.bCollectAnim && !LiesOverFigures(QEL_GameView.MenuScreenCanvas.Widget<Image>("CoinImgBtn/Coin")), "his coins cover him");
    }

    [Fact]
    public void Home_has_all_its_buttons_again_whatever_lay_over_them()
    {
        ComeHome();
        (Hero.nTutorial, Hero.nChaseTotAttemps, Hero.pQEl_LifeCalc.nCurLifeCount) = (1, 9, 0);
        Press("mailbox");
        QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.ChaseEvent();
        StepSeconds(1);
        Assert.True(QEL_GameView.NoMoreLivesCanvas.Visible);
        Key(global::Engine.Key.Back);
        StepSeconds(1.5);
        Assert.All([HomeScreenManager.LuckyWheelBtn, HomeScreenManager.AllShareBtn, HomeScreenManager.ChaseBtn], static button => Assert.True(button.Visible, button.Name));
    }

    [Fact]
    public void Nobody_buys_the_character_who_is_just_leaving_or_has_only_just_come()
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Press("MoveRight");
        Tap(Scene.Find("MoveRight")!.Get<Widget>()!.OnScreen());
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen());
        while (QEL_GameView.centre_character < 2) Step();
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen());
        Assert.Equal(50000, QEL_Constants.nTotNoOfCoins);
        StepSeconds(1);
        Press("BuyBut");
        Assert.Equal((0, 1), (QEL_GameView.ready_character_idx[1], QEL_GameView.ready_character_idx[2]));
    }

    // On a slow machine the whole click lies between two frames.
    [Theory]
    [InlineData(2 / 3.0, 1, true)]
    [InlineData(16 / 9.0, 2, false)]
    public void A_click_on_somebody_beside_the_middle_brings_him_to_the_front_and_buys_nobody(double window, int place, bool atOnce)
    {
        ComeHome();
        Screen.Follow((float)window);
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Vector3 seen = QEL_GameView.HS_selectionCamera!.ToScreen(QEL_GameView.characters_List[place].Position + new Vector3(0, 0.3f, 0));
        var mouse = new Mouse();
        mouse.Press(new(seen.X, seen.Y));
        if (!atOnce) StepSeconds(0.1);
        mouse.Release(new(seen.X + 3, seen.Y));
        Step();
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen());
        StepSeconds(1);
        Assert.Equal((place, 50000, ScreenModes.Screen_Menu), (QEL_GameView.centre_character, QEL_Constants.nTotNoOfCoins, QEL_GameView.OnScreen));
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(4 / 3f)]
    [InlineData(1.6f)]
    [InlineData(16 / 9f)]
    [InlineData(21 / 9f)]
    public void In_the_menu_nothing_lies_over_another_thing_or_over_those_who_stand_there(float window)
    {
        ComeHome();
        Press("menu_Icon");
        Press("MoveRight");
        Press("MoveRight");
        Press("AboutBtn");
        Screen.Follow(window); // drawn to that shape while a card lies over them
        StepSeconds(0.1);
        Key(Back);
        StepSeconds(1);

        List<(string Name, Vector2 Low, Vector2 High)> all = [];
        foreach (Button button in QEL_GameView.MenuScreenCanvas.Children.Select(static child => child.Get<Button>()).OfType<Button>().Where(static button => button.Live))
        {
            Vector2 half = (button.Size / 2 - new Vector2(2)) * Canvas.Scale; // their pictures have clear edges
            all.Add((button.Object.Name, button.OnScreen() - half, button.OnScreen() + half));
        }
        Assert.Equal(15, all.Count);
        foreach (SceneObject one in QEL_GameView.characters_List.Where(static one => one.Active))
        {
            Vector3 feet = QEL_GameView.HS_selectionCamera!.ToScreen(one.Position), head = QEL_GameView.HS_selectionCamera.ToScreen(one.Position + new Vector3(0, 0.5f, 0));
            all.Add((one.Name, new(feet.X - 10, feet.Y), new(head.X + 10, head.Y)));
        }
        foreach (var (name, low, high) in all)
        {
            Assert.True(low.X >= -Screen.Beside && high.X <= Screen.Width + Screen.Beside && low.Y >= 0 && high.Y <= Screen.Height, $"{name} lies outside the window");
            Assert.DoesNotContain(all, other => other.Name != name && other.Low.X < high.X && low.X < other.High.X && other.Low.Y < high.Y && low.Y < other.High.Y);
        }
    }

    [Fact]
    public void Who_swipes_over_the_card_of_a_character_does_not_buy_him()
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 50000;
        Press("menu_Icon");
        Press("MoveRight");
        StepSeconds(1);
        Vector2 buy = Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen();
        Swipe(buy, new(-0.2f * Screen.Width, 0));
        StepSeconds(1);
        Assert.Equal((50000, 0), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1]));

        Tap(buy);
        Assert.Equal(1, QEL_GameView.ready_character_idx[1]);
    }

    // The window tells in each frame where the mouse is, also in the one in which its button goes down.
    [Fact]
    public void The_mouse_drags_the_next_character_to_the_front()
    {
        ComeHome();
        Press("menu_Icon");
        Vector2 at = new(0.8f * Screen.Width, 0.75f * Screen.Height);
        var mouse = new Mouse();
        mouse.Press(at);
        for (int i = 0; i <= 10; i++)
        {
            mouse.Move(at - new Vector2(30 * i, 0));
            StepSeconds(0.06);
        }
        mouse.Release(at - new Vector2(300, 0));
        StepSeconds(1);
        Assert.Equal(1, QEL_GameView.centre_character);
    }

    [Fact]
    public void A_reminder_leads_to_what_it_spoke_of()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        foreach (string key in (string[])[QEL_Constants.playerPref_Tutorial, QEL_Constants.playerPref_LW_HandAnim]) store._Set(key, 1);
        store._Set(MapAPI.kUNLOCKLEVELPOINT, 7);
        ((RecordedReminders)Services.Reminders).StartedBy = 500;
        ComeHome();
        StepSeconds(6);
        Assert.True(HomeScreenManager.HandTapObjChase.Visible);

        Press("menu_Icon");
        Key(Back);
        StepSeconds(7);
        AtHome();
        Assert.False(HomeScreenManager.HandTapObjChase.Visible);
    }

    [Fact]
    public void Characters_from_another_installation_are_there_at_once_and_outlive_the_next_purchase()
    {
        ComeHome();
        CloudData.LoadedDataSplit("12?25?0?0?0?20000?0?0?0?0?0?1~1~0~0~0~0~0~0~0~0~0~0~0?1");
        Home.HS_CloudData_Retrive();
        Press("menu_Icon");
        Press("MoveRight");
        Press("BuyBut");
        Assert.Equal("1~1~0~0~0~0~1~0~0~0~0~0~0", QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, ""));
    }

    [Fact]
    public void A_name_is_kept_when_its_field_is_emptied()
    {
        ComeHome();
        QEL_GameView.storeNickName("Anna");
        Press("SettingsBtn");
        Press("EditName");
        var entry = QEL_GameView.EditNickNameCanvas.Widget<InputField>("MasterObj/InputField");
        entry.Words = "";
        Key(Back);
        StepSeconds(0.3);
        Assert.Equal(("Anna", false), (QEL_GameView.strNickName, QEL_GameView.EditNickNameCanvas.Visible));

        Press("EditName");
        entry.Words = "";
        entry.Write();
        foreach (char sign in "<~") Input.Type(sign); // no name can hold them
        Step();
        Press("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);

        Press("EditName");
        entry.Words = "B o";
        Press("Button");
        Assert.Equal(("Bo", "Bo"), (QEL_GameView.strNickName, Preferences.Text(QEL_GameView.kGetNickName, "")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_typed_name_replaces_the_drawn_one(bool taps)
    {
        ComeHome();
        Press("SettingsBtn");
        Press("EditName");
        Assert.Equal(QEL_GameView.newPlayerName, QEL_GameView.EditNickNameCanvas.Widget<InputField>("MasterObj/InputField").Words);
        if (taps) Press("InputField");
        else
        {
            Input.Press(Arrow.Down); // on the number pad
            Input.Type('2');
            Step();
        }
        foreach (char letter in "Anna")
        {
            Input.Type(letter);
            Step();
        }
        Press("Button");
        Assert.Equal("Anna", QEL_GameView.strNickName);
    }

    [Fact]
    public void A_double_click_adds_a_friend_and_asks_for_no_other_code()
    {
        Web.StandIn = static (_, form, _) => form.GetValueOrDefault("m") == "1" ? AddFriendReply.Write(AddFriendResult.OnListAlready) : "";
        ComeHome();
        Press("AllShare");
        QEL_GameView.AllShareAlert.Widget<InputField>("AddFriendAlert/InputField").Words = "ABCDE12345";
        Vector2 add = Scene.Find("SearchAdBtn")!.Get<Widget>()!.OnScreen();
        for (int press = 0; press < 2; press++)
        {
            Tap(add);
            StepSeconds(0.2);
        }
        Assert.Equal(QEL_Constants.AlreadyAdd, QEL_GameView.Tst_Text.Words);
    }

    [Theory]
    [InlineData("abcde12345")]
    [InlineData("https://town/l/ABCDE12345")] // pasted: all letters come in one frame
    public void A_friends_code_needs_no_tap_on_its_field(string typed)
    {
        ComeHome();
        Press("AllShare");
        StepSeconds(1);
        foreach (char letter in typed)
        {
            Input.Type(letter);
            if (typed.Length == 10) Step();
        }
        Step();
        Assert.Equal("ABCDE12345", QEL_GameView.AllShareAlert.Widget<InputField>("AddFriendAlert/InputField").Words, ignoreCase: true);
    }

    [Theory]
    [InlineData(20000, 0, true)]
    [InlineData(19999, 19999, false)]
    public void Whoever_can_pay_a_character_runs_as_him(int coins, int left, bool bought)
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = coins;
        Press("menu_Icon");
        Press("MoveRight");
        Press("BuyBut");
        Assert.Equal((left, bought), (QEL_Constants.nTotNoOfCoins, QEL_GameView.ready_character_idx[1] == 1));
        if (!bought)
        {
            Assert.Contains(" 1 ", QEL_GameView.MenuScreenCanvas.Widget<Text>("NotEnoughAlert/Heading").Words);
            Press("LaterBtn");
        }
        StepSeconds(2);
        Key(Back);
        StepSeconds(1);
        AtHome();
        Assert.Equal(bought ? 1 : 0, Hero.nHeroIndex);
    }

    [Theory]
    [InlineData("ShopBtn")]
    [InlineData(null)] // he closes the window
    public void He_runs_as_whom_he_has_just_bought_whichever_way_he_leaves_the_menu(string? way)
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 20000;
        Press("menu_Icon");
        Press("MoveRight");
        Tap(Scene.Find("BuyBut")!.Get<Widget>()!.OnScreen());
        if (way is null) App.Leave();
        else Tap(Scene.Find(way)!.Get<Widget>()!.OnScreen());
        Step();
        Assert.Equal((1, 1), (Hero.nHeroIndex, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_menu, 0)));
    }

    [Theory]
    [InlineData("1.10.0", 1, true)]
    [InlineData("1.0.0", 1, false)]
    [InlineData("soon", 1, false)]
    [InlineData("2.0.0", 8, false)] // there is a card already: races are open
    public void A_newer_version_is_told_of_once_a_week(string known, int level, bool told)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_Game_Version_Php, known);
        (string Key, int Value)[] progress = [(QEL_Constants.playerPref_Tutorial, 1), (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, level)];
        foreach ((string key, int value) in progress) store._Set(key, value);
        Calendar.Now += TimeSpan.FromSeconds(70); // the player's files keep it as half a minute later
        ComeHome();
        Assert.Equal(level > 1, Home.Go_MultiPlayerUnlocked.Visible);
        Assert.Equal(told, HomeScreenManager.UpdateAlert.Visible);
        if (!told) return;

        Press("CloseBtn");
        AtHome();
        Home.checkVersionUpdate();
        Assert.False(HomeScreenManager.UpdateAlert.Visible);
        Calendar.Now += TimeSpan.FromDays(7.1);
        Home.checkVersionUpdate();
        Assert.True(HomeScreenManager.UpdateAlert.Visible);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    public void The_back_key_at_home_puts_the_game_away_or_asks(int method, bool away, bool over)
    {
        ComeHome();
        QEL_GameView.FirebaseDefaults["back_method"] = method;
        Key(Back);
        StepSeconds(1);
        Assert.Equal(away, App.WantsAway);
        if (!over) return;
        Press("Cancel");
        AtHome();
        Key(Back);
        StepSeconds(1);
        Press("Ok");
        Assert.True(App.Over);
    }
}
