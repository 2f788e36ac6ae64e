namespace Game;

/// <summary>What a robber can do, and what he brings to the streets.</summary>
public sealed class QEL_AIPlayerData(
    int index, string name, int intelligence, float baseSpeed, float minSpeed, float maxSpeed, float spdAcceleration,
    float spdDeAccelerationPerSecond, float energyDecMin, float energyDecMax, float energyIncNotInVisible, float prevSpdProportion,
    float chasingRadius, float chasingTime, int staticObjVal, string staticObjChances, int dynamicObjProb, float kickThrowFactor,
    int vehicleProb, int surpriseProb, int powersProb, int powersPositive, int powersNegative, string energyPickingProb)
{
    public int nIndex = index;
    public string Name = name;
    public int nIntelligence = intelligence;
    public float BaseSpeed = baseSpeed, MinSpeed = minSpeed, MaxSpeed = maxSpeed;
    public float SpdAccelerationFactor = spdAcceleration, SpdDeAccelerationFactorPerSecond = spdDeAccelerationPerSecond;
    public float EnergyDecMinValue = energyDecMin, EnergyDecMaxVal = energyDecMax, EnergyIncValWhileNotInVisible = energyIncNotInVisible;
    public float prevSpdProPortion = prevSpdProportion, fChasingRadius = chasingRadius, fChasingTime = chasingTime;
    public int nStaticObjEnableDisableinPathVal = staticObjVal;
    public string StaticObjPlacingArrStrting = staticObjChances;
    public int DynamicObj_Placing_Prob = dynamicObjProb;
    public float DynamicObj_Kick_Throw_AdjFactor = kickThrowFactor;
    public int nVehicle_Sel_Prob = vehicleProb, nSurpriseAi_Sel_Prob = surpriseProb, nSplpowers_Placing_Prob = powersProb;
    public int nSplpowers_Positive_AdjFactor = powersPositive, nSplpowers_Negative_AdjFactor = powersNegative;
    public string EnergyPickingProbString = energyPickingProb;
}
