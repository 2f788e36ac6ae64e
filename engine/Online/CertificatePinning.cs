using System.Net.Security;
using Wire;

namespace Engine;

/// <summary>Checks the self-signed certificates of servers.</summary>
internal static class CertificatePinning
{
    /// <summary>Creates a callback that accepts only the certificate with this fingerprint, regardless of certificate authorities.</summary>
    internal static RemoteCertificateValidationCallback CreateFingerprintCheck(string fingerprint) =>
        (_, certificate, _, _) => certificate is not null && Fingerprint.Compute(certificate) == fingerprint;
}
