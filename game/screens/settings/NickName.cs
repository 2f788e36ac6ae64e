using Wire;

namespace Game;

/// <summary>Cleans the names that players type in, in the same way as the server.</summary>
public static class NickName
{
    /// <summary>Returns the cleaned name, or the other name if nothing is left of it.</summary>
    public static string Clean(string typed, string instead) => PlayerName.Clean(typed) is { Length: > 0 } name ? name : instead;

    /// <summary>Returns a text without the characters that a name can't contain.</summary>
    public static string RemoveInvalidCharacters(string typed) => string.Concat(typed.EnumerateRunes().Where(PlayerName.IsAllowed));
}
