namespace Game;

/// <summary>The prizes of the daily challenges: coins, lives, or spins of the lucky wheel, in three different amounts each.</summary>
internal static class DailyPrize
{
    private static readonly int[][] rewardCountsByKind = [[500, 1000, 2000], [2, 3, 5], [1, 2, 3]];

    public static (DailyPrizeType Kind, int Count) ChooseRandomPrize(RandomInRange randomInRange)
    {
        DailyPrizeType kind = randomInRange(0, 100) switch
        {
            < 40 => DailyPrizeType.Coin,
            < 70 => DailyPrizeType.Spin,
            _ => DailyPrizeType.Life,
        };
        int sizeIndex = randomInRange(0, 100) switch { < 35 => 0, < 85 => 1, _ => 2 };
        return (kind, rewardCountsByKind[(int)kind][sizeIndex]);
    }

    /// <summary>Whether a daily challenge can have this prize. Stored prizes must be checked, because the player could have edited them.</summary>
    public static bool IsValidPrize(int rewardKind, int rewardCount) =>
        rewardKind >= 0 && rewardKind < rewardCountsByKind.Length && rewardCountsByKind[rewardKind].Contains(rewardCount);
}
