namespace Game;

/// <summary>
/// Places obstacles, and between them balls, bottles and health items at regular distances. Each run has its own instance, which counts what it has
/// placed on earlier streets.
/// </summary>
internal sealed class RegularObjectPlacer(Run run)
{
    // The distance between two objects of the same kind.
    internal const float BottleGap = 130, BallGap = 100;
    internal const int RaceBottleGap = (int)(BottleGap * 0.11), RaceBallGap = (int)(BallGap * 0.5);
    internal const int HealthKitGap = 90, SmallHealthItemGap = 60;

    private const float MinEnergyForExtraHealthItem = 0.23f;

    // ---- How many balls, bottles and health items have been placed, and how far the hero had run at the last one of each kind

    private int bottleCount, ballCount, healthItemCount, smallHealthItemCount, healthKitCount;
    private double distanceRunAtLastBottle = 1, distanceRunAtLastBall = 1, distanceRunAtLastHealthItem = 1;

    /// <summary>The distance from the last health item to the next one, in scene units.</summary>
    private double gapToNextHealthItem = HealthKitGap;

    private PowerUpKind lastHealthItemKind = PowerUpKind.HealthKit;

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    private readonly List<int> missedBottleStreets = [], missedBallStreets = [], missedHealthItemStreets = [];

    /// <summary>Fills the streets ahead, and returns the patterns that still have to be filled with objects.</summary>
    public List<ObstaclePattern> PlaceObstacles(
        PlacementContext context, List<int> streetIndices, ObstacleChoice obstacleChoice, PatternChoice patternChoice)
    {
        SpawnSchedule ballSchedule = CreateBallSchedule(context.RunKind);
        SpawnSchedule bottleSchedule = CreateBottleSchedule(context.RunKind);
        SpawnSchedule healthItemSchedule = CreateHealthItemSchedule(context.RunKind);
        HealthItemChoice healthItemChoice = CreateHealthItemChoice();
        var spawnScheduler = new SpawnScheduler(context, ballSchedule, bottleSchedule, healthItemSchedule, healthItemChoice);
        var obstaclePlacer = new ObstaclePlacer(context, spawnScheduler, obstacleChoice, patternChoice,
            (alleyIndex, avoidedPosition) => run.Town.Porters.PlacePortersInAlley(alleyIndex, context, avoidedPosition));
        obstaclePlacer.FillStreets(streetIndices);

        ballCount = ballSchedule.PlacedObjectCount;
        distanceRunAtLastBall = ballSchedule.DistanceRunAtLastObject;
        bottleCount = bottleSchedule.PlacedObjectCount;
        distanceRunAtLastBottle = bottleSchedule.DistanceRunAtLastObject;
        healthItemCount = healthItemSchedule.PlacedObjectCount;
        distanceRunAtLastHealthItem = healthItemSchedule.DistanceRunAtLastObject;
        smallHealthItemCount = healthItemChoice.SmallHealthItemCount;
        healthKitCount = healthItemChoice.HealthKitCount;
        lastHealthItemKind = healthItemChoice.LastHealthItemKind;
        gapToNextHealthItem = healthItemChoice.GapToNextHealthItem;
        return obstaclePlacer.PlacedPatterns;
    }

    private SpawnSchedule CreateBallSchedule(in RunKind runKind) => new()
    {
        IsObjectKindAllowed = runKind.HasRegularThrowables(ChallengeType.Kick),
        RegularObjectGap = CalculateThrowableGap(runKind, BallGap, RaceBallGap, run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.Balls)),
        AlleyGapFactor = 0.4f,
        PlacedObjectCount = ballCount, DistanceRunAtLastObject = distanceRunAtLastBall, StreetIndicesWithoutRoom = missedBallStreets,
    };

    private SpawnSchedule CreateBottleSchedule(in RunKind runKind) => new()
    {
        IsObjectKindAllowed = runKind.HasRegularThrowables(ChallengeType.Throw),
        RegularObjectGap = CalculateThrowableGap(runKind, BottleGap, RaceBottleGap, run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.Bottles)),
        AlleyGapFactor = 0.9f,
        PlacedObjectCount = bottleCount, DistanceRunAtLastObject = distanceRunAtLastBottle, StreetIndicesWithoutRoom = missedBottleStreets,
    };

    private SpawnSchedule CreateHealthItemSchedule(in RunKind runKind) => new()
    {
        IsObjectKindAllowed = !runKind.IsRace && runKind.HasHealthItems,
        PlacedObjectCount = healthItemCount, DistanceRunAtLastObject = distanceRunAtLastHealthItem,
        StreetIndicesWithoutRoom = missedHealthItemStreets,
    };

    /// <summary>Returns the regular distance between two balls or two bottles. In a race, the players' upgrades don't count.</summary>
    private float CalculateThrowableGap(in RunKind runKind, float baseGap, float raceGap, int upgradeLevel)
    {
        if (runKind.IsRace) return SpawnSchedule.CalculateThrowableGapForUpgrade(raceGap, 0);
        return SpawnSchedule.CalculateThrowableGapForUpgrade(baseGap, upgradeLevel)
            * (runKind.IsChase ? run.Levels.RemoteDifficulty.ThrowableGapFactorInChase : 1);
    }

    private HealthItemChoice CreateHealthItemChoice() => new()
    {
        // The upgrade indices are swapped on purpose: each distance uses the upgrade of the other kind of health item.
        GapAfterSmallHealthItem =
            SpawnSchedule.CalculateHealthGapForUpgrade(SmallHealthItemGap, run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.HealthKit)),
        GapAfterHealthKit = SpawnSchedule.CalculateHealthGapForUpgrade(HealthKitGap, run.Profile.OwnedUpgrades.GetLevel(UpgradeKind.SmallHealth)),
        SmallHealthItemCount = smallHealthItemCount, HealthKitCount = healthKitCount, LastHealthItemKind = lastHealthItemKind,
    };

    // ---- Health items

    /// <summary>Postpones the next health item if there is still one near the hero.</summary>
    public void PostponeNextHealthItem()
    {
        PlacedObjects placedObjects = run.PlacedObjects;
        if (placedObjects.Obstacles.Exists(PostponesNextItem) || placedObjects.PowerUps.Exists(PostponesNextItem))
            distanceRunAtLastHealthItem = run.Hero.Path.DistanceRun;

        bool PostponesNextItem(StreetObject streetObject) => (PowerUpKind)streetObject.Id == PowerUpKind.HealthKit
            || (PowerUpKind)streetObject.Id == PowerUpKind.SmallHealth && streetObject.StreetIndex == run.Hero.Path.CurrentStreetIndex
                && run.Energy.Level >= MinEnergyForExtraHealthItem;
    }

    /// <summary>Whether a health item may be chosen as a power-up. It must not be close to the last health item or to the next regular one.</summary>
    public bool IsExtraHealthItemAllowed
    {
        get
        {
            double distanceSinceLast = run.Hero.Path.DistanceRun - distanceRunAtLastHealthItem;
            return run.Energy.Level > MinEnergyForExtraHealthItem
                && distanceSinceLast >= 0.3 * gapToNextHealthItem && distanceSinceLast <= 0.8 * gapToNextHealthItem
                && run.Kind.HasHealthItems;
        }
    }
}
