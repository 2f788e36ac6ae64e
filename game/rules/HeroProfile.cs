namespace Game;

/// <summary>The abilities of a playable character.</summary>
public sealed partial class HeroProfile(
    int index, string name, float baseSpeed, float minSpeed, float maxSpeed, float accelerationFactor, float energyLossPerSecond,
    float minEnergyChange, float maxEnergyChange, float previousSpeedProportion, float damagePower, float stamina)
{
    public int Index = index;
    public string Name = name;
    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed, AccelerationFactor = accelerationFactor;
    public float EnergyLossPerSecond = energyLossPerSecond;
    public float MinEnergyChange = minEnergyChange, MaxEnergyChange = maxEnergyChange;
    public float PreviousSpeedProportion = previousSpeedProportion, DamagePower = damagePower, Stamina = stamina;
}
