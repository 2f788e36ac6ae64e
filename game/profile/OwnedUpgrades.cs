namespace Game;

/// <summary>The upgrades that the player has bought, and their effects on the game.</summary>
internal sealed class OwnedUpgrades
{
    private int[] levelsByKind = null!;

    // ---- The effects

    /// <summary>How much more often bottles and balls appear than without upgrades.</summary>
    public float BottleSpawnWeightFactor { get; private set; }
    public float BallSpawnWeightFactor { get; private set; }

    /// <summary>The energy that a health item gives to the hero. 1 is his full energy.</summary>
    public float SmallHealthItemEnergy { get; private set; }
    public float HealthKitEnergy { get; private set; }

    /// <summary>Multiplies the points for the distance in a chase, but not those for coins.</summary>
    public int ChaseScoreFactor { get; private set; } = 1;

    // Load replaces the initial durations before the first run.
    public float DoubleCoinsSeconds { get; private set; } = 10;
    public float TripleCoinsSeconds { get; private set; } = 10;
    public float MagnetSeconds { get; private set; } = 10;
    public float ShieldSeconds { get; private set; } = 10;

    /// <summary>
    /// Applies the effects of all upgrades to the game. Not called when the player chooses another character. The effects for the previous character then
    /// remain until the player buys an upgrade, changes the language or restarts the game.
    /// </summary>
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

        foreach ((Upgrade upgrade, int level) in Upgrade.All.Zip(levelsByKind))
            if (level > 0 && level == upgrade.AchievementLevel) AchievementReporter.ReportProgress(AchievementType.Upgrades, level);

        float GetCurrentEffect(UpgradeKind kind) => Upgrade.All[(int)kind].GetEffect(GetLevel(kind), character);
    }

    // ---- The bought levels

    public int GetLevel(UpgradeKind kind) => levelsByKind[(int)kind];

    /// <summary>Whether the player has bought all levels of an upgrade.</summary>
    public bool IsComplete(UpgradeKind kind) => GetLevel(kind) >= Upgrade.All[(int)kind].LevelCount;

    /// <summary>Loads the levels that the player has bought, and applies their effects.</summary>
    public void Load(HeroProfile character)
    {
        levelsByKind = Array.ConvertAll(Upgrade.All, static upgrade => upgrade.GetValidLevel(SaveData.GetOrAdd(upgrade.LevelKey, 0)));
        ApplyEffects(character);
    }

    /// <summary>Buys the next level of an upgrade. Returns false if there is no such level or the player can't pay.</summary>
    public bool TryBuyNextLevel(UpgradeKind kind, HeroProfile character)
    {
        Upgrade upgrade = Upgrade.All[(int)kind];
        if (IsComplete(kind) || !Wallet.TryPay(upgrade.Currency, upgrade.GetNextLevelPrice(GetLevel(kind)), AddLevel)) return false;
        ApplyEffects(character);
        return true;

        void AddLevel() => SaveData.Set(upgrade.LevelKey, ++levelsByKind[(int)kind]);
    }
}
