using System.Numerics;
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Run;

/// <summary>Checks that nothing is lost or gained when a run is paused, the app is left, or the window is closed.</summary>
public sealed class PauseTests : TownGame
{
    private static int CoinCount => Wallet.GetAmount(Currency.Coin);
    private static int LifeCount => Wallet.GetAmount(Currency.Life);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pause_costs_no_run_time_and_no_power_up_time(bool isChase)
    {
        OpenHomeScreen();
        if (isChase) StartChase();
        else StartRun();
        Run.ActivePowerUps.Start(PowerUpKind.Magnet);
        double secondsRun = Run.ElapsedRunSeconds;
        float distanceToRobber = isChase ? Run.Robber.DistanceToHero : 0;

        PressKey(Back);
        // Otherwise the hero would gain on the robber with each pause.
        if (isChase) Assert.Equal(distanceToRobber, Run.Robber.DistanceToHero, 0.001f);
        Vector3 heroPosition = Hero.Model.Position;
        float animationProgress = Hero.Animator.StateProgress;
        StepSeconds(130); // longer than any power-up, and than the time between two of them
        PauseDialogControl.StartResumeCountdown();
        StepSeconds(2.9);
        Assert.Equal((heroPosition, animationProgress, 1f), (Hero.Model.Position, Hero.Animator.StateProgress, Clock.TimeScale));
        StepSeconds(0.2);
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
        Assert.NotEqual(heroPosition, Hero.Model.Position);
        float heroSpeed = Hero.Path.Speed;

        Assert.Equal(secondsRun, Run.ElapsedRunSeconds, 0.15);
        Assert.True(Run.ActivePowerUps.IsAnyActive, "the magnet ended in the pause");
        Assert.True(Run.StreetFiller.PowerUps.ChooseChasePowerUpRowIndex() == -1, "the next power-up of a chase appears earlier after a pause");

        StepSeconds(0.5);
        Assert.Equal(heroSpeed, Hero.Path.Speed, 0.02f); // the hero has continued at full speed
    }

    private static void StartChase()
    {
        RunStarter.StartChase();
        while (!Run.IsActive) StepFrames();
    }

    /// <summary>Lets the player have played this many chases. The first ones cost no life.</summary>
    private static void CountChases(int count)
    {
        while (Profile.Records.ChaseCount < count) Profile.Records.CountChase();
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
        Assert.Equal((GameScreen.Countdown, true), (Screens.CurrentScreen, Crossfade.PreviousScreenOpacity > 0));
        StepSeconds(3.2);
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
        TapWidget("PauseBtn");
        StepSeconds(1);
        TapWidget("QuitBtn");
        StepSeconds(1);
        Assert.Equal((GameScreen.Map, false), (Screens.CurrentScreen, Run.HasStarted));
    }

    [Fact]
    public void Digits_and_glow_of_the_countdown_fade_in_and_out()
    {
        OpenHomeScreen();
        StartRun();
        PressKey(Back);
        PauseDialogControl.StartResumeCountdown();
        var opacities = new Dictionary<string, float>();
        while (Screens.CurrentScreen == GameScreen.Countdown)
        {
            StepFrames();
            foreach (string name in new[] { "3", "2", "1", "Glow" })
            {
                float opacity = Scene.Find($"CountDownCanvas/{name}")?.Get<Widget>()!.Alpha ?? 0;
                Assert.InRange(opacity - opacities.GetValueOrDefault(name), -0.3f, 0.3f);
                opacities[name] = opacity;
            }
        }
        Assert.Equal(4, opacities.Count(static o => o.Value == 0));
    }

    [Fact]
    public void Dust_of_a_slide_stands_still_during_a_pause_and_continues_afterwards()
    {
        OpenHomeScreen();
        StartRun();
        PressKey(Down);
        StepSeconds(0.3);
        PressKey(Back);
        double[] dustProgress = GetDustProgress();
        Assert.NotEmpty(dustProgress);
        StepSeconds(1);
        Assert.Equal(dustProgress, GetDustProgress());

        PauseDialogControl.StartResumeCountdown();
        StepSeconds(3.1);
        Assert.True(GetDustProgress().Min() < dustProgress.Min(), "the slide raises no more dust");
    }

    private static double[] GetDustProgress() =>
        [.. ParticleEffect.VisibleEffects.Where(static effect => effect is { IsPlaying: true, Loops: false }).Select(static effect => effect.Progress)];

    [Fact]
    public void Companion_stands_still_during_a_pause_and_finishes_her_speech_afterwards()
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(Constants.BringBackLessonLevelIndex);
        StepSeconds(0.5);
        PressKey(Back);
        float animationProgress = Town.Companion.Model!.Get<Animator>()!.StateProgress;
        StepSeconds(10);
        Assert.Equal(animationProgress, Town.Companion.Model.Get<Animator>()!.StateProgress);

