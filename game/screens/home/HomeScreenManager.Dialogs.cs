using Engine;

namespace Game;

// Dialogs of the home screen: closes them, and asks whether to quit the game.
public sealed partial class HomeScreenManager
{
    /// <summary>
    /// Plays the closing animation of a dialog, and then calls <paramref name="hideDialog"/>. Does nothing if the dialog is already closing.
    /// </summary>
    private void CloseDialogWithAnimation(SceneObject dialog, string clipName, Action hideDialog, bool withSound)
    {
        if (!dialog.IsVisible || IsScheduled(hideDialog.Method.Name)) return;
        if (withSound) PlayClickSound();
        ClipPlayer clipPlayer = dialog.Get<ClipPlayer>()!;
        clipPlayer.Play(clipName);
        CallAfter(clipPlayer.SecondsLeft, hideDialog);
    }

    // ---- The back key, if there is no open dialog that it could close

    // The remote setting for the back key: 0 minimises the game, 1 and 2 open a dialog that asks whether to quit.
    private static int BackKeySetting => QEL_GameView.FireBaseGetIntValue("back_method");

    public void HS_ExitAlert()
    {
        if (BackKeySetting == 0) App.RequestMinimize();
        else if (BackKeySetting > 0) LeaderBoardTint.IsActive = ExitAlert.IsActive = true;
    }

    public void HS_ExitAlert_OK()
    {
        if (BackKeySetting is 1 or 2) App.Quit();
        else if (BackKeySetting == 0)
        {
            App.RequestMinimize();
            CloseExitAlert();
        }
    }

    public void HS_ExitAlert_Cancel(bool sound) => CloseDialogWithAnimation(ExitAlert, "AlertDisappearToBottom", CloseExitAlert, sound);

    public void CloseExitAlert() => LeaderBoardTint.IsActive = ExitAlert.IsActive = false;
}
