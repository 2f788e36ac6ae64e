/*
 * Gives the settings of one robber a second set of names. Each is a reference to the field, so an
 * assignment changes the profile itself, and the setting can be passed on by ref. No value is
 * checked or converted here, so percentages and ranges have to be right when they are written.
 */
namespace Game;

public partial class RobberProfile
{
    // ---- characters/RobberProfile.cs

    public ref int nIndex => ref Index;
    public ref int nIntelligence => ref IntelligencePercent;
    public ref float prevSpdProPortion => ref PreviousSpeedProportion;
    public ref float SpdAccelerationFactor => ref AccelerationFactor;
    /// <summary>
    /// In spite of its name, this is the energy lost per second, not a change of speed.
    /// </summary>
    public ref float SpdDeAccelerationFactorPerSecond => ref EnergyLossPerSecond;
    public ref float EnergyDecMinValue => ref MinEnergyLossPerHit;
    public ref float EnergyDecMaxVal => ref MaxEnergyLossPerHit;
    public ref float EnergyIncValWhileNotInVisible => ref EnergyGainOutOfSight;
    public ref string EnergyPickingProbString => ref HealthItemPercentages;
    public ref float fChasingTime => ref ChaseSeconds;
    /// <summary>
    /// This is the distance of the robber's lead, not a radius around him.
    /// </summary>
    public ref float fChasingRadius => ref LeadDistance;
    public ref int nStaticObjEnableDisableinPathVal => ref BuildingSiteStreetPercent;
    public ref string StaticObjPlacingArrStrting => ref BuildingSitePercentages;
    public ref int DynamicObj_Placing_Prob => ref ObstaclePercent;
    public ref float DynamicObj_Kick_Throw_AdjFactor => ref ThrowableWeightFactor;
    public ref int nVehicle_Sel_Prob => ref VehiclePercent;
    public ref int nSurpriseAi_Sel_Prob => ref AttackerPercent;
    public ref int nSplpowers_Placing_Prob => ref PowerUpPercent;
    public ref int nSplpowers_Positive_AdjFactor => ref HelpfulPowerUpFactor;
    public ref int nSplpowers_Negative_AdjFactor => ref HarmfulPowerUpFactor;
}
