using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Alerts;

/// <summary>Cards that nobody has asked for come one at a time.</summary>
public sealed class OneCardTests : ScreenGame
{
    private static readonly QEL_Preference store = QEL_Preference.getInstance();

    private static (string Name, SceneObject Card)[] Cards =>
    [
        ("stars", QEL_GameView.RateItAlertCanvas), ("achievement", QEL_GameView.AchievementAlertCanvas), ("friends", QEL_GameView.AllShareAlert),
        ("greeting", QEL_GameView.StartupAlertCanvas), ("shop", QEL_GameView.GameEndTypeInappCanvas), ("way", QEL_GameView.GameEndAlertCanvas),
        ("version", HomeScreenManager.UpdateAlert), ("races", QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.Go_MultiPlayerUnlocked),
        ("challenges", QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.Go_DailyChallengeUnlocked),
    ];

    private static string Lying => string.Join(' ', Cards.Where(static one => one.Card.Visible).Select(static one => one.Name));

    private static string AfterClosing()
    {
        Key(Arrow.Back);
        StepSeconds(1.5);
        return Lying;
    }

    // He is out of breath for the fifth time, and the shop has something against it.
    private static void RunEnds(GameModeType game)
    {
        ComeHome();
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        ((RecordedGames)Services.Games).SignedIn = true;
        (Hero.nGameMode, Hero.nMissionID, Hero.pMissionData, Hero.nChaseUnlockAlert) = ((int)game, 3, new() { nRetryCount = 5, nLevelStarCount = -1 }, 1);
        (QEL_GameView.nChaseRetryCountOnEveryLaunch, QEL_GameView.sAlertText) = (5, QEL_Constants.OutOfEnergy);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
    }

    // Away from the result before a card could come. None does until the next run is over.
    private static void HurryIntoNextRun()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(0.5);
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.MsnNextBtn();
        for (double end = Clock.Now + 6; Clock.Now < end; Step()) Assert.Equal("", Lying);
        Assert.Equal(ScreenModes.Screen_MissionInfoScreen, QEL_GameView.OnScreen);

