namespace Engine;

/// <summary>
/// The services outside the game that it uses. By default each is a recorder, which only stores the requests, so that no test or tool opens a browser
/// or plans a reminder. The real game replaces them at start-up.
/// </summary>
public static class Services
{
    public static IAdverts Adverts { get; set; } = new RecordedAdverts();
    public static IReminders Reminders { get; set; } = new RecordedReminders();

    /// <summary>Receivers for analytics events. One belongs to the app, the other one to the engine below it.</summary>
    public static IAnalytics AppAnalytics { get; set; } = new RecordedAnalytics();
    public static IAnalytics EngineAnalytics { get; set; } = new RecordedAnalytics();

    public static IWebPages WebPages { get; set; } = new RecordedWebPages();
    public static ILinks Links { get; set; } = new RecordedLinks();
    public static IGamePlatform GamePlatform { get; set; } = new RecordedGamePlatform();

    internal static void Reset()
    {
        (Adverts, Reminders) = (new RecordedAdverts(), new RecordedReminders());
        (AppAnalytics, EngineAnalytics) = (new RecordedAnalytics(), new RecordedAnalytics());
        (WebPages, Links, GamePlatform) = (new RecordedWebPages(), new RecordedLinks(), new RecordedGamePlatform());
    }
}
