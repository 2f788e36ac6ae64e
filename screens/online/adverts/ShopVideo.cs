namespace Game;

/// <summary>The video in the shop, for which the player gets coins. Stored times are in seconds since June 2017.</summary>
internal sealed class ShopVideo(Online online, Sounds sounds)
{
    public const int MinCooldownMinutes = 5, MaxCooldownMinutes = 43_200, MinCancelledVideoCooldownMinutes = 1, MaxCancelledVideoCooldownMinutes = 60;

    private int cooldownMinutes, cancelledVideoCooldownMinutes; // the waiting times after a video, and after one that the player has closed early
    private double lastVideoTime;
    private bool wasVideoStarted, wasVideoWatched;

    /// <summary>The number of coins that the player gets for the video.</summary>
    public int RewardCoins => online.RemoteSettings.GetRewardCoins("shop_video_coins");

    public bool IsVideoAvailable { get; private set; }

    /// <summary>Whether the player has already received the coins, and has to wait for the next video.</summary>
    public bool IsWaitingAfterReward => !IsVideoAvailable && wasVideoWatched;

    public void LoadSavedState()
    {
        lastVideoTime = SaveData.GetOrAdd(ScreenConstants.LastShopVideoTimeKey, 0);
        wasVideoWatched = SaveData.GetOrAdd(ScreenConstants.ShopVideoWatchedKey, 0) == 1;
    }

    /// <summary>Reads the waiting times from the remote settings.</summary>
    public void LoadRemoteSettings()
    {
        wasVideoWatched = SaveData.Get(ScreenConstants.ShopVideoWatchedKey, 0) == 1;
        cooldownMinutes = online.RemoteSettings.GetNumberInRange("shop_video_interval", MinCooldownMinutes, MaxCooldownMinutes);
        cancelledVideoCooldownMinutes = online.RemoteSettings.GetNumberInRange(
            "shop_video_cancel_interval", MinCancelledVideoCooldownMinutes, MaxCancelledVideoCooldownMinutes);
    }

    public void OnShopClosed() => wasVideoStarted = false;

    /// <summary>Returns the time until the next video is available, such as "59:30", or "00:00".</summary>
    public string FormatTimeUntilNextVideo()
    {
        double secondsSinceVideo = StoredTime.GetElapsedTime<double, int>(
            ref lastVideoTime, CurrentTime.GetSecondsSince2017(), ScreenConstants.LastShopVideoTimeKey);
        double remainingSeconds = (wasVideoWatched ? cooldownMinutes : cancelledVideoCooldownMinutes) * 60 - secondsSinceVideo;
        IsVideoAvailable = remainingSeconds <= 0;
        if (remainingSeconds <= 60) online.Adverts.RequestRewardedVideo(); // a minute in advance
        return RemainingTime.FormatTotalMinutesAndSeconds(remainingSeconds);
    }

    /// <summary>Plays the video. Returns false if the player has to wait.</summary>
    public bool TryPlayVideo()
    {
        if (!IsVideoAvailable || !online.RewardedVideos.CheckVideoLoaded()) return false;
        sounds.PlayClick();
        wasVideoStarted = true;
        IsVideoAvailable = false;
        online.Adverts.ShowRewardedVideo();
        return true;
    }

    /// <summary>Called when the player has watched the video to its end. Pays the coins.</summary>
    public void OnVideoWatched() => SaveData.SaveTogether(() =>
    {
        wasVideoWatched = true;
        SaveData.Set(ScreenConstants.ShopVideoWatchedKey, 1);
        StartCooldown();
        Wallet.Add(Currency.Coin, RewardCoins);
    });

    /// <summary>Called when any video has been closed.</summary>
    public void OnVideoClosed(bool wasWatchedToEnd)
    {
        if (!wasVideoStarted) return;
        if (!wasWatchedToEnd)
        {
            IsVideoAvailable = wasVideoWatched = false;
            SaveData.Set(ScreenConstants.ShopVideoWatchedKey, 0);
        }
        StartCooldown();
    }

    private void StartCooldown()
    {
        lastVideoTime = CurrentTime.GetSecondsSince2017();
        SaveData.Set(ScreenConstants.LastShopVideoTimeKey, (int)lastVideoTime);
    }
}
