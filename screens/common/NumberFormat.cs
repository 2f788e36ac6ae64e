using System.Globalization;

namespace Game;

/// <summary>Formats numbers for the panels.</summary>
internal static class NumberFormat
{
    public static string FormatPercent(int percent) => $"{percent}%";
    public static string FormatTenthsOfMeter(int tenths) => $"{tenths / 10}{ScreenTexts.DecimalSeparator}{tenths % 10} m";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    public static string FormatMinutesAndSeconds(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
}
