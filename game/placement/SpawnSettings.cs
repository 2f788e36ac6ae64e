namespace Game;

/// <summary>Settings of the current run that change the spawn weights of street objects.</summary>
internal readonly record struct SpawnSettings
{
    public bool IsRace { get; init; }
    public bool IsMission { get; init; }

    // ---- What a challenge asks for, or null in other runs. Objects of the requested kind get the extra weight and factor.
    public ChallengeType? Challenge { get; init; }
    public int ChallengeExtraWeight { get; init; }
    public int ChallengeWeightFactorIncrease { get; init; }

    // ---- Factors for the weights of balls and bottles. In a mission, the weights are also divided by the speed factor if it is below 1.
    public float ThrowableWeightFactor { get; init; }
    public float BallWeightFactor { get; init; }
    public float BottleWeightFactor { get; init; }
    public float MissionSpeedFactor { get; init; }

    // ---- Factors for the weights of power-ups. Each upgrade level makes health items more likely.
    public int HelpfulPowerUpWeightFactor { get; init; }
    public int HarmfulPowerUpWeightFactor { get; init; }
    public int SmallHealthUpgradeLevel { get; init; }
    public int HealthKitUpgradeLevel { get; init; }
}
