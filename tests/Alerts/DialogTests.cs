using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Alerts;

/// <summary>Dialogs that open without being requested, on the home screen and on the result of a run.</summary>
public sealed class DialogTests : ScreenGame
{
    private const string Usual = "10~10~10~10~10~15~10~5~20";

    private static SceneObject StartupDialog => QEL_GameView.StartupAlertCanvas;

    private static void TapOn(SceneObject panel, string widget) => Tap(panel.GetWidget<Widget>(widget).GetScreenPosition());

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
    public void Startup_dialog_is_chosen_by_weight(string weights, int roll, bool signedIn, int dialog)
    {
        int[] rolls = [roll, 4];
        int next = 0;
        Assert.Equal((StartupAlertWin)dialog, GreetingDialogs.ChooseRandom(weights, signedIn, (_, _) => rolls[next++]));
    }

    [Fact]
    public void Startup_dialog_appears_every_six_hours_even_if_the_clock_is_set_back()
    {
        OpenHomeScreen();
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
    public void Startup_dialog_closes_with_its_button_and_with_the_back_key(StartupAlertWin kind, string? button)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        Assert.True(StartUpAlerts.ChooseAlert((int)kind));
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        Assert.False(HomeScreenManager.MissionBtn.IsVisible);

        if (button is null) Key(Arrow.Back);
        else TapOn(StartupDialog, "MasterObj/" + button);
        StepSeconds(1.2);
        Assert.Equal((false, true, true), (StartupDialog.IsVisible, HomeScreenManager.MissionBtn.IsVisible, QEL_GameView.HomeScreenCanvas.IsVisible));
        Assert.Null(HomeScreenManager.cameraCanvas.Camera);
    }

