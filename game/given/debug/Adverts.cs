namespace Game;

public partial class Adverts
{
    // ---- debug/SelfTests.cs

    public void testShowInterstial() => ShowOrRequestInterstitial();
}
