using System.Globalization;

namespace Game;

/// <summary>Formats the remaining time for the player.</summary>
internal static class RemainingTime
{
    /// <summary>
    /// Returns minutes and seconds, such as "02:30", or "75:00" for more than an hour. If no time is left, returns "00:00" with any separator.
    /// </summary>
    public static string FormatMinutes(double seconds, string separator = ":")
    {
        long left = (long)Math.Floor(seconds);
        return left <= 0 ? "00:00" : string.Create(CultureInfo.InvariantCulture, $"{left / 60:00}{separator}{left % 60:00}");
    }

    /// <summary>Returns hours, minutes and seconds, such as "23:58:20".</summary>
    public static string FormatHours(double seconds, string separator = ":")
    {
        long left = (long)Math.Max(0, seconds);
        return string.Create(CultureInfo.InvariantCulture, $"{left / 3600:00}{separator}{left / 60 % 60:00}{separator}{left % 60:00}");
    }

    /// <summary>Returns what is left of a waiting time of 24 hours: "23:58:30" if 90 seconds have passed. After 24 hours it begins again.</summary>
    public static string FormatRestOfDay(long passed, string separator = ":")
    {
        const int day = QEL_Constants.SECONDS_PER_DAY;
        return passed % day == 0 ? "24:00:00" : FormatHours(day - passed % day, separator);
    }
}
