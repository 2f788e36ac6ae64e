using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Somebody who plays like a child: he taps whatever there is to tap, two things at once, again and again, in the middle of every movement,
/// changes from finger to keys, draws the window, types nonsense and leaves when it suits him. Nothing that he does may break the game.
/// </summary>
internal sealed class RestlessPlayer(int seed)
{
    private const int Remembered = 40;

    private static readonly string[] nonsense =
        ["", "Anna", "\b\b\b\b\b\b\b\b", "   ", "<b>", "<color=yellow>", "'; drop table--", "~*,|", "\U0001F480\U0001F480", "\u202Eabc", "0", "-1", "\u0130\u0131\u00DF", new('W', 300), "a\nb", "\"\\{0}"];

    private readonly Dice dice = new(seed);
    private readonly List<(long Frame, Action What)> ahead = [];
    private readonly Queue<string> latest = new();
    private long frame, next;
    private double ending;

    /// <summary>The longest time, in game seconds, from the end of a run to its next screen. Pauses don't count.</summary>
    public double LongestEnding { get; private set; }

    /// <summary>What he did last, for whoever looks into what it led to.</summary>
    public string Deeds => string.Join("\n", latest);

    /// <summary>Does something or other, several times a second. To be called before every frame.</summary>
    public void Play()
    {
        bool ends = !QEL_Hero.bPauseButton && QEL_GameView.OnScreen == ScreenModes.Screen_None;
        ending = ends ? ending + Clock.Frame : 0;
        LongestEnding = Math.Max(LongestEnding, ending);

        frame++;
        if (frame >= next) begin();
        for (int i = 0; i < ahead.Count; i++)
        {
            if (ahead[i].Frame > frame) continue;
            ahead[i].What();
            ahead.RemoveAt(i--);
        }
    }

    private void begin()
    {
        // Now he hammers, now he watches for a moment.
        next = frame + (dice.Next(0, 3) == 0 ? dice.Next(1, 90) : dice.Next(1, 12));
        switch (QEL_GameView.InRun ? dice.Next(60, 103) : dice.Next(0, 100))
        {
            case < 45: tap(0, any(), dice.Next(0, 6)); break;
            case < 55: tapTwo(); break;
            case < 60: tapAgain(); break;
            case < 64: tap(0, new Vector2(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height)), dice.Next(0, 10)); break;
            case < 78: press((Key)dice.Next(0, 7)); break;
            case < 92: swipe(); break;
            case < 95: type(nonsense[dice.Next(0, nonsense.Length)]); break;
            case < 97: Input.Roll(new(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height)), dice.Next(-3, 4)); break;
            case < 98: leave(); break;
            case < 99: drawWindow(); break;
            case >= 100: tap(0, any(), 1); break;
        }
    }

    // ---- What he does

    // Mostly one that he can reach, and of these one of the card on top as often as all others together.
    private Button? any()
    {
        bool reached = dice.Next(0, 5) != 0, onTop = dice.Next(0, 2) == 0;
        Button[] all = [.. Scene.Top.Where(static top => top.Visible && top.Get<Canvas>() is not null).SelectMany(static top => top.AllBelow<Button>())
            .Where(button => button.Live && (!reached || Taps.Reaches(button)))];
        if (onTop && Cards.Top is { } card && Array.FindAll(all, button => button.Object.Within(card)) is { Length: > 0 } nearest) all = nearest;
        // Lists have many rows that do the same.
        Button[] single = Array.FindAll(all, static button => button.Object.GetAbove<ScrollView>() is null);
        if (single.Length > 0 && dice.Next(0, 4) != 0) all = single;
        return all.Length == 0 ? null : all[dice.Next(0, all.Length)];
    }

    private void tap(int finger, Button? button, int frames)
    {
        if (button is null) return;
        note($"finger {finger} {button.Object.Path} for {frames}");
        tap(finger, button.OnScreen(), frames);
    }

    private void tap(int finger, Vector2 at, int frames, int wait = 0)
    {
        on(wait, () => Input.Hand(new(finger, TouchPhase.Began, at, 1)));
        on(wait + frames, () => Input.Hand(new(finger, TouchPhase.Ended, at, 1)));
    }

    private void tapTwo()
    {
        int frames = dice.Next(0, 6);
        tap(0, any(), frames);
        tap(1, any(), frames + dice.Next(0, 2) * dice.Next(0, 20));
    }

    private void tapAgain()
    {
        if (any() is not { } button) return;
        (int times, int apart) = (dice.Next(0, 3) == 0 ? dice.Next(3, 30) : 2, dice.Next(2, 25));
        note($"{times} times {button.Object.Path}");
        Vector2 at = button.OnScreen();
        for (int i = 0; i < times; i++) tap(0, at, 1, i * apart);
    }

    private void drawWindow()
    {
        float aspect = dice.Next(4, 25) / 10f;
        note($"a window of {aspect}:1");
        Screen.Follow(aspect);
    }

    private void press(Key key)
    {
        note($"key {key}");
        Input.Press(key);
        Input.Release(key);
    }

    private void swipe()
    {
        var at = new Vector2(dice.Next(0, Screen.Width), dice.Next(0, Screen.Height));
        Vector2 way = new Vector2(dice.Next(-1, 2), dice.Next(-1, 2)) * dice.Next(10, Screen.Width);
        int frames = dice.Next(0, 12);
        note($"swipe {at} {way}");
        Input.Hand(new(0, TouchPhase.Began, at, 1));
        for (int i = 1; i <= frames; i++)
        {
            Vector2 now = at + way * i / frames;
            on(i, () => Input.Hand(new(0, TouchPhase.Moved, now, 1)));
        }
        on(frames, () => Input.Hand(new(0, dice.Next(0, 10) == 0 ? TouchPhase.Cancelled : TouchPhase.Ended, at + way, 1)));
    }

    private void type(string letters)
    {
        note($"types {letters}");
        foreach (char letter in letters) Input.Type(letter);
    }

    private void leave()
    {
        note("leaves");
        App.Leave();
        on(dice.Next(1, 120), () => App.Return(dice.Next(0, 2) == 0));
    }

    private void on(int frames, Action what) => ahead.Add((frame + frames, what));

    private void note(string deed)
    {
        if (latest.Count == Remembered) latest.Dequeue();
        latest.Enqueue(string.Create(CultureInfo.InvariantCulture, $"{Clock.Running:0.00} {QEL_GameView.OnScreen} {Cards.Top?.Path}: {deed}"));
    }
}
