namespace Engine;

/// <summary>
/// Finds the topmost dialog: the topmost visible widget that has a handler for the back key (`back=` in the panel's file). Only this one
/// receives the back key. While it is busy, the key does nothing.
/// </summary>
public static class Dialogs
{
    /// <summary>The panel, or the part of a panel, that would receive the back key. Null if the key controls the game.</summary>
    public static SceneObject? Top => Find()?.Object;

    /// <summary>Whether the given dialog is the topmost one and accepts input.</summary>
    public static bool AcceptsInput(SceneObject card) => Find() is { } top && top.Object == card && top.GetRefusal() is null;

    /// <summary>Calls the back handler of the topmost dialog if the back key was pressed.</summary>
    internal static void HandleBackKey()
    {
        if (!Input.WasBackReleased || Find() is not { } top) return;

        Input.ConsumeBack();
        if (!top.AcceptsPress(back: true)) return;
        PressDebouncer.Count();
        top.RunGuarded(static card => ((Widget)card).BackHandler!.Call((Widget)card));
    }

    private static Widget? Find()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Find(Canvas.All[i].Object) is { } card) return card;
        return null;
    }

    private static Widget? Find(SceneObject current)
    {
        for (int i = current.Children.Count - 1; i >= 0; i--)
            if (current.Children[i].IsVisible && Find(current.Children[i]) is { } above) return above;
        return current.Get<Widget>() is { BackHandler: not null } card ? card : null;
    }
}
