using Wire;

namespace Game;

/// <summary>
/// A link by which one player invites another: it leads to a server and holds his friend code. There is a long form, and
/// a short one that the server understands too.
/// </summary>
internal static class InviteLink
{
    /// <summary>The link with which the game was started, if it was.</summary>
    public static string? Received { get; set; }

    /// <summary>The code in a link; nothing in one that names nobody. Null where the text is no such link.</summary>
    public static string? Code(string text)
    {
        foreach (string path in (ReadOnlySpan<string>)[Paths.Referral, Paths.ShortLink])
            if (text.IndexOf(path, StringComparison.Ordinal) is >= 0 and var at)
                return new([.. text.Skip(at + path.Length).TakeWhile(char.IsAsciiLetterOrDigit)]);
        return null;
    }
}

/// <summary>A link has come in.</summary>
public sealed class ReceivedLink(string link) : EventArgs
{
    public string Link => link;
}
