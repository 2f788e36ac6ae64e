namespace Game;

/// <summary>Ranges of energy. GT_90 means more than 90 %.</summary>
public enum AIPlayerEnergyLevel { EnergyLevel_GT_90, EnergyLevel_GT_70, EnergyLevel_GT_50, EnergyLevel_GT_25, EnergyLevel_GT_0 }
