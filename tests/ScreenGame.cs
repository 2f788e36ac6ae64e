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

    /// <summary>Nothing that the player reads is cut off.</summary>
    protected static void Readable(string where)
    {
        Display.Gather();
        foreach (SceneObject panel in Scene.Top.Where(static top => top.Visible && top.Get<Canvas>() is not null))
            foreach (Text text in panel.AllBelow<Text>().Where(static text => text is { On: true, Words.Length: > 0 }))
                Assert.True((!text.Fits || text.Needed.X <= text.Size.X + 1) && text.Needed.Y <= text.Size.Y + 4, $"{where}: '{text.Words}' is cut off in {text.Object.Path}");
    }

    protected static void Key(Key key)
    {
        Input.Press(key);
        Input.Release(key);
        Step();
    }
}
