using Engine;

namespace Game;

/// <summary>
/// Shows the coins that the player has earned in a run on its result screen. The player can double them by watching a video. The displayed number then counts
/// up with a sound.
/// </summary>
/// <param name="plain">Shown if no video is offered, with the text <paramref name="count"/>.</param>
/// <param name="offer">The button that offers the video, with the text <paramref name="offeredCount"/>.</param>
internal sealed class RunCoins(SceneObject plain, Text count, SceneObject offer, Text offeredCount)
{
    private const float CountSeconds = 1; // how long the coins count up

    private readonly CachedText<int> coinText = new(), offeredCoinText = new();

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static bool IsVideoOffered => QEL_GameView.bCoinWatchVideoEnable;

    internal void Update()
    {
        int coins = QEL_Constants.nNoOfCollectedCoins;
        plain.IsActive = !IsVideoOffered;
        offer.IsActive = IsVideoOffered;
        offeredCoinText.Show(offeredCount, coins);
        float shownCoins = QEL_GameView.pAnim_NoSpin.easeFunctions(QEL_GameView.fCoinWatchVideoPrevVal, coins, CountSeconds, (int)EASE_ANIMATION_TYPES.Linear);
        coinText.Show(count, (int)shownCoins);
        if (!IsVideoOffered && QEL_GameView.bCoinWatchVideo_Sound && Hero.nSound == 0) updateCountingSound();
    }

    private static void updateCountingSound()
    {
        if (!Hero._AudioSource2.Playing)
            Hero.playEnvironmentSound((int)SoundIdx.Sound_ScoreUp, 0, Hero.player.Position, 1, is3dSound: false, isloop: true, 0, 0);
        else if (QEL_GameView.pAnim_NoSpin.isAnimFinished())
        {
            Hero._AudioSource2.Stop();
            QEL_GameView.bCoinWatchVideo_Sound = false;
        }
    }

    /// <summary>Plays the video that doubles the coins, or says why there is none.</summary>
    internal static void PlayVideo()
    {
        if (!IsVideoOffered) return;
        Hero.post_Analytics_Screen_Button_Datas("CoinMultiplier", "RewardVideo", true);
        if (!Hero.isConnectedInternet()) QEL_GameView.HS_ShowNoInternetAlert();
        else if (QEL_GameView.pAds.bRewardedVideoAdLoaded)
        {
            QEL_GameView.pAds.ShowRewardBasedVideo();
            QEL_GameView.bRewardedVideoTimeUp = false;
        }
        else
        {
            QEL_GameView.pAds.RequestRewardBasedVideo();
            QEL_GameView.Start_Toast(QEL_Constants.NoVideoAvailable);
        }
    }
}
