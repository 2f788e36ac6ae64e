using System.Numerics;

namespace Engine;

/// <summary>
/// Debounces presses. A second press in the same place that comes too fast for the player to have read the new screen is ignored, so that a double
/// click opens one dialog, and a player who taps rapidly never buys what appears under the finger.
/// </summary>
internal static class PressDebouncer
{
    private const double DoubleClickSeconds = 0.3, RapidTapSeconds = 0.35;

    // After a run the player may tap on for so many seconds before noticing the dialog that has ended it.
    private const double DialogNoticeSeconds = 1.5;

    // In units of the canvas. A touch further away is aimed at something else.
    private const float SamePlaceRadius = 16;

    // The last press that had an effect, and the button that it hit.
    private static Press lastEffectivePress;
    private static Button? lastEffectiveButton;

    // The last press of all, and the last one that didn't belong to rapid tapping on a dialog that has just opened.
    private static Press lastPress, lastDeliberatePress;

    /// <summary>
    /// Whether this is the second press of a double click, and hits something that the first one has brought up: another dialog, or the next
    /// row of a list that has moved under the finger.
    /// </summary>
    internal static bool IsDoubleClick(Widget hit) =>
        lastEffectivePress.IsRepeatedWithin(DoubleClickSeconds) && (Dialogs.Topmost != lastEffectivePress.Dialog || TouchPosition is not null && hit is Button && hit != lastEffectiveButton);

    /// <summary>
    /// Whether the player has pressed without a pause since before the topmost dialog opened, and so can't have read it. Only presses in one place
    /// count, except after a run, in which the player taps everywhere. Those count for a short time only, because what is offered then soon disappears.
    /// </summary>
    internal static bool IsTappingRapidly => Dialogs.Topmost != lastDeliberatePress.Dialog && (lastDeliberatePress.Dialog is null ? lastPress.IsRecent(RapidTapSeconds) && lastDeliberatePress.IsRecent(DialogNoticeSeconds) : lastPress.IsRepeatedWithin(RapidTapSeconds));

    internal static double SecondsSinceLastPress => Clock.RealTime - lastPress.Time;

    private static Vector2? TouchPosition => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>Records each press of this frame by a finger or a key, whatever it hits.</summary>
    internal static void RecordPresses()
    {
        // During a run the arrow keys are pressed rapidly too. On a dialog they only move the keyboard cursor.
        bool arrowInRun = lastDeliberatePress.Dialog is null && Input.WasArrowPressed;
        if (Input.Touches.Count == 0 && !Input.WasPressed(Key.Enter) && !Input.WasPressed(Key.Space) && !Input.WasBackKeyReleased && !arrowInRun) return;
        bool isRapid = IsTappingRapidly;
        lastPress = new(Clock.RealTime, Dialogs.Topmost, TouchPosition);
        if (!isRapid) lastDeliberatePress = lastPress;
    }

    /// <summary>Records that this press has an effect, on the given button or on the topmost dialog.</summary>
    internal static void RecordEffectivePress(Button? button = null) => (lastEffectivePress, lastEffectiveButton) = (new(Clock.RealTime, Dialogs.Topmost, TouchPosition), button);

    /// <summary>Records a press when a <see cref="FullScreenCover"/> has been removed, because usually a press removes it.</summary>
    internal static void RecordPressOnCover()
    {
        lastEffectivePress = lastPress = lastDeliberatePress = new(Clock.RealTime, null, TouchPosition);
        lastEffectiveButton = null;
    }

    internal static void Reset() => (lastEffectivePress, lastEffectiveButton, lastPress, lastDeliberatePress) = (Press.Never, null, Press.Never, Press.Never);

    // The time, the topmost dialog at that time, and the position of the finger, or null for a key.
    private readonly record struct Press(double Time, SceneObject? Dialog, Vector2? Position)
    {
        internal static readonly Press Never = new(double.NegativeInfinity, null, null);

        internal bool IsRecent(double seconds) => Clock.RealTime - Time < seconds;

        // A key repeats any other key. A touch repeats a touch near the same position.
        internal bool IsRepeatedWithin(double seconds) => IsRecent(seconds) && (PressDebouncer.TouchPosition, Position) switch
        {
            ({ } now, { } before) => Vector2.Distance(now, before) < SamePlaceRadius * Canvas.PixelsPerUnit,
            (null, null) => true,
            _ => false,
        };
    }
}
