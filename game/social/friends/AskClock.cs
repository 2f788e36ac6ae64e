using System.Globalization;

namespace Game;

/// <summary>Each friend can be asked for coins once a day. This counts down to the next time.</summary>
internal static class AskClock
{
    public static string Left(double secondsSinceAsked)
    {
        int left = QEL_Constants.SECONDS_PER_DAY - (int)secondsSinceAsked;
        return string.Create(CultureInfo.InvariantCulture, $"{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");
    }
}
