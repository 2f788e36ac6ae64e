using Engine;
using Game;
using Tests.Run;

namespace Tests.Alerts;

public sealed class MissionResultTests : TownGame
{
    private const int SecondLevelIndex = 1, EleventhLevelIndex = 10;

    private static SceneObject ResultPanel => Screens.MissionResultScreen.Object;

    private static void ShowMissionResult(GameScreen resultScreen, int missionIndex, int starCount = 0)
    {
        OpenHomeScreen();
        StartRun();
        Game.LevelIndexState = missionIndex;
        Run.Score.CurrentStarCount = starCount;
        Run.Score.CurrentPoints = 12345;
        Run.Mission.StarCount = -1;
        Screens.ChangeScreen(resultScreen);
        StepFrames();
    }

    [Theory]
    [InlineData(3, 0.2, "1")]
    [InlineData(3, 0.6, "12")]
    [InlineData(3, 1, "123")]
    [InlineData(2, 1, "12")]
    [InlineData(0, 1, "")]
    public void Stars_of_a_won_mission_appear_one_after_another(int earnedStars, double seconds, string expectedStars)
    {
        ShowMissionResult(GameScreen.MissionWon, SecondLevelIndex, earnedStars);
        StepSeconds(seconds);
        Assert.Equal(expectedStars, string.Concat("123".Where(static n => ResultPanel.GetWidget($"Star{n}").IsVisible)));
    }

    [Fact]
    public void Hand_points_at_the_next_level_after_the_first_one_but_not_behind_a_dialog()
    {
        ShowMissionResult(GameScreen.MissionWon, missionIndex: 0, starCount: 3);
        SystemTime.Now += TimeSpan.FromHours(1); // from half an hour after the first start, a dialog suggests the lucky wheel
        StepSeconds(4);
        Assert.Equal((true, false), (Screens.ActivitySuggestionDialog.IsVisible, MissionResultScreen.Msn_TapNextBtnAnim.IsVisible));
        PressKey(Key.Back);
        StepSeconds(1);
        Assert.Equal((false, true), (Screens.ActivitySuggestionDialog.IsVisible, MissionResultScreen.Msn_TapNextBtnAnim.IsVisible));
    }

    [Fact]
    public void Score_of_a_won_mission_counts_up_to_its_value()
    {
        ShowMissionResult(GameScreen.MissionWon, SecondLevelIndex, 1);
        Text score = ResultPanel.GetWidget<Text>("ScoreMissionCompleted");
        StepSeconds(0.5);
        Assert.InRange(int.Parse(score.Value), 5000, 7500);
        StepSeconds(0.6);
        Assert.Equal("12345", score.Value);
    }

    [Theory]
    [InlineData(MissionType.Word, -1, 30)]
    [InlineData(MissionType.Word, 3, 0)]
    [InlineData(MissionType.Catch, 1, 30)]
    public void Player_receives_the_coins_that_the_mission_result_shows(MissionType missionType, int previousStars, int expectedCoins)
    {
        OpenHomeScreen();
        StartRun();
        Run.SetMission(new() { Type = missionType, StarCount = previousStars, Word = "TOWN", Target = 60 });
        Run.Score.CurrentCoinCount = 30;
        Wallet.CoinBalance = 1000;
        Run.Score.SaveWonMission();
        Screens.ChangeScreen(GameScreen.MissionWon);
        StepFrames();
        Assert.Equal(1000 + expectedCoins, Wallet.CoinBalance);
        Assert.Equal(expectedCoins > 0, MissionResultScreen.Msn_WatchVideoCoinCntImg.IsVisible);
        Assert.Equal($"{expectedCoins}", MissionResultScreen.Msn_WatchVideoCoinCnt.Value);
    }

