using System.Globalization;

namespace Game;

/// <summary>Formats a remaining time for the player.</summary>
internal static class RemainingTime
{
    /// <summary>Returns minutes and seconds, such as "02:30" or "75:00".</summary>
    public static string FormatTotalMinutesAndSeconds(double seconds, string separator = ":")
    {
        long wholeSeconds = (long)Math.Floor(seconds);
        return wholeSeconds <= 0 ? "00:00" : string.Create(CultureInfo.InvariantCulture, $"{wholeSeconds / 60:00}{separator}{wholeSeconds % 60:00}");
    }

    /// <summary>Returns minutes and seconds, such as "02:30". Leaves out the hours.</summary>
    public static string FormatMinutesAndSecondsWithoutHours(double remainingSeconds)
    {
        // Round down first. Otherwise 59.9 seconds would be shown as "00:60".
        long seconds = (long)Math.Max(0, Math.Floor(remainingSeconds));
        return string.Create(CultureInfo.InvariantCulture, $"{seconds / 60 % 60:00}:{seconds % 60:00}");
    }

    /// <summary>Returns hours, minutes and seconds, such as "23:58:20".</summary>
    public static string FormatHoursMinutesAndSeconds(double seconds, string separator = ":")
    {
        long wholeSeconds = (long)Math.Max(0, seconds);
        return string.Create(
            CultureInfo.InvariantCulture, $"{wholeSeconds / 3600:00}{separator}{wholeSeconds / 60 % 60:00}{separator}{wholeSeconds % 60:00}");
    }

    /// <summary>Returns a time up to about a day as hours, minutes and seconds, and a longer time as a number of days.</summary>
    /// <param name="seconds">The remaining time.</param>
    /// <param name="daysTemplate">The text for a number of days. It contains the placeholder "99" for the number.</param>
    public static string FormatAsDaysOrHours(double seconds, string daysTemplate)
    {
        int hours = (int)(seconds / 3600);
        return hours <= 24 ? FormatHoursMinutesAndSeconds(seconds) : daysTemplate.Replace("99", $"{(hours + 23) / 24}", StringComparison.Ordinal);
    }

    /// <summary>
    /// Returns what is left of a waiting time of 24 hours, for example "23:58:30" after 90 seconds. The time starts again every 24 hours.
    /// </summary>
    public static string FormatRestOf24Hours(long secondsPassed, string separator = ":")
    {
        const int secondsPerDay = Constants.SecondsPerDay;
        return secondsPassed % secondsPerDay == 0
            ? "24:00:00"
            : FormatHoursMinutesAndSeconds(secondsPerDay - secondsPassed % secondsPerDay, separator);
    }
}
