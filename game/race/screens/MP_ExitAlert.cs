using Engine;

namespace Game;

/// <summary>Confirmation dialog for leaving the result of a race before it is final.</summary>
public sealed class MP_ExitAlert : Component;

/// <summary>The dialog that reports that the connection was lost during a race.</summary>
public sealed partial class MP_ConnectioLost : Component
{
    public SceneObject MasterObj = null!;
    public static ClipPlayer AlertAnim = null!;

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterObj");
        AlertAnim = MasterObj.Get<ClipPlayer>()!;
    }

    public bool isAnimFinished() => !AlertAnim.IsPlaying;

    public void Quit(bool sound)
    {
        if (!isAnimFinished()) return;
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        AlertAnim.Play("AlertDisappearToRight");
        CallAfter(AlertAnim.SecondsLeft, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => Object.IsActive = false;

    public override void OnHidden() => CancelAllCalls();
}
