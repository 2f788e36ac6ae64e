namespace Game;

/// <summary>How fast the hero runs, in scene units a second.</summary>
public static class RunSpeed
{
    private const float HardestLevel = 10, FasterAStep = 0.1f, SlowerAStep = 0.07f;

    /// <summary>The longer a chase lasts, the faster it gets.</summary>
    public static float Ramp(float multiplier, float seconds)
    {
        const float Least = QEL_Constants.fGlobal_Spd_Multiplier_Min, Most = QEL_Constants.fGlobal_Spd_Multiplier_Max;
        return Math.Clamp(multiplier + (Most - Least) / QEL_Constants.fGlobal_Spd_Multiplier_Interval * seconds, Least, Most);
    }

    /// <summary>A level that has been made harder or easier from afar, but never slower than its floor.</summary>
    public static float Tuned(float speed, int factor, float floor)
    {
        float steps = Math.Clamp(factor, -HardestLevel, HardestLevel);
        return Math.Max(floor, speed + steps * (steps >= 0 ? FasterAStep : SlowerAStep));
    }
}
