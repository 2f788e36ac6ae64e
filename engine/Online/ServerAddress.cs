namespace Engine;

/// <summary>
/// The address of a server in the form that players share: "https://FINGERPRINT@HOST:PORT". Unencrypted connections are only allowed to this machine,
/// because requests contain the player's secret.
/// </summary>
/// <param name="Url">The address without a slash at its end, including the fingerprint.</param>
/// <param name="CertificateFingerprint">The fingerprint of the only accepted certificate. Empty if the usual certificate authorities decide.</param>
public sealed record ServerAddress(string Url, string CertificateFingerprint)
{
    /// <summary>Parses an address or a link to a page of the server. Returns null if it is invalid or the connection wouldn't be encrypted.</summary>
    public static ServerAddress? Parse(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out Uri? uri) || uri.Host.Length == 0) return null;
        string fingerprint = (uri.UserInfo.Length > 0 ? uri.UserInfo : uri.Fragment.TrimStart('#')).ToLowerInvariant();
        if (fingerprint.Length > 0 && !Wire.Fingerprint.IsValid(fingerprint)) return null;
        // Without encryption, nothing proves that the program at this address is the server with this fingerprint, whose secret it would receive.
        bool isSafe = uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback && fingerprint.Length == 0;
        if (!isSafe) return null;
        string userInfo = fingerprint.Length > 0 ? fingerprint + "@" : "";
        return new($"{uri.Scheme}://{userInfo}{uri.Authority}", fingerprint);
    }
}
