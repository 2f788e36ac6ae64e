/*
 * Forwards the test call to ShowOrRequestInterstitial of the adverts.
 */
namespace Game;

public static class GivenDebugAdverts
{
    extension(Adverts adverts)
    {
        // ---- debug/SelfTests.cs

        public void testShowInterstial() => adverts.ShowOrRequestInterstitial();
    }
}
