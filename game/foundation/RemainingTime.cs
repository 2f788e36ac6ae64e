using System.Globalization;

namespace Game;

/// <summary>Formats the remaining time for the player.</summary>
internal static class RemainingTime
{
    /// <summary>
    /// Returns minutes and seconds, such as "02:30", or "75:00" for more than an hour. If no time is left, returns "00:00", whatever the separator is.
    /// </summary>
    public static string FormatAsMinutes(double seconds, string separator = ":")
    {
        long wholeSeconds = (long)Math.Floor(seconds);
        return wholeSeconds <= 0 ? "00:00" : string.Create(CultureInfo.InvariantCulture, $"{wholeSeconds / 60:00}{separator}{wholeSeconds % 60:00}");
    }

    /// <summary>Returns hours, minutes and seconds, such as "23:58:20".</summary>
    public static string FormatAsHours(double seconds, string separator = ":")
    {
        long wholeSeconds = (long)Math.Max(0, seconds);
        return string.Create(CultureInfo.InvariantCulture, $"{wholeSeconds / 3600:00}{separator}{wholeSeconds / 60 % 60:00}{separator}{wholeSeconds % 60:00}");
    }

    /// <summary>Returns what is left of a waiting time of 24 hours: "23:58:30" if 90 seconds have passed. After 24 hours it begins again.</summary>
    public static string FormatRestOf24Hours(long secondsPassed, string separator = ":")
    {
        const int secondsPerDay = QEL_Constants.SECONDS_PER_DAY;
        return secondsPassed % secondsPerDay == 0 ? "24:00:00" : FormatAsHours(secondsPerDay - secondsPassed % secondsPerDay, separator);
    }
}
