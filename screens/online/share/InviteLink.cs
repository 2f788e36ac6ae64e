using Wire;

namespace Game;

/// <summary>Reads invitation links. A link contains the friend code of the player who has sent it.</summary>
internal static class InviteLink
{
    /// <summary>The invitation link with which the game was started, or null.</summary>
    public static string? ReceivedLink { get; set; }

    /// <summary>Returns the friend code in an invitation link, which may be empty. Returns null if the text isn't an invitation link.</summary>
    public static string? ParseFriendCode(string text)
    {
        foreach (string path in (ReadOnlySpan<string>)[ServerPaths.InvitationLinkPrefix, ServerPaths.ShortInvitationLinkPrefix])
            if (text.IndexOf(path, StringComparison.Ordinal) is >= 0 and var pathIndex)
                return new([.. text.Skip(pathIndex + path.Length).TakeWhile(char.IsAsciiLetterOrDigit)]);
        return null;
    }
}
