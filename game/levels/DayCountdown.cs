using System.Globalization;

namespace Game;

/// <summary>What comes once a day, and how long it still takes.</summary>
internal static class DayCountdown
{
    public const int Day = 86400;

    /// <summary>"23:58:30" when 90 of a day's seconds have passed.</summary>
    public static string Left(long passed, string between)
    {
        long left = Day - passed % Day;
        return left == Day
            ? "24:00:00"
            : string.Create(CultureInfo.InvariantCulture, $"{left / 3600:00}{between}{left / 60 % 60:00}{between}{left % 60:00}");
    }
}
