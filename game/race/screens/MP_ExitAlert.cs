using Engine;

namespace Game;

/// <summary>Confirmation dialog for leaving the result of a race before it is final.</summary>
public sealed class MP_ExitAlert : Component;

/// <summary>The dialog that reports that the connection was lost during a race.</summary>
public sealed partial class MP_ConnectioLost : Component
{
    public SceneObject MasterObj = null!;

    public override void OnCreated() => MasterObj = Object.GetWidget("MasterObj");

    public void Quit(bool sound) => DialogAnimation.Close(this, MasterObj, CloseAlertAfterTime, sound);
    public void CloseAlertAfterTime() => Object.IsActive = false;

    public override void OnHidden() => CancelAllCalls();
}
