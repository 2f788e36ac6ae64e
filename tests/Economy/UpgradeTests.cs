/*
 * Checks that bought upgrade levels take effect, survive a change of language and are paid
 * correctly. Levels are either stored in the preferences before ComeHome, which applies them at
 * the start, or set directly in QEL_Constants afterwards. The payment test gives the player the
 * same amount of all three currencies, so it needn't know which one an upgrade takes.
 */
using Game;

namespace Tests.Economy;

public sealed class UpgradeTests : ScreenGame
{
    [Theory]
    [InlineData(0, 4, 3)]      // bottles
    [InlineData(2, 5, 0.07)]   // small health, above what the character wins by himself
    [InlineData(3, 1, 0.02)]
    [InlineData(5, 4, 67.5)]
    [InlineData(7, 7, 10)]     // no level 7 was ever sold
    public void A_bought_level_changes_the_game_from_the_next_start_on(int upgrade, int state, double effect)
    {
        QEL_Preference.getInstance()._Set(QEL_Constants.UpgradeStateKeys[upgrade], state);
        ComeHome();

        // The health values include what the character has himself, once for small health and
        // twice for the kit. Subtracting it leaves the effect of the level: with an energy of 0.5,
        // a multiplier of 0.57 gives 0.07.
        float energy = Hero.pHeroData[Hero.nHeroIndex].EnergyIncreasingMaxVal;
        double now = upgrade switch
        {
            0 => QEL_Constants.Multiplier_Bottle,
            2 => QEL_Constants.Multiplier_MedPlus - energy,
            3 => QEL_Constants.Multiplier_MedKit - 2 * energy,
            5 => QEL_Constants.fCoin_2x_TotTime,
            _ => QEL_Constants.fMagnetPowerTotTime,
        };
        // The values are floats, so a small tolerance absorbs their rounding.
        Assert.Equal(effect, now, 1e-5);
    }

    [Fact]
    public void Another_language_keeps_what_was_bought()
    {
        QEL_Preference.getInstance()._Set(QEL_Constants.UpgradeStateKeys[2], 3);
        ComeHome();
        // Loads the texts first and then rebuilds the item lists, which must take over level 3
        // again.
        Hero.MultiLanguageDataSel();
        Hero.PurchaseItemsDataSelectionFromFile();

        QEL_PurchaseItemsData health = Hero.pPurchaseItemsData_Boost[2];
        Assert.Equal((9, 7, 3), (Hero.pPurchaseItemsData_Boost.Count, Hero.pPurchaseItemsData_Free.Count, health.nCurUpgradeState));
        // The current level is the index of the next price, so index 3 holds what the fourth level
        // costs.
        Assert.Equal("500", health.pQEL_UpgradeData[health.nCurUpgradeState].Amount);
        Assert.Contains("12", health.pQEL_UpgradeData[4].Description, StringComparison.Ordinal);
    }

    /// <summary>
    /// The last column is what canUpgrade reports as missing: 50000 - 40000 gives 10000. It is
    /// empty when no level is left to buy.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 50000, true, "0")]   // balls, for coins
    [InlineData(1, 0, 40000, false, "10000")]
    [InlineData(0, 1, 74, false, "1")]     // bottles, for keys
    [InlineData(3, 0, 60, true, "0")]      // health kit, for lives
    [InlineData(3, 5, 9999, false, "")]    // all its levels are bought
    public void An_upgrade_is_paid_whole_or_not_at_all(int upgrade, int state, int held, bool paid, string missing)
    {
        ComeHome();
        QEL_Constants.nUpgrade_CurState[upgrade] = state;
        (QEL_Constants.nTotNoOfCoins, QEL_Constants.nTotKeysCount, Hero.pQEl_LifeCalc.nCurLifeCount) = (held, held, held);

        // canUpgrade must come first in the pair: it takes the payment and sets the text that is
        // read after it.
        Assert.Equal((paid, missing), (QEL_GameView.canUpgrade(upgrade), QEL_GameView.sUpgradeAlertItemCount));
        // The smallest of the three amounts is the one that was paid from, or the unchanged amount
        // if nothing was paid.
        int left = Math.Min(QEL_Constants.nTotNoOfCoins, Math.Min(QEL_Constants.nTotKeysCount, Hero.pQEl_LifeCalc.nCurLifeCount));
        // The price is looked up only after a payment, so the case with all levels bought never
        // uses state 5 as an index.
        Assert.Equal(paid ? held - Upgrade.All[upgrade].Prices[state] : held, left);
    }
}
