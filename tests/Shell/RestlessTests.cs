using Engine;
using Game;
using Tests.Run;
using Arrow = Engine.Key;
using static Game.ScreenModes;

namespace Tests.Shell;

/// <summary>A child at the game: taps whatever there is, two things at once, presses every key, walks away and comes back.</summary>
public sealed class RestlessTests : TownGame
{
    private const int Deeds = 300;

    private static ScreenModes Screen => (ScreenModes)QEL_GameView.nScreenMode;

    private static IEnumerable<SceneObject> Panels => Scene.Top.Where(static top => top.Visible && top.Get<Canvas>() is not null);

    private static List<Button> Buttons => [.. Panels.SelectMany(static panel => panel.AllBelow<Button>()).Where(static button => button.Usable)];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 12)]
    public void Whatever_is_pressed_one_screen_is_on_and_leads_home(int seed, int level)
    {
        var dice = new Dice(seed);
        ComeHome();
        QEL_GameView.pMapObj.levUnlockPoints(level - 1);
        Hero.nTutorial = level > 5 ? 1 : 0;
        for (int i = 0; i < Deeds; i++)
        {
            Do(dice);
            for (int frames = dice.Next(0, 4) == 0 ? dice.Next(0, 600) : dice.Next(1, 12); frames > 0; frames--)
            {
                Step();
                Assert.Equal(Screen == Screen_HomeScreen && !QEL_GameView.bLuckyWheel, QEL_GameView.HomeScreenCanvas.Visible);
                Assert.True(Panels.Count(static panel => panel.Get<Canvas>()!.Pointer is not null) <= 4); // a screen, sharing, the friends, and the name that they see
            }
        }
        GoHome();
    }

    private static void GoHome()
    {
        for (int seconds = 0; Screen != Screen_HomeScreen; seconds++)
        {
            Assert.True(seconds < 60, $"{Screen} does not lead home");
            if ((Scene.Find("QuitOk") ?? Scene.Find("QuitBtn")) is { } quit) Tap(quit.Get<Widget>()!.OnScreen());
            else Key(QEL_GameView.ChaseTapToContinue.Visible ? Arrow.Enter : Arrow.Back);
            StepSeconds(1);
        }
    }

    private static void Do(Dice dice)
    {
        switch (dice.Next(0, 5))
        {
            case 0 or 1 when Buttons is { Count: > 0 } all:
                for (int finger = dice.Next(0, 2); finger >= 0; finger--)
                {
                    var at = all[dice.Next(0, all.Count)].OnScreen();
                    Input.Hand(new(finger, TouchPhase.Began, at, 1));
                    Input.Hand(new(finger, TouchPhase.Ended, at, 1));
                }
                break;
            case 2:
                App.Leave();
                Step();
                App.Return();
                break;
            default:
                Arrow key = (Arrow)dice.Next(0, 7);
                Input.Press(key);
                Input.Release(key);
                break;
        }
    }
}
