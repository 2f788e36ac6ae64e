using static Game.MissionTypes;

namespace Game;

/// <summary>
/// Calculates the coins that the player gets for a run. The result screen shows the same number, and the player gets it again for watching a video.
/// </summary>
internal static class RunReward
{
    /// <param name="wonBefore">Whether the level had already been won before this run.</param>
    /// <param name="wins">Whether this run is won.</param>
    /// <param name="coins">The coins that the hero picked up on the way.</param>
    /// <param name="items">The items that he collected for the mission. If the mission asks for coins, these are coins too.</param>
    public static int Coins(in RunKind run, bool wonBefore, bool wins, int coins, int items)
    {
        bool paysAll = !run.OnMission || run.Racing || !wonBefore;
        if (paysAll) return coins + (run.CollectsCoins ? items : 0);
        return PaysInWonLevel(run, wins) ? coins : 0;
    }

    /// <summary>Whether a level that had already been won before pays again.</summary>
    private static bool PaysInWonLevel(in RunKind run, bool wins) => run.Mission switch
    {
        _ when wins && run.IsTutorial => false,
        MT_Collection => true,
        MT_Challenges or MT_Catching or MT_BringBackHere => wins && !run.InDailyChallenge,
        _ => false,
    };
}
