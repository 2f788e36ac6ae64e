using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Wire;

/// <summary>
/// The fingerprint of a server's certificate, which is a part of the server's address. It is only half of the SHA-256 hash, so that the address stays
/// short.
/// </summary>
public static class Fingerprint
{
    public static string Compute(X509Certificate certificate) => Convert.ToHexStringLower(SHA256.HashData(certificate.GetRawCertData())[..16]);

    public static bool IsValid(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigitLower);
}
