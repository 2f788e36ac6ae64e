using System.Globalization;
using System.Text;

namespace Wire;

/// <summary>The name that others see.</summary>
public static class PlayerName
{
    public const int Longest = 15;

    /// <summary>What fits into a name, up to an apostrophe, and not too long. May be empty.</summary>
    public static string Clean(string name)
    {
        var clean = new StringBuilder(Longest);
        foreach (Rune letter in name.EnumerateRunes())
        {
            if (letter.Value == '\'' || clean.Length + letter.Utf16SequenceLength > Longest) break;
            if (Fits(letter)) clean.Append(letter.ToString());
        }
        return clean.ToString();
    }

    /// <summary>No blanks, no signs that mean something in forms and lists, and none that can't be seen: some would turn a whole row of a board round.</summary>
    public static bool Fits(Rune letter) =>
        !Rune.IsWhiteSpace(letter) && letter != Rune.ReplacementChar && letter.Value is not ('<' or '>' or '~' or '&')
        && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
}
