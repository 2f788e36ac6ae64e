using System.Globalization;

namespace Game;

// Creates the items of the shop, and applies the upgrades that the player has bought.
public sealed partial class QEL_Hero
{
    public List<QEL_PurchaseItemsData> pPurchaseItemsData_Free = [], pPurchaseItemsData_Boost = [];

    /// <summary>Creates the items of the shop. Called again when the language changes.</summary>
    public void PurchaseItemsDataSelectionFromFile()
    {
        pPurchaseItemsData_Free =
        [
            .. QEL_FileReading.purchaseItemsDatas_Free.Select(static row => row.Split('~')).Where(static columns => columns.Length == 8).Select(createFreeReward),
        ];
        readUpgradeStates();
        pPurchaseItemsData_Boost = [.. Enumerable.Range(0, Upgrade.All.Length).Select(createUpgradeItem)];
        update_UpgradeInfo();
    }

    private static QEL_PurchaseItemsData createFreeReward(string[] columns) =>
        new(columns[0], columns[1], translate(columns[2]), translate(columns[3]), translate(columns[4]), columns[5], columns[6], columns[7]);

    private QEL_PurchaseItemsData createUpgradeItem(int number)
    {
        Upgrade upgrade = Upgrade.All[number];
        return new(
            translate(upgrade.Name), "Images/UI/" + upgrade.Picture, "Images/UI/" + upgrade.Currency, QEL_Constants.nUpgrade_CurState[number],
            [.. upgrade.Prices.Select(createLevel)]);

        QEL_UpgradeData createLevel(int price, int index)
        {
            string description = translate(upgrade.TextKey).Replace("99", formatEffect(number, index + 1), StringComparison.Ordinal);
            return new(description, price.ToString(CultureInfo.InvariantCulture));
        }
    }

    // Returns the effect of a level as text. For score and health this is the value itself, for all others the increase in percent.
    private string formatEffect(int upgrade, int level)
    {
        float effect = getEffect(upgrade, level);
        if (Upgrade.All[upgrade].TextKey is not ("ScoreMultiply" or "HealthIncreases")) effect = (effect / getEffect(upgrade, 0) - 1) * 100;
        return MathF.Round(effect).ToString(CultureInfo.InvariantCulture);
    }

    private static string translate(string key) => pQelTranslator!.getString(key);

    private static void readUpgradeStates()
    {
        QEL_Constants.playerPref_Upgrade_CurStateKey = [.. QEL_Constants.UpgradeStateKeys];
        QEL_Constants.nUpgrade_CurState =
            [.. Upgrade.All.Zip(QEL_Constants.UpgradeStateKeys, static (upgrade, key) => upgrade.GetValidLevel(QEL_Preference.getInstance().GetOrAdd(key, 0)))];
    }

    /// <summary>Applies the levels of all upgrades to the values that the game uses. The numbers are indices in <see cref="Upgrade.All"/>.</summary>
    public void update_UpgradeInfo()
    {
        QEL_Constants.Multiplier_Bottle = effect(0);
        QEL_Constants.Multiplier_Ball = effect(1);
        QEL_Constants.Multiplier_MedPlus = effect(2) / 100;
        QEL_Constants.Multiplier_MedKit = effect(3) / 100;
        QEL_Constants.Multiplier_Score = (int)effect(4);
        QEL_Constants.fCoin_2x_TotTime = effect(5);
        QEL_Constants.fCoin_3x_TotTime = effect(6);
        QEL_Constants.fMagnetPowerTotTime = effect(7);
        QEL_Constants.fInvisbleMode_TotTime = effect(8);

        // Reaching these levels of these upgrades is an achievement.
        foreach ((int upgrade, int level) in new[] { (0, 3), (2, 5), (4, 2), (7, 1) })
            if (QEL_Constants.nUpgrade_CurState[upgrade] == level) QEL_Achivements.completeAchivements(BoosterAchievementType, level, -1);

        float effect(int upgrade) => getEffect(upgrade, QEL_Constants.nUpgrade_CurState[upgrade]);
    }

    // Returns the effect of an upgrade at a level. For health items, this includes the energy that the hero's character gets from them without the
    // upgrade.
    private float getEffect(int upgrade, int level)
    {
        float energy = pHeroData[nHeroIndex].EnergyIncreasingMaxVal * 100;
        return Upgrade.All[upgrade].GetEffect(level) + upgrade switch { 2 => energy, 3 => energy * 2, _ => 0 };
    }

    private const int BoosterAchievementType = 8;
}
