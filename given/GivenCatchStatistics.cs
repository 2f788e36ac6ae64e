/*
 * Hands out the two counters of CatchStatistics by reference, so nCaughtCount++ changes the
 * statistics themselves.
 */
using System.Text.Json.Serialization;

namespace Game;

public static class GivenCatchStatistics
{
    extension(CatchStatistics statistics)
    {
        // ---- characters/CatchStatistics.cs

        public ref int nCaughtCount => ref statistics.CatchCount;
        public ref int nAttempts => ref statistics.ChaseCount;
    }
}
