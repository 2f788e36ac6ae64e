using System.Numerics;
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Run;

/// <summary>Checks that nothing is lost or gained when a run is paused, the app is left, or the window is closed.</summary>
public sealed class PauseTests : TownGame
{
    private static int LifeCount => Hero.pQEl_LifeCalc.nCurLifeCount;

    [Fact]
    public void Pause_costs_no_run_time_and_no_power_up_time()
    {
        OpenHomeScreen();
        StartRun();
        foreach (int gameMode in new[] { 1, 0 })
        {
            Hero.nGameMode = gameMode;
            Hero.bSplPowersActivated = Hero.bMagnet = true;
            QEL_Constants.fMagnetPowerStartTime = QEL_Hero.GameTime;
            QEL_GameView.pQelDispProp = [new(900, default, null, 0, 10)];
            float placementBefore = GetLastPlacementTime(gameMode);
            double missionStart = Hero.dMissionStrtTime;
            double chaseStart = Hero.dChaseModeStrtTime;
            float magnetStart = QEL_Constants.fMagnetPowerStartTime;

            PressKey(Back);
            double pauseStart = Clock.SceneTime;
            Vector3 heroPosition = Hero.player.Position;
            float animationProgress = QEL_AnimStatesCntrler.HeroAnimator!.StateProgress;
            StepSeconds(5);
            QEL_GameView.ResumeButtonEvents();
            StepSeconds(2.9);
            Assert.Equal((heroPosition, animationProgress, 1f),
                (Hero.player.Position, QEL_AnimStatesCntrler.HeroAnimator.StateProgress, Clock.TimeScale));
            StepSeconds(0.2);
            Assert.Equal(ScreenModes.Screen_GameScreen, QEL_GameView.CurrentScreen);
            Assert.NotEqual(heroPosition, Hero.player.Position);

            double pauseSeconds = Clock.SceneTime - pauseStart;
            Assert.Equal(gameMode == 1 ? pauseSeconds : 0, Hero.dMissionStrtTime - missionStart, 0.15);
            Assert.Equal(gameMode == 0 ? pauseSeconds : 0, Hero.dChaseModeStrtTime - chaseStart, 0.15);
            Assert.Equal(pauseSeconds, QEL_Constants.fMagnetPowerStartTime - magnetStart, 0.15);
            Assert.Equal(QEL_Constants.fMagnetPowerStartTime, QEL_GameView.pQelDispProp[0].fStrtTime);
            Assert.Equal(pauseSeconds, GetLastPlacementTime(gameMode) - placementBefore, 0.15);
        }

        // The game places power-ups of a chase and letters of a mission by time.
        static float GetLastPlacementTime(int gameMode) =>
            gameMode == 0 ? QEL_Constants.splPowers_Chase_LastPlacedTime : QEL_Constants.fWF_OriginalCharPlacedTime;
    }

    [Fact]
    public void Pause_dialog_leads_back_to_the_run_or_to_the_map()
    {
        OpenHomeScreen();
        StartRun();
        TapWidget("PauseBtn");
        Assert.Equal("PAUSED", Scene.Find("PauseTitleTxt")!.Get<Text>()!.Value);
        StepSeconds(1);
        TapWidget("ResumeBtn");
        Assert.Equal(ScreenModes.Screen_CountDownScreen, QEL_GameView.CurrentScreen);
        StepSeconds(3.2);
        Assert.Equal(ScreenModes.Screen_GameScreen, QEL_GameView.CurrentScreen);
        TapWidget("PauseBtn");
        StepSeconds(1);
        TapWidget("QuitBtn");
        StepSeconds(1);
        Assert.Equal((ScreenModes.Screen_MapScreen, false), (QEL_GameView.CurrentScreen, QEL_Hero.bStrtButton));
    }

    [Fact]
    public void Revive_costs_no_run_time_but_power_ups_continue()
    {
        OpenHomeScreen();
        StartRun();
        Hero.bSplPowersActivated = Hero.bMagnet = true;
        double missionStart = Hero.dMissionStrtTime;
        float magnetStart = QEL_Constants.fMagnetPowerStartTime;
        QEL_Hero.bGameOver = true;
        QEL_Constants.fSurviveScreenStrtTime = QEL_Hero.GameTime;
        StepSeconds(4);
        Hero.bUseKey = true;
        QEL_Constants.fUseKeyCountDownStrtTime = QEL_Hero.GameTime;
        QEL_GameView.inst.CountDownCanvas!.IsActive = true;
        StepSeconds(3.1);

        Assert.False(QEL_Hero.bGameOver);
        Assert.Equal(4 + 3 + 3, Hero.dMissionStrtTime - missionStart, 0.1);
        Assert.Equal(magnetStart, QEL_Constants.fMagnetPowerStartTime);
        Assert.True(QEL_Hero.WasJustRevived);
    }

