namespace Game;

/// <summary>How much energy is left, in percent: more than so much.</summary>
public enum AIPlayerEnergyLevel { EnergyLevel_GT_90, EnergyLevel_GT_70, EnergyLevel_GT_50, EnergyLevel_GT_25, EnergyLevel_GT_0 }
