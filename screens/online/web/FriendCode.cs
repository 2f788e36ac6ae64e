using System.Globalization;
using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Calculates friend codes, with which players add each other as friends. A code has ten letters and digits, and is calculated from a random
/// identifier in the player's files.
/// </summary>
internal static class FriendCode
{
    public const int Length = 10;

    private const int HexDigitsPerIdentifierHalf = 10, SecondHalfStartIndex = 11, DigitsInDefaultName = 5;

    public static string CreatePlayerIdentifier() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string CreateFromPlayerIdentifier(string identifier) =>
        EncodeAsLetters(Length / 2, ParseIdentifierHalf(identifier, 0)) + EncodeAsLetters(Length / 2, ParseIdentifierHalf(identifier, SecondHalfStartIndex));

    /// <summary>Returns the name of a new player, such as "Gamer12345".</summary>
    public static string CreateDefaultPlayerName(string identifier) => "Gamer" + Truncate(ConvertIdentifierHalfToDecimal(identifier, 0), DigitsInDefaultName);

    /// <summary>Encodes a number as letters and digits.</summary>
    public static string EncodeAsLetters(int letterCount, long number)
    {
        const double FirstLetterPlaceValue = 277777760;

        char[] letters = new char[letterCount];
        for (int i = 0; i < letterCount; i++)
        {
            // Round the place values to single precision, because existing friend codes were calculated like this and must not change.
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
        long.Parse(Truncate(ConvertIdentifierHalfToDecimal(identifier, startIndex), HexDigitsPerIdentifierHalf), CultureInfo.InvariantCulture);

    private static string ConvertIdentifierHalfToDecimal(string identifier, int startIndex)
    {
        long number = long.Parse(identifier.AsSpan(startIndex, HexDigitsPerIdentifierHalf), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return number.ToString(CultureInfo.InvariantCulture);
    }

    private static string Truncate(string text, int length) => text[..Math.Min(length, text.Length)];
}
