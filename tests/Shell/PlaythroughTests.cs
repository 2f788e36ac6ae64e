using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Engine.Key;
using static Game.ScreenModes;

namespace Tests.Shell;

/// <summary>
/// Plays through the whole game with a simulated player. Between the runs, he either only
/// taps visible widgets or only presses keys. Every screen must offer a way on for both.
/// </summary>
public sealed class PlaythroughTests : TownGame
{
    private const int Lessons = 5, Patience = 5;

    private SkilledBot player = null!;
    private bool keysOnly;

    private static ScreenModes Screen => (ScreenModes)QEL_GameView.nScreenMode;

    private static int OpenLevel => QEL_GameView.pMapObj.getUnlockedLevel();

    private void StartPlaying(bool byKeys)
    {
        Open("Game");
        while (!GameIntro.bIntroOver) Step();
        (player, keysOnly) = (new(Hero), byKeys);
        StepSeconds(1);
        if (byKeys) Key(Down); // the first key only shows the hand
    }

    /// <summary>Taps a widget, or presses the keys that do the same.</summary>
    private void Choose(string widget, params Key[] keys)
    {
        if (!keysOnly) Tap(Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition());
        else foreach (Key key in keys) Key(key);
        StepSeconds(1.5);
    }

    /// <summary>Goes from the home screen across the map to an unlocked level.</summary>
    private void ChooseLevel(int level)
    {
        Choose("Missions", Enter);
        IsOn(Screen_MapScreen, QEL_GameView.MapScreenCanvas);
        if (keysOnly) Choose("", Enter);
        else
        {
            var at = Camera.Main!.WorldToScreen(QEL_GameView.pMapObj.FindVisibleSign(level)!.Position + new Vector3(0, 0.4f, 0));
            Tap(new Vector2(at.X, at.Y));
            StepSeconds(1.5);
        }
    }

    /// <summary>Goes from the result to the map, which shows the next sign and starts its level.</summary>
    private void GoOn()
    {
        Choose("NextMsn", Enter);
        IsOn(Screen_MapScreen, QEL_GameView.MapScreenCanvas);
        StepSeconds(2);
    }

    /// <summary>Runs until a screen appears, either as well as possible or into the next obstacle.</summary>
    private void RunUntil(ScreenModes screen, ScreenModes? or = null, bool well = true)
    {
        double latest = Clock.SceneTime + 600;
        while (Screen != screen && Screen != or)
        {
            Assert.True(Clock.SceneTime < latest, $"{screen} was not reached in level {Hero.nMissionID + 1}, it is {Screen}");
            if (well && QEL_Hero.IsRunActive) player.PlayFrame();
            Step();
        }
        StepSeconds(1.5);
    }

    /// <summary>Wins a level, from its dialog to its stars. Repeats it a few times if necessary.</summary>
    private void WinLevel()
    {
        for (int tries = 0; tries < Patience; tries++)
        {
            IsOn(Screen_MissionInfoScreen, QEL_GameView.MissionInfoCanvas);
            Choose("TapArea", Enter);
            RunUntil(Screen_MissionCompleted, or: Screen_GameOverScreen);
            if (Screen == Screen_MissionCompleted) return;
            Choose("Retry", Enter);
        }
        Assert.Fail($"level {Hero.nMissionID + 1} cannot be won");
    }

    private static void IsOn(ScreenModes screen, SceneObject panel) => Assert.Equal((screen, true), (Screen, panel.IsVisible));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Player_gets_from_the_first_lesson_to_the_chase_and_the_next_levels(bool byKeys)
    {
        StartPlaying(byKeys);
        ChooseLevel(1);
        for (int lesson = 1; lesson <= Lessons; lesson++)
        {
            WinLevel();
            Assert.Equal(lesson + 1, OpenLevel);
            if (lesson < Lessons) GoOn();
        }
        Choose("Home", Back);
        if (keysOnly) Choose("", Back); // the key leads back to the map first, and from there home
        IsOn(Screen_HomeScreen, QEL_GameView.HomeScreenCanvas);

        // The chase has just been unlocked, and a dialog offers it.
        Choose("PlayBtn", Enter);
        RunUntil(Screen_LevelupScreen, or: Screen_GameOverScreen);
        for (int tries = 1; Screen == Screen_GameOverScreen && tries < Patience; tries++)
        {
            Choose("RetryBtn", Enter);
            RunUntil(Screen_LevelupScreen, or: Screen_GameOverScreen);
        }
        Assert.Equal(Screen_LevelupScreen, Screen);
        Choose("TapArea", Enter);
        RunUntil(Screen_SurviveScreen, well: false);
        int keys = QEL_Constants.nTotKeysCount;
        Choose("UseKeyBtnOne", Enter);
        Assert.Equal(keys - 1, QEL_Constants.nTotKeysCount);
        RunUntil(Screen_GameScreen);
        RunUntil(Screen_SurviveScreen, well: false);
        Choose("CloseBtn", Back);
        RunUntil(Screen_GameOverScreen);
        Choose("RetryBtn", Enter);
        RunUntil(Screen_GameScreen);
        Choose("PauseBtn", Back);
        Choose("QuitBtn", Down, Down, Enter);
        IsOn(Screen_HomeScreen, QEL_GameView.HomeScreenCanvas);

        ChooseLevel(Lessons + 1);
        WinLevel();
        GoOn();
        Choose("TapArea", Enter);
        Assert.Equal((Lessons + 1, Lessons + 2, Screen_GameScreen), (Hero.nMissionID, OpenLevel, Screen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Player_wins_a_daily_challenge_gets_its_prize_and_runs_out_of_lives(bool byKeys)
    {
        StartPlaying(byKeys);
        QEL_GameView.pMapObj.levUnlockPoints(10);
        (Hero.nTutorial, Hero.nMpUnlockAlert, Hero.nDcUnlockAlert) = (1, 0, 0);

        Choose("DailyChallengeBtn", Right, Right, Right, Enter);
        IsOn(Screen_DailyChallenge, QEL_GameView.DailyChallengeScreenCanvas);
        Choose("0", Enter);
        WinLevel();
        Choose("NextMsn", Enter);
        IsOn(Screen_DailyChallenge, QEL_GameView.DailyChallengeScreenCanvas);
        Choose("0", Enter);
        Assert.True(Hero.pQEL_DailyChallenge[0].bClaimed);
        Choose("BackBtn", Back);

        Hero.pQEl_LifeCalc.decreaseLifeCount(99);
        ChooseLevel(11);
        IsOn(Screen_MapScreen, QEL_GameView.NoMoreLivesCanvas);
        Choose("CloseBtn", Back);
        Assert.False(QEL_GameView.NoMoreLivesCanvas.IsVisible);
        Hero.pQEl_LifeCalc.addLifeCount(1);
        Choose("BackBtn", Back);
        ChooseLevel(11);
        IsOn(Screen_MissionInfoScreen, QEL_GameView.MissionInfoCanvas);
    }

    [Fact]
    public void Player_can_change_from_mouse_to_keyboard()
    {
        StartPlaying(byKeys: false);
        ChooseLevel(1);
        Key(Enter);
        StepSeconds(1.05);
        IsOn(Screen_Tutorial, QEL_GameView.GameCanvas!);

        // Leaves the run at once. The next dialog must stay open.
        QEL_GameView.OpenPauseDialog();
        QEL_GameView.PauseAlertCanvas!.Get<PauseAlertScript>()!.Quit();
        QEL_GameView.inst.buttonClickPoint(1);
        StepSeconds(1.5);
        IsOn(Screen_MissionInfoScreen, QEL_GameView.MissionInfoCanvas);
    }
}
