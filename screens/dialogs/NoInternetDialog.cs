using Engine;

namespace Game;

/// <summary>The dialog that tells the player that there is no network connection.</summary>
public sealed class NoInternetDialog : PanelComponent
{
    /// <summary>Closes the dialog, unless it is still opening.</summary>
    public void Close()
    {
        SceneObject dialog = Object.GetWidget("MasterObj");
        if (!dialog.Get<ClipPlayer>()!.IsPlaying) CloseWithAnimation(dialog, Hide);
    }
}
