using System.Numerics;

namespace Engine;

/// <summary>
/// Keyboard navigation on panels. A cursor, drawn as a hand, marks the button that Enter and Space tap, and the arrow keys move it to other
/// buttons. The first key press only shows it, unless a hint already shows what to tap or the button covers most of the panel.
/// On a new dialog it starts at the hint, if there is one, or else on the largest button, which leads on.
/// Its button is stored for each dialog: the cursor is back there when a dialog on top has been closed, and moves to the nearest button if its own
/// disappears. Only the topmost panel with a <see cref="Canvas.CursorPicture"/> reacts to the keys. A touch hides the cursor.
/// </summary>
internal static class KeyboardNavigation
{
    private const float CursorSize = 40;
    private const float SwayDistance = 2.5f;

    // Keys are ignored for this time after the cursor has moved by itself. Otherwise a player who is still jumping when a dialog opens, or who presses
    // twice, would tap a button by mistake.
    private const double PauseAfterMove = 0.25;

    // The cursor must have been visible for this time before a key taps.
    private const double MinVisibleSeconds = 0.15;

    // The position of the fingertip in the picture, in fractions from its upper left corner.
    private static readonly Vector2 fingertip = new(0.34f, 0.14f);

    // Where the cursor points, in fractions of the button. It must not cover the label, which is in the middle of wide buttons and at the lower edge
    // of others.
    private static readonly Vector2 besideLabelPosition = new(0.93f, 0.25f), aboveLabelPosition = new(0.74f, 0.84f);
    private const float WideButtonAspect = 1.3f;

    // The button under the cursor on each open dialog, and its position in screen pixels. The button has another position after the window has
    // changed its shape, and the position finds the nearest button if this one has disappeared.
    private static readonly Dictionary<SceneObject, (Button Button, Vector2 Position)> cursorPositions = [];

    private static SceneObject? currentDialog;
    private static Button? current;
    private static bool usesKeys;

    // When keys may tap the button under the cursor or move the cursor.
    private static double ignoresKeysUntil;

    /// <summary>Whether the player uses the keys. True until the next touch.</summary>
    internal static bool IsInUse => usesKeys;

    internal static QuadList QuadList { get; } = new();

    /// <summary>Whether the cursor is visible.</summary>
    internal static bool IsCursorVisible => CursorPicture is not null;

    private static Picture? CursorPicture => current is not null && FindCanvasWithCursor() is { CursorPicture: { } hand } canvas && IsReachable(current, canvas) && !CoversPanel(current, canvas) ? hand : null;

    // A button that covers most of the panel ("tap anywhere") needs no cursor.
    private static bool CoversPanel(Button button, Canvas canvas) => button.Picture is null && button.Size.Y > canvas.Size.Y / 2;

    /// <summary>Handles this frame's keys: shows the cursor, moves it, or taps the button under it.</summary>
    internal static void Update()
    {
        if (Input.Touches.Count > 0) Reset();
        Vector2 direction = new(GetPressedValue(Key.Right) - GetPressedValue(Key.Left), GetPressedValue(Key.Up) - GetPressedValue(Key.Down));
        if (InputField.Focused is { } field)
        {
            if (direction.Y == 0 || Input.TypedText.Length > 0) return; // the digits of the number pad are arrow keys too
            field.EndInput();
        }
        bool isTap = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space), wasVisible = usesKeys;
        usesKeys |= isTap || direction != Vector2.Zero || Input.WasPressed(Key.Back);
        if (!usesKeys) return;

        Canvas? canvas = FindCanvasWithCursor();
        if (FindDialog(canvas) is var top && top != currentDialog) (currentDialog, current, ignoresKeysUntil) = (top, null, wasVisible ? Clock.RealTime + PauseAfterMove : 0);
        if (canvas is null) return;

