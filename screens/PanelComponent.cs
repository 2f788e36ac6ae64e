using Engine;

namespace Game;

/// <summary>
/// Base class of the game's components in panels: screens, dialogs, displays and counters. It shows and hides the panel.
/// </summary>
public abstract class PanelComponent : ScreenComponent
{
    internal bool IsVisible => Object.IsVisible;

    /// <summary>Shows the panel at once.</summary>
    internal virtual void Show() => Object.IsActive = true;

    /// <summary>Hides the panel at once. `Close` methods of dialogs may first play an animation.</summary>
    internal virtual void Hide() => Object.IsActive = false;

    /// <summary>Plays the closing clip of a dialog in this panel, and then hides the dialog. Does nothing if it is hidden or already closing.</summary>
    /// <param name="dialog">The widget that opens and closes with clips.</param>
    /// <param name="hideDialog">The method of this component that hides the dialog. Called when the clip has ended.</param>
    /// <param name="clipName">The name of the closing clip.</param>
    internal void CloseWithAnimation(SceneObject dialog, Action hideDialog, string clipName = "AlertDisappearToRight")
    {
        if (!dialog.IsVisible || IsScheduled(hideDialog.Method.Name)) return;

        ClipPlayer clips = dialog.Get<ClipPlayer>()!;
        clips.Play(clipName);
        ScheduledCall hidingCall = CallAfter(clips.ClipSecondsLeft, hideDialog);
        // Otherwise the player's next tap would be lost, because the dialog catches it until it is hidden.
        dialog.Get<Widget>()!.FinishClosing = () =>
        {
            if (!hidingCall.IsPending) return;
            hidingCall.Cancel();
            hideDialog();
        };
    }

    /// <summary>Called when the panel has been shown. All panels and the player's progress are available.</summary>
    protected virtual void OnOpened() { }

    /// <summary>Called when the panel has been hidden.</summary>
    protected virtual void OnClosed() { }

    // While the game creates its panels, it shows each of them for a moment (see Screens.LoadPanel). The panel isn't open then, and other panels may
    // not exist yet.
    public override void OnShown()
    {
        if (PelloranGame.StartPhase != StartPhase.CreatingPanels) OnOpened();
    }

    public override void OnHidden()
    {
        if (PelloranGame.StartPhase != StartPhase.CreatingPanels) OnClosed();
    }
}