        QEL_GameView.show(QEL_GameView.MissionInfoCanvas, false);
    }

    // Bright buttons that answer nobody look broken.
    [Theory]
    [InlineData("stars")]
    [InlineData("achievement")]
    [InlineData("friends")]
    [InlineData("greeting")]
    [InlineData("shop")]
    [InlineData("way")]
    public void It_darkens_the_buttons_that_it_keeps_from_being_tapped(string card)
    {
        ComeHome();
        Assert.Equal(0, Veils());
        QEL_GameView.show(Cards.Single(one => one.Name == card).Card, true);
        StepSeconds(1.5);
        Assert.Equal(1, Veils());
    }

    [Fact]
    public void A_card_that_opens_over_another_does_not_darken_the_town_twice()
    {
        ComeHome();
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
        QEL_GameView.AllShareAlert.Get<AddFriendViaCodeAlert>()!.friendsListTab();
        StepSeconds(1.5);
        Assert.Equal(1, Veils());
        float light = Light();
        QEL_GameView.show(QEL_GameView.EditNickNameCanvas, true); // its own veil is thinner
        StepSeconds(1.5);
        Assert.Equal(2, Veils());
        Assert.Equal(light, Light(), 0.01f);
    }

    private static int Veils() => Veil().Count;

    // How much of the town's light comes through.
    private static float Light() => Veil().Aggregate(1f, static (light, quad) => light * (1 - (quad.Color >> 24) / 255f));

    private static List<Quad> Veil()
    {
        Display.Gather();
        return [.. Display.Sheets.SelectMany(static sheet => sheet.Quads.ToArray()).Where(static quad =>
            quad.A.At is { X: <= 0, Y: <= 0 } && quad.C.At.X >= Screen.Width && quad.C.At.Y >= Screen.Height)];
    }

    [Theory]
    [InlineData(GameModeType.GMT_EndlessRun)]
    [InlineData(GameModeType.GMT_Missions)]
    public void After_a_run_the_question_for_stars_comes_before_an_achievement_and_keeps_the_shop_away(GameModeType game)
    {
        RunEnds(game);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, 1, -1);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        Assert.Equal("", Lying);
        StepSeconds(1.5);
        Assert.Equal("stars", Lying);
        Assert.Equal("achievement", AfterClosing());
        Assert.Equal("", AfterClosing());
    }

    [Fact]
    public void Who_has_opened_a_card_himself_is_asked_for_stars_when_it_has_gone()
    {
        RunEnds(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        Step();
        QEL_GameView.MissionEndCanvas.Get<MissionEndManager>()!.AllShareEvent();
        StepSeconds(3);
        Assert.Equal("friends", Lying);
        Assert.Equal("stars", AfterClosing());
    }

    [Fact]
    public void Who_still_looks_through_his_result_is_asked_for_stars_when_he_pauses()
    {
        RunEnds(GameModeType.GMT_EndlessRun);
        QEL_GameView.pRateit.InitAskRateit();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        for (int press = 0; press < 8; press++)
        {
            Tap(QEL_GameView.ChaseEndCanvas.Widget<Widget>(press % 2 == 0 ? "CaughtTab" : "TopChaseTab").OnScreen());
            StepSeconds(0.7);
            Assert.Equal("", Lying);
        }
        StepSeconds(0.7);
        Assert.Equal("stars", Lying);
    }

    [Fact]
    public void Who_hurries_into_the_next_run_is_asked_for_stars_after_that_one_and_it_counts_once()
    {
        RunEnds(GameModeType.GMT_Missions);
        QEL_GameView.pRateit.OnShowEvent();
        HurryIntoNextRun();
        QEL_GameView.pRateit.canShowRateItAlert(5);
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(2);
        Assert.Equal(("stars", 1), (Lying, QEL_GameView.pRateit.nRateItShownCount));
    }

    [Fact]
    public void The_highest_achievement_of_each_kind_is_told_once_the_run_has_gone()
    {
        RunEnds(GameModeType.GMT_EndlessRun);
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
        foreach (int robber in (int[])[1, 3]) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseCatchRobber, robber, -1);
        QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseScore, 1_200_000, -1);
        Assert.Equal("", Lying);

        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(1.5);
        List<string> told = [];
        for (; Lying == "achievement" && told.Count < 9; AfterClosing()) told.Add(QEL_GameView.A_DescriptionTxt!.Words);
        Assert.Equal(["Catch_thirdRobber", "Cross_1M_Chase"], told.Select(static words => QEL_Achivements.All.Single(one => one.Words == words).Name));
        Assert.Equal(ScreenModes.Screen_GameOverScreen, QEL_GameView.OnScreen);
    }

    [Fact]
    public void What_a_won_mission_brings_is_told_on_its_result()
    {
        RunEnds(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        QEL_GameView.setScreenMode(ScreenModes.Screen_MissionCompleted);
        StepSeconds(1);
        Assert.Equal("", Lying);
        StepSeconds(1.5);
        Assert.Equal(("achievement", QEL_Hero.pQelTranslator!.getString("Complete20Missions")), (Lying, QEL_GameView.A_DescriptionTxt!.Words));
    }

    [Fact]
    public void Who_hurries_into_the_next_run_reads_after_that_one_what_he_has_won()
    {
        RunEnds(GameModeType.GMT_Missions);
        Hero.nMissionID = 19;
        Hero.ScoreCalc_Missions();
        HurryIntoNextRun();
        QEL_GameView.setScreenMode(ScreenModes.Screen_GameOverScreen);
        StepSeconds(2);
        Assert.Equal("achievement", Lying);
    }

    // The second start: how to bring friends is due, and a newer version is known.
    [Theory]
    [InlineData(1, "friends")]
    [InlineData(8, "races")]
    [InlineData(11, "challenges")]
    public void Home_greets_with_one_card_and_what_gave_way_comes_at_the_next_start(int level, string first)
    {
        foreach ((string key, int value) in ((string, int)[])[
            (QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1), (QEL_Constants.playerPref_AdsIgonreFirstInstall, 1), (QEL_Constants.playerPref_Tutorial, 1),
            (QEL_Constants.playerPref_chaseNewBadge, 1), (QEL_Constants.playerPref_ChaseUnlockAlert, 1), (MapAPI.kUNLOCKLEVELPOINT, level),
            (QEL_Constants.playerPref_MultiPlayerLockAlert, level == 8 ? 1 : 0)]) store._Set(key, value);
        store._Set(QEL_Constants.playerPref_Game_Version_Php, "99.0.0");
        ComeHome();
        Assert.Equal(first, Lying);
        Assert.Equal("", AfterClosing());

        Start.Fresh();
        ComeHome();
        Assert.Equal(first == "friends" ? "version" : "friends", Lying);
    }
}