    [Fact]
    public void Life_withheld_while_the_app_is_left_is_returned_exactly()
    {
        OpenHomeScreen();

        // Lives before, lives while the app is left, game mode, number of chases or mission, and whether it is a daily challenge.
        foreach ((int livesBefore, int livesWhileAway, int gameMode, int count, bool isDailyChallenge) in new[]
        {
            (25, 24, 0, 5, false), (26, 25, 0, 5, false), (1, 0, 0, 5, false), (0, 0, 0, 5, false),
            (25, 25, 0, 4, false), (25, 24, 1, 10, false), (25, 25, 1, 9, false), (25, 25, 1, 10, true),
        })
        {
            StartRun();
            Hero.nGameMode = gameMode;
            Hero.nChaseTotAttemps = gameMode == 0 ? count : 0;
            Hero.nMissionID = gameMode == 1 ? count : 0;
            QEL_GameView.bDailyChallenge = isDailyChallenge;
            Hero.pQEl_LifeCalc.nCurLifeCount = livesBefore;
            Hero.pQEl_LifeCalc.setLastLifeAddedTime();

            App.NotifyBackground();
            StepFrames();
            long frameCount = Clock.FrameCount;
            Assert.Equal((livesWhileAway, 0f), (LifeCount, Clock.TimeScale));
            // The dialog has opened completely, because it stays visible while another window is in front.
            Assert.Equal(Vector3.One, PauseAlertScript.PauseAlertAnim!.Object.LocalScale);
            StepSeconds(2);
            Assert.Equal(frameCount, Clock.FrameCount);

            if (livesBefore >= 25) SystemTime.Now += TimeSpan.FromHours(1); // lives that return by time must not replace the withheld one
            App.NotifyForeground();
            StepFrames();
            Assert.Equal((livesBefore, 1f, ScreenModes.Screen_PauseScreen), (LifeCount, Clock.TimeScale, QEL_GameView.CurrentScreen));
            QEL_GameView.PauseAlertCanvas!.Get<PauseAlertScript>()!.Quit();
            StepFrames(2);
        }
    }

