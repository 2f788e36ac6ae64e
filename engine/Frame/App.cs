namespace Engine;

/// <summary>The app as the system sees it: in front, in the background, at its end.</summary>
public static class App
{
    private enum News { Left, Returned, Quit }

    private static readonly Queue<News> news = new();

    /// <summary>In the background. No step runs until the return, but for <see cref="RunsOn"/>.</summary>
    public static bool Away { get; private set; }

    /// <summary>The game goes on while another window is in front, and in the background too: others run beside him.</summary>
    public static bool RunsOn { get; set; }

    /// <summary>Whether time stands still.</summary>
    internal static bool Rests => Away && !RunsOn;

    /// <summary>The game has asked for its end, or the player closed the window.</summary>
    public static bool Over { get; private set; }

    /// <summary>The game asks to be put into the background, as the back key of a phone does.</summary>
    public static bool WantsAway { get; private set; }

    public static void Leave() => news.Enqueue(News.Left);

    /// <param name="wasSmall">The player had put the game away, not only turned to another window.</param>
    public static void Return(bool wasSmall = false)
    {
        WasSmall = wasSmall;
        news.Enqueue(News.Returned);
    }

    /// <summary>Before the last return the window was small or hidden.</summary>
    public static bool WasSmall { get; private set; }

    /// <summary>Ends the app. It goes to the background first, so that everything is saved.</summary>
    public static void Quit()
    {
        news.Enqueue(News.Left);
        news.Enqueue(News.Quit);
    }

    /// <summary>Puts the app away: the window is made small and says so by <see cref="Leave"/>.</summary>
    public static void PutAway() => WantsAway = true;

    /// <summary>The window is about to be made small: nothing is left to ask for.</summary>
    public static void PuttingAway() => WantsAway = false;

    internal static void TellNews()
    {
        while (news.TryDequeue(out News next))
        {
            switch (next)
            {
                case News.Left when !Away:
                    Away = true;
                    Tell(static c => c.AppLeft());
                    break;
                case News.Returned when Away && !Over:
                    Away = false;
                    Tell(static c => c.AppReturned());
                    break;
                case News.Quit when !Over:
                    Over = true;
                    Tell(static c => c.AppQuits());
                    break;
            }
        }
    }

    internal static void Fresh()
    {
        news.Clear();
        Away = Over = WantsAway = RunsOn = WasSmall = false;
    }

    private static void Tell(Action<Component> what)
    {
        foreach (SceneObject top in Scene.Top.ToArray())
            foreach (Component component in top.AllBelow<Component>().ToArray())
                component.Guard(what);
    }
}