        UpdateCurrentButton(canvas, byArrow: direction != Vector2.Zero);
        if (current is null || Clock.RealTime < ignoresKeysUntil || isTap && !(wasVisible || FindHint() is not (null or Button) || CoversPanel(current, canvas)))
        {
            if (isTap) Log.Debug("a key taps nothing before he has seen where its hand lies");
            return;
        }
        if (isTap) TapDispatcher.Tap(current);
        else if (wasVisible && direction.X != 0 && current.OnArrowKey is { } turn) turn((int)direction.X);
        else if (wasVisible && direction != Vector2.Zero)
        {
            Button? next = FindNextButton(canvas, direction, ahead: true);
            if (next is null && direction.Y != 0 && FindScrollableList(canvas)?.ScrollByWheel(direction.Y) == true) return;
            next ??= FindNextButton(canvas, direction, ahead: false);
            if (next is null) return;
            current = next;
            next.Object.FindInParents<ScrollView>()?.ScrollTo(next);
        }
    }

    /// <summary>Moves the cursor from a completed text field to the nearest button.</summary>
    internal static void MoveToNearestButton(InputField from)
    {
        if (FindCanvasWithCursor() is not { } canvas) return;
        (usesKeys, currentDialog, ignoresKeysUntil) = (true, FindDialog(canvas), Clock.RealTime + PauseAfterMove);
        current = GetReachableButtons(canvas, byArrow: false).Where(button => button != from).MinBy(button => Vector2.Distance(button.GetScreenPosition(), from.GetScreenPosition()));
    }

    private static void UpdateCurrentButton(Canvas canvas, bool byArrow)
    {
        if (current is null || !IsReachable(current, canvas))
        {
            if (current is not null) ignoresKeysUntil = Clock.RealTime + PauseAfterMove;
            bool known = cursorPositions.TryGetValue(currentDialog!, out var last);
            // Buttons that were hidden by a dialog are back one frame after it has closed.
            if (current is null && Clock.RealTime < ignoresKeysUntil - MinVisibleSeconds) return;
            current = !known ? FindStartButton(canvas, byArrow)
                : GetReachableButtons(canvas, byArrow).Contains(last.Button) ? last.Button : FindNearestButton(canvas, last.Position, byArrow);
            if (current is not null && ignoresKeysUntil > 0) ignoresKeysUntil = Math.Max(ignoresKeysUntil, Clock.RealTime + MinVisibleSeconds);
        }
        if (current is not null) cursorPositions[currentDialog!] = (current, current.GetScreenPosition());
    }

    internal static void Draw()
    {
        QuadList.Clear();
        if (CursorPicture is not { } hand) return;
        float sway = SwayDistance * (1 + MathF.Sin((float)(Clock.RealTime * 6 % MathF.Tau)));
        Widget face = FindFace(current!.Object) ?? current;
        Vector2 spot = face.GetScreenPosition(face.Size.X > WideButtonAspect * face.Size.Y ? besideLabelPosition : aboveLabelPosition);
        Vector2 point = new Vector2(spot.X, Screen.Height - spot.Y) + new Vector2(sway) * Canvas.PixelsPerUnit;
        Vector2 size = new(CursorSize * Canvas.PixelsPerUnit), corner = Vector2.Min(point - fingertip * size, new Vector2(Screen.Width + Screen.SideMargin, Screen.Height) - size);
        new QuadWriter(QuadList, Matrix3x2.Identity, 1, 1, ClipRectangle.None).DrawRectangle(hand, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    private static Widget? FindFace(SceneObject button)
    {
        for (int i = 0; i < button.Children.Count; i++)
        {
            SceneObject part = button.Children[i];
            if (part.IsVisible && (part.Get<Widget>() is { IsButtonFace: true } face ? face : FindFace(part)) is { } found) return found;
        }
        return null;
    }

    internal static void Reset()
    {
        (usesKeys, currentDialog, current) = (false, null, null);
        cursorPositions.Clear();
    }

    private static int GetPressedValue(Key key) => Input.WasPressed(key) ? 1 : 0;

    private static Canvas? FindCanvasWithCursor()
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
            if (Canvas.VisibleCanvases[i].CursorPicture is not null) return Canvas.VisibleCanvases[i];
        return null;
    }

    // Returns the topmost dialog if it belongs to the panel, otherwise the panel itself. Forgets the positions on closed dialogs.
    private static SceneObject? FindDialog(Canvas? canvas)
    {
        foreach (SceneObject known in cursorPositions.Keys)
            if (!known.IsVisible) cursorPositions.Remove(known);
        return canvas is not null && Dialogs.Topmost is { } top && top.IsWithin(canvas.Object) ? top : canvas?.Object;
    }

    // Finds the list that the arrow keys scroll if there is no button in their direction: one in front of the panel, one without buttons,
    // or the list that contains the selected button, so that the rest of it can be seen.
    private static ScrollView? FindScrollableList(Canvas canvas)
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
        {
            foreach (ScrollView list in Canvas.VisibleCanvases[i].Object.FindAllInChildren<ScrollView>())
            {
                bool scrolls = Canvas.VisibleCanvases[i] != canvas || !list.Object.FindAllInChildren<Button>().Any() || current!.Object.IsWithin(list.Object) && TapDispatcher.CanTap(current);
                if (scrolls && list is { IsLive: true, AcceptsInput: true, IsHorizontal: false } && IsUncovered(list)) return list;
            }
            if (Canvas.VisibleCanvases[i] == canvas) break;
        }
        return null;
    }

    private static Button? FindStartButton(Canvas canvas, bool byArrow) =>
        FindHint() is { } hint ? FindNearestButton(canvas, hint.GetScreenPosition(), byArrow) : GetReachableButtons(canvas, byArrow).MaxBy(static button => button.Size.X * button.Size.Y);

    // Finds the widget where the cursor starts: a hand that shows what to tap and that the cursor replaces, or a button with the same setting.
    private static Widget? FindHint() => currentDialog!.FindAllInChildren<Widget>().FirstOrDefault(static widget => widget.IsHint);

    private static Button? FindNearestButton(Canvas canvas, Vector2 place, bool byArrow) => GetReachableButtons(canvas, byArrow).MinBy(button => Vector2.Distance(button.GetScreenPosition(), place));

    private static IEnumerable<Button> GetReachableButtons(Canvas canvas, bool byArrow) =>
        canvas.Object.FindAllInChildren<Button>().Where(button => (byArrow || !button.NeedsArrowKey) && IsReachable(button, canvas) && TapDispatcher.CanTap(button));

    // Finds the button that lies best in the given direction. With `ahead`, those too far to the side are left out.
    private static Button? FindNextButton(Canvas canvas, Vector2 direction, bool ahead)
    {
        Button? best = null;
        float shortest = float.MaxValue;
        ScrollView? within = current!.Object.FindInParents<ScrollView>();
        // In a list, left and right only lead to buttons of about the same row. Buttons far above are reached with the upward key.
        float widest = within is not null && direction.X != 0 ? 1 : ahead ? 4 : float.PositiveInfinity;
        foreach (Button button in canvas.Object.FindAllInChildren<Button>())
        {
            Vector2 distance = button.GetScreenPosition() - current.GetScreenPosition();
            float along = Vector2.Dot(distance, direction), aside = MathF.Abs(distance.X * direction.Y - distance.Y * direction.X);
            // Below and above a wide button, everything within its width counts as straight ahead. In a list the next row comes first.
            bool onTheWay = direction.Y != 0 && within is null && 2 * aside < WidthOnScreen(current) + WidthOnScreen(button);
            float length = along + (onTheWay ? aside / 2 : 3 * aside);
            if (direction.X != 0 && button.OnArrowKey is not null) continue; // the cursor couldn't leave it, because there left and right change a value
            if (button == current || along <= 1 || aside > widest * along || length >= shortest || !IsReachable(button, canvas)) continue;
            // From outside of a list, only its visible rows can be reached.
            if (button.Object.FindInParents<ScrollView>() is { } list && list != within && !TapDispatcher.CanTap(button)) continue;
            (best, shortest) = (button, length);
        }
        return best;

        static float WidthOnScreen(Button button) => button.GetScreenPosition(Vector2.One).X - button.GetScreenPosition(Vector2.Zero).X;
    }

    // A row outside of the visible part of its list counts too, because the list scrolls to it.
    private static bool IsReachable(Button button, Canvas canvas) =>
        button is { IsRemoved: false, IsLive: true, AcceptsTaps: true } && button.Object.FindInParents<Canvas>() == canvas
        && (TapDispatcher.CanTap(button) || button.Object.FindInParents<ScrollView>() is { } list && IsUncovered(list));

    // Whether no dialog covers the list.
    private static bool IsUncovered(ScrollView list) => TapDispatcher.GetWidgetAt(list.GetScreenPosition()) is { } hit && hit.Object.IsWithin(list.Object);
}
