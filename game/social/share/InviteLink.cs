using Wire;

namespace Game;

/// <summary>
/// Reads invitation links, with which players invite others to the game. A link leads to a server and contains the friend code of the player who has
/// sent it. There is a long and a short form, and the server accepts both.
/// </summary>
internal static class InviteLink
{
    /// <summary>The invitation link with which the game was started, or null.</summary>
    public static string? ReceivedLink { get; set; }

    /// <summary>Returns the friend code in a link. It is empty if the link contains none, and null if the text isn't an invitation link.</summary>
    public static string? ParseFriendCode(string text)
    {
        foreach (string path in (ReadOnlySpan<string>)[ServerPaths.InvitationPrefix, ServerPaths.ShortInvitationPrefix])
            if (text.IndexOf(path, StringComparison.Ordinal) is >= 0 and var pathIndex)
                return new([.. text.Skip(pathIndex + path.Length).TakeWhile(char.IsAsciiLetterOrDigit)]);
        return null;
    }
}

/// <summary>Event data of an invitation link that the game has received.</summary>
public sealed class InviteLinkEventArgs(string link) : EventArgs
{
    public string Link => link;
}
