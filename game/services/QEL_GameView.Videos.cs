using Engine;

namespace Game;

// Adverts, and the videos that pay: when the last one was, in seconds since June 2017 unless the name says otherwise.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static QEL_AdManager pAds;
    public static List<string> NativeAdDataArray;

    public static double dRewardedVideoLastShowTimeIntervelMin, dRewardedVideoLastShowTimeIntervelSec = 60, dRewardedVideoLastShowIntervelSec;
    public static double dRewardedVideoLastShowIntervelSecShop;
    public static bool bCoinWatchVideoEnable, bCoinWatchVideo_Sound, bRewardedVideoTimeUp, bSuriviveRewardedVideoAvailable;
    public static float fCoinWatchVideo_HandTap_StrtTime, fCoinWatchVideoPrevVal;

    private static void readVideoTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME =
            store.GetOrBegin(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
    }
}
