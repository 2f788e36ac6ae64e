using Engine;
using Game;

namespace Tests.Alerts;

/// <summary>Dialogs that open without being requested appear one at a time.</summary>
public sealed class DialogQueueTests : ScreenGame
{
    private static readonly QEL_Preference preferences = QEL_Preference.getInstance();

    private static (string Name, SceneObject Dialog)[] AllDialogs =>
    [
        ("stars", QEL_GameView.RateItAlertCanvas), ("achievement", QEL_GameView.AchievementAlertCanvas), ("friends", QEL_GameView.AllShareAlert),
        ("greeting", QEL_GameView.StartupAlertCanvas), ("shop", QEL_GameView.GameEndTypeInappCanvas), ("suggestion", QEL_GameView.GameEndAlertCanvas),
        ("version", HomeScreenManager.UpdateAlert), ("races", HomeScreen.Go_MultiPlayerUnlocked),
        ("challenges", HomeScreen.Go_DailyChallengeUnlocked),
    ];

    private static string OpenDialogNames => string.Join(' ', AllDialogs.Where(static entry => entry.Dialog.IsVisible).Select(static entry => entry.Name));

    private static string PressBackAndGetOpenDialogs()
    {
        PressKey(Key.Back);
        StepSeconds(1.5);
        return OpenDialogNames;
    }

    // Prepares a run in which the hero runs out of energy for the fifth time. After it, the dialog that leads to the shop is due.
    private static void PrepareEndOfRun(GameModeType gameMode)
    {
        OpenHomeScreen();
        HideHomeScreen();
        GamePlatform.IsSignedIn = true;
        Hero.nGameMode = (int)gameMode;
        Hero.nMissionID = 3;
        Hero.pMissionData = new() { nRetryCount = 5, nLevelStarCount = -1 };
        Hero.nChaseUnlockAlert = 1;
        QEL_GameView.nChaseRetryCountOnEveryLaunch = 5;
        QEL_GameView.sAlertText = QEL_Constants.OutOfEnergy;
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
    }

    // Leaves the result before a dialog can open, and checks that none opens before the next run.
    private static void StartNextRunQuickly()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(0.5);
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.MsnNextBtn();
        for (double endTime = Clock.SceneTime + 6; Clock.SceneTime < endTime; StepFrames()) Assert.Equal("", OpenDialogNames);
        Assert.Equal(ScreenModes.Screen_MissionInfoScreen, QEL_GameView.CurrentScreen);

