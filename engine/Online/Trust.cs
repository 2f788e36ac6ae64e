using System.Net.Security;
using Wire;

namespace Engine;

/// <summary>Which certificates count.</summary>
internal static class Trust
{
    /// <summary>This one alone, whoever vouches for others.</summary>
    internal static RemoteCertificateValidationCallback Only(string fingerprint) => (_, certificate, _, _) => certificate is not null && Fingerprint.Of(certificate) == fingerprint;
}
