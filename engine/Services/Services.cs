namespace Engine;

/// <summary>
/// The external services that the game uses. By default they only record the requests, so that no test or tool opens a browser or plans a reminder.
/// The real game replaces them at start-up.
/// </summary>
public static class Services
{
    public static IAdverts Adverts { get; set; } = new RecordedAdverts();
    public static IReminders Reminders { get; set; } = new RecordedReminders();

    /// <summary>The main receiver of analytics events.</summary>
    public static IAnalytics MainAnalytics { get; set; } = new RecordedAnalytics();

    /// <summary>The second receiver of analytics events. Most events are sent to both receivers.</summary>
    public static IAnalytics SecondaryAnalytics { get; set; } = new RecordedAnalytics();

    public static IWebPages WebPages { get; set; } = new RecordedWebPages();
    public static ILinks Links { get; set; } = new RecordedLinks();
    public static IGamePlatform GamePlatform { get; set; } = new RecordedGamePlatform();

    internal static void ReplaceByRecorders()
    {
        Adverts = new RecordedAdverts();
        Reminders = new RecordedReminders();
        MainAnalytics = new RecordedAnalytics();
        SecondaryAnalytics = new RecordedAnalytics();
        WebPages = new RecordedWebPages();
        Links = new RecordedLinks();
        GamePlatform = new RecordedGamePlatform();
    }
}
