namespace Game;

/// <summary>Calculates the speed factor of a mission. The hero is faster after levels that went well, and slower after failures.</summary>
internal static class MissionSpeed
{
    private const float InitialFactor = 0.7f;

    // How the factor changes if there were fewer failed runs than the first number, and if there
    // were at least as many. The number of failed runs is a weighted average of the last two levels.
    private static readonly (float Below, float Change)[] increases = [(0.3f, 0.15f), (0.7f, 0.1f), (1.4f, 0.07f), (2, 0.04f), (3, 0.02f)];
    private static readonly (float From, float Change)[] decreases = [(6, -0.15f), (5, -0.1f), (4.4f, -0.07f), (3.7f, -0.04f), (3, -0.02f)];

    /// <summary>Returns the factor of a new level. It depends on the two levels before it.</summary>
    public static float GetNextFactor(QEL_Missions? last, QEL_Missions? secondLast)
    {
        float factor = last is { spdFactor: >= 0.1f } ? last.spdFactor : InitialFactor;
        float failed = 0.7f * (last?.nRetryCount ?? 0) + 0.3f * (secondLast?.nRetryCount ?? 0);
        factor += failed < 3 ? Array.Find(increases, step => failed < step.Below).Change : Array.Find(decreases, step => failed >= step.From).Change;
        return Clamp(factor);
    }

    /// <summary>Returns the factor after failed runs. From the fourth one on, each lowers it a little.</summary>
    public static float FactorAfterFailures(int failed, float factor) => failed < 3 ? factor : Clamp(Math.Max(factor - 0.05f * (failed - 3), factor - 0.25f));

    private static float Clamp(float factor) =>
        Math.Min(Math.Max(factor, QEL_Constants.fDiffSpd_MinVal_Mission), QEL_Constants.fDiffSpd_MaxVal_Mission);
}
