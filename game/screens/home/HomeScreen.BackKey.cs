using Engine;

namespace Game;

// The back key, if there is no open dialog that it could close: minimises the game, or asks whether to quit.
public sealed partial class HomeScreen
{
    // The remote setting for the back key: 0 minimises the game, 1 and 2 open a dialog that asks whether to quit.
    private static int BackKeySetting => Hero.RemoteSettings.GetInt("back_method");

    public void AskToQuit()
    {
        if (BackKeySetting == 0) App.RequestMinimize();
        else if (BackKeySetting > 0) backdrop.IsActive = quitDialog.IsActive = true;
    }

    public void ConfirmQuit()
    {
        if (BackKeySetting is 1 or 2) App.Quit();
        else if (BackKeySetting == 0)
        {
            App.RequestMinimize();
            HideQuitDialog();
        }
    }

    public void CloseQuitDialog(bool sound) => DialogAnimation.Close(this, quitDialog, HideQuitDialog, sound, "AlertDisappearToBottom");

    private void HideQuitDialog() => backdrop.IsActive = quitDialog.IsActive = false;
}
