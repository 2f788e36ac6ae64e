using System.Globalization;
using Engine;

namespace Game;

// Time: the current time in different units, counted from different dates. Most stored times are in seconds since 20 June 2017.
public sealed partial class GameView
{
    private static DateTime june2017 = new(2017, 6, 20, 0, 0, 0, DateTimeKind.Utc);
    private static DateTime unixEpoch = DateTime.UnixEpoch;

    internal static long GetCurrentSeconds() => (long)(Clock.UtcNow - june2017).TotalSeconds;

    internal static long GetCurrentMilliseconds() => (long)(Clock.UtcNow - june2017).TotalMilliseconds;

    internal static long GetUnixSeconds() => (long)(Clock.UtcNow - unixEpoch).TotalSeconds;

    /// <summary>Formats the minutes and seconds of a time as "mm:ss". Leaves out the hours.</summary>
    internal static string FormatMinutesAndSeconds(double time)
    {
        // Round down first. Otherwise 59.9 seconds would be shown as "00:60".
        long seconds = (long)Math.Max(0, Math.Floor(time));
        return string.Create(CultureInfo.InvariantCulture, $"{seconds / 60 % 60:00}:{seconds % 60:00}");
    }
}
