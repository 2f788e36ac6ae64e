using Game;

namespace Tests.Placement;

public sealed class SpawnWeightTests
{
    private static readonly SpawnSettings chaseSettings = new()
    {
        ThrowableWeightFactor = 1, BallWeightFactor = 1.5f, BottleWeightFactor = 1, MissionSpeedFactor = 0.85f, HelpfulPowerUpWeightFactor = 2, HarmfulPowerUpWeightFactor = 3,
    };

    private static ObjectTableRow CreateRow(int objectId, int objectKind, int weight, int factor) =>
        new(0, $"1~{objectId}~{objectKind}~Thing~0.3~0.15~0.15~0~4~25~{weight}~{factor}~1010");

    [Theory]
    [InlineData("chase", 3)] // 4 × 5 × 1.5, reduced to a tenth
    [InlineData("race", 10)]
    [InlineData("slow mission", 3)]
    [InlineData("kick challenge", 17)] // (4 + 10) × (5 + 2) × 1.5 / 0.85
    [InlineData("throw challenge", 3)]
    public void Balls_are_rare_except_in_races_and_kick_challenges(string runName, int expectedWeight)
    {
        SpawnSettings settings = runName switch
        {
            "race" => chaseSettings with { IsRace = true },
            "slow mission" => chaseSettings with { IsMission = true },
            "kick challenge" => chaseSettings with { IsMission = true, Challenge = ChallengeType.Kick, ChallengeExtraWeight = 10, ChallengeWeightFactorIncrease = 2 },
            "throw challenge" => chaseSettings with { IsMission = true, Challenge = ChallengeType.Throw, ChallengeExtraWeight = 10, ChallengeWeightFactorIncrease = 2 },
            _ => chaseSettings,
        };
        Assert.Equal(expectedWeight, SpawnWeights.CalculateObstacleWeight(CreateRow(500, 4, 4, 5), settings));
    }

    [Theory]
    [InlineData(104, 12, true, 0)] // older versions of the game don't know this obstacle
    [InlineData(103, 12, true, 120)]
    [InlineData(104, 12, false, 120)]
    [InlineData(104, 0, false, 0)] // only appears in patterns
    public void Jump_challenge_has_more_obstacles_except_excluded_ones(int objectId, int weight, bool isRace, int expectedWeight) =>
        Assert.Equal(expectedWeight, SpawnWeights.CalculateObstacleWeight(CreateRow(objectId, 0, weight, 2),
            chaseSettings with { IsRace = isRace, Challenge = ChallengeType.Jump, ChallengeExtraWeight = 8, ChallengeWeightFactorIncrease = 4 }));

    [Theory]
    [InlineData(PowerUpKind.Magnet, false, 20)]
    [InlineData(PowerUpKind.Bomb, false, 30)]
    [InlineData(PowerUpKind.SmallHealth, false, 36)] // twice upgraded: 10 × 2 × 3 × 0.6
    [InlineData(PowerUpKind.HealthKit, false, 12)]
    [InlineData(PowerUpKind.HealthKit, true, -1)]
    public void Weight_of_power_ups_depends_on_the_run(PowerUpKind powerUp, bool isRace, int expectedWeight) =>
        Assert.Equal(expectedWeight, SpawnWeights.CalculatePowerUpWeight(CreateRow((int)powerUp, 9, 10, 1),
            chaseSettings with { IsRace = isRace, SmallHealthUpgradeLevel = 2 }));

    // If the game chooses a power-up that the run doesn't allow, it chooses again, which would take long if allowed ones were rare.
    [Theory]
    [InlineData(RunMode.Chase, MissionType.None)]
    [InlineData(RunMode.Mission, MissionType.Collection)]
    [InlineData(RunMode.Mission, MissionType.Word)]
    public void At_least_a_quarter_of_all_random_power_ups_is_allowed(RunMode mode, MissionType missionType)
    {
        RunKind runKind = new() { Mode = mode, MissionType = missionType };
        PowerUp[] powerUps = Array.FindAll(PowerUp.All, static powerUp => !HealthItemChoice.IsHealthItem((int)powerUp.Kind));
        foreach (ObjectTableFile.RobberRow robber in ObjectTableFile.Robbers)
        {
            float GetWeight(PowerUp powerUp) =>
                ObjectTableFile.ObjectsById[(int)powerUp.Kind].Weight * (powerUp.IsHarmful ? robber.HarmfulPowerUpFactor : robber.HelpfulPowerUpFactor);

            float allowedWeight = powerUps.Where(powerUp => powerUp.IsAllowedIn(runKind)).Sum(GetWeight);
            Assert.True(allowedWeight >= powerUps.Sum(GetWeight) / 4, $"{mode} {missionType} with {robber.Name}");
        }
    }

    [Theory]
    [InlineData(0, 0)] // even an entry without weight
    [InlineData(1, 1)]
    [InlineData(10, 1)]
    [InlineData(11, 3)] // the third entry is excluded
    [InlineData(30, 3)]
    public void Random_number_selects_the_entry_of_its_range(int randomNumber, int expectedIndex)
    {
        int[] weights = SpawnWeights.GetWeights([new(40, 0), new(41, 10), new(42, 15), new(43, 20)], static row => row == 42);
        Assert.Equal(30, weights.Sum());
        Assert.Equal(expectedIndex, WeightedChoice.FindIndexInclusive(weights, randomNumber));
    }
}
