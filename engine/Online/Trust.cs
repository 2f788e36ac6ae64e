using System.Net.Security;
using Wire;

namespace Engine;

/// <summary>Checks the certificates of servers.</summary>
internal static class Trust
{
    /// <summary>Accepts only the certificate with this fingerprint, whatever the usual certificate authorities say.</summary>
    internal static RemoteCertificateValidationCallback Only(string fingerprint) => (_, certificate, _, _) => certificate is not null && Fingerprint.Of(certificate) == fingerprint;
}
