/*
 * Gives the quit dialog's widgets and countdown state second names; instance members act on their
 * own dialog, while static ones go through Dialog to find the current one.
 */
using Engine;

namespace Game;

public sealed partial class QuitRaceDialog
{
    public SceneObject ParentObj => Object.GetWidget("ParentObj/ConfirmQuit");
    public Text QuitTitle => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitTitle");
    public Text OkTxt => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitOk/OkTxt");
    public Text CancelTxt => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitCancel/CancelTxt");

    public void closeQuitCancelAfterTIme() => Object.IsActive = false;

    // ---- race/rooms/QuitRaceDialog.cs

    public static ref ClipPlayer PauseAlertAnim => ref Dialog.dialogClips;
    public ref Text WaitSecTxt => ref countdownText;
    public ref double dAlertShownTime => ref countdownStartTime;
    public ref bool bIsAnimFinish => ref hasCountdownStarted;
    public static bool isAnimFinished() => Dialog.IsAnimationFinished();

    /// <summary>
    /// Without a quit dialog, static callers share one cached spare, so they need no null check.
    /// What they write to the spare doesn't reach a dialog opened later.
    /// </summary>
    private static QuitRaceDialog Dialog => GameView.Multiplayer.QuitDialog?.Get<QuitRaceDialog>() ?? (unusedDialog ??= new());
    private static QuitRaceDialog? unusedDialog;
}
