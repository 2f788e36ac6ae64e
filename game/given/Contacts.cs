using System.Numerics;

namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class Contacts
{
    internal ref Vector3 lastCollidedCoinPosition => ref lastPickupPosition;
    internal ref Vector3 lastCollidedEnergyItemPos => ref lastBottlePosition;
    internal ref float lastCollidedTime => ref lastPassedPorterBoxTime;
}
