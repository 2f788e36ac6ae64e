namespace Game;

public enum DailyPrizeType { Coin, Life, Spin }

/// <summary>The prizes of the daily challenges: coins, lives, or spins of the lucky wheel, in three different amounts each.</summary>
internal static class DailyPrize
{
    private static int[] GetPossibleAmounts(DailyPrizeType type) => type switch
    {
        DailyPrizeType.Coin => [500, 1000, 2000],
        DailyPrizeType.Life => [2, 3, 5],
        DailyPrizeType.Spin => [1, 2, 3],
        _ => [],
    };

    public static (DailyPrizeType Type, int Amount) ChooseRandomPrize(RandomInRange randomInRange)
    {
        DailyPrizeType type = randomInRange(0, 100) switch
        {
            < 40 => DailyPrizeType.Coin,
            < 70 => DailyPrizeType.Spin,
            _ => DailyPrizeType.Life,
        };
        int sizeIndex = randomInRange(0, 100) switch { < 35 => 0, < 85 => 1, _ => 2 };
        return (type, GetPossibleAmounts(type)[sizeIndex]);
    }

    /// <summary>Whether a daily challenge can have this prize. Stored prizes must be checked, because the player could have edited them.</summary>
    public static bool IsValidPrize(DailyPrizeType type, int amount) => GetPossibleAmounts(type).Contains(amount);
}
