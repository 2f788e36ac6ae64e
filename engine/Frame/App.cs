namespace Engine;

/// <summary>The app's state in the operating system: in the foreground, in the background, or ending.</summary>
public static class App
{
    private enum AppEvent { EnteredBackground, EnteredForeground, Quit }

    private static readonly Queue<AppEvent> pendingEvents = new();

    /// <summary>Whether the app is in the background. The game is paused there, unless <see cref="RunsInBackground"/> is set.</summary>
    public static bool IsInBackground { get; private set; }

    /// <summary>
    /// Whether the game continues while the app is in the background. Set from the start until the home screen is shown, and during a race, because
    /// the other players continue too, until its reward has been shown.
    /// </summary>
    public static bool RunsInBackground { get; set; }

    /// <summary>Whether the game is paused because the app is in the background.</summary>
    internal static bool IsPaused => IsInBackground && !RunsInBackground;

    /// <summary>Whether the app has to end, because the game has requested it or the player has closed the window.</summary>
    public static bool ShouldExit { get; private set; }

    /// <summary>Whether the app ends because the game can't start. Its process then returns an exit code other than 0.</summary>
    public static bool HasFailedToStart { get; private set; }

    /// <summary>Whether the game has requested to minimize its window. The window checks this once a frame.</summary>
    public static bool IsMinimizeRequested { get; private set; }

    /// <summary>Whether the game returns unused memory to the operating system. Tests don't, because it takes a tenth of a second each time.</summary>
    public static bool ReturnsUnusedMemory { get; set; } = true;

    /// <summary>Reports that the app has gone to the background. The components are notified at the beginning of the next frame.</summary>
    public static void NotifyEnteredBackground() => pendingEvents.Enqueue(AppEvent.EnteredBackground);

    /// <summary>Reports that the app has returned to the foreground. The components are notified at the beginning of the next frame.</summary>
    /// <param name="wasMinimized">
    /// Whether the window was minimized or hidden while the app was in the background. False if it had only lost the focus.
    /// </param>
    public static void NotifyEnteredForeground(bool wasMinimized = false)
    {
        WasMinimizedInBackground = wasMinimized;
        pendingEvents.Enqueue(AppEvent.EnteredForeground);
    }

    /// <summary>Whether the window was minimized or hidden before the app last returned to the foreground.</summary>
    public static bool WasMinimizedInBackground { get; private set; }

    /// <summary>Ends the app. Before, the components receive the event for the background, in which they save their data.</summary>
    public static void Quit()
    {
        pendingEvents.Enqueue(AppEvent.EnteredBackground);
        pendingEvents.Enqueue(AppEvent.Quit);
    }

    /// <summary>Ends the app because the game can't start.</summary>
    public static void QuitAfterFailedStart()
    {
        HasFailedToStart = true;
        Quit();
    }

    /// <summary>Requests that the window minimizes itself.</summary>
    public static void RequestMinimize() => IsMinimizeRequested = true;

    /// <summary>Clears the request to minimize. The window calls this right before it minimizes itself.</summary>
    public static void ClearMinimizeRequest() => IsMinimizeRequested = false;

    /// <summary>Notifies all components of the app events since the last frame.</summary>
    internal static void RaisePendingAppEvents()
    {
        while (pendingEvents.TryDequeue(out AppEvent appEvent))
        {
            switch (appEvent)
            {
                case AppEvent.EnteredBackground when !IsInBackground:
                    IsInBackground = true;
                    NotifyAllComponents(static c => c.OnAppInBackground());
                    break;
                case AppEvent.EnteredForeground when IsInBackground && !ShouldExit:
                    IsInBackground = false;
                    NotifyAllComponents(static c => c.OnAppInForeground());
                    break;
                case AppEvent.Quit when !ShouldExit:
                    ShouldExit = true;
                    NotifyAllComponents(static c => c.OnAppQuitting());
                    break;
            }
        }
    }

    internal static void ResetAppState()
    {
        pendingEvents.Clear();
        IsInBackground = ShouldExit = HasFailedToStart = IsMinimizeRequested = RunsInBackground = WasMinimizedInBackground = false;
    }

    private static void NotifyAllComponents(Action<Component> notify)
    {
        foreach (SceneObject rootObject in Scene.RootObjects.ToArray())
            foreach (Component component in rootObject.FindAllInChildren<Component>().ToArray())
                component.RunAndLogErrors(notify);
    }
}
