using System.Numerics;
using Engine;
using Game;
using static Engine.Key;
using static Game.GameScreen;

namespace Tests.Play;

/// <summary>
/// Simulates a player without a mouse who presses every button once. The arrow keys must reach every button that a
/// finger could tap, the pointing hand must be on it before Enter presses it, and Escape must lead home from everywhere.
/// </summary>
public sealed class KeyboardOnlyTests : ScreenGame
{
    private const float DialogOpenSeconds = 0.7f, LongFrameSeconds = 0.05f;
    private const int MaxArrowPresses = 20, MaxStepsHome = 40;

    private static readonly (Key Key, Vector2 Direction)[] arrows = [(Left, -Vector2.UnitX), (Right, Vector2.UnitX), (Up, Vector2.UnitY), (Down, -Vector2.UnitY)];

    // Buttons that leave a run, a race or its result, where the back key only opens a question.
    private static readonly string[] leaveButtonNames = ["QuitBtn", "QuitOk", "Button_Yes"];

    // Opens the screens and dialogs that appear without being requested. Playing a race with keys is tested elsewhere.
    private static readonly Action[] openUnrequestedScreens =
    [
        static () => OpenRunResult(RunKind.ForMapLevel(5), MissionWon),
        static () => OpenRunResult(RunKind.ForMapLevel(5), GameOver),
        static () => OpenRunResult(RunKind.Chase, GameOver),
        static () => { StartMission(); PressKey(Back); },
        static () => { StartMission(); Screens.ChangeScreen(Revive); },
        static () => { OpenLobby(); RaceManager.ShowConnectionLostDialog(); },
        static () => { OpenLobby(); Screens.ChangeScreen(RaceOver); ShowPanel(RaceManager.ResultScreen.Object); },
        static () => ShowStartupDialog(GreetingDialog.GDPR),
        static () => ShowStartupDialog(GreetingDialog.AvatarSelect),
        .. Enum.GetValues<SuggestedActivity>().Select(static dialog => (Action)(() =>
        {
            OpenRunResult(RunKind.ForMapLevel(5), MissionWon);
            Screens.ActivitySuggestionDialog.Open(dialog);
        })),
        static () => { OpenRunResult(RunKind.ForMapLevel(5), GameOver); ShowPanel(Screens.UpgradeSuggestionDialog.Object); },
        static () => { OpenRunResult(RunKind.ForMapLevel(5), MissionWon); Screens.RatingRequest.AskForRating(); StepSeconds(2.5); },
        static () => Profile.AchievementAnnouncements.Add(AchievementType.None, ""),
        static () => ShowPanel(HomeScreen.Object.GetWidget("ChaseUnlockedAlert")),
        static () => ShowPanel(HomeScreen.Object.GetWidget("UpdateAlert")),
        static () => Screens.NoInternetDialog.Show(),
        static () => { SetRemoteSetting("back_method", "1"); PressKey(Back); }, // the question whether to quit the game
    ];

    private readonly HashSet<string> pressedButtons = [], visitedPlaces = [], visitedPanels = [];

    private static void ShowPanel(SceneObject panel) => panel.IsActive = true;

    // Opens the result without playing the run, because the test opens each result many times.
    private static void OpenRunResult(RunKind runKind, GameScreen resultScreen)
    {
        Game.CreateRun(runKind);
        Screens.ChangeScreen(resultScreen);
    }

    private static void StartMission()
    {
        Game.StartMissionWithoutDialog(5);
        StepSeconds(1);
    }

    private static void OpenLobby()
    {
        RaceManager.Lobby.Open();
        StepSeconds(1);
    }

    // ---- The buttons that a finger could tap. Map, wheel and runs handle the keys themselves.

    private static List<Button> TappableButtons => [.. Scene.RootObjects.Where(static top => top.Get<Canvas>() is { KeyboardCursorPicture: not null })
        .SelectMany(static top => top.FindAllInChildren<Button>())
        .Where(static button => button is { AcceptsTaps: true, IsLive: true }
            && (TapDispatcher.CanTap(button) || FindScrollList(button)?.FindAllInChildren<Button>().Any(TapDispatcher.CanTap) == true))];

    private static SceneObject? FindScrollList(Button button) => button.Object.FindInParents<ScrollView>()?.Object;

    // The path of each button, followed by a number, because the rows of a list have equal paths.
    private static string[] ButtonNames =>
    [
        .. TappableButtons.Select(static button => button.Object.Path)
            .GroupBy(static path => path).SelectMany(static equalPaths => equalPaths.Select((path, i) => $"{path} {i}")),
    ];

    private static Button? FindButton(string name) =>
        TappableButtons.Where(button => button.Object.Path == name[..name.LastIndexOf(' ')]).ElementAtOrDefault((int)ParseNumber(name[name.LastIndexOf(' ')..]));

    private static string PlaceDescription => $"{Screens.CurrentScreen} {string.Join(' ', ButtonNames)}";

    // ---- The player

    // Waits for a dialog to open or close. Uses long frames, because the test spends most of its time here.
    private static void WaitForDialog()
    {
        for (float seconds = 0; seconds < DialogOpenSeconds; seconds += LongFrameSeconds) Frame.Step(LongFrameSeconds);
    }

    /// <summary>Returns the button to which the pointing hand points.</summary>
    private static Button? FindPointedButton()
    {
        UserInterface.UpdateQuadLists();
        if (UserInterface.QuadLists[^2].Quads is not [var handQuad]) return null;
        // The tip of the finger is near the upper left corner of the picture.
        Vector2 fingertip = handQuad.A.Position + (handQuad.C.Position - handQuad.A.Position) * new Vector2(0.34f, 0.14f);
        return TappableButtons.OrderBy(button => GetDistance(button, fingertip with { Y = Screen.Height - fingertip.Y }))
            .ThenBy(static button => button.Size.X).FirstOrDefault();
    }

