/*
 * Gives the values of RobberProfile a second set of names. Each member returns a reference into
 * the profile, so reading, assigning and passing by ref act on the profile itself and nothing has
 * to be written back. No value is converted or checked, so units and formats are the same under
 * both names.
 */
namespace Game;

public static class GivenRobberProfile
{
    extension(RobberProfile profile)
    {
        // ---- characters/RobberProfile.cs

        public ref int nIndex => ref profile.Index;
        public ref int nIntelligence => ref profile.IntelligencePercent;
        public ref float prevSpdProPortion => ref profile.PreviousSpeedProportion;
        public ref float SpdAccelerationFactor => ref profile.AccelerationFactor;
        public ref float SpdDeAccelerationFactorPerSecond => ref profile.EnergyLossPerSecond;
        public ref float EnergyDecMinValue => ref profile.MinEnergyLossPerHit;
        public ref float EnergyDecMaxVal => ref profile.MaxEnergyLossPerHit;
        public ref float EnergyIncValWhileNotInVisible => ref profile.EnergyGainOutOfSight;
        // A string can't be changed in place, so new percentages have to be assigned as one whole
        // string.
        public ref string EnergyPickingProbString => ref profile.HealthItemPercentages;
        public ref float fChasingTime => ref profile.ChaseSeconds;
        public ref float fChasingRadius => ref profile.LeadDistance;
        public ref int nStaticObjEnableDisableinPathVal => ref profile.BuildingSiteStreetPercent;
        public ref string StaticObjPlacingArrStrting => ref profile.BuildingSitePercentages;
        public ref int DynamicObj_Placing_Prob => ref profile.ObstacleChancePercent;
        // Scales a weight, unlike the chance in percent before it.
        public ref float DynamicObj_Kick_Throw_AdjFactor => ref profile.ThrowableWeightFactor;
        public ref int nVehicle_Sel_Prob => ref profile.VehicleChancePercent;
        public ref int nSurpriseAi_Sel_Prob => ref profile.AttackerChancePercent;
        public ref int nSplpowers_Placing_Prob => ref profile.PowerUpChancePercent;
        public ref int nSplpowers_Positive_AdjFactor => ref profile.HelpfulPowerUpWeightFactor;
        public ref int nSplpowers_Negative_AdjFactor => ref profile.HarmfulPowerUpWeightFactor;
    }
}
