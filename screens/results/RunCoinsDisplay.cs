using Engine;

namespace Game;

/// <summary>Shows on a result screen how many coins the player has earned in the run, and offers a video that doubles them.</summary>
internal sealed class RunCoinsDisplay(SceneObject resultPanel, CoinDoubling coinDoubling)
{
    // The button that offers the video also shows the coins. The counter replaces it if no video is offered.
    private readonly SceneObject coinCounter = resultPanel.GetWidget("CoinCnt"), videoOffer = resultPanel.GetWidget("CoinCntWatchVideo");
    private readonly Text coinCountText = resultPanel.GetWidget<Text>("CoinCnt/CoinText");
    private readonly Text videoOfferText = resultPanel.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    private readonly CachedText<int> cachedCoinCountText = new(), cachedVideoOfferText = new();

    internal void Update(RunScore score)
    {
        bool isVideoOffered = coinDoubling.IsOffered;
        coinCounter.IsActive = !isVideoOffered;
        videoOffer.IsActive = isVideoOffered;
        cachedVideoOfferText.ShowIfChanged(videoOfferText, score.CoinCount);
        cachedCoinCountText.ShowIfChanged(coinCountText, coinDoubling.GetShownCoinCount(score));
        coinDoubling.UpdateCountingSound();
    }
}
