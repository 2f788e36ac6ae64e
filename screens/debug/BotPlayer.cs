using System.Numerics;
using Engine;

namespace Game;

/// <summary>Base class of the bots that play the game in tests and measurements. They press the same keys as a person.</summary>
internal abstract class BotPlayer(PelloranGame game)
{
    private double lastTapTime;

    protected PelloranGame Game => game;

    /// <summary>Presses a key or taps on the screen if necessary. Must be called before every frame.</summary>
    public void PlayFrame()
    {
        if (!Game.Run.IsActive || !Game.Run.IsMissionDialogClosed) CloseDialogOrHintByTap();
        else ControlHero();
    }

    /// <summary>Controls the hero. Called before every frame in which the hero is running.</summary>
    protected abstract void ControlHero();

    /// <summary>Plays a mission and returns whether the bot has won it. Gives up after half an hour of game time.</summary>
    /// <param name="runKind">The level of the map or the daily challenge.</param>
    /// <param name="stepFrame">Calculates the next frame.</param>
    public bool TryWinMission(RunKind runKind, Action stepFrame)
    {
        game.Screens.NickNameDialog.Hide(); // after some levels the game asks for a name
        game.RunStarter.Start(runKind);
        bool hasFallen = false;
        for (double startTime = Clock.SceneTime; Clock.SceneTime < startTime + 1800;)
        {
            PlayFrame();
            stepFrame();
            if (game.Screens.CurrentScreen == GameScreen.MissionWon) return true;
            hasFallen |= Game.Run.IsOver && !Game.Run.IsRobberCaught && !game.Run.IsMissionWon;
            bool hasLessonRestarted = hasFallen && game.Run.IsLesson && !Game.Run.IsOver; // lessons restart by themselves
            if (hasLessonRestarted || game.Screens.CurrentScreen == GameScreen.GameOver) return false;
        }
        return false;
    }

    // Taps on the screen twice a second to close an open dialog or hint.
    private void CloseDialogOrHintByTap()
    {
        bool isDialogOpen = game.Screens.CurrentScreen is GameScreen.MissionInfo or GameScreen.RobberCaught;
        bool isHintShown = game.Run.IsPaused && game.Screens.IsInRun;
        if (!isDialogOpen && !isHintShown || Clock.RealTime - lastTapTime < 0.5) return;

        lastTapTime = Clock.RealTime;
        var screenCenter = new Vector2(Screen.Width / 2f, Screen.Height / 2f);
        Input.AddTouch(new(0, TouchPhase.Began, screenCenter, 1));
        Input.AddTouch(new(0, TouchPhase.Ended, screenCenter, 1));
    }

    /// <summary>Presses and releases a key. Returns false if the bot isn't able to do it now.</summary>
    protected virtual bool PressKey(Key key)
    {
        Input.PressKey(key);
        Input.ReleaseKey(key);
        return true;
    }
}
