/*
 * Forwards a second set of names to the quit dialog of a race. Instance members look up widgets by
 * path or open private fields of the given dialog, while static members work on the one found by
 * Dialog.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenQuitRaceDialog
{
    extension(QuitRaceDialog dialog)
    {
        public SceneObject ParentObj => dialog.Object.GetWidget("ParentObj/ConfirmQuit");
        public Text QuitTitle => dialog.Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitTitle");
        public Text OkTxt => dialog.Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitOk/OkTxt");
        public Text CancelTxt => dialog.Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitCancel/CancelTxt");

        // Hides the dialog at once; any delay is up to the caller.
        public void closeQuitCancelAfterTIme() => dialog.Object.IsActive = false;

        // ---- screens/race/run/QuitRaceDialog.cs

        public static ref ClipPlayer PauseAlertAnim => ref Private.dialogAnimation(Dialog);
        public ref Text WaitSecTxt => ref Private.countdownText(dialog);
        public ref double dAlertShownTime => ref Private.countdownStartTime(dialog);
        public ref bool bIsAnimFinish => ref Private.hasCountdownStarted(dialog);
        // The animation state is read at the moment of the call and passed on to QuitRace.
        public void Quit() => ButtonHandler.Call(dialog.QuitRace, Private.IsAnimationFinished(dialog));
        public void Resume(bool sound) => ButtonHandler.Call(dialog.Resume, sound);
        public static bool isAnimFinished() => Private.IsAnimationFinished(Dialog);
    }

    /// <summary>
    /// Falls back to a spare dialog when the panel is not found. It is created once and kept, so
    /// later static calls get the same one.
    /// </summary>
    private static QuitRaceDialog Dialog => PelloranGame.CurrentOrUnused.Screens.FindPanel<QuitRaceDialog>() ?? (unusedDialog ??= new());
    private static QuitRaceDialog? unusedDialog;

    private static class Private
    {
        /// <summary>
        /// Each name must equal that of the private member, since the match is made only at run
        /// time.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double countdownStartTime(QuitRaceDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text countdownText(QuitRaceDialog owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer dialogAnimation(QuitRaceDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasCountdownStarted(QuitRaceDialog owner);
        [UnsafeAccessor(Method)] public static extern bool IsAnimationFinished(QuitRaceDialog owner);
    }
}
