/*
 * Offers the values of HeroProfile under a second set of names; each property returns a ref into
 * the profile itself, so a write under either name shows under both and nothing is stored here.
 */
namespace Game;

public static class GivenHeroProfile
{
    extension(HeroProfile profile)
    {
        // ---- hero/HeroProfile.cs

        public ref int nIndex => ref profile.Index;
        public ref float SpdAccelerationFactor => ref profile.AccelerationFactor;
        public ref float EnergyDeAccelerationFactorPerSecond => ref profile.EnergyLossPerSecond;
        public ref float EnergyIncreasingMinValue => ref profile.MinEnergyLossPerBottle;
        public ref float EnergyIncreasingMaxVal => ref profile.MaxEnergyLossPerBottle;
        public ref float prevSpdProPortion => ref profile.PreviousSpeedProportion;
        public ref float HeroDamagePower => ref profile.DamagePower;
        public ref float HeroStamina => ref profile.Stamina;
    }
}
