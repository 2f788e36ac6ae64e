namespace Game;

/// <summary>The abilities of a robber, and the spawn probabilities of street objects while the hero chases him.</summary>
public sealed partial class RobberProfile(
    int index, string name, int intelligencePercent, float baseSpeed, float minSpeed, float maxSpeed, float accelerationFactor, float energyLossPerSecond,
    float minEnergyLossPerHit, float maxEnergyLossPerHit, float energyGainOutOfSight, float previousSpeedProportion, float leadDistance, float chaseSeconds,
    int siteStreetPercent, string sitePercentages, int obstaclePercent, float throwableWeightFactor, int vehiclePercent, int attackerPercent,
    int powerUpPercent, int helpfulPowerUpFactor, int harmfulPowerUpFactor, string healthItemPercentages)
{
    public int Index = index;
    public string Name = name;
    public int IntelligencePercent = intelligencePercent;

    // ---- Speed and energy

    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed;
    public float AccelerationFactor = accelerationFactor, PreviousSpeedProportion = previousSpeedProportion;
    public float EnergyLossPerSecond = energyLossPerSecond, EnergyGainOutOfSight = energyGainOutOfSight;
    public float MinEnergyLossPerHit = minEnergyLossPerHit, MaxEnergyLossPerHit = maxEnergyLossPerHit;
    public float LeadDistance = leadDistance, ChaseSeconds = chaseSeconds;

    // ---- What appears on the streets

    public int SiteStreetPercent = siteStreetPercent;
    public string SitePercentages = sitePercentages, HealthItemPercentages = healthItemPercentages;
    public int ObstaclePercent = obstaclePercent, VehiclePercent = vehiclePercent, AttackerPercent = attackerPercent, PowerUpPercent = powerUpPercent;
    public float ThrowableWeightFactor = throwableWeightFactor;
    public int HelpfulPowerUpFactor = helpfulPowerUpFactor, HarmfulPowerUpFactor = harmfulPowerUpFactor;
}
