namespace Game;

/// <summary>After a run, the player can double the collected coins by watching a video.</summary>
internal sealed class CoinDoubling(Online online, PlayerSettings settings, Sounds sounds, Screens screens)
{
    private const float CoinCountAnimationSeconds = 1;

    private readonly Tween coinCountAnimation = new();
    private float coinCountBeforeDoubling;
    private bool playsCountingSound;

    public bool IsOffered { get; private set; }

    public void OnRunScreenShown()
    {
        playsCountingSound = false;
        IsOffered = true;
    }

    public void OnResultScreenShown(RunScore score) => IsOffered &= score.CoinCount > 0;

    public void WithdrawOffer() => IsOffered = false;

    /// <summary>Pays the coins of the run a second time, and starts the animation that counts up to the doubled number.</summary>
    public void DoubleCoins(RunScore score)
    {
        IsOffered = false;
        coinCountBeforeDoubling = score.CoinCount;
        score.PayCoinsAgain();
        coinCountAnimation.Restart();
        playsCountingSound = true;
    }

    /// <summary>Returns the number of coins that the result screen shows. While it counts up, the number is smaller than the real one.</summary>
    public int GetShownCoinCount(RunScore score) => (int)coinCountAnimation.GetValue(coinCountBeforeDoubling, score.CoinCount, CoinCountAnimationSeconds);

    /// <summary>Plays the counting sound until the shown number has reached the real one.</summary>
    public void UpdateCountingSound()
    {
        if (IsOffered || !playsCountingSound || !settings.IsSoundOn) return;
        if (!sounds.IsEnvironmentSoundPlaying) sounds.PlayEnvironmentSound(SoundEffect.ScoreUp);
        else if (coinCountAnimation.HasFinished)
        {
            sounds.StopEnvironmentSound();
            playsCountingSound = false;
        }
    }

    /// <summary>Plays the video that doubles the coins. If it can't be played, tells the player why.</summary>
    public void PlayDoublingVideo()
    {
        if (!IsOffered) return;
        Analytics.ReportButtonPress("CoinMultiplier", "RewardVideo");
        if (screens.CheckOnlineOrShowDialog() && online.RewardedVideos.CheckVideoLoaded()) online.Adverts.ShowRewardedVideo();
    }
}
