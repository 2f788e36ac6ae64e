using System.Globalization;

namespace Wire;

/// <summary>Calculates Adler-32 checksums of texts. With a key that game and server share, they also serve as signatures of requests.</summary>
public static class Checksum
{
    public static long Compute(string text)
    {
        const uint prime = 65521;
        uint a = 1, b = 0;
        foreach (char character in text)
        {
            a = (a + character) % prime;
            b = (b + a) % prime;
        }
        return ((long)b << 16) + a;
    }

    /// <summary>Returns the signature of a request, which is sent in its form field "check".</summary>
    public static string CreateSignature(string playerId, string signedText, string signingKey) =>
        Compute(playerId + signedText + signingKey).ToString(CultureInfo.InvariantCulture);
}
