using System.Numerics;

namespace Engine;

/// <summary>
/// Dispatches touches to the topmost widgets under them. A tap must begin and end on the same button, without scrolling. If several fingers press
/// buttons, only the first one that is released taps.
/// </summary>
public static class TapDispatcher
{
    // A finger only scrolls after it has moved this far, in canvas units, because it is never quite still.
    private const float MinDragDistanceInUnits = 6;

    // A touch that moves further than this, in canvas units, counts as a swipe. It never taps a button that costs something, because the player wants
    // to scroll or to change the lane.
    private const float MinSwipeDistanceInUnits = 30;

    private static readonly List<Finger> fingers = [];
    private static readonly List<Button> animatedButtons = [];
    private static Button? highlightedButton;

    /// <summary>
    /// The button that was last touched or tapped, or null if the last touch hit none. Not read by the game itself, but by tests and programs that use
    /// the old names (given/).
    /// </summary>
    public static SceneObject? LastTouchedButton { get; private set; }

    /// <summary>Whether the player last used keys, not a finger.</summary>
    public static bool IsKeyboardInUse => KeyboardNavigation.IsKeyboardInUse;

    /// <summary>The seconds since the player last pressed anything.</summary>
    public static double SecondsSinceLastPress => PressDebouncer.SecondsSinceLastPress;

    /// <summary>Whether a tap on the centre of the button would reach it: the centre is on the screen, and nothing covers it.</summary>
    public static bool CanTap(Button button)
    {
        Vector2 position = button.GetScreenPosition();
        return Screen.ClampToWindow(position) == position && GetTapTargetAt(position) == button;
    }

    /// <summary>Handles this frame's touches, keys, mouse wheel and typed letters.</summary>
    internal static void HandleInput()
    {
        if (HasNewTouch()) Dialogs.FinishClosing();
        PressDebouncer.RecordPresses();
        HandleTouches();
        KeyboardNavigation.HandleKeys();
        if (Input.MouseWheel is { Notches: not 0 } wheel
            && GetTapTargetAt(wheel.MousePosition)?.Object.FindInParents<ScrollView>() is { AcceptsInput: true } list)
            list.TryScrollByWheel(wheel.Notches);
        InputField.HandleTypedText();
        Dialogs.HandleBackKey();
        UpdateHighlightedButton();
        for (int i = animatedButtons.Count - 1; i >= 0; i--)
            if (animatedButtons[i].IsRemoved || animatedButtons[i].TryFinishAnimations()) animatedButtons.RemoveAt(i);
    }

    /// <summary>
    /// Handles this frame's touches. While a <see cref="FullScreenCover"/> is shown, they only reach the buttons that it draws with the <see cref="Gui"/>.
    /// </summary>
    internal static void HandleTouches()
    {
        for (int i = 0; i < Input.Touches.Count; i++) HandleTouch(Input.Touches[i]);
    }

