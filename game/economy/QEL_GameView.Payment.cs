using System.Globalization;

namespace Game;

// What an upgrade costs the player.
public sealed partial class QEL_GameView
{
    /// <summary>How much was missing at the last payment, and of what. For others: the game itself doesn't read them.</summary>
    public static string sUpgradeAlertItemCount = "", sUpgradeAlertItemName = "";

    /// <summary>Pays the next level of an upgrade, if there is one and the player can. Whoever then raises it saves both together.</summary>
    public static bool canUpgrade(int idx)
    {
        if (idx < 0 || idx >= Upgrade.All.Length || QEL_Constants.nUpgrade_CurState[idx] >= Upgrade.All[idx].Levels) return false;

        (Currency currency, int price) = (Upgrade.All[idx].PaidIn, Upgrade.All[idx].Price(QEL_Constants.nUpgrade_CurState[idx]));
        (sUpgradeAlertItemName, sUpgradeAlertItemCount) =
            (currency switch { Currency.Coin => "Coins", Currency.Key => "Keys", _ => "Lives" }, Purse.Missing(currency, price).ToString(CultureInfo.InvariantCulture));
        if (Purse.Held(currency) < price) return false;

        Purse.Take(currency, price);
        QEL_LifeCalc lives = pHero.pQEl_LifeCalc;
        if (currency == Currency.Life && lives.nCurLifeCount < lives.nTotGivenLifeCount) lives.setLastLifeAddedTime();
        return true;
    }
}
