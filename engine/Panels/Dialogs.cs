namespace Engine;

/// <summary>
/// Finds the topmost dialog and passes the back key to it. A dialog is a widget that has a handler for the back key (`back=` in the panel's file).
/// While the topmost dialog is busy, the key does nothing.
/// </summary>
public static class Dialogs
{
    /// <summary>The topmost dialog, which is a panel or a part of one. Null if there is none; the game itself then receives the back key.</summary>
    public static SceneObject? Topmost => FindTopmost()?.Object;

    /// <summary>Whether the given dialog is the topmost one and accepts input.</summary>
    public static bool AcceptsInput(SceneObject card) => FindTopmost() is { } top && top.Object == card && top.GetRefusalReason() is null;

    /// <summary>Calls the back handler of the topmost dialog if the back key was pressed.</summary>
    internal static void HandleBackKey()
    {
        if (!Input.WasBackKeyReleased || FindTopmost() is not { } top) return;

        Input.ConsumeBackKey();
        if (!top.AcceptsPress(back: true)) return;
        PressDebouncer.RecordEffectivePress();
        top.RunGuarded(static card => ((Widget)card).BackHandler!.Invoke((Widget)card));
    }

    private static Widget? FindTopmost()
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
            if (FindTopmost(Canvas.VisibleCanvases[i].Object) is { } card) return card;
        return null;
    }

    private static Widget? FindTopmost(SceneObject current)
    {
        for (int i = current.Children.Count - 1; i >= 0; i--)
            if (current.Children[i].IsVisible && FindTopmost(current.Children[i]) is { } above) return above;
        return current.Get<Widget>() is { BackHandler: not null } card ? card : null;
    }
}
