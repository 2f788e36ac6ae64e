namespace Game;

// The state to which the given members of Constants forward.
internal sealed partial class PowerUpPlacer
{
    internal ref float CoinIntervalLength => ref coinPowerUpIntervalSeconds;
    internal ref float LastChaseTime => ref lastChasePowerUpTime;
    internal (bool HasAppeared, float LastTime)[] ChaseKinds => chasePowerUpStates;
}
