/*
 * Gives the profile's values further names as refs, so reading or assigning one acts on the value
 * itself. Each target must stay a field or a ref-returning member, because an ordinary property
 * cannot be returned by ref.
 */
namespace Game;

public partial class HeroProfile
{
    // ---- rules/HeroProfile.cs

    public ref int nIndex => ref Index;
    public ref float SpdAccelerationFactor => ref AccelerationFactor;
    public ref float EnergyDeAccelerationFactorPerSecond => ref EnergyLossPerSecond;
    public ref float EnergyIncreasingMinValue => ref MinEnergyChange;
    public ref float EnergyIncreasingMaxVal => ref MaxEnergyChange;
    public ref float prevSpdProPortion => ref PreviousSpeedProportion;
    public ref float HeroDamagePower => ref DamagePower;
    public ref float HeroStamina => ref Stamina;
}
