using System.Numerics;

namespace Engine;

/// <summary>
/// Dispatches the touches of this frame to the widgets under them, beginning with the topmost panel. A tap has to begin and end on the same
/// widget, and a finger that drags a scroll view taps nothing. If several buttons are held at once, only the first one released is tapped.
/// </summary>
public static class TapDispatcher
{
    // In units of the canvas. Shorter movements don't scroll, because a finger is never quite still.
    private const float DragBegins = 6;

    // In units of the canvas. A touch that moves further is a swipe. It never pays for anything, because the player wants to scroll or to dodge.
    private const float SwipeBegins = 30;

    private static readonly List<Finger> fingers = [];
    private static readonly List<Button> animated = [];

    /// <summary>
    /// The button that was last touched or tapped, or null if the last touch hit none. A handler that all rows of a list share finds its row by it.
    /// </summary>
    public static SceneObject? LastButton { get; private set; }

    /// <summary>Whether the player last used keys, not a finger.</summary>
    public static bool UsesKeys => KeyboardNavigation.IsInUse;

    /// <summary>The seconds since the player last pressed anything.</summary>
    public static double SecondsSinceLastPress => PressDebouncer.SecondsSinceLastPress;

    /// <summary>Whether a tap on the centre of the button would reach it: the centre is on the screen, and nothing covers it.</summary>
    public static bool CanTap(Button button)
    {
        Vector2 position = button.GetScreenPosition();
        return Screen.ClampToWindow(position) == position && WidgetAt(position) == button;
    }

    /// <summary>Handles this frame's touches, keys, mouse wheel and typed letters.</summary>
    internal static void Update()
    {
        PressDebouncer.RecordPresses();
        for (int i = 0; i < Input.Touches.Count; i++) Follow(Input.Touches[i]);
        KeyboardNavigation.Update();
        if (Input.Wheel is { Notches: not 0 } wheel && WidgetAt(wheel.At)?.Object.FindInParents<ScrollView>() is { AcceptsInput: true } list) list.ScrollByWheel(wheel.Notches);
        InputField.HandleLetters();
        Dialogs.HandleBackKey();
        for (int i = animated.Count - 1; i >= 0; i--)
            if (animated[i].IsRemoved || animated[i].Animate()) animated.RemoveAt(i);
    }

    /// <summary>Releases all fingers. Needed before something covers the panels, because they don't receive the end of a touch then.</summary>
    internal static void ReleaseAll()
    {
        foreach (Finger finger in fingers) ReleaseAll(finger);
    }

    internal static void Reset()
    {
        fingers.Clear();
        animated.Clear();
        LastButton = null;
        PressDebouncer.Reset();
        InputField.Reset();
        KeyboardNavigation.Reset();
    }

    /// <summary>Taps a button by a finger or a key, unless it ignores presses now.</summary>
    internal static void Tap(Button button, bool swiped = false)
    {
        LastButton = button.Object;
        if (!button.AcceptsPress(swiped)) return;
        PressDebouncer.Count(button);
        button.Tap();
    }

    /// <summary>Returns the topmost widget that catches taps at a point of the screen, in pixels from the bottom left.</summary>
    internal static Widget? WidgetAt(Vector2 pixel)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].GetWidgetAt(pixel) is { } hit) return hit;
        return null;
    }

    /// <summary>Whether a touch that began in the rectangle has ended there in this frame. The rectangle is in pixels from the upper left.</summary>
    internal static bool HasTapped(Rect area)
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Ended } touch && area.Contains(FromTop(touch.Position))
                && Find(touch.Finger) is { } finger && area.Contains(FromTop(finger.Began))) return true;
        return false;
    }

    internal static bool IsPressing(Rect area)
    {
        foreach (Finger finger in fingers)
            if (finger.Down && area.Contains(FromTop(finger.Began)) && area.Contains(FromTop(finger.Last))) return true;
        return false;
    }

    private static void Follow(Touch touch)
    {
        Finger finger = Find(touch.Finger) ?? Add(touch.Finger);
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
                Button? tapped = finger.On is { IsLive: true } held && WidgetAt(touch.Position) == held ? held : null;
                ReleaseAll(finger);
                if (tapped is null) break;
                foreach (Finger other in fingers) Release(other);
                Tap(tapped, swiped);
                break;
            default:
                ReleaseAll(finger);
                break;
        }
    }

    private static void Begin(Finger finger, Vector2 position)
    {
        ReleaseAll(finger);
        (finger.Began, finger.Last, finger.Down) = (position, position, true);
        Widget? hit = WidgetAt(position);
        finger.On = hit as Button;
        LastButton = finger.On?.Object;
        if (InputField.Focused is { } writing && writing != hit) writing.EndInput();
        if (hit is not (null or Button)) Log.Debug($"a finger meets {hit.Object.Path}, which is no button");
        if (finger.On is { } button)
        {
            button.IsPressed = true;
            if (!animated.Contains(button)) animated.Add(button);
        }
        finger.Scrolls = hit?.Object.FindInParents<ScrollView>() is { AcceptsInput: true } view ? view : null;
        finger.Scrolls?.Grab();
    }

    private static void Drag(Finger finger, Vector2 position)
    {
        Vector2 movement = (position - finger.Last) / Canvas.Scale;
        finger.Last = position;
        if (finger.Scrolls is not { IsLive: true } view) return;
        if (!finger.Drags)
        {
            if (MathF.Abs(view.GetScrollDistance(position - finger.Began)) < DragBegins * Canvas.Scale) return;
            finger.Drags = true;
            Release(finger);
        }
        view.Drag(view.GetScrollDistance(movement));
    }

    private static void ReleaseAll(Finger finger)
    {
        Release(finger);
        finger.Scrolls?.Release();
        (finger.Scrolls, finger.Drags, finger.Down) = (null, false, false);
    }

    private static void Release(Finger finger)
    {
        if (finger.On is { } button) button.IsPressed = false;
        finger.On = null;
    }

    private static Finger? Find(int number)
    {
        foreach (Finger finger in fingers)
            if (finger.Number == number) return finger;
        return null;
    }

    private static Finger Add(int number)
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
