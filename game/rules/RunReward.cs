using static Game.MissionType;

namespace Game;

/// <summary>Calculates the coins that the player gets for a run. Watching a video gives the same number again.</summary>
internal static class RunReward
{
    /// <param name="wasWonBefore">Whether the level had already been won before this run.</param>
    /// <param name="isWon">Whether this run is won.</param>
    /// <param name="coinCount">The coins that the hero picked up on the way.</param>
    /// <param name="itemCount">The items that the hero collected for the mission. In a mission that asks for coins, these items are coins.</param>
    public static int CalculateCoins(in RunKind run, bool wasWonBefore, bool isWon, int coinCount, int itemCount)
    {
        bool paysEverything = !run.IsMission || run.IsRace || !wasWonBefore;
        if (paysEverything) return coinCount + (run.IsCoinMission ? itemCount : 0);
        return ShouldPayAgain(run, isWon) ? coinCount : 0;
    }

    /// <summary>Whether a level that was already won gives coins again.</summary>
    private static bool ShouldPayAgain(in RunKind run, bool isWon) => run.MissionType switch
    {
        _ when isWon && run.IsTutorial => false,
        Collection => true,
        Challenge or Catch or BringBack => isWon && !run.IsDailyChallenge,
        _ => false,
    };
}
