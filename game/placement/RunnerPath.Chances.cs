namespace Game;

// Calculates the spawn weights of street objects. The longer a run lasts, the more obstacles appear.
public sealed partial class RunnerPath
{
    internal const float RandomGapScale = 30;
    internal const int RandomGapBase = 1;
    private const double ObstacleIncreaseIntervalSeconds = 20;
    private const int MaxObstaclePercent = 100;

    // The settings of the current run: how likely each kind of object is, and factors for the spawn weights.
    internal static int ObstaclePercent = 30, AttackerPercent = 90, PowerUpPercent = 100, CoinPercent, ItemPercent = 100, SiteStreetPercent;
    internal static int[] SitePercents = new int[3];
    internal static float ThrowableWeightFactor = 1;
    internal static int HelpfulPowerUpFactor = 1, HarmfulPowerUpFactor = 1;
    internal static float MinItemSpacing = 1;

    /// <summary>The upper limit of the random additional gap between placed objects: RandomGapScale / ObstaclePercent + RandomGapBase.</summary>
    internal static float MaxRandomGap = 1;

    /// <summary>The spawn weights of obstacles, balls and bottles, and those of power-ups.</summary>
    internal SpawnWeight[] ObstacleWeights = [], PowerUpWeights = [];

    /// <summary>Recalculates the spawn weights of all kinds of objects. This is necessary after the settings of the run have changed.</summary>
    internal void UpdateSpawnWeights()
    {
        ObjectTable objectTable = ObjectTable.Current;
        SpawnSettings settings = CreateSpawnSettings();
        ObjectTableRow[] obstacleRows = objectTable.Rows[objectTable.FixedObjectCount..(objectTable.FirstHealthItemRow + 1)];
        ObjectTableRow[] powerUpRows = objectTable.Rows[objectTable.FirstPowerUpRow..];
        ObstacleWeights = Array.ConvertAll(obstacleRows, row => new SpawnWeight(row.Index, SpawnWeights.CalculateObstacleWeight(row, settings)));
        PowerUpWeights = Array.ConvertAll(powerUpRows, row => new SpawnWeight(row.Index, SpawnWeights.CalculatePowerUpWeight(row, settings)));
    }

    private static SpawnSettings CreateSpawnSettings()
    {
        Hero hero = GameView.Hero;
        Mission mission = hero.Mission;
        return new()
        {
            IsRace = Hero.IsInRace,
            IsMission = hero.IsInMission,
            Challenge = hero.CurrentChallenge,
            ChallengeExtraWeight = mission.ChallengeExtraWeight,
            ChallengeExtraFactor = mission.ChallengeExtraFactor,
            ThrowableWeightFactor = ThrowableWeightFactor,
            BallWeightFactor = Hero.BallWeightFactor,
            BottleWeightFactor = Hero.BottleWeightFactor,
            MissionSpeedFactor = Hero.MissionSpeedFactor,
            HelpfulPowerUpFactor = HelpfulPowerUpFactor,
            HarmfulPowerUpFactor = HarmfulPowerUpFactor,
            SmallHealthUpgradeLevel = Hero.UpgradeLevels[2],
            HealthKitUpgradeLevel = Hero.UpgradeLevels[3],
        };
    }

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
    private void IncreaseObstacleChance()
    {
        double currentTime = RunProgress.GameTime;
        if (currentTime - GameView.Hero.LastObstacleIncreaseTime <= ObstacleIncreaseIntervalSeconds || ObstaclePercent > MaxObstaclePercent) return;

        ObstaclePercent += 3;
        SitePercents[2] += 2;
        UpdateSpawnWeights();
        MaxRandomGap = RandomGapScale / ObstaclePercent + RandomGapBase;
        GameView.Hero.LastObstacleIncreaseTime = currentTime;
    }

    /// <summary>Returns a random number from 0 to limit − 1, or −1 if the limit isn't positive. Small numbers are more likely.</summary>
    internal static int GetRandomNumber(int limit)
    {
        if (limit <= 0) return -1;
        int random = RandomStreams.ObjectPlacement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % limit;
    }

    private ObstacleChoice ObstacleChoice => new(ObstacleWeights, ObjectTable.Current, GameView.Hero.CurrentRunKind, RandomStreams.StreetObjects);
}
