namespace Game;

/// <summary>
/// What a racer wins in a race: points for the next level in the league, and coins. It depends on the racer's rank (<see cref="RacerRanks"/>), on the number
/// of racers, and on the racer's league.
/// </summary>
internal readonly record struct RaceReward(float Points, float Coins)
{
    /// <summary>
    /// The points for each rank. The first index is the number of racers minus 1, and the second index is the rank minus 1.
    /// </summary>
    public static readonly int[][] PointsByRacerCountAndRank =
    [
        [50], [50, 10], [60, 25, 10], [75, 40, 20, 5], [90, 50, 30, 15, 5], [100, 60, 40, 25, 10, 5],
        [100, 80, 60, 45, 25, 10, 5], [100, 90, 80, 60, 45, 25, 10, 5],
    ];

    /// <summary>The factor by which each league multiplies the points.</summary>
    public static readonly float[] PointFactorsByLeague = [1, 1.25f, 1.5f, 1.75f, 2, 4, 7.5f, 15, 50];

    /// <summary>
    /// The coins for each rank, as a multiple of the entry fee. The first index is the number of racers minus 1, and the second index is the rank minus 1.
    /// </summary>
    public static readonly float[][] CoinFactorsByRacerCountAndRank =
    [
        [1], [1.5f, 0], [1.5f, 0.75f, 0], [1.5f, 0.75f, 0.25f, 0], [1.5f, 1, 0.5f, 0.25f, 0], [1.5f, 1, 0.5f, 0.3f, 0.2f, 0],
        [1.5f, 1.25f, 0.75f, 0.5f, 0.3f, 0.2f, 0], [1.5f, 1.25f, 0.75f, 0.6f, 0.4f, 0.2f, 0.1f, 0],
    ];

    /// <summary>
    /// Returns the reward of a racer who has finished. Racers with equal scores share the rewards for their ranks: each of them gets the average, rounded up
    /// to a multiple of five. The rounding errors of floats are part of the rule: 0.6 times 100 coins become 65.
    /// </summary>
    /// <param name="sharedRanks">The <see cref="RacerRanks.UniqueRank"/> of each racer with this score, including this racer.</param>
    /// <param name="racerCount">The number of racers in the race.</param>
    /// <param name="leagueIndex">The league of this racer.</param>
    /// <param name="entryFee">The entry fee of this league, in coins.</param>
    public static RaceReward Calculate(IReadOnlyCollection<int> sharedRanks, int racerCount, int leagueIndex, int entryFee)
    {
        float pointSum = 0, coinSum = 0;
        foreach (int rank in sharedRanks)
        {
            pointSum += PointFactorsByLeague[League.GetLeagueIndexForFeesAndRewards(leagueIndex)] * PointsByRacerCountAndRank[racerCount - 1][rank - 1];
            coinSum += CoinFactorsByRacerCountAndRank[racerCount - 1][rank - 1] * entryFee;
        }
        return new(RoundUpToMultipleOfFive(pointSum / sharedRanks.Count), RoundUpToMultipleOfFive(coinSum / sharedRanks.Count));
    }

    private static float RoundUpToMultipleOfFive(float amount) => MathF.Ceiling(amount / 5) * 5;
}
