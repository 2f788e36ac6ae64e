using System.Numerics;
using Engine;
using Game;
using static Engine.Key;
using static Game.ScreenModes;
using Arrow = Engine.Key;

namespace Tests.Play;

/// <summary>
/// Somebody without a mouse presses everything once. Whatever a finger could tap, arrows reach it, the hand lies on it before
/// Enter presses it, and Escape leads home from everywhere.
/// </summary>
public sealed class WithoutMouseTests : ScreenGame
{
    private const float CardComes = 0.7f, LongFrame = 0.05f;
    private const int LongestWay = 15, LongestWayHome = 40;

    private static readonly (Arrow Key, Vector2 Way)[] arrows = [(Left, -Vector2.UnitX), (Right, Vector2.UnitX), (Up, Vector2.UnitY), (Down, -Vector2.UnitY)];

    // Where a question keeps him in a run, a race or its result.
    private static readonly string[] leaves = ["QuitBtn", "QuitOk", "Button_Yes"];

    // What comes by itself. A race is played by keys elsewhere.
    private static readonly Action[] unasked =
    [
        static () => result(GameModeType.GMT_Missions, Screen_MissionCompleted),
        static () => result(GameModeType.GMT_Missions, Screen_GameOverScreen),
        static () => result(GameModeType.GMT_EndlessRun, Screen_GameOverScreen),
        static () => { run(); Key(Back); },
        static () => { run(); QEL_GameView.setScreenMode(Screen_SurviveScreen); },
        static () => { race(); show(QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas); },
        static () => { race(); QEL_GameView.setScreenMode(Screen_MultiPlayerGameOver); show(QEL_GameView.pMultiplayerManager.MP_GameOver_canvas); },
        static () => greet(StartupAlertWin.Alert_GDPR),
        static () => greet(StartupAlertWin.Alert_AvatarSelect),
        .. Enum.GetValues<GameOverAlert>().Select(static card => (Action)(() => { result(GameModeType.GMT_Missions, Screen_MissionCompleted); QEL_GameView.ShowGameEndAlert((int)card); })),
        static () => { result(GameModeType.GMT_Missions, Screen_GameOverScreen); show(QEL_GameView.GameEndTypeInappCanvas); },
        static () => { result(GameModeType.GMT_Missions, Screen_MissionCompleted); QEL_GameView.pRateit.InitAskRateit(); StepSeconds(2.5); },
        static () => QEL_GameView.start_AchievementAlert(""),
        static () => show(HomeScreenManager.ChaseUnlockedAlert),
        static () => show(HomeScreenManager.UpdateAlert),
        QEL_GameView.HS_ShowNoInternetAlert,
        static () => { QEL_GameView.FirebaseDefaults["back_method"] = 1; Key(Back); }, // whether to quit the game
    ];

    private readonly HashSet<string> pressed = [], places = [], panels = [];

    private static void show(SceneObject panel) => panel.Active = true;

    private static void result(GameModeType game, ScreenModes end)
    {
        QEL_GameView.HomeScreenCanvas.Active = false;
        (Hero.nGameMode, Hero.nMissionID, QEL_GameView.bDailyChallenge) = ((int)game, 5, false);
        QEL_GameView.setScreenMode(end);
    }

    private static void run()
    {
        QEL_GameView.HomeScreenCanvas.Active = false;
        Hero.beginAtOnce(5);
        StepSeconds(1);
    }

    private static void race()
    {
        QEL_GameView.HomeScreenCanvas.Active = false;
        QEL_GameView.MultiplayerButtonEvent();
        StepSeconds(1);
    }

    private static void greet(StartupAlertWin card)
    {
        StartUpAlerts.ChooseAlert((int)card);
        show(QEL_GameView.StartupAlertCanvas);
    }

    // ---- What a finger could tap. Map, wheel and run take the keys themselves.

    private static List<Button> Buttons => [.. Scene.Top.Where(static top => top.Get<Canvas>() is { Pointer: not null }).SelectMany(static top => top.AllBelow<Button>())
        .Where(static button => button is { Usable: true, Live: true } && (Taps.Reaches(button) || List(button)?.AllBelow<Button>().Any(Taps.Reaches) == true))];

    private static SceneObject? List(Button button) => button.Object.GetAbove<ScrollView>()?.Object;

    // Rows have the same names.
    private static string[] Names => [.. Buttons.Select(static button => button.Object.Path).GroupBy(static path => path).SelectMany(static all => all.Select((path, i) => $"{path} {i}"))];

    private static Button? Find(string name) =>
        Buttons.Where(button => button.Object.Path == name[..name.LastIndexOf(' ')]).ElementAtOrDefault((int)Number(name[name.LastIndexOf(' ')..]));

    private static string Place => $"{QEL_GameView.OnScreen} {string.Join(' ', Names)}";

    // ---- The player

    // In long frames: most of the time he waits for cards to come and go.
    private static void Wait()
    {
        for (float waited = 0; waited < CardComes; waited += LongFrame) Frame.Step(LongFrame);
    }

