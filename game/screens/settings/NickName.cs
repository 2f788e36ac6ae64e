using Wire;

namespace Game;

/// <summary>What a player may call himself: what a server would leave of his name.</summary>
public static class NickName
{
    /// <summary>The other name if nothing is left.</summary>
    public static string Cleaned(string typed, string instead) => PlayerName.Clean(typed) is { Length: > 0 } name ? name : instead;

    /// <summary>Without what no name can hold.</summary>
    public static string Letters(string typed) => string.Concat(typed.EnumerateRunes().Where(PlayerName.Fits));
}
