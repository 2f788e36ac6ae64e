namespace Game;

/// <summary>The currencies of the game. Their pictures have the same names.</summary>
public enum Currency { Coin, Key, Life }

/// <summary>
/// The upgrades in the shop. New ones have to be added at the end, because programs that use the old names (given/) know their numbers.
/// </summary>
internal enum UpgradeKind { Bottles, Balls, SmallHealth, HealthKit, Score, DoubleCoins, TripleCoins, Magnet, Shield }

/// <summary>An upgrade in the shop: its texts, and the price and effect of each level.</summary>
/// <param name="EffectsByLevel">The value that the game uses without the upgrade, followed by the values for each level.</param>
internal sealed record Upgrade(string NameKey, string DescriptionKey, string PictureName, Currency Currency, int[] LevelPrices, float[] EffectsByLevel)
{
    /// <summary>The key under which the player's level is stored.</summary>
    public required string LevelKey { get; init; }

    /// <summary>The level that counts as an achievement. 0 if there is none.</summary>
    public int AchievementLevel { get; init; }

    /// <summary>For health items: how many times <see cref="HeroProfile.HealthItemEnergy"/> is added to the effect.</summary>
    public int CharacterEnergyFactor { get; init; }

    /// <summary>Whether the shop shows the effect itself, and not by how many percent the upgrade increases it.</summary>
    public bool ShowsEffectAsNumber { get; init; }

    public int LevelCount => LevelPrices.Length;

    /// <summary>All upgrades, in the order of <see cref="UpgradeKind"/>.</summary>
    public static readonly Upgrade[] All =
    [
        new("BottleAvailability", "IncreasesByPercent", "Bottle", Currency.Key, [20, 75, 150, 300, 500], [1, 1.2f, 1.5f, 1.9f, 3, 5])
            { LevelKey = "sdfewerfwh4ghnvfkhty23r2eghradh", AchievementLevel = 3 },
        new("BallAvailability", "IncreasesByPercent", "Ball", Currency.Coin, [50000, 150000, 500000, 1000000, 2000000], [1, 1.2f, 1.5f, 1.9f, 3, 5])
            { LevelKey = "h25ythahewerfwh4ghnawedhgegartgj5dh" },
        new("HealthBooster", "HealthIncreases", "MedPlus", Currency.Life, [50, 150, 300, 500, 750], [0, 1, 2, 3, 5, 7])
            { LevelKey = "l67aerhgmgsaertheat76kjfugtjn", AchievementLevel = 5, CharacterEnergyFactor = 1, ShowsEffectAsNumber = true },
        new("MegaHealthBooster", "HealthIncreases", "MedKit", Currency.Life, [40, 100, 200, 300, 500], [0, 2, 4, 6, 8, 10])
            { LevelKey = "ihgphtm8836543lknu4t498t2bua", CharacterEnergyFactor = 2, ShowsEffectAsNumber = true },
        new("ScoreMultiplier", "ScoreMultiply", "ScoreMultiplier", Currency.Coin, [75000, 250000, 1000000, 2000000, 5000000], [1, 2, 3, 4, 5, 6])
            { LevelKey = "gkjiwuhg3562350mfbzhgwueytgsmiuhgn", AchievementLevel = 2, ShowsEffectAsNumber = true },
        new("Coin2XDuration", "Coins2X_Duration", "coin_2x_Store", Currency.Coin, [40000, 100000, 500000, 1000000, 2000000], [15, 22.5f, 30, 45, 67.5f, 90])
            { LevelKey = "kmiie9tu4t32nnwdsufuwtbgf4t354tsf" },
        new("Coin3XDuration", "Coins3X_Duration", "coin_3x_Store", Currency.Coin, [25000, 75000, 250000, 500000, 1000000], [15, 22.5f, 30, 45, 67.5f, 90])
            { LevelKey = "nvnt90eig9q65nbnvmngknknhc6745rh5rh" },
        new("MagnetDuration", "MagnetDurationIncreases", "magnet", Currency.Coin, [30000, 100000, 300000, 1000000, 2000000], [10, 20, 30, 45, 60, 90])
            { LevelKey = "cvasngarthgo88t2467mnmnxclrklajukg", AchievementLevel = 1 },
        new("ShieldDuration", "ShieldDurationIncreases", "invisible", Currency.Key, [10, 25, 50, 100, 200], [10, 15, 20, 25, 30, 40])
            { LevelKey = "qwe1sdfewerfwh4ghnvfkhty23r2eghradh" },
    ];

    /// <summary>Returns the price of the level after the given one, or 0 if there is none.</summary>
    public int GetNextLevelPrice(int currentLevel) => LevelPrices.ElementAtOrDefault(currentLevel);

    /// <summary>Returns the effect of a level. For health items, this is their energy in percent, which also depends on the hero's character.</summary>
    public float GetEffect(int level, HeroProfile character) =>
        EffectsByLevel[GetValidLevel(level)] + character.HealthItemEnergy * 100 * CharacterEnergyFactor;

    /// <summary>Returns the stored level, or 0 if this upgrade has no such level.</summary>
    public int GetValidLevel(int storedLevel) => storedLevel >= 0 && storedLevel <= LevelCount ? storedLevel : 0;
}
