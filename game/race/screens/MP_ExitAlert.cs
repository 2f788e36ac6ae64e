using Engine;

namespace Game;

/// <summary>Whoever wants to leave before all have come in is asked first.</summary>
public sealed class MP_ExitAlert : Component;

/// <summary>Tells that the line broke during a race.</summary>
public sealed partial class MP_ConnectioLost : Component
{
    public SceneObject MasterObj = null!;
    public static ClipPlayer AlertAnim = null!;

    public override void Created()
    {
        MasterObj = Object.Widget("MasterObj");
        AlertAnim = MasterObj.Get<ClipPlayer>()!;
    }

    public bool isAnimFinished() => !AlertAnim.Playing;

    public void Quit(bool sound)
    {
        if (!isAnimFinished()) return;
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        AlertAnim.Play("AlertDisappearToRight");
        After(AlertAnim.Left, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => Object.Active = false;

    public override void Hidden() => CancelAll();
}
