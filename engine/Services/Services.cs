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
    public static IAnalytics AppEvents { get; set; } = new RecordedAnalytics();
    public static IAnalytics EngineEvents { get; set; } = new RecordedAnalytics();

    public static IPages Pages { get; set; } = new RecordedPages();
    public static ILinks Links { get; set; } = new RecordedLinks();
    public static IGames Games { get; set; } = new RecordedGames();

    internal static void Reset()
    {
        (Adverts, Reminders) = (new RecordedAdverts(), new RecordedReminders());
        (AppEvents, EngineEvents) = (new RecordedAnalytics(), new RecordedAnalytics());
        (Pages, Links, Games) = (new RecordedPages(), new RecordedLinks(), new RecordedGames());
    }
}
