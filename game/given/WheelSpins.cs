namespace Game;

// The state to which the given members of Hero and GameView forward.
internal sealed partial class WheelSpins
{
    internal ref int nLuckyWheel_SpinCount => ref count;
    internal ref double fLuckyWheel_Spin_AddedTime => ref lastSpinTime;
    internal ref bool bLuckywheelAddingAnimEnabled => ref isFreeSpinAnnounced;
}
