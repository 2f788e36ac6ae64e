using System.Numerics;

namespace Engine;

/// <summary>
/// Debouncing: finds presses that can't be meant for what they hit. Whoever presses again in the same place, faster than he can read, means what was
/// there before: a double click opens one thing, not two, and whoever hammers pays for nothing that comes up meanwhile.
/// </summary>
internal static class Haste
{
    private const double DoubleClick = 0.3, Pause = 0.35;

    // After a run he may tap on for so long before he notices the card that ended it.
    private const double Overlooks = 1.5;

    // In units of the canvas. A finger that comes down further away is aimed at something else.
    private const float Aside = 16;

    // The last press that counted, and on which button.
    private static Press counted;
    private static Button? pressed;

    // The last press of all, and the last one before he began to hammer on what has come up since.
    private static Press last, meant;

    /// <summary>
    /// The second press of a double click, on something that the first has brought up: another card, or under a finger the row of
    /// a list that moved into the place of the one before.
    /// </summary>
    internal static bool Doubles(Widget hit) =>
        counted.Repeats(DoubleClick) && (Cards.Top != counted.Card || Place is not null && hit is Button && hit != pressed);

    /// <summary>
    /// He has pressed without a pause since before the top card came up, so he can't mean it. Only presses in one place count, except
    /// after a run, in which he taps everywhere. What is offered then is soon gone, so after a while his taps are heard all the same.
    /// </summary>
    internal static bool Hammers => Cards.Top != meant.Card && (meant.Card is null ? last.Recent(Pause) && meant.Recent(Overlooks) : last.Repeats(Pause));

    internal static double SecondsAtRest => Clock.Running - last.At;

    private static Vector2? Place => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>Sees each finger and key, whatever it hits.</summary>
    internal static void Watch()
    {
        // Who plays by keys hammers on all of them; on a card the arrows only look round.
        bool plays = meant.Card is null && Input.ArrowPressed;
        if (Input.Touches.Count == 0 && !Input.Pressed(Key.Enter) && !Input.Pressed(Key.Space) && !Input.BackReleased && !plays) return;
        bool hammers = Hammers;
        last = new(Clock.Running, Cards.Top, Place);
        if (!hammers) meant = last;
    }

    /// <summary>A press counts, on a button or on what lies on top.</summary>
    internal static void Count(Button? button = null) => (counted, pressed) = (new(Clock.Running, Cards.Top, Place), button);

    /// <summary>What covered all cards has gone, as a rule by a press.</summary>
    internal static void CountOnCurtain()
    {
        counted = last = meant = new(Clock.Running, null, Place);
        pressed = null;
    }

    internal static void Fresh() => (counted, pressed, last, meant) = (Press.Never, null, Press.Never, Press.Never);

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
