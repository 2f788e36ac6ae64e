using System.Net.Security;
using Wire;

namespace Engine;

/// <summary>Which certificates count.</summary>
internal static class Trust
{
    /// <summary>Only the one with this fingerprint, whatever the usual authorities say.</summary>
    internal static RemoteCertificateValidationCallback Only(string fingerprint) => (_, certificate, _, _) => certificate is not null && Fingerprint.Of(certificate) == fingerprint;
}
