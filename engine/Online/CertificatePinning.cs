using System.Net.Security;
using Wire;

namespace Engine;

/// <summary>Checks the certificates of servers.</summary>
internal static class CertificatePinning
{
    /// <summary>Accepts only the certificate with this fingerprint, whatever the usual certificate authorities say.</summary>
    internal static RemoteCertificateValidationCallback CreateFingerprintCheck(string fingerprint) => (_, certificate, _, _) => certificate is not null && Fingerprint.Compute(certificate) == fingerprint;
}