    private static float GetDistance(Button button, Vector2 point) =>
        Vector2.Max(Vector2.Abs(point - button.GetScreenPosition()) - button.Size * Canvas.PixelsPerUnit / 2, Vector2.Zero).Length();

    // Moves the hand to a button. Always presses the arrow key that leads most directly to it, and none twice from the same button.
    private static void MoveHandToButton(string buttonName)
    {
        HashSet<(Button?, Key)> triedArrows = [];
        for (Button? pointedButton = FindPointedButton(); FindButton(buttonName) is { } target; pointedButton = FindPointedButton())
        {
            bool acceptsTapsAnywhere = target.Picture is null && target.Size.Y > 240;
            if (pointedButton == target || acceptsTapsAnywhere) return;
            // The hand has to enter a list before it can reach the hidden rows.
            if (pointedButton is not null && !TapDispatcher.CanTap(target) && FindScrollList(target) is { } list
                && FindScrollList(pointedButton) != list)
                target = list.FindAllInChildren<Button>().First(TapDispatcher.CanTap);
            Vector2 direction = target.GetScreenPosition() - (pointedButton?.GetScreenPosition() ?? default);
            Key[] arrowsToTry = [.. arrows.OrderByDescending(arrow => Vector2.Dot(arrow.Direction, direction)).Select(static arrow => arrow.Key)
                .Where(key => !triedArrows.Contains((pointedButton, key)))];
            Assert.True(arrowsToTry.Length > 0 && triedArrows.Count < MaxArrowPresses,
                $"{PlaceDescription}: arrows lead to {pointedButton?.Object.Path}, but not to {buttonName}");
            triedArrows.Add((pointedButton, arrowsToTry[0]));
            PressKey(arrowsToTry[0]);
            if (pointedButton is null) WaitForDialog(); // Enter taps nothing until the hand has been visible for a moment
        }
    }

    private static void PressButton(string buttonName)
    {
        MoveHandToButton(buttonName);
        if (FindButton(buttonName) is not { } button) return;
        PressKey(Enter);
        Assert.Equal(button.Object, TapDispatcher.LastTouchedButton);
        WaitForDialog();
    }

    private static void GoHome()
    {
        string visitedScreens = "";
        for (int i = 0; !IsHomeScreenOpen; i++)
        {
            Assert.True(i < MaxStepsHome, "no way home:" + visitedScreens);
            visitedScreens += $"\n{Screens.CurrentScreen} {TopmostDialog?.Path}";
            if (ButtonNames.FirstOrDefault(static name => leaveButtonNames.Any(name.Contains)) is { } leaveButton) PressButton(leaveButton);
            else PressKey(Back);
            WaitForDialog();
        }
    }

    // Opens a screen and presses every button on it that hasn't been pressed yet. Does the same on each new screen to which a button leads.
    private void PressAllButtons(Action openScreen)
    {
        for (string expectedPlace = ""; !App.ShouldExit;)
        {
            if (PlaceDescription != expectedPlace)
            {
                GoHome();
                openScreen();
                WaitForDialog();
                expectedPlace = PlaceDescription;
            }
            string[] buttonNames = ButtonNames;
            if (TopmostDialog?.FindInParents<Canvas>() is { } canvas) visitedPanels.Add(canvas.Object.Name);
            if (visitedPlaces.Add(expectedPlace)) Array.ForEach(buttonNames, MoveHandToButton);
            if (Array.Find(buttonNames, pressedButtons.Add) is not { } nextButton) return;
            PressButton(nextButton);
            if (ButtonNames.Except(buttonNames).Except(pressedButtons).Any() && !visitedPlaces.Contains(PlaceDescription))
                PressAllButtons(() => { openScreen(); WaitForDialog(); PressButton(nextButton); });
        }
    }

    [Theory]
    [InlineData(2 / 3f)]
    [InlineData(3 / 2f)]
    [InlineData(16 / 10f)]
    [InlineData(16 / 9f)]
    public void Keyboard_alone_reaches_every_button_and_leads_home(float windowAspect)
    {
        Screen.FitToWindow(windowAspect);
        new UnreliableServer(1) { IsReliable = true }.PrepareGameStart();
        GamePlatform.IsSignedIn = true;
        OpenHomeScreen();
        UnlockAllKindsOfRuns();
        Wallet.Add(Currency.Coin, 5_000_000);
        PressAllButtons(static () => { });
        Array.ForEach(openUnrequestedScreens, PressAllButtons);
        Assert.Equal(["CanMultiPlayerGameQuitCanvas", "ChaseTapToContinue"],
            Scene.RootObjects.Where(static top => top.Get<Canvas>() is { KeyboardCursorPicture: not null }).Select(static top => top.Name)
                .Except(visitedPanels).Order());
    }

    // Players press Enter to continue. That must not cost a life, a friend, the progress or a good rating by accident.
    [Theory]
    [InlineData("PauseAlertCanvas", "ParentObj/PauseBg/ConfirmQuit", "QuitCancel")]
    [InlineData("FriendListCanvas", "SureToRemove", "No")]
    [InlineData("RateItAlertCanvas", "AskRateItBg", "5")]
    public void Keyboard_focus_of_a_question_begins_at_the_answer_that_does_no_harm(string canvasName, string questionName, string answerName)
    {
        OpenHomeScreen();
        PressKey(Down);
        SceneObject canvas = Scene.RootObjects.Single(top => top.Name == canvasName);
        ShowPanel(canvas);
        ShowPanel(canvas.GetWidget(questionName));
        StepSeconds(DialogOpenSeconds);
        Assert.Equal(answerName, FindPointedButton()?.Object.Name);
    }
}
