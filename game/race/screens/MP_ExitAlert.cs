using Engine;

namespace Game;

/// <summary>Whoever wants to leave before all have come in is asked first.</summary>
public sealed class MP_ExitAlert : Component;

/// <summary>Tells that the line broke during a race.</summary>
public sealed class MP_ConnectioLost : Component
{
    public SceneObject MasterObj = null!;
    public static ClipPlayer AlertAnim = null!;

    public override void Created()
    {
        MasterObj = Object.Widget("MasterObj");
        AlertAnim = MasterObj.Get<ClipPlayer>()!;
    }

    public void Quit(bool sound) => QEL_GameView.closeCard(AlertAnim, "AlertDisappearToRight", CloseAlertAfterTime, sound);

    public void CloseAlertAfterTime() => Object.Active = false;

    // ---- Given names that nothing else here reads or calls

    public Text? Title, Title1, OkTxt;

    public bool isAnimFinished() => !AlertAnim.Playing;
}