    private static bool HasNewTouch()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase == TouchPhase.Began) return true;
        return false;
    }

    private static void UpdateHighlightedButton()
    {
        Button? button = Input.MousePosition is { } position ? GetTapTargetAt(position) as Button : KeyboardNavigation.ButtonAtCursor;
        if (button == highlightedButton) return;
        if (highlightedButton is not null) highlightedButton.IsHighlighted = false;
        highlightedButton = button;
        if (button is null) return;
        button.IsHighlighted = true;
        if (!animatedButtons.Contains(button)) animatedButtons.Add(button);
    }

    /// <summary>
    /// Ends all touches without a tap. Must be called before something covers the panels, because they then don't receive the end of a touch.
    /// </summary>
    internal static void ReleaseAllFingers()
    {
        foreach (Finger finger in fingers) ReleaseFinger(finger);
        fingers.Clear(); // otherwise a touch that ends in this frame would be handled again, and could tap a button of the full-screen cover
    }

    internal static void ResetTouchesAndKeys()
    {
        fingers.Clear();
        animatedButtons.Clear();
        highlightedButton = null;
        LastTouchedButton = null;
        PressDebouncer.ForgetPresses();
        InputField.ClearFocus();
        KeyboardNavigation.HideCursorAndClearSelections();
    }

    /// <summary>Taps a button, unless it ignores presses at the moment. Used for fingers and keys.</summary>
    internal static void Tap(Button button, bool isSwipe = false)
    {
        LastTouchedButton = button.Object;
        if (!button.AcceptsPress(isSwipe)) return;
        PressDebouncer.RecordEffectivePress(button);
        button.Tap();
    }

    /// <summary>Returns the topmost widget that catches taps at a point of the screen, in pixels from the bottom left.</summary>
    internal static Widget? GetTapTargetAt(Vector2 pixelPosition)
    {
        if (FullScreenCover.IsShown) return null;
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
            if (Canvas.VisibleCanvases[i].GetTapTargetAt(pixelPosition) is { } hit) return hit;
        return null;
    }

    /// <summary>Whether a tap in the rectangle has ended in this frame. The rectangle is in screen pixels from the upper left corner.</summary>
    internal static bool WasAreaTapped(Rect area)
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Ended } touch && area.Contains(MeasureFromUpperLeftCorner(touch.Position))
                && FindFinger(touch.FingerId) is { } finger && area.Contains(MeasureFromUpperLeftCorner(finger.StartPosition))) return true;
        return false;
    }

    /// <summary>Whether a finger is pressing the rectangle, in which the touch must also have begun.</summary>
    internal static bool IsAreaPressed(Rect area)
    {
        foreach (Finger finger in fingers)
            if (finger.IsDown && area.Contains(MeasureFromUpperLeftCorner(finger.StartPosition))
                && area.Contains(MeasureFromUpperLeftCorner(finger.LastPosition))) return true;
        return false;
    }

    private static void HandleTouch(Touch touch)
    {
        Finger finger = FindFinger(touch.FingerId) ?? AddFinger(touch.FingerId);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                BeginTouch(finger, touch.Position);
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                MoveTouch(finger, touch.Position);
                break;
            case TouchPhase.Ended:
                MoveTouch(finger, touch.Position);
                bool isSwipe = Vector2.Distance(touch.Position, finger.StartPosition) > MinSwipeDistanceInUnits * Canvas.PixelsPerUnit;
                Button? tappedButton = finger.Button is { IsLive: true } pressedButton && GetTapTargetAt(touch.Position) == pressedButton ? pressedButton : null;
                ReleaseFinger(finger);
                if (tappedButton is null) break;
                foreach (Finger otherFinger in fingers) ReleaseButton(otherFinger);
                Tap(tappedButton, isSwipe);
                break;
            default:
                ReleaseFinger(finger);
                break;
        }
    }

    private static void BeginTouch(Finger finger, Vector2 position)
    {
        ReleaseFinger(finger);
        finger.StartPosition = finger.LastPosition = position;
        finger.IsDown = true;
        Widget? widget = GetTapTargetAt(position);
        finger.Button = widget as Button;
        LastTouchedButton = finger.Button?.Object;
        if (InputField.Focused is { } focusedField && focusedField != widget) focusedField.EndInput();
        if (widget is not (null or Button)) Log.Debug($"a finger touches {widget.Object.Path}, which is not a button");
        if (finger.Button is { } button)
        {
            button.IsPressed = true;
            if (!animatedButtons.Contains(button)) animatedButtons.Add(button);
        }
        finger.ScrollView = widget?.Object.FindInParents<ScrollView>() is { AcceptsInput: true } scrollView ? scrollView : null;
        finger.ScrollView?.StopGliding();
    }

    private static void MoveTouch(Finger finger, Vector2 position)
    {
        Vector2 movement = (position - finger.LastPosition) / Canvas.PixelsPerUnit;
        finger.LastPosition = position;
        if (finger.ScrollView is not { IsLive: true } scrollView) return;
        if (!finger.IsDragging)
        {
            if (MathF.Abs(scrollView.GetDistanceInScrollDirection(position - finger.StartPosition)) < MinDragDistanceInUnits * Canvas.PixelsPerUnit)
                return;
            finger.IsDragging = true;
            ReleaseButton(finger);
        }
        scrollView.DragContent(scrollView.GetDistanceInScrollDirection(movement));
    }

    private static void ReleaseFinger(Finger finger)
    {
        ReleaseButton(finger);
        finger.ScrollView?.StartGliding();
        finger.ScrollView = null;
        finger.IsDragging = false;
        finger.IsDown = false;
    }

    private static void ReleaseButton(Finger finger)
    {
        if (finger.Button is { } button) button.IsPressed = false;
        finger.Button = null;
    }

    private static Finger? FindFinger(int touchId)
    {
        foreach (Finger finger in fingers)
            if (finger.TouchId == touchId) return finger;
        return null;
    }

    private static Finger AddFinger(int touchId)
    {
        var finger = new Finger(touchId);
        fingers.Add(finger);
        return finger;
    }

    private static Vector2 MeasureFromUpperLeftCorner(Vector2 pixelPosition) => new(pixelPosition.X, Screen.Height - pixelPosition.Y);

    private sealed class Finger(int touchId)
    {
        internal readonly int TouchId = touchId;
        internal Vector2 StartPosition, LastPosition;
        internal Button? Button;
        internal ScrollView? ScrollView;
        internal bool IsDragging, IsDown;
    }
}
