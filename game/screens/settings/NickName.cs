using System.Globalization;

namespace Game;

/// <summary>What a player may call himself. His name goes into forms, into rooms and into texts with markup.</summary>
public static class NickName
{
    public const int Longest = 15;

    /// <summary>The name without blanks and signs that mean something elsewhere, up to its first apostrophe; if nothing is left, the other one.</summary>
    public static string Cleaned(string typed, string instead)
    {
        string name = Letters(typed);
        if (name.Length > Longest) name = name[..(char.IsHighSurrogate(name[Longest - 1]) ? Longest - 1 : Longest)];
        int apostrophe = name.IndexOf('\'', StringComparison.Ordinal);
        if (apostrophe >= 0) name = name[..apostrophe];
        return name.Length > 0 ? name : instead;
    }

    /// <summary>Without what no name can hold.</summary>
    public static string Letters(string typed) => typed.All(IsLetter) ? typed : string.Concat(typed.Where(IsLetter));

    // Signs that only steer the writing would turn a whole row of a board round.
    private static bool IsLetter(char letter) =>
        !char.IsControl(letter) && !char.IsWhiteSpace(letter) && !"<>~&".Contains(letter, StringComparison.Ordinal)
        && char.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.PrivateUse);
}
