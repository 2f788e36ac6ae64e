using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A bot that tests the game with random input, as in a monkey test. It taps anything, also with two fingers, repeatedly and during animations,
/// swipes, presses keys, types nonsense, resizes the window, and switches to other windows. None of this may break the game.
/// </summary>
internal sealed class MonkeyTestBot(int seed)
{
    private const int MaxLoggedActions = 40;

    private static readonly string[] nonsense =
        ["", "Anna", "\b\b\b\b\b\b\b\b", "   ", "<b>", "<color=yellow>", "'; drop table--", "~*,|", "\U0001F480\U0001F480", "\u202Eabc", "0", "-1", "\u0130\u0131\u00DF", new('W', 300), "a\nb", "\"\\{0}"];

    private readonly SeededRandom dice = new(seed);
    private readonly List<(long Frame, Action Action)> scheduled = [];
    private readonly Queue<string> loggedActions = new();
    private long frame, next;
    private double secondsSinceRunEnd;

    /// <summary>The longest time between the end of a run and the next screen, in game seconds. Pauses don't count.</summary>
    public double LongestWaitAfterRun { get; private set; }

    /// <summary>The bot's last actions, one in each line. They help to find out what has caused a fault.</summary>
    public string LastActions => string.Join("\n", loggedActions);

    /// <summary>Must be called before every frame. Performs a random action several times per second.</summary>
    public void Play()
    {
        bool ends = !QEL_Hero.bPauseButton && QEL_GameView.CurrentScreen == ScreenModes.Screen_None;
        secondsSinceRunEnd = ends ? secondsSinceRunEnd + Clock.DeltaTime : 0;
        LongestWaitAfterRun = Math.Max(LongestWaitAfterRun, secondsSinceRunEnd);

        frame++;
        if (frame >= next) begin();
        for (int i = 0; i < scheduled.Count; i++)
        {
            if (scheduled[i].Frame > frame) continue;
            scheduled[i].Action();
            scheduled.RemoveAt(i--);
        }
    }

    private void begin()
    {
        // The next action mostly follows within 12 frames. Sometimes the bot waits for up to 90.
        next = frame + (dice.Next(0, 3) == 0 ? dice.Next(1, 90) : dice.Next(1, 12));
        switch (QEL_GameView.InRun ? dice.Next(60, 103) : dice.Next(0, 100))
        {
            case < 45: tap(0, RandomButton(), dice.Next(0, 6)); break;
            case < 55: tapTwo(); break;
            case < 60: tapAgain(); break;
            case < 64: tap(0, new Vector2(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height)), dice.Next(0, 10)); break;
            case < 78: press((Key)dice.Next(0, 7)); break;
            case < 92: swipe(); break;
            case < 95: type(nonsense[dice.Next(0, nonsense.Length)]); break;
            case < 97: Input.TurnMouseWheel(new(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height)), dice.Next(-3, 4)); break;
            case < 98: leaveWindow(); break;
            case < 99: resizeWindow(); break;
            case >= 100: tap(0, RandomButton(), 1); break;
        }
    }

    // ---- Actions

    // Returns a random button. Usually it is one that reacts to taps, and often one of the topmost dialog.
    private Button? RandomButton()
    {
        bool reached = dice.Next(0, 5) != 0, onTop = dice.Next(0, 2) == 0;
        Button[] all = [.. Scene.RootObjects.Where(static root => root.IsVisible && root.Get<Canvas>() is not null).SelectMany(static root => root.FindAllInChildren<Button>())
            .Where(button => button.IsLive && (!reached || TapDispatcher.CanTap(button)))];
        if (onTop && Dialogs.Topmost is { } card && Array.FindAll(all, button => button.Object.IsWithin(card)) is { Length: > 0 } nearest) all = nearest;
        // Prefer buttons outside of lists, because the rows of a list all do the same.
        Button[] single = Array.FindAll(all, static button => button.Object.FindInParents<ScrollView>() is null);
        if (single.Length > 0 && dice.Next(0, 4) != 0) all = single;
        return all.Length == 0 ? null : all[dice.Next(0, all.Length)];
    }

    private void tap(int finger, Button? button, int frames)
    {
        if (button is null) return;
        log($"finger {finger} {button.Object.Path} for {frames}");
        tap(finger, button.GetScreenPosition(), frames);
    }

    private void tap(int finger, Vector2 position, int frames, int wait = 0)
    {
        schedule(wait, () => Input.AddTouch(new(finger, TouchPhase.Began, position, 1)));
        schedule(wait + frames, () => Input.AddTouch(new(finger, TouchPhase.Ended, position, 1)));
    }

    private void tapTwo()
    {
        int frames = dice.Next(0, 6);
        tap(0, RandomButton(), frames);
        tap(1, RandomButton(), frames + dice.Next(0, 2) * dice.Next(0, 20));
    }

    private void tapAgain()
    {
        if (RandomButton() is not { } button) return;
        int times = dice.Next(0, 3) == 0 ? dice.Next(3, 30) : 2;
        int interval = dice.Next(2, 25);
        log($"{times} times {button.Object.Path}");
        Vector2 position = button.GetScreenPosition();
        for (int i = 0; i < times; i++) tap(0, position, 1, i * interval);
    }

    private void resizeWindow()
    {
        float aspect = dice.Next(4, 25) / 10f;
        log($"a window of {aspect}:1");
        Screen.FitToWindow(aspect);
    }

    private void press(Key key)
    {
        log($"key {key}");
        Input.Press(key);
        Input.Release(key);
    }

    private void swipe()
    {
        var start = new Vector2(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height));
        Vector2 movement = new Vector2(dice.Next(-1, 2), dice.Next(-1, 2)) * dice.Next(10, Screen.Width);
        int frames = dice.Next(0, 12);
        log($"swipe {start} {movement}");
        Input.AddTouch(new(0, TouchPhase.Began, start, 1));
        for (int i = 1; i <= frames; i++)
        {
            Vector2 now = start + movement * i / frames;
            schedule(i, () => Input.AddTouch(new(0, TouchPhase.Moved, now, 1)));
        }
        schedule(frames, () => Input.AddTouch(new(0, dice.Next(0, 10) == 0 ? TouchPhase.Cancelled : TouchPhase.Ended, start + movement, 1)));
    }

    private void type(string letters)
    {
        log($"types {letters}");
        foreach (char letter in letters) Input.Type(letter);
    }

    private void leaveWindow()
    {
        log("leaves");
        App.NotifyBackground();
        schedule(dice.Next(1, 120), () => App.NotifyForeground(dice.Next(0, 2) == 0));
    }

    private void schedule(int frames, Action action) => scheduled.Add((frame + frames, action));

    private void log(string deed)
    {
        if (loggedActions.Count == MaxLoggedActions) loggedActions.Dequeue();
        loggedActions.Enqueue(string.Create(CultureInfo.InvariantCulture, $"{Clock.RealTime:0.00} {QEL_GameView.CurrentScreen} {Dialogs.Topmost?.Path}: {deed}"));
    }
}
