using Engine;

namespace Game;

/// <summary>Closes dialogs with an animation.</summary>
internal static class DialogAnimation
{
    /// <summary>Plays the closing clip of a dialog, and then hides the dialog. Does nothing if the dialog is hidden or already closing.</summary>
    /// <param name="component">The component with the method <paramref name="hideDialog"/>.</param>
    /// <param name="dialog">The widget that opens and closes with clips.</param>
    /// <param name="hideDialog">The method that hides the dialog. Called when the clip has ended.</param>
    /// <param name="playsSound">Whether to play the sound of a button.</param>
    /// <param name="clipName">The name of the closing clip.</param>
    public static void Close(Component component, SceneObject dialog, Action hideDialog, bool playsSound, string clipName = "AlertDisappearToRight")
    {
        if (!dialog.IsVisible || component.IsScheduled(hideDialog.Method.Name)) return;

        if (playsSound) PelloranGame.Current.Sounds.PlayClick();
        ClipPlayer clips = dialog.Get<ClipPlayer>()!;
        clips.Play(clipName);
        component.CallAfter(clips.SecondsLeft, hideDialog);
    }
}