    [Fact]
    public void Repeated_clicks_buy_no_character_when_a_dialog_opens_under_the_pointer()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 3_000_000;
        for (int click = 0; click < 20; click++)
        {
            if (click == 4) StartupDialog.IsActive = StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
            Tap(new(320, 314)); // the price of the character in the middle
            StepSeconds(0.2);
        }
        Assert.Equal((3_000_000, true), (QEL_Constants.nTotNoOfCoins, StartupDialog.IsVisible));
    }

    [Theory]
    [InlineData("NoBtn")]
    [InlineData("OkBtn")]
    [InlineData(null)] // the back key
    public void Consent_question_is_repeated_until_the_player_answers_it(string? answer)
    {
        OpenHomeScreen();
        QEL_GameView.pAds.php_canShowGDPR = 1;
        for (int launch = 0; launch < 2; launch++)
            Assert.Equal((true, (int)StartupAlertWin.Alert_GDPR), (QEL_GameView.CanShowStartUpAlerts(), QEL_GameView.Select_startupAlertWinType()));

        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_GDPR);
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        if (answer is null) Key(Arrow.Back);
        else TapOn(StartupDialog, "MasterObj/GDPR/" + answer);
        Start.ResetGame(); // the game is killed at once
        Assert.Equal(answer == "OkBtn" ? 1 : 2, QEL_Preference.getInstance()._Get(QEL_Constants.GDPR_String, 0));
    }

    [Theory]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "", "6 11 1 5")]
    [InlineData(0, "1~1~0~0~0~1~1~0~0~0~0~0~0", "", "11")]
    [InlineData(0, "1~0~0~0~0~0~0~0~0~0~0~0~0", "8 1", "1")]
    [InlineData(2, "1~0~0~1~1~0~0~0~1~1~0~0~0", "", "8 9 3 4")]
    public void Character_dialog_prefers_offers_and_characters_that_are_not_owned(int slot, string owned, string offered, string from)
    {
        List<int> offers = [.. offered.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static model => int.Parse(model))];
        List<int> prices = [.. offers.Select(static model => model * 10)];
        int[] whole = [.. from.Split(' ').Select(static model => int.Parse(model))];
        for (int i = 0; i < whole.Length; i++)
        {
            CharacterChoice choice = CharacterChoice.ChooseRandom(slot, owned, offers, prices, (low, below) =>
            {
                Assert.Equal((0, whole.Length), (low, below));
                return i;
            });
            int price = offers.Count > 0 ? whole[i] * 10 : CharacterPrices.ByModelNumber[whole[i]];
            Assert.Equal(new(whole[i], price, owned.Split('~')[whole[i]] == "1"), choice);
        }
    }

    [Fact]
    public void Character_can_be_bought_in_the_startup_dialog()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 3_000_000;
        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        int model = QEL_GameView.pStartUpAlert.StartUpCharacterIdx2;
        TapOn(StartupDialog, "MasterObj/AvatarSelect/Avatar_2/Image");
        Step();
        Assert.Equal((false, true), (StartupDialog.IsVisible, QEL_GameView.MenuScreenCanvas.IsVisible));
        Assert.Equal(3_000_000 - CharacterPrices.ByModelNumber[model], QEL_Constants.nTotNoOfCoins);
        Assert.Equal("1", StartUpAlerts.GetOwnedCharacters().Split('~')[model]);
    }

    [Fact]
    public void Character_dialog_closes_when_its_offers_expire()
    {
        OpenHomeScreen();
        QEL_GameView.FirebaseDefaults["offer_avatars"] = $"{QEL_GameView.currentTimeSecsFromUTC1970() + 3600}~1,12000";
        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        Assert.True(StartupDialog.IsVisible);
        Calendar.Now += TimeSpan.FromHours(1.1);
        Step();
        Assert.False(StartupDialog.IsVisible);
    }

    // ---- In all languages

    [Theory]
    [EveryLanguage]
    public void No_text_of_a_dialog_is_cut_off(string language)
    {
        List<string> cut = [];
        void CheckTexts(string where)
        {
            StepSeconds(0.6);
            cut.AddRange(FindCutOffTexts(where));
            Key(Arrow.Back);
            StepSeconds(1.2);
        }

        Device.Language = language;
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 200_000);
        foreach (StartupAlertWin kind in (StartupAlertWin[])[StartupAlertWin.Alert_GDPR, StartupAlertWin.Alert_AvatarSelect, StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay])
        {
            StartUpAlerts.ChooseAlert((int)kind);
            StartupDialog.IsActive = true;
            CheckTexts($"{kind}");
        }
        foreach (Achievement one in QEL_Achivements.All)
        {
            QEL_GameView.start_AchievementAlert(one.Text);
            Step();
            cut.AddRange(FindCutOffTexts(one.TextKey));
            Key(Arrow.Back);
        }
        QEL_GameView.pLeaderBoard.OnShowAchievements();
        CheckTexts("achievements");
        QEL_GameView.pLeaderBoard.OnShowLeaderBoard(null);
        CheckTexts("leaderboards of the games service");
        QEL_GameView.NoMoLiveAlertScreen();
        CheckTexts("no more lives");

        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        foreach ((GameModeType game, ScreenModes end) in (ReadOnlySpan<(GameModeType, ScreenModes)>)[
            (GameModeType.GMT_Missions, ScreenModes.Screen_MissionCompleted), (GameModeType.GMT_Missions, ScreenModes.Screen_GameOverScreen),
            (GameModeType.GMT_EndlessRun, ScreenModes.Screen_GameOverScreen)])
        {
            Hero.nGameMode = (int)game;
            QEL_GameView.setScreenMode(end);
            StepSeconds(2);
            foreach (float window in (ReadOnlySpan<float>)[16 / 9f, 2 / 3f])
            {
                Screen.FitToWindow(window);
                Step();
                cut.AddRange(FindCutOffTexts($"{game} {end} {window}"));
            }
        }
        foreach (GameOverAlert dialog in Enum.GetValues<GameOverAlert>())
        {
            QEL_GameView.ShowGameEndAlert((int)dialog);
            CheckTexts($"{dialog}");
        }
        QEL_GameView.SetVisible(QEL_GameView.GameEndTypeInappCanvas, true);
        CheckTexts("out of energy");

        for (int stars = 0; stars <= 5; stars++)
        {
            QEL_GameView.pAds.rateITVal = 1;
            QEL_GameView.pRateit.InitAskRateit();
            StepSeconds(2.5);
            if (stars > 0) TapOn(QEL_GameView.RateItAlertCanvas, $"AskRateItBg/{stars}");
            cut.AddRange(FindCutOffTexts($"{stars} stars"));
            if (stars == 1) TapOn(QEL_GameView.RateItAlertCanvas, "AskRateItBg/Feedback");
            CheckTexts("feedback");
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    // ---- The request for a rating

    [Fact]
    public void Rating_is_requested_at_set_levels_then_every_few_days_until_it_is_given()
    {
        OpenHomeScreen();
        QEL_GameView.rateitLevels = [6, 10];
        bool Asks(int level, double days)
        {
            Calendar.Now += TimeSpan.FromDays(days);
            QEL_GameView.pRateit.canShowRateItAlert(level);
            StepSeconds(2);
            bool asks = QEL_GameView.RateItAlertCanvas.IsVisible;
            StepSeconds(0.5);
            if (asks) Key(Arrow.Back);
            Assert.False(QEL_GameView.RateItAlertCanvas.IsVisible || QEL_GameView.pRateit.bShowRateItAlert);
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
    public void Feedback_after_a_low_rating_arrives_unchanged()
    {
        const string letter = "More dogs & cats + 50% #1?\nThanks";
        var posted = new List<string>();
        Web.NetworkOverride = (address, form, _) =>
        {
            if (form.TryGetValue("fdbk", out string? text)) posted.Add(text);
            return null;
        };
        Server.SetCurrent("https://here", "", isLocal: true);
        OpenHomeScreen();
        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        SceneObject dialog = QEL_GameView.RateItAlertCanvas;
        TapOn(dialog, "AskRateItBg/2");
        Assert.False(dialog.GetWidget("AskRateItBg/Feedback").IsVisible, "feedback can be written though nobody would receive it");

        Server.SetCurrent("https://there", "", isLocal: false);
        TapOn(dialog, "AskRateItBg/2");
        TapOn(dialog, "AskRateItBg/Feedback");
        StepSeconds(0.5);
        TapOn(dialog, "FeedBackView/SendBtn");
        Assert.True(dialog.IsVisible && posted.Count == 0, "empty feedback must not be sent");

        dialog.Get<RateItAlert>()!.InputTxt.Value = letter;
        TapOn(dialog, "FeedBackView/SendBtn");
        StepSeconds(0.2);
        Assert.Equal(letter, Uri.UnescapeDataString(Assert.Single(posted)));
        string mail = Assert.Single(((RecordedLinks)Services.Links).OpenedAddresses);
        Assert.Contains(Uri.EscapeDataString(letter), mail, StringComparison.Ordinal);
        Assert.Contains("2%20Star", mail, StringComparison.Ordinal);
        Assert.False(dialog.IsVisible);
    }

    // ---- After a run

    [Fact]
    public void Suggestions_after_a_won_mission_alternate_every_two_days()
    {
        OpenHomeScreen();
        (Hero.nChaseUnlockAlert, Hero.nMissionID, Hero.nLuckyWheel_SpinCount, StartUpAlerts.hasAnyOffers) = (1, 11, 2, true);
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 10 * 86400;
        QEL_GameView.pMapObj.levUnlockPoints(12);
        string Next(double hours)
        {
            Calendar.Now += TimeSpan.FromHours(hours);
            MissionEndManager.ChooseAndShowGameOverAlert();
            SceneObject suggestions = QEL_GameView.GameEndAlertCanvas;
            string shown = suggestions.IsVisible ? string.Concat(Enum.GetValues<GameOverAlert>().Where(kind => suggestions.GetWidget($"MasterObj/{kind}").IsVisible)) : "";
            StepSeconds(0.5);
            if (suggestions.IsVisible) Key(Arrow.Back);
            Assert.False(suggestions.IsVisible);
            return shown;
        }
        Assert.Equal(["", "LuckyWheelAlert", "", "DailyChallAlert"], [Next(0.4), Next(0.2), Next(47), Next(1.1)]);
        Assert.Equal(["OffersAlert", "", "MultiplayerAlert"], [Next(49), Next(-9000), Next(49)]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Races_are_not_suggested_when_no_other_player_can_reach_the_server(bool alone)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://here", "", isLocal: alone);
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(9);
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        Assert.Equal(alone, QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.MultiPlayerTile is null);

        (Hero.nChaseUnlockAlert, Hero.nMissionID, Hero.nLuckyWheel_SpinCount) = (1, 8, 0);
        Calendar.Now += TimeSpan.FromHours(1);
        MissionEndManager.ChooseAndShowGameOverAlert();
        Assert.Equal(alone, !QEL_GameView.GameEndAlertCanvas.IsVisible);
    }

    [Theory]
    [InlineData(0, "LuckyWheelCanvas")]
    [InlineData(1, "DailyChallengeScreenCanvas")]
    [InlineData(2, "HomeScreenCanvas")]
    public void Suggestion_after_a_run_opens_its_screen(int dialog, string there)
    {
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(12);
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        QEL_GameView.ShowGameEndAlert(dialog);
        StepSeconds(0.5);
        TapOn(QEL_GameView.GameEndAlertCanvas, $"MasterObj/{(GameOverAlert)dialog}/Button");
        Step();
        Assert.True(Scene.Find(there) is { IsVisible: true });
        Assert.False(QEL_GameView.MissionEndCanvas.IsVisible || QEL_GameView.GameEndAlertCanvas.IsVisible);
    }

    [Fact]
    public void Mailbox_shows_how_long_the_offers_last()
    {
        OpenHomeScreen();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        Step(2);
        string Told() => QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.OffersTile!.GetWidget<Text>("Desc").Value;
        Assert.EndsWith(" 01:00:00", Told());
        Calendar.Now += TimeSpan.FromSeconds(61);
        Step();
        Assert.EndsWith(" 00:58:59", Told());
    }

    [Fact]
    public void Connection_lost_dialog_ignores_the_back_key_until_the_player_has_seen_it()
    {
        OpenHomeScreen();
        SceneObject dialog = QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas;
        bool StaysAfterBack()
        {
            Key(Arrow.Back);
            StepSeconds(1.5);
            return dialog.IsVisible;
        }
        dialog.IsActive = true;
        Assert.True(StaysAfterBack());
        Assert.False(StaysAfterBack());
    }

    [Fact]
    public void Tap_hint_of_the_mission_dialog_does_not_appear_after_an_early_tap()
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.mission_ButtonEvents(0);
        StepSeconds(0.4);
        TapOn(QEL_GameView.MissionInfoCanvas, "TapArea");
        for (; QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionInfoScreen; Step()) Assert.False(QEL_GameView.MissionInfoCanvas.GetWidget("TapToContinue").IsVisible);
        Assert.Equal(ScreenModes.Screen_Tutorial, QEL_GameView.CurrentScreen);
    }

    [Theory]
    [InlineData(GameOverAlert.MultiplayerAlert, false)] // a dialog that led to another screen doesn't prevent the hint
    [InlineData(GameOverAlert.OffersAlert, true)]
    public void Hand_points_at_the_offers_button_after_a_dialog(GameOverAlert dialog, bool seen)
    {
        OpenHomeScreen();
        (StartUpAlerts.hasAnyOffers, StartUpAlerts.dOfferAvatarTimeVal) = (true, QEL_GameView.currentTimeSecsFromUTC1970() + 3600);
        QEL_GameView.pMapObj.levUnlockPoints(3);
        (QEL_Hero.nSelectedOfferAlertType, Hero.nLuckyWheel_SpinCount) = ((int)StartupAlertWin.Alert_AvatarSelect, 0);
        if (seen) QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.ShowOfferAlert();
        StartupDialog.IsActive = false;
        QEL_GameView.GameEndAlertCanvas.Get<GameEndAlert>()!.AlertPlayBtnEvent((int)dialog);
        Hero.nMpNewBadge = 1;
        StepSeconds(6);
        Assert.True(HomeScreenManager.OfferbtnHandTap.IsVisible);
    }

    [Fact]
    public void Shop_hint_after_running_out_of_energy_appears_twice_a_day_and_returns_to_the_result()
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        (Hero.nGameMode, Hero.nMissionID, Hero.pMissionData.nRetryCount) = (1, 3, 3);
        QEL_GameView.sAlertText = QEL_Constants.OutOfEnergy;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.3);
        SceneObject hint = QEL_GameView.GameEndTypeInappCanvas;
        Assert.True(hint.IsVisible);
        (int coins, int keys) = (QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount);
        TapOn(hint, "GameEndByBoost/StoreBtn");
        StepSeconds(0.5);
        Assert.Equal((true, false), (QEL_GameView.ShopScreenCanvas.IsVisible, QEL_GameView.MissionEndCanvas.IsVisible));

        Key(Arrow.Back);
        StepSeconds(1.3);
        Assert.Equal((false, true, false), (QEL_GameView.ShopScreenCanvas.IsVisible, QEL_GameView.MissionEndCanvas.IsVisible, hint.IsVisible));
        Assert.Equal((ScreenModes.Screen_GameOverScreen, coins, keys), (QEL_GameView.CurrentScreen, QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount));

        Calendar.Now += TimeSpan.FromHours(12);
        QEL_GameView.ShowGameOverTypeInappAlert();
        Assert.True(hint.IsVisible);
    }
}
