namespace Game;

/// <summary>Calculates the hero's speed, in scene units per second.</summary>
public static class RunSpeed
{
    internal const float MinChaseSpeedMultiplier = 1, MaxChaseSpeedMultiplier = 1.6f, ChaseSpeedIncreaseSeconds = 300;

    /// <summary>Returns the speed multiplier of a chase after some more seconds.</summary>
    public static float IncreaseChaseSpeedMultiplier(float speedMultiplier, float elapsedSeconds)
    {
        const float increasePerSecond = (MaxChaseSpeedMultiplier - MinChaseSpeedMultiplier) / ChaseSpeedIncreaseSeconds;
        return Math.Clamp(speedMultiplier + increasePerSecond * elapsedSeconds, MinChaseSpeedMultiplier, MaxChaseSpeedMultiplier);
    }

    /// <summary>Returns the hero's speed in a level that the remote settings have made harder or easier.</summary>
    /// <param name="difficultySteps">The number of steps by which the level is harder. Negative values make it easier.</param>
    /// <param name="minSpeed">The minimum speed that is returned.</param>
    public static float ApplyDifficulty(float speed, int difficultySteps, float minSpeed) =>
        Math.Max(minSpeed, speed + RemoteDifficulty.GetHeroSpeedChange(difficultySteps));
}
