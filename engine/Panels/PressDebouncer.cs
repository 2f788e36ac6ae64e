using System.Numerics;

namespace Engine;

/// <summary>Debounces presses: ignores those for which the player can't have read the new screen yet.</summary>
/// <remarks>
/// The second press of a double click only counts if it hits the same button as the first one. Buttons that cost something also ignore presses within a
/// second after the last press in the same place, and keys within a second after a run or a video. If a dialog opens by itself while the player is
/// tapping, these buttons ignore the player until the next pause.
/// </remarks>
internal static class PressDebouncer
{
    // The longest pause between the two presses of a double click, and between two presses of rapid tapping.
    private const double DoubleClickSeconds = 0.3, RapidTapSeconds = 0.35;

    // Nobody can read a new dialog or price in less time.
    private const double MinSecondsToRead = 1;

    // How long the player may continue to tap, kick and throw after the end of a run before noticing the new screen.
    private const double SecondsToNoticeEndOfRun = 1.5;

    // Two touches within this distance count as touches in the same place, in canvas units.
    private const float SamePlaceRadiusInUnits = 16;

    private static Press lastPress, lastEffectivePress;
    private static double lastTimeInRun;

    internal static double SecondsSinceLastPress => Clock.RealTime - lastPress.Time;

    private static double SecondsSinceRun => Clock.RealTime - lastTimeInRun;

    private static bool IsTapKeyPressed => Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space);

    // Where the player is pressing, in screen pixels. Keys have places outside the screen: one for Enter and Space, and another one for the back key.
    private static Vector2 PressPosition => Input.Touches is [.., var touch] ? touch.Position : new(IsTapKeyPressed ? -10_000 : -20_000);

    /// <summary>Whether this is the second press of a double click, and hits something else than the first one.</summary>
    internal static bool IsDoubleClick(Widget target) => lastEffectivePress.IsRepeatedWithin(DoubleClickSeconds) && target != lastEffectivePress.Target;

    /// <summary>Whether the player can't have read the price yet, because the last press or the end of a run has just changed the screen.</summary>
    internal static bool IsTooEarlyToPay(Widget target) =>
        lastEffectivePress.IsRepeatedWithin(MinSecondsToRead)
        || target == lastEffectivePress.Target && lastEffectivePress.HappenedWithin(MinSecondsToRead)
        || IsTapKeyPressed && SecondsSinceRun < MinSecondsToRead;

    /// <summary>Whether the topmost dialog has opened by itself, and the player hasn't paused since then.</summary>
    internal static bool IsMeantForPreviousDialog
    {
        get
        {
            bool hasOpenedByItself = lastPress.Dialog != Dialogs.Topmost && lastPress.Target is null;
            if (!hasOpenedByItself) return false;
            if (lastPress.Dialog is not null) return lastPress.HappenedWithin(RapidTapSeconds);
            // After a run, this protection ends soon, because some offers disappear after a short time. Keys are pressed more slowly, to kick and throw.
            return SecondsSinceRun < SecondsToNoticeEndOfRun
                && (IsTapKeyPressed ? lastPress.IsRepeatedWithin(SecondsToNoticeEndOfRun) : lastPress.HappenedWithin(RapidTapSeconds));
        }
    }

    /// <summary>Records the presses of this frame, whatever they hit.</summary>
    internal static void RecordPresses()
    {
        // During a run, no panel reacts to the keys.
        if (Dialogs.Topmost is null && KeyboardNavigation.FindCanvasWithKeyboardCursor() is null) lastTimeInRun = Clock.RealTime;
        // After an arrow key or a letter, Enter taps another button on purpose. The space key also types a character, but repeats the last press.
        if (Input.WasArrowKeyPressed || !string.IsNullOrWhiteSpace(Input.TypedText)) lastEffectivePress = default;
        if (Input.Touches.Count == 0 && !IsTapKeyPressed && !Input.WasBackKeyReleased) return;

        // Each further tap of a trembling finger prolongs the time in which it can't pay again. Holding the finger on a button doesn't prolong it.
        bool isHeld = Input.Touches is [.., { Phase: TouchPhase.Moved or TouchPhase.Stationary }];
        if (!isHeld && lastPress.IsRepeatedWithin(RapidTapSeconds) && lastEffectivePress.IsRepeatedWithin(MinSecondsToRead))
            lastEffectivePress.Time = Math.Max(lastEffectivePress.Time, Clock.RealTime - MinSecondsToRead + RapidTapSeconds);
        lastPress = new(Clock.RealTime, IsMeantForPreviousDialog ? lastPress.Dialog : Dialogs.Topmost, PressPosition, null);
    }

    /// <summary>Records that the current press taps a button, or is the back key of a dialog.</summary>
    internal static void RecordEffectivePress(Widget target) => lastPress = lastEffectivePress = new(Clock.RealTime, Dialogs.Topmost, PressPosition, target);

    /// <summary>Records the end of a <see cref="FullScreenCover"/>. As after a run, the player may still be tapping.</summary>
    internal static void RecordEndOfFullScreenCover()
    {
        lastTimeInRun = Clock.RealTime;
        lastPress = lastEffectivePress = new(Clock.RealTime, null, PressPosition, null);
    }

    internal static void ForgetPresses()
    {
        lastPress = lastEffectivePress = default;
        lastTimeInRun = 0;
    }

    // A press: its time, the dialog for which it was meant (null during a run), its position, and the widget that has reacted to it.
    private record struct Press(double Time, SceneObject? Dialog, Vector2 Position, Widget? Target)
    {
        internal readonly bool HappenedWithin(double seconds) => Clock.RealTime - Time < seconds;

        // Whether the current press is in the same place as this one.
        internal readonly bool IsRepeatedWithin(double seconds) =>
            HappenedWithin(seconds) && Vector2.Distance(PressPosition, Position) < SamePlaceRadiusInUnits * Canvas.PixelsPerUnit;
    }
}
