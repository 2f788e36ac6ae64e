using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

/// <summary>A test that plays in the real town, without a window.</summary>
public abstract class TownGame : TestGame
{
    protected static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>Reads the town and lets the camera fly in. The home square is on then.</summary>
    protected static void ComeHome()
    {
        SceneLoad town = Scene.Load("Game");
        while (!town.Done)
        {
            Thread.Sleep(1);
            Step();
        }
        for (int frame = 0; !GameIntro.bIntroOver; frame++)
        {
            Assert.True(frame < 60 * 20, "the flight to the home square never ends");
            Step();
        }
        StepSeconds(1.5);
    }

    /// <summary>A tap on the square; the hero runs.</summary>
    protected static void SetOff()
    {
        Tap(new(320, 500));
        StepSeconds(0.5);
    }

    protected static void Key(Key key)
    {
        Input.Press(key);
        Input.Release(key);
        Step();
    }
}
