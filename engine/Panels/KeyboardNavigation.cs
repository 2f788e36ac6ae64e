using System.Numerics;

namespace Engine;

/// <summary>
/// Keyboard navigation on panels. A cursor, drawn as a hand, marks the button that Enter and Space tap, and the arrow keys move it to other
/// buttons. The first key press only shows it, unless a hint already shows what to tap or the button covers most of the panel.
/// On a new dialog it starts at the hint, if there is one, or else on the largest button, which leads on.
/// Its position is stored for each dialog: it is back there when a dialog on top has been closed, and moves to the nearest button if its own
/// disappears. Only the topmost panel with a <see cref="Canvas.CursorPicture"/> reacts to the keys. A touch hides the cursor.
/// </summary>
internal static class KeyboardNavigation
{
    private const float Size = 40;
    private const float Sway = 2.5f;

    // Keys are ignored for this time after the cursor has moved by itself. Otherwise a player who is still jumping when a dialog opens, or who presses
    // twice, would tap a button by mistake.
    private const double LooksFor = 0.25;

    // The cursor must have been visible for this time before a key taps.
    private const double SeenFor = 0.15;

    // The position of the fingertip in the picture, in fractions from its upper left corner.
    private static readonly Vector2 tip = new(0.34f, 0.14f);

    // Where the cursor points, in fractions of the button. It must not cover the label, which is in the middle of wide buttons and at the lower edge
    // of others.
    private static readonly Vector2 besideLabel = new(0.93f, 0.25f), aboveLabel = new(0.74f, 0.84f);
    private const float Wide = 1.3f;

    // The position of the cursor on each open dialog, in screen pixels.
    private static readonly Dictionary<SceneObject, Vector2> places = [];

    private static SceneObject? dialog;
    private static Button? current;
    private static bool usesKeys;

    // When keys may tap the button under the cursor or move the cursor.
    private static double tapsFrom;

    /// <summary>Whether the player uses the keys. True until the next touch.</summary>
    internal static bool IsInUse => usesKeys;

    internal static Sheet Sheet { get; } = new();

    /// <summary>Whether the cursor is visible.</summary>
    internal static bool Points => CursorPicture is not null;

    private static Picture? CursorPicture => current is not null && FindCanvas() is { CursorPicture: { } hand } canvas && Reachable(current, canvas) && !IsEverywhere(current, canvas) ? hand : null;

    // A button that covers most of the panel ("tap anywhere") needs no cursor.
    private static bool IsEverywhere(Button button, Canvas canvas) => button.Picture is null && button.Size.Y > canvas.Size.Y / 2;

    /// <summary>Handles this frame's keys: shows the cursor, moves it, or taps the button under it.</summary>
    internal static void Update()
    {
        if (Input.Touches.Count > 0) Reset();
        Vector2 direction = new(ToInt(Key.Right) - ToInt(Key.Left), ToInt(Key.Up) - ToInt(Key.Down));
        if (InputField.Focused is { } field)
        {
            if (direction.Y == 0 || Input.Letters.Length > 0) return; // the digits of the number pad are arrow keys too
            field.EndInput();
        }
        bool isTap = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space), wasVisible = usesKeys;
        usesKeys |= isTap || direction != Vector2.Zero || Input.WasPressed(Key.Back);
        if (!usesKeys) return;

        Canvas? canvas = FindCanvas();
        if (FindDialog(canvas) is var top && top != dialog) (dialog, current, tapsFrom) = (top, null, wasVisible ? Clock.Running + LooksFor : 0);
        if (canvas is null) return;

