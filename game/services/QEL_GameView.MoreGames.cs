using Engine;

namespace Game;

// The page with our other games, and when it was looked at.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static webView pMoregame;
    public static double dMoregamesLastShownTimeHrs = 24, dMoregamesLastShownTimeMins = 60, dMoregamesLastShownTimeSecs = 60;
    public static double dMoregamesLastShownIntervalTimeSec;
    public static int didClickMoreGames;
    public static bool bMoreGameEnableInPurchaseWindow, bNewBadgeInMoreGames;
    public static float fNewBadgeAnimStrtTime, fMoreGamesClickedTime;

    private static void readMoreGamesTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dMoregamesLastShownIntervalTimeSec = store.GetOrBegin(QEL_Constants.playerPref_MoregamesLastShow, (float)currentTimeSecs());
        didClickMoreGames = store._Get(QEL_Constants.playerPref_didClickMoreGames, 0);
    }
}
