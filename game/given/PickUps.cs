/*
 * Opens private state of pickups, contacts, flying coins, the magnet and flying icons to other
 * classes. The ref properties share storage with their owners, so a write takes effect without a
 * further call.
 */
using System.Numerics;
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class PickUps
{
    internal ref int nCoinSoundIdx => ref coinSoundIndex;
}

internal sealed partial class Contacts
{
    internal ref Vector3 lastCollidedCoinPosition => ref lastPickupPosition;
    internal ref Vector3 lastCollidedEnergyItemPos => ref lastBottlePosition;
    /// <summary>
    /// Refers to the time of the last passed porter box, not to a time for the two positions above.
    /// </summary>
    internal ref float lastCollidedTime => ref lastPassedPorterBoxTime;
}

internal sealed partial class FlyingCoins
{
    internal ref List<CoinFlight> Flights => ref flights;
    internal ref List<SceneObject> FlyingObjects => ref flyingObjects;
    internal void GameOverScreen_CoinAnimation(float speed) => MoveCoins(speed);
}

internal sealed partial class Magnet
{
    /// <summary>
    /// May be null, so check it before use.
    /// </summary>
    internal ref SceneObject? SceneObject => ref magnetObject;
}

internal sealed partial class IconFlights
{
    internal ref List<IconFlight> Flights => ref flights;
}
