namespace Game;

/// <summary>The abilities of a playable character.</summary>
public sealed partial class QEL_HeroData(
    int index, string name, float baseSpeed, float minSpeed, float maxSpeed, float spdAcceleration, float energyLossPerSecond,
    float energyIncreasingMin, float energyIncreasingMax, float prevSpdProportion, float damagePower, float stamina)
{
    public int Index = index;
    public string Name = name;
    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed, AccelerationFactor = spdAcceleration;
    public float EnergyLossPerSecond = energyLossPerSecond;
    public float MinEnergyChange = energyIncreasingMin, MaxEnergyChange = energyIncreasingMax;
    public float PreviousSpeedProportion = prevSpdProportion, DamagePower = damagePower, Stamina = stamina;
}
