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
    public static IEvents AppEvents { get; set; } = new RecordedEvents();
    public static IEvents EngineEvents { get; set; } = new RecordedEvents();

    public static IPages Pages { get; set; } = new RecordedPages();
    public static ILinks Links { get; set; } = new RecordedLinks();
    public static IGames Games { get; set; } = new RecordedGames();

    internal static void Fresh()
    {
        (Adverts, Reminders) = (new RecordedAdverts(), new RecordedReminders());
        (AppEvents, EngineEvents) = (new RecordedEvents(), new RecordedEvents());
        (Pages, Links, Games) = (new RecordedPages(), new RecordedLinks(), new RecordedGames());
    }
}
