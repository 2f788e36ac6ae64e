/*
 * Opens the state of picking up and throwing to other classes by reference, so that a write
 * through `ObjectIndex` changes the very field behind it.
 */
using System.Numerics;

namespace Game;

// The state to which the given members of other classes forward.
internal sealed partial class Throws
{
    internal ObjectMovement ThrownObject => thrownObject;
    internal ObjectMovement KnockedObject => knockedObject;
    internal ref int ObjectIndex => ref heldOrThrownObjectIndex;
    internal ref Vector3 PickUpPosition => ref pickUpPosition;
    internal ref bool bPickObjSelected => ref isPickingUp;
    internal ref bool bThrwObjPicked => ref isHoldingObject;
    internal ref double dPickobjSelectdTime => ref pickUpStartTime;
    /// <summary>
    /// Looked up again at each access; an index outside the scene objects, even a negative one,
    /// gives null.
    /// </summary>
    internal ThrowableObject? pThrow => hero.ShownObstacles.SceneObjects.ElementAtOrDefault(heldOrThrownObjectIndex)?.Get<ThrowableObject>();
    internal void Throw_pickedObjects() => ThrowHeldObject();
}
