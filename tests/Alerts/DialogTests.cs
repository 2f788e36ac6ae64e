using Engine;
using Game;

namespace Tests.Alerts;

/// <summary>Dialogs that open without being requested, on the home screen and on the result of a run.</summary>
public sealed class DialogTests : ScreenGame
{
    private const string DefaultWeights = "10~10~10~10~10~15~10~5~20";

    private static SceneObject StartupDialog => QEL_GameView.StartupAlertCanvas;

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
        Assert.Equal((StartupAlertWin)expectedDialog, GreetingDialogs.ChooseRandom(weights, isSignedIn, (_, _) => randomNumbers[nextIndex++]));
    }

    [Fact]
    public void Startup_dialog_appears_every_six_hours_even_if_the_clock_is_set_back()
    {
        OpenHomeScreen();
        bool CanShowDialogAfter(TimeSpan elapsedTime)
        {
            SystemTime.Now += elapsedTime;
            return QEL_GameView.CanShowStartUpAlerts();
        }
        CanShowDialogAfter(TimeSpan.FromDays(1));
        Assert.False(CanShowDialogAfter(TimeSpan.FromMinutes(350)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromMinutes(15)));
        Assert.False(CanShowDialogAfter(TimeSpan.FromDays(-900)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromMinutes(365)));
        Assert.True(CanShowDialogAfter(TimeSpan.FromDays(7)));
    }

    [Theory]
    [InlineData(StartupAlertWin.Alert_GDPR, "GDPR/NoBtn")]
    [InlineData(StartupAlertWin.Alert_GDPR, null)]
    [InlineData(StartupAlertWin.Alert_AvatarSelect, "AvatarSelect/CloseBtn")]
    [InlineData(StartupAlertWin.Alert_AvatarSelect, null)]
    [InlineData(StartupAlertWin.Alert_GooglePlay, "SignInAlert/CloseBtn")]
    [InlineData(StartupAlertWin.Alert_GooglePlay, null)]
    public void Startup_dialog_closes_with_its_button_and_with_the_back_key(StartupAlertWin dialog, string? buttonPath)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        Assert.True(StartUpAlerts.ChooseAlert((int)dialog));
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        Assert.False(HomeScreenManager.MissionBtn.IsVisible);

        if (buttonPath is null) PressKey(Key.Back);
        else TapWidget(StartupDialog.GetWidget("MasterObj/" + buttonPath));
        StepSeconds(1.2);
        Assert.False(StartupDialog.IsVisible);
        Assert.True(HomeScreenManager.MissionBtn.IsVisible);
        Assert.True(QEL_GameView.HomeScreenCanvas.IsVisible);
        Assert.Null(HomeScreenManager.cameraCanvas.Camera);
    }

    [Fact]
    public void Repeated_clicks_buy_no_character_when_a_dialog_opens_under_the_pointer()
    {
        OpenHomeScreen();
        QEL_Constants.nTotNoOfCoins = 3_000_000;
        for (int clickIndex = 0; clickIndex < 20; clickIndex++)
        {
            if (clickIndex == 4) StartupDialog.IsActive = StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_AvatarSelect);
            Tap(new(320, 314)); // the price of the character in the middle
            StepSeconds(0.2);
        }
        Assert.Equal(3_000_000, QEL_Constants.nTotNoOfCoins);
        Assert.True(StartupDialog.IsVisible);
    }

    [Theory]
    [InlineData("NoBtn")]
    [InlineData("OkBtn")]
    [InlineData(null)] // the back key
    public void Consent_question_is_repeated_until_the_player_answers_it(string? answerButton)
    {
        OpenHomeScreen();
        QEL_GameView.pAds.php_canShowGDPR = 1;
        for (int launch = 0; launch < 2; launch++)
        {
            Assert.True(QEL_GameView.CanShowStartUpAlerts());
            Assert.Equal((int)StartupAlertWin.Alert_GDPR, QEL_GameView.Select_startupAlertWinType());
        }

        StartUpAlerts.ChooseAlert((int)StartupAlertWin.Alert_GDPR);
        StartupDialog.IsActive = true;
        StepSeconds(0.5);
        if (answerButton is null) PressKey(Key.Back);
        else TapWidget(StartupDialog.GetWidget("MasterObj/GDPR/" + answerButton));
        Start.ResetGame(); // the game is killed at once
        Assert.Equal(answerButton == "OkBtn" ? 1 : 2, QEL_Preference.getInstance()._Get(QEL_Constants.GDPR_String, 0));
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
            CharacterChoice choice = CharacterChoice.ChooseRandom(slotIndex, ownedCharacters, offers, prices, (minimum, exclusiveMaximum) =>
            {
                Assert.Equal(0, minimum);
                Assert.Equal(models.Length, exclusiveMaximum);
                return i;
            });
            int price = offers.Count > 0 ? models[i] * 10 : CharacterPrices.ByModelNumber[models[i]];
            Assert.Equal(new(models[i], price, ownedCharacters.Split('~')[models[i]] == "1"), choice);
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
        TapWidget(StartupDialog.GetWidget("MasterObj/AvatarSelect/Avatar_2/Image"));
        StepFrames();
        Assert.False(StartupDialog.IsVisible);
        Assert.True(QEL_GameView.MenuScreenCanvas.IsVisible);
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
        SystemTime.Now += TimeSpan.FromHours(1.1);
        StepFrames();
        Assert.False(StartupDialog.IsVisible);
    }

    // ---- In all languages

    [Theory]
    [EveryLanguage]
    public void No_text_of_a_dialog_is_cut_off(string language)
    {
        List<string> cutOffTexts = [];
        void CheckTexts(string dialogName)
        {
            StepSeconds(0.6);
            cutOffTexts.AddRange(FindCutOffTexts(dialogName));
            PressKey(Key.Back);
            StepSeconds(1.2);
        }

        Device.Language = language;
        Web.NetworkOverride = static (_, _, _) => null;
        OpenHomeScreen();
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 200_000;
        foreach (StartupAlertWin startupDialog in (StartupAlertWin[])[StartupAlertWin.Alert_GDPR, StartupAlertWin.Alert_AvatarSelect,
            StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay])
        {
            StartUpAlerts.ChooseAlert((int)startupDialog);
            StartupDialog.IsActive = true;
            CheckTexts($"{startupDialog}");
        }
        foreach (Achievement achievement in QEL_Achivements.All)
        {
            QEL_GameView.start_AchievementAlert(achievement.Text);
            StepFrames();
            cutOffTexts.AddRange(FindCutOffTexts(achievement.TextKey));
            PressKey(Key.Back);
        }
        QEL_GameView.pLeaderBoard.OnShowAchievements();
        CheckTexts("achievements");
        QEL_GameView.pLeaderBoard.OnShowLeaderBoard(null);
        CheckTexts("leaderboards of the games service");
        QEL_GameView.NoMoLiveAlertScreen();
        CheckTexts("no more lives");

        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        foreach ((GameModeType gameMode, ScreenModes resultScreen) in (ReadOnlySpan<(GameModeType, ScreenModes)>)[
            (GameModeType.GMT_Missions, ScreenModes.Screen_MissionCompleted), (GameModeType.GMT_Missions, ScreenModes.Screen_GameOverScreen),
            (GameModeType.GMT_EndlessRun, ScreenModes.Screen_GameOverScreen)])
        {
            Hero.nGameMode = (int)gameMode;
            QEL_GameView.setScreenMode(resultScreen);
            StepSeconds(2);
            foreach (float aspectRatio in (ReadOnlySpan<float>)[16 / 9f, 2 / 3f])
            {
                Screen.FitToWindow(aspectRatio);
                StepFrames();
                cutOffTexts.AddRange(FindCutOffTexts($"{gameMode} {resultScreen} {aspectRatio}"));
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
            if (stars > 0) TapWidget(QEL_GameView.RateItAlertCanvas.GetWidget($"AskRateItBg/{stars}"));
            cutOffTexts.AddRange(FindCutOffTexts($"{stars} stars"));
            if (stars == 1) TapWidget(QEL_GameView.RateItAlertCanvas.GetWidget("AskRateItBg/Feedback"));
            CheckTexts("feedback");
        }
        Assert.True(cutOffTexts.Count == 0, string.Join('\n', cutOffTexts));
    }

    // ---- The request for a rating

    [Fact]
    public void Rating_is_requested_at_set_levels_then_every_few_days_until_it_is_given()
    {
        OpenHomeScreen();
        QEL_GameView.rateitLevels = [6, 10];
        bool IsRatingRequestedAfter(int level, double elapsedDays)
        {
            SystemTime.Now += TimeSpan.FromDays(elapsedDays);
            QEL_GameView.pRateit.canShowRateItAlert(level);
            StepSeconds(2);
            bool isRequested = QEL_GameView.RateItAlertCanvas.IsVisible;
            StepSeconds(0.5);
            if (isRequested) PressKey(Key.Back);
            Assert.False(QEL_GameView.RateItAlertCanvas.IsVisible || QEL_GameView.pRateit.bShowRateItAlert);
            return isRequested;
        }
        Assert.False(IsRatingRequestedAfter(5, 9));
        Assert.True(IsRatingRequestedAfter(6, 0));
        Assert.False(IsRatingRequestedAfter(6, 1.9));
        Assert.True(IsRatingRequestedAfter(10, 0));
        Assert.False(IsRatingRequestedAfter(10, 1.9));
        Assert.True(IsRatingRequestedAfter(11, 0.2));
        Assert.False(IsRatingRequestedAfter(12, -700));
        Assert.True(IsRatingRequestedAfter(12, 2.1));
        Assert.False(IsRatingRequestedAfter(13, 6.9));
        Assert.True(IsRatingRequestedAfter(13, 0.2));

        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        TapWidget(QEL_GameView.RateItAlertCanvas.GetWidget("AskRateItBg/4"));
        PressKey(Key.Back);
        Assert.False(IsRatingRequestedAfter(14, 30));
    }

    [Fact]
    public void Dialog_for_a_rating_stays_open_if_the_player_corrects_five_stars()
    {
        OpenHomeScreen();
        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        TapWidget(QEL_GameView.RateItAlertCanvas.GetWidget("AskRateItBg/5"));
        TapWidget(QEL_GameView.RateItAlertCanvas.GetWidget("AskRateItBg/2"));
        StepSeconds(3);
        Assert.True(QEL_GameView.RateItAlertCanvas.IsVisible);
    }

    [Fact]
    public void Feedback_after_a_low_rating_arrives_unchanged()
    {
        const string feedback = "More dogs & cats + 50% #1?\nThanks";
        var postedTexts = new List<string>();
        Web.NetworkOverride = (address, form, _) =>
        {
            if (form.TryGetValue("fdbk", out string? text)) postedTexts.Add(text);
            return null;
        };
        Server.SetCurrent("https://here", "", isLocal: true);
        OpenHomeScreen();
        QEL_GameView.pRateit.InitAskRateit();
        StepSeconds(2.5);
        SceneObject dialog = QEL_GameView.RateItAlertCanvas;
        TapWidget(dialog.GetWidget("AskRateItBg/2"));
        Assert.False(dialog.GetWidget("AskRateItBg/Feedback").IsVisible, "feedback can be written though nobody would receive it");

        Server.SetCurrent("https://there", "", isLocal: false);
        TapWidget(dialog.GetWidget("AskRateItBg/2"));
        TapWidget(dialog.GetWidget("AskRateItBg/Feedback"));
        StepSeconds(0.5);
        TapWidget(dialog.GetWidget("FeedBackView/SendBtn"));
        Assert.True(dialog.IsVisible && postedTexts.Count == 0, "empty feedback must not be sent");

        dialog.Get<RateItAlert>()!.InputTxt.Value = feedback;
        TapWidget(dialog.GetWidget("FeedBackView/SendBtn"));
        StepSeconds(0.2);
        Assert.Equal(feedback, Uri.UnescapeDataString(Assert.Single(postedTexts)));
        string mailLink = Assert.Single(((RecordedLinks)Services.Links).OpenedAddresses);
        Assert.Contains(Uri.EscapeDataString(feedback), mailLink, StringComparison.Ordinal);
        Assert.Contains("2%20Star", mailLink, StringComparison.Ordinal);
        Assert.False(dialog.IsVisible);
    }

    // ---- After a run

    [Fact]
    public void Suggestions_after_a_won_mission_alternate_every_two_days()
    {
        OpenHomeScreen();
        Hero.nChaseUnlockAlert = 1;
        Hero.nMissionID = 11;
        Hero.nLuckyWheel_SpinCount = 2;
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 10 * 86400;
        QEL_GameView.pMapObj.levUnlockPoints(12);
        string GetSuggestionAfter(double elapsedHours)
        {
            SystemTime.Now += TimeSpan.FromHours(elapsedHours);
            MissionEndManager.ChooseAndShowGameOverAlert();
            SceneObject suggestions = QEL_GameView.GameEndAlertCanvas;
            string visibleSuggestion = suggestions.IsVisible
                ? string.Concat(Enum.GetValues<GameOverAlert>().Where(suggestion => suggestions.GetWidget($"MasterObj/{suggestion}").IsVisible)) : "";
            StepSeconds(0.5);
            if (suggestions.IsVisible) PressKey(Key.Back);
            Assert.False(suggestions.IsVisible);
            return visibleSuggestion;
        }
        Assert.Equal(["", "LuckyWheelAlert", "", "DailyChallAlert"],
            [GetSuggestionAfter(0.4), GetSuggestionAfter(0.2), GetSuggestionAfter(47), GetSuggestionAfter(1.1)]);
        Assert.Equal(["OffersAlert", "", "MultiplayerAlert"], [GetSuggestionAfter(49), GetSuggestionAfter(-9000), GetSuggestionAfter(49)]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Races_are_not_suggested_when_no_other_player_can_reach_the_server(bool isServerLocal)
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://here", "", isLocal: isServerLocal);
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(9);
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        Assert.Equal(isServerLocal, QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.MultiPlayerTile is null);

        Hero.nChaseUnlockAlert = 1;
        Hero.nMissionID = 8;
        Hero.nLuckyWheel_SpinCount = 0;
        SystemTime.Now += TimeSpan.FromHours(1);
        MissionEndManager.ChooseAndShowGameOverAlert();
        Assert.Equal(isServerLocal, !QEL_GameView.GameEndAlertCanvas.IsVisible);
    }

    [Theory]
    [InlineData(0, "LuckyWheelCanvas")]
    [InlineData(1, "DailyChallengeScreenCanvas")]
    [InlineData(2, "HomeScreenCanvas")]
    public void Suggestion_after_a_run_opens_its_screen(int suggestionIndex, string expectedPanel)
    {
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(12);
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        QEL_GameView.ShowGameEndAlert(suggestionIndex);
        StepSeconds(0.5);
        TapWidget(QEL_GameView.GameEndAlertCanvas.GetWidget($"MasterObj/{(GameOverAlert)suggestionIndex}/Button"));
        StepFrames();
        Assert.True(Scene.Find(expectedPanel) is { IsVisible: true });
        Assert.False(QEL_GameView.MissionEndCanvas.IsVisible || QEL_GameView.GameEndAlertCanvas.IsVisible);
    }

    [Fact]
    public void Mailbox_shows_how_long_the_offers_last()
    {
        OpenHomeScreen();
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 3600;
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
        StepFrames(2);
        string GetOffersDescription() => QEL_GameView.MailBoxCanvas.Get<MailBoxCanvasScript>()!.OffersTile!.GetWidget<Text>("Desc").Value;
        Assert.EndsWith(" 01:00:00", GetOffersDescription());
        SystemTime.Now += TimeSpan.FromSeconds(61);
        StepFrames();
        Assert.EndsWith(" 00:58:59", GetOffersDescription());
    }

    [Fact]
    public void Connection_lost_dialog_ignores_the_back_key_until_the_player_has_seen_it()
    {
        OpenHomeScreen();
        SceneObject dialog = QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas;
        bool IsOpenAfterBackKey()
        {
            PressKey(Key.Back);
            StepSeconds(1.5);
            return dialog.IsVisible;
        }
        dialog.IsActive = true;
        Assert.True(IsOpenAfterBackKey());
        Assert.False(IsOpenAfterBackKey());
    }

    [Fact]
    public void Tap_hint_of_the_mission_dialog_does_not_appear_after_an_early_tap()
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.mission_ButtonEvents(0);
        StepSeconds(0.4);
        TapWidget(QEL_GameView.MissionInfoCanvas.GetWidget("TapArea"));
        for (; QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionInfoScreen; StepFrames())
            Assert.False(QEL_GameView.MissionInfoCanvas.GetWidget("TapToContinue").IsVisible);
        Assert.Equal(ScreenModes.Screen_Tutorial, QEL_GameView.CurrentScreen);
    }

    [Theory]
    [InlineData(GameOverAlert.MultiplayerAlert, false)] // a dialog that led to another screen doesn't prevent the hint
    [InlineData(GameOverAlert.OffersAlert, true)]
    public void Hand_points_at_the_offers_button_after_a_dialog(GameOverAlert dialog, bool hasSeenOffers)
    {
        OpenHomeScreen();
        StartUpAlerts.hasAnyOffers = true;
        StartUpAlerts.dOfferAvatarTimeVal = QEL_GameView.currentTimeSecsFromUTC1970() + 3600;
        QEL_GameView.pMapObj.levUnlockPoints(3);
        QEL_Hero.nSelectedOfferAlertType = (int)StartupAlertWin.Alert_AvatarSelect;
        Hero.nLuckyWheel_SpinCount = 0;
        if (hasSeenOffers) QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.ShowOfferAlert();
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
        Hero.nGameMode = 1;
        Hero.nMissionID = 3;
        Hero.pMissionData.nRetryCount = 3;
        QEL_GameView.sAlertText = QEL_Constants.OutOfEnergy;
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.3);
        SceneObject hint = QEL_GameView.GameEndTypeInappCanvas;
        Assert.True(hint.IsVisible);
        int coins = QEL_Constants.nTotNoOfCoins;
        int keys = QEL_Constants.nTotKeysCount;
        TapWidget(hint.GetWidget("GameEndByBoost/StoreBtn"));
        StepSeconds(0.5);
        Assert.True(QEL_GameView.ShopScreenCanvas.IsVisible);
        Assert.False(QEL_GameView.MissionEndCanvas.IsVisible);

        PressKey(Key.Back);
        StepSeconds(1.3);
        Assert.False(QEL_GameView.ShopScreenCanvas.IsVisible);
        Assert.True(QEL_GameView.MissionEndCanvas.IsVisible);
        Assert.False(hint.IsVisible);
        Assert.Equal(ScreenModes.Screen_GameOverScreen, QEL_GameView.CurrentScreen);
        Assert.Equal(coins, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(keys, QEL_Constants.nTotKeysCount);

        SystemTime.Now += TimeSpan.FromHours(12);
        QEL_GameView.ShowGameOverTypeInappAlert();
        Assert.True(hint.IsVisible);
    }
}
