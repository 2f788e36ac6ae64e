using System.Numerics;

namespace Engine;

/// <summary>
/// Keyboard navigation on panels. A cursor, drawn as a hand, marks the button that Enter and Space tap, and the arrow keys move it to other
/// buttons. The first key press only shows it. On a new dialog it starts at the hint, if there is one, or else on the largest button, which leads on.
/// Its position is stored for each dialog: it is back there when a dialog on top has been closed, and moves to the nearest button if its own
/// disappears. Only the topmost panel with a <see cref="Canvas.Pointer"/> reacts to the keys. A touch hides the cursor.
/// </summary>
internal static class Pointer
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
    internal static bool Plays => usesKeys;

    internal static Sheet Sheet { get; } = new();

    /// <summary>Whether the cursor is visible.</summary>
    internal static bool Points => CursorPicture is not null;

    private static Picture? CursorPicture => current is not null && FindCanvas() is { Pointer: { } hand } canvas && Reachable(current, canvas) && !IsEverywhere(current, canvas) ? hand : null;

    // A button that covers most of the panel ("tap anywhere") needs no cursor.
    private static bool IsEverywhere(Button button, Canvas canvas) => button.Picture is null && button.Size.Y > canvas.Size.Y / 2;

    /// <summary>Handles this frame's keys: shows the cursor, moves it, or taps the button under it.</summary>
    internal static void Walk()
    {
        if (Input.Touches.Count > 0) Fresh();
        Vector2 direction = new(ToInt(Key.Right) - ToInt(Key.Left), ToInt(Key.Up) - ToInt(Key.Down));
        if (InputField.Writing is { } field)
        {
            if (direction.Y == 0 || Input.Letters.Length > 0) return; // the digits of the number pad are arrow keys too
            field.EndWriting();
        }
        bool isTap = Input.Pressed(Key.Enter) || Input.Pressed(Key.Space), wasVisible = usesKeys;
        usesKeys |= isTap || direction != Vector2.Zero || Input.Pressed(Key.Back);
        if (!usesKeys) return;

        Canvas? canvas = FindCanvas();
        if (FindDialog(canvas) is var top && top != dialog) (dialog, current, tapsFrom) = (top, null, wasVisible ? Clock.Running + LooksFor : 0);
        if (canvas is null) return;

        EnsureButton(canvas, byArrow: direction != Vector2.Zero);
        if (current is null || Clock.Running < tapsFrom || isTap && !(wasVisible || FindHint() is not (null or Button) || IsEverywhere(current, canvas)))
        {
            if (isTap) Log.ForTools("a key taps nothing before he has seen where its hand lies");
            return;
        }
        if (isTap) Taps.Tap(current);
        else if (wasVisible && direction.X != 0 && current.Sideways is { } turn) turn((int)direction.X);
        else if (wasVisible && direction != Vector2.Zero)
        {
            Button? next = FindNext(canvas, direction, ahead: true);
            if (next is null && direction.Y != 0 && FindList(canvas)?.Roll(direction.Y) == true) return;
            next ??= FindNext(canvas, direction, ahead: false);
            if (next is null) return;
            current = next;
            next.Object.GetAbove<ScrollView>()?.Reveal(next);
        }
    }

    /// <summary>Moves the cursor from a completed text field to the nearest button.</summary>
    internal static void LeadOn(InputField from)
    {
        if (FindCanvas() is not { } canvas) return;
        (usesKeys, dialog, tapsFrom) = (true, FindDialog(canvas), Clock.Running + LooksFor);
        current = VisibleButtons(canvas, byArrow: false).Where(button => button != from).MinBy(button => Vector2.Distance(button.OnScreen(), from.OnScreen()));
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
        if (current is not null) places[dialog!] = current.OnScreen();
    }

    internal static void Draw()
    {
        Sheet.Clear();
        if (CursorPicture is not { } hand) return;
        float sway = Sway * (1 + MathF.Sin((float)(Clock.Running * 6 % MathF.Tau)));
        Widget face = FindFace(current!.Object) ?? current;
        Vector2 spot = face.OnScreen(face.Size.X > Wide * face.Size.Y ? besideLabel : aboveLabel);
        Vector2 point = new Vector2(spot.X, Screen.Height - spot.Y) + new Vector2(sway) * Canvas.Scale;
        Vector2 size = new(Size * Canvas.Scale), corner = Vector2.Min(point - tip * size, new Vector2(Screen.Width + Screen.Beside, Screen.Height) - size);
        new Brush(Sheet, Matrix3x2.Identity, 1, 1, Clip.None).Paint(hand, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    private static Widget? FindFace(SceneObject button)
    {
        for (int i = 0; i < button.Children.Count; i++)
        {
            SceneObject part = button.Children[i];
            if (part.Visible && (part.Get<Widget>() is { IsFace: true } face ? face : FindFace(part)) is { } found) return found;
        }
        return null;
    }

    internal static void Fresh()
    {
        (usesKeys, dialog, current) = (false, null, null);
        places.Clear();
    }

    private static int ToInt(Key key) => Input.Pressed(key) ? 1 : 0;

    private static Canvas? FindCanvas()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].Pointer is not null) return Canvas.All[i];
        return null;
    }

    // Returns the topmost dialog if it belongs to the panel, otherwise the panel itself. Forgets the positions on closed dialogs.
    private static SceneObject? FindDialog(Canvas? canvas)
    {
        foreach (SceneObject known in places.Keys)
            if (!known.Visible) places.Remove(known);
        return canvas is not null && Cards.Top is { } top && top.Within(canvas.Object) ? top : canvas?.Object;
    }

    // Finds the list that the arrow keys scroll if there is no button in their direction: one in front of the panel, one without buttons,
    // or the list that contains the selected button, so that the rest of it can be seen.
    private static ScrollView? FindList(Canvas canvas)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
        {
            foreach (ScrollView list in Canvas.All[i].Object.AllBelow<ScrollView>())
            {
                bool scrolls = Canvas.All[i] != canvas || !list.Object.AllBelow<Button>().Any() || current!.Object.Within(list.Object) && Taps.Reaches(current);
                if (scrolls && list is { Live: true, Usable: true, Sideways: false } && Open(list)) return list;
            }
            if (Canvas.All[i] == canvas) break;
        }
        return null;
    }

    private static Button? FindStart(Canvas canvas, bool byArrow) =>
        FindHint() is { } hint ? FindNearest(canvas, hint.OnScreen(), byArrow) : VisibleButtons(canvas, byArrow).MaxBy(static button => button.Size.X * button.Size.Y);

    // Finds the widget where the cursor starts: a hand that shows what to tap and that the cursor replaces, or a button with the same setting.
    private static Widget? FindHint() => dialog!.AllBelow<Widget>().FirstOrDefault(static widget => widget.Hints);

    private static Button? FindNearest(Canvas canvas, Vector2 place, bool byArrow) => VisibleButtons(canvas, byArrow).MinBy(button => Vector2.Distance(button.OnScreen(), place));

    private static IEnumerable<Button> VisibleButtons(Canvas canvas, bool byArrow) =>
        canvas.Object.AllBelow<Button>().Where(button => (byArrow || !button.Deliberate) && Reachable(button, canvas) && Taps.Reaches(button));

    // Finds the button that lies best in the given direction. With `ahead`, those too far to the side are left out.
    private static Button? FindNext(Canvas canvas, Vector2 direction, bool ahead)
    {
        Button? best = null;
        float shortest = float.MaxValue;
        ScrollView? within = current!.Object.GetAbove<ScrollView>();
        // In a list, left and right only lead to buttons of about the same row. Buttons far above are reached with the upward key.
        float widest = within is not null && direction.X != 0 ? 1 : ahead ? 4 : float.PositiveInfinity;
        foreach (Button button in canvas.Object.AllBelow<Button>())
        {
            Vector2 distance = button.OnScreen() - current.OnScreen();
            float along = Vector2.Dot(distance, direction), aside = MathF.Abs(distance.X * direction.Y - distance.Y * direction.X);
            // Below and above a wide button, everything within its width counts as straight ahead. In a list the next row comes first.
            bool onTheWay = direction.Y != 0 && within is null && 2 * aside < WidthOnScreen(current) + WidthOnScreen(button);
            float length = along + (onTheWay ? aside / 2 : 3 * aside);
            if (direction.X != 0 && button.Sideways is not null) continue; // the cursor couldn't leave it, because there left and right change a value
            if (button == current || along <= 1 || aside > widest * along || length >= shortest || !Reachable(button, canvas)) continue;
            // From outside of a list, only its visible rows can be reached.
            if (button.Object.GetAbove<ScrollView>() is { } list && list != within && !Taps.Reaches(button)) continue;
            (best, shortest) = (button, length);
        }
        return best;

        static float WidthOnScreen(Button button) => button.OnScreen(Vector2.One).X - button.OnScreen(Vector2.Zero).X;
    }

    // A row outside of the visible part of its list counts too, because the list scrolls to it.
    private static bool Reachable(Button button, Canvas canvas) =>
        button is { Gone: false, Live: true, Usable: true } && button.Object.GetAbove<Canvas>() == canvas
        && (Taps.Reaches(button) || button.Object.GetAbove<ScrollView>() is { } list && Open(list));

    // Whether no dialog covers the list.
    private static bool Open(ScrollView list) => Taps.WidgetAt(list.OnScreen()) is { } hit && hit.Object.Within(list.Object);
}
