using System.Globalization;
using System.Text;

namespace Wire;

/// <summary>The rules for the names of players.</summary>
public static class PlayerName
{
    public const int MaxLength = 15;

    /// <summary>Removes forbidden characters and everything from the first apostrophe on, and limits the length. The result may be empty.</summary>
    public static string RemoveForbiddenCharacters(string name)
    {
        var result = new StringBuilder(MaxLength);
        foreach (Rune character in name.EnumerateRunes())
        {
            if (character.Value == '\'' || result.Length + character.Utf16SequenceLength > MaxLength) break;
            // Accents and variation selectors change the letter before them, so a name can't begin with one.
            bool needsLetterBefore = Rune.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark;
            if (IsAllowedCharacter(character) && (result.Length > 0 || !needsLetterBefore)) result.Append(character.ToString());
        }
        return result.ToString();
    }

    /// <summary>
    /// Whether a character is allowed in a name. Blanks, invisible characters, and characters with a special meaning in forms and lists are
    /// forbidden. Some invisible characters would reverse the text direction of a whole row of a leaderboard.
    /// </summary>
    public static bool IsAllowedCharacter(Rune character) =>
        !IsBlank(character) && character != Rune.ReplacementChar && character.Value is not ('<' or '>' or '~' or '&')
        && Rune.GetUnicodeCategory(character)
            is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);

    // Unicode counts the Hangul fillers as letters and the Braille pattern without dots as a symbol, but they look like blanks.
    private static bool IsBlank(Rune character) => Rune.IsWhiteSpace(character) || character.Value is '\u115F' or '\u1160' or '\u3164' or '\uFFA0' or '\u2800';
}
