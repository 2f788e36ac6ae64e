using Engine;

namespace Game;

// Web page with other games by the same maker. A visit from the shop is rewarded with coins, but only once a day by default.
public sealed partial class QEL_GameView
{
    private const float MoreGamesBadgeIntervalSeconds = 864000; // ten days

#nullable disable annotations
    public static webView pMoregame;
    public static SceneObject MoreGamesCanvas;
#nullable restore annotations
    public static double dMoregamesLastShownIntervalTimeSec;
    public static int didClickMoreGames;
    public static bool bMoreGameEnableInPurchaseWindow, bNewBadgeInMoreGames;

    private static void LoadMoreGamesVisitTime()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        bNewBadgeInMoreGames = store._Get(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 1) == 0 || canEnable_NewBadge_in_MoreGames_HomeScreen();
        dMoregamesLastShownIntervalTimeSec = store.GetOrAdd(QEL_Constants.playerPref_MoregamesLastShow, (float)currentTimeSecs());
        didClickMoreGames = store._Get(QEL_Constants.playerPref_didClickMoreGames, 0);
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
    }

    /// <summary>The minimum time between two visits to the web page that are rewarded with coins.</summary>
    internal static int MoreGamesRewardIntervalSeconds => GetRemoteNumberInRange(
        "shop_moregames_interval", QEL_Constants.RemoteConfig_shop_moregames_interval_min, QEL_Constants.RemoteConfig_shop_moregames_interval_max, factor: 60);

    private static double SecondsSinceMoreGamesVisit => StoredTime.GetElapsedTime<double, float>(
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

    /// <summary>Returns whether the player would get coins for a visit to the web page now.</summary>
    public static bool canEnableMoreGamesButtonInPurchaseWindow() => didClickMoreGames == 0 || SecondsSinceMoreGamesVisit >= MoreGamesRewardIntervalSeconds;

    /// <summary>Returns the time until the next visit to the web page is rewarded with coins, such as "23 : 59 : 30".</summary>
    public static string getMoreGamesIntervalinFreeTab()
    {
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
        double secondsPassed = SecondsSinceMoreGamesVisit % MoreGamesRewardIntervalSeconds;
        return RemainingTime.FormatAsHours(MoreGamesRewardIntervalSeconds - secondsPassed, secondsPassed == 0 ? ":" : " : ");
    }

    /// <summary>
    /// Returns whether the button of the web page gets the badge "new" again, which happens every ten days. If so, stores this, and the next call
    /// returns false.
    /// </summary>
    public static bool canEnable_NewBadge_in_MoreGames_HomeScreen()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        float currentTime = currentTimeSecs(), lastBadgeTime = store._Get(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, 0f);
        float secondsSinceBadge = StoredTime.GetElapsedTime(ref lastBadgeTime, currentTime, QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time);
        if (secondsSinceBadge <= MoreGamesBadgeIntervalSeconds) return false;

        store._Set(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, currentTime);
        store._Set(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 0);
        store._SaveAll();
        return true;
    }
}
