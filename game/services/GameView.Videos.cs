using Engine;
using Wire;

namespace Game;

// Adverts between the screens, and rewards for videos. Stored times are in seconds since June 2017.
public sealed partial class GameView
{
    private const double FirstSecondsWithoutAdverts = 300; // counted from the first launch
    private const int WaitMinutesAfterCancelledVideo = 1; // a shorter waiting time until the next video, because the player got no reward

#nullable disable annotations
    internal static Adverts Adverts;
#nullable restore annotations

    public string InterstitialAdUnitId = "", RewardedVideoAdUnitId = "";
    internal static int VideoWaitMinutes = 3; // the minimum time between two rewarded videos
    internal static double VideoCooldownMinutes, LastVideoTime;
    internal static double LastShopVideoTime;
    internal static bool IsCoinDoublingOffered, PlaysCoinDoublingSound, IsVideoCooldownOver, IsReviveVideoAvailable;
    internal static float CoinCountBeforeDoubling;

    private static void LoadLastVideoTimes()
    {
        SaveData store = SaveData.GetInstance();
        VideoCooldownMinutes = VideoWaitMinutes = store.GetOrAdd(Constants.VideoWaitKey, VideoWaitMinutes);
        LastVideoTime = store.GetOrAdd(Constants.LastVideoTimeKey, 0);
        LastShopVideoTime = store.GetOrAdd(Constants.LastShopVideoTimeKey, 0);
    }

    private void CreateAdManager()
    {
        Adverts = new(ServerPaths.AdvertSettings);
        Adverts.InitializeInterstitials(InterstitialAdUnitId);
        Adverts.InitializeRewardedVideos(RewardedVideoAdUnitId);
        Adverts.RewardEarned = OnVideoWatched;
        Adverts.RewardedVideoClosed = OnVideoClosed;
        Adverts.AdvertVisibilityChanged = OnAdvertVisibilityChanged;
    }

    // ---- Advert pictures between the screens

    /// <summary>Returns whether adverts may be shown. False in the first five minutes after the first launch.</summary>
    internal static bool CheckAdvertsAllowed()
    {
        SaveData store = SaveData.GetInstance();
        if (store.Get(Constants.AdvertsAllowedKey, 1) == 1) return true;

        float now = GetCurrentSeconds(), firstLaunchTime = store.Get(Constants.FirstLaunchTimeKey, now);
        if (StoredTime.GetElapsedTime(ref firstLaunchTime, now, Constants.FirstLaunchTimeKey) < FirstSecondsWithoutAdverts) return false;
        store.Set(Constants.AdvertsAllowedKey, 1);
        return true;
    }

    /// <summary>Shows an advert a moment after the end of a race. Does nothing if the player has already left the result screen.</summary>
    private void ShowRaceAdvert()
    {
        if (IsRaceResultShown) Adverts.ShowInterstitial(isAtStartUp: false);
    }

    /// <summary>Pauses all sounds when an advert opens, and resumes them when it has been closed.</summary>
    private static void OnAdvertVisibilityChanged(bool shown)
    {
        IsVideoCooldownOver = false;
        Instance.StartCoroutine(PauseOrResumeSounds(shown));
    }

    private static IEnumerator<Wait> PauseOrResumeSounds(bool shown)
    {
        yield return Wait.Seconds(0);
        if (shown) Hero.Sounds.PauseForAdvert();
        else Hero.Sounds.ResumeAfterAdvert();
    }

    // ---- Rewards for videos

    /// <summary>Returns whether a rewarded video is loaded. Otherwise requests one, and tells the player that there is none yet.</summary>
    internal static bool CheckVideoLoaded()
    {
        if (Adverts.IsRewardedVideoLoaded) return true;
        Adverts.RequestRewardedVideo();
        ShowTextToast(Constants.NoVideoAvailable);
        return false;
    }

    /// <summary>The number of coins that the player gets for watching a video in the shop.</summary>
    internal static int VideoRewardCoins => GetRemoteRewardCoins("shop_video_coins");

