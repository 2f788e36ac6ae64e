namespace Game;

/// <summary>The abilities of a playable character.</summary>
public sealed class QEL_HeroData(
    int index, string name, float baseSpeed, float minSpeed, float maxSpeed, float spdAcceleration, float energyLossPerSecond,
    float energyIncreasingMin, float energyIncreasingMax, float prevSpdProportion, float damagePower, float stamina)
{
    public int nIndex = index;
    public string Name = name;
    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed, SpdAccelerationFactor = spdAcceleration;
    public float EnergyDeAccelerationFactorPerSecond = energyLossPerSecond;
    public float EnergyIncreasingMinValue = energyIncreasingMin, EnergyIncreasingMaxVal = energyIncreasingMax;
    public float prevSpdProPortion = prevSpdProportion, HeroDamagePower = damagePower, HeroStamina = stamina;
}
