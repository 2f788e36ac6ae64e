/*
 * Gives HandlesNextEvent and OnHandShown a second name each, without own logic.
 */
namespace Game;

public partial class HandTapAnimEvent
{
    // ---- screens/home/HandTapAnimEvent.cs

    public static ref bool bCanCheckHandAnimEvent => ref HandlesNextEvent;
    public void HandTapEnableOnScreen() => OnHandShown();
}
