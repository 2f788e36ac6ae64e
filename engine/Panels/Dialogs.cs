namespace Engine;

/// <summary>
/// Finds the topmost dialog and passes the back key to it. A dialog is a widget with a handler for the back key (`back=` in the panel's file). While
/// the topmost dialog is busy, the key does nothing.
/// </summary>
public static class Dialogs
{
    /// <summary>The topmost dialog, which is a panel or a part of one. Null if no dialog is open.</summary>
    public static SceneObject? Topmost => FindTopmostDialog()?.Object;

    /// <summary>Whether the given dialog is the topmost one and accepts input.</summary>
    public static bool AcceptsInput(SceneObject dialog) =>
        FindTopmostDialog() is { } topmostDialog && topmostDialog.Object == dialog && topmostDialog.GetPressRefusalReason() is null;

    /// <summary>Calls the back handler of the topmost dialog if the back key was pressed.</summary>
    internal static void HandleBackKey()
    {
        if (!Input.WasBackKeyReleased || FindTopmostDialog() is not { } topmostDialog) return;

        Input.TryConsumeBackKey();
        if (!topmostDialog.AcceptsPress(isBackKey: true)) return;
        PressDebouncer.RecordEffectivePress();
        if (topmostDialog.HasBackKeySound) Button.PlaySound?.Invoke();
        topmostDialog.RunAndLogErrors(static dialog => ((Widget)dialog).BackHandler!.Invoke((Widget)dialog));
    }

    /// <summary>Hides the topmost dialog at once if it is closing, so that a touch reaches what is below it.</summary>
    internal static void FinishClosing()
    {
        if (FindTopmostDialog() is { FinishClosing: not null } dialog) dialog.RunAndLogErrors(static dialog => ((Widget)dialog).FinishClosing!.Invoke());
    }

    private static Widget? FindTopmostDialog()
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
            if (FindTopmostDialog(Canvas.VisibleCanvases[i].Object) is { } dialog) return dialog;
        return null;
    }

    private static Widget? FindTopmostDialog(SceneObject sceneObject)
    {
        for (int i = sceneObject.Children.Count - 1; i >= 0; i--)
            if (sceneObject.Children[i].IsVisible && FindTopmostDialog(sceneObject.Children[i]) is { } childDialog) return childDialog;
        return sceneObject.Get<Widget>() is { BackHandler: not null } dialog ? dialog : null;
    }
}
