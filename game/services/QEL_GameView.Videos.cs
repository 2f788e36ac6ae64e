using Engine;
using Wire;

namespace Game;

// Adverts between the screens, and rewards for videos. Stored times are in seconds since June 2017.
public sealed partial class QEL_GameView
{
    private const double FirstSecondsWithoutAdverts = 300; // counted from the first launch
    private const int WaitMinutesAfterCancelledVideo = 1; // a shorter waiting time until the next video, because the player got no reward

#nullable disable annotations
    public static QEL_AdManager pAds;
#nullable restore annotations

    public string iosAppID = "", andAppID = "", sIOSInterID = "", sAndInterID = "", sIOSRewardID = "", sAndRewardID = "";
    public static double dRewardedVideoLastShowTimeIntervelMin, dRewardedVideoLastShowTimeIntervelSec = 60, dRewardedVideoLastShowIntervelSec;
    public static double dRewardedVideoLastShowIntervelSecShop;
    public static bool bCoinWatchVideoEnable, bCoinWatchVideo_Sound, bRewardedVideoTimeUp, bSuriviveRewardedVideoAvailable;
    public static float fCoinWatchVideoPrevVal;

    private static void LoadLastVideoTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME =
            store.GetOrAdd(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
    }

    private void CreateAdManager()
    {
        pAds = new(iosAppID, andAppID, ServerPaths.AdvertSettings, 0);
        pAds.initInterAdIDs(sIOSInterID, sAndInterID);
        pAds.initRewardAdIDs(sIOSRewardID, sAndRewardID);
        pAds.setRewardedVideoAdDelegate(delegateRewardedVideoAd, delegateRewardedVideoAd_CloseBut);
        pAds.delegateAdView = delegateAdView;
    }

    // ---- Advert pictures between the screens

