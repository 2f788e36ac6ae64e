/*
 * Exposes the pause dialog's texts, animations and button handlers under the names that other code
 * uses. Texts are found by path at every read. Static members reach the dialog through Current,
 * while instance members act on the object on which they are called.
 */
using Engine;

namespace Game;

public sealed partial class PauseDialog
{
    /// <summary>
    /// Evaluated at every use, so the static members follow GameView.PauseDialog when it changes.
    /// </summary>
    private static PauseDialog Current => PanelComponent.OrUnused<PauseDialog>(GameView.PauseDialog);

    public SceneObject ParentObj => Object.GetWidget("ParentObj/PauseBg");
    public Text PauseTitle => Object.GetWidget<Text>("ParentObj/PauseBg/PauseTitleTxt");
    public Text ResumeTxt => Object.GetWidget<Text>("ParentObj/PauseBg/ResumeTxt");
    public Text BoostTxt => Object.GetWidget<Text>("ParentObj/PauseBg/BoostTxt");
    public Text QuitTxt => Object.GetWidget<Text>("ParentObj/PauseBg/QuitTxt");
    public Text QuitTitletxt => Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitTitle");
    public Text QuitOkTxt => Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitOk/OkTxt");
    public Text QuitCancelTxt => Object.GetWidget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitCancel/CancelTxt");

    public void HS_BackBtnEvent() { }

    // ---- alerts/PauseDialog.cs

    public static ref ClipPlayer? PauseAlertAnim => ref Current.dialogAnimation;
    /// <summary>
    /// Belongs to the question about quitting and is separate from PauseAlertAnim, which animates
    /// the dialog itself. Both may be null.
    /// </summary>
    public static ref ClipPlayer? AbortAlertAnim => ref Current.quitQuestionAnimation;
    public ref SceneObject? ConfirmQuit => ref quitQuestion;
    public static bool isAnimFinished() => Current.IsAnimationFinished();
    public void Boost() => OpenUpgrades();
    public void QuitOk() => QuitAndLoseLife();
    public void QuitCancel(bool sound) => CloseQuitQuestion(sound);
    /// <summary>
    /// Goes straight to HideQuitQuestion, whereas QuitCancel goes through CloseQuitQuestion and
    /// passes on whether to play a sound.
    /// </summary>
    public void closeQuitCancelAfterTIme() => HideQuitQuestion();
}
