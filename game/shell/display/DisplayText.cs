using System.Globalization;

namespace Game;

/// <summary>Texts that several panels show, and formats for numbers.</summary>
internal static class DisplayText
{
    /// <summary>The name of the player during a run: the name that the player has chosen, or the word "You".</summary>
    public static string PlayerNameOrYou => GameView.Hero.NickName.IsPersonal ? GameView.Hero.NickName.ChosenName : You;

    /// <summary>The word "You" in the player's language, without the asterisks that mark the player's row in races.</summary>
    public static string You => GameView.Hero.Texts.You;

    public static string TapToContinue => Constants.TapToContinue + "...";

    public static string FormatPercent(int value) => $"{value}%";
    public static string FormatTenthsOfMeter(int tenths) => $"{tenths / 10}.{tenths % 10} m";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    public static string FormatTime(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
}
