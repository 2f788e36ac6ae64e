using System.Globalization;
using System.Text;

namespace Wire;

/// <summary>The name of a player, as other players see it.</summary>
public static class PlayerName
{
    public const int MaxLength = 15;

    /// <summary>
    /// Removes forbidden characters and everything from the first apostrophe on, and shortens the rest to the maximum length. The result may be
    /// empty.
    /// </summary>
    public static string Clean(string name)
    {
        var clean = new StringBuilder(MaxLength);
        foreach (Rune letter in name.EnumerateRunes())
        {
            if (letter.Value == '\'' || clean.Length + letter.Utf16SequenceLength > MaxLength) break;
            // Accents and variation selectors change the letter before them, so a name can't begin with one.
            if (IsAllowed(letter) && (clean.Length > 0 || Rune.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark)) clean.Append(letter.ToString());
        }
        return clean.ToString();
    }

    /// <summary>
    /// Whether a character is allowed in a name. Blanks are forbidden, and so are characters with a special meaning in forms and lists. Invisible
    /// characters are forbidden because some of them would reverse the text direction of a whole row of a leaderboard.
    /// </summary>
    public static bool IsAllowed(Rune letter) =>
        !IsBlank(letter) && letter != Rune.ReplacementChar && letter.Value is not ('<' or '>' or '~' or '&')
        && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);

    // Unicode counts the Hangul fillers as letters and the Braille pattern without dots as a symbol, but they look like blanks.
    private static bool IsBlank(Rune letter) => Rune.IsWhiteSpace(letter) || letter.Value is '\u115F' or '\u1160' or '\u3164' or '\uFFA0' or '\u2800';
}
