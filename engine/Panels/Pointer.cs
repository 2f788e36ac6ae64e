using System.Numerics;

namespace Engine;

/// <summary>
/// Keyboard navigation, panels without a mouse: a hand lies on the button that Enter and Space tap, and arrows lead it to others. The first key
/// only shows it. On each card it begins on the largest button, the way on, or where a hint is, and then stays: whoever shuts what
/// lay over the card finds it where it was, and when its button goes away it lies on the nearest one.
/// Only the topmost panel answers that has a <see cref="Canvas.Pointer"/>. Whoever uses a finger sees no hand.
/// </summary>
internal static class Pointer
{
    private const float Size = 40;
    private const float Sway = 2.5f;

    // Whoever still jumps as a card comes up, or presses twice, doesn't mean what the hand has come to meanwhile.
    private const double LooksFor = 0.25;

    // So long he must have seen the hand before a key taps.
    private const double SeenFor = 0.15;

    // Where the fingertip lies in the picture, in fractions from its upper left.
    private static readonly Vector2 tip = new(0.34f, 0.14f);

    // The label stays readable. It stands in the middle of wide buttons, and at the lower edge of others.
    private static readonly Vector2 besideLabel = new(0.93f, 0.25f), aboveLabel = new(0.74f, 0.84f);
    private const float Wide = 1.3f;

    // Where it lies on each card that is up, in pixels of the screen.
    private static readonly Dictionary<SceneObject, Vector2> places = [];

    private static SceneObject? card;
    private static Button? at;
    private static bool plays;

    // When keys may tap what it lies on, or lead it away.
    private static double tapsFrom;

    /// <summary>Keys play, until the next touch.</summary>
    internal static bool Plays => plays;

    internal static Sheet Sheet { get; } = new();

    /// <summary>Its hand is on the screen.</summary>
    internal static bool Points => Hand is not null;

    private static Picture? Hand => at is not null && Ground() is { Pointer: { } hand } ground && Reachable(at, ground) && !IsEverywhere(at, ground) ? hand : null;

    // A tap anywhere needs no hand.
    private static bool IsEverywhere(Button button, Canvas ground) => button.Picture is null && button.Size.Y > ground.Size.Y / 2;

    internal static void Walk()
    {
        if (Input.Touches.Count > 0) Fresh();
        Vector2 way = new(Bit(Key.Right) - Bit(Key.Left), Bit(Key.Up) - Bit(Key.Down));
        if (InputField.Writing is { } field)
        {
            if (way.Y == 0 || Input.Letters.Length > 0) return; // the digits at the right of the keyboard are arrows too
            field.EndWriting();
        }
        bool taps = Input.Pressed(Key.Enter) || Input.Pressed(Key.Space), wasThere = plays;
        plays |= taps || way != Vector2.Zero || Input.Pressed(Key.Back);
        if (!plays) return;

        Canvas? ground = Ground();
        if (Card(ground) is var top && top != card) (card, at, tapsFrom) = (top, null, wasThere ? Clock.Running + LooksFor : 0);
        if (ground is null) return;

        StayOnSomething(ground);
        if (at is null || Clock.Running < tapsFrom || taps && !(wasThere || Hint() is not (null or Button) || IsEverywhere(at, ground)))
        {
            if (taps) Log.ForTools("a key taps nothing before he has seen where its hand lies");
            return;
        }
        if (taps) Taps.Tap(at);
        else if (wasThere && way.X != 0 && at.Sideways is { } turn) turn((int)way.X);
        else if (wasThere && way != Vector2.Zero)
        {
            Button? next = Next(ground, way, ahead: true);
            if (next is null && way.Y != 0 && Page(ground)?.Roll(way.Y) == true) return;
            next ??= Next(ground, way, ahead: false);
            if (next is null) return;
            at = next;
            next.Object.GetAbove<ScrollView>()?.Reveal(next);
        }
    }

    /// <summary>A field has its words: the hand goes to the button beside it.</summary>
    internal static void LeadOn(InputField from)
    {
        if (Ground() is not { } ground) return;
        (plays, card, tapsFrom) = (true, Card(ground), Clock.Running + LooksFor);
        at = Seen(ground).Where(button => button != from).MinBy(button => Vector2.Distance(button.OnScreen(), from.OnScreen()));
    }

    private static void StayOnSomething(Canvas ground)
    {
        if (at is null || !Reachable(at, ground))
        {
            if (at is not null) tapsFrom = Clock.Running + LooksFor;
            bool known = places.TryGetValue(card!, out Vector2 place);
            if (at is null && Clock.Running < tapsFrom - SeenFor) return; // buttons that a card had hidden come back a frame after it has gone
            at = known ? Nearest(ground, place) : WayOn(ground);
            if (at is not null && tapsFrom > 0) tapsFrom = Math.Max(tapsFrom, Clock.Running + SeenFor);
        }
        if (at is not null) places[card!] = at.OnScreen();
    }

