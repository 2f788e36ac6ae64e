using Engine;

namespace Game;

// The dialog that asks whether to quit the game, and the closing of dialogs.
public sealed partial class HomeScreenManager
{
    /// <summary>
    /// Plays the closing animation of a dialog, and then calls a method that hides it. Another request to close it is ignored until then.
    /// </summary>
    private void closeDialog(SceneObject body, string clip, Action gone, bool sound)
    {
        if (!body.IsVisible || IsScheduled(gone.Method.Name)) return;
        if (sound) playClickSound();
        ClipPlayer player = body.Get<ClipPlayer>()!;
        player.Play(clip);
        CallAfter(player.SecondsLeft, gone);
    }

    // ---- The back key, if there is no open dialog that it could close

    // The remote setting for the back key: 0 minimises the game, 1 and 2 ask whether to quit it.
    private static int BackMethod => QEL_GameView.FireBaseGetIntValue("back_method");

    public void HS_ExitAlert()
    {
        if (BackMethod == 0) App.RequestMinimize();
        else if (BackMethod > 0) LeaderBoardTint.IsActive = ExitAlert.IsActive = true;
    }

    public void HS_ExitAlert_OK()
    {
        if (BackMethod is 1 or 2) App.Quit();
        else if (BackMethod == 0)
        {
            App.RequestMinimize();
            CloseExitAlert();
        }
    }

    public void HS_ExitAlert_Cancel(bool sound) => closeDialog(ExitAlert, "AlertDisappearToBottom", CloseExitAlert, sound);

    public void CloseExitAlert() => LeaderBoardTint.IsActive = ExitAlert.IsActive = false;
}
