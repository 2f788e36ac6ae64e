using Engine;
using Wire;

namespace Game;

// Rewarded videos, and advert pictures between the screens. Points in time are seconds since June 2017.
public sealed partial class QEL_GameView
{
    private const double SecondsWithoutAdverts = 300; // after the first launch
    private const int MinutesAfterCancelledVideo = 1; // until the next video

#nullable disable annotations
    public static QEL_AdManager pAds;
#nullable restore annotations

    public string iosAppID = "", andAppID = "", sIOSInterID = "", sAndInterID = "", sIOSRewardID = "", sAndRewardID = "";
    public static double dRewardedVideoLastShowTimeIntervelMin, dRewardedVideoLastShowTimeIntervelSec = 60, dRewardedVideoLastShowIntervelSec;
    public static double dRewardedVideoLastShowIntervelSecShop;
    public static bool bCoinWatchVideoEnable, bCoinWatchVideo_Sound, bRewardedVideoTimeUp, bSuriviveRewardedVideoAvailable;
    public static float fCoinWatchVideoPrevVal;

    private static void ReadVideoTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME =
            store.GetOrAdd(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrAdd(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
    }

    private void CreateAdManager()
    {
        pAds = new(iosAppID, andAppID, ServerPaths.Adverts, 0);
        pAds.initInterAdIDs(sIOSInterID, sAndInterID);
        pAds.initRewardAdIDs(sIOSRewardID, sAndRewardID);
        pAds.setRewardedVideoAdDelegate(delegateRewardedVideoAd, delegateRewardedVideoAd_CloseBut);
        pAds.delegateAdView = delegateAdView;
    }

    // ---- Advert pictures between the screens

    /// <summary>Whether adverts may be shown. In the first five minutes after the first launch they may not.</summary>
    public static bool CanIgnoreAdOnFirstInstall()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1) == 1) return true;

        float now = currentTimeSecs(), firstLaunchTime = store._Get(QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime, now);
        if (StoredTime.GetElapsed(ref firstLaunchTime, now, QEL_Constants.playerPref_AdsIgonreFirstInstall_StrtTime) < SecondsWithoutAdverts) return false;
        store._Set(QEL_Constants.playerPref_AdsIgonreFirstInstall, 1);
        return true;
    }

    /// <summary>Shows an advert if the result of a race is still on the screen. Called a moment after the end of the race.</summary>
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

    // Only these sounds are resumed after an advert. Sounds that were already paused before it remain paused.
    private static List<SoundSource> soundsPausedForAdvert = [];

    // ---- Rewards for videos

    /// <summary>The reward in coins for a video in the shop.</summary>
    internal static int VideoRewardCoins => GetRemoteNumber(
        "shop_video_coins", QEL_Constants.RemoteConfig_shop_video_coins_min, QEL_Constants.RemoteConfig_shop_video_coins_max);

    /// <summary>Pays the coins for a video that the player has started in the shop.</summary>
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

    // Stores the present time as that of the last video in the shop. The waiting time until the next one begins now.
    private static void StoreShopVideoTime()
    {
        dRewardedVideoLastShowIntervelSecShop = currentTimeSecs();
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, (int)dRewardedVideoLastShowIntervelSecShop);
    }

    /// <summary>
    /// Starts the waiting time until the next video, and gives the reward if the player has watched this one to its end. Called when a video has
    /// been closed. For one video, it can be called first with false and then again with true, because the reward can be reported late.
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
        dRewardedVideoLastShowTimeIntervelMin = completed ? QEL_Constants.REWARD_VIDEO_TOTAL_TIME : MinutesAfterCancelledVideo;
        store._Set(QEL_Constants.playerPref_rewardedTimeInterVal, (int)dRewardedVideoLastShowTimeIntervelMin);
        if (completed) inst.StartCoroutine(_delegateRewardedVideoAd_CloseBut());
    }

    /// <summary>
    /// Gives the reward for a video: revives the hero, or doubles the coins of the run. This happens in the same frame in which the
    /// video ends. Otherwise a quick tap could start another video or leave the screen before the player has got his reward.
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

    // Pays the coins of the run a second time.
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
    /// Returns the time until the player can watch another video to revive the hero, such as "02 : 30", or "00:00" if he can do so now.
    /// In the second in which a video has ended, the result is "00:00" too.
    /// </summary>
    public static string getRewardedVideoTimeIntervel()
    {
        double secondsSinceLast = StoredTime.GetElapsed<double, int>(
            ref dRewardedVideoLastShowIntervelSec, currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow);
        double waitingSeconds = dRewardedVideoLastShowTimeIntervelMin * dRewardedVideoLastShowTimeIntervelSec;
        double secondsLeft = secondsSinceLast > 0 ? waitingSeconds - secondsSinceLast : 0;
        bRewardedVideoTimeUp = secondsLeft <= 0;
        if ((bRewardedVideoTimeUp || secondsLeft == dRewardedVideoLastShowTimeIntervelSec) && !pAds.bRewardedVideoAdLoaded) pAds.RequestRewardBasedVideo();
        return RemainingTime.FormatAsMinutes(secondsLeft, " : ");
    }
}
