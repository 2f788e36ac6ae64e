using Engine;

namespace Game;

// The page that shows other games. The player gets coins for visiting it, but only once in a certain time.
public sealed partial class QEL_GameView
{
    private const float NewBadgeIntervalSeconds = 864000; // ten days

#nullable disable annotations
    public static webView pMoregame;
    public static SceneObject MoreGamesCanvas;
#nullable restore annotations
    public static double dMoregamesLastShownIntervalTimeSec;
    public static int didClickMoreGames;
    public static bool bMoreGameEnableInPurchaseWindow, bNewBadgeInMoreGames;

    private static void ReadMoreGamesTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        bNewBadgeInMoreGames = store._Get(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 1) == 0 || canEnable_NewBadge_in_MoreGames_HomeScreen();
        dMoregamesLastShownIntervalTimeSec = store.GetOrAdd(QEL_Constants.playerPref_MoregamesLastShow, (float)currentTimeSecs());
        didClickMoreGames = store._Get(QEL_Constants.playerPref_didClickMoreGames, 0);
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
    }

    /// <summary>The minimum time between two rewarded visits, in seconds.</summary>
    internal static int MoreGamesIntervalSeconds => GetRemoteNumber(
        "shop_moregames_interval", QEL_Constants.RemoteConfig_shop_moregames_interval_min, QEL_Constants.RemoteConfig_shop_moregames_interval_max, factor: 60);

    private static double SecondsSinceMoreGames => StoredTime.GetElapsed<double, float>(
        ref dMoregamesLastShownIntervalTimeSec, currentTimeSecs(), QEL_Constants.playerPref_MoregamesLastShow);

    internal static void PayMoreGamesReward(int coins) => QEL_Preference.getInstance().SaveTogether(() =>
    {
        Wallet.Add(Currency.Coin, coins);
        bMoreGameEnableInPurchaseWindow = false;
        dMoregamesLastShownIntervalTimeSec = currentTimeSecs();
        didClickMoreGames = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MoregamesLastShow, (float)dMoregamesLastShownIntervalTimeSec);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_didClickMoreGames, didClickMoreGames);
    });

    /// <summary>Whether the player would get coins for a visit now. He always does for his first one.</summary>
    public static bool canEnableMoreGamesButtonInPurchaseWindow() => didClickMoreGames == 0 || SecondsSinceMoreGames >= MoreGamesIntervalSeconds;

    /// <summary>Returns the time until the next rewarded visit, such as "23 : 59 : 30".</summary>
    public static string getMoreGamesIntervalinFreeTab()
    {
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
        double secondsPassed = SecondsSinceMoreGames % MoreGamesIntervalSeconds;
        return RemainingTime.FormatAsHours(MoreGamesIntervalSeconds - secondsPassed, secondsPassed == 0 ? ":" : " : ");
    }

    /// <summary>
    /// Every ten days, marks the button of the page as new again and returns true. The mark remains until the player opens the page.
    /// </summary>
    public static bool canEnable_NewBadge_in_MoreGames_HomeScreen()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        float now = currentTimeSecs(), lastBadgeTime = store._Get(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, 0f);
        if (StoredTime.GetElapsed(ref lastBadgeTime, now, QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time) <= NewBadgeIntervalSeconds) return false;

        store._Set(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, now);
        store._Set(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 0);
        store._SaveAll();
        return true;
    }
}
