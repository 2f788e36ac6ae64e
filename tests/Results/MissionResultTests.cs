/*
 * Plays missions to a win or a loss and checks the result screen: stars, score, coins, buttons,
 * dialogs and the hero's figure beside them. StartMission builds a special mission where a test
 * needs known goals, while other tests start a level by its index. WinRun and LoseRun then wait
 * until the result is shown. Clock time matters in many tests, because stars and scores are
 * animated and early key presses are ignored, so the order of steps and their seconds belong to
 * what is checked.
 */
using Engine;
using Game;

namespace Tests.Results;

public sealed class MissionResultTests : ResultGame
{
    /// <summary>
    /// Levels are counted from zero, so index 10 is the eleventh level, the first one that needs a
    /// life.
    /// </summary>
    private const int EleventhLevelIndex = 10;

    private static SceneObject ResultPanel => Screens.MissionResultScreen.Object;

    // Starts a mission in which the hero has to catch the robber within a minute, or to find the word "TOWN". Without a speed factor, the mission
    // wouldn't be valid, and the game would create another one.
    private static void StartMission(MissionType missionType, int previousStarCount = -1)
    {
        OpenHomeScreen();
        StartRun(new()
        {
            Type = missionType, StarCount = previousStarCount, SpeedFactor = 1, HeroStartEnergy = 100,
            Target = 60, Word = "TOWN", LettersPer20Meters = 4, MissingLetterPercent = 55,
        });
    }

    private static void WinWordMission(int missedLetterCount = 0)
    {
        StartMission(MissionType.Word);
        FindWord(missedLetterCount);
    }

    private static void FindWord(int missedLetterCount)
    {
        // Each missed letter has to be passed once more, so the four letters of the word with two
        // misses make six passes. The number of passes beyond the length of the word decides the
        // stars: none gives three, two give two and three give one.
        for (int i = 0; i < "TOWN".Length + missedLetterCount; i++) Run.MissionProgress.CountPassedMissingLetter();
        WinRun();
    }

    [Theory]
    [InlineData(0, 0.2, "1")]
    [InlineData(0, 0.6, "12")]
    [InlineData(0, 1, "123")]
    [InlineData(2, 1, "12")]
    [InlineData(3, 1, "1")]
    public void Stars_of_a_won_mission_appear_one_after_another(int missedLetterCount, double seconds, string expectedStars)
    {
        WinWordMission(missedLetterCount);
        StepSeconds(seconds);
        // Joins the numbers of the visible stars, so "12" after 0.6 seconds means that the third
        // one is still to come.
        Assert.Equal(expectedStars, string.Concat("123".Where(static n => ResultPanel.GetWidget($"Star{n}").IsVisible)));
    }

    [Theory]
    [InlineData(Key.Space, 0.2, true, true)]
    [InlineData(Key.Space, 0.5, true, true)]
    [InlineData(Key.Space, 0.5, true, false)]
    [InlineData(Key.Enter, 1, true, true)] // also the lower button of a gamepad
    [InlineData(Key.Enter, 0.5, false, true)]
    public void Player_who_still_presses_the_kick_key_sees_the_result_and_then_continues(
        Key key, double secondsBetweenPresses, bool isWon, bool pressesWhileHeroCheers)
    {
        OpenHomeScreen();
        StartRun();
        if (isWon) Run.RunEnd.EndMissionWithWin();
        else Run.RunEnd.LoseRunWithMessage(LossReason.TimeUp);
        // Keys pressed while the hero cheers must not skip the result that follows, so one case
        // waits without pressing.
        while (!Screens.IsRunResultShown)
        {
            if (pressesWhileHeroCheers) PressKeyAndWait();
            else StepFrames();
        }
        // Presses go on until shortly before 1.8 seconds after the result has appeared, and the
        // result must survive them. The interval is subtracted because each press also waits that
        // long: with 0.5, the last press begins before 1.3 and its wait ends before 1.8.
        for (double resultTime = Clock.RealTime; Clock.RealTime < resultTime + 1.8 - secondsBetweenPresses;) PressKeyAndWait();
        Assert.True(Screens.IsRunResultShown);
        // After a second without a press, a single one has to close the result.
        StepSeconds(1);
        PressKeyAndWait();
        Assert.False(Screens.IsRunResultShown);

        void PressKeyAndWait()
        {
            PressKey(key);
            StepSeconds(secondsBetweenPresses);
        }
    }

