namespace Game;

// The state to which the given members of Hero and HeroAnimationControl forward.
internal sealed partial class ObjectMovement
{
    internal ref bool IsMovingNow => ref isMoving;
    internal ref double StartTime => ref startTime;
    internal static ref float Duration => ref movementSeconds;
}
