using System.Numerics;

namespace Engine;

/// <summary>
/// Debounces presses. A second press in the same place that comes too fast for the player to have read the new screen is ignored, so that a double
/// click opens one dialog, and a player who taps rapidly never buys what appears under the finger.
/// </summary>
internal static class PressDebouncer
{
    private const double DoubleClick = 0.3, Pause = 0.35;

    // After a run the player may tap on for so many seconds before noticing the dialog that has ended it.
    private const double Overlooks = 1.5;

    // In units of the canvas. A touch further away is aimed at something else.
    private const float Aside = 16;

    // The last press that had an effect, and the button that it hit.
    private static Press effective;
    private static Button? effectiveButton;

    // The last press of all, and the last one that didn't belong to rapid tapping on a dialog that has just opened.
    private static Press last, deliberate;

    /// <summary>
    /// Whether this is the second press of a double click, and hits something that the first one has brought up: another dialog, or the next
    /// row of a list that has moved under the finger.
    /// </summary>
    internal static bool IsDoubleClick(Widget hit) =>
        effective.Repeats(DoubleClick) && (Dialogs.Top != effective.Card || Place is not null && hit is Button && hit != effectiveButton);

    /// <summary>
    /// Whether the player has pressed without a pause since before the topmost dialog opened, and so can't have read it. Only presses in one place
    /// count, except after a run, in which the player taps everywhere. Those count for a short time only, because what is offered then soon disappears.
    /// </summary>
    internal static bool IsTappingRapidly => Dialogs.Top != deliberate.Card && (deliberate.Card is null ? last.Recent(Pause) && deliberate.Recent(Overlooks) : last.Repeats(Pause));

    internal static double SecondsSinceLastPress => Clock.Running - last.At;

    private static Vector2? Place => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>Records each press of this frame by a finger or a key, whatever it hits.</summary>
    internal static void RecordPresses()
    {
        // During a run the arrow keys are pressed rapidly too. On a dialog they only move the keyboard cursor.
        bool arrowInRun = deliberate.Card is null && Input.WasArrowPressed;
        if (Input.Touches.Count == 0 && !Input.WasPressed(Key.Enter) && !Input.WasPressed(Key.Space) && !Input.WasBackReleased && !arrowInRun) return;
        bool isRapid = IsTappingRapidly;
        last = new(Clock.Running, Dialogs.Top, Place);
        if (!isRapid) deliberate = last;
    }

    /// <summary>Records that this press has an effect, on the given button or on the topmost dialog.</summary>
    internal static void Count(Button? button = null) => (effective, effectiveButton) = (new(Clock.Running, Dialogs.Top, Place), button);

    /// <summary>Records a press when a <see cref="FullScreenCover"/> has been removed, because usually a press removes it.</summary>
    internal static void RecordPressOnCover()
    {
        effective = last = deliberate = new(Clock.Running, null, Place);
        effectiveButton = null;
    }

    internal static void Reset() => (effective, effectiveButton, last, deliberate) = (Press.Never, null, Press.Never, Press.Never);

    // The time, the topmost dialog at that time, and the position of the finger, or null for a key.
    private readonly record struct Press(double At, SceneObject? Card, Vector2? Place)
    {
        internal static readonly Press Never = new(double.NegativeInfinity, null, null);

        internal bool Recent(double seconds) => Clock.Running - At < seconds;

        // A key repeats any other key. A touch repeats a touch near the same position.
        internal bool Repeats(double seconds) => Recent(seconds) && (PressDebouncer.Place, Place) switch
        {
            ({ } now, { } before) => Vector2.Distance(now, before) < Aside * Canvas.Scale,
            (null, null) => true,
            _ => false,
        };
    }
}
