using System.Globalization;

namespace Game;

/// <summary>Time that is left, as a player reads it.</summary>
internal static class CountDown
{
    /// <summary>"02:30"; more than an hour is told in minutes too. Nothing left is "00:00", whatever stands between.</summary>
    public static string Minutes(double seconds, string between = ":")
    {
        long left = (long)Math.Floor(seconds);
        return left <= 0 ? "00:00" : string.Create(CultureInfo.InvariantCulture, $"{left / 60:00}{between}{left % 60:00}");
    }

    /// <summary>"23:58:20".</summary>
    public static string Hours(double seconds, string between = ":")
    {
        long left = (long)Math.Max(0, seconds);
        return string.Create(CultureInfo.InvariantCulture, $"{left / 3600:00}{between}{left / 60 % 60:00}{between}{left % 60:00}");
    }

    /// <summary>For what comes once a day: "23:58:30" when 90 of the day's seconds have passed.</summary>
    public static string OfDay(long passed, string between = ":")
    {
        const int day = QEL_Constants.SECONDS_PER_DAY;
        return passed % day == 0 ? "24:00:00" : Hours(day - passed % day, between);
    }
}
