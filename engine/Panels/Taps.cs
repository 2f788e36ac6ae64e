using System.Numerics;

namespace Engine;

/// <summary>
/// Hands this frame's touches to the widgets below them, from the top panel down.
/// A tap begins and ends on the same widget; a finger that drags a scroll view taps nothing. Of several buttons that are
/// held at once, the first one let go counts.
/// </summary>
public static class Taps
{
    // In units of the canvas: a finger is never quite still.
    private const float DragBegins = 6;

    // Whoever draws so far over a price means to turn the page, or to dodge, not to pay.
    private const float SwipeBegins = 30;

    private static readonly List<Finger> fingers = [];
    private static readonly List<Button> moving = [];

    /// <summary>The widget on which the last touch began, if it was one that can be tapped. Rows of lists are told apart by it.</summary>
    public static SceneObject? Selected { get; private set; }

    /// <summary>The player has last used keys, not a finger.</summary>
    public static bool ByKeys => Pointer.Plays;

    /// <summary>How long he has pressed nothing.</summary>
    public static double SecondsAtRest => Haste.SecondsAtRest;

    /// <summary>Whether a finger on its middle would tap it: it can be seen there, and nothing lies over it.</summary>
    public static bool Reaches(Button button)
    {
        Vector2 at = button.OnScreen();
        return Screen.InWindow(at) == at && WidgetAt(at) == button;
    }

    internal static void Hand()
    {
        Haste.Watch();
        for (int i = 0; i < Input.Touches.Count; i++) Follow(Input.Touches[i]);
        Pointer.Walk();
        if (Input.Wheel is { Notches: not 0 } wheel && WidgetAt(wheel.At)?.Object.GetAbove<ScrollView>() is { Usable: true } list) list.Roll(wheel.Notches);
        InputField.TakeLetters();
        Cards.AnswerBackKey();
        for (int i = moving.Count - 1; i >= 0; i--)
            if (moving[i].Gone || moving[i].Move()) moving.RemoveAt(i);
    }

    /// <summary>Nobody sees the fingers lift that lie on the screen now.</summary>
    internal static void LetGo()
    {
        foreach (Finger finger in fingers) LetGo(finger);
    }

    internal static void Fresh()
    {
        fingers.Clear();
        moving.Clear();
        Selected = null;
        Haste.Fresh();
        InputField.Fresh();
        Pointer.Fresh();
    }

    /// <summary>A tap by a finger or a key.</summary>
    internal static void Tap(Button button, bool swiped = false)
    {
        Selected = button.Object;
        if (!button.Hears(swiped)) return;
        Haste.Count(button);
        button.Tap();
    }

    /// <summary>The topmost widget at a point of the screen that catches taps.</summary>
    internal static Widget? WidgetAt(Vector2 pixel)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].At(pixel) is { } hit) return hit;
        return null;
    }

    /// <summary>Whether a finger that came down in a rectangle was lifted there in this frame (pixels from the upper left).</summary>
    internal static bool EndedIn(Rect area)
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Ended } touch && area.Holds(FromTop(touch.Position))
                && Of(touch.Finger) is { } finger && area.Holds(FromTop(finger.Began))) return true;
        return false;
    }

    internal static bool HeldIn(Rect area)
    {
        foreach (Finger finger in fingers)
            if (finger.Down && area.Holds(FromTop(finger.Began)) && area.Holds(FromTop(finger.Last))) return true;
        return false;
    }

    private static void Follow(Touch touch)
    {
        Finger finger = Of(touch.Finger) ?? New(touch.Finger);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                Begin(finger, touch.Position);
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                Drag(finger, touch.Position);
                break;
            case TouchPhase.Ended:
                Drag(finger, touch.Position);
                bool swiped = Vector2.Distance(touch.Position, finger.Began) > SwipeBegins * Canvas.Scale;
                Button? tapped = finger.On is { Live: true } held && WidgetAt(touch.Position) == held ? held : null;
                LetGo(finger);
                if (tapped is null) break;
                foreach (Finger other in fingers) Release(other);
                Tap(tapped, swiped);
                break;
            default:
                LetGo(finger);
                break;
        }
    }

    private static void Begin(Finger finger, Vector2 at)
    {
        LetGo(finger);
        (finger.Began, finger.Last, finger.Down) = (at, at, true);
        Widget? hit = WidgetAt(at);
        finger.On = hit as Button;
        Selected = finger.On?.Object;
        if (InputField.Writing is { } writing && writing != hit) writing.EndWriting();
        if (hit is not (null or Button)) Log.ForTools($"a finger meets {hit.Object.Path}, which is no button");
        if (finger.On is { } button)
        {
            button.Held = true;
            if (!moving.Contains(button)) moving.Add(button);
        }
        finger.Scrolls = hit?.Object.GetAbove<ScrollView>() is { Usable: true } view ? view : null;
        finger.Scrolls?.Grab();
    }

    private static void Drag(Finger finger, Vector2 at)
    {
        Vector2 way = (at - finger.Last) / Canvas.Scale;
        finger.Last = at;
        if (finger.Scrolls is not { Live: true } view) return;
        if (!finger.Drags)
        {
            if (MathF.Abs(view.Along(at - finger.Began)) < DragBegins * Canvas.Scale) return;
            finger.Drags = true;
            Release(finger);
        }
        view.Drag(view.Along(way));
    }

    private static void LetGo(Finger finger)
    {
        Release(finger);
        finger.Scrolls?.LetGo();
        (finger.Scrolls, finger.Drags, finger.Down) = (null, false, false);
    }

    private static void Release(Finger finger)
    {
        if (finger.On is { } button) button.Held = false;
        finger.On = null;
    }

    private static Finger? Of(int number)
    {
        foreach (Finger finger in fingers)
            if (finger.Number == number) return finger;
        return null;
    }

    private static Finger New(int number)
    {
        var finger = new Finger(number);
        fingers.Add(finger);
        return finger;
    }

    private static Vector2 FromTop(Vector2 pixel) => new(pixel.X, Screen.Height - pixel.Y);

    private sealed class Finger(int number)
    {
        internal readonly int Number = number;
        internal Vector2 Began, Last;
        internal Button? On;
        internal ScrollView? Scrolls;
        internal bool Drags, Down;
    }
}