    [Fact]
    public void Impatient_player_can_leave_the_result_after_confirming_a_name()
    {
        WinWordMission();
        Screens.NickNameDialog.Show();
        StepSeconds(1);
        Input.TypeCharacter('A');
        StepFrames();
        // This Enter confirms the name. The four that follow within a second are meant for the
        // result, which must not stay locked because of the dialog.
        PressKey(Key.Enter);
        StepSeconds(0.5);
        for (int i = 0; i < 4; i++)
        {
            PressKey(Key.Enter);
            StepSeconds(0.25);
        }
        Assert.False(Screens.IsRunResultShown);
    }

    [Fact]
    public void Hand_points_at_the_next_level_after_the_first_one_but_not_behind_a_dialog()
    {
        OpenHomeScreen();
        RunStarter.StartMission(Lesson.ChaseLevelIndex);
        // The first call opens the mission's dialog and the second starts the run behind it. The
        // robbery has to be over before the run is won.
        RunStarter.StartMissionAfterDialog();
        while (!Run.Robbery.IsOver) StepFrames();
        WinRun();
        SystemTime.Now += TimeSpan.FromHours(1); // from half an hour after the first start, a dialog suggests the lucky wheel
        StepSeconds(4);
        SceneObject hand = ResultPanel.GetWidget("HandTapAnimationNextMission");
        // Both states are compared together: the hand is hidden while the dialog covers the
        // result, and appears after Back has closed the dialog.
        Assert.Equal((true, false), (Screens.ActivitySuggestionDialog.IsVisible, hand.IsVisible));
        PressKey(Key.Back);
        StepSeconds(1);
        Assert.Equal((false, true), (Screens.ActivitySuggestionDialog.IsVisible, hand.IsVisible));
    }

    [Fact]
    public void Score_of_a_won_mission_counts_up_to_its_value()
    {
        WinWordMission();
        Text score = ResultPanel.GetWidget<Text>("ScoreMissionCompleted");
        StepSeconds(0.5);
        // The count takes about a second, so after half a second the number lies near half of the
        // points. At 1.1 seconds it has reached them, and the clip on the score is playing.
        Assert.InRange(int.Parse(score.Value), 0.4 * Run.Score.Points, 0.6 * Run.Score.Points);
        StepSeconds(0.6);
        Assert.Equal(($"{Run.Score.Points}", true), (score.Value, score.Object.Get<ClipPlayer>()!.IsPlaying));
    }

    [Fact]
    public void Repeated_mission_only_adds_its_improvement_to_the_total_score()
    {
        StartMission(MissionType.Word);
        int bestScore = 0;
        // The order covers an improvement and a setback: two misses give a first score, none a
        // better one, and three a worse one that must leave the total as it is.
        foreach (int missedLetterCount in (int[])[2, 0, 3])
        {
            Game.StartMissionWithoutDialog(PlainLevel);
            FindWord(missedLetterCount);
            bestScore = Math.Max(bestScore, Run.Score.Points);
            Assert.Equal(bestScore, Profile.Records.TotalMissionScore);
        }
    }

