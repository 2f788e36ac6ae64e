using System.Globalization;

namespace Game;

/// <summary>The items of the shop: free rewards, and upgrades with the texts and prices of all their levels.</summary>
internal sealed class ShopItems(Upgrades upgrades)
{
    private List<ShopItem> freeRewards = [], upgradeItems = [];

    public IReadOnlyList<ShopItem> FreeRewards => freeRewards;

    /// <summary>The upgrades, in the order of <see cref="UpgradeKind"/>.</summary>
    public IReadOnlyList<ShopItem> UpgradeItems => upgradeItems;

    /// <summary>Creates the items. Called again when the language changes.</summary>
    /// <param name="character">The hero's character, on which the effects of some upgrades depend.</param>
    public void CreateItems(HeroProfile character)
    {
        IEnumerable<string[]> rewardRows = GameTables.FreeRewardRows.Select(static row => row.Split('~'));
        freeRewards = [.. rewardRows.Where(static columns => columns.Length == 8).Select(CreateFreeReward)];
        upgrades.LoadLevels();
        upgradeItems = [.. Enum.GetValues<UpgradeKind>().Select(kind => CreateUpgrade(kind, character))];
        upgrades.ApplyEffects(character);
    }

    /// <summary>Buys the next level of an upgrade. Returns false if there is no such level or the player can't pay.</summary>
    public bool TryBuyNextLevel(UpgradeKind kind, HeroProfile character)
    {
        if (!upgrades.TryBuyNextLevel(kind, character)) return false;
        upgradeItems[(int)kind].BoughtLevelCount++;
        return true;
    }

    // Creates a free reward from its row in `content/Info/objDetails.txt`. The other columns aren't used.
    private static ShopItem CreateFreeReward(string[] columns) => new()
    {
        ProductTitle = Texts.Get(columns[2]), ProductDescription = Texts.Get(columns[3]),
        DefaultPrice = Texts.Get(columns[4]), ImageName = columns[5],
    };

    private ShopItem CreateUpgrade(UpgradeKind kind, HeroProfile character)
    {
        Upgrade upgrade = Upgrade.All[(int)kind];
        return new()
        {
            ProductTitle = Texts.Get(upgrade.NameKey),
            ImageName = "Images/UI/" + upgrade.PictureName, CurrencyImageName = "Images/UI/" + upgrade.Currency,
            BoughtLevelCount = upgrades.GetLevel(kind), Levels = [.. upgrade.LevelPrices.Select(CreateLevelData)],
        };

        UpgradeLevel CreateLevelData(int price, int index)
        {
            string description = Texts.Get(upgrade.DescriptionKey), effect = FormatUpgradeEffect(kind, index + 1, character);
            return new(description.Replace("99", effect, StringComparison.Ordinal), price.ToString(CultureInfo.InvariantCulture));
        }
    }

    // Returns the effect of an upgrade level as text: a value for score and health, and an increase in percent for all other upgrades.
    private string FormatUpgradeEffect(UpgradeKind kind, int level, HeroProfile character)
    {
        float effect = Upgrades.GetEffect(kind, level, character);
        bool isPercentage = kind is not (UpgradeKind.Score or UpgradeKind.SmallHealth or UpgradeKind.HealthKit);
        if (isPercentage) effect = (effect / Upgrades.GetEffect(kind, 0, character) - 1) * 100;
        return MathF.Round(effect).ToString(CultureInfo.InvariantCulture);
    }
}