        QEL_GameView.SetVisible(QEL_GameView.MissionInfoCanvas, false);
    }

    // The buttons behind a dialog don't react. If they stayed bright, they would look broken.
    [Theory]
    [InlineData("stars")]
    [InlineData("achievement")]
    [InlineData("friends")]
    [InlineData("greeting")]
    [InlineData("shop")]
    [InlineData("suggestion")]
    public void Dialog_darkens_the_buttons_behind_it(string dialogName)
    {
        OpenHomeScreen();
        Assert.Equal(0, CountBackdrops());
        QEL_GameView.SetVisible(AllDialogs.Single(entry => entry.Name == dialogName).Dialog, true);
        StepSeconds(1.5);
        Assert.Equal(1, CountBackdrops());
    }

    [Fact]
    public void Second_dialog_on_top_does_not_darken_the_town_twice()
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
        QEL_GameView.AllShareAlert.Get<AddFriendViaCodeAlert>()!.friendsListTab();
        StepSeconds(1.5);
        Assert.Equal(1, CountBackdrops());
        float lightFraction = GetLightBehindBackdrops();
        QEL_GameView.SetVisible(QEL_GameView.EditNickNameCanvas, true); // its own backdrop is more transparent
        StepSeconds(1.5);
        Assert.Equal(2, CountBackdrops());
        Assert.Equal(lightFraction, GetLightBehindBackdrops(), 0.01f);
    }

    private static int CountBackdrops() => GetBackdropQuads().Count;

    // Returns how much light passes through all backdrops: 1 if there is none, and 0 behind an opaque one.
    private static float GetLightBehindBackdrops() => GetBackdropQuads().Aggregate(1f, static (light, quad) => light * (1 - (quad.ColorBytes >> 24) / 255f));

    private static List<Quad> GetBackdropQuads()
    {
        Display.UpdateQuadLists();
        return [.. Display.QuadLists.SelectMany(static quadList => quadList.Quads.ToArray()).Where(static quad =>
            quad.A.Position is { X: <= 0, Y: <= 0 } && quad.C.Position.X >= Screen.Width && quad.C.Position.Y >= Screen.Height)];
    }

    [Theory]
    [InlineData(GameModeType.GMT_EndlessRun)]
    [InlineData(GameModeType.GMT_Missions)]
    public void Rating_dialog_comes_before_achievements_and_replaces_the_shop_hint_after_a_run(GameModeType gameMode)
    {
        PrepareEndOfRun(gameMode);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, 1, -1);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        Assert.Equal("", OpenDialogNames);
        StepSeconds(1.5);
        Assert.Equal("stars", OpenDialogNames);
        Assert.Equal("achievement", PressBackAndGetOpenDialogs());
        Assert.Equal("", PressBackAndGetOpenDialogs());
    }

    [Fact]
    public void Rating_dialog_waits_until_a_dialog_opened_by_the_player_is_closed()
    {
        PrepareEndOfRun(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepFrames();
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.AllShareEvent();
        StepSeconds(3);
        Assert.Equal("friends", OpenDialogNames);
        Assert.Equal("stars", PressBackAndGetOpenDialogs());
    }

    [Fact]
    public void Rating_dialog_waits_while_the_player_taps_through_the_result()
    {
        PrepareEndOfRun(GameModeType.GMT_EndlessRun);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        for (int tapIndex = 0; tapIndex < 8; tapIndex++)
        {
            TapWidget(QEL_GameView.ChaseEndCanvas.GetWidget(tapIndex % 2 == 0 ? "CaughtTab" : "TopChaseTab"));
            StepSeconds(0.7);
            Assert.Equal("", OpenDialogNames);
        }
        StepSeconds(0.7);
        Assert.Equal("stars", OpenDialogNames);
    }

    [Fact]
    public void Postponed_rating_dialog_appears_after_the_next_run_and_is_counted_once()
    {
        PrepareEndOfRun(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.OnShowEvent();
        StartNextRunQuickly();
        QEL_GameView.pRateit.canShowRateItAlert(5);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(2);
        Assert.Equal("stars", OpenDialogNames);
        Assert.Equal(1, QEL_GameView.pRateit.nRateItShownCount);
    }

    [Fact]
    public void Only_the_highest_achievement_of_each_kind_is_shown_after_a_run()
    {
        PrepareEndOfRun(GameModeType.GMT_EndlessRun);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        foreach (int robberNumber in (int[])[1, 3]) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, robberNumber, -1);
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseScore, 1_200_000, -1);
        Assert.Equal("", OpenDialogNames);

        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        List<string> shownDescriptions = [];
        while (OpenDialogNames == "achievement" && shownDescriptions.Count < 9)
        {
            shownDescriptions.Add(QEL_GameView.A_DescriptionTxt!.Value);
            PressBackAndGetOpenDialogs();
        }
        Assert.Equal(["Catch_thirdRobber", "Cross_1M_Chase"],
            shownDescriptions.Select(static description => QEL_Achivements.All.Single(achievement => achievement.Text == description).TextKey));
        Assert.Equal(ScreenModes.Screen_GameOverScreen, QEL_GameView.CurrentScreen);
    }

    [Fact]
    public void Achievement_of_a_won_mission_is_shown_on_its_result()
    {
        PrepareEndOfRun(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        Assert.Equal("", OpenDialogNames);
        StepSeconds(1.5);
        Assert.Equal("achievement", OpenDialogNames);
        Assert.Equal(QEL_Hero.pQelTranslator!.getString("Complete20Missions"), QEL_GameView.A_DescriptionTxt!.Value);
    }

    [Fact]
    public void Achievement_is_shown_after_the_next_run_if_the_player_leaves_the_result_quickly()
    {
        PrepareEndOfRun(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        StartNextRunQuickly();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(2);
        Assert.Equal("achievement", OpenDialogNames);
    }

    // In all cases, the game starts for the second time, so that the dialog about inviting friends is due, and a newer version is available.
    [Theory]
    [InlineData(1, "friends")]
    [InlineData(8, "races")]
    [InlineData(11, "challenges")]
    public void Home_screen_opens_one_dialog_per_start_and_postpones_the_others(int unlockedLevel, string firstDialog)
    {
        foreach ((string key, int value) in ((string, int)[])[
            (QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1), (QEL_Constants.playerPref_AdsIgonreFirstInstall, 1), (QEL_Constants.playerPref_Tutorial, 1),
            (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, unlockedLevel),
            (QEL_Constants.playerPref_MultiPlayerLockAlert, unlockedLevel == 8 ? 1 : 0)]) preferences._Set(key, value);
        preferences._Set(QEL_Constants.playerPref_Game_Version_Php, "99.0.0");
        OpenHomeScreen();
        Assert.Equal(firstDialog, OpenDialogNames);
        Assert.Equal("", PressBackAndGetOpenDialogs());

        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(firstDialog == "friends" ? "version" : "friends", OpenDialogNames);
    }
}
