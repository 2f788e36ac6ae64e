using System.Globalization;

namespace Game;

/// <summary>The items of the shop: free rewards, and upgrades with the texts and prices of all their levels.</summary>
internal sealed class ShopItems
{
    private List<ShopItem> freeRewards = [], upgradeItems = [];

    public IReadOnlyList<ShopItem> FreeRewards => freeRewards;

    /// <summary>The upgrades, in the order of <see cref="UpgradeKind"/>.</summary>
    public IReadOnlyList<ShopItem> UpgradeItems => upgradeItems;

    /// <summary>Creates the items. Called again when the language changes.</summary>
    /// <param name="character">The hero's character. The descriptions of some upgrades contain numbers that depend on him.</param>
    public void CreateItems(HeroProfile character)
    {
        IEnumerable<string[]> rewardRows = GameTables.FreeRewardRows.Select(static row => row.Split('~'));
        freeRewards = [.. rewardRows.Where(static columns => columns.Length == 8).Select(CreateFreeReward)];
        upgradeItems = [.. Upgrade.All.Select(upgrade => CreateUpgrade(upgrade, character))];
    }

    // Creates a free reward from its row in `content/Info/objDetails.txt`. The other columns aren't used.
    private static ShopItem CreateFreeReward(string[] columns) => new()
    {
        ProductTitle = Texts.Get(columns[2]), ProductDescription = Texts.Get(columns[3]),
        DefaultPrice = Texts.Get(columns[4]), ImageName = columns[5],
    };

    private static ShopItem CreateUpgrade(Upgrade upgrade, HeroProfile character)
    {
        return new()
        {
            ProductTitle = Texts.Get(upgrade.NameKey),
            ImageName = "Images/UI/" + upgrade.PictureName, CurrencyImageName = "Images/UI/" + upgrade.Currency,
            Levels = [.. upgrade.LevelPrices.Select(CreateLevelData)],
        };

        UpgradeLevel CreateLevelData(int price, int index)
        {
            string description = Texts.Get(upgrade.DescriptionKey), effect = FormatEffect(upgrade, index + 1, character);
            return new(description.Replace("99", effect, StringComparison.Ordinal), price.ToString(CultureInfo.InvariantCulture));
        }
    }

    private static string FormatEffect(Upgrade upgrade, int level, HeroProfile character)
    {
        float effect = upgrade.GetEffect(level, character);
        if (!upgrade.ShowsEffectAsNumber) effect = (effect / upgrade.GetEffect(0, character) - 1) * 100;
        return MathF.Round(effect).ToString(CultureInfo.InvariantCulture);
    }
}
