using System.Numerics;
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Run;

/// <summary>Checks that nothing is lost or gained when a run is paused, the app is left, or the window is closed.</summary>
public sealed class PauseTests : TownGame
{
    private static int LifeCount => Wallet.Lives.LifeCount;

    [Fact]
    public void Pause_costs_no_run_time_and_no_power_up_time()
    {
        OpenHomeScreen();
        StartRun();
        foreach (RunMode runMode in (RunMode[])[RunMode.Mission, RunMode.Chase])
        {
            Game.RunModeState = runMode;
            Run.PowerUps.Start(PowerUpKind.Magnet);
            double secondsRun = Run.ElapsedRunSeconds;
            (double runStart, double magnetStart, double iconStart, double lastPlacement) = GetGivenTimes(runMode);

            PressKey(Back);
            double pauseStart = Clock.SceneTime;
            Vector3 heroPosition = Hero.Model.Position;
            float animationProgress = Hero.AnimationControl.Animator!.StateProgress;
            StepSeconds(130); // longer than any power-up, and than the time between two of them
            RunPause.StartResumeCountdown();
            StepSeconds(2.9);
            Assert.Equal((heroPosition, animationProgress, 1f),
                (Hero.Model.Position, Hero.AnimationControl.Animator.StateProgress, Clock.TimeScale));
            StepSeconds(0.2);
            Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
            Assert.NotEqual(heroPosition, Hero.Model.Position);

            double pauseSeconds = Clock.SceneTime - pauseStart;
            Assert.Equal(secondsRun, Run.ElapsedRunSeconds, 0.15);
            Assert.True(Run.PowerUps.Magnet.IsActive, "the magnet ended in the pause");
            Assert.True(Run.StreetFiller.PowerUps.ChooseChasePowerUpRowIndex() == -1, "the next power-up of a chase appears earlier after a pause");

            // Other programs compare these times with the time of the scene, which continues during a pause.
            (double newRunStart, double newMagnetStart, double newIconStart, double newLastPlacement) = GetGivenTimes(runMode);
            Assert.Equal(pauseSeconds, newRunStart - runStart, 0.15);
            Assert.Equal(pauseSeconds, newMagnetStart - magnetStart, 0.15);
            Assert.Equal(pauseSeconds, newIconStart - iconStart, 0.15);
            Assert.Equal(pauseSeconds, newLastPlacement - lastPlacement, 0.15);
        }

        // The last value is the time of the last placement. The game places power-ups of a chase and letters of a mission by time.
        (double RunStart, double MagnetStart, double IconStart, double LastPlacement) GetGivenTimes(RunMode runMode)
        {
            float magnetStart = QEL_Constants.fMagnetPowerStartTime, iconStart = Run.PowerUps.DisplayedPowerUps[0].fStrtTime;
            return runMode == RunMode.Chase
                ? (Game.dChaseModeStrtTime, magnetStart, iconStart, QEL_Constants.splPowers_Chase_LastPlacedTime)
                : (Game.dMissionStrtTime, magnetStart, iconStart, QEL_Constants.fWF_OriginalCharPlacedTime);
        }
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
        Assert.Equal(GameScreen.Countdown, Screens.CurrentScreen);
        StepSeconds(3.2);
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
        TapWidget("PauseBtn");
        StepSeconds(1);
        TapWidget("QuitBtn");
        StepSeconds(1);
        Assert.Equal((GameScreen.Map, false), (Screens.CurrentScreen, Run.HasStarted));
    }

    [Fact]
    public void Revive_costs_no_run_time_but_power_ups_continue()
    {
        OpenHomeScreen();
        StartRun();
        Run.PowerUps.Start(PowerUpKind.Magnet);
        double runStart = Run.StartTime;
        float magnetStart = Run.PowerUps.Magnet.StartTime;
        Run.PhaseState = RunPhase.Lost;
        Run.Revive.OfferRevive();
        StepSeconds(4);
        Run.Revive.BeginRevive(paysWithKeys: false);
        StepSeconds(3.1);

        Assert.False(Run.IsOver);
        Assert.Equal(4 + 3 + 3, Run.StartTime - runStart, 0.1);
        Assert.Equal(magnetStart, Run.PowerUps.Magnet.StartTime);
        Assert.True(Run.Protection.WasJustRevived);
    }

