using Engine;
using Game;

namespace Tests;

/// <summary>
/// A test of screens: all panels, the player and what he owns, and streets without houses.
/// It opens in half the time that the town takes.
/// </summary>
public abstract class ScreenGame : TestGame
{
    protected static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>The home screen is on.</summary>
    protected static void ComeHome()
    {
        Open(Scene.LoadBare("Game"));
        Step();
        Hero.pQelCamControl.pCamFollow!._Go_CamIntro!.Get<GameIntro>()!.pPathinfo.speed = 1e5f; // the flight in takes no time
        while (!GameIntro.bIntroOver) Step();
        StepSeconds(1.5);
    }

    protected static void Key(Key key)
    {
        Input.Press(key);
        Input.Release(key);
        Step();
    }
}
