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

    private const int HexDigitsPerHalf = 10, SecondHalfStartIndex = 11, DigitsInDefaultName = 5;

    public static string CreateIdentifier() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string FromIdentifier(string identifier) =>
        Encode(Length / 2, ParseIdentifierHalf(identifier, 0)) + Encode(Length / 2, ParseIdentifierHalf(identifier, SecondHalfStartIndex));

    /// <summary>Returns the name that a new player has until he chooses another one.</summary>
    public static string CreateDefaultName(string identifier) => "Gamer" + Truncate(ConvertHalfToDecimal(identifier, 0), DigitsInDefaultName);

    /// <summary>Writes a number with letters and digits, the most significant one first.</summary>
    public static string Encode(int letterCount, long number)
    {
        const double FirstLetterPlaceValue = 277777760;

        char[] letters = new char[letterCount];
        for (int i = 0; i < letterCount; i++)
        {
            // The place values have to be rounded to single precision. Friend codes have always been calculated like this, and they have to stay the same.
            double placeValue = (float)(FirstLetterPlaceValue / Math.Pow(36, i));
            letters[i] = ToLetter((long)(number / placeValue));
            number = (long)(number % placeValue);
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

    private static long ParseIdentifierHalf(string identifier, int startIndex) =>
        long.Parse(Truncate(ConvertHalfToDecimal(identifier, startIndex), HexDigitsPerHalf), CultureInfo.InvariantCulture);

    private static string ConvertHalfToDecimal(string identifier, int startIndex)
    {
        long number = long.Parse(identifier.AsSpan(startIndex, HexDigitsPerHalf), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return number.ToString(CultureInfo.InvariantCulture);
    }

    private static string Truncate(string text, int length) => text[..Math.Min(length, text.Length)];
}
