using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Alerts;

/// <summary>Dialogs that open without being requested appear one at a time.</summary>
public sealed class DialogQueueTests : ScreenGame
{
    private static readonly QEL_Preference store = QEL_Preference.getInstance();

    private static (string Name, SceneObject Dialog)[] AllDialogs =>
    [
        ("stars", QEL_GameView.RateItAlertCanvas), ("achievement", QEL_GameView.AchievementAlertCanvas), ("friends", QEL_GameView.AllShareAlert),
        ("greeting", QEL_GameView.StartupAlertCanvas), ("shop", QEL_GameView.GameEndTypeInappCanvas), ("suggestion", QEL_GameView.GameEndAlertCanvas),
        ("version", HomeScreenManager.UpdateAlert), ("races", QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.Go_MultiPlayerUnlocked),
        ("challenges", QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.Go_DailyChallengeUnlocked),
    ];

    private static string OpenDialogs => string.Join(' ', AllDialogs.Where(static one => one.Dialog.IsVisible).Select(static one => one.Name));

    private static string OpenDialogsAfterBack()
    {
        Key(Arrow.Back);
        StepSeconds(1.5);
        return OpenDialogs;
    }

    // The hero has run out of energy for the fifth time, so that the dialog that leads to the shop is due.
    private static void EndRun(GameModeType game)
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        ((RecordedGamePlatform)Services.GamePlatform).IsSignedIn = true;
        (Hero.nGameMode, Hero.nMissionID, Hero.pMissionData, Hero.nChaseUnlockAlert) = ((int)game, 3, new() { nRetryCount = 5, nLevelStarCount = -1 }, 1);
        (QEL_GameView.nChaseRetryCountOnEveryLaunch, QEL_GameView.sAlertText) = (5, QEL_Constants.OutOfEnergy);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
    }

    // Leaves the result before a dialog can open, and checks that none opens before the next run.
    private static void StartNextRunQuickly()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(0.5);
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.MsnNextBtn();
        for (double end = Clock.SceneTime + 6; Clock.SceneTime < end; Step()) Assert.Equal("", OpenDialogs);
        Assert.Equal(ScreenModes.Screen_MissionInfoScreen, QEL_GameView.CurrentScreen);

        QEL_GameView.SetVisible(QEL_GameView.MissionInfoCanvas, false);
    }

    // Bright buttons that don't react would look broken.
    [Theory]
    [InlineData("stars")]
    [InlineData("achievement")]
    [InlineData("friends")]
    [InlineData("greeting")]
    [InlineData("shop")]
    [InlineData("suggestion")]
    public void Dialog_darkens_the_buttons_behind_it(string dialog)
    {
        OpenHomeScreen();
        Assert.Equal(0, BackdropCount());
        QEL_GameView.SetVisible(AllDialogs.Single(one => one.Name == dialog).Dialog, true);
        StepSeconds(1.5);
        Assert.Equal(1, BackdropCount());
    }

    [Fact]
    public void Second_dialog_on_top_does_not_darken_the_town_twice()
    {
        OpenHomeScreen();
        QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
        QEL_GameView.AllShareAlert.Get<AddFriendViaCodeAlert>()!.friendsListTab();
        StepSeconds(1.5);
        Assert.Equal(1, BackdropCount());
        float light = VisibleLight();
        QEL_GameView.SetVisible(QEL_GameView.EditNickNameCanvas, true); // its own backdrop is more transparent
        StepSeconds(1.5);
        Assert.Equal(2, BackdropCount());
        Assert.Equal(light, VisibleLight(), 0.01f);
    }

    private static int BackdropCount() => Backdrops().Count;

    // The part of the town's light that the backdrops let through.
    private static float VisibleLight() => Backdrops().Aggregate(1f, static (light, quad) => light * (1 - (quad.ColorBytes >> 24) / 255f));

    private static List<Quad> Backdrops()
    {
        Display.UpdateQuadLists();
        return [.. Display.QuadLists.SelectMany(static sheet => sheet.Quads.ToArray()).Where(static quad =>
            quad.A.Position is { X: <= 0, Y: <= 0 } && quad.C.Position.X >= Screen.Width && quad.C.Position.Y >= Screen.Height)];
    }

    [Theory]
    [InlineData(GameModeType.GMT_EndlessRun)]
    [InlineData(GameModeType.GMT_Missions)]
    public void Rating_dialog_comes_before_achievements_and_replaces_the_shop_hint_after_a_run(GameModeType game)
    {
        EndRun(game);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, 1, -1);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        Assert.Equal("", OpenDialogs);
        StepSeconds(1.5);
        Assert.Equal("stars", OpenDialogs);
        Assert.Equal("achievement", OpenDialogsAfterBack());
        Assert.Equal("", OpenDialogsAfterBack());
    }

    [Fact]
    public void Rating_dialog_waits_until_a_dialog_opened_by_the_player_is_closed()
    {
        EndRun(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        Step();
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.AllShareEvent();
        StepSeconds(3);
        Assert.Equal("friends", OpenDialogs);
        Assert.Equal("stars", OpenDialogsAfterBack());
    }

    [Fact]
    public void Rating_dialog_waits_while_the_player_taps_through_the_result()
    {
        EndRun(GameModeType.GMT_EndlessRun);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        for (int press = 0; press < 8; press++)
        {
            Tap(QEL_GameView.ChaseEndCanvas.GetWidget<Widget>(press % 2 == 0 ? "CaughtTab" : "TopChaseTab").GetScreenPosition());
            StepSeconds(0.7);
            Assert.Equal("", OpenDialogs);
        }
        StepSeconds(0.7);
        Assert.Equal("stars", OpenDialogs);
    }

    [Fact]
    public void Postponed_rating_dialog_appears_after_the_next_run_and_is_counted_once()
    {
        EndRun(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.OnShowEvent();
        StartNextRunQuickly();
        QEL_GameView.pRateit.canShowRateItAlert(5);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(2);
        Assert.Equal(("stars", 1), (OpenDialogs, QEL_GameView.pRateit.nRateItShownCount));
    }

    [Fact]
    public void Only_the_highest_achievement_of_each_kind_is_shown_after_a_run()
    {
        EndRun(GameModeType.GMT_EndlessRun);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        foreach (int robber in (int[])[1, 3]) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, robber, -1);
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseScore, 1_200_000, -1);
        Assert.Equal("", OpenDialogs);

        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        List<string> shown = [];
        for (; OpenDialogs == "achievement" && shown.Count < 9; OpenDialogsAfterBack()) shown.Add(QEL_GameView.A_DescriptionTxt!.Value);
        Assert.Equal(["Catch_thirdRobber", "Cross_1M_Chase"], shown.Select(static words => QEL_Achivements.All.Single(one => one.Text == words).TextKey));
        Assert.Equal(ScreenModes.Screen_GameOverScreen, QEL_GameView.CurrentScreen);
    }

    [Fact]
    public void Achievement_of_a_won_mission_is_shown_on_its_result()
    {
        EndRun(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        Assert.Equal("", OpenDialogs);
        StepSeconds(1.5);
        Assert.Equal(("achievement", QEL_Hero.pQelTranslator!.getString("Complete20Missions")), (OpenDialogs, QEL_GameView.A_DescriptionTxt!.Value));
    }

    [Fact]
    public void Achievement_is_shown_after_the_next_run_if_the_player_leaves_the_result_quickly()
    {
        EndRun(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        StartNextRunQuickly();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(2);
        Assert.Equal("achievement", OpenDialogs);
    }

    // This is the second start of the game: the dialog about inviting friends is due, and a newer version is available.
    [Theory]
    [InlineData(1, "friends")]
    [InlineData(8, "races")]
    [InlineData(11, "challenges")]
    public void Home_screen_opens_one_dialog_per_start_and_postpones_the_others(int level, string first)
    {
        foreach ((string key, int value) in ((string, int)[])[
            (QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1), (QEL_Constants.playerPref_AdsIgonreFirstInstall, 1), (QEL_Constants.playerPref_Tutorial, 1),
            (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, level),
            (QEL_Constants.playerPref_MultiPlayerLockAlert, level == 8 ? 1 : 0)]) store._Set(key, value);
        store._Set(QEL_Constants.playerPref_Game_Version_Php, "99.0.0");
        OpenHomeScreen();
        Assert.Equal(first, OpenDialogs);
        Assert.Equal("", OpenDialogsAfterBack());

        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(first == "friends" ? "version" : "friends", OpenDialogs);
    }
}
