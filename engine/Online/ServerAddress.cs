namespace Engine;

/// <summary>
/// The address of a server in the form that players share: "https://FINGERPRINT@HOST:PORT". Connections without encryption are only allowed to this
/// machine, because requests identify the player. A link to one of the server's pages is accepted too.
/// </summary>
/// <param name="Url">The address without a slash at its end, including the fingerprint.</param>
/// <param name="CertificateFingerprint">The fingerprint of the only accepted certificate. Empty if the usual certificate authorities decide.</param>
public sealed record ServerAddress(string Url, string CertificateFingerprint)
{
    /// <summary>Parses an address. Returns null if the text is no address or not a safe one.</summary>
    public static ServerAddress? Parse(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out Uri? uri) || uri.Host.Length == 0) return null;
        string fingerprint = (uri.UserInfo.Length > 0 ? uri.UserInfo : uri.Fragment.TrimStart('#')).ToLowerInvariant();
        if (fingerprint.Length > 0 && !Wire.Fingerprint.IsValid(fingerprint)) return null;
        bool safe = uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback;
        return safe ? new($"{uri.Scheme}://{(fingerprint.Length > 0 ? fingerprint + "@" : "")}{uri.Authority}", fingerprint) : null;
    }
}
