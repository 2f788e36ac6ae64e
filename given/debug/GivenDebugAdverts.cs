namespace Game;

public static class GivenDebugAdverts
{
    extension(Adverts adverts)
    {
        /// <summary>Shows an advert, or requests one if none is ready.</summary>
        public void testShowInterstial()
        {
            bool isReady = adverts.IsInterstitialReady();
            Engine.Log.Info(isReady ? "Interstitial available showing" : "Interstitial not available requesting");
            if (isReady) adverts.interstitial!.Show();
            else adverts.RequestInterstitial();
        }
    }
}
