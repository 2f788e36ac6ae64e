using Engine;

namespace Game;

/// <summary>The upgrades that the player has bought, and their effects on the game.</summary>
internal sealed class Upgrades
{
    private int[] levelsByKind = null!;

    // ---- The effects

    /// <summary>How much more often bottles and balls appear than without upgrades.</summary>
    public float BottleSpawnWeightFactor { get; private set; }
    public float BallSpawnWeightFactor { get; private set; }

    /// <summary>The energy that a health item gives to the hero. 1 is his full energy.</summary>
    public float SmallHealthItemEnergy { get; private set; }
    public float HealthKitEnergy { get; private set; }

    /// <summary>Multiplies all points of a chase.</summary>
    public int ChaseScoreFactor { get; private set; } = 1;

    public float DoubleCoinsSeconds { get; private set; } = 10;
    public float TripleCoinsSeconds { get; private set; } = 10;
    public float MagnetSeconds { get; private set; } = 10;
    public float ShieldSeconds { get; private set; } = 10;

    /// <summary>Applies the effects of all upgrades to the game.</summary>
    /// <param name="character">The hero's character, whose abilities are added to some effects.</param>
    public void ApplyEffects(HeroProfile character)
    {
        BottleSpawnWeightFactor = GetCurrentEffect(UpgradeKind.Bottles);
        BallSpawnWeightFactor = GetCurrentEffect(UpgradeKind.Balls);
        SmallHealthItemEnergy = GetCurrentEffect(UpgradeKind.SmallHealth) / 100;
        HealthKitEnergy = GetCurrentEffect(UpgradeKind.HealthKit) / 100;
        ChaseScoreFactor = (int)GetCurrentEffect(UpgradeKind.Score);
        DoubleCoinsSeconds = GetCurrentEffect(UpgradeKind.DoubleCoins);
        TripleCoinsSeconds = GetCurrentEffect(UpgradeKind.TripleCoins);
        MagnetSeconds = GetCurrentEffect(UpgradeKind.Magnet);
        ShieldSeconds = GetCurrentEffect(UpgradeKind.Shield);

        foreach ((UpgradeKind kind, int level) in achievementLevels)
            if (GetLevel(kind) == level) AchievementReporter.ReportProgress(AchievementType.Upgrades, level);

        float GetCurrentEffect(UpgradeKind kind) => GetEffect(kind, GetLevel(kind), character);
    }

    /// <summary>The upgrade levels that count as achievements.</summary>
    private static readonly (UpgradeKind Kind, int Level)[] achievementLevels =
        [(UpgradeKind.Bottles, 3), (UpgradeKind.SmallHealth, 5), (UpgradeKind.Score, 2), (UpgradeKind.Magnet, 1)];

    /// <summary>
    /// Returns the effect of an upgrade at a level. For health items, adds the energy that the hero's character gets without the upgrade.
    /// </summary>
    public static float GetEffect(UpgradeKind kind, int level, HeroProfile character)
    {
        float characterEnergy = character.MaxEnergyLossPerBottle * 100;
        return Upgrade.All[(int)kind].GetEffect(level)
            + kind switch { UpgradeKind.SmallHealth => characterEnergy, UpgradeKind.HealthKit => characterEnergy * 2, _ => 0 };
    }

    // ---- The bought levels

    public int GetLevel(UpgradeKind kind) => levelsByKind[(int)kind];

    public void LoadLevels() => levelsByKind = [.. Upgrade.All.Zip(Constants.UpgradeLevelKeys,
        static (upgrade, key) => upgrade.GetValidLevel(SaveData.GetOrAdd(key, 0)))];

    /// <summary>Buys the next level of an upgrade. Returns false if there is no such level or the player can't pay.</summary>
    public bool TryBuyNextLevel(UpgradeKind kind, HeroProfile character)
    {
        bool isPaid = false;
        SaveData.SaveTogether(() =>
        {
            isPaid = TryPayForNextLevel(kind);
            if (isPaid) SaveData.Set(Constants.UpgradeLevelKeys[(int)kind], ++levelsByKind[(int)kind]);
        });
        if (isPaid) ApplyEffects(character);
        return isPaid;
    }

    private bool TryPayForNextLevel(UpgradeKind kind)
    {
        Upgrade upgrade = Upgrade.All[(int)kind];
        int level = GetLevel(kind);
        if (level >= upgrade.LevelCount) return false;

        Currency currency = upgrade.Currency;
        int price = upgrade.GetNextLevelPrice(level);
        if (Wallet.GetAmount(currency) < price) return false;

        Wallet.Remove(currency, price);
        if (currency == Currency.Life && !Wallet.Lives.IsFull) Wallet.Lives.RestartLifeCountdown();
        return true;
    }
}
