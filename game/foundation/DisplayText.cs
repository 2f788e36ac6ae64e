using System.Globalization;

namespace Game;

/// <summary>Texts that several panels show, and formats for numbers.</summary>
internal static class DisplayText
{
    /// <summary>The word "You" in the player's language. It is cached, because it is shown in every frame of a run.</summary>
    public static string You
    {
        get
        {
            if (cachedYou.InAsterisks != Texts.YouInAsterisks) cachedYou = (Texts.YouInAsterisks, Texts.YouInAsterisks.Trim('*'));
            return cachedYou.WithoutAsterisks;
        }
    }

    private static (string InAsterisks, string WithoutAsterisks) cachedYou = ("", "");

    public static string TapToContinue => Texts.TapToContinue + "...";

    public static string FormatPercent(int percent) => $"{percent}%";
    public static string FormatTenthsOfMeter(int tenths) => $"{tenths / 10}{Texts.DecimalSeparator}{tenths % 10} m";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    public static string FormatMinutesAndSeconds(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
}
