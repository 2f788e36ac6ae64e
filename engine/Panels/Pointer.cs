using System.Numerics;

namespace Engine;

/// <summary>
/// Plays panels without a mouse: the arrows walk from button to button, Enter taps, and a hand shows where one is.
/// Only the topmost panel answers that has a <see cref="Canvas.Pointer"/>; a finger on the screen sends the hand away.
/// </summary>
internal static class Pointer
{
    private const float Size = 40;
    private const float Sway = 2.5f;

    // Where the fingertip lies in the picture, in fractions from its upper left.
    private static readonly Vector2 tip = new(0.34f, 0.14f);

    // The label stays readable.
    private static readonly Vector2 besideLabel = new(0.84f, 0.42f);

    private static Button? at;

    internal static Sheet Sheet { get; } = new();

    internal static void Walk()
    {
        if (Input.Touches.Count > 0) at = null;
        if (InputField.Writing is not null) return;
        Vector2 way = new(Bit(Key.Right) - Bit(Key.Left), Bit(Key.Up) - Bit(Key.Down));
        bool taps = Input.Pressed(Key.Enter);
        if (way == Vector2.Zero && !taps || Ground() is not { } ground) return;

        if (at is null || !Reachable(at, ground)) at = Nearest(ground, new(0, Screen.Height), Vector2.Zero);
        else if (taps) Taps.Tap(at);
        else if (Nearest(ground, at.OnScreen(), way) is { } next)
        {
            at = next;
            next.Object.GetAbove<ScrollView>()?.Reveal(next);
        }
    }

    internal static void Draw()
    {
        Sheet.Clear();
        if (at is null || Ground() is not { Pointer: { } hand } ground || !Reachable(at, ground)) return;
        float sway = Sway * (1 + MathF.Sin((float)(Clock.Running * 6 % MathF.Tau)));
        Vector2 spot = at.OnScreen(besideLabel);
        Vector2 point = new Vector2(spot.X, Screen.Height - spot.Y) + new Vector2(sway) * Canvas.Scale;
        Vector2 size = new(Size * Canvas.Scale), corner = point - tip * size;
        new Brush(Sheet, Matrix3x2.Identity, 1, 1, Clip.None).Paint(hand, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    internal static void Fresh() => at = null;

    private static int Bit(Key key) => Input.Pressed(key) ? 1 : 0;

    private static Canvas? Ground()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i].Pointer is not null) return Canvas.All[i];
        return null;
    }

    // The one that lies best on the way; without a way, the one that lies nearest.
    private static Button? Nearest(Canvas ground, Vector2 from, Vector2 way)
    {
        Button? best = null;
        float shortest = float.MaxValue;
        foreach (Button button in ground.Object.AllBelow<Button>())
        {
            Vector2 distance = button.OnScreen() - from;
            float along = Vector2.Dot(distance, way), aside = MathF.Abs(distance.X * way.Y - distance.Y * way.X);
            float length = way == Vector2.Zero ? distance.Length() : along + 3 * aside;
            if (button == at || way != Vector2.Zero && along <= 1 || length >= shortest || !Reachable(button, ground)) continue;
            (best, shortest) = (button, length);
        }
        return best;
    }

    // A row of a list may lie outside its window: the list brings it in.
    private static bool Reachable(Button button, Canvas ground) =>
        button is { Gone: false, Live: true, Usable: true } && button.Object.GetAbove<Canvas>() == ground
        && (Taps.WidgetAt(button.OnScreen()) == button || button.Object.GetAbove<ScrollView>() is not null);
}
