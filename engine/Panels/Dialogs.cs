namespace Engine;

/// <summary>
/// Finds the topmost dialog: the topmost visible widget that has a handler for the back key (`back=` in the panel's file). Only this one
/// receives the back key. While it is busy, the key does nothing.
/// </summary>
public static class Dialogs
{
    /// <summary>The panel, or the part of a panel, that would receive the back key. Null if the key controls the game.</summary>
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
