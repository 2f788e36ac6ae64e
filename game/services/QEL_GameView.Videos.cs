using Engine;
using Wire;

namespace Game;

// Rewarded videos, and advert pictures between the screens. Points in time are seconds since June 2017.
public sealed partial class QEL_GameView
{
    private const double SecondsWithoutAdverts = 300; // seconds
    private const int MinutesAfterCancelledVideo = 1; // minutes until the next video, after one that was closed early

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
            store.GetOrAdd(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
    }

    private void createAdManager()
    {
        pAds = new(iosAppID, andAppID, Paths.Adverts, 0);
        pAds.initInterAdIDs(sIOSInterID, sAndInterID);
        pAds.initRewardAdIDs(sIOSRewardID, sAndRewardID);
        pAds.setRewardedVideoAdDelegate(delegateRewardedVideoAd, delegateRewardedVideoAd_CloseBut);
        pAds.delegateAdView = delegateAdView;
    }

    // ---- Advert pictures between the screens

    /// <summary>Whether adverts may be shown. A new player sees none in his first five minutes.</summary>
    public static bool CanIgnoreAdOnFirstInstall()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1) == 1) return true;

        float now = currentTimeSecs(), first = store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime, now);
        if (StoredTime.GetElapsed(ref first, now, QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime) < SecondsWithoutAdverts) return false;
        store._Set(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1);
        return true;
    }

    /// <summary>Called a moment after the end of a race. Shows an advert if the result is still on the screen.</summary>
    public void ShowInterAd()
    {
        if (IsRaceResultShown) pAds.ShowInterstitial(false);
    }

    public static void delegateAdView(bool shown)
    {
        bRewardedVideoTimeUp = false;
        inst.StartCoroutine(_delegateAdView(shown));
    }

    public static IEnumerator<Wait> _delegateAdView(bool shown)
    {
        yield return Wait.Seconds(0);
        if (shown)
        {
            SoundSource[] playing = Array.FindAll([pHero._AudioSource, pHero._AudioSource2, pHero._AudioSource3, pHero._AudioSource4], static voice => voice.Playing);
            foreach (SoundSource voice in playing) voice.Pause();
            soundsPausedForAdvert.AddRange(playing);
            yield break;
        }
        foreach (SoundSource voice in soundsPausedForAdvert) voice.Resume();
        soundsPausedForAdvert.Clear();
    }

    // The sounds that were paused because of an advert. Sounds that were already paused before are not among them, and stay paused.
    private static List<SoundSource> soundsPausedForAdvert = [];

    // ---- Rewards for videos

    /// <summary>The reward in coins for a video in the shop.</summary>
    internal static int coinsForVideo => getRemoteNumber(
        "shop_video_coins", QEL_Constants.RemoteConfig_shop_video_coins_min, QEL_Constants.RemoteConfig_shop_video_coins_max);

    public static void delegateRewardedVideoAd(string rewardType, double amount)
    {
        bRewardedVideoTimeUp = false;
        if (CurrentScreen != ScreenModes.Screen_PurchaseScreen || ShopScreenManager.currentTab != (int)ShopScreenTab.FREETAB) return;
        QEL_Preference.getInstance().SaveTogether(static () =>
        {
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_rewardvidstatus, ShopScreenManager.didRewardVideoWatch = 1);
            storeShopVideoTime();
            Wallet.Add(Currency.Coin, coinsForVideo);
        });
    }

    // Stores the time of the last video in the shop, from which the waiting time for the next one is counted.
    private static void storeShopVideoTime()
    {
        dRewardedVideoLastShowIntervelSecShop = currentTimeSecs();
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, (int)dRewardedVideoLastShowIntervelSecShop);
    }

    /// <summary>Called when a video has been closed. It can be called twice for one video: first as not completed, and then as completed after all.</summary>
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
            storeShopVideoTime();
        }
        store._Set(QEL_Constants.playerPref_RewardedVideoLastShow, (int)dRewardedVideoLastShowIntervelSec);
        dRewardedVideoLastShowTimeIntervelMin = completed ? QEL_Constants.REWARD_VIDEO_TOTAL_TIME : MinutesAfterCancelledVideo;
        store._Set(QEL_Constants.playerPref_rewardedTimeInterVal, (int)dRewardedVideoLastShowTimeIntervelMin);
        if (completed) inst.StartCoroutine(_delegateRewardedVideoAd_CloseBut());
    }

    /// <summary>
    /// Gives the reward in the frame in which the video ends. Otherwise a quick tap could start the next video, or leave the screen
    /// before the coins are paid.
    /// </summary>
    public static IEnumerator<Wait> _delegateRewardedVideoAd_CloseBut()
    {
        if (CurrentScreen == ScreenModes.Screen_SurviveScreen)
        {
            SaveMeScript.canShowWatchVideoOnce = false;
            UsekeyButEvent(false);
        }
        else if (IsResultShown) doubleCoins();
        yield break;
    }

    // Pays the coins of the run a second time.
    private static void doubleCoins()
    {
        bCoinWatchVideoEnable = false;
        QEL_Hero.payCoins(QEL_Constants.nNoOfCollectedCoins);
        fCoinWatchVideoPrevVal = QEL_Constants.nNoOfCollectedCoins;
        QEL_Constants.nNoOfCollectedCoins *= 2;
        pAnim_NoSpin.resetAllValues();
        bCoinWatchVideo_Sound = true;
    }

    // ---- Waiting time until the next video

    public static void setRewardVideoTimeFromPhp(int val)
    {
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME = val;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_rewardedTimeInterVal, val);
    }

    /// <summary>
    /// Returns the time until a video can revive the hero again, such as "02 : 30", or "00:00" if one can do it now.
    /// In the second in which a video has ended, the result is "00:00" too.
    /// </summary>
    public static string getRewardedVideoTimeIntervel()
    {
        double since = StoredTime.GetElapsed<double, int>(
            ref dRewardedVideoLastShowIntervelSec, currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow);
        double left = since > 0 ? dRewardedVideoLastShowTimeIntervelMin * dRewardedVideoLastShowTimeIntervelSec - since : 0;
        bRewardedVideoTimeUp = left <= 0;
        if ((bRewardedVideoTimeUp || left == dRewardedVideoLastShowTimeIntervelSec) && !pAds.bRewardedVideoAdLoaded) pAds.RequestRewardBasedVideo();
        return RemainingTime.FormatMinutes(left, " : ");
    }
}
