namespace Game;

/// <summary>The abilities of a playable character.</summary>
public sealed class HeroProfile(
    int index, string name, float baseSpeed, float minSpeed, float maxSpeed, float accelerationFactor, float energyLossPerSecond,
    float minEnergyLossPerBottle, float maxEnergyLossPerBottle, float previousSpeedProportion, float damagePower, float stamina)
{
    /// <summary>Reads a profile from a row of the table of characters.</summary>
    internal static HeroProfile Parse(string tableRow)
    {
        var row = new TableRow(tableRow, 12);
        // The parameters have the order of the table's columns.
        return new(
            row.ParseInt(0), row[1], row.ParseFloat(2), row.ParseFloat(3), row.ParseFloat(4), row.ParseFloat(5), row.ParseFloat(6),
            row.ParseFloat(7), row.ParseFloat(8), row.ParseFloat(9), row.ParseFloat(10), row.ParseFloat(11));
    }

    public int Index = index;
    public string Name = name;
    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed, AccelerationFactor = accelerationFactor;
    public float EnergyLossPerSecond = energyLossPerSecond;
    public float MinEnergyLossPerBottle = minEnergyLossPerBottle, MaxEnergyLossPerBottle = maxEnergyLossPerBottle;

    /// <summary>
    /// The energy that a small health item gives to this character without upgrades. It equals the highest energy loss by a bottle, because the table has
    /// one column for both.
    /// </summary>
    internal float HealthItemEnergy => MaxEnergyLossPerBottle;

    public float PreviousSpeedProportion = previousSpeedProportion, DamagePower = damagePower, Stamina = stamina;
}
