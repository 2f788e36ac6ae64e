using System.Numerics;
using Engine;

namespace Game;

/// <summary>Base class of bots, which play the game in tests, scripts and measurements. They press the same keys as a person.</summary>
internal abstract class Player(QEL_Hero hero)
{
    private double lastTap;

    protected QEL_Hero Hero => hero;

    /// <summary>Must be called before every frame. Presses a key or taps on the screen if the game needs it now.</summary>
    public void Play()
    {
        if (!QEL_Hero.IsRunActive || !QEL_Hero.bMissionIntro) tapScreen();
        else Run();
    }

    /// <summary>Controls the hero. Called before every frame of an active run.</summary>
    protected abstract void Run();

    /// <summary>
    /// Plays a level or a daily challenge, from its mission dialog to its result. Returns whether it has been won. After half an hour of game time
    /// it counts as lost.
    /// </summary>
    /// <param name="level">The number of the level or daily challenge.</param>
    /// <param name="step">Calculates the next frame.</param>
    public bool PlayLevel(int level, Action step)
    {
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.show(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.show(QEL_GameView.EditNickNameCanvas, false); // after some levels the game asks for a name
        QEL_GameView.mission_ButtonEvents(level);
        bool fell = false;
        for (double began = Clock.SceneTime; Clock.SceneTime < began + 1800;)
        {
            Play();
            step();
            if (QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionCompleted) return true;
            fell |= QEL_Hero.bGameOver && !QEL_Hero.bLevelUp && !hero.bMissionCompleted;
            bool beginsAnew = fell && hero.InLesson && !QEL_Hero.bGameOver; // lessons restart by themselves
            if (beginsAnew || QEL_GameView.CurrentScreen == ScreenModes.Screen_GameOverScreen) return false;
        }
        return false;
    }

    // Taps on the screen twice a second while a dialog or hint waits for that.
    private void tapScreen()
    {
        bool isDialogOpen = QEL_GameView.CurrentScreen is ScreenModes.Screen_MissionInfoScreen or ScreenModes.Screen_LevelupScreen;
        bool isHintShown = QEL_Hero.bPauseButton && QEL_GameView.InRun;
        if (!isDialogOpen && !isHintShown || Clock.RealTime - lastTap < 0.5) return;

        lastTap = Clock.RealTime;
        var middle = new Vector2(Screen.Width / 2f, Screen.Height / 2f);
        Input.AddTouch(new(0, TouchPhase.Began, middle, 1));
        Input.AddTouch(new(0, TouchPhase.Ended, middle, 1));
    }

    protected static bool press(Key key)
    {
        Input.Press(key);
        Input.Release(key);
        return true;
    }
}
