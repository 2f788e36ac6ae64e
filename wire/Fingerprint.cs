using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Wire;

/// <summary>What tells a server's certificate from all others. Short enough for an address.</summary>
public static class Fingerprint
{
    public static string Of(X509Certificate certificate) => Convert.ToHexStringLower(SHA256.HashData(certificate.GetRawCertData())[..16]);

    public static bool Is(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigitLower);
}