    [Theory]
    [InlineData(1000, 0, 3)]
    [InlineData(999, 999, 2)]
    public void Skipping_a_level_costs_1000_coins_once(int coins, int expectedCoins, int expectedUnlockedLevel)
    {
        OpenHomeScreen();
        StartRun();
        Game.LevelIndexState = SecondLevelIndex;
        Run.Mission.StarCount = -1;
        UnlockLevel(SecondLevelIndex + 1);
        Wallet.CoinBalance = coins;
        foreach (int failureCount in (int[])[4, 5])
        {
            Run.Mission.FailedRunCount = failureCount;
            ResultPanel.IsActive = false;
            Screens.ChangeScreen(GameScreen.GameOver);
            StepFrames();
            Assert.Equal(failureCount == 5, ResultPanel.GetWidget("SkipBtn").IsVisible);
        }
        TapWidget(ResultPanel.GetWidget("SkipBtn"));
        TapWidget(ResultPanel.GetWidget("SkipBtn"));

        Assert.Equal(expectedCoins, Wallet.CoinBalance);
        Assert.Equal(expectedUnlockedLevel, Profile.MapProgress.HighestUnlockedLevel);
        Assert.Equal(coins != expectedCoins, Screens.MapScreen.IsVisible);
        Assert.Equal(coins == expectedCoins, ResultPanel.IsVisible && ResultPanel.GetWidget("BGNotEnoughAlert").IsVisible);

        // The hero is drawn in front of the result, but not in front of its dialog.
        Assert.Equal(coins == expectedCoins, IsInFrontOfFigures(ResultPanel.GetWidget<Image>("BGNotEnoughAlert/Card")));
    }

    [Theory]
    [InlineData(EleventhLevelIndex - 2, "NextMsn", true)]
    [InlineData(EleventhLevelIndex - 1, "NextMsn", false)]
    [InlineData(EleventhLevelIndex - 1, "Retry", true)]
    [InlineData(EleventhLevelIndex, "Retry", false)]
    public void Mission_needs_a_life_from_the_eleventh_level_on(int missionIndex, string buttonName, bool canContinue)
    {
        ShowMissionResult(GameScreen.MissionWon, missionIndex);
        Wallet.Lives.nCurLifeCount = 0;
        Wallet.Lives.RestartLifeCountdown();
        TapWidget(ResultPanel.GetWidget(buttonName));
        StepFrames();
        Assert.Equal(canContinue, Screens.MissionGoalDialog.IsVisible || Screens.MapScreen.IsVisible);
        Assert.Equal(!canContinue, ResultPanel.IsVisible && Screens.LivesDialog.IsVisible);

        // The result is shown again after the dialog has closed.
        if (canContinue) return;
        StepSeconds(0.5);
        PressKey(Key.Back);
        StepSeconds(1.2);
        Assert.True(ResultPanel.IsVisible);
        Assert.False(Screens.LivesDialog.IsVisible);
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Main_button_of_the_result_repeats_the_level_after_a_failure(float aspectRatio)
    {
        ShowMissionResult(GameScreen.MissionWon, SecondLevelIndex);
        Screen.FitToWindow(aspectRatio);
        var mainButtonPosition = ResultPanel.GetWidget<Widget>("NextMsn").GetScreenPosition();
        Screen.FitToWindow(aspectRatio > 1 ? 2 / 3f : 16 / 9f);
        ResultPanel.IsActive = false;
        Screens.ChangeScreen(GameScreen.GameOver);
        StepFrames();
        Screen.FitToWindow(aspectRatio); // the buttons must not return to their old places
        StepFrames();
        Tap(mainButtonPosition);
        Assert.Equal(SecondLevelIndex, Run.LevelIndex);
        Assert.True(Screens.MissionGoalDialog.IsVisible);
        Assert.False(ResultPanel.IsVisible);
    }

    [Theory]
    [InlineData(GameScreen.MissionWon, 1.6f, 6)]
    [InlineData(GameScreen.MissionWon, 21 / 9f, 6)]
    [InlineData(GameScreen.GameOver, 16 / 9f, 5)]
    public void In_a_wide_window_the_hero_is_large_on_the_result_and_nothing_covers_him(GameScreen resultScreen, float aspectRatio, int expectedButtonCount)
    {
        ShowMissionResult(resultScreen, SecondLevelIndex, 3);
        Screen.FitToWindow(aspectRatio);
        StepSeconds(1);

        Camera camera = Screens.ResultScreenCharacters.FigureCamera;
        SceneObject figure = Screens.ResultScreenCharacters.HeroFigure!;
        Assert.Equal(expectedButtonCount, CheckOverlapsAndCountButtons(ResultPanel, camera, [figure]));
        Assert.InRange(0.487f * figure.Scale.Y / (2 * camera.OrthographicHalfHeight), 0.6f, 0.8f);
    }
}
