namespace Game;

/// <summary>
/// Calculates the factor for the hero's speed in a mission. It increases if the player needed few
/// attempts to win the last two levels, and decreases if he needed many.
/// </summary>
internal static class MissionSpeed
{
    private const float InitialSpeedFactor = 0.7f;

    // By how much the factor changes, depending on how often the player has failed the last two levels on average. The first entry that fits is used.
    private static readonly (float FailuresBelow, float Change)[] speedFactorIncreases = [(0.3f, 0.15f), (0.7f, 0.1f), (1.4f, 0.07f), (2, 0.04f), (3, 0.02f)];
    private static readonly (float MinFailures, float Change)[] speedFactorDecreases = [(6, -0.15f), (5, -0.1f), (4.4f, -0.07f), (3.7f, -0.04f), (3, -0.02f)];

    /// <summary>Returns the factor of a new level. It depends on the two levels before it.</summary>
    public static float GetNextSpeedFactor(QEL_Missions? lastLevel, QEL_Missions? levelBeforeLast)
    {
        float factor = lastLevel is { spdFactor: >= 0.1f } ? lastLevel.spdFactor : InitialSpeedFactor;
        float failures = 0.7f * (lastLevel?.nRetryCount ?? 0) + 0.3f * (levelBeforeLast?.nRetryCount ?? 0);
        factor += failures < 3
            ? Array.Find(speedFactorIncreases, step => failures < step.FailuresBelow).Change
            : Array.Find(speedFactorDecreases, step => failures >= step.MinFailures).Change;
        return LimitSpeedFactor(factor);
    }

    /// <summary>
    /// Returns the factor of a level that the player has failed before. From the fourth
    /// failed run on, each one lowers the factor a little.
    /// </summary>
    public static float GetFactorAfterFailures(int failedRunCount, float factor) =>
        failedRunCount < 3 ? factor : LimitSpeedFactor(Math.Max(factor - 0.05f * (failedRunCount - 3), factor - 0.25f));

    private static float LimitSpeedFactor(float factor) =>
        Math.Min(Math.Max(factor, QEL_Constants.fDiffSpd_MinVal_Mission), QEL_Constants.fDiffSpd_MaxVal_Mission);
}
