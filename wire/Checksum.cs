using System.Globalization;

namespace Wire;

/// <summary>Adler-32 over the letters of a text. Posts that change something carry one, made with a key that both sides know.</summary>
public static class Checksum
{
    public static long Of(string text)
    {
        const uint prime = 65521;
        uint a = 1, b = 0;
        foreach (char letter in text)
        {
            a = (a + letter) % prime;
            b = (b + a) % prime;
        }
        return ((long)b << 16) + a;
    }

    /// <summary>What the field "check" holds.</summary>
    public static string For(string player, string payload, string key) =>
        Of(player + payload + key).ToString(CultureInfo.InvariantCulture);
}
