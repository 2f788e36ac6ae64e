using Engine;

namespace Game;

/// <summary>The current time as a number that is counted from 2017 or from 1970. Most stored times are in seconds since 20 June 2017.</summary>
internal static class CurrentTime
{
    private static DateTime june2017 = new(2017, 6, 20, 0, 0, 0, DateTimeKind.Utc), january1970 = DateTime.UnixEpoch;

    public static long GetSecondsSince2017() => (long)(Clock.UtcNow - june2017).TotalSeconds;

    public static long GetMillisecondsSince2017() => (long)(Clock.UtcNow - june2017).TotalMilliseconds;

    /// <summary>Returns the seconds since 1 January 1970.</summary>
    public static long GetUnixSeconds() => (long)(Clock.UtcNow - january1970).TotalSeconds;
}
