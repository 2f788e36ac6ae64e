namespace Game;

/// <summary>How fast the hero is in a mission: faster after levels that went well, slower after failures.</summary>
internal static class MissionSpeed
{
    private const float First = 0.7f;

    // The change for so many failed runs, weighted over two levels, or fewer; and for so many or more.
    private static readonly (float Below, float Change)[] faster = [(0.3f, 0.15f), (0.7f, 0.1f), (1.4f, 0.07f), (2, 0.04f), (3, 0.02f)];
    private static readonly (float From, float Change)[] slower = [(6, -0.15f), (5, -0.1f), (4.4f, -0.07f), (3.7f, -0.04f), (3, -0.02f)];

    /// <summary>The factor of a new level, from the two levels before it.</summary>
    public static float Next(QEL_Missions? last, QEL_Missions? before)
    {
        float factor = last is { spdFactor: >= 0.1f } ? last.spdFactor : First;
        float failed = 0.7f * (last?.nRetryCount ?? 0) + 0.3f * (before?.nRetryCount ?? 0);
        factor += failed < 3 ? Array.Find(faster, step => failed < step.Below).Change : Array.Find(slower, step => failed >= step.From).Change;
        return Bounded(factor);
    }

    /// <summary>From the fourth failed run on, each takes a little off.</summary>
    public static float AfterFailures(int failed, float factor) => failed < 3 ? factor : Bounded(Math.Max(factor - 0.05f * (failed - 3), factor - 0.25f));

    private static float Bounded(float factor) =>
        Math.Min(Math.Max(factor, QEL_Constants.fDiffSpd_MinVal_Mission), QEL_Constants.fDiffSpd_MaxVal_Mission);
}
