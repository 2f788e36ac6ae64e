using Engine;

namespace Game;

/// <summary>Shows on a result screen how many coins the player has earned in the run, and offers a video that doubles them.</summary>
internal sealed class RunCoinsDisplay(SceneObject resultPanel)
{
    // The button that offers the video also shows the coins. The counter replaces it if no video is offered.
    private readonly SceneObject coinCounter = resultPanel.GetWidget("CoinCnt"), videoOffer = resultPanel.GetWidget("CoinCntWatchVideo");
    private readonly Text coinCountText = resultPanel.GetWidget<Text>("CoinCnt/CoinText");
    private readonly Text videoOfferText = resultPanel.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
    private readonly CachedText<int> cachedCoinText = new(), cachedOfferText = new();

    private static Run Run => PelloranGame.Current.Run;
    private static Online Online => PelloranGame.Current.Online;

    internal void Update()
    {
        bool isVideoOffered = Online.CoinDoubling.IsOffered;
        coinCounter.IsActive = !isVideoOffered;
        videoOffer.IsActive = isVideoOffered;
        cachedOfferText.ShowIfChanged(videoOfferText, Run.Score.CoinCount);
        cachedCoinText.ShowIfChanged(coinCountText, Online.CoinDoubling.GetShownCoinCount(Run.Score));
        Online.CoinDoubling.UpdateCountingSound();
    }
}
