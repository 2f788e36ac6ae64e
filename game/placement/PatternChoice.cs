namespace Game;

/// <summary>Chooses the next pattern of obstacles at random. Players who have often failed in a mission get easy ones.</summary>
/// <param name="parametersByPattern">The parameters of each pattern, in the order of <see cref="PatternParameter"/>.</param>
/// <param name="rowsByPattern">The rows of each pattern, and in each row the cells from left to right.</param>
/// <param name="excludesBottles">
/// Whether the pattern with bottles is never chosen. If a mission asks for bottles, they are placed one by one.
/// </param>
internal sealed class PatternChoice(
    int[][] parametersByPattern, int[][][] rowsByPattern, RunKind runKind, bool excludesBottles, RandomInRange randomInRange)
{
    private const int MaxRetries = 10;

    // After more failed runs than this, the player gets easy patterns, and later even easier ones.
    private const int FailuresBeforeEasyPatterns = 5, FailuresBeforeEasiestPatterns = 10;

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternParameter"/>.</summary>
    public int[][] ParametersByPattern => parametersByPattern;

    /// <summary>The rows of each pattern, and in each row the cells from left to right.</summary>
    public int[][][] RowsByPattern => rowsByPattern;

    public bool ExcludesBottles => excludesBottles;

    /// <summary>Chooses a random pattern of obstacles for a street, and returns its number in the pattern file.</summary>
    /// <param name="isStartStreet">Whether the run begins on this street.</param>
    public int ChoosePatternNumber(StreetShape streetShape, bool isStartStreet)
    {
        if (runKind is { IsMission: true, FailedRunCount: > FailuresBeforeEasyPatterns })
        {
            int[] easyPatterns = runKind.FailedRunCount > FailuresBeforeEasiestPatterns
                ? ObstaclePattern.EasyPatternNumbersAfterManyFailures : ObstaclePattern.EasyPatternNumbers;
            return easyPatterns[randomInRange(0, easyPatterns.Length)];
        }
        int count = rowsByPattern.Length - (isStartStreet ? ObstaclePattern.PatternCountExcludedOnStartStreet : 1);
        int patternNumber = randomInRange(0, count);
        for (int retry = 0; retry < MaxRetries && !FitsStreetShape(rowsByPattern[patternNumber], streetShape); retry++)
            patternNumber = randomInRange(0, count);
        return patternNumber == ObstaclePattern.BottlePatternNumber && excludesBottles ? randomInRange(0, 10) : patternNumber;
    }

    /// <summary>Whether a pattern can be placed on a street of this shape. Vehicles need a straight street.</summary>
    public static bool FitsStreetShape(int[][] patternRows, StreetShape streetShape) => streetShape == StreetShape.Straight
        || !Array.Exists(patternRows, static row => Array.Exists(row, ObstacleKind.IsVehicle));
}
