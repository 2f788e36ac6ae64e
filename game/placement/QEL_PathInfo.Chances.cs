namespace Game;

// Calculates the spawn weights of street objects. The longer a run lasts, the more obstacles appear.
public sealed partial class QEL_PathInfo
{
    private const double ObstacleIncreaseIntervalSeconds = 20;
    private const int MaxObstaclePercent = 100;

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
        QEL_Hero hero = QEL_GameView.Hero;
        QEL_Missions mission = hero.Mission;
        return new()
        {
            IsRace = QEL_Hero.IsInRace,
            IsMission = hero.IsInMission,
            Challenge = hero.CurrentChallenge,
            ChallengeExtraWeight = mission.ChallengeExtraWeight,
            ChallengeExtraFactor = mission.ChallengeExtraFactor,
            ThrowableWeightFactor = QEL_Constants.ThrowableWeightFactor,
            BallWeightFactor = QEL_Constants.BallWeightFactor,
            BottleWeightFactor = QEL_Constants.BottleWeightFactor,
            MissionSpeedFactor = QEL_Constants.MissionSpeedFactor,
            HelpfulPowerUpFactor = QEL_Constants.HelpfulPowerUpFactor,
            HarmfulPowerUpFactor = QEL_Constants.HarmfulPowerUpFactor,
            SmallHealthUpgradeLevel = QEL_Constants.UpgradeLevels[2],
            HealthKitUpgradeLevel = QEL_Constants.UpgradeLevels[3],
        };
    }

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
    private void IncreaseObstacleChance()
    {
        double currentTime = RunProgress.GameTime;
        if (currentTime - QEL_Hero.LastObstacleIncreaseTime <= ObstacleIncreaseIntervalSeconds || QEL_Constants.ObstaclePercent > MaxObstaclePercent) return;

        QEL_Constants.ObstaclePercent += 3;
        QEL_Constants.SitePercents[2] += 2;
        UpdateSpawnWeights();
        QEL_Constants.MaxRandomGap = QEL_Constants.RandomGapScale / QEL_Constants.ObstaclePercent + QEL_Constants.RandomGapBase;
        QEL_Hero.LastObstacleIncreaseTime = currentTime;
    }

    /// <summary>Returns a random number from 0 to limit − 1, or −1 if the limit isn't positive. Small numbers are more likely.</summary>
    internal static int GetRandomNumber(int limit)
    {
        if (limit <= 0) return -1;
        int random = RandomStreams.ObjectPlacement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % limit;
    }

    private ObstacleChoice ObstacleChoice => new(ObstacleWeights, ObjectTable.Current, QEL_GameView.Hero.CurrentRunKind, RandomStreams.StreetObjects);
}
