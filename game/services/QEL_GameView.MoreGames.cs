using Engine;

namespace Game;

// The page with our other games: when it was looked at, and when it pays again.
public sealed partial class QEL_GameView
{
    private const float BadgeAgainAfter = 864000; // ten days

#nullable disable annotations
    public static webView pMoregame;
    public static SceneObject MoreGamesCanvas;
#nullable restore annotations
    public static double dMoregamesLastShownIntervalTimeSec;
    public static int didClickMoreGames;
    public static bool bMoreGameEnableInPurchaseWindow, bNewBadgeInMoreGames;

    private static void readMoreGamesTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        bNewBadgeInMoreGames = store._Get(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 1) == 0 || canEnable_NewBadge_in_MoreGames_HomeScreen();
        dMoregamesLastShownIntervalTimeSec = store.GetOrBegin(QEL_Constants.playerPref_MoregamesLastShow, (float)currentTimeSecs());
        didClickMoreGames = store._Get(QEL_Constants.playerPref_didClickMoreGames, 0);
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
    }

    /// <summary>Seconds between two visits that pay.</summary>
    internal static int waitForMoreGames => tuned(
        "shop_moregames_interval", QEL_Constants.RemoteConfig_shop_moregames_interval_min, QEL_Constants.RemoteConfig_shop_moregames_interval_max, worth: 60);

    private static double sinceMoreGames => StoredMoment.Ago<double, float>(
        ref dMoregamesLastShownIntervalTimeSec, currentTimeSecs(), QEL_Constants.playerPref_MoregamesLastShow);

    internal static void payMoreGames(int coins) => QEL_Preference.getInstance().SaveTogether(() =>
    {
        Purse.Give(Currency.Coin, coins);
        (bMoreGameEnableInPurchaseWindow, dMoregamesLastShownIntervalTimeSec, didClickMoreGames) = (false, currentTimeSecs(), 1);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MoregamesLastShow, (float)dMoregamesLastShownIntervalTimeSec);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_didClickMoreGames, didClickMoreGames);
    });

    /// <summary>The first visit always pays.</summary>
    public static bool canEnableMoreGamesButtonInPurchaseWindow() => didClickMoreGames == 0 || sinceMoreGames >= waitForMoreGames;

    /// <summary>"23 : 59 : 30", how long the next one still takes.</summary>
    public static string getMoreGamesIntervalinFreeTab()
    {
        bMoreGameEnableInPurchaseWindow = canEnableMoreGamesButtonInPurchaseWindow();
        double passed = sinceMoreGames % waitForMoreGames;
        return CountDown.Hours(waitForMoreGames - passed, passed == 0 ? ":" : " : ");
    }

    /// <summary>Every ten days the button of that page is new again, until somebody looks.</summary>
    public static bool canEnable_NewBadge_in_MoreGames_HomeScreen()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        float now = currentTimeSecs(), last = store._Get(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, 0f);
        if (StoredMoment.Ago(ref last, now, QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time) <= BadgeAgainAfter) return false;

        store._Set(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, now);
        store._Set(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 0);
        store._SaveAll();
        return true;
    }
}
