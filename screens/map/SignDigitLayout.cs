namespace Game;

/// <summary>Calculates the positions of the digits on the signs of the level map, which show the numbers of the levels.</summary>
public static class SignDigitLayout
{
    // Corrects the x position of the first digit of a number. The index is the digit.
    private static readonly float[] firstDigitXCorrections = [0.03f, 0.02f, 0.03f, 0.03f, 0.03f, 0.04f, 0.035f, 0.03f, 0.04f, 0.035f];

    // The width of each digit. The index is the digit.
    private static readonly float[] digitWidths = [0.0812f, 0.0547f, 0.0745f, 0.078f, 0.0773f, 0.0703f, 0.0755f, 0.0615f, 0.0812f, 0.0758f];

    /// <summary>Numbers with at least this many digits have smaller digits, which are closer together.</summary>
    public const int MinDigitCountForSmallDigits = 4;

    /// <summary>Returns the digits of a level's number, each with its x position on the sign.</summary>
    public static (int Digit, float X)[] CalculateDigitPositions(int levelNumber)
    {
        string text = $"{levelNumber}";
        bool isSmall = text.Length >= MinDigitCountForSmallDigits;
        var placedDigits = new (int Digit, float X)[text.Length];
        for (int i = 0; i < placedDigits.Length; i++)
        {
            int digit = text[i] - '0';
            if (i == 0) placedDigits[i] = (digit, GetFirstDigitX(digit, text.Length));
            else
            {
                (int previousDigit, float previousX) = placedDigits[i - 1];
                placedDigits[i] = (digit, previousX - GetDistanceBetweenDigits(previousDigit, digit, isSmall));
            }
        }
        return placedDigits;
    }

    private static float GetFirstDigitX(int digit, int digitCount) => digitCount switch
    {
        1 => 0,
        2 => 0.082f - firstDigitXCorrections[digit],
        3 => 0.125f - firstDigitXCorrections[digit],
        _ => 0.14f - firstDigitXCorrections[digit] / 1.235f,
    };

    private static float GetDistanceBetweenDigits(int previousDigit, int digit, bool isSmall) =>
        isSmall
            ? 0.005f + digitWidths[previousDigit] / 2.47f + digitWidths[digit] / 2
            : 0.02f + (digitWidths[previousDigit] + digitWidths[digit]) / 2;
}
