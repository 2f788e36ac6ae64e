namespace Game;

/// <summary>The abilities of a robber, and the spawn probabilities of street objects while the hero chases him.</summary>
public sealed class QEL_AIPlayerData(
    int idx, string name, int intelligence, float BaseSpd, float MinSpd, float MaxSpd, float spdAccelFactor, float spdDeAccelFactor,
    float EnergyDecMinVal, float EnerDecMaxVal, float EnergyIncValWhileInvisible, float prevSpdProp, float chseDst, float chseTme,
    int StObjEnableDisable, string StObjPlacingArrStr, int dynObjPlacingProb, float kickThrowAdjFact, int vehicleProb, int surAiprob,
    int splpowerProb, int posSplPowAdjFact, int negSplPowAdjFact, string EnergyProbString)
{
    public int nIndex = idx;
    public string Name = name;
    public int nIntelligence = intelligence;
    public float BaseSpeed = BaseSpd, MinSpeed = MinSpd, MaxSpeed = MaxSpd, prevSpdProPortion = prevSpdProp;
    public float SpdAccelerationFactor = spdAccelFactor, SpdDeAccelerationFactorPerSecond = spdDeAccelFactor;
    public float EnergyDecMinValue = EnergyDecMinVal, EnergyDecMaxVal = EnerDecMaxVal, EnergyIncValWhileNotInVisible = EnergyIncValWhileInvisible;
    public string EnergyPickingProbString = EnergyProbString;
    public float fChasingTime = chseTme, fChasingRadius = chseDst;
    public int nStaticObjEnableDisableinPathVal = StObjEnableDisable;
    public string StaticObjPlacingArrStrting = StObjPlacingArrStr;
    public int DynamicObj_Placing_Prob = dynObjPlacingProb;
    public float DynamicObj_Kick_Throw_AdjFactor = kickThrowAdjFact;
    public int nVehicle_Sel_Prob = vehicleProb, nSurpriseAi_Sel_Prob = surAiprob, nSplpowers_Placing_Prob = splpowerProb;
    public int nSplpowers_Positive_AdjFactor = posSplPowAdjFact, nSplpowers_Negative_AdjFactor = negSplPowAdjFact;
}
