namespace Game;

// The state to which the given members of Constants and Hero forward.
internal sealed partial class SpawnChances
{
    internal ref int Obstacle => ref obstaclePercent;
    internal ref int Attacker => ref attackerPercent;
    internal ref int PowerUp => ref powerUpPercent;
    internal ref int Coin => ref coinPercent;
    internal ref int Item => ref itemPercent;
    internal ref int SiteStreet => ref siteStreetPercent;
    internal ref int[] SitePercents => ref sitePercents;
    internal ref float ThrowableWeightFactor => ref throwableWeightFactor;
    internal ref int HelpfulPowerUpFactor => ref helpfulPowerUpFactor;
    internal ref int HarmfulPowerUpFactor => ref harmfulPowerUpFactor;
    internal ref float ItemGap => ref minItemGap;
    internal ref float RandomGap => ref maxRandomGap;
    internal ref double LastObstacleIncreaseTime => ref lastObstacleIncreaseTime;
}
