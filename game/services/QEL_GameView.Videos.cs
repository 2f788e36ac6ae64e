using Engine;
using Wire;

namespace Game;

// Films that pay, and pictures between the screens. Moments are seconds since June 2017.
public sealed partial class QEL_GameView
{
    private const double GraceOfNewPlayers = 300;
    private const int ShortWait = 1; // minutes, after a film that was left

#nullable disable annotations
    public static QEL_AdManager pAds;
#nullable restore annotations

    public string iosAppID = "", andAppID = "", sIOSInterID = "", sAndInterID = "", sIOSRewardID = "", sAndRewardID = "";
    public static double dRewardedVideoLastShowTimeIntervelMin, dRewardedVideoLastShowTimeIntervelSec = 60, dRewardedVideoLastShowIntervelSec;
    public static double dRewardedVideoLastShowIntervelSecShop;
    public static bool bCoinWatchVideoEnable, bCoinWatchVideo_Sound, bRewardedVideoTimeUp, bSuriviveRewardedVideoAvailable;
    public static float fCoinWatchVideoPrevVal;

    private static void readVideoTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME =
            store.GetOrBegin(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
    }

    private void makeAdverts()
    {
        pAds = new(iosAppID, andAppID, Paths.Adverts, 0);
        pAds.initInterAdIDs(sIOSInterID, sAndInterID);
        pAds.initRewardAdIDs(sIOSRewardID, sAndRewardID);
        pAds.setRewardedVideoAdDelegate(delegateRewardedVideoAd, delegateRewardedVideoAd_CloseBut);
        pAds.delegateAdView = delegateAdView;
    }

    // ---- Pictures between the screens

    /// <summary>Nobody sees one in his first five minutes.</summary>
    public static bool CanIgnoreAdOnFirstInstall()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1) == 1) return true;

        float now = currentTimeSecs(), first = store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime, now);
        if (StoredMoment.Ago(ref first, now, QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime) < GraceOfNewPlayers) return false;
        store._Set(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1);
        return true;
    }

    /// <summary>A moment after the result of a race, if it is still on.</summary>
    public void ShowInterAd()
    {
        if (OnRaceResult) pAds.ShowInterstitial(false);
    }

    public static void delegateAdView(bool shown)
    {
        bRewardedVideoTimeUp = false;
        inst.Run(_delegateAdView(shown));
    }

    public static IEnumerator<Wait> _delegateAdView(bool shown)
    {
        yield return Wait.Seconds(0);
        if (shown)
        {
            Voice[] playing = Array.FindAll([pHero._AudioSource, pHero._AudioSource2, pHero._AudioSource3, pHero._AudioSource4], static voice => voice.Playing);
            foreach (Voice voice in playing) voice.Pause();
            hushed.AddRange(playing);
            yield break;
        }
        foreach (Voice voice in hushed) voice.Resume();
        hushed.Clear();
    }

    // What a pause held before stays held.
    private static List<Voice> hushed = [];

    // ---- What a film pays

    /// <summary>Coins for a film from the shop.</summary>
    internal static int coinsForVideo => tuned(
        "shop_video_coins", QEL_Constants.RemoteConfig_shop_video_coins_min, QEL_Constants.RemoteConfig_shop_video_coins_max);

    public static void delegateRewardedVideoAd(string rewardType, double amount)
    {
        bRewardedVideoTimeUp = false;
        if (OnScreen != ScreenModes.Screen_PurchaseScreen || ShopScreenManager.currentTab != (int)ShopScreenTab.FREETAB) return;
        QEL_Preference.getInstance().SaveTogether(static () =>
        {
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_rewardvidstatus, ShopScreenManager.didRewardVideoWatch = 1);
            noteShopFilm();
            Purse.Give(Currency.Coin, coinsForVideo);
        });
    }

    // The next one waits from here on.
    private static void noteShopFilm()
    {
        dRewardedVideoLastShowIntervelSecShop = currentTimeSecs();
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, (int)dRewardedVideoLastShowIntervelSecShop);
    }

    /// <summary>It may come twice for one film: closed first, and then paid after all.</summary>
    public static void delegateRewardedVideoAd_CloseBut(bool completed)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        bRewardedVideoTimeUp = false;
        dRewardedVideoLastShowIntervelSec = currentTimeSecs();
        if (ShopScreenManager.rewardVideoFromShop)
        {
            if (!completed)
            {
                ShopScreenManager.bRewardedVideoTimeUpShop = false;
                store._Set(QEL_Constants.playerPref_rewardvidstatus, ShopScreenManager.didRewardVideoWatch = 0);
            }
            noteShopFilm();
        }
        store._Set(QEL_Constants.playerPref_RewardedVideoLastShow, (int)dRewardedVideoLastShowIntervelSec);
        dRewardedVideoLastShowTimeIntervelMin = completed ? QEL_Constants.REWARD_VIDEO_TOTAL_TIME : ShortWait;
        store._Set(QEL_Constants.playerPref_rewardedTimeInterVal, (int)dRewardedVideoLastShowTimeIntervelMin);
        if (completed) inst.Run(_delegateRewardedVideoAd_CloseBut());
    }

    /// <summary>It pays in the frame in which it ends: a quick tap would start the next film, or leave without the coins.</summary>
    public static IEnumerator<Wait> _delegateRewardedVideoAd_CloseBut()
    {
        if (OnScreen == ScreenModes.Screen_SurviveScreen)
        {
            SaveMeScript.canShowWatchVideoOnce = false;
            UsekeyButEvent(false);
        }
        else if (Result) doubleCoins();
        yield break;
    }

    // The coins of the run are paid once more.
    private static void doubleCoins()
    {
        bCoinWatchVideoEnable = false;
        QEL_Hero.payCoins(QEL_Constants.nNoOfCollectedCoins);
        fCoinWatchVideoPrevVal = QEL_Constants.nNoOfCollectedCoins;
        QEL_Constants.nNoOfCollectedCoins *= 2;
        pAnim_NoSpin.resetAllValues();
        bCoinWatchVideo_Sound = true;
    }

    // ---- How long until the next one

    public static void setRewardVideoTimeFromPhp(int val)
    {
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME = val;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_rewardedTimeInterVal, val);
    }

    /// <summary>"02 : 30", or "00:00" when a film may revive him now. In the second in which one ends it is that too.</summary>
    public static string getRewardedVideoTimeIntervel()
    {
        double since = StoredMoment.Ago<double, int>(
            ref dRewardedVideoLastShowIntervelSec, currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow);
        double left = since > 0 ? dRewardedVideoLastShowTimeIntervelMin * dRewardedVideoLastShowTimeIntervelSec - since : 0;
        bRewardedVideoTimeUp = left <= 0;
        if ((bRewardedVideoTimeUp || left == dRewardedVideoLastShowTimeIntervelSec) && !pAds.bRewardedVideoAdLoaded) pAds.RequestRewardBasedVideo();
        return CountDown.Minutes(left, " : ");
    }
}
