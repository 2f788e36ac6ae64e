using System.Numerics;

namespace Engine;

/// <summary>
/// Tells presses that can't mean what they hit. Whoever presses again in the same place, faster than he can read, means what was
/// there before: a double click opens one thing, not two, and whoever hammers pays for nothing that comes up meanwhile.
/// </summary>
internal static class Haste
{
    private const double DoubleClick = 0.3, Pause = 0.35;

    // In units of the canvas. A finger that is so far away by then knows its way.
    private const float Aside = 16;

    // The last press that counted, and on which button.
    private static Press counted;
    private static Button? pressed;

    // The last press of all. Its card is the one on which he began to hammer.
    private static Press hammer;

    /// <summary>What lies on top has only come with the last press: the second one of a double click doesn't mean it.</summary>
    internal static bool Doubles => counted.Repeats(DoubleClick) && Cards.Top != counted.Card;

    /// <summary>
    /// He goes on as he did before what lies on top came, without a pause. Where no card lay he played, and that is done everywhere:
    /// he throws, falls, and still taps.
    /// </summary>
    internal static bool Hammers => (hammer.Card is null ? hammer.Recent(Pause) : hammer.Repeats(Pause)) && Cards.Top != hammer.Card;

    internal static double SecondsAtRest => Clock.Running - hammer.At;

    private static Vector2? Place => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>The row of a list that was pressed has gone, and this one lies in its place.</summary>
    internal static bool MovedUnder(Button button) =>
        Place is not null && pressed is not null && pressed != button && counted.Repeats(DoubleClick);

    /// <summary>Sees each finger and key, whatever it hits.</summary>
    internal static void Watch()
    {
        if (Input.Touches.Count > 0 || Input.Pressed(Key.Enter) || Input.Pressed(Key.Space) || Input.BackReleased)
            hammer = new(Clock.Running, Hammers ? hammer.Card : Cards.Top, Place);
    }

    /// <summary>A press counts, on a button or on what lies on top.</summary>
    internal static void Count(Button? button = null) => (counted, pressed) = (new(Clock.Running, Cards.Top, Place), button);

    /// <summary>What covered all cards has gone, as a rule by a press.</summary>
    internal static void CountOnCurtain() => (counted, pressed, hammer) = (new(Clock.Running, null, Place), null, new(Clock.Running, null, Place));

    internal static void Fresh() => (counted, pressed, hammer) = (Press.Never, null, Press.Never);

    // When it was, which card lay on top, and where the finger was, if it was one.
    private readonly record struct Press(double At, SceneObject? Card, Vector2? Place)
    {
        internal static readonly Press Never = new(double.NegativeInfinity, null, null);

        internal bool Recent(double seconds) => Clock.Running - At < seconds;

        // A key comes after a key, a finger where the last one was.
        internal bool Repeats(double seconds) => Recent(seconds) && (Haste.Place, Place) switch
        {
            ({ } now, { } before) => Vector2.Distance(now, before) < Aside * Canvas.Scale,
            (null, null) => true,
            _ => false,
        };
    }
}
