namespace Engine;

/// <summary>
/// Which card (dialog, popup) lies on top. The back key goes to that one alone: to the topmost thing shown that has a `back=` in its panel.
/// While that is busy, the key does nothing.
/// </summary>
public static class Cards
{
    /// <summary>The panel, or the part of one, that the back key would reach. None: the key is the game's.</summary>
    public static SceneObject? Top => Find()?.Object;

    /// <summary>Nothing lies over this card, and it isn't busy.</summary>
    public static bool Rests(SceneObject card) => Find() is { } top && top.Object == card && top.Refusal() is null;

    internal static void AnswerBackKey()
    {
        if (!Input.BackReleased || Find() is not { } top) return;

        Input.UseBack();
        if (!top.Hears(back: true)) return;
        Haste.Count();
        top.Guard(static card => ((Widget)card).Back!.Call((Widget)card));
    }

    private static Widget? Find()
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Find(Canvas.All[i].Object) is { } card) return card;
        return null;
    }

    private static Widget? Find(SceneObject at)
    {
        for (int i = at.Children.Count - 1; i >= 0; i--)
            if (at.Children[i].Visible && Find(at.Children[i]) is { } above) return above;
        return at.Get<Widget>() is { Back: not null } card ? card : null;
    }
}
