using static Game.MissionType;

namespace Game;

/// <summary>Calculates the coins that the player gets for a run. Watching a video gives the same number again.</summary>
internal static class RunReward
{
    /// <param name="wasLevelWonBefore">Whether the level had already been won before this run.</param>
    /// <param name="isRunWon">Whether this run is won.</param>
    /// <param name="pickedUpCoinCount">The coins that the hero picked up on the way.</param>
    /// <param name="collectedItemCount">The items that the hero collected for the mission. In a mission that asks for coins, these items are
    /// coins.</param>
    public static int CalculateCoins(in RunKind runKind, bool wasLevelWonBefore, bool isRunWon, int pickedUpCoinCount, int collectedItemCount)
    {
        bool paysEverything = !runKind.IsMission || runKind.IsRace || !wasLevelWonBefore;
        if (paysEverything) return pickedUpCoinCount + (runKind.IsCoinMission ? collectedItemCount : 0);
        return ShouldPayForRepeatedLevel(runKind, isRunWon) ? pickedUpCoinCount : 0;
    }

    /// <summary>Whether a level that was already won gives coins again.</summary>
    private static bool ShouldPayForRepeatedLevel(in RunKind runKind, bool isRunWon) => runKind.MissionType switch
    {
        _ when isRunWon && runKind.IsTutorial => false,
        Collection => true,
        Challenge or Catch or BringBack => isRunWon && !runKind.IsDailyChallenge,
        _ => false,
    };
}
