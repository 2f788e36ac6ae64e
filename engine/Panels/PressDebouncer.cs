using System.Numerics;

namespace Engine;

/// <summary>
/// Debounces presses. A press is ignored if the player can't have read the new screen yet: the second press of a double click, and rapid taps that
/// continue while a dialog opens. So a double click doesn't open two dialogs, and a player who taps rapidly never buys what appears under the finger.
/// </summary>
internal static class PressDebouncer
{
    private const double DoubleClickSeconds = 0.3, RapidTapSeconds = 0.35;

    // When a run has ended, the player may continue to tap for this many seconds before noticing the dialog.
    private const double DialogNoticeSeconds = 1.5;

    // The maximum distance between two touches in the same place, in units of the canvas.
    private const float SamePlaceRadius = 16;

    // The last press that had an effect, and the button that it hit.
    private static Press lastEffectivePress;
    private static Button? lastEffectiveButton;

    private static Press lastPress;

    // The last press that didn't belong to rapid tapping on a dialog that has just opened.
    private static Press lastDeliberatePress;

    /// <summary>
    /// Whether this is the second press of a double click, and hits something that the first one has brought up: another dialog, or the next
    /// row of a list that has moved under the finger.
    /// </summary>
    internal static bool IsDoubleClick(Widget widget)
    {
        if (!lastEffectivePress.IsRepeatedWithin(DoubleClickSeconds)) return false;
        bool hitsOtherButton = TouchPosition is not null && widget is Button && widget != lastEffectiveButton;
        return Dialogs.Topmost != lastEffectivePress.Dialog || hitsOtherButton;
    }

    /// <summary>
    /// Whether the player has been tapping without a pause since before the topmost dialog opened, and so can't have read it.
    /// </summary>
    internal static bool IsTappingRapidly
    {
        get
        {
            if (Dialogs.Topmost == lastDeliberatePress.Dialog) return false;
            bool wasInRun = lastDeliberatePress.Dialog is null;
            if (!wasInRun) return lastPress.IsRepeatedWithin(RapidTapSeconds);
            // During a run the player taps everywhere, so the place doesn't matter. This protection ends soon, because the dialogs after a run
            // contain offers that disappear after a short time.
            return lastPress.IsRecent(RapidTapSeconds) && lastDeliberatePress.IsRecent(DialogNoticeSeconds);
        }
    }

    internal static double SecondsSinceLastPress => Clock.RealTime - lastPress.Time;

    private static Vector2? TouchPosition => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>Records whether the player has pressed anything in this frame, by a finger or a key. It doesn't matter what the press hits.</summary>
    internal static void RecordPresses()
    {
        // During a run the arrow keys are pressed rapidly too. On a dialog they only move the keyboard cursor.
        bool isArrowInRun = lastDeliberatePress.Dialog is null && Input.WasArrowKeyPressed;
        if (Input.Touches.Count == 0 && !Input.WasPressed(Key.Enter) && !Input.WasPressed(Key.Space) && !Input.WasBackKeyReleased && !isArrowInRun) return;
        bool isRapid = IsTappingRapidly;
        lastPress = new(Clock.RealTime, Dialogs.Topmost, TouchPosition);
        if (!isRapid) lastDeliberatePress = lastPress;
    }

    /// <summary>Records that the current press has an effect: it taps the given button, or it is the back key of the topmost dialog.</summary>
    internal static void RecordEffectivePress(Button? button = null)
    {
        lastEffectivePress = new(Clock.RealTime, Dialogs.Topmost, TouchPosition);
        lastEffectiveButton = button;
    }

    /// <summary>
    /// Records a press when a <see cref="FullScreenCover"/> has been removed, because usually a press of the player has removed it.
    /// </summary>
    internal static void RecordPressOnCover()
    {
        lastEffectivePress = lastPress = lastDeliberatePress = new(Clock.RealTime, null, TouchPosition);
        lastEffectiveButton = null;
    }

    internal static void Reset()
    {
        lastEffectivePress = lastPress = lastDeliberatePress = Press.Never;
        lastEffectiveButton = null;
    }

    // A press: its time, the topmost dialog at that time, and the position of the finger in screen pixels, or null if a key was pressed.
    private readonly record struct Press(double Time, SceneObject? Dialog, Vector2? Position)
    {
        internal static readonly Press Never = new(double.NegativeInfinity, null, null);

        internal bool IsRecent(double seconds) => Clock.RealTime - Time < seconds;

        // Whether the current press repeats this one. A key repeats any other key, and a touch repeats a touch in the same place.
        internal bool IsRepeatedWithin(double seconds)
        {
            if (!IsRecent(seconds)) return false;
            if (PressDebouncer.TouchPosition is { } position && Position is { } oldPosition)
                return Vector2.Distance(position, oldPosition) < SamePlaceRadius * Canvas.PixelsPerUnit;
            return PressDebouncer.TouchPosition is null && Position is null;
        }
    }
}
