using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Engine.Key;
using static Game.GameScreen;

namespace Tests.Play;

/// <summary>
/// Plays through the whole game with a simulated player. Between the runs, he either only
/// taps visible widgets or only presses keys. Every screen must offer a way on for both.
/// </summary>
public sealed class PlaythroughTests : TownGame
{
    private const int LessonCount = 5, MaxAttempts = 5;

    private SkilledBot bot = null!;
    private bool keysOnly;

    private static int UnlockedLevel => Profile.MapProgress.HighestUnlockedLevel;

    private void StartPlaying(bool usesKeys)
    {
        OpenScene("Game");
        while (!GameIntro.IsOver) StepFrames();
        bot = new(Game);
        keysOnly = usesKeys;
        StepSeconds(1);
        if (usesKeys) PressKey(Down); // the first key only shows the hand
    }

    /// <summary>Taps a widget, or presses the keys that do the same.</summary>
    private void ChooseWidget(string name, params Key[] keys)
    {
        if (!keysOnly) TapWidget(name);
        else foreach (Key key in keys) PressKey(key);
        StepSeconds(1.5);
    }

    /// <summary>Goes from the home screen across the map to an unlocked level.</summary>
    private void OpenLevelFromMap(int level)
    {
        ChooseWidget("Missions", Enter);
        AssertIsOpen(Map, Screens.MapScreen.Object);
        if (keysOnly) ChooseWidget("", Enter);
        else
        {
            var signPosition = Camera.Main!.WorldToScreen(Screens.LevelMap.FindVisibleSign(level)!.Position + new Vector3(0, 0.4f, 0));
            Tap(new(signPosition.X, signPosition.Y));
            StepSeconds(1.5);
        }
    }

    /// <summary>Goes from the result to the map, which shows the next sign and starts its level.</summary>
    private void GoToNextLevel()
    {
        ChooseWidget("NextMsn", Enter);
        AssertIsOpen(Map, Screens.MapScreen.Object);
        StepSeconds(2);
    }

    /// <summary>Runs until a screen appears, either as well as possible or into the next obstacle.</summary>
    private void RunUntil(GameScreen screen, GameScreen? otherScreen = null, bool avoidsObstacles = true)
    {
        double latestTime = Clock.SceneTime + 600;
        while (Screens.CurrentScreen != screen && Screens.CurrentScreen != otherScreen)
        {
            Assert.True(Clock.SceneTime < latestTime, $"{screen} was not reached in level {Run.LevelIndex + 1}, it is {Screens.CurrentScreen}");
            if (avoidsObstacles && Run.IsActive) bot.PlayFrame();
            StepFrames();
        }
        StepSeconds(1.5);
    }

    /// <summary>Wins a level, from its dialog to its stars. Repeats it a few times if necessary.</summary>
    private void WinLevel()
    {
        for (int attempts = 0; attempts < MaxAttempts; attempts++)
        {
            AssertIsOpen(MissionInfo, Screens.MissionGoalDialog.Object);
            ChooseWidget("TapArea", Enter);
            RunUntil(MissionWon, otherScreen: GameOver);
            if (Screens.CurrentScreen == MissionWon) return;
            ChooseWidget("Retry", Enter);
        }
        Assert.Fail($"level {Run.LevelIndex + 1} cannot be won");
    }

    private static void AssertIsOpen(GameScreen screen, SceneObject canvas) => Assert.Equal((screen, true), (Screens.CurrentScreen, canvas.IsVisible));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Player_gets_from_the_first_lesson_to_the_chase_and_the_next_levels(bool usesKeys)
    {
        StartPlaying(usesKeys);
        OpenLevelFromMap(1);
        for (int lesson = 1; lesson <= LessonCount; lesson++)
        {
            WinLevel();
            Assert.Equal(lesson + 1, UnlockedLevel);
            if (lesson < LessonCount) GoToNextLevel();
        }
        ChooseWidget("Home", Back);
        if (keysOnly) ChooseWidget("", Back); // the key leads back to the map first, and from there home
        AssertIsOpen(Home, Screens.HomeScreen.Object);

        // The chase has just been unlocked, and a dialog offers it.
        ChooseWidget("PlayBtn", Enter);
        RunUntil(RobberCaught, otherScreen: GameOver);
        for (int attempts = 1; Screens.CurrentScreen == GameOver && attempts < MaxAttempts; attempts++)
        {
            ChooseWidget("RetryBtn", Enter);
            RunUntil(RobberCaught, otherScreen: GameOver);
        }
        Assert.Equal(RobberCaught, Screens.CurrentScreen);
        ChooseWidget("TapArea", Enter);
        RunUntil(Revive, avoidsObstacles: false);
        int keysBefore = Wallet.GetAmount(Currency.Key);
        ChooseWidget("UseKeyBtnOne", Enter);
        Assert.Equal(keysBefore - 1, Wallet.GetAmount(Currency.Key));
        RunUntil(InRun);
        RunUntil(Revive, avoidsObstacles: false);
        ChooseWidget("CloseBtn", Back);
        RunUntil(GameOver);
        ChooseWidget("RetryBtn", Enter);
        RunUntil(InRun);
        ChooseWidget("PauseBtn", Back);
        ChooseWidget("QuitBtn", Down, Down, Enter);
        AssertIsOpen(Home, Screens.HomeScreen.Object);

        OpenLevelFromMap(LessonCount + 1);
        WinLevel();
        GoToNextLevel();
        ChooseWidget("TapArea", Enter);
        Assert.Equal((LessonCount + 1, LessonCount + 2, InRun), (Run.LevelIndex, UnlockedLevel, Screens.CurrentScreen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Player_wins_a_daily_challenge_gets_its_prize_and_runs_out_of_lives(bool usesKeys)
    {
        StartPlaying(usesKeys);
        UnlockAllKindsOfRuns();

        ChooseWidget("DailyChallengeBtn", Right, Right, Right, Enter);
        AssertIsOpen(DailyChallenges, Screens.DailyChallengesScreen.Object);
        ChooseWidget("0", Enter);
        WinLevel();
        ChooseWidget("NextMsn", Enter);
        AssertIsOpen(DailyChallenges, Screens.DailyChallengesScreen.Object);
        ChooseWidget("0", Enter);
        Assert.True(Levels.DailyChallenges.All[0].IsPrizeClaimed);
        ChooseWidget("BackBtn", Back);

        SetAmount(Currency.Life, 0);
        OpenLevelFromMap(11);
        AssertIsOpen(Map, Screens.LivesDialog.Object);
        ChooseWidget("CloseBtn", Back);
        Assert.False(Screens.LivesDialog.IsVisible);
        Wallet.Add(Currency.Life, 1);
        ChooseWidget("BackBtn", Back);
        OpenLevelFromMap(11);
        AssertIsOpen(MissionInfo, Screens.MissionGoalDialog.Object);
    }

    [Fact]
    public void Player_can_change_from_mouse_to_keyboard()
    {
        StartPlaying(usesKeys: false);
        OpenLevelFromMap(1);
        PressKey(Enter);
        StepSeconds(1.05);
        AssertIsOpen(InLesson, RunPanels.GetPanel(RunPanel.Chase)!);

        // Leaves the run at once. The next dialog must stay open.
        PauseDialogControl.OpenPauseDialog();
        Screens.PauseDialog.QuitRun();
        RunStarter.StartTappedMapLevel(1);
        StepSeconds(1.5);
        AssertIsOpen(MissionInfo, Screens.MissionGoalDialog.Object);
    }
}
