/*
 * Gives programs the texts, animations and button actions of the pause dialog under other names.
 * The texts are looked up at each reading by their path below the dialog's object. The button
 * methods pass the dialog's own methods to ButtonHandler, and Resume, Quit and Boost first ask
 * whether the quit question is visible. Static members have no dialog to work on, so they use
 * Current.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPauseDialog
{
    extension(PauseDialog dialog)
    {
        public SceneObject ParentObj => dialog.Object.GetWidget("ParentObj/PauseBg");
        public Text PauseTitle => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/PauseTitleTxt");
        public Text ResumeTxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/ResumeTxt");
        public Text BoostTxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/BoostTxt");
        public Text QuitTxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/QuitTxt");
        public Text QuitTitletxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitTitle");
        public Text QuitOkTxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitOk/OkTxt");
        public Text QuitCancelTxt => dialog.Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitCancel/CancelTxt");

        public void HS_BackBtnEvent() { }

        // ---- screens/dialogs/PauseDialog.cs

        public static ref ClipPlayer? PauseAlertAnim => ref Private.dialogAnimation(Current);
        public static ref ClipPlayer? AbortAlertAnim => ref Private.quitQuestionAnimation(Current);
        public ref SceneObject? ConfirmQuit => ref Private.quitQuestion(dialog);
        public static bool isAnimFinished() => Current.IsAnimationFinished();
        // The second argument is true only if a sound is wanted and the quit question isn't
        // visible.
        public void Resume(bool sound) => ButtonHandler.Call(dialog.Resume, sound && !IsAskingToQuit(dialog));
        public void Quit() => ButtonHandler.Call(dialog.QuitRun, !IsAskingToQuit(dialog));
        public void Boost() => ButtonHandler.Call(dialog.OpenUpgrades, !IsAskingToQuit(dialog));
        public void QuitOk() => ButtonHandler.Call(dialog.QuitAndLoseLife);
        public void QuitCancel(bool sound) => ButtonHandler.CallToClose(dialog.CloseQuitQuestion, sound);
        public void closeQuitCancelAfterTIme() => Private.HideQuitQuestion(dialog);
    }

    /// <summary>
    /// Evaluated at each use, so the static members follow the dialog that PanelOrUnused returns at
    /// that moment.
    /// </summary>
    private static PauseDialog Current => UnusedComponents.PanelOrUnused<PauseDialog>();

    /// <summary>
    /// A question that doesn't exist yet is null and counts as not visible.
    /// </summary>
    private static bool IsAskingToQuit(PauseDialog dialog) => Private.quitQuestion(dialog) is { IsVisible: true };

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer? dialogAnimation(PauseDialog owner);
        [UnsafeAccessor(Method)] public static extern void HideQuitQuestion(PauseDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? quitQuestion(PauseDialog owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer? quitQuestionAnimation(PauseDialog owner);
    }
}
