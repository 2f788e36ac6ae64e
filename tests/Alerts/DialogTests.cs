using Engine;
using Game;

namespace Tests.Alerts;

/// <summary>Tests rules that apply to several dialogs, and dialogs without a file of their own.</summary>
public sealed class DialogTests : ScreenGame
{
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
        StartOffers(hours: 55);
        foreach (StartupAlertWin startupDialog in (StartupAlertWin[])[StartupAlertWin.Alert_GDPR, StartupAlertWin.Alert_AvatarSelect,
            StartupAlertWin.Alert_AllShare, StartupAlertWin.Alert_GooglePlay])
        {
            ShowStartupDialog(startupDialog);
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

        HideHomeScreen();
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
        HideHomeScreen();
        QEL_GameView.mission_ButtonEvents(0);
        StepSeconds(0.4);
        TapWidget(QEL_GameView.MissionInfoCanvas.GetWidget("TapArea"));
        for (; QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionInfoScreen; StepFrames())
            Assert.False(QEL_GameView.MissionInfoCanvas.GetWidget("TapToContinue").IsVisible);
        Assert.Equal(ScreenModes.Screen_Tutorial, QEL_GameView.CurrentScreen);
    }
}
