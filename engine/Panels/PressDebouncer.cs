using System.Numerics;

namespace Engine;

/// <summary>
/// Debounces presses: ignores those for which the player can't have read the new screen yet. So a double click doesn't open two dialogs, and rapid
/// tapping never buys what has just appeared under the finger.
/// </summary>
internal static class PressDebouncer
{
    private const double DoubleClickSeconds = 0.3, RapidTapSeconds = 0.35;

    // How long the player may continue to tap after the end of a run before noticing the dialog.
    private const double SecondsToNoticeDialog = 1.5;

    // The same for a player who is still pressing the key that kicks and throws, when a whole screen opens. A screen can wait longer than a dialog, because
    // it stays open until the player leaves it.
    private const double SecondsToNoticeScreen = 2;

    // Nobody can read a new dialog or price in less time.
    private const double MinSecondsToReadDialog = 1;

    // Players kick at least this often while they want to, and can't react to a new dialog in less than the second time.
    private const double MaxSecondsBetweenKicks = 1.5, ReactionSeconds = 0.4;

    // Two touches within this distance count as touches in the same place, in canvas units.
    private const float SamePlaceRadiusInUnits = 16;

    // The last press that had an effect.
    private static Press lastEffectivePress;

    private static Press lastPress;

    // The last press that didn't belong to rapid tapping.
    private static Press lastDeliberatePress;

    // The last moment of the last run, and the last press of a key that was meant to kick or throw something in this run.
    private static double lastTimeInRun, lastKickKeyTime;

    /// <summary>
    /// Whether this is the second press of a double click and hits something new, for example a dialog that the first press has opened.
    /// </summary>
    internal static bool IsDoubleClick(Widget widget)
    {
        if (!lastEffectivePress.IsRepeatedWithin(DoubleClickSeconds)) return false;
        bool hitsOtherButton = TouchPosition is not null && widget is Button && widget != lastEffectivePress.Button;
        return Dialogs.Topmost != lastEffectivePress.Dialog || hitsOtherButton;
    }

    /// <summary>
    /// Whether a press in the same place or on the same button had an effect less than a second ago. In this time, the player can't have read a new price.
    /// </summary>
    internal static bool IsSlowDoubleClick(Widget widget) => lastEffectivePress.IsRepeatedWithin(MinSecondsToReadDialog)
        || widget == lastEffectivePress.Button && lastEffectivePress.HappenedWithin(MinSecondsToReadDialog);

    /// <summary>Whether the player has been tapping without a pause since before the topmost dialog opened, or since the last press with an effect.</summary>
    internal static bool IsTappingRapidly
    {
        get
        {
            bool hadEffect = lastEffectivePress.Time >= lastDeliberatePress.Time;
            if (Dialogs.Topmost == lastDeliberatePress.Dialog && !hadEffect) return false;
            // During a run the player taps everywhere, so the position doesn't matter. This protection ends soon, because some offers after a run
            // disappear after a short time.
            bool wasInRun = lastDeliberatePress.Dialog is null;
            if (wasInRun) return lastPress.HappenedWithin(RapidTapSeconds) && lastDeliberatePress.HappenedWithin(SecondsToNoticeDialog);
            // A player who has just pressed a button expects what appears, so only a press in the same place can be an accident.
            return hadEffect ? lastPress.IsRepeatedWithin(RapidTapSeconds) : lastPress.HappenedWithin(RapidTapSeconds);
        }
    }

    /// <summary>Whether a key was pressed so soon after a run that the player probably wanted to kick or throw something.</summary>
    internal static bool IsKeyMeantForRun
    {
        get
        {
            bool isScreen = KeyboardNavigation.FindCanvasWithKeyboardCursor() is { StartsCrossfade: true };
            bool wasKicking = lastTimeInRun - lastKickKeyTime < MaxSecondsBetweenKicks;
            double ignoredSeconds = !wasKicking ? MinSecondsToReadDialog : isScreen ? SecondsToNoticeScreen : SecondsToNoticeDialog;
            return TouchPosition is null && Clock.RealTime - lastTimeInRun < ignoredSeconds;
        }
    }

    internal static double SecondsSinceLastPress => Clock.RealTime - lastPress.Time;

    private static Vector2? TouchPosition => Input.Touches is [.., var touch] ? touch.Position : null;

    /// <summary>Records the presses of this frame, whatever they hit.</summary>
    internal static void RecordPresses()
    {
        // During a run, no panel reacts to the keys.
        if (Dialogs.Topmost is null && KeyboardNavigation.FindCanvasWithKeyboardCursor() is null) lastTimeInRun = Clock.RealTime;
        bool isKickKey = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space);
        if (isKickKey && Clock.RealTime - lastTimeInRun < ReactionSeconds) lastKickKeyTime = Clock.RealTime;
        // Arrow keys count only during a run, where they are pressed rapidly. On a dialog they move the keyboard cursor, so Enter then presses another
        // button on purpose.
        bool isArrowInRun = lastDeliberatePress.Dialog is null && Input.WasArrowKeyPressed;
        if (Input.WasArrowKeyPressed && !isArrowInRun) lastEffectivePress = Press.Never;
        if (Input.Touches.Count == 0 && !isKickKey && !Input.WasBackKeyReleased && !isArrowInRun) return;
        bool isRapid = IsTappingRapidly;
        lastPress = new(Clock.RealTime, Dialogs.Topmost, TouchPosition);
        if (!isRapid) lastDeliberatePress = lastPress;
    }

    /// <summary>Records that the current press taps the given button, or is the back key of the topmost dialog.</summary>
    internal static void RecordEffectivePress(Button? button = null) => lastEffectivePress = new(Clock.RealTime, Dialogs.Topmost, TouchPosition, button);

    /// <summary>Records the press that has probably removed a <see cref="FullScreenCover"/>.</summary>
    internal static void RecordPressOnFullScreenCover() =>
        lastEffectivePress = lastPress = lastDeliberatePress = new(Clock.RealTime, null, TouchPosition);

    internal static void ForgetPresses()
    {
        lastEffectivePress = lastPress = lastDeliberatePress = Press.Never;
        lastTimeInRun = lastKickKeyTime = double.NegativeInfinity;
    }

    // A press: its time, the topmost dialog at that time, the position of the finger in screen pixels, or null if a key was pressed, and the button that it
    // has tapped, if any.
    private readonly record struct Press(double Time, SceneObject? Dialog, Vector2? Position, Button? Button = null)
    {
        internal static readonly Press Never = new(double.NegativeInfinity, null, null);

        internal bool HappenedWithin(double seconds) => Clock.RealTime - Time < seconds;

        // Whether the current press repeats this one. Any key repeats any other key. A touch repeats a touch in the same place.
        internal bool IsRepeatedWithin(double seconds)
        {
            if (!HappenedWithin(seconds)) return false;
            if (PressDebouncer.TouchPosition is { } position && Position is { } oldPosition)
                return Vector2.Distance(position, oldPosition) < SamePlaceRadiusInUnits * Canvas.PixelsPerUnit;
            return PressDebouncer.TouchPosition is null && Position is null;
        }
    }
}
