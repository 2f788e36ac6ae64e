namespace Game;

/// <summary>The abilities of a robber, and the spawn probabilities of street objects while the hero chases him.</summary>
public sealed partial class QEL_AIPlayerData(
    int idx, string name, int intelligence, float BaseSpd, float MinSpd, float MaxSpd, float spdAccelFactor, float spdDeAccelFactor,
    float EnergyDecMinVal, float EnerDecMaxVal, float EnergyIncValWhileInvisible, float prevSpdProp, float chseDst, float chseTme,
    int StObjEnableDisable, string StObjPlacingArrStr, int dynObjPlacingProb, float kickThrowAdjFact, int vehicleProb, int surAiprob,
    int splpowerProb, int posSplPowAdjFact, int negSplPowAdjFact, string EnergyProbString)
{
    public int Index = idx;
    public string Name = name;
    public int IntelligencePercent = intelligence;
    public float BaseSpeed = BaseSpd, MinSpeed = MinSpd, MaxSpeed = MaxSpd, PreviousSpeedProportion = prevSpdProp;
    public float AccelerationFactor = spdAccelFactor, EnergyLossPerSecond = spdDeAccelFactor;
    public float MinEnergyLossPerHit = EnergyDecMinVal, MaxEnergyLossPerHit = EnerDecMaxVal, EnergyGainOutOfSight = EnergyIncValWhileInvisible;
    public string HealthItemPercentages = EnergyProbString;
    public float ChaseSeconds = chseTme, LeadDistance = chseDst;
    public int SiteStreetPercent = StObjEnableDisable;
    public string SitePercentages = StObjPlacingArrStr;
    public int ObstaclePercent = dynObjPlacingProb;
    public float ThrowableWeightFactor = kickThrowAdjFact;
    public int VehiclePercent = vehicleProb, AttackerPercent = surAiprob, PowerUpPercent = splpowerProb;
    public int HelpfulPowerUpFactor = posSplPowAdjFact, HarmfulPowerUpFactor = negSplPowAdjFact;
}
