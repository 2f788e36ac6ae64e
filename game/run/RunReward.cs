using static Game.MissionType;

namespace Game;

/// <summary>Calculates the coins that the player gets for a run. Watching a video gives the same number again.</summary>
internal static class RunReward
{
    /// <param name="wasWonBefore">Whether the level had already been won before this run.</param>
    /// <param name="isWon">Whether this run is won.</param>
    /// <param name="coinCount">The coins that the hero picked up on the way.</param>
    /// <param name="itemCount">The items that the hero collected for the mission. In a mission that asks for coins, these items are coins.</param>
    public static int CalculateCoins(in RunKind runKind, bool wasWonBefore, bool isWon, int coinCount, int itemCount)
    {
        bool paysEverything = !runKind.IsMission || runKind.IsRace || !wasWonBefore;
        if (paysEverything) return coinCount + (runKind.IsCoinMission ? itemCount : 0);
        return ShouldPayAgain(runKind, isWon) ? coinCount : 0;
    }

    /// <summary>Whether a level that was already won gives coins again.</summary>
    private static bool ShouldPayAgain(in RunKind runKind, bool isWon) => runKind.MissionType switch
    {
        _ when isWon && runKind.IsTutorial => false,
        Collection => true,
        Challenge or Catch or BringBack => isWon && !runKind.IsDailyChallenge,
        _ => false,
    };
}