    /// <summary>Returns whether adverts may be shown. False in the first five minutes after the first launch.</summary>
    public static bool CanIgnoreAdOnFirstInstall()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1) == 1) return true;

        float now = currentTimeSecs(), firstLaunchTime = store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime, now);
        if (StoredTime.GetElapsedTime(ref firstLaunchTime, now, QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime) < FirstSecondsWithoutAdverts) return false;
        store._Set(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1);
        return true;
    }

    /// <summary>Shows an advert a moment after the end of a race. Does nothing if the player has already left the result screen.</summary>
    public void ShowInterAd()
    {
        if (IsRaceResultShown) pAds.ShowInterstitial(false);
    }

    /// <summary>Pauses all sounds when an advert opens, and resumes them when it has been closed.</summary>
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
            SoundSource[] sounds = [pHero._AudioSource, pHero._AudioSource2, pHero._AudioSource3, pHero._AudioSource4];
            SoundSource[] playing = Array.FindAll(sounds, static sound => sound.IsPlaying);
            foreach (SoundSource sound in playing) sound.Pause();
            soundsPausedForAdvert.AddRange(playing);
            yield break;
        }
        foreach (SoundSource sound in soundsPausedForAdvert) sound.Resume();
        soundsPausedForAdvert.Clear();
    }

    // The sounds that were playing when the advert opened. Only these are resumed after it.
    private static List<SoundSource> soundsPausedForAdvert = [];

    // ---- Rewards for videos

    /// <summary>Returns whether a rewarded video is loaded. Otherwise requests one, and tells the player that there is none yet.</summary>
    internal static bool CheckVideoLoaded()
    {
        if (pAds.bRewardedVideoAdLoaded) return true;
        pAds.RequestRewardBasedVideo();
        Start_Toast(QEL_Constants.NoVideoAvailable);
        return false;
    }

    /// <summary>The number of coins that the player gets for watching a video in the shop.</summary>
    internal static int VideoRewardCoins => GetRemoteNumberInRange(
        "shop_video_coins", QEL_Constants.RemoteConfig_shop_video_coins_min, QEL_Constants.RemoteConfig_shop_video_coins_max);

    /// <summary>
    /// Called when the player has watched a video to its end. Pays the coins for a video in the shop. Other rewards are given when the video closes.
    /// </summary>
    public static void delegateRewardedVideoAd(string rewardType, double amount)
    {
        bRewardedVideoTimeUp = false;
        if (CurrentScreen != ScreenModes.Screen_PurchaseScreen || ShopScreenManager.currentTab != (int)ShopScreenTab.FREETAB) return;
        QEL_Preference.getInstance().SaveTogether(static () =>
        {
            ShopScreenManager.didRewardVideoWatch = 1;
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_rewardvidstatus, ShopScreenManager.didRewardVideoWatch);
            StoreShopVideoTime();
            Wallet.Add(Currency.Coin, VideoRewardCoins);
        });
    }

    // Starts the cooldown of the rewarded video in the shop.
    private static void StoreShopVideoTime()
    {
        dRewardedVideoLastShowIntervelSecShop = currentTimeSecs();
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, (int)dRewardedVideoLastShowIntervelSecShop);
    }

    /// <summary>
    /// Called when a video has been closed. Starts the cooldown, and gives the reward if the player has watched the video to its end. Can be called
    /// twice for one video, first with false and then with true, because some videos report their end after they have closed.
    /// </summary>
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
                ShopScreenManager.didRewardVideoWatch = 0;
                store._Set(QEL_Constants.playerPref_rewardvidstatus, ShopScreenManager.didRewardVideoWatch);
            }
            StoreShopVideoTime();
        }
        store._Set(QEL_Constants.playerPref_RewardedVideoLastShow, (int)dRewardedVideoLastShowIntervelSec);
        dRewardedVideoLastShowTimeIntervelMin = completed ? QEL_Constants.REWARD_VIDEO_TOTAL_TIME : WaitMinutesAfterCancelledVideo;
        store._Set(QEL_Constants.playerPref_rewardedTimeInterVal, (int)dRewardedVideoLastShowTimeIntervelMin);
        if (completed) inst.StartCoroutine(_delegateRewardedVideoAd_CloseBut());
    }

    /// <summary>
    /// Gives the reward for a video during or after a run: revives the hero, or doubles the coins. Has no delay, because a quick tap could close the
    /// screen first.
    /// </summary>
    public static IEnumerator<Wait> _delegateRewardedVideoAd_CloseBut()
    {
        if (CurrentScreen == ScreenModes.Screen_SurviveScreen)
        {
            SaveMeScript.canShowWatchVideoOnce = false;
            UsekeyButEvent(false);
        }
        else if (IsResultShown) DoubleRunCoins();
        yield break;
    }

    // Pays the coins of the run a second time, and starts the animation that counts up to the doubled number.
    private static void DoubleRunCoins()
    {
        bCoinWatchVideoEnable = false;
        QEL_Hero.AddCoinsToWallet(QEL_Constants.nNoOfCollectedCoins);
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
    /// Returns the time until the player can watch another video to revive the hero, such as "02 : 30", or "00:00" if this is possible now.
    /// Also returns "00:00" in the second in which a video has ended.
    /// </summary>
    public static string getRewardedVideoTimeIntervel()
    {
        double secondsSinceLast = StoredTime.GetElapsedTime<double, int>(
            ref dRewardedVideoLastShowIntervelSec, currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow);
        double waitingSeconds = dRewardedVideoLastShowTimeIntervelMin * dRewardedVideoLastShowTimeIntervelSec;
        double secondsLeft = secondsSinceLast > 0 ? waitingSeconds - secondsSinceLast : 0;
        bRewardedVideoTimeUp = secondsLeft <= 0;
        if (bRewardedVideoTimeUp || secondsLeft == dRewardedVideoLastShowTimeIntervelSec) pAds.RequestRewardBasedVideo();
        return RemainingTime.FormatAsMinutes(secondsLeft, " : ");
    }
}
