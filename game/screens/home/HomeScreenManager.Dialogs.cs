using Engine;

namespace Game;

// The dialog that asks whether to quit the game, and the closing of dialogs.
public sealed partial class HomeScreenManager
{
    /// <summary>
    /// Plays the closing animation of a dialog, and then calls a method that hides it. Another request to close it is ignored until then.
    /// </summary>
    private void CloseWithAnimation(SceneObject dialog, string clipName, Action hideDialog, bool withSound)
    {
        if (!dialog.IsVisible || IsScheduled(hideDialog.Method.Name)) return;
        if (withSound) PlayClickSound();
        ClipPlayer clipPlayer = dialog.Get<ClipPlayer>()!;
        clipPlayer.Play(clipName);
        CallAfter(clipPlayer.SecondsLeft, hideDialog);
    }

    // ---- The back key, if there is no open dialog that it could close

    // The remote setting for the back key: 0 minimises the game, 1 and 2 ask whether to quit it.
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

    public void HS_ExitAlert_Cancel(bool sound) => CloseWithAnimation(ExitAlert, "AlertDisappearToBottom", CloseExitAlert, sound);

    public void CloseExitAlert() => LeaderBoardTint.IsActive = ExitAlert.IsActive = false;
}