    [Fact]
    public void Life_withheld_while_the_app_is_left_is_returned_exactly()
    {
        OpenHomeScreen();

        // Lives before, lives while the app is left, kind of run, number of chases or mission, and whether it is a daily challenge.
        foreach ((int livesBefore, int livesWhileAway, RunMode runMode, int count, bool isDailyChallenge) in new[]
        {
            (25, 24, RunMode.Chase, 5, false), (26, 25, RunMode.Chase, 5, false), (1, 0, RunMode.Chase, 5, false),
            (0, 0, RunMode.Chase, 5, false), (25, 25, RunMode.Chase, 4, false), (25, 24, RunMode.Mission, 10, false),
            (25, 25, RunMode.Mission, 9, false), (25, 25, RunMode.Mission, 10, true),
        })
        {
            StartRun();
            Game.RunModeState = runMode;
            Profile.Records.ChaseCountState = runMode == RunMode.Chase ? count : 0;
            Game.LevelIndexState = runMode == RunMode.Mission ? count : 0;
            Game.IsDailyChallengeState = isDailyChallenge;
            Wallet.Lives.nCurLifeCount = livesBefore;
            Wallet.Lives.RestartLifeCountdown();

            App.NotifyEnteredBackground();
            StepFrames();
            long frameCount = Clock.FrameCount;
            Assert.Equal((livesWhileAway, 0f), (LifeCount, Clock.TimeScale));
            // The dialog has opened completely, because it stays visible while another window is in front.
            Assert.Equal(Vector3.One, PauseDialog.PauseAlertAnim!.Object.LocalScale);
            StepSeconds(2);
            Assert.Equal(frameCount, Clock.FrameCount);

            if (livesBefore >= 25) SystemTime.Now += TimeSpan.FromHours(1); // lives that return by time must not replace the withheld one
            App.NotifyEnteredForeground();
            StepFrames();
            Assert.Equal((livesBefore, 1f, GameScreen.Pause), (LifeCount, Clock.TimeScale, Screens.CurrentScreen));
            Screens.PauseDialog.Quit();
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
        Game.RunModeState = RunMode.Chase;
        Profile.Records.ChaseCountState = 6;
        SaveData.Set(Constants.CoinBalanceKey, 4321);
        if (situation != "in the run")
        {
            RunPause.OpenPauseDialog();
            StepSeconds(1);
            if (situation.StartsWith("in the shop", StringComparison.Ordinal)) Screens.ShopScreen.Open(ShopTab.FreeRewards);
            else RunPause.StartResumeCountdown();
            StepSeconds(1);
        }
        CloseGame();
        Assert.Equal(4321, SaveData.Get(Constants.CoinBalanceKey, 0));
        Assert.Equal(24, SaveData.Get(Constants.LifeCountKey, 0));
    }

    [Theory]
    [InlineData(0.5)]     // the hero still cheers
    [InlineData(8)]       // the result is shown
    public void Won_mission_counts_once_whenever_the_window_is_closed(double secondsAfterwards)
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Lesson.CoinsLevelIndex);
        StepSeconds(1);
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(secondsAfterwards);
        CloseGame();
        OpenHomeScreen();
        Assert.Equal((Lesson.CoinsLevelIndex + 2, MissionScore.MaxScore), (Profile.MapProgress.HighestUnlockedLevel, Profile.Records.TotalMissionScore));
    }

    [Theory]
    [InlineData(0.5, true)]     // the hero still cheers
    [InlineData(8, false)]      // the result is shown, and the player has seen the question
    public void Player_who_closes_the_game_before_the_question_for_his_name_is_asked_after_the_next_win(double secondsAfterwards, bool isAskedAgain)
    {
        const int levelIndex = 7;
        OpenHomeScreen();
        WinMission(levelIndex, secondsAfterwards);
        Assert.Equal(!isAskedAgain, Screens.NickNameDialog.IsVisible);
        CloseGame();
        OpenHomeScreen();
        WinMission(levelIndex + 1, secondsAfterwards: 8);
        Assert.Equal((GameScreen.MissionWon, isAskedAgain), (Screens.CurrentScreen, Screens.NickNameDialog.IsVisible));
    }

    private static void WinMission(int levelIndex, double secondsAfterwards)
    {
        Game.StartMissionWithoutDialog(levelIndex);
        StepSeconds(1);
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(secondsAfterwards);
    }

    [Theory]
    [InlineData(false, GameScreen.MissionWon)]
    [InlineData(true, GameScreen.Home)]     // the shop closes while the lucky wheel is open, which the player has opened from there
    public void Won_mission_is_paid_once_although_the_player_visits_the_shop(bool opensWheel, GameScreen expectedScreen)
    {
        OpenHomeScreen();
        StartRun(new Mission { Type = MissionType.Catch, StarCount = 1, Target = 60 });
        Run.Score.CurrentCoinCount = 30;
        int expectedCoins = Wallet.CoinBalance + 30;
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        Screens.ShopScreen.Open(ShopTab.FreeRewards);
        StepSeconds(1);
        Assert.Equal((GameScreen.Shop, expectedCoins), (Screens.CurrentScreen, Wallet.CoinBalance));
        if (opensWheel) Screens.ShopScreen.FreeRewardRows.OnRewardTapped(FreeReward.Wheel);
        Screens.ShopScreen.Close(playsSound: false);
        StepSeconds(1);
        Assert.Equal((expectedScreen, expectedCoins), (Screens.CurrentScreen, Wallet.CoinBalance));
    }

    [Fact]
    public void Result_of_a_mission_that_is_won_behind_the_open_shop_stays_visible_when_the_shop_closes()
    {
        OpenHomeScreen();
        HideHomeScreen();
        Screens.ShopScreen.Open(ShopTab.Upgrades);
        StartRun(new Mission { Type = MissionType.Catch, StarCount = 1, Target = 60 });
        Run.Score.CurrentCoinCount = 30;
        int expectedCoins = Wallet.CoinBalance + 30;
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        Screens.ShopScreen.Close(playsSound: false);
        StepSeconds(1);
        Assert.Equal((GameScreen.MissionWon, expectedCoins), (Screens.CurrentScreen, Wallet.CoinBalance));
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
        RunStarter.StartChase();
        while (!Run.IsActive) StepFrames();
        Run.Score.CurrentCoinCount = 30;
        Run.Score.CurrentPoints = 5000;
        Profile.Records.ChaseCountState = attempts;
        Run.StartTimeState -= 60; // long enough to cost a life
        HeroEnergy = 0;
        while (!Run.IsOver) StepFrames();
        int expectedCoins = Wallet.CoinBalance + Run.Score.CoinCount;
        StepSeconds(secondsAfterwards);
        CloseGame();
        Assert.Equal((expectedCoins, lives, attempts + 1), (SaveData.Get(Constants.CoinBalanceKey, 0),
            SaveData.Get(Constants.LifeCountKey, 25), SaveData.Get(Constants.ChaseCountKey, 0)));
        Assert.InRange(SaveData.Get(Constants.ChaseHighScoreKey, 0), 5000, 9000);
    }

    [Fact]
    public void Time_in_the_revive_dialog_does_not_make_a_short_chase_cost_a_life()
    {
        OpenHomeScreen();
        HideHomeScreen();
        RunStarter.StartChase();
        while (!Run.IsActive) StepFrames();
        Profile.Records.ChaseCountState = 6;
        Run.StartTimeState = Clock.SceneTime - 20;
        Wallet.KeyBalance = 0;
        Run.Falls.LoseRunByFall(HeroFallKind.Down);
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        ReviveOfferDialog reviveDialog = Screens.ReviveOfferDialog;
        reviveDialog.ShowMissingKeysDialog();
        StepSeconds(30);
        reviveDialog.CloseMissingKeysDialog(false);
        while (Screens.CurrentScreen != GameScreen.GameOver) StepFrames();
        Assert.Equal((25, 7), (LifeCount, Profile.Records.ChaseCount));
    }

    [Fact]
    public void Won_level_that_could_not_be_stored_is_stored_at_the_next_start()
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Lesson.CoinsLevelIndex);
        StepSeconds(1);
        Levels.StoredMapLevels.DropTable(); // from now on, nothing can be stored there
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        int coinsBefore = Wallet.CoinBalance;
        LoggedErrors.Clear();

        for (int restart = 0; restart < 2; restart++)
        {
            Start.ResetGame();
            OpenHomeScreen();
            Mission level = Levels.PlayedLevels.Find(Lesson.CoinsLevelIndex)!;
            Assert.Equal((MissionScore.MaxScore, MissionScore.MaxStars, MissionScore.MaxScore),
                (Profile.Records.TotalMissionScore, level.StarCount, level.Score));
        }
        Game.StartMissionWithoutDialog(Lesson.CoinsLevelIndex);
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        Assert.Equal((MissionScore.MaxScore, coinsBefore), (Profile.Records.TotalMissionScore, Wallet.CoinBalance));
        Assert.False(Preferences.HasValue("wonLevel"), "the entry must be deleted, otherwise it would undo later progress");
    }

    [Fact]
    public void Lost_run_cannot_be_paused()
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Lesson.CatchRobberLevelIndex);
        StepSeconds(1);
        Run.RunEnd.LoseRunWithoutFall();
        PressKey(Back);
        App.NotifyEnteredBackground();
        StepFrames();
        App.NotifyEnteredForeground();
        StepFrames();
        Assert.False(Screens.PauseDialog.IsVisible);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Reading_the_explanation_of_the_map_takes_no_mission_time(bool pausedMeanwhile)
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Constants.BringBackLessonLevelIndex);
        while (Screens.BringBackDisplay.MapExplanationStartTime is null) StepFrames();
        int secondsLeft = Run.BringBackMission.SecondsLeft;
        StepSeconds(30);
        if (pausedMeanwhile)
        {
            PressKey(Back);
            Tap(new(40, 600)); // beside the buttons
            StepSeconds(30);
            RunPause.StartResumeCountdown();
            StepSeconds(10);
        }
        PressKey(Enter);
        StepSeconds(0.5);
        Assert.InRange(Run.BringBackMission.SecondsLeft, secondsLeft - 1, secondsLeft);
    }
}
