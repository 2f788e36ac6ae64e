namespace Game;

// Payments for upgrades.
public sealed partial class GameView
{
    /// <summary>
    /// Takes the price for the next level of an upgrade. Returns false if there is no such level or the player can't pay. The caller has to save the
    /// new level together with the payment.
    /// </summary>
    internal static bool TryPayUpgrade(int upgradeIndex)
    {
        if (upgradeIndex < 0 || upgradeIndex >= Upgrade.All.Length) return false;
        Upgrade upgrade = Upgrade.All[upgradeIndex];
        int level = Hero.UpgradeLevels[upgradeIndex];
        if (level >= upgrade.LevelCount) return false;

        Currency currency = upgrade.Currency;
        int price = upgrade.GetNextLevelPrice(level);
        if (Wallet.GetAmount(currency) < price) return false;

        Wallet.Remove(currency, price);
        Lives lives = Hero.Lives;
        if (currency == Currency.Life && lives.LifeCount < lives.NormalLifeCount) lives.RestartCountdown();
        return true;
    }
}