    /// <summary>
    /// Called when the player has watched a video to its end. Pays the coins for a video in the shop. Other rewards are given when the video closes.
    /// </summary>
    private static void OnVideoWatched()
    {
        IsVideoCooldownOver = false;
        if (CurrentScreen != GameScreen.Shop || ShopScreen.CurrentTab != ShopTab.FreeRewards) return;
        SaveData.GetInstance().SaveTogether(static () =>
        {
            ShopScreen.WasVideoWatched = true;
            SaveData.GetInstance().Set(Constants.ShopVideoWatchedKey, 1);
            StoreShopVideoTime();
            Wallet.Add(Currency.Coin, VideoRewardCoins);
        });
    }

    // Starts the cooldown of the rewarded video in the shop.
    private static void StoreShopVideoTime()
    {
        LastShopVideoTime = GetCurrentSeconds();
        SaveData.GetInstance().Set(Constants.LastShopVideoTimeKey, (int)LastShopVideoTime);
    }

    /// <summary>
    /// Called when a video has been closed. Starts the cooldown, and gives the reward if the player has watched the video to its end. Can be called
    /// twice for one video, first with false and then with true, because some videos report their end after they have closed.
    /// </summary>
    private static void OnVideoClosed(bool completed)
    {
        SaveData store = SaveData.GetInstance();
        IsVideoCooldownOver = false;
        LastVideoTime = GetCurrentSeconds();
        if (ShopScreen.WasVideoStartedInShop)
        {
            if (!completed)
            {
                ShopScreen.IsVideoAvailable = false;
                ShopScreen.WasVideoWatched = false;
                store.Set(Constants.ShopVideoWatchedKey, 0);
            }
            StoreShopVideoTime();
        }
        store.Set(Constants.LastVideoTimeKey, (int)LastVideoTime);
        VideoCooldownMinutes = completed ? VideoWaitMinutes : WaitMinutesAfterCancelledVideo;
        store.Set(Constants.VideoWaitKey, (int)VideoCooldownMinutes);
        if (completed) Instance.StartCoroutine(GiveVideoReward());
    }

    /// <summary>
    /// Gives the reward for a video during or after a run: revives the hero, or doubles the coins. Has no delay, because a quick tap could close the
    /// screen first.
    /// </summary>
    private static IEnumerator<Wait> GiveVideoReward()
    {
        if (CurrentScreen == GameScreen.Revive)
        {
            ReviveOfferDialog.CanReviveWithVideo = false;
            StartRevive(false);
        }
        else if (IsResultShown) DoubleRunCoins();
        yield break;
    }

    // Pays the coins of the run a second time, and starts the animation that counts up to the doubled number.
    private static void DoubleRunCoins()
    {
        IsCoinDoublingOffered = false;
        CoinCountBeforeDoubling = Hero.RunScore.CoinCount;
        Hero.RunScore.PayCoinsAgain();
        CoinDoublingAnimation.Restart();
        PlaysCoinDoublingSound = true;
    }

    // ---- Waiting time until the next video

    internal static void SetVideoCooldownMinutes(int minutes)
    {
        VideoCooldownMinutes = VideoWaitMinutes = minutes;
        SaveData.GetInstance().Set(Constants.VideoWaitKey, minutes);
    }

    /// <summary>
    /// Returns the time until the player can watch another video to revive the hero, such as "02 : 30", or "00:00" if this is possible now.
    /// Also returns "00:00" in the second in which a video has ended.
    /// </summary>
    internal static string GetTimeUntilVideo()
    {
        double secondsSinceLast = StoredTime.GetElapsedTime<double, int>(
            ref LastVideoTime, GetCurrentSeconds(), Constants.LastVideoTimeKey);
        double waitingSeconds = VideoCooldownMinutes * 60;
        double secondsLeft = secondsSinceLast > 0 ? waitingSeconds - secondsSinceLast : 0;
        IsVideoCooldownOver = secondsLeft <= 0;
        if (IsVideoCooldownOver || secondsLeft == 60) Adverts.RequestRewardedVideo(); // a minute in advance
        return RemainingTime.FormatAsMinutes(secondsLeft, " : ");
    }
}
