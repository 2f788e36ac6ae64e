using System.Globalization;

namespace Game;

/// <summary>
/// How likely each kind of object appears on the streets. Each run begins with its own chances. The longer a run lasts, the more obstacles appear.
/// </summary>
internal sealed class SpawnChances(Run run)
{
    internal const float RandomGapAtOnePercentObstacles = 30;
    internal const int SmallestMaxRandomGap = 1;
    private const double ObstacleIncreaseIntervalSeconds = 20;
    private const int MaxObstacleChancePercent = 100;

    /// <summary>The distance between obstacles in a run without obstacles: longer than any street.</summary>
    private const float GapWithoutObstacles = 10_000;

    private readonly int[] buildingSitePercents = [10, 25, 40];
    private float throwableWeightFactor = 1;
    private int helpfulPowerUpWeightFactor = 1, harmfulPowerUpWeightFactor = 1;
    private double lastObstacleIncreaseTime;

    public int ObstacleChancePercent { get; private set; } = 30;
    public int AttackerChancePercent { get; private set; } = 90;
    public int PowerUpChancePercent { get; private set; } = 100;
    public int CoinChancePercent { get; private set; }
    public int ItemChancePercent { get; private set; } = 100;

    /// <summary>
    /// The percentage of streets on which pits and building sites may be open, and the percentage of these pits and sites that are open.
    /// </summary>
    public int BuildingSiteStreetPercent { get; private set; } = 20;
    public int BuildingSitePercent => buildingSitePercents[0];

    /// <summary>The smallest distance between two items to collect.</summary>
    public float MinItemGap { get; private set; } = 1;

    /// <summary>The upper limit of the random additional gap between placed objects. The more likely obstacles are, the smaller it is.</summary>
    public float MaxRandomGap { get; private set; } = 1;

    /// <summary>The spawn weights of obstacles, balls and bottles.</summary>
    public SpawnWeight[] ObstacleWeights { get; private set; } = [];

    public SpawnWeight[] PowerUpWeights { get; private set; } = [];

    // ---- The start of a run

    /// <summary>Applies the chances of a mission. Must be called after <see cref="MissionPreparation"/>, which can change them.</summary>
    public void ApplyMissionChances(Mission mission)
    {
        BuildingSiteStreetPercent = mission.BuildingSiteStreetPercent;
        Array.Fill(buildingSitePercents, mission.BuildingSitePercent);
        ObstacleChancePercent = mission.ObstaclePercent;
        AttackerChancePercent = mission.AttackerPercent;
        PowerUpChancePercent = mission.PowerUpPercent;
        // In late levels this factor falls to zero, which removes all balls and bottles. Missions that require hits couldn't be won then.
        throwableWeightFactor = mission.RequiresRobberHits ? Math.Max(0.5f, mission.ThrowableWeightFactor) : mission.ThrowableWeightFactor;
        helpfulPowerUpWeightFactor = mission.HelpfulPowerUpFactor;
        harmfulPowerUpWeightFactor = mission.HarmfulPowerUpFactor;
        CoinChancePercent = mission.CoinPercent;
    }

    /// <summary>Applies the chances of the items that a mission asks for.</summary>
    public void ApplyMissionItemChances(Mission mission)
    {
        MinItemGap = mission.MinItemSpacing;
        ItemChancePercent = mission.ItemPercent;
    }

    public void ApplyRobberChances(RobberProfile robber)
    {
        ApplyBuildingSiteChances(robber);
        ObstacleChancePercent = (int)(robber.ObstacleChancePercent * (run.IsRace ? 1 : run.Levels.RemoteDifficulty.ObstacleFactorInChase));
        throwableWeightFactor = robber.ThrowableWeightFactor;
        AttackerChancePercent = robber.AttackerChancePercent;
        PowerUpChancePercent = robber.PowerUpChancePercent;
        helpfulPowerUpWeightFactor = robber.HelpfulPowerUpWeightFactor;
        harmfulPowerUpWeightFactor = robber.HarmfulPowerUpWeightFactor;
    }

    internal void ApplyBuildingSiteChances(RobberProfile robber)
    {
        BuildingSiteStreetPercent = robber.BuildingSiteStreetPercent;
        ParseNumbers(robber.BuildingSitePercentages, buildingSitePercents);
    }

    // Parses numbers that are separated by "-". Missing numbers count as 0.
    internal static void ParseNumbers(string text, int[] numbers)
    {
        string[] parts = text.Split('-');
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = int.TryParse(parts.ElementAtOrDefault(i), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }

    public void PrepareForChase() => CoinChancePercent = 100;

    /// <summary>Applies the chances to the weights and distances of all objects. Must be called when all chances of the run are known.</summary>
    public void PrepareForRun()
    {
        lastObstacleIncreaseTime = run.Time;
        MaxRandomGap = ObstacleChancePercent == 0
            ? GapWithoutObstacles : RandomGapAtOnePercentObstacles / ObstacleChancePercent + SmallestMaxRandomGap;
        UpdateSpawnWeights();
    }

    /// <summary>In a race, times are calculated from the distance that the hero has run, so they start at 0.</summary>
    public void PrepareForRace() => lastObstacleIncreaseTime = 0;

    // ---- During a run

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
    public void IncreaseObstacleChanceIfDue(double currentTime)
    {
        if (currentTime - lastObstacleIncreaseTime <= ObstacleIncreaseIntervalSeconds || ObstacleChancePercent > MaxObstacleChancePercent) return;

        ObstacleChancePercent += 3;
        buildingSitePercents[2] += 2;
        UpdateSpawnWeights();
        MaxRandomGap = RandomGapAtOnePercentObstacles / ObstacleChancePercent + SmallestMaxRandomGap;
        lastObstacleIncreaseTime = currentTime;
    }

    internal void UpdateSpawnWeights()
    {
        ObjectTable objectTable = ObjectTable.Current;
        SpawnSettings settings = CreateSpawnSettings();
        ObjectTableRow[] obstacleRows = objectTable.Rows[objectTable.FixedObjectCount..(objectTable.FirstHealthItemRowIndex + 1)];
        ObjectTableRow[] powerUpRows = objectTable.Rows[objectTable.FirstPowerUpRowIndex..];
        ObstacleWeights = Array.ConvertAll(obstacleRows, row => new SpawnWeight(row.Index, SpawnWeights.CalculateObstacleWeight(row, settings)));
        PowerUpWeights = Array.ConvertAll(powerUpRows, row => new SpawnWeight(row.Index, SpawnWeights.CalculatePowerUpWeight(row, settings)));
    }

    private SpawnSettings CreateSpawnSettings() => new()
    {
        IsRace = run.IsRace,
        IsMission = run.IsMission,
        Challenge = run.Challenge,
        ChallengeExtraWeight = run.Mission.ChallengeExtraWeight,
        ChallengeWeightFactorIncrease = run.Mission.ChallengeExtraFactor,
        ThrowableWeightFactor = throwableWeightFactor,
        BallWeightFactor = run.Profile.OwnedUpgrades.BallSpawnWeightFactor,
        BottleWeightFactor = run.Profile.OwnedUpgrades.BottleSpawnWeightFactor,
        MissionSpeedFactor = run.Speed.MissionSpeedFactor,
        HelpfulPowerUpWeightFactor = helpfulPowerUpWeightFactor,
        HarmfulPowerUpWeightFactor = harmfulPowerUpWeightFactor,
        SmallHealthUpgradeLevel = run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.SmallHealth),
        HealthKitUpgradeLevel = run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.HealthKit),
    };
}
