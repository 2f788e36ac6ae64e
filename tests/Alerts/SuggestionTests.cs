using Engine;
using Game;

namespace Tests.Alerts;

/// <summary>Tests what the game suggests after a run, for example a daily challenge.</summary>
public sealed class SuggestionTests : ScreenGame
{
    [Fact]
    public void Suggestions_after_a_won_mission_alternate_every_two_days()
    {
        OpenHomeScreen();
        Hero.nChaseUnlockAlert = 1;
        Hero.nMissionID = 11;
        Hero.nLuckyWheel_SpinCount = 2;
        StartOffers(hours: 240);
        UnlockLevel(13);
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
        UnlockLevel(10);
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
        UnlockLevel(13);
        HideHomeScreen();
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        QEL_GameView.ShowGameEndAlert(suggestionIndex);
        StepSeconds(0.5);
        TapWidget(QEL_GameView.GameEndAlertCanvas.GetWidget($"MasterObj/{(GameOverAlert)suggestionIndex}/Button"));
        StepFrames();
        Assert.True(Scene.Find(expectedPanel) is { IsVisible: true });
        Assert.False(QEL_GameView.MissionEndCanvas.IsVisible || QEL_GameView.GameEndAlertCanvas.IsVisible);
    }

    [Theory]
    [InlineData(GameOverAlert.MultiplayerAlert, false)] // a dialog that led to another screen doesn't prevent the hint
    [InlineData(GameOverAlert.OffersAlert, true)]
    public void Hand_points_at_the_offers_button_after_a_dialog(GameOverAlert dialog, bool hasSeenOffers)
    {
        OpenHomeScreen();
        StartOffers();
        UnlockLevel(4);
        QEL_Hero.nSelectedOfferAlertType = (int)StartupAlertWin.Alert_AvatarSelect;
        Hero.nLuckyWheel_SpinCount = 0;
        if (hasSeenOffers) HomeScreen.ShowOfferAlert();
        QEL_GameView.StartupAlertCanvas.IsActive = false;
        QEL_GameView.GameEndAlertCanvas.Get<GameEndAlert>()!.AlertPlayBtnEvent((int)dialog);
        Hero.nMpNewBadge = 1;
        StepSeconds(6);
        Assert.True(HomeScreenManager.OfferbtnHandTap.IsVisible);
    }

    [Fact]
    public void Shop_hint_after_running_out_of_energy_appears_twice_a_day_and_returns_to_the_result()
    {
        OpenHomeScreen();
        HideHomeScreen();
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
