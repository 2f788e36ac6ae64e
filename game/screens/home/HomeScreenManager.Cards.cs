using Engine;

namespace Game;

// Asks whether to quit the game, and closes dialogs.
public sealed partial class HomeScreenManager
{
    /// <summary>Closes a dialog with an animation. Another request to close it is ignored until the animation is over.</summary>
    private void closeDialog(SceneObject body, string clip, Action gone, bool sound)
    {
        if (!body.IsVisible || IsScheduled(gone.Method.Name)) return;
        if (sound) playClickSound();
        ClipPlayer player = body.Get<ClipPlayer>()!;
        player.Play(clip);
        CallAfter(player.SecondsLeft, gone);
    }

    // ---- The back key, when no dialog is open that it could close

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
