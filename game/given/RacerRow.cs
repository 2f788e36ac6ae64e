using System.Numerics;

namespace Game;

// The state to which the given members of Racer forward.
internal sealed partial class RacerRow
{
    internal ref bool GivenIsMoving => ref isMoving;
    internal ref float ElapsedSeconds => ref elapsedSeconds;
    internal ref float DurationSeconds => ref durationSeconds;
    internal ref Vector3 Position => ref position;
    internal ref Vector3 StartPosition => ref startPosition;
    internal ref Vector3 TargetPosition => ref targetPosition;
}
