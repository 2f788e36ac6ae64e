namespace Game;

/// <summary>Calculates the hero's speed, in scene units per second.</summary>
public static class RunSpeed
{
    private const float MaxDifficultyFactor = 10, SpeedPerHarderStep = 0.1f, SpeedPerEasierStep = 0.07f;

    /// <summary>Returns the speed multiplier of a chase, which increases with time.</summary>
    public static float IncreaseMultiplier(float multiplier, float seconds)
    {
        const float Least = QEL_Constants.fGlobal_Spd_Multiplier_Min, Most = QEL_Constants.fGlobal_Spd_Multiplier_Max;
        return Math.Clamp(multiplier + (Most - Least) / QEL_Constants.fGlobal_Spd_Multiplier_Interval * seconds, Least, Most);
    }

    /// <summary>Returns the speed in a level that settings from the server have made harder or easier. It is never lower than the floor.</summary>
    public static float ApplyDifficulty(float speed, int factor, float floor)
    {
        float steps = Math.Clamp(factor, -MaxDifficultyFactor, MaxDifficultyFactor);
        return Math.Max(floor, speed + steps * (steps >= 0 ? SpeedPerHarderStep : SpeedPerEasierStep));
    }
}
