using Wire;

namespace Game;

/// <summary>Checks names that players have typed. The server only allows certain characters in them.</summary>
public static class NickName
{
    /// <summary>Removes everything that the server doesn't allow in names. If nothing is left, returns the fallback name.</summary>
    public static string Clean(string typedName, string fallbackName) =>
        PlayerName.RemoveForbiddenCharacters(typedName) is { Length: > 0 } name ? name : fallbackName;

    /// <summary>Removes characters that aren't allowed in names. The result may still be too long.</summary>
    public static string RemoveInvalidCharacters(string typedName) => string.Concat(typedName.EnumerateRunes().Where(PlayerName.IsAllowed));
}
