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
        string[] cut = [.. CutOff(where)];
        Assert.True(cut.Length == 0, string.Join('\n', cut));
    }

    /// <summary>Texts on the screen that are cut off.</summary>
    protected static IEnumerable<string> CutOff(string where)
    {
        Display.Gather();
        return [.. Scene.Top.Where(static top => top.Visible && top.Get<Canvas>() is not null).SelectMany(static panel => panel.AllBelow<Text>())
            .Where(static text => text is { On: true, Words.Length: > 0 } && (text.Fits && text.Needed.X > text.Size.X + 1 || text.Needed.Y > text.Size.Y + 4))
            .Select(text => $"{where}: '{text.Words}' in {text.Object.Path}")];
    }

    /// <summary>No figure stands before this picture.</summary>
    protected static bool LiesOverFigures(Image card)
    {
        Display.Gather();
        return Display.Sheets.Any(sheet => sheet.Camera is null && sheet.Quads.ToArray().Any(quad => quad.Picture == card.Picture));
    }

    protected static void Key(Key key)
    {
        Input.Press(key);
        Input.Release(key);
        Step();
    }
}
