/*
 * Feeds random input to the game, one call of PlayFrame per frame. Each call first measures the
 * wait after a run, then starts a new action if its frame has come, and finally performs the
 * scheduled steps that are due. An action sends its input at once or queues later steps, such as
 * lifting a finger, under a future frame number. Gestures can overlap, because a new action may
 * start before the steps of an earlier one are finished. All choices draw from one seeded
 * generator, so an added, removed or reordered draw changes everything that follows.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A bot for monkey testing: it taps, swipes, types, resizes the window and switches to other windows at random. None of this may break the game.
/// </summary>
internal sealed class MonkeyTestBot(int seed)
{
    private static Screens Screens => PelloranGame.Current.Screens;

    private const int MaxLoggedActions = 40;

    private static readonly string[] nonsenseTexts =
    [
        "", "Anna", "\b\b\b\b\b\b\b\b", "   ", "<b>", "<color=yellow>", "'; drop table--", "~*,|", "\U0001F480\U0001F480", "\u202Eabc", "0", "-1",
        "\u0130\u0131\u00DF", new('W', 300), "a\nb", "\"\\{0}",
    ];

    private readonly SeededRandom random = new(seed);
    /// <summary>
    /// Steps stay in the order in which they were added, which decides their order within a frame.
    /// </summary>
    private readonly List<(long Frame, Action Action)> scheduledActions = [];
    private readonly Queue<string> loggedActions = new();
    private long frameNumber, nextActionFrame;
    private double secondsSinceRunEnd;

    /// <summary>The longest time that the player had to wait for the next screen after a run, in seconds of game time.</summary>
    public double LongestWaitAfterRunSeconds { get; private set; }

    /// <summary>The bot's last actions, one per line, to find the cause of a fault.</summary>
    public string LastActionsText => string.Join("\n", loggedActions);

    /// <summary>Performs random actions. Must be called before every frame.</summary>
    public void PlayFrame()
    {
        bool isRunEnding = !Physics.IsPaused && Screens.CurrentScreen == GameScreen.None;
        // Starts again from 0 as soon as a screen is shown or physics is paused, so only an
        // unbroken wait counts.
        secondsSinceRunEnd = isRunEnding ? secondsSinceRunEnd + Clock.DeltaTime : 0;
        LongestWaitAfterRunSeconds = Math.Max(LongestWaitAfterRunSeconds, secondsSinceRunEnd);

        frameNumber++;
        if (frameNumber >= nextActionFrame) StartRandomAction();
        // Runs after StartRandomAction, so that steps with a delay of 0 still happen in this
        // frame.
        for (int i = 0; i < scheduledActions.Count; i++)
        {
            if (scheduledActions[i].Frame > frameNumber) continue;
            scheduledActions[i].Action();
            // Stepping back keeps the loop from skipping the element that moves into the freed
            // place.
            scheduledActions.RemoveAt(i--);
        }
    }

    private void StartRandomAction()
    {
        // Wait for less than 12 frames in most cases, and sometimes for up to 90 frames.
        nextActionFrame = frameNumber + (random.Next(0, 3) == 0 ? random.Next(1, 90) : random.Next(1, 12));
        // The number ranges are weights, and the first matching case wins. Outside a run, 45 of
        // 100 draws tap a button. A run draws 60 to 102, which leaves out the button gestures of
        // the first three cases and adds 100 to 102 for an occasional button. For 99 no case
        // matches, and the bot just waits for the next action.
        switch (Screens.IsInRun ? random.Next(60, 103) : random.Next(0, 100))
        {
            case < 45: TapWithFinger(0, FindRandomButton(), random.Next(0, 6)); break;
            case < 55: TapWithTwoFingers(); break;
            case < 60: TapRepeatedly(); break;
            case < 64: TapWithFinger(0, new Vector2(random.Next(0, Screen.Width), random.Next(0, Screen.Height)), random.Next(0, 10)); break;
            case < 78: PressKey((Key)random.Next(0, 7)); break;
            case < 92: SwipeRandomly(); break;
            case < 95: TypeText(nonsenseTexts[random.Next(0, nonsenseTexts.Length)]); break;
            case < 97: Input.TurnMouseWheel(new(random.Next(0, Screen.Width), random.Next(0, Screen.Height)), random.Next(-3, 4)); break;
            case < 98: SwitchToOtherWindow(); break;
            case < 99: ResizeWindow(); break;
            case >= 100: TapWithFinger(0, FindRandomButton(), 1); break;
        }
    }

    // ---- Actions

    // Returns a random button. Buttons that can be tapped, or belong to the topmost dialog, are more likely.
    private Button? FindRandomButton()
    {
        // Four of five searches accept only tappable buttons; the others also try buttons that are
        // covered or otherwise can't be tapped.
        bool mustBeTappable = random.Next(0, 5) != 0, prefersTopDialog = random.Next(0, 2) == 0;
        IEnumerable<SceneObject> screens = Scene.RootObjects.Where(static root => root.IsVisible && root.Get<Canvas>() is not null);
        Button[] buttons = [.. screens.SelectMany(static screen => screen.FindAllInChildren<Button>())
            .Where(button => button.IsLive && (!mustBeTappable || TapDispatcher.CanTap(button)))];
        if (prefersTopDialog && Dialogs.Topmost is { } topDialog)
        {
            Button[] dialogButtons = Array.FindAll(buttons, button => button.Object.IsInSubtreeOf(topDialog));
            // Without a matching button in the dialog, the choice stays among all buttons found.
            if (dialogButtons.Length > 0) buttons = dialogButtons;
        }
        // Prefer buttons outside of lists, because all buttons in a list do the same.
        Button[] buttonsOutsideLists = Array.FindAll(buttons, static button => button.Object.FindInParents<ScrollView>() is null);
        if (buttonsOutsideLists.Length > 0 && random.Next(0, 4) != 0) buttons = buttonsOutsideLists;
        return buttons.Length == 0 ? null : buttons[random.Next(0, buttons.Length)];
    }

    private void TapWithFinger(int fingerIndex, Button? button, int durationFrames)
    {
        if (button is null) return;
        LogAction($"finger {fingerIndex} {button.Object.Path} for {durationFrames}");
        TapWithFinger(fingerIndex, button.GetScreenPosition(), durationFrames);
    }

    private void TapWithFinger(int fingerIndex, Vector2 position, int durationFrames, int delayFrames = 0)
    {
        // With a duration of 0, both touches fall into the same frame, and the finger still goes
        // down first because that step is added first.
        ScheduleAction(delayFrames, () => Input.AddTouch(new(fingerIndex, TouchPhase.Began, position, 1)));
        ScheduleAction(delayFrames + durationFrames, () => Input.AddTouch(new(fingerIndex, TouchPhase.Ended, position, 1)));
    }

    private void TapWithTwoFingers()
    {
        int durationFrames = random.Next(0, 6);
        TapWithFinger(0, FindRandomButton(), durationFrames);
        // The product is 0 in at least half of the cases, so both fingers often lift together.
        // Otherwise the second stays up to 19 frames longer.
        TapWithFinger(1, FindRandomButton(), durationFrames + random.Next(0, 2) * random.Next(0, 20));
    }

    private void TapRepeatedly()
    {
        if (FindRandomButton() is not { } button) return;
        int tapCount = random.Next(0, 3) == 0 ? random.Next(3, 30) : 2;
        // A tap lasts 1 frame, so an interval of at least 2 lifts the finger before the next tap:
        // down at 0, up at 1, down at 2.
        int intervalFrames = random.Next(2, 25);
        LogAction($"{tapCount} times {button.Object.Path}");
        // Read only once, so later taps hit the same point even if the first one has opened
        // another screen.
        Vector2 position = button.GetScreenPosition();
        for (int i = 0; i < tapCount; i++) TapWithFinger(0, position, 1, i * intervalFrames);
    }

    private void ResizeWindow()
    {
        float aspectRatio = random.Next(4, 25) / 10f;
        LogAction($"a window of {aspectRatio}:1");
        Screen.FitToWindow(aspectRatio);
    }

    private void PressKey(Key key)
    {
        LogAction($"key {key}");
        Input.PressKey(key);
        Input.ReleaseKey(key);
    }

    private void SwipeRandomly()
    {
        var start = new Vector2(random.Next(0, Screen.Width), random.Next(0, Screen.Height));
        // Each axis goes back, stays or goes forward, so one swipe in nine doesn't move at all,
        // and others may end outside the screen.
        Vector2 movement = new Vector2(random.Next(-1, 2), random.Next(-1, 2)) * random.Next(10, Screen.Width);
        int durationFrames = random.Next(0, 12);
        LogAction($"swipe {start} {movement}");
        Input.AddTouch(new(0, TouchPhase.Began, start, 1));
        // A duration of 0 skips the loop, and with it the division by 0. For 3 frames and a
        // movement of 300 pixels, the finger is at 100, 200 and 300.
        for (int i = 1; i <= durationFrames; i++)
        {
            Vector2 position = start + movement * i / durationFrames;
            ScheduleAction(i, () => Input.AddTouch(new(0, TouchPhase.Moved, position, 1)));
        }
        // Shares its frame with the last movement but is added after it, so the finger lifts at
        // the end point.
        ScheduleAction(durationFrames, () =>
            Input.AddTouch(new(0, random.Next(0, 10) == 0 ? TouchPhase.Cancelled : TouchPhase.Ended, start + movement, 1)));
    }

    private void TypeText(string text)
    {
        LogAction($"types {text}");
        // Sends UTF-16 units within a single frame, so an emoji arrives as two halves.
        foreach (char letter in text) Input.TypeCharacter(letter);
    }

    private void SwitchToOtherWindow()
    {
        LogAction("leaves");
        App.NotifyEnteredBackground();
        // The bot goes on acting while the game is in the background, as the return can take up to
        // 119 frames.
        ScheduleAction(random.Next(1, 120), () => App.NotifyEnteredForeground(random.Next(0, 2) == 0));
    }

    private void ScheduleAction(int delayFrames, Action action) => scheduledActions.Add((frameNumber + delayFrames, action));

    /// <summary>
    /// Called before the input is sent, so an entry names the screen and dialog that the action
    /// met, not those it led to.
    /// </summary>
    private void LogAction(string description)
    {
        if (loggedActions.Count == MaxLoggedActions) loggedActions.Dequeue();
        string time = Clock.RealTime.ToString("0.00", CultureInfo.InvariantCulture);
        loggedActions.Enqueue($"{time} {Screens.CurrentScreen} {Dialogs.Topmost?.Path}: {description}");
    }
}