    [Theory]
    [InlineData("in the run")]
    [InlineData("in the shop, out of a pause")]
    [InlineData("in the 3-2-1 after a pause")]
    public void Closing_the_window_saves_everything_and_costs_only_the_life_of_the_run(string situation)
    {
        OpenHomeScreen();
        StartRun();
        Hero.nGameMode = 0;
        Hero.nChaseTotAttemps = 6;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_TotCoins, 4321);
        if (situation != "in the run")
        {
            QEL_GameView.OpenPauseDialog();
            StepSeconds(1);
            if (situation.StartsWith("in the shop", StringComparison.Ordinal)) ShopScreenManager.OpenShop(ShopScreenTab.FREETAB);
            else QEL_GameView.ResumeButtonEvents();
            StepSeconds(1);
        }
        CloseGame();
        Assert.Equal(4321, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotCoins, 0));
        Assert.Equal(24, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_currentLifeCount, 0));
    }

    [Theory]
    [InlineData(0.5)]     // the hero still cheers
    [InlineData(8)]       // the result is shown
    public void Won_mission_counts_once_whenever_the_window_is_closed(double secondsAfterwards)
    {
        OpenHomeScreen();
        Hero.StartMissionWithoutDialog(Lesson.CoinsIndex);
        StepSeconds(1);
        Hero.setData_MissionCompleted();
        StepSeconds(secondsAfterwards);
        CloseGame();
        OpenHomeScreen();
        Assert.Equal((Lesson.CoinsIndex + 2, MissionScore.MaxScore), (QEL_GameView.pMapObj.getUnlockedLevel(), Hero.nTotScore_Mission));
    }

    [Theory]
    [InlineData(0, 6, 24)]
    [InlineData(0.3, 6, 24)]     // the hero is falling
    [InlineData(3, 6, 24)]       // the revive dialog is open
    [InlineData(12, 6, 24)]      // the result is shown
    [InlineData(3, 2, 25)]       // one of the first chases, which cost no life
    public void Lost_chase_counts_once_whenever_the_window_is_closed(double secondsAfterwards, int attempts, int lives)
    {
        OpenHomeScreen();
        HideHomeScreen();
        QEL_GameView.Chase_ButtonEvents();
        while (!QEL_Hero.IsRunActive) StepFrames();
        QEL_Constants.nNoOfCollectedCoins = 30;
        Hero.nScore_Current = 5000;
        Hero.nChaseTotAttemps = attempts;
        Hero.dChaseModeStrtTime -= 60; // long enough to cost a life
        Hero.PlayerObj.nEnergyMeter = 0;
        while (!QEL_Hero.bGameOver) StepFrames();
        int expectedCoins = QEL_Constants.nTotNoOfCoins + QEL_Constants.nNoOfCollectedCoins;
        StepSeconds(secondsAfterwards);
        CloseGame();
        QEL_Preference preferences = QEL_Preference.getInstance();
        Assert.Equal((expectedCoins, lives, attempts + 1), (preferences._Get(QEL_Constants.playerPref_TotCoins, 0),
            preferences._Get(QEL_Constants.playerPref_currentLifeCount, 25), preferences._Get(QEL_Constants.playerPref_chaseTotAttempts, 0)));
        Assert.InRange(preferences._Get(QEL_Constants.playerPref_HighScore_Chase, 0), 5000, 9000);
    }

    [Fact]
    public void Time_in_the_revive_dialog_does_not_make_a_short_chase_cost_a_life()
    {
        OpenHomeScreen();
        HideHomeScreen();
        QEL_GameView.Chase_ButtonEvents();
        while (!QEL_Hero.IsRunActive) StepFrames();
        Hero.nChaseTotAttemps = 6;
        Hero.dChaseModeStrtTime = Clock.SceneTime - 20;
        QEL_Constants.nTotKeysCount = 0;
        Hero.GameOver_AnimationSelection((int)HeroFallKind.Down);
        while (QEL_GameView.CurrentScreen != ScreenModes.Screen_SurviveScreen) StepFrames();
        SaveMeScript reviveDialog = QEL_GameView.SaveMeAlertCanvas.Get<SaveMeScript>()!;
        reviveDialog.HS_NotEnoughKeys();
        StepSeconds(30);
        reviveDialog.HS_CloseNotEnoughKeys(false);
        while (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameOverScreen) StepFrames();
        Assert.Equal((25, 7), (LifeCount, Hero.nChaseTotAttemps));
    }

    [Fact]
    public void Won_level_that_could_not_be_stored_is_stored_at_the_next_start()
    {
        OpenHomeScreen();
        Hero.StartMissionWithoutDialog(Lesson.CoinsIndex);
        StepSeconds(1);
        Hero.pQelSavelevelData.dropTable(); // from now on, nothing can be stored there
        Hero.setData_MissionCompleted();
        StepSeconds(8);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        LoggedErrors.Clear();

        for (int restart = 0; restart < 2; restart++)
        {
            Start.ResetGame();
            OpenHomeScreen();
            QEL_Missions level = Hero.retrive_Saved_LevelData(Lesson.CoinsIndex, (int)SavingDataType.SDT_LevelInfo)!;
            Assert.Equal((MissionScore.MaxScore, MissionScore.MaxStars, MissionScore.MaxScore),
                (Hero.nTotScore_Mission, level.nLevelStarCount, level.nLevelScore));
        }
        Hero.StartMissionWithoutDialog(Lesson.CoinsIndex);
        Hero.setData_MissionCompleted();
        StepSeconds(8);
        Assert.Equal((MissionScore.MaxScore, coinsBefore), (Hero.nTotScore_Mission, QEL_Constants.nTotNoOfCoins));
        Assert.False(Preferences.HasValue("wonLevel"), "the entry must be deleted, otherwise it would undo later progress");
    }

    [Fact]
    public void Lost_run_cannot_be_paused()
    {
        OpenHomeScreen();
        Hero.StartMissionWithoutDialog(Lesson.CatchRobberIndex);
        StepSeconds(1);
        Hero.setMissionFailedInCatchMode();
        PressKey(Back);
        App.NotifyBackground();
        StepFrames();
        App.NotifyForeground();
        StepFrames();
        Assert.False(QEL_GameView.PauseAlertCanvas.IsVisible);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Reading_the_explanation_of_the_map_takes_no_mission_time(bool pausedMeanwhile)
    {
        OpenHomeScreen();
        Hero.StartMissionWithoutDialog(QEL_Constants.nBB_Demo_LevelID);
        while (!QEL_GameView.IsExplainingMap) StepFrames();
        int secondsLeft = Hero.nTimeLeft_in_BringBackMode;
        StepSeconds(30);
        if (pausedMeanwhile)
        {
            PressKey(Back);
            Tap(new(40, 600)); // beside the buttons
            StepSeconds(30);
            QEL_GameView.ResumeButtonEvents();
            StepSeconds(10);
        }
        PressKey(Enter);
        StepSeconds(0.5);
        Assert.InRange(Hero.nTimeLeft_in_BringBackMode, secondsLeft - 1, secondsLeft);
    }
}