    internal static void Draw()
    {
        Sheet.Clear();
        if (Hand is not { } hand) return;
        float sway = Sway * (1 + MathF.Sin((float)(Clock.Running * 6 % MathF.Tau)));
        Widget face = Face(at!.Object) ?? at;
        Vector2 spot = face.OnScreen(face.Size.X > Wide * face.Size.Y ? besideLabel : aboveLabel);
        Vector2 point = new Vector2(spot.X, Screen.Height - spot.Y) + new Vector2(sway) * Canvas.Scale;
        Vector2 size = new(Size * Canvas.Scale), corner = Vector2.Min(point - tip * size, new Vector2(Screen.Width + Screen.Beside, Screen.Height) - size);
        new Brush(Sheet, Matrix3x2.Identity, 1, 1, Clip.None).Paint(hand, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    private static Widget? Face(SceneObject button)
    {
        for (int i = 0; i < button.Children.Count; i++)
        {
            SceneObject part = button.Children[i];
            if (part.Visible && (part.Get<Widget>() is { IsFace: true } face ? face : Face(part)) is { } found) return found;
        }
        return null;
    }

    internal static void Fresh()
    {
        (plays, card, at) = (false, null, null);
        places.Clear();
    }

    private static int Bit(Key key) => Input.Pressed(key) ? 1 : 0;

    private static Canvas? Ground()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].Pointer is not null) return Canvas.All[i];
        return null;
    }

    // The top card, where the keys are its panel's. What has been shut is forgotten.
    private static SceneObject? Card(Canvas? ground)
    {
        foreach (SceneObject known in places.Keys)
            if (!known.Visible) places.Remove(known);
        return ground is not null && Cards.Top is { } top && top.Within(ground.Object) ? top : ground?.Object;
    }

    // What the arrows turn where no button lies their way: a page over the panel, or a list without buttons.
    private static ScrollView? Page(Canvas ground)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
        {
            foreach (ScrollView list in Canvas.All[i].Object.AllBelow<ScrollView>())
                if (list is { Live: true, Usable: true, Sideways: false } && Open(list) && (Canvas.All[i] != ground || !list.Object.AllBelow<Button>().Any())) return list;
            if (Canvas.All[i] == ground) break;
        }
        return null;
    }

    private static Button? WayOn(Canvas ground) =>
        Hint() is { } hint ? Nearest(ground, hint.OnScreen()) : Seen(ground).MaxBy(static button => button.Size.X * button.Size.Y);

    // The hand that it takes over from, or the button on which it begins.
    private static Widget? Hint() => card!.AllBelow<Widget>().FirstOrDefault(static widget => widget.Hints);

    private static Button? Nearest(Canvas ground, Vector2 place) => Seen(ground).MinBy(button => Vector2.Distance(button.OnScreen(), place));

    private static IEnumerable<Button> Seen(Canvas ground) => ground.Object.AllBelow<Button>().Where(button => Reachable(button, ground) && Taps.Reaches(button));

    // The one that lies best on the way, or else beside it.
    private static Button? Next(Canvas ground, Vector2 way, bool ahead)
    {
        Button? best = null;
        float shortest = float.MaxValue;
        ScrollView? within = at!.Object.GetAbove<ScrollView>();
        // Beside a row of a list there may be nothing: it stays there, and what lies far above is reached by going up.
        float widest = within is not null && way.X != 0 ? 1 : ahead ? 4 : float.PositiveInfinity;
        foreach (Button button in ground.Object.AllBelow<Button>())
        {
            Vector2 distance = button.OnScreen() - at.OnScreen();
            float along = Vector2.Dot(distance, way), aside = MathF.Abs(distance.X * way.Y - distance.Y * way.X);
            // What lies below or above any part of a wide button lies on its way. In a list the next row comes first.
            bool onTheWay = way.Y != 0 && within is null && 2 * aside < WidthOnScreen(at) + WidthOnScreen(button);
            float length = along + (onTheWay ? aside / 2 : 3 * aside);
            if (way.X != 0 && button.Sideways is not null) continue; // it would hold the hand there: left and right turn something
            if (button == at || along <= 1 || aside > widest * along || length >= shortest || !Reachable(button, ground)) continue;
            // Only what is seen of a list lies on the way into it.
            if (button.Object.GetAbove<ScrollView>() is { } list && list != within && !Taps.Reaches(button)) continue;
            (best, shortest) = (button, length);
        }
        return best;

        static float WidthOnScreen(Button button) => button.OnScreen(Vector2.One).X - button.OnScreen(Vector2.Zero).X;
    }

    // A row of a list may lie outside its window: the list brings it in.
    private static bool Reachable(Button button, Canvas ground) =>
        button is { Gone: false, Live: true, Usable: true } && button.Object.GetAbove<Canvas>() == ground
        && (Taps.Reaches(button) || button.Object.GetAbove<ScrollView>() is { } list && Open(list));

    // No card lies over it.
    private static bool Open(ScrollView list) => Taps.WidgetAt(list.OnScreen()) is { } hit && hit.Object.Within(list.Object);
}
