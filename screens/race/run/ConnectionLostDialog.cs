using Engine;

namespace Game;

/// <summary>The dialog that reports that the connection was lost during a race.</summary>
public sealed class ConnectionLostDialog : PanelComponent
{
    private SceneObject dialog = null!;

    public override void OnCreated() => dialog = Object.GetWidget("MasterObj");

    /// <summary>Closes the dialog, unless it is still opening.</summary>
    public void Close()
    {
        if (!dialog.Get<ClipPlayer>()!.IsPlaying) CloseWithAnimation(dialog, Hide);
    }

    protected override void OnClosed() => CancelAllCalls();
}