        EnsureButton(canvas, byArrow: direction != Vector2.Zero);
        if (current is null || Clock.Running < tapsFrom || isTap && !(wasVisible || FindHint() is not (null or Button) || IsEverywhere(current, canvas)))
        {
            if (isTap) Log.Debug("a key taps nothing before he has seen where its hand lies");
            return;
        }
        if (isTap) TapDispatcher.Tap(current);
        else if (wasVisible && direction.X != 0 && current.OnArrowKey is { } turn) turn((int)direction.X);
        else if (wasVisible && direction != Vector2.Zero)
        {
            Button? next = FindNext(canvas, direction, ahead: true);
            if (next is null && direction.Y != 0 && FindList(canvas)?.ScrollByWheel(direction.Y) == true) return;
            next ??= FindNext(canvas, direction, ahead: false);
            if (next is null) return;
            current = next;
            next.Object.FindInParents<ScrollView>()?.ScrollTo(next);
        }
    }

    /// <summary>Moves the cursor from a completed text field to the nearest button.</summary>
    internal static void MoveOnFrom(InputField from)
    {
        if (FindCanvas() is not { } canvas) return;
        (usesKeys, dialog, tapsFrom) = (true, FindDialog(canvas), Clock.Running + LooksFor);
        current = VisibleButtons(canvas, byArrow: false).Where(button => button != from).MinBy(button => Vector2.Distance(button.GetScreenPosition(), from.GetScreenPosition()));
    }

    private static void EnsureButton(Canvas canvas, bool byArrow)
    {
        if (current is null || !Reachable(current, canvas))
        {
            if (current is not null) tapsFrom = Clock.Running + LooksFor;
            bool known = places.TryGetValue(dialog!, out Vector2 place);
            // Buttons that were hidden by a dialog are back one frame after it has closed.
            if (current is null && Clock.Running < tapsFrom - SeenFor) return;
            current = known ? FindNearest(canvas, place, byArrow) : FindStart(canvas, byArrow);
            if (current is not null && tapsFrom > 0) tapsFrom = Math.Max(tapsFrom, Clock.Running + SeenFor);
        }
        if (current is not null) places[dialog!] = current.GetScreenPosition();
    }

    internal static void Draw()
    {
        Sheet.Clear();
        if (CursorPicture is not { } hand) return;
        float sway = Sway * (1 + MathF.Sin((float)(Clock.Running * 6 % MathF.Tau)));
        Widget face = FindFace(current!.Object) ?? current;
        Vector2 spot = face.GetScreenPosition(face.Size.X > Wide * face.Size.Y ? besideLabel : aboveLabel);
        Vector2 point = new Vector2(spot.X, Screen.Height - spot.Y) + new Vector2(sway) * Canvas.Scale;
        Vector2 size = new(Size * Canvas.Scale), corner = Vector2.Min(point - tip * size, new Vector2(Screen.Width + Screen.SideMargin, Screen.Height) - size);
        new SheetWriter(Sheet, Matrix3x2.Identity, 1, 1, ClipRectangle.None).DrawRectangle(hand, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    private static Widget? FindFace(SceneObject button)
    {
        for (int i = 0; i < button.Children.Count; i++)
        {
            SceneObject part = button.Children[i];
            if (part.IsVisible && (part.Get<Widget>() is { IsFace: true } face ? face : FindFace(part)) is { } found) return found;
        }
        return null;
    }

    internal static void Reset()
    {
        (usesKeys, dialog, current) = (false, null, null);
        places.Clear();
    }

    private static int ToInt(Key key) => Input.WasPressed(key) ? 1 : 0;

    private static Canvas? FindCanvas()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].CursorPicture is not null) return Canvas.All[i];
        return null;
    }

    // Returns the topmost dialog if it belongs to the panel, otherwise the panel itself. Forgets the positions on closed dialogs.
    private static SceneObject? FindDialog(Canvas? canvas)
    {
        foreach (SceneObject known in places.Keys)
            if (!known.IsVisible) places.Remove(known);
        return canvas is not null && Dialogs.Top is { } top && top.IsWithin(canvas.Object) ? top : canvas?.Object;
    }

    // Finds the list that the arrow keys scroll if there is no button in their direction: one in front of the panel, one without buttons,
    // or the list that contains the selected button, so that the rest of it can be seen.
    private static ScrollView? FindList(Canvas canvas)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
        {
            foreach (ScrollView list in Canvas.All[i].Object.FindAllInChildren<ScrollView>())
            {
                bool scrolls = Canvas.All[i] != canvas || !list.Object.FindAllInChildren<Button>().Any() || current!.Object.IsWithin(list.Object) && TapDispatcher.CanTap(current);
                if (scrolls && list is { IsLive: true, AcceptsInput: true, IsHorizontal: false } && Open(list)) return list;
            }
            if (Canvas.All[i] == canvas) break;
        }
        return null;
    }

    private static Button? FindStart(Canvas canvas, bool byArrow) =>
        FindHint() is { } hint ? FindNearest(canvas, hint.GetScreenPosition(), byArrow) : VisibleButtons(canvas, byArrow).MaxBy(static button => button.Size.X * button.Size.Y);

    // Finds the widget where the cursor starts: a hand that shows what to tap and that the cursor replaces, or a button with the same setting.
    private static Widget? FindHint() => dialog!.FindAllInChildren<Widget>().FirstOrDefault(static widget => widget.IsHint);

    private static Button? FindNearest(Canvas canvas, Vector2 place, bool byArrow) => VisibleButtons(canvas, byArrow).MinBy(button => Vector2.Distance(button.GetScreenPosition(), place));

    private static IEnumerable<Button> VisibleButtons(Canvas canvas, bool byArrow) =>
        canvas.Object.FindAllInChildren<Button>().Where(button => (byArrow || !button.Deliberate) && Reachable(button, canvas) && TapDispatcher.CanTap(button));

    // Finds the button that lies best in the given direction. With `ahead`, those too far to the side are left out.
    private static Button? FindNext(Canvas canvas, Vector2 direction, bool ahead)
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
            if (button == current || along <= 1 || aside > widest * along || length >= shortest || !Reachable(button, canvas)) continue;
            // From outside of a list, only its visible rows can be reached.
            if (button.Object.FindInParents<ScrollView>() is { } list && list != within && !TapDispatcher.CanTap(button)) continue;
            (best, shortest) = (button, length);
        }
        return best;

        static float WidthOnScreen(Button button) => button.GetScreenPosition(Vector2.One).X - button.GetScreenPosition(Vector2.Zero).X;
    }

    // A row outside of the visible part of its list counts too, because the list scrolls to it.
    private static bool Reachable(Button button, Canvas canvas) =>
        button is { IsRemoved: false, IsLive: true, AcceptsTaps: true } && button.Object.FindInParents<Canvas>() == canvas
        && (TapDispatcher.CanTap(button) || button.Object.FindInParents<ScrollView>() is { } list && Open(list));

    // Whether no dialog covers the list.
    private static bool Open(ScrollView list) => TapDispatcher.WidgetAt(list.GetScreenPosition()) is { } hit && hit.Object.IsWithin(list.Object);
}
