/*
 * Forwards the animation flag to HomeScreen by reference and the tap event to the hand's
 * OnHandShown.
 */
namespace Game;

public static class GivenPointingHand
{
    extension(PointingHand hand)
    {
        // ---- screens/home/PointingHand.cs, PointingHands.cs

        public static ref bool bCanCheckHandAnimEvent => ref HomeScreen.bCanCheckHandAnimEvent;
        public void HandTapEnableOnScreen() => hand.OnHandShown();
    }
}
