using static Game.MissionTypes;

namespace Game;

/// <summary>The coins that a run pays. Its result shows as many, and a film pays them once more.</summary>
internal static class RunPay
{
    /// <param name="run">Which run it was.</param>
    /// <param name="wonBefore">Its level was won before it.</param>
    /// <param name="wins">It is won itself.</param>
    /// <param name="coins">Picked up on the way.</param>
    /// <param name="items">Collected for the mission. Where that asks for coins, these are coins too.</param>
    public static int Coins(in RunKind run, bool wonBefore, bool wins, int coins, int items)
    {
        bool paysAll = !run.OnMission || run.Racing || !wonBefore;
        if (paysAll) return coins + (run.CollectsCoins ? items : 0);
        return PaysAgain(run, wins) ? coins : 0;
    }

    private static bool PaysAgain(in RunKind run, bool wins) => run.Mission switch
    {
        _ when wins && run.Teaches => false,
        MT_Collection => true,
        MT_Challenges or MT_Catching or MT_BringBackHere => wins && !run.InDailyChallenge,
        _ => false,
    };
}
