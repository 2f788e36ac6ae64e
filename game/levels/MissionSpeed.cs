namespace Game;

/// <summary>
/// Calculates the hero's speed factor in a mission. The fewer attempts the player has needed for the last two levels, the faster the hero runs.
/// </summary>
internal static class MissionSpeed
{
    private const float InitialSpeedFactor = 0.7f;

    /// <summary>The limits of the speed factor. Only programs that use the old names (given/) change them.</summary>
    internal static float MinSpeedFactor = 0.65f, MaxSpeedFactor = 1.25f;

    // How much the speed factor changes, depending on the player's average number of failures in the last two levels. The first matching entry is
    // used.
    private static readonly (float AverageFailuresBelow, float FactorChange)[] speedFactorIncreases =
        [(0.3f, 0.15f), (0.7f, 0.1f), (1.4f, 0.07f), (2, 0.04f), (3, 0.02f)];
    private static readonly (float MinAverageFailures, float FactorChange)[] speedFactorDecreases =
        [(6, -0.15f), (5, -0.1f), (4.4f, -0.07f), (3.7f, -0.04f), (3, -0.02f)];

    /// <summary>Returns the speed factor of a new level, which depends on the player's failures in the two levels before it.</summary>
    public static float GetSpeedFactorForNextLevel(Mission? lastLevel, Mission? levelBeforeLast)
    {
        float factor = lastLevel is { SpeedFactor: >= 0.1f } ? lastLevel.SpeedFactor : InitialSpeedFactor;
        float failures = 0.7f * (lastLevel?.FailedRunCount ?? 0) + 0.3f * (levelBeforeLast?.FailedRunCount ?? 0);
        factor += failures < 3
            ? Array.Find(speedFactorIncreases, step => failures < step.AverageFailuresBelow).FactorChange
            : Array.Find(speedFactorDecreases, step => failures >= step.MinAverageFailures).FactorChange;
        return LimitSpeedFactor(factor);
    }

    /// <summary>Returns the speed factor after failed runs of a level. It decreases from the fourth failure on.</summary>
    public static float GetSpeedFactorAfterFailures(int failedRunCount, float speedFactor) =>
        failedRunCount < 3 ? speedFactor : LimitSpeedFactor(Math.Max(speedFactor - 0.05f * (failedRunCount - 3), speedFactor - 0.25f));

    private static float LimitSpeedFactor(float speedFactor) => Math.Min(Math.Max(speedFactor, MinSpeedFactor), MaxSpeedFactor);
}
