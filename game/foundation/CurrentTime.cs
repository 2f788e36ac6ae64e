using Engine;

namespace Game;

/// <summary>The current time as a number, counted from different dates. Most stored times are in seconds since 20 June 2017.</summary>
internal static class CurrentTime
{
    private static readonly DateTime june2017 = new(2017, 6, 20, 0, 0, 0, DateTimeKind.Utc);

    public static long GetSeconds() => (long)(Clock.UtcNow - june2017).TotalSeconds;

    public static long GetMilliseconds() => (long)(Clock.UtcNow - june2017).TotalMilliseconds;

    /// <summary>Returns the seconds since 1 January 1970.</summary>
    public static long GetUnixSeconds() => (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
}
