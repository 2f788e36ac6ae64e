using System.Globalization;
using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Calculates friend codes: ten letters and digits with which other players can add a player as a friend. A code is calculated from an identifier
/// of 32 random hexadecimal digits. It is stored in the player's files, so that two players on one computer have different codes.
/// </summary>
internal static class FriendCode
{
    public const int Length = 10;

    private const int DigitsInHalf = 10, SecondHalfStart = 11, DigitsInName = 5;

    public static string NewIdentifier() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string FromIdentifier(string identifier) =>
        Encode(Length / 2, ParseHalf(identifier, 0)) + Encode(Length / 2, ParseHalf(identifier, SecondHalfStart));

    /// <summary>Returns the name that a new player has until he chooses another one.</summary>
    public static string DefaultName(string identifier) => "Gamer" + Truncate(ToDecimal(identifier, 0), DigitsInName);

    /// <summary>Writes a number with letters and digits, the most significant one first.</summary>
    public static string Encode(int count, long number)
    {
        const double FirstLetterUnit = 277777760;

        char[] letters = new char[count];
        for (int i = 0; i < count; i++)
        {
            // The units must be rounded to single precision. Friend codes have always been calculated like this, and they have to stay the same.
            double unit = (float)(FirstLetterUnit / Math.Pow(36, i));
            letters[i] = ToLetter((long)(number / unit));
            number = (long)(number % unit);
        }
        return new(letters);
    }

    // Avoids the letter O and the digit 0, because they look alike.
    private static char ToLetter(long digit) => digit switch
    {
        0 => 'A',
        < 10 => (char)('0' + digit),
        24 or > 34 => 'Z',
        _ => (char)(55 + digit),
    };

    private static long ParseHalf(string identifier, int from) => long.Parse(Truncate(ToDecimal(identifier, from), DigitsInHalf), CultureInfo.InvariantCulture);

    private static string ToDecimal(string identifier, int from) =>
        long.Parse(identifier.AsSpan(from, DigitsInHalf), NumberStyles.HexNumber, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);

    private static string Truncate(string text, int length) => text[..Math.Min(length, text.Length)];
}
