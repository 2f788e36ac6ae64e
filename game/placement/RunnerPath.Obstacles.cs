using System.Numerics;
using Engine;

namespace Game;

// Places obstacles, balls and bottles, and removes them after some time.
public sealed partial class RunnerPath
{
    // The distance between two objects of the same kind.
    internal const float BottleDistance = 130, BallDistance = 100, PorterDistance = 4;
    internal const int RaceBottleDistance = (int)(BottleDistance * 0.11), RaceBallDistance = (int)(BallDistance * 0.5);
    internal const int HealthKitDistance = 90, SmallHealthDistance = 60;

    /// <summary>Chooses and places the obstacles, balls, bottles and health items on the streets ahead.</summary>
    private void PlaceObstacles(List<int> streetIndices)
    {
        PlacementContext context = PlacementContext;
        SpawnSchedule ballSchedule = CreateBallSchedule(context.Run);
        SpawnSchedule bottleSchedule = CreateBottleSchedule(context.Run);
        SpawnSchedule healthItemSchedule = CreateHealthItemSchedule(context.Run);
        HealthItemChoice healthItemChoice = CreateHealthItemChoice();
        var spawnScheduler = new SpawnScheduler(context, ballSchedule, bottleSchedule, healthItemSchedule, healthItemChoice);
        var obstaclePlacer = new ObstaclePlacer(context, spawnScheduler, ObstacleChoice, PatternChoice,
            (alleyIndex, avoidedPosition) => PlacePortersInAlley(alleyIndex, context.Progress, avoidedPosition));
        obstaclePlacer.FillStreets(streetIndices);
        PlacedPatterns = obstaclePlacer.PlacedPatterns;

        placedBallCount = ballSchedule.PlacedCount;
        distanceRunAtLastBall = ballSchedule.DistanceRunAtLastObject;
        placedBottleCount = bottleSchedule.PlacedCount;
        distanceRunAtLastBottle = bottleSchedule.DistanceRunAtLastObject;
        placedHealthItemCount = healthItemSchedule.PlacedCount;
        distanceRunAtLastHealthItem = healthItemSchedule.DistanceRunAtLastObject;
        placedSmallHealthItemCount = healthItemChoice.SmallItemCount;
        placedHealthKitCount = healthItemChoice.HealthKitCount;
        lastHealthItemKind = healthItemChoice.LastItemKind;
        gapToNextHealthItem = healthItemChoice.GapToNextItem;
    }

    private SpawnSchedule CreateBallSchedule(in RunKind run) => new()
    {
        IsAllowed = run.HasThrowables(ChallengeType.Kick),
        RegularGap = CalculateThrowableGap(run, BallDistance, RaceBallDistance, Hero.UpgradeLevels[1]),
        AlleyGapFactor = 0.4f,
        PlacedCount = placedBallCount, DistanceRunAtLastObject = distanceRunAtLastBall, MissedStreetIndices = MissedBallStreets,
    };

    private SpawnSchedule CreateBottleSchedule(in RunKind run) => new()
    {
        IsAllowed = run.HasThrowables(ChallengeType.Throw),
        RegularGap = CalculateThrowableGap(run, BottleDistance, RaceBottleDistance, Hero.UpgradeLevels[0]),
        AlleyGapFactor = 0.9f,
        PlacedCount = placedBottleCount, DistanceRunAtLastObject = distanceRunAtLastBottle, MissedStreetIndices = MissedBottleStreets,
    };

    private SpawnSchedule CreateHealthItemSchedule(in RunKind run) => new()
    {
        IsAllowed = !run.IsRace && run.HasHealthItems,
        PlacedCount = placedHealthItemCount, DistanceRunAtLastObject = distanceRunAtLastHealthItem, MissedStreetIndices = MissedHealthItemStreets,
    };

    /// <summary>Returns the regular distance between two balls or two bottles. In a race, the players' upgrades don't count.</summary>
    private static float CalculateThrowableGap(in RunKind run, float baseGap, float raceGap, int upgradeLevel)
    {
        if (run.IsRace) return SpawnSchedule.CalculateGapForUpgrade(raceGap, 0);
        return SpawnSchedule.CalculateGapForUpgrade(baseGap, upgradeLevel) * (run.IsChase ? GameView.ChaseThrowableGapFactor : 1);
    }

