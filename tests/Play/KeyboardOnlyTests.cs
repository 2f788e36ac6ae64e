using System.Numerics;
using Engine;
using Game;
using static Engine.Key;
using static Game.ScreenModes;
using Arrow = Engine.Key;

namespace Tests.Play;

/// <summary>
/// Simulates a player without a mouse who presses every button once. The arrow keys must reach every button that a
/// finger could tap, the pointing hand must be on it before Enter presses it, and Escape must lead home from everywhere.
/// </summary>
public sealed class KeyboardOnlyTests : ScreenGame
{
    private const float CardComes = 0.7f, LongFrame = 0.05f;
    private const int LongestWay = 15, LongestWayHome = 40;

    private static readonly (Arrow Key, Vector2 Way)[] arrows = [(Left, -Vector2.UnitX), (Right, Vector2.UnitX), (Up, Vector2.UnitY), (Down, -Vector2.UnitY)];

    // Buttons that leave a run, a race or its result, where the back key only opens a question.
    private static readonly string[] leaves = ["QuitBtn", "QuitOk", "Button_Yes"];

    // Opens the screens and dialogs that appear without being requested. Playing a race with keys is tested elsewhere.
    private static readonly Action[] unrequested =
    [
        static () => Result(GameModeType.GMT_Missions, Screen_MissionCompleted),
        static () => Result(GameModeType.GMT_Missions, Screen_GameOverScreen),
        static () => Result(GameModeType.GMT_EndlessRun, Screen_GameOverScreen),
        static () => { Run(); Key(Back); },
        static () => { Run(); QEL_GameView.setScreenMode(Screen_SurviveScreen); },
        static () => { Race(); Show(QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas); },
        static () => { Race(); QEL_GameView.setScreenMode(Screen_MultiPlayerGameOver); Show(QEL_GameView.pMultiplayerManager.MP_GameOver_canvas); },
        static () => ShowStartupDialog(StartupAlertWin.Alert_GDPR),
        static () => ShowStartupDialog(StartupAlertWin.Alert_AvatarSelect),
        .. Enum.GetValues<GameOverAlert>().Select(static dialog => (Action)(() => { Result(GameModeType.GMT_Missions, Screen_MissionCompleted); QEL_GameView.ShowGameEndAlert((int)dialog); })),
        static () => { Result(GameModeType.GMT_Missions, Screen_GameOverScreen); Show(QEL_GameView.GameEndTypeInappCanvas); },
        static () => { Result(GameModeType.GMT_Missions, Screen_MissionCompleted); QEL_GameView.pRateit.InitAskRateit(); StepSeconds(2.5); },
        static () => QEL_GameView.start_AchievementAlert(""),
        static () => Show(HomeScreenManager.ChaseUnlockedAlert),
        static () => Show(HomeScreenManager.UpdateAlert),
        QEL_GameView.HS_ShowNoInternetAlert,
        static () => { QEL_GameView.FirebaseDefaults["back_method"] = 1; Key(Back); }, // the question whether to quit the game
    ];

    private readonly HashSet<string> pressed = [], places = [], panels = [];

    private static void Show(SceneObject panel) => panel.IsActive = true;

    private static void Result(GameModeType game, ScreenModes end)
    {
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        (Hero.nGameMode, Hero.nMissionID, QEL_GameView.bDailyChallenge) = ((int)game, 5, false);
        QEL_GameView.setScreenMode(end);
    }

    private static void Run()
    {
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        Hero.StartMissionWithoutDialog(5);
        StepSeconds(1);
    }

    private static void Race()
    {
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        QEL_GameView.MultiplayerButtonEvent();
        StepSeconds(1);
    }

    private static void ShowStartupDialog(StartupAlertWin dialog)
    {
        StartUpAlerts.ChooseAlert((int)dialog);
        Show(QEL_GameView.StartupAlertCanvas);
    }

    // ---- The buttons that a finger could tap. Map, wheel and runs handle the keys themselves.

    private static List<Button> Buttons => [.. Scene.RootObjects.Where(static top => top.Get<Canvas>() is { CursorPicture: not null }).SelectMany(static top => top.FindAllInChildren<Button>())
        .Where(static button => button is { AcceptsTaps: true, IsLive: true } && (TapDispatcher.CanTap(button) || List(button)?.FindAllInChildren<Button>().Any(TapDispatcher.CanTap) == true))];

    private static SceneObject? List(Button button) => button.Object.FindInParents<ScrollView>()?.Object;

    // The paths of the buttons, with numbers, because the rows of a list have equal names.
    private static string[] Names => [.. Buttons.Select(static button => button.Object.Path).GroupBy(static path => path).SelectMany(static all => all.Select((path, i) => $"{path} {i}"))];

    private static Button? Find(string name) =>
        Buttons.Where(button => button.Object.Path == name[..name.LastIndexOf(' ')]).ElementAtOrDefault((int)ParseNumber(name[name.LastIndexOf(' ')..]));

    private static string Place => $"{QEL_GameView.CurrentScreen} {string.Join(' ', Names)}";

    // ---- The player

    // Waits for a dialog to open or close. Uses long frames, because most of the time is spent here.
    private static void Wait()
    {
        for (float waited = 0; waited < CardComes; waited += LongFrame) Frame.Step(LongFrame);
    }

