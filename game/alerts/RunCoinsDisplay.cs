using Engine;

namespace Game;

/// <summary>Shows on a result screen how many coins the player has earned in the run, and offers a video that doubles them.</summary>
internal sealed class RunCoinsDisplay(SceneObject resultPanel)
{
    private const float CountUpSeconds = 1;

    // The button that offers the video also shows the coins. The counter replaces it if no video is offered.
    private readonly SceneObject coinCounter = resultPanel.GetWidget("CoinCnt"), videoOffer = resultPanel.GetWidget("CoinCntWatchVideo");
    private readonly Text coinCountText = resultPanel.GetWidget<Text>("CoinCnt/CoinText");
    private readonly Text videoOfferText = resultPanel.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    private readonly CachedText<int> cachedCoinText = new(), cachedOfferText = new();

    private static Hero Hero => GameView.Hero;

    private static bool IsVideoOffered => GameView.IsCoinDoublingOffered;

    internal void Update()
    {
        int coins = Hero.RunScore.CoinCount;
        coinCounter.IsActive = !IsVideoOffered;
        videoOffer.IsActive = IsVideoOffered;
        cachedOfferText.ShowIfChanged(videoOfferText, coins);
        float shownCoins = GameView.CoinDoublingAnimation.GetEasedValue(
            GameView.CoinCountBeforeDoubling, coins, CountUpSeconds);
        cachedCoinText.ShowIfChanged(coinCountText, (int)shownCoins);
        if (!IsVideoOffered && GameView.PlaysCoinDoublingSound && Hero.IsSoundOn) UpdateCountingSound();
    }

    private static void UpdateCountingSound()
    {
        if (!Hero.Sounds.IsEnvironmentSoundPlaying) Hero.Sounds.PlayEnvironmentSound(SoundEffect.ScoreUp);
        else if (GameView.CoinDoublingAnimation.HasFinished)
        {
            Hero.Sounds.StopEnvironmentSound();
            GameView.PlaysCoinDoublingSound = false;
        }
    }

    /// <summary>Plays the video that doubles the coins. If it can't be played, tells the player why.</summary>
    internal static void PlayCoinDoublingVideo()
    {
        if (!IsVideoOffered) return;
        Hero.ReportButtonPress("CoinMultiplier", "RewardVideo");
        if (!GameView.CheckOnline() || !GameView.CheckVideoLoaded()) return;
        GameView.Adverts.ShowRewardedVideo();
        GameView.IsVideoCooldownOver = false;
    }
}
