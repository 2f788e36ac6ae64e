namespace Game;

/// <summary>The rewards for watching videos, and the waiting time between two videos. Stored times are in seconds since June 2017.</summary>
internal sealed class RewardedVideos(Online online, Screens screens, CurrentRace currentRace)
{
    private const int CancelledVideoCooldownMinutes = 1; // a shorter waiting time until the next video, because the player got no reward

    private int normalCooldownMinutes = 3; // the minimum time between two videos
    private double currentCooldownMinutes; // the waiting time after the last video
    private double lastVideoTime;

    /// <summary>Whether the waiting time was over when the game last asked for it.</summary>
    private bool isCooldownOver;

    /// <summary>Whether a video was loaded when the game last offered to revive the hero.</summary>
    private bool isReviveVideoLoaded = true;

    public void LoadSavedState()
    {
        currentCooldownMinutes = normalCooldownMinutes = SaveData.GetOrAdd(ScreenConstants.RewardedVideoCooldownMinutesKey, normalCooldownMinutes);
        lastVideoTime = SaveData.GetOrAdd(ScreenConstants.LastRewardedVideoTimeKey, 0);
    }

    /// <summary>Returns whether a video is loaded. Otherwise requests one, and tells the player that there is none yet.</summary>
    public bool CheckVideoLoaded()
    {
        if (online.Adverts.IsRewardedVideoLoaded) return true;
        online.Adverts.RequestRewardedVideo();
        screens.Toast.ShowText(ScreenTexts.NoVideoAvailable);
        return false;
    }

    // ---- Rewards

    /// <summary>
    /// Called when the player has watched a video to its end. Pays the reward of the shop. All other rewards are given when the video closes.
    /// </summary>
    public void OnVideoWatched()
    {
        if (screens.CurrentScreen == GameScreen.Shop && screens.ShopScreen.CurrentTab == ShopTab.FreeRewards) online.ShopVideo.OnVideoWatched();
    }

    /// <summary>
    /// Called when a video has been closed. Starts the cooldown, and gives the reward if the player has watched the video to its end. Can be called
    /// twice for one video, first with false and then with true, because some videos report their end after they have closed.
    /// </summary>
    public void OnVideoClosed(bool wasWatchedToEnd, Run run)
    {
        isCooldownOver = false;
        lastVideoTime = CurrentTime.GetSecondsSince2017();
        online.ShopVideo.OnVideoClosed(wasWatchedToEnd);
        SaveData.Set(ScreenConstants.LastRewardedVideoTimeKey, (int)lastVideoTime);
        currentCooldownMinutes = wasWatchedToEnd ? normalCooldownMinutes : CancelledVideoCooldownMinutes;
        SaveData.Set(ScreenConstants.RewardedVideoCooldownMinutesKey, (int)currentCooldownMinutes);
        if (wasWatchedToEnd) ReviveOrDoubleCoins(run);
    }

    // Revives the hero or doubles the coins. Has no delay, because a quick tap could close the screen first.
    private void ReviveOrDoubleCoins(Run run)
    {
        if (screens.CurrentScreen == GameScreen.Revive) run.Revive.BeginRevive(paysWithKeys: false);
        else if (screens.CurrentScreenProperties.ShowsRunResult) online.CoinDoubling.DoubleCoins(run.Score);
    }

    // ---- Waiting time until the next video

    public void SetCooldownMinutes(int minutes)
    {
        currentCooldownMinutes = normalCooldownMinutes = minutes;
        SaveData.Set(ScreenConstants.RewardedVideoCooldownMinutesKey, minutes);
    }

    /// <summary>Called when the game offers to revive the hero.</summary>
    public void OnReviveOffered() => isReviveVideoLoaded = !currentRace.IsInRace && online.Adverts.IsRewardedVideoLoaded;

    /// <summary>Returns whether the player can watch a video to revive the hero. Loads one in advance.</summary>
    public bool CanReviveWithVideo() => isReviveVideoLoaded && FormatTimeUntilNextVideo() == "00:00";

    /// <summary>
    /// Returns the time until the player can watch another video to revive the hero, such as "02 : 30", or "00:00" if this is possible now.
    /// Also returns "00:00" in the second in which a video has ended.
    /// </summary>
    public string FormatTimeUntilNextVideo()
    {
        double secondsSinceLast = StoredTime.GetElapsedTime<double, int>(
            ref lastVideoTime, CurrentTime.GetSecondsSince2017(), ScreenConstants.LastRewardedVideoTimeKey);
        double secondsLeft = secondsSinceLast > 0 ? currentCooldownMinutes * 60 - secondsSinceLast : 0;
        isCooldownOver = secondsLeft <= 0;
        if (isCooldownOver || secondsLeft == 60) online.Adverts.RequestRewardedVideo(); // a minute in advance
        return RemainingTime.FormatTotalMinutesAndSeconds(secondsLeft, " : ");
    }
}
