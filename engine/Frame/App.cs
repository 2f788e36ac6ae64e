namespace Engine;

/// <summary>The app's state in the operating system: in the foreground, in the background, or ending.</summary>
public static class App
{
    private enum News { Left, Returned, Quit }

    private static readonly Queue<News> news = new();

    /// <summary>Whether the app is in the background. The game is paused there, unless <see cref="RunsOn"/> is set.</summary>
    public static bool Away { get; private set; }

    /// <summary>Whether the game continues while the app is in the background. Set during a race, because the other players continue too.</summary>
    public static bool RunsOn { get; set; }

    /// <summary>Whether the game is paused because the app is in the background.</summary>
    internal static bool Rests => Away && !RunsOn;

    /// <summary>Whether the app has to end, because the game has asked for it or the player has closed the window.</summary>
    public static bool Over { get; private set; }

    /// <summary>Whether the game has asked for its window to be minimized, as the back key of a phone does. The window checks this once a frame.</summary>
    public static bool WantsAway { get; private set; }

    /// <summary>Reports that the app has gone to the background. The components are notified at the beginning of the next frame.</summary>
    public static void Leave() => news.Enqueue(News.Left);

    /// <summary>Reports that the app has returned to the foreground. The components are notified at the beginning of the next frame.</summary>
    /// <param name="wasSmall">Whether the window was minimized or hidden meanwhile. False if it had only lost the focus.</param>
    public static void Return(bool wasSmall = false)
    {
        WasSmall = wasSmall;
        news.Enqueue(News.Returned);
    }

    /// <summary>Whether the window was minimized or hidden before the app last returned to the foreground.</summary>
    public static bool WasSmall { get; private set; }

    /// <summary>Ends the app. The components first receive the event for the background, in which they save everything.</summary>
    public static void Quit()
    {
        news.Enqueue(News.Left);
        news.Enqueue(News.Quit);
    }

    /// <summary>Asks for the window to be minimized. The window then reports it with <see cref="Leave"/>.</summary>
    public static void PutAway() => WantsAway = true;

    /// <summary>Marks the request of <see cref="PutAway"/> as done. The window calls it right before it is minimized.</summary>
    public static void PuttingAway() => WantsAway = false;

    /// <summary>Notifies all components of the events reported since the last frame.</summary>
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

    private static void Tell(Action<Component> notify)
    {
        foreach (SceneObject top in Scene.Top.ToArray())
            foreach (Component component in top.AllBelow<Component>().ToArray())
                component.Guard(notify);
    }
}
