using System.Globalization;

namespace Game;

// Creates the items of the shop, and applies the upgrades that the player has bought.
public sealed partial class Hero
{
    /// <summary>The number of bought levels of each upgrade.</summary>
    internal static int[] UpgradeLevels = null!;

    // The current effects of the upgrades.
    internal static float BottleWeightFactor, BallWeightFactor, SmallHealthEnergy, HealthKitEnergy;
    /// <summary>Multiplies all points of a chase.</summary>
    internal static int ScoreFactor = 1;

    internal static float DoubleCoinsSeconds = 10, TripleCoinsSeconds = 10, MagnetSeconds = 10, ShieldSeconds = 10;

    public List<ShopItem> FreeRewards = [], UpgradeItems = [];

    /// <summary>Creates the items of the shop. Called again when the language changes.</summary>
    internal void CreateShopItems()
    {
        IEnumerable<string[]> rewardRows = GameTables.FreeRewardRows.Select(static row => row.Split('~'));
        FreeRewards = [.. rewardRows.Where(static columns => columns.Length == 8).Select(CreateFreeReward)];
        ReadUpgradeLevels();
        UpgradeItems = [.. Enumerable.Range(0, Upgrade.All.Length).Select(CreateUpgradeItem)];
        ApplyUpgrades();
    }

    // Creates a free reward from its row in `content/Info/objDetails.txt`. The other columns aren't used.
    private static ShopItem CreateFreeReward(string[] columns) => new()
    {
        ProductTitle = GetTranslation(columns[2]), ProductDescription = GetTranslation(columns[3]), DefaultPrice = GetTranslation(columns[4]),
        ImageName = columns[5],
    };

    private ShopItem CreateUpgradeItem(int upgradeIndex)
    {
        Upgrade upgrade = Upgrade.All[upgradeIndex];
        return new()
        {
            ProductTitle = GetTranslation(upgrade.Name), ImageName = "Images/UI/" + upgrade.Picture, PriceImageName = "Images/UI/" + upgrade.Currency,
            BoughtLevelCount = UpgradeLevels[upgradeIndex], Levels = [.. upgrade.Prices.Select(CreateLevelData)],
        };

        UpgradeLevel CreateLevelData(int price, int index)
        {
            string description = GetTranslation(upgrade.DescriptionKey), effect = FormatUpgradeEffect(upgradeIndex, index + 1);
            return new(description.Replace("99", effect, StringComparison.Ordinal), price.ToString(CultureInfo.InvariantCulture));
        }
    }

    // Returns the effect of an upgrade level as text: a value for score and health, and an increase in percent for all other upgrades.
    private string FormatUpgradeEffect(int upgradeIndex, int level)
    {
        float effect = GetUpgradeEffect(upgradeIndex, level);
        bool isPercentage = Upgrade.All[upgradeIndex].DescriptionKey is not ("ScoreMultiply" or "HealthIncreases");
        if (isPercentage) effect = (effect / GetUpgradeEffect(upgradeIndex, 0) - 1) * 100;
        return MathF.Round(effect).ToString(CultureInfo.InvariantCulture);
    }

    private static void ReadUpgradeLevels() => UpgradeLevels = [.. Upgrade.All.Zip(Constants.UpgradeStateKeys,
        static (upgrade, key) => upgrade.GetValidLevel(SaveData.GetInstance().GetOrAdd(key, 0)))];

    /// <summary>Applies the effects of all upgrades to the game. The numbers are indices in <see cref="Upgrade.All"/>.</summary>
    internal void ApplyUpgrades()
    {
        BottleWeightFactor = GetCurrentEffect(0);
        BallWeightFactor = GetCurrentEffect(1);
        SmallHealthEnergy = GetCurrentEffect(2) / 100;
        HealthKitEnergy = GetCurrentEffect(3) / 100;
        ScoreFactor = (int)GetCurrentEffect(4);
        DoubleCoinsSeconds = GetCurrentEffect(5);
        TripleCoinsSeconds = GetCurrentEffect(6);
        MagnetSeconds = GetCurrentEffect(7);
        ShieldSeconds = GetCurrentEffect(8);

        // The upgrade levels that count as achievements.
        foreach ((int upgradeIndex, int level) in new[] { (0, 3), (2, 5), (4, 2), (7, 1) })
            if (UpgradeLevels[upgradeIndex] == level) AchievementReporter.ReportProgress(AchievementType.Upgrades, level);

        float GetCurrentEffect(int upgradeIndex) => GetUpgradeEffect(upgradeIndex, UpgradeLevels[upgradeIndex]);
    }

    // Returns the effect of an upgrade at a level. For health items, adds the energy that the hero's character gets without the upgrade.
    private float GetUpgradeEffect(int upgradeIndex, int level)
    {
        float characterEnergy = CharacterData[CharacterIndex].MaxEnergyChange * 100;
        return Upgrade.All[upgradeIndex].GetEffect(level) + upgradeIndex switch { 2 => characterEnergy, 3 => characterEnergy * 2, _ => 0 };
    }
}
