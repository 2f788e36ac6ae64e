using System.Globalization;

namespace Game;

// The shop's catalogue, and what the bought upgrades do.
public sealed partial class QEL_Hero
{
    public List<QEL_PurchaseItemsData> pPurchaseItemsData_Free = [], pPurchaseItemsData_Boost = [];

    /// <summary>Made anew in every language.</summary>
    public void PurchaseItemsDataSelectionFromFile()
    {
        pPurchaseItemsData_Free = [.. QEL_FileReading.purchaseItemsDatas_Free.Select(static row => row.Split('~')).Where(static row => row.Length == 8).Select(reward)];
        readUpgradeStates();
        pPurchaseItemsData_Boost = [.. Upgrade.All.Select(static (upgrade, i) => product(upgrade, QEL_Constants.nUpgrade_CurState[i]))];
        update_UpgradeInfo();
    }

    private static QEL_PurchaseItemsData reward(string[] row) =>
        new(row[0], row[1], said(row[2]), said(row[3]), said(row[4]), row[5], row[6], row[7]);

    private static QEL_PurchaseItemsData product(Upgrade upgrade, int state) => new(
        said(upgrade.Name), "Images/UI/" + upgrade.Picture, "Images/UI/" + upgrade.PaidIn, state,
        [.. upgrade.Told.Zip(upgrade.Prices, (effect, price) => new QEL_UpgradeData(
            said(upgrade.Template).Replace("99", effect.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal),
            price.ToString(CultureInfo.InvariantCulture)))]);

    private static string said(string key) => pQelTranslator!.getString(key);

    private static void readUpgradeStates()
    {
        QEL_Constants.playerPref_Upgrade_CurStateKey = [.. QEL_Constants.UpgradeStateKeys];
        QEL_Constants.nUpgrade_CurState = Array.ConvertAll(
            QEL_Constants.UpgradeStateKeys, static key => Upgrade.Held(QEL_Preference.getInstance().GetOrBegin(key, 0)));
    }

    public void update_UpgradeInfo()
    {
        float energy = pHeroData[nHeroIndex].EnergyIncreasingMaxVal * 100;
        QEL_Constants.Multiplier_Bottle = effect(0);
        QEL_Constants.Multiplier_Ball = effect(1);
        QEL_Constants.Multiplier_MedPlus = (energy + effect(2)) / 100;
        QEL_Constants.Multiplier_MedKit = (energy * 2 + effect(3)) / 100;
        QEL_Constants.Multiplier_Score = (int)effect(4);
        QEL_Constants.fCoin_2x_TotTime = effect(5);
        QEL_Constants.fCoin_3x_TotTime = effect(6);
        QEL_Constants.fMagnetPowerTotTime = effect(7);
        QEL_Constants.fInvisbleMode_TotTime = effect(8);

        // Each names the level of its upgrade that is worth a badge.
        foreach ((int upgrade, int level) in new[] { (0, 3), (2, 5), (4, 2), (7, 1) })
            if (QEL_Constants.nUpgrade_CurState[upgrade] == level) QEL_Achivements.completeAchivements(BoosterBadges, level, -1);

        static float effect(int upgrade) => Upgrade.All[upgrade].Effect(QEL_Constants.nUpgrade_CurState[upgrade]);
    }

    private const int BoosterBadges = 8;
}
