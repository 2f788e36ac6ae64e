namespace Engine;

/// <summary>
/// What the game asks of the system and of services around it. At first each is a recorder: it notes what it is asked and
/// does nothing, so that no test and no tool opens a browser or plans a reminder. Whoever starts the real game puts the
/// real ones in.
/// </summary>
public static class Services
{
    public static IAdverts Adverts { get; set; } = new RecordedAdverts();
    public static IReminders Reminders { get; set; } = new RecordedReminders();

    /// <summary>Named events with their values: one receiver belongs to the app, one to the engine below it.</summary>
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
