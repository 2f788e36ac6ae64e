namespace Engine;

/// <summary>
/// The external services that the game uses. By default each is a recorder, which only stores the requests, so that no test or tool opens a browser
/// or plans a reminder. The real game replaces the recorders at start-up.
/// </summary>
public static class Services
{
    public static IAdverts Adverts { get; set; } = new RecordedAdverts();
    public static IReminders Reminders { get; set; } = new RecordedReminders();

    /// <summary>The two receivers of analytics events. Most events are sent to both, some only to the first one.</summary>
    public static IAnalytics AppAnalytics { get; set; } = new RecordedAnalytics();
    public static IAnalytics EngineAnalytics { get; set; } = new RecordedAnalytics();

    public static IWebPages WebPages { get; set; } = new RecordedWebPages();
    public static ILinks Links { get; set; } = new RecordedLinks();
    public static IGamePlatform GamePlatform { get; set; } = new RecordedGamePlatform();

    internal static void Reset()
    {
        Adverts = new RecordedAdverts();
        Reminders = new RecordedReminders();
        AppAnalytics = new RecordedAnalytics();
        EngineAnalytics = new RecordedAnalytics();
        WebPages = new RecordedWebPages();
        Links = new RecordedLinks();
        GamePlatform = new RecordedGamePlatform();
    }
}
