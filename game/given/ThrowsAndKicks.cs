/*
 * Opens the state of throws, kicks and moving objects to other classes. The `ref` members hand out
 * the fields themselves, so a caller's write takes effect without a setter, while the movements
 * can only be read. Methods such as `kickObjects` pass straight on to the method that does the
 * work.
 */
using System.Numerics;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class Throws
{
    internal ObjectMovement ThrownObject => thrownObject;
    internal ObjectMovement KnockedAsideObject => knockedAsideObject;
    internal ref int ObjectIndex => ref heldOrThrownObjectIndex;
    internal ref Vector3 PickUpPosition => ref pickUpPosition;
    internal ref bool bPickObjSelected => ref isPickingUp;
    internal ref bool bThrwObjPicked => ref isHoldingObject;
    internal ref double dPickobjSelectdTime => ref pickUpStartTime;
    /// <summary>
    /// Null if the index lies outside the scene objects, so check it before use.
    /// </summary>
    internal ThrowableObject? pThrow => hero.ShownObstacles.SceneObjects.ElementAtOrDefault(heldOrThrownObjectIndex)?.Get<ThrowableObject>();
    internal void Throw_pickedObjects() => ThrowHeldObject();
}

internal sealed partial class Kicks
{
    internal ObjectMovement KickedBall => kickedBall;
    internal ObjectMovement KnockedAsideBall => knockedAsideBall;
    internal ref int BallIndex => ref ballIndex;
    internal ref bool bKickWithinAnimRange => ref isBallInReach;
    internal ref bool bKickAnimCanEnable => ref isKickRequested;
    internal ref bool bKickobjCanMove => ref canKnockBallAside;
    internal void kickObjects() => KickBallAhead();
}

internal sealed partial class ObjectMovement
{
    internal ref bool IsMovingNow => ref isMoving;
    internal ref double StartTime => ref startTime;
    /// <summary>
    /// Static, unlike the two members above: a new duration applies to the movements of thrown
    /// objects and kicked balls alike.
    /// </summary>
    internal static ref float Duration => ref movementSeconds;
}
