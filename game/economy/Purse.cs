namespace Game;

/// <summary>
/// The player's coins, keys and lives. Whoever pays, wins or loses some asks here. Nothing is counted beyond
/// <see cref="Most"/>, so no sum overflows; what is paid and what it buys go to the disk in one save.
/// </summary>
internal static class Purse
{
    public const int Most = 999_999_999;

    private static QEL_LifeCalc? Lives => QEL_GameView.pHero?.pQEl_LifeCalc;

    public static int Held(Currency kind) => kind switch
    {
        Currency.Coin => QEL_Constants.nTotNoOfCoins,
        Currency.Key => QEL_Constants.nTotKeysCount,
        _ => Lives?.nCurLifeCount ?? 0, // none yet while the game starts
    };

    public static int Missing(Currency kind, int price) => Math.Max(0, price - Held(kind));

    /// <summary>Takes the price and does what it buys. Whoever has too little pays nothing and gets nothing.</summary>
    public static bool Pay(Currency kind, int price, Action buy)
    {
        if (Held(kind) < price) return false;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Take(kind, price);
            buy();
        });
        return true;
    }

    /// <summary>Coins and keys are safe with the next save; lives save themselves.</summary>
    public static void Give(Currency kind, int amount) => Change(kind, Math.Min(amount, Math.Max(0, Most - Held(kind))));

    /// <summary>Takes what he has, if it is less.</summary>
    public static void Take(Currency kind, int amount) => Change(kind, -Math.Min(amount, Held(kind)));

    private static void Change(Currency kind, int by)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        switch (kind)
        {
            case Currency.Coin: store._Set(QEL_Constants.playerPref_TotCoins, QEL_Constants.nTotNoOfCoins += by); break;
            case Currency.Key: store._Set(QEL_Constants.playerPref_TotKeyCount, QEL_Constants.nTotKeysCount += by); break;
            default:
                if (by < 0) Lives!.decreaseLifeCount(-by);
                else Lives!.forceAddLifeCount(by);
                break;
        }
    }
}
