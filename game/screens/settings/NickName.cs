using Wire;

namespace Game;

/// <summary>Removes everything from a typed name that the server doesn't allow in names.</summary>
public static class NickName
{
    /// <summary>Returns the name in the form that the server accepts, or the fallback name if nothing of the typed name is left.</summary>
    public static string Clean(string typedName, string fallbackName) => PlayerName.RemoveForbiddenCharacters(typedName) is { Length: > 0 } name ? name : fallbackName;

    /// <summary>Returns a text without the characters that a name can't contain.</summary>
    public static string RemoveInvalidCharacters(string typedName) => string.Concat(typedName.EnumerateRunes().Where(PlayerName.IsAllowed));
}
