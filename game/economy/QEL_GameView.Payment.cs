using System.Globalization;

namespace Game;

// What an upgrade costs the player.
public sealed partial class QEL_GameView
{
    /// <summary>What was missing at the last payment, and how much of it.</summary>
    public static string sUpgradeAlertItemName = "", sUpgradeAlertItemCount = "";

    /// <summary>Pays the next level of an upgrade, if there is one and the player can.</summary>
    public static bool canUpgrade(int idx)
    {
        if (idx < 0 || idx >= Upgrade.All.Length || QEL_Constants.nUpgrade_CurState[idx] >= Upgrade.Levels) return false;

        (Currency currency, int price) = (Upgrade.All[idx].PaidIn, Upgrade.All[idx].Prices[QEL_Constants.nUpgrade_CurState[idx]]);
        int held = currency switch
        {
            Currency.Coin => QEL_Constants.nTotNoOfCoins,
            Currency.Key => QEL_Constants.nTotKeysCount,
            _ => pHero.pQEl_LifeCalc.nCurLifeCount,
        };
        (sUpgradeAlertItemName, sUpgradeAlertItemCount) =
            (currency switch { Currency.Coin => "Coins", Currency.Key => "Keys", _ => "Lives" }, Math.Max(0, price - held).ToString(CultureInfo.InvariantCulture));
        if (held < price) return false;

        pay(currency, price);
        return true;
    }

    private static void pay(Currency currency, int price)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        switch (currency)
        {
            case Currency.Coin: store._Set(QEL_Constants.playerPref_TotCoins, QEL_Constants.nTotNoOfCoins -= price); break;
            case Currency.Key: store._Set(QEL_Constants.playerPref_TotKeyCount, QEL_Constants.nTotKeysCount -= price); break;
            default:
                QEL_LifeCalc lives = pHero.pQEl_LifeCalc;
                lives.decreaseLifeCount(price);
                if (lives.nCurLifeCount < lives.nTotGivenLifeCount) lives.setLastLifeAddedTime();
                break;
        }
    }
}