        PauseDialogControl.StartResumeCountdown();
        StepSeconds(3.2);
        Assert.True(Scene.Find("TalkCloud")?.Get<Image>()!.Alpha == 1, "the speech bubble disappears too early");
    }

    [Fact]
    public void Revive_costs_no_run_time_but_power_ups_continue()
    {
        OpenHomeScreen();
        StartRun();
        Run.ActivePowerUps.Start(PowerUpKind.Magnet);
        double runStart = Run.StartTime;
        float magnetStart = Run.ActivePowerUps.InOrderTaken[0].StartTime;
        Run.EnterLostPhase(forbidsRevive: false);
        Run.Revive.OfferRevive();
        StepSeconds(4);
        Run.Revive.BeginRevive(paysWithKeys: false);
        StepSeconds(3.1);

        Assert.False(Run.IsOver);
        Assert.Equal(4 + 3 + 3, Run.StartTime - runStart, 0.1);
        Assert.Equal(magnetStart, Run.ActivePowerUps.InOrderTaken[0].StartTime);
        Assert.True(Run.Protection.WasJustRevived);
    }

    [Fact]
    public void Life_withheld_while_the_app_is_left_is_returned_exactly()
    {
        OpenHomeScreen();

        UnlockAllKindsOfRuns();
        Screens.OpenDailyChallenges();

        // The number of earlier chases only matters in a chase.
        foreach ((int livesBefore, int livesWhileAway, RunKind runKind, int chaseCount) in new[]
        {
            (25, 25, RunKind.Chase, 4), (25, 24, RunKind.Chase, 5), (26, 25, RunKind.Chase, 5), (1, 0, RunKind.Chase, 5), (0, 0, RunKind.Chase, 5),
            (25, 24, RunKind.ForMapLevel(10), 5), (25, 25, RunKind.ForMapLevel(9), 5), (25, 25, RunKind.ForDailyChallenge(0), 5),
        })
        {
            Screens.OpenHomeScreen();
            CountChases(chaseCount);
            if (runKind.IsChase) StartChase();
            else Game.StartMissionWithoutDialog(runKind);
            SetAmount(Currency.Life, livesBefore);
            Wallet.Lives.RestartLifeCountdown();

            App.NotifyEnteredBackground();
            StepFrames();
            long frameCount = Clock.FrameCount;
            Assert.Equal((livesWhileAway, 0f), (LifeCount, Clock.TimeScale));
            // The dialog has opened completely, because it stays visible while another window is in front.
            Assert.Equal(Vector3.One, Screens.PauseDialog.Object.GetWidget("ParentObj").LocalScale);
            StepSeconds(2);
            Assert.Equal(frameCount, Clock.FrameCount);

            if (livesBefore >= 25) SystemTime.Now += TimeSpan.FromHours(1); // lives that return by time must not replace the withheld one
            App.NotifyEnteredForeground();
            StepFrames();
            Assert.Equal((livesBefore, 1f, GameScreen.Pause), (LifeCount, Clock.TimeScale, Screens.CurrentScreen));
            Screens.PauseDialog.QuitRun();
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
        CountChases(6);
        StartChase();
        SaveData.Set(Constants.CoinBalanceKey, 4321);
        if (situation != "in the run")
        {
            PauseDialogControl.OpenPauseDialog();
            StepSeconds(1);
            if (situation.StartsWith("in the shop", StringComparison.Ordinal)) Screens.ShopScreen.Open(ShopTab.FreeRewards);
            else PauseDialogControl.StartResumeCountdown();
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
        Run.Score.AddPickedUpCoin(30);
        int expectedCoins = CoinCount + 30;
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        Screens.ShopScreen.Open(ShopTab.FreeRewards);
        StepSeconds(1);
        Assert.Equal((GameScreen.Shop, expectedCoins), (Screens.CurrentScreen, CoinCount));
        if (opensWheel) Screens.ShopScreen.FreeRewardRows.OnRewardTapped(FreeReward.Wheel);
        Screens.ShopScreen.Close();
        StepSeconds(1);
        Assert.Equal((expectedScreen, expectedCoins), (Screens.CurrentScreen, CoinCount));
    }

    [Fact]
    public void Result_of_a_won_mission_replaces_the_shop_that_was_opened_before_it_appeared()
    {
        OpenHomeScreen();
        StartRun(new Mission { Type = MissionType.Catch, StarCount = 1, Target = 60 });
        Run.Score.AddPickedUpCoin(30);
        int expectedCoins = CoinCount + 30;
        Run.RunEnd.EndMissionWithWin();
        Screens.ShopScreen.Open(ShopTab.Upgrades);
        StepSeconds(8);
        Assert.Equal((GameScreen.MissionWon, false, expectedCoins), (Screens.CurrentScreen, Screens.ShopScreen.IsVisible, CoinCount));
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
        CountChases(attempts);
        StartChase();
        Run.Score.AddPickedUpCoin(30);
        Run.ShiftStartTime(-60); // long enough to cost a life
        HeroEnergy = 0;
        while (!Run.IsOver) StepFrames();
        int expectedCoins = CoinCount + Run.Score.CoinCount;
        StepSeconds(secondsAfterwards);
        CloseGame();
        Assert.Equal((expectedCoins, lives, attempts + 1), (SaveData.Get(Constants.CoinBalanceKey, 0),
            SaveData.Get(Constants.LifeCountKey, 25), SaveData.Get(Constants.ChaseCountKey, 0)));
        Assert.InRange(SaveData.Get(Constants.ChaseHighScoreKey, 0), 7500, 9000);
    }

    [Fact]
    public void Time_in_the_revive_dialog_does_not_make_a_short_chase_cost_a_life()
    {
        OpenHomeScreen();
        CountChases(6);
        StartChase();
        Run.ShiftStartTime((float)Run.ElapsedRunSeconds - 20);
        SetAmount(Currency.Key, 0);
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        ReviveOfferDialog reviveDialog = Screens.ReviveOfferDialog;
        reviveDialog.ShowMissingKeysDialog();
        StepSeconds(30);
        reviveDialog.CloseMissingKeysDialog();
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
        int coinsBefore = CoinCount;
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
        Assert.Equal((MissionScore.MaxScore, coinsBefore), (Profile.Records.TotalMissionScore, CoinCount));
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
            PauseDialogControl.StartResumeCountdown();
            StepSeconds(10);
        }
        PressKey(Enter);
        StepSeconds(0.5);
        Assert.InRange(Run.BringBackMission.SecondsLeft, secondsLeft - 1, secondsLeft);
    }
}
