using Engine;

namespace Game;

// The question whether to leave, and how cards leave.
public sealed partial class HomeScreenManager
{
    /// <summary>Lets a card leave. It is gone when its clip is over; until then it takes no second answer.</summary>
    private void closeCard(SceneObject body, string clip, Action gone, bool sound)
    {
        if (!body.Visible || Waiting(gone.Method.Name)) return;
        if (sound) click();
        ClipPlayer player = body.Get<ClipPlayer>()!;
        player.Play(clip);
        After(player.Left, gone);
    }

    // ---- The back key, when nothing else is left to close

    private static int BackMethod => QEL_GameView.FireBaseGetIntValue("back_method");

    public void HS_ExitAlert()
    {
        if (BackMethod == 0) App.PutAway();
        else if (BackMethod > 0) LeaderBoardTint.Active = ExitAlert.Active = true;
    }

    public void HS_ExitAlert_OK()
    {
        if (BackMethod is 1 or 2) App.Quit();
        else if (BackMethod == 0)
        {
            App.PutAway();
            CloseExitAlert();
        }
    }

    public void HS_ExitAlert_Cancel(bool sound) => closeCard(ExitAlert, "AlertDisappearToBottom", CloseExitAlert, sound);

    public void CloseExitAlert() => LeaderBoardTint.Active = ExitAlert.Active = false;
}