    private static HealthItemChoice CreateHealthItemChoice() => new()
    {
        // The upgrade indices are swapped on purpose: each distance uses the upgrade of the other kind of health item.
        GapAfterSmallItem = SpawnSchedule.CalculateHealthGapForUpgrade(SmallHealthDistance, Hero.UpgradeLevels[3]),
        GapAfterHealthKit = SpawnSchedule.CalculateHealthGapForUpgrade(HealthKitDistance, Hero.UpgradeLevels[2]),
        SmallItemCount = placedSmallHealthItemCount, HealthKitCount = placedHealthKitCount, LastItemKind = lastHealthItemKind,
    };

    /// <summary>Removes the records of objects whose lifetime is over and that are far from the hero.</summary>
    private void RemoveExpiredObjects(List<StreetObject> streetObjects)
    {
        double currentTime = RunProgress.GameTime;
        streetObjects.RemoveAll(streetObject => HasExpired(streetObject, currentTime) && !TryKeepHeldObject(streetObject));
    }

    private bool HasExpired(StreetObject streetObject, double currentTime)
    {
        bool isTimeOver = currentTime - streetObject.PlacementTime > streetObject.MinLifetimeSeconds;
        if (streetObject.Kind is StreetObjectKind.Coin or StreetObjectKind.HealthItem)
            return streetObject.IsPassed && !Hero.IsInRace || isTimeOver && streetObject.IsDynamic && streetObject.StreetIndex != CurrentStreetIndex;
        return isTimeOver && streetObject.IsDynamic && !IsStreetNearHero(streetObject.StreetIndex);
    }

    /// <summary>Keeps the record of the object in the hero's hand by removing it from its street. Returns false for all other objects.</summary>
    private static bool TryKeepHeldObject(StreetObject streetObject)
    {
        bool isHeld = GameView.Hero.Throws.IsHeld(streetObject);
        if (isHeld) streetObject.StreetIndex = HeldObjectStreetIndex;
        return isHeld;
    }

    /// <summary>The street index of the object in the hero's hand.</summary>
    private const int HeldObjectStreetIndex = -1;

    /// <summary>Whether a street is the hero's street or one that follows it.</summary>
    private bool IsStreetNearHero(int streetIndex) => streetIndex == CurrentStreetIndex || FilledStreetIndices.Contains(streetIndex);

    // ---- Lanes

    /// <summary>Returns the given lane offset, or that of another lane if a coin or item is nearby in this one.</summary>
    internal float GetLaneOffsetAvoidingItems(float laneOffset, int streetIndex, float distance) =>
        LaneChooser.GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distance, PlacedObjects.Coins, PlacedObjects.MissionItems);

    // ---- People who pass boxes

    /// <summary>Returns the places in an alley where porters can stand.</summary>
    private SceneObject[] GetPorterPlaces(int streetIndex) => streetIndex >= Streets.Length ? []
        : [.. Streets[streetIndex].Children.Where(static place => place.Tag == Constants.PorterTag)];

    /// <summary>Returns the position of the last porters in an alley, or null if there are none.</summary>
    private Vector3? FindLastPorterPosition(int streetIndex) => GetPorterPlaces(streetIndex).LastOrDefault()?.FindChild("1")!.Position;

    /// <summary>Places porters (people who pass boxes) in an alley where there is room, and returns their positions.</summary>
    /// <param name="avoidedPoint">A position near which no porters are placed. If it is null, there are no porters at all.</param>
    private List<Vector3> PlacePortersInAlley(int streetIndex, in RunProgress progress, Vector3? avoidedPoint)
    {
        bool isChase = GameView.Hero.IsInChase;
        List<Vector3> porterPositions = [];
        if (isChase && (progress.RobberEnergy < 0.1f || progress.HeroEnergy <= 0.12f)) return porterPositions;

        foreach (SceneObject porterPlace in GetPorterPlaces(streetIndex))
        {
            if (HasRoomAt(porterPlace.Position))
            {
                porterPlace.IsActive = true;
                StreetObjectPool.PlacePorters(porterPlace);
                porterPositions.Add(porterPlace.FindChild("1")!.Position);
            }
            else
            {
                porterPlace.IsActive = false;
                StreetObjectPool.RemovePorters(porterPlace);
            }
        }
        return porterPositions;

        bool HasRoomAt(Vector3 position)
        {
            const float minDistance = PorterDistance;
            if (avoidedPoint is not { } avoidedPosition || Vector3.Distance(position, avoidedPosition) <= minDistance) return false;
            return !PlacedObjects.MissionItems.Exists(item => item.StreetIndex == streetIndex && Vector3.Distance(item.Position, position) < minDistance);
        }
    }
}
