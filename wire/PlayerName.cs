using System.Globalization;
using System.Text;

namespace Wire;

/// <summary>The name that others see.</summary>
public static class PlayerName
{
    public const int Longest = 15;

    /// <summary>Without blanks and what can't be seen, without an apostrophe and what follows it, and not too long. May be empty.</summary>
    public static string Clean(string name)
    {
        var clean = new StringBuilder(Longest);
        foreach (Rune letter in name.EnumerateRunes())
        {
            if (letter.Value == '\'' || clean.Length + letter.Utf16SequenceLength > Longest) break;
            if (!Unseen(letter)) clean.Append(letter.ToString());
        }
        return clean.ToString();
    }

    private static bool Unseen(Rune letter) =>
        Rune.IsWhiteSpace(letter) || letter == Rune.ReplacementChar
        || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned;
}
