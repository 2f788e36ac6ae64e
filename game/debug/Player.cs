using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bot: presses keys where nobody plays, in tests, scripts and measurements.</summary>
internal abstract class Player(QEL_Hero hero)
{
    private double lastTap;

    protected QEL_Hero Hero => hero;

    /// <summary>Presses a key if one is due. Must be called before every frame.</summary>
    public void Play()
    {
        if (!QEL_Hero.IsRunActive || !QEL_Hero.bMissionIntro) tapScreen();
        else Run();
    }

    protected abstract void Run();

    /// <summary>
    /// Plays a level or a daily challenge, from its mission dialog to its result. Returns
    /// whether it has been won. Half an hour of game time is enough for any of them.
    /// </summary>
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

    // Taps on the screen, because dialogs and hints wait for that.
    private void tapScreen()
    {
        if (Clock.RealTime - lastTap < 0.5 || QEL_GameView.CurrentScreen is not (ScreenModes.Screen_MissionInfoScreen or ScreenModes.Screen_LevelupScreen)
            && !(QEL_Hero.bPauseButton && QEL_GameView.InRun)) return;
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
