/*
 * Forwards the hand's event flag to HomeScreen and its animation callback to OnHandShown.
 */
namespace Game;

public partial class PointingHand
{
    // ---- screens/home/PointingHand.cs, PointingHands.cs

    public static ref bool bCanCheckHandAnimEvent => ref HomeScreen.bCanCheckHandAnimEvent;
    public void HandTapEnableOnScreen() => OnHandShown();
}
