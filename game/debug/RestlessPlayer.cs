using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Somebody who swipes and taps without sense, in runs and on every screen. All levels are open to him, and he has lives and keys enough.
/// Nothing that he does may break the game.
/// </summary>
internal sealed class RestlessPlayer(int seed)
{
    private const int FramesBetween = 12, Levels = 300, Taps = 60;

    private readonly Dice dice = new(seed);
    private double ending;

    /// <summary>The longest time, in game seconds, from the end of a run to its next screen. Pauses don't count.</summary>
    public double LongestEnding { get; private set; }

    /// <summary>Does something or other, five times a second. To be called before every frame.</summary>
    public void Play()
    {
        bool ends = !QEL_Hero.bPauseButton && QEL_GameView.OnScreen == ScreenModes.Screen_None;
        ending = ends ? ending + Clock.Frame : 0;
        LongestEnding = Math.Max(LongestEnding, ending);

        if (dice.Next(0, FramesBetween) != 0) return;
        if (QEL_GameView.OnScreen == ScreenModes.Screen_HomeScreen) openAll();
        var at = new Vector2(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height));
        var way = new Vector2(dice.Next(-1, 2), dice.Next(-1, 2)) * (dice.Next(0, 100) < Taps ? 0 : Screen.Width / 4);
        Input.Hand(new(0, TouchPhase.Began, at, 1));
        if (way != Vector2.Zero) Input.Hand(new(0, TouchPhase.Moved, at + way, 1));
        Input.Hand(new(0, TouchPhase.Ended, at + way, 1));
    }

    private void openAll()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        hero.nTutorial = 1;
        QEL_Preference.getInstance()._Set(MapAPI.kUNLOCKLEVELPOINT, dice.Next(1, Levels));
        QEL_Constants.nTotKeysCount = 100;
        if (hero.pQEl_LifeCalc.nCurLifeCount == 0) hero.pQEl_LifeCalc.forceAddLifeCount(1);
    }
}
