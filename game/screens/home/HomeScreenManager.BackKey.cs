using Engine;

namespace Game;

// The back key, if there is no open dialog that it could close: minimises the game, or asks whether to quit.
public sealed partial class HomeScreenManager
{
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

    public void HS_ExitAlert_Cancel(bool sound) => DialogAnimation.Close(this, ExitAlert, CloseExitAlert, sound, "AlertDisappearToBottom");

    public void CloseExitAlert() => LeaderBoardTint.IsActive = ExitAlert.IsActive = false;
}