    /// <summary>The button on which he sees the hand.</summary>
    private static Button? Pointed()
    {
        Display.Gather();
        if (Display.Sheets[^2].Quads is not [var hand]) return null;
        Vector2 tip = hand.A.At + (hand.C.At - hand.A.At) * new Vector2(0.34f, 0.14f);
        return Buttons.OrderBy(button => Away(button, tip with { Y = Screen.Height - tip.Y })).ThenBy(static button => button.Size.X).FirstOrDefault();
    }

    private static float Away(Button button, Vector2 tip) =>
        Vector2.Max(Vector2.Abs(tip - button.OnScreen()) - button.Size * Canvas.Scale / 2, Vector2.Zero).Length();

    // He always presses the arrow that leads towards it, and none twice from the same button.
    private static void Reach(string name)
    {
        HashSet<(Button?, Arrow)> tried = [];
        for (Button? at = Pointed(); Find(name) is { } target; at = Pointed())
        {
            bool anywhere = target.Picture is null && target.Size.Y > 240;
            if (at == target || anywhere) return;
            // Into a list first, then to what is out of sight there.
            if (at is not null && !Taps.Reaches(target) && List(target) is { } list && List(at) != list) target = list.AllBelow<Button>().First(Taps.Reaches);
            Vector2 way = target.OnScreen() - (at?.OnScreen() ?? default);
            Arrow[] left = [.. arrows.OrderByDescending(arrow => Vector2.Dot(arrow.Way, way)).Select(static arrow => arrow.Key).Where(key => !tried.Contains((at, key)))];
            Assert.True(left.Length > 0 && tried.Count < LongestWay, $"{Place}: arrows lead to {at?.Object.Path}, but not to {name}");
            tried.Add((at, left[0]));
            Key(left[0]);
        }
    }

    private static void Press(string name)
    {
        Reach(name);
        if (Find(name) is not { } button) return;
        Key(Enter);
        Assert.Equal(button.Object, Taps.Selected);
        Wait();
    }

    private static void GoHome()
    {
        string way = "";
        for (int i = 0; QEL_GameView.OnScreen != Screen_HomeScreen || Cards.Top != QEL_GameView.HomeScreenCanvas; i++)
        {
            Assert.True(i < LongestWayHome, "no way home:" + way);
            way += $"\n{QEL_GameView.OnScreen} {Cards.Top?.Path}";
            if (Names.FirstOrDefault(static name => leaves.Any(name.Contains)) is { } button) Press(button);
            else Key(Back);
            Wait();
        }
    }

    private void Visit(Action open)
    {
        for (string place = ""; !App.Over;)
        {
            if (Place != place)
            {
                GoHome();
                open();
                Wait();
                place = Place;
            }
            string[] here = Names;
            if (Cards.Top?.GetAbove<Canvas>() is { } panel) panels.Add(panel.Object.Name);
            if (places.Add(place)) Array.ForEach(here, Reach);
            if (Array.Find(here, pressed.Add) is not { } next) return;
            Press(next);
            if (Names.Except(here).Except(pressed).Any() && !places.Contains(Place)) Visit(() => { open(); Wait(); Press(next); });
        }
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(16 / 9f)]
    public void Keys_alone_lead_everywhere_and_home_again(float window)
    {
        Screen.Follow(window);
        new FlightyWorld(1) { Reliable = true }.Begin();
        ((RecordedGames)Services.Games).SignedIn = true;
        ComeHome();
        QEL_GameView.pMapObj.levUnlockPoints(11);
        (Hero.nTutorial, Hero.nMpUnlockAlert, Hero.nDcUnlockAlert) = (1, 0, 0);
        Purse.Give(Currency.Coin, 5_000_000);
        Visit(static () => { });
        Array.ForEach(unasked, Visit);
        Assert.Equal(["CanMultiPlayerGameQuitCanvas", "ChaseTapToContinue"],
            Scene.Top.Where(static top => top.Get<Canvas>() is { Pointer: not null }).Select(static top => top.Name).Except(panels).Order());
    }

    // Enter, which leads on everywhere else, must not cost a life, a friend, his progress or four stars.
    [Theory]
    [InlineData("PauseAlertCanvas", "ParentObj/PauseBg/ConfirmQuit", "QuitCancel")]
    [InlineData("FriendListCanvas", "SureToRemove", "No")]
    [InlineData("HomeScreenCanvas", "LoadProgress/LoadCancel_Alert", "Cancel")]
    [InlineData("RateItAlertCanvas", "AskRateItBg", "5")]
    public void A_question_begins_with_the_answer_that_does_no_harm(string panel, string question, string answer)
    {
        ComeHome();
        _ = HomeScreenManager.DataLoad_Alert; // made when somebody asks for it
        Key(Down);
        SceneObject shown = Scene.Top.Single(top => top.Name == panel);
        show(shown);
        show(shown.Widget(question));
        StepSeconds(CardComes);
        Assert.Equal(answer, Pointed()?.Object.Name);
    }
}