    [Theory]
    [InlineData(MissionType.Word, -1, 30)]
    [InlineData(MissionType.Word, 3, 0)]
    [InlineData(MissionType.Catch, 1, 30)]
    public void Player_receives_the_coins_that_the_mission_result_shows(MissionType missionType, int previousStars, int expectedCoins)
    {
        StartMission(missionType, previousStars);
        Run.Score.AddPickedUpCoin(30);
        // The balance is set after the coins were picked up and before the win, so the difference
        // from 1000 is what the win itself pays out.
        SetAmount(Currency.Coin, 1000);
        WinRun();
        // A word mission that already had three stars pays nothing, although 30 coins were picked
        // up, while a first win or one with a single earlier star pays all 30.
        Assert.Equal(1000 + expectedCoins, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(expectedCoins > 0, ResultPanel.GetWidget("CoinCntWatchVideo").IsVisible);
        Assert.Equal($"{expectedCoins}", ResultPanel.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo").Value);
    }

    [Theory]
    [InlineData(1000, 0, PlainLevel + 2)]
    [InlineData(999, 999, PlainLevel + 1)]
    public void Skipping_a_level_costs_1000_coins_once(int coins, int expectedCoins, int expectedUnlockedLevel)
    {
        OpenHomeScreen();
        // The level after the plain one is already unlocked, so a successful skip shows up as the
        // unlocking of one more level.
        UnlockLevel(PlainLevel + 1);
        SetAmount(Currency.Coin, coins);
        for (int failureCount = 1; failureCount <= 5; failureCount++)
        {
            Game.StartMissionWithoutDialog(PlainLevel);
            LoseRun();
            // The skip button appears with the fifth failure in a row, not earlier.
            Assert.Equal(failureCount == 5, ResultPanel.GetWidget("SkipBtn").IsVisible);
        }
        TapWidget(ResultPanel.GetWidget("SkipBtn"));
        // The second tap must not charge again. With 1000 coins the map has already replaced the
        // result, and with 999 the alert is open and nothing is paid.
        TapWidget(ResultPanel.GetWidget("SkipBtn"));

        Assert.Equal(expectedCoins, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(expectedUnlockedLevel, Profile.MapProgress.HighestUnlockedLevel);
        // A changed balance stands for a successful skip, which leads to the map. An unchanged one
        // means that the result stays, with its alert on top.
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
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(missionIndex);
        WinRun();
        // The lives are removed after the win, so that they affect the tapped button and not the
        // mission before it. From index 9, the next mission is the eleventh level and needs a
        // life, but a retry is still free.
        SetAmount(Currency.Life, 0);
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
        OpenHomeScreen();
        StartRun();
        WinRun();
        Screen.FitToWindow(aspectRatio);
        // Remembers where the button for the next mission is after a win. The window then changes
        // its shape and back around a lost run, so that the layout is computed again. A tap on the
        // remembered place must now repeat the lost level.
        var mainButtonPosition = ResultPanel.GetWidget<Widget>("NextMsn").GetScreenPosition();
        Screen.FitToWindow(aspectRatio > 1 ? 2 / 3f : 16 / 9f);
        Game.StartMissionWithoutDialog(PlainLevel + 1);
        LoseRun();
        Screen.FitToWindow(aspectRatio); // the buttons must not return to their old places
        StepFrames();
        Tap(mainButtonPosition);
        Assert.Equal(PlainLevel + 1, Run.LevelIndex);
        Assert.True(Screens.MissionGoalDialog.IsVisible);
        Assert.False(ResultPanel.IsVisible);
    }

    [Theory]
    [InlineData(GameScreen.MissionWon, 1.6f, 6)]
    [InlineData(GameScreen.MissionWon, 21 / 9f, 6)]
    [InlineData(GameScreen.GameOver, 16 / 9f, 5)]
    public void In_a_wide_window_the_hero_is_large_on_the_result_and_nothing_covers_him(GameScreen resultScreen, float aspectRatio, int expectedButtonCount)
    {
        OpenHomeScreen();
        StartRun();
        if (resultScreen == GameScreen.MissionWon) WinRun();
        else LoseRun();
        Screen.FitToWindow(aspectRatio);
        StepSeconds(1);

        Camera camera = Screens.ResultScreenCharacters.FigureCamera;
        SceneObject figure = Screens.ResultScreenCharacters.HeroFigure!;
        Assert.Equal(expectedButtonCount, CheckOverlapsAndCountButtons(ResultPanel, camera, [figure]));
        // Twice the half height is the full height that the camera sees, so the scaled size of the
        // figure has to fill 60 to 80 percent of it.
        Assert.InRange(0.487f * figure.Scale.Y / (2 * camera.OrthographicHalfHeight), 0.6f, 0.8f);
    }
}
