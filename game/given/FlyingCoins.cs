using Engine;

namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class FlyingCoins
{
    internal ref List<CoinFlight> Flights => ref flights;
    internal ref List<SceneObject> FlyingObjects => ref flyingObjects;
    internal void GameOverScreen_CoinAnimation(float speed) => MoveCoins(speed);
}
