namespace Game;

public partial class QEL_AdManager
{
    // ---- debug/SelfTests.cs

    public void testShowInterstial() => ShowOrRequestInterstitial();
}
