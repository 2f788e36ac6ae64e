using System.Globalization;

namespace Game;

// Payments for upgrades.
public sealed partial class QEL_GameView
{
    /// <summary>The amount that was missing at the last payment, and its currency. Not read by the game itself.</summary>
    internal static string MissingPaymentAmount = "", MissingPaymentCurrency = "";

    /// <summary>
    /// Takes the price for the next level of an upgrade. Returns false if there is no such level or the player can't pay. The caller has to save the
    /// new level together with the payment.
    /// </summary>
    internal static bool TryPayUpgrade(int idx)
    {
        if (idx < 0 || idx >= Upgrade.All.Length) return false;
        Upgrade upgrade = Upgrade.All[idx];
        int level = QEL_Hero.UpgradeLevels[idx];
        if (level >= upgrade.LevelCount) return false;

        Currency currency = upgrade.Currency;
        int price = upgrade.GetNextLevelPrice(level);
        MissingPaymentCurrency = currency switch { Currency.Coin => "Coins", Currency.Key => "Keys", _ => "Lives" };
        MissingPaymentAmount = Wallet.GetMissingAmount(currency, price).ToString(CultureInfo.InvariantCulture);
        if (Wallet.GetAmount(currency) < price) return false;

        Wallet.Remove(currency, price);
        QEL_LifeCalc lives = Hero.Lives;
        if (currency == Currency.Life && lives.LifeCount < lives.NormalLifeCount) lives.RestartCountdown();
        return true;
    }
}
