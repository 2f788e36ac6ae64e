namespace Engine;

/// <summary>
/// Where a server is, as players pass it on: "https://FINGERPRINT@HOST:PORT". What is sent names the player, so only this machine
/// may hear it unencrypted. A link to a page of the server is its address too.
/// </summary>
/// <param name="Base">Without a slash at its end, with the fingerprint.</param>
/// <param name="Fingerprint">Of the only certificate that counts; empty where the usual authorities vouch for it.</param>
public sealed record ServerAddress(string Base, string Fingerprint)
{
    /// <summary>Null where the text is no address, or one that isn't safe.</summary>
    public static ServerAddress? Read(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out Uri? uri) || uri.Host.Length == 0) return null;
        string print = (uri.UserInfo.Length > 0 ? uri.UserInfo : uri.Fragment.TrimStart('#')).ToLowerInvariant();
        if (print.Length > 0 && !Wire.Fingerprint.Is(print)) return null;
        bool safe = uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback;
        return safe ? new($"{uri.Scheme}://{(print.Length > 0 ? print + "@" : "")}{uri.Authority}", print) : null;
    }
}
