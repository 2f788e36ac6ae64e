namespace Game;

/// <summary>
/// The player's coins, keys and lives. All payments, rewards and losses use this class. No amount exceeds <see cref="MaxAmount"/>, so that sums can't
/// overflow.
/// </summary>
internal static class Wallet
{
    public const int MaxAmount = 999_999_999;

    // The amounts of a new player. At start-up, the stored amounts replace them.
    private static int coinBalance = 100, keyBalance = 3;

    /// <summary>The player's lives, and the countdown to the next one. They are loaded when they are first used.</summary>
    internal static Lives Lives =>
        field ??= new(Lives.NormalLifeCount, Lives.MinutesPerNewLife, Constants.LifeCountKey, Constants.LastLifeAddedTimeKey);

    /// <summary>Reads the stored coins and keys at the start of the game, or stores those of a new player.</summary>
    public static void Load()
    {
        coinBalance = Math.Max(0, SaveData.GetOrAdd(Constants.CoinBalanceKey, coinBalance));
        keyBalance = Math.Max(0, SaveData.GetOrAdd(Constants.KeyBalanceKey, keyBalance));
    }

    public static int GetAmount(Currency currency) => currency switch
    {
        Currency.Coin => coinBalance,
        Currency.Key => keyBalance,
        _ => Lives.LifeCount,
    };

    /// <summary>Returns the name of a currency as it follows an amount. There is no text for a single coin, so coins are always in the plural.</summary>
    public static string GetCurrencyName(Currency currency, int amount) => currency switch
    {
        Currency.Coin => Texts.Coins,
        Currency.Key => amount == 1 ? Texts.Key : Texts.Keys,
        _ => amount == 1 ? Texts.Life : Texts.Lives,
    };

    /// <summary>Returns how much the player still needs to pay a price.</summary>
    public static int GetMissingAmount(Currency currency, int price) => Math.Max(0, price - GetAmount(currency));

    /// <summary>
    /// Takes the price, completes the purchase, and saves both together. Returns false and does nothing if the player can't pay. After a payment with
    /// lives, the countdown to the next life starts again.
    /// </summary>
    public static bool TryPay(Currency currency, int price, Action completePurchase)
    {
        if (GetAmount(currency) < price) return false;
        SaveData.SaveTogether(() =>
        {
            Remove(currency, price);
            if (currency == Currency.Life && !Lives.IsFull) Lives.RestartLifeCountdown();
            completePurchase();
        });
        return true;
    }

    /// <summary>Adds an amount. Lives are saved at once, coins and keys with the next save.</summary>
    public static void Add(Currency currency, int amount) => ChangeAmount(currency, Math.Min(amount, Math.Max(0, MaxAmount - GetAmount(currency))));

    /// <summary>Removes an amount, or everything if the player has less.</summary>
    public static void Remove(Currency currency, int amount) => ChangeAmount(currency, -Math.Min(amount, GetAmount(currency)));

    private static void ChangeAmount(Currency currency, int amountChange)
    {
        switch (currency)
        {
            case Currency.Coin: SaveData.Set(Constants.CoinBalanceKey, coinBalance += amountChange); break;
            case Currency.Key: SaveData.Set(Constants.KeyBalanceKey, keyBalance += amountChange); break;
            default:
                if (amountChange < 0) Lives.RemoveLives(-amountChange);
                else Lives.AddLives(amountChange);
                break;
        }
    }
}
