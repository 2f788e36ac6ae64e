using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Alerts;

/// <summary>The cards that come by themselves: over home, and over a result.</summary>
public sealed class CardTests : ScreenGame
{
    private const string Usual = "10~10~10~10~10~15~10~5~20";

    private static SceneObject Greeting => QEL_GameView.StartupAlertCanvas;

    private static void TapOn(SceneObject panel, string widget) => Tap(panel.Widget<Widget>(widget).OnScreen());

    [Theory]
    [InlineData(Usual, 49, false, 0)]
    [InlineData(Usual, 50, false, 8)]
    [InlineData(Usual, 64, false, 8)]
    [InlineData(Usual, 65, false, 10)]
    [InlineData(Usual, 79, false, 11)]
    [InlineData(Usual, 79, true, 10)]
    [InlineData(Usual, 80, false, 0)]
    [InlineData("0~0~x~0~0~ 100 ~0~0~0~7", 99, false, 8)]
    [InlineData("0~0~0~0~0~100~0~0", 5, false, 0)]
    [InlineData("", 5, false, 0)]
    public void The_card_that_greets_is_drawn_by_its_weight(string weights, int roll, bool signedIn, int card)
    {
        int[] rolls = [roll, 4];
        int next = 0;
        Assert.Equal((StartupAlertWin)card, GreetingCard.Pick(weights, signedIn, (_, _) => rolls[next++]));
    }

    [Fact]
    public void Cards_greet_every_six_hours_whatever_the_calendar_does()
    {
        ComeHome();
        bool After(TimeSpan time)
        {
            Calendar.Now += time;
            return QEL_GameView.CanShowStartUpAlerts();
        }
        After(TimeSpan.FromDays(1));
        Assert.False(After(TimeSpan.FromMinutes(350)));
        Assert.True(After(TimeSpan.FromMinutes(15)));
        Assert.False(After(TimeSpan.FromDays(-900)));
        Assert.True(After(TimeSpan.FromMinutes(365)));
        Assert.True(After(TimeSpan.FromDays(7)));
    }

    [Theory]
    [InlineData(StartupAlertWin.Alert_GDPR, "GDPR/NoBtn")]
    [InlineData(StartupAlertWin.Alert_GDPR, null)]
    [InlineData(StartupAlertWin.Alert_AvatarSelect, "AvatarSelect/CloseBtn")]
    [InlineData(StartupAlertWin.Alert_AvatarSelect, null)]
    [InlineData(StartupAlertWin.Alert_GooglePlay, "SignInAlert/CloseBtn")]
    [InlineData(StartupAlertWin.Alert_GooglePlay, null)]
    public void A_card_over_home_goes_by_its_cross_and_by_the_back_key(StartupAlertWin kind, string? cross)
    {
        Web.StandIn = static (_, _, _) => null;
        ComeHome();
        Assert.True(StartUpAlerts.ChooseAlert((int)kind));
        Greeting.Active = true;
        StepSeconds(0.5);
        Assert.False(HomeScreenManager.MissionBtn.Visible);

        if (cross is null) Key(Arrow.Back);
        else TapOn(Greeting, "MasterObj/" + cross);
        StepSeconds(1.2);
        Assert.Equal((false, true, true), (Greeting.Visible, HomeScreenManager.MissionBtn.Visible, QEL_GameView.HomeScreenCanvas.Visible));
        Assert.Null(HomeScreenManager.cameraCanvas.Camera);
    }