    /// <summary>Returns the button to which the pointing hand points.</summary>
    private static Button? Pointed()
    {
        Display.UpdateQuadLists();
        if (Display.QuadLists[^2].Quads is not [var hand]) return null;
        Vector2 tip = hand.A.Position + (hand.C.Position - hand.A.Position) * new Vector2(0.34f, 0.14f);
        return Buttons.OrderBy(button => DistanceTo(button, tip with { Y = Screen.Height - tip.Y })).ThenBy(static button => button.Size.X).FirstOrDefault();
    }

    private static float DistanceTo(Button button, Vector2 tip) =>
        Vector2.Max(Vector2.Abs(tip - button.GetScreenPosition()) - button.Size * Canvas.PixelsPerUnit / 2, Vector2.Zero).Length();

    // Moves the hand to a button. Always presses the arrow key that leads most directly to it, and none twice from the same button.
    private static void MoveHandTo(string name)
    {
        HashSet<(Button?, Arrow)> tried = [];
        for (Button? at = Pointed(); Find(name) is { } target; at = Pointed())
        {
            bool anywhere = target.Picture is null && target.Size.Y > 240;
            if (at == target || anywhere) return;
            // The hand has to enter a list before it can reach the hidden rows.
            if (at is not null && !TapDispatcher.CanTap(target) && List(target) is { } list && List(at) != list) target = list.FindAllInChildren<Button>().First(TapDispatcher.CanTap);
            Vector2 way = target.GetScreenPosition() - (at?.GetScreenPosition() ?? default);
            Arrow[] left = [.. arrows.OrderByDescending(arrow => Vector2.Dot(arrow.Way, way)).Select(static arrow => arrow.Key).Where(key => !tried.Contains((at, key)))];
            Assert.True(left.Length > 0 && tried.Count < LongestWay, $"{Place}: arrows lead to {at?.Object.Path}, but not to {name}");
            tried.Add((at, left[0]));
            Key(left[0]);
            if (at is null) Wait(); // Enter taps nothing until the hand has been visible for a moment
        }
    }

    private static void Press(string name)
    {
        MoveHandTo(name);
        if (Find(name) is not { } button) return;
        Key(Enter);
        Assert.Equal(button.Object, TapDispatcher.LastButton);
        Wait();
    }

    private static void GoHome()
    {
        string way = "";
        for (int i = 0; QEL_GameView.CurrentScreen != Screen_HomeScreen || Dialogs.Topmost != QEL_GameView.HomeScreenCanvas; i++)
        {
            Assert.True(i < LongestWayHome, "no way home:" + way);
            way += $"\n{QEL_GameView.CurrentScreen} {Dialogs.Topmost?.Path}";
            if (Names.FirstOrDefault(static name => leaves.Any(name.Contains)) is { } button) Press(button);
            else Key(Back);
            Wait();
        }
    }

    private void Visit(Action open)
    {
        for (string place = ""; !App.ShouldExit;)
        {
            if (Place != place)
            {
                GoHome();
                open();
                Wait();
                place = Place;
            }
            string[] here = Names;
            if (Dialogs.Topmost?.FindInParents<Canvas>() is { } panel) panels.Add(panel.Object.Name);
            if (places.Add(place)) Array.ForEach(here, MoveHandTo);
            if (Array.Find(here, pressed.Add) is not { } next) return;
            Press(next);
            if (Names.Except(here).Except(pressed).Any() && !places.Contains(Place)) Visit(() => { open(); Wait(); Press(next); });
        }
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Keyboard_alone_reaches_every_button_and_leads_home(float window)
    {
        Screen.FitToWindow(window);
        new UnreliableServer(1) { Reliable = true }.Begin();
        ((RecordedGamePlatform)Services.GamePlatform).IsSignedIn = true;
        OpenHomeScreen();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        (Hero.nTutorial, Hero.nMpUnlockAlert, Hero.nDcUnlockAlert) = (1, 0, 0);
        Wallet.Add(Currency.Coin, 5_000_000);
        Visit(static () => { });
        Array.ForEach(unrequested, Visit);
        Assert.Equal(["CanMultiPlayerGameQuitCanvas", "ChaseTapToContinue"],
            Scene.RootObjects.Where(static top => top.Get<Canvas>() is { CursorPicture: not null }).Select(static top => top.Name).Except(panels).Order());
    }

    // Players press Enter to continue. That must not cost a life, a friend, the progress or a good rating by accident.
    [Theory]
    [InlineData("PauseAlertCanvas", "ParentObj/PauseBg/ConfirmQuit", "QuitCancel")]
    [InlineData("FriendListCanvas", "SureToRemove", "No")]
    [InlineData("HomeScreenCanvas", "LoadProgress/LoadCancel_Alert", "Cancel")]
    [InlineData("RateItAlertCanvas", "AskRateItBg", "5")]
    public void Question_preselects_the_answer_that_does_no_harm(string panel, string question, string answer)
    {
        OpenHomeScreen();
        _ = HomeScreenManager.DataLoad_Alert; // creates the dialog, which happens at the first access
        Key(Down);
        SceneObject shown = Scene.RootObjects.Single(top => top.Name == panel);
        Show(shown);
        Show(shown.GetWidget(question));
        StepSeconds(CardComes);
        Assert.Equal(answer, Pointed()?.Object.Name);
    }
}
