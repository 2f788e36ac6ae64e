namespace Game;

/// <summary>The abilities of a robber, and the spawn probabilities of street objects while the hero chases him.</summary>
public sealed class RobberProfile(
    int index, string name, int intelligencePercent, float baseSpeed, float minSpeed, float maxSpeed, float accelerationFactor,
    float energyLossPerSecond, float minEnergyLossPerHit, float maxEnergyLossPerHit, float energyGainOutOfSight, float previousSpeedProportion,
    float leadDistance, float chaseSeconds,
    int siteStreetPercent, string sitePercentages, int obstacleChancePercent, float throwableWeightFactor, int vehicleChancePercent,
    int attackerChancePercent, int powerUpChancePercent, int helpfulPowerUpWeightFactor, int harmfulPowerUpWeightFactor,
    string healthItemPercentages)
{
    /// <summary>Reads a profile from a row of the table of robbers.</summary>
    internal static RobberProfile Parse(string tableRow)
    {
        var row = new TableRow(tableRow, 23);
        // The parameters have the order of the table's columns.
        return new(
            row.ParseInt(0), row[1], row.ParseInt(2), row.ParseFloat(3), row.ParseFloat(4), row.ParseFloat(5), row.ParseFloat(6),
            row.ParseFloat(7), row.ParseFloat(8), row.ParseFloat(9), row.ParseFloat(10), row.ParseFloat(11), row.ParseFloat(12), row.ParseFloat(13),
            row.ParseInt(14), row[15], row.ParseInt(16), row.ParseFloat(17), row.ParseInt(18), row.ParseInt(19), row.ParseInt(20), row.ParseInt(21),
            row.ParseInt(22), "0-0-0-0-0");
    }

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

    public int BuildingSiteStreetPercent = siteStreetPercent;
    public string BuildingSitePercentages = sitePercentages, HealthItemPercentages = healthItemPercentages;
    public int ObstacleChancePercent = obstacleChancePercent;
    public int VehicleChancePercent = vehicleChancePercent; // without effect, like Mission.VehiclePercent
    public int AttackerChancePercent = attackerChancePercent, PowerUpChancePercent = powerUpChancePercent;
    public float ThrowableWeightFactor = throwableWeightFactor;
    public int HelpfulPowerUpWeightFactor = helpfulPowerUpWeightFactor, HarmfulPowerUpWeightFactor = harmfulPowerUpWeightFactor;
}
