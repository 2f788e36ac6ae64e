namespace Game;

// The state to which the given members of Constants forward.
internal sealed partial class PowerUpPlacer
{
    internal ref float CoinIntervalLength => ref coinIntervalSeconds;
    internal ref float LastChaseTime => ref lastChaseTime;
    internal (bool HasAppeared, float LastTime)[] ChaseKinds => chaseKinds;
}
