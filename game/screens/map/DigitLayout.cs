namespace Game;

/// <summary>Calculates where the digits of a level's number are placed on its sign.</summary>
public static class DigitLayout
{
    // For each digit from 0 to 9: a correction of its position if it is the first digit of a number.
    private static readonly float[] firstDigitOffsets = [0.03f, 0.02f, 0.03f, 0.03f, 0.03f, 0.04f, 0.035f, 0.03f, 0.04f, 0.035f];

    // For each digit from 0 to 9: its width.
    private static readonly float[] digitWidths = [0.0812f, 0.0547f, 0.0745f, 0.078f, 0.0773f, 0.0703f, 0.0755f, 0.0615f, 0.0812f, 0.0758f];

    /// <summary>Numbers with at least this many digits have smaller digits, which are closer together.</summary>
    public const int MinLengthForSmallDigits = 4;

    /// <summary>Returns each digit of the number with its x position on the sign.</summary>
    public static (int Digit, float X)[] ArrangeDigits(int level)
    {
        string text = $"{level}";
        bool isSmall = text.Length >= MinLengthForSmallDigits;
        var arrangedDigits = new (int Digit, float X)[text.Length];
        for (int i = 0; i < arrangedDigits.Length; i++)
        {
            int digit = text[i] - '0';
            float x = i == 0 ? GetFirstDigitX(digit, text.Length) : arrangedDigits[i - 1].X - GetDigitDistance(arrangedDigits[i - 1].Digit, digit, isSmall);
            arrangedDigits[i] = (digit, x);
        }
        return arrangedDigits;
    }

    private static float GetFirstDigitX(int digit, int digitCount) => digitCount switch
    {
        1 => 0,
        2 => 0.082f - firstDigitOffsets[digit],
        3 => 0.125f - firstDigitOffsets[digit],
        _ => 0.14f - firstDigitOffsets[digit] / 1.235f,
    };

    private static float GetDigitDistance(int previousDigit, int digit, bool isSmall) =>
        isSmall ? 0.005f + digitWidths[previousDigit] / 2.47f + digitWidths[digit] / 2 : 0.02f + (digitWidths[previousDigit] + digitWidths[digit]) / 2;
}