    [Fact]
    public void Who_clicks_into_the_town_until_the_game_goes_on_buys_nobody()
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 3_000_000;
        for (int click = 0; click < 20; click++)
        {
            if (click == 4) Greeting.Active = StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
            Tap(new(320, 314)); // the price in the middle
            StepSeconds(0.2);
        }
        Assert.Equal((3_000_000, true), (QEL_Constants.nTotNoOfCoins, Greeting.Visible));
    }

    [Theory]
    [InlineData("NoBtn")]
    [InlineData("OkBtn")]
    [InlineData(null)] // the back key
    public void The_question_about_reports_is_asked_until_it_is_answered(string? answer)
    {
        ComeHome();
        QEL_GameView.pAds.php_canShowGDPR = 1;
        for (int launch = 0; launch < 2; launch++)
            Assert.Equal((true, (int)StartupAlertWin.Alert_GDPR), (QEL_GameView.CanShowStartUpAlerts(), QEL_GameView.Select_startupAlertWinType()));

        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_GDPR);
        Greeting.Active = true;
        StepSeconds(0.5);
        if (answer is null) Key(Arrow.Back);
        else TapOn(Greeting, "MasterObj/GDPR/" + answer);
        Start.Fresh(); // killed at once
        Assert.Equal(answer == "OkBtn" ? 1 : 2, QEL_Preference.getInstance()._Get(QEL_Constants.GDPR_String, 0));
    }

    [Theory]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "", "6 11 1 5")]
    [InlineData(0, "1~1~0~0~0~1~1~0~0~0~0~0~0", "", "11")]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "8 1", "1")]
    [InlineData(2, "1~0~0~1~1~0~0~0~1~1~0~0~0", "", "8 9 3 4")]
    public void Each_place_shows_an_offer_or_somebody_he_lacks(int slot, string owned, string offered, string from)
    {
        List<int> offers = [.. offered.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static model => int.Parse(model))];
        List<int> prices = [.. offers.Select(static model => model * 10)];
        int[] whole = [.. from.Split(' ').Select(static model => int.Parse(model))];
        for (int i = 0; i < whole.Length; i++)
        {
            CharacterChoice choice = CharacterChoice.For(slot, owned, offers, prices, (low, below) =>
            {
                Assert.Equal((0, whole.Length), (low, below));
                return i;
            });
            int price = offers.Count > 0 ? whole[i] * 10 : CharacterPrices.Usual[whole[i]];
            Assert.Equal(new(whole[i], price, owned.Split('~')[whole[i]] == "1"), choice);
        }
    }

    [Fact]
    public void A_character_can_be_bought_from_the_card()
    {
        ComeHome();
        QEL_Constants.nTotNoOfCoins = 3_000_000;
        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
        Greeting.Active = true;
        StepSeconds(0.5);
        int model = QEL_GameView.pStartUpAlert.StartUpCharacterIdx2;
        TapOn(Greeting, "MasterObj/AvatarSelect/Avatar_2/Image");
        Step();
        Assert.Equal((false, true), (Greeting.Visible, QEL_GameView.MenuScreenCanvas.Visible));
        Assert.Equal(3_000_000 - CharacterPrices.Usual[model], QEL_Constants.nTotNoOfCoins);
        Assert.Equal("1", StartUpAlerts.ownedCharacters().Split('~')[model]);
    }

    [Fact]
    public void The_card_goes_with_the_offers_whose_prices_stand_on_it()
    {
        ComeHome();
        QEL_GameView.FirebaseDefaults["offer_avatars"] = $"{QEL_GameView.currentTimeSecsFromUTC1970() + 3600}~1,12000";
        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
        Greeting.Active = true;
        StepSeconds(0.5);
        Assert.True(Greeting.Visible);
        Calendar.Now += TimeSpan.FromHours(1.1);
        Step();
        Assert.False(Greeting.Visible);
    }

    // ---- In all languages

    [Theory]
    [EveryLanguage]
    public void No_text_of_a_card_is_cut_off(string language)
    {
        List<string> cut = [];
        void Look(string where)
        {
            StepSeconds(0.6);
            cut.AddRange(CutOff(where));
            Key(Arrow.Back);
            StepSeconds(1.2);
        }

        Device.Language = language;
        Web.StandIn = static (_, _, _) => null;
        ComeHome();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 200_000);
        foreach (StartupAlertWin kind in (StartupAlertWin[])[StartupAlertWin.Alert_GDPR, StartupAlertWin.Alert_AvatarSelect, StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay])
        {
            StartUpAlerts.ChooseAlert((int)kind);
            Greeting.Active = true;
            Look($"{kind}");
        }
        foreach (Achievement one in QEL_Achivements.All)
        {
            QEL_GameView.start_AchievementAlert(one.Words);
            Step();
            cut.AddRange(CutOff(one.Name));
            Key(Arrow.Back);
        }
        QEL_GameView.pLeaderBoard.OnShowAchievements();
        Look("achievements");
        QEL_GameView.pLeaderBoard.OnShowLeaderBoard(null);
        Look("boards of the service");
        QEL_GameView.NoMoLiveAlertScreen();
        Look("no more lives");

        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        foreach ((GameModeType game, ScreenModes end) in (ReadOnlySpan<(GameModeType, ScreenModes)>)[
            (GameModeType.GMT_Missions, ScreenModes.Screen_MissionCompleted), (GameModeType.GMT_Missions, ScreenModes.Screen_GameOverScreen),
            (GameModeType.GMT_EndlessRun, ScreenModes.Screen_GameOverScreen)])
        {
            Hero.nGameMode = (int)game;
            QEL_GameView.setScreenMode(end);
            StepSeconds(2);
            cut.AddRange(CutOff($"{game} {end}"));
        }
        foreach (GameOverAlert card in Enum.GetValues<GameOverAlert>())
        {
            QEL_GameView.ShowGameEndAlert((int)card);
            Look($"{card}");
        }
        QEL_GameView.show(QEL_GameView.GameEndTypeInappCanvas, true);
        Look("breath");

        for (int stars = 0; stars <= 5; stars++)
        {
            QEL_GameView.pAds.rateITVal = 1;
            QEL_GameView.pRateit.InitAskRateit();
            StepSeconds(2.5);
            if (stars > 0) TapOn(QEL_GameView.RateItAlertCanvas, $"AskRateItBg/{stars}");
            cut.AddRange(CutOff($"{stars} stars"));
            if (stars == 1) TapOn(QEL_GameView.RateItAlertCanvas, "AskRateItBg/Feedback");
            Look("letter");
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    // ---- Stars

    [Fact]
    public void Stars_are_asked_for_at_their_levels_then_every_few_days_and_never_after_an_answer()
    {
        ComeHome();
        QEL_GameView.rateitLevels = [6, 10];
        bool Asks(int level, double days)
        {
            Calendar.Now += TimeSpan.FromDays(days);
            QEL_GameView.pRateit.canShowRateItAlert(level);
            StepSeconds(2);
            bool asks = QEL_GameView.RateItAlertCanvas.Visible;
            StepSeconds(0.5);
            if (asks) Key(Arrow.Back);
            Assert.False(QEL_GameView.RateItAlertCanvas.Visible || QEL_GameView.pRateit.bShowRateItAlert);
            return asks;
        }
        Assert.Equal((false, true, false, true), (Asks(5, 9), Asks(6, 0), Asks(6, 1.9), Asks(10, 0)));
        Assert.Equal((false, true, false, true), (Asks(10, 1.9), Asks(11, 0.2), Asks(12, -700), Asks(12, 2.1)));
        Assert.Equal((false, true), (Asks(13, 6.9), Asks(13, 0.2)));

        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        TapOn(QEL_GameView.RateItAlertCanvas, "AskRateItBg/4");
        Key(Arrow.Back);
        Assert.False(Asks(14, 30));
    }

    [Fact]
    public void Few_stars_lead_to_a_letter_that_arrives_as_it_was_written()
    {
        const string letter = "More dogs & cats + 50% #1?\nThanks";
        var posted = new List<string>();
        Web.StandIn = (address, form, _) =>
        {
            if (form.TryGetValue("fdbk", out string? text)) posted.Add(text);
            return null;
        };
        Server.Use("https://here", "", onlyHere: true);
        ComeHome();
        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        SceneObject card = QEL_GameView.RateItAlertCanvas;
        TapOn(card, "AskRateItBg/2");
        Assert.False(card.Widget("AskRateItBg/Feedback").Visible, "nobody would read it");

        Server.Use("https://there", "", onlyHere: false);
        TapOn(card, "AskRateItBg/2");
        TapOn(card, "AskRateItBg/Feedback");
        StepSeconds(0.5);
        TapOn(card, "FeedBackView/SendBtn");
        Assert.True(card.Visible && posted.Count == 0, "an empty letter must not go");

        card.Get<RateItAlert>()!.InputTxt.Words = letter;
        TapOn(card, "FeedBackView/SendBtn");
        StepSeconds(0.2);
        Assert.Equal(letter, Uri.UnescapeDataString(Assert.Single(posted)));
        string mail = Assert.Single(((RecordedLinks)Services.Links).Opened);
        Assert.Contains(Uri.EscapeDataString(letter), mail, StringComparison.Ordinal);
        Assert.Contains("2%20Star", mail, StringComparison.Ordinal);
        Assert.False(card.Visible);
    }

    // ---- After a run

    [Fact]
    public void After_a_win_the_ways_to_go_take_turns_two_days_apart()
    {
        ComeHome();
        (Hero.nChaseUnlockAlert, Hero.nMissionID, Hero.nLuckyWheel_SpinCount, StartUpAlerts.hasAnyOffers) = (1, 11, 2, true);
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 10 * 86400;
        QEL_GameView.pMapObj.levUnlockPoints(12);
        string Next(double hours)
        {
            Calendar.Now += TimeSpan.FromHours(hours);
            MissionEndManager.ChooseAndShowGameOverAlert();
            SceneObject cards = QEL_GameView.GameEndAlertCanvas;
            string shown = cards.Visible ? string.Concat(Enum.GetValues<GameOverAlert>().Where(kind => cards.Widget($"MasterObj/{kind}").Visible)) : "";
            StepSeconds(0.5);
            if (cards.Visible) Key(Arrow.Back);
            Assert.False(cards.Visible);
            return shown;
        }
        Assert.Equal(["", "LuckyWheelAlert", "", "DailyChallAlert"], [Next(0.4), Next(0.2), Next(47), Next(1.1)]);
        Assert.Equal(["OffersAlert", "", "MultiplayerAlert"], [Next(49), Next(-9000), Next(49)]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_is_called_to_a_race_where_nobody_else_can_come(bool alone)
    {
        Web.StandIn = static (_, _, _) => null;
        Server.Use("https://here", "", onlyHere: alone);
        ComeHome();
        QEL_GameView.pMapObj.levUnlockPoints(9);
        QEL_GameView.show(QEL_GameView.MailBoxCanvas, true);
        Assert.Equal(alone, QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.MultiPlayerTile is null);

        (Hero.nChaseUnlockAlert, Hero.nMissionID, Hero.nLuckyWheel_SpinCount) = (1, 8, 0);
        Calendar.Now += TimeSpan.FromHours(1);
        MissionEndManager.ChooseAndShowGameOverAlert();
        Assert.Equal(alone, !QEL_GameView.GameEndAlertCanvas.Visible);
    }

    [Theory]
    [InlineData(0, "LuckyWheelCanvas")]
    [InlineData(1, "DailyChallengeScreenCanvas")]
    [InlineData(2, "HomeScreenCanvas")]
    public void Each_of_them_leads_there(int card, string there)
    {
        ComeHome();
        QEL_GameView.pMapObj.levUnlockPoints(12);
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        QEL_GameView.ShowGameEndAlert(card);
        StepSeconds(0.5);
        TapOn(QEL_GameView.GameEndAlertCanvas, $"MasterObj/{(GameOverAlert)card}/Button");
        Step();
        Assert.True(Scene.Find(there) is { Visible: true });
        Assert.False(QEL_GameView.MissionEndCanvas.Visible || QEL_GameView.GameEndAlertCanvas.Visible);
    }

    [Fact]
    public void The_mail_box_tells_how_long_the_offers_last()
    {
        ComeHome();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        QEL_GameView.show(QEL_GameView.MailBoxCanvas, true);
        Step(2);
        string Told() => QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.OffersTile!.Widget<Text>("Desc").Words;
        Assert.EndsWith(" 01:00:00", Told());
        Calendar.Now += TimeSpan.FromSeconds(61);
        Step();
        Assert.EndsWith(" 00:58:59", Told());
    }

    [Fact]
    public void The_card_of_a_lost_line_is_seen_before_the_back_key_closes_it()
    {
        ComeHome();
        SceneObject card = QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas;
        bool StaysAfterBack()
        {
            Key(Arrow.Back);
            StepSeconds(1.5);
            return card.Visible;
        }
        card.Active = true;
        Assert.True(StaysAfterBack());
        Assert.False(StaysAfterBack());
    }

    [Fact]
    public void Who_sends_the_card_of_a_mission_away_at_once_is_not_told_to_tap_afterwards()
    {
        ComeHome();
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.mission_ButtonEvents(0);
        StepSeconds(0.4);
        TapOn(QEL_GameView.MissionInfoCanvas, "TapArea");
        for (; QEL_GameView.OnScreen == ScreenModes.Screen_MissionInfoScreen; Step()) Assert.False(QEL_GameView.MissionInfoCanvas.Widget("TapToContinue").Visible);
        Assert.Equal(ScreenModes.Screen_Tutorial, QEL_GameView.OnScreen);
    }

    [Theory]
    [InlineData(GameOverAlert.MultiplayerAlert, false)] // a card that led elsewhere keeps no hand off them
    [InlineData(GameOverAlert.OffersAlert, true)]
    public void A_hand_points_at_the_offers_after_a_card(GameOverAlert card, bool seen)
    {
        ComeHome();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        QEL_GameView.pMapObj.levUnlockPoints(3);
        (QEL_Hero.nSelectedOfferAlertType, Hero.nLuckyWheel_SpinCount) = ((int)StartupAlertWin.Alert_AvatarSelect, 0);
        if (seen) QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.ShowOfferAlert();
        Greeting.Active = false;
        QEL_GameView.GameEndAlertCanvas.Get<GameEndAlert>()!.AlertPlayBtnEvent((int)card);
        Hero.nMpNewBadge = 1;
        StepSeconds(6);
        Assert.True(HomeScreenManager.OfferbtnHandTap.Visible);
    }

    [Fact]
    public void Out_of_breath_again_he_is_sent_to_the_shop_twice_a_day_at_the_most_and_comes_back_to_his_result()
    {
        ComeHome();
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        (Hero.nGameMode, Hero.nMissionID, Hero.pMissionData.nRetryCount) = (1, 3, 3);
        QEL_GameView.sAlertText = QEL_Constants.OutOfEnergy;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.3);
        SceneObject hint = QEL_GameView.GameEndTypeInappCanvas;
        Assert.True(hint.Visible);
        (int coins, int keys) = (QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount);
        TapOn(hint, "GameEndByBoost/StoreBtn");
        StepSeconds(0.5);
        Assert.Equal((true, false), (QEL_GameView.ShopScreenCanvas.Visible, QEL_GameView.MissionEndCanvas.Visible));

        Key(Arrow.Back);
        StepSeconds(1.3);
        Assert.Equal((false, true, false), (QEL_GameView.ShopScreenCanvas.Visible, QEL_GameView.MissionEndCanvas.Visible, hint.Visible));
        Assert.Equal((ScreenModes.Screen_GameOverScreen, coins, keys), (QEL_GameView.OnScreen, QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount));

        Calendar.Now += TimeSpan.FromHours(12);
        QEL_GameView.ShowGameOverTypeInappAlert();
        Assert.True(hint.Visible);
    }
}
