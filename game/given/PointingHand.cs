namespace Game;

public partial class PointingHand
{
    // ---- screens/home/PointingHand.cs

    public static ref bool bCanCheckHandAnimEvent => ref HandlesNextEvent;
    public void HandTapEnableOnScreen() => OnHandShown();
}
