using System.Numerics;
using Engine;

namespace Game;

// Fills the streets ahead of the hero. The steps are spread over several frames (PlacementStep).
public sealed partial class RunnerPath
{
    internal const int PlacementStepCount = (int)PlacementStep.Done;

    // ---- How many balls, bottles and health items have been placed since the run began, and how far the hero had run at the last one of each kind

    private static int placedBottleCount, placedBallCount;
    private static int placedHealthItemCount, placedSmallHealthItemCount, placedHealthKitCount;
    private static double distanceRunAtLastBottle = 1, distanceRunAtLastBall = 1, distanceRunAtLastHealthItem = 1;

    /// <summary>The distance from the last health item to the next one.</summary>
    private static double gapToNextHealthItem = HealthKitDistance;

    private static PowerUpKind lastHealthItemKind = PowerUpKind.HealthKit;

    public PlacedObjects PlacedObjects = new();

    /// <summary>When each street last got items to collect; 0 for never.</summary>
    public float[] LastRefillTimeByStreet = new float[StreetMap.MaxStreetCount];

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    public List<int> MissedBottleStreets = [], MissedBallStreets = [], MissedHealthItemStreets = [];

    private PlacementStep placementStep;

    /// <summary>The total length of the streets that the hero has finished in this run, and the length of his current street.</summary>
    private float finishedStreetsLength, currentStreetLength;

    /// <summary>Resets the counters and times of placed objects for a new run.</summary>
    internal void ResetPlacementState()
    {
        placedBottleCount = placedBallCount = 0;
        placedHealthItemCount = placedSmallHealthItemCount = placedHealthKitCount = 0;
        distanceRunAtLastBottle = distanceRunAtLastBall = distanceRunAtLastHealthItem = 1;
        gapToNextHealthItem = HealthKitDistance;
        lastHealthItemKind = PowerUpKind.HealthKit;
        MissedBottleStreets.Clear();
        MissedBallStreets.Clear();
        MissedHealthItemStreets.Clear();
        Array.Clear(LastRefillTimeByStreet);
        finishedStreetsLength = currentStreetLength = 0;
        placementStep = default;
        PlacedPatterns.Clear();
        PlacedObjects.ResetCollisionChecks();
        GameView.RandomNumbers.BeginRun();
    }

    /// <summary>Adds the duration of a pause to all stored times, so that the placement of objects ignores the pause.</summary>
    internal void ShiftPlacementTimers(float pauseSeconds)
    {
        if (Hero.IsInRace) return;
        GameView.Hero.LastObstacleIncreaseTime += pauseSeconds;
        LastNeededLetterTime += pauseSeconds;
        LastChasePowerUpTime += pauseSeconds;
        for (int streetIndex = 0; streetIndex < LastRefillTimeByStreet.Length; streetIndex++)
            if (LastRefillTimeByStreet[streetIndex] != 0) LastRefillTimeByStreet[streetIndex] += pauseSeconds;
    }

    /// <summary>Postpones the next health item if there is still one near the hero.</summary>
    private void PostponeNextHealthItem()
    {
        Hero hero = GameView.Hero;
        PlacedObjects placedObjects = hero.HeroPath.PlacedObjects;
        if (placedObjects.Obstacles.Exists(PostponesNextItem) || placedObjects.PowerUps.Exists(PostponesNextItem))
            distanceRunAtLastHealthItem = hero.HeroPath.DistanceRun;

        bool PostponesNextItem(StreetObject streetObject) => (PowerUpKind)streetObject.Id == PowerUpKind.HealthKit
            || (PowerUpKind)streetObject.Id == PowerUpKind.SmallHealth && streetObject.StreetIndex == CurrentStreetIndex && GameView.HeroEnergy >= 0.23f;
    }

    // ---- The steps of the placement

    internal void RunPlacementStep(PlacementStep step)
    {
        placementStep = step;
        Hero hero = GameView.Hero;
        switch (step)
        {
            case PlacementStep.EnterStreet:
                StartPlacementOnStreet();
                break;
            case PlacementStep.RemoveSites:
                RemoveExpiredSites();
                break;
            case PlacementStep.PlaceSites:
                PlaceSites(FilledStreetIndices);
                break;
            case PlacementStep.ShowSites:
                ShowPlacedSites();
                break;
            case PlacementStep.RemoveObstacles:
                RemoveExpiredObjects(PlacedObjects.Obstacles);
                PlacedObjects.PatternMarks.Clear();
                break;
            case PlacementStep.PlaceObstacles:
                PlaceObstacles(FilledStreetIndices);
                PlacePatternObjects();
                break;
            case PlacementStep.ShowObstacles:
                ShowObstacles();
                UpdateNearbyObjects(PlacedObjects.HeroStreetIndex);
                break;
            case PlacementStep.RemoveItems:
                if (IsItemMission || hero.IsMissionOfType(MissionType.Word)) RemoveDistantMissionItems();
                RemoveExpiredObjects(PlacedObjects.Coins);
                break;
            case PlacementStep.PlaceItems:
                PlaceCoinsAndMissionItems(FilledStreetIndices);
                break;
            case PlacementStep.ShowItems:
                ShowCoinsAndItems();
                break;
            case PlacementStep.UpdatePowerUps:
                RemoveDistantPowerUps();
                PlacePowerUps(FilledStreetIndices);
                StreetObjectPool.ShowPowerUps(PlacedObjects.PowerUps);
                break;
            case PlacementStep.UpdateAttacker:
                hero.Attackers.UpdateOnNewStreet();
                break;
        }
    }

    private static bool IsItemMission =>
        GameView.Hero.IsMissionOfType(MissionType.Collection) || GameView.Hero.IsMissionOfType(MissionType.MultipleCollection);

    internal static bool IsCoinMission => GameView.Hero is { IsCoinMission: true };

    private void StartPlacementOnStreet()
    {
        bool isFirstStreet = currentStreetLength == 0;
        finishedStreetsLength += currentStreetLength;
        currentStreetLength = StreetLengths[CurrentStreetIndex];
        // In a race, times are calculated from the distance that the hero has run, so they start at 0.
        if (Hero.IsInRace && isFirstStreet) GameView.Hero.LastObstacleIncreaseTime = LastNeededLetterTime = 0;

        AlignRandomStreams();
        IncreaseObstacleChance();
        PlacedObjects.HeroStreetIndex = CurrentStreetIndex;
        FilledStreetIndices = GetNextStreetIndices(CurrentStreetIndex, IsReversed);
    }

    /// <summary>Synchronises the random number generators of all racers.</summary>
    private void AlignRandomStreams() => GameView.RandomNumbers.EnterStreet(GameView.Hero.IsMissionOfType(MissionType.Word));

    /// <summary>Returns the streets that follow at the end of a street: straight on, left and right.</summary>
    internal List<int> GetNextStreetIndices(int streetIndex, bool isReversed)
    {
        var nextStreets = new List<int>(Side.Count);
        for (int side = 0; side < Side.Count; side++)
            if (GetNextStreetIndex(streetIndex, isReversed, side) is >= 0 and int nextStreetIndex) nextStreets.Add(nextStreetIndex);
        return nextStreets;
    }

    private void ShowObstacles()
    {
        StreetObjectPool.HideObstacles();
        // Show the objects on the hero's street first, because there are fewer scene objects than placed objects.
        List<StreetObject> nearestFirst =
            [.. PlacedObjects.Obstacles.OrderBy(streetObject => streetObject.StreetIndex == CurrentStreetIndex ? 0 : GetDistanceAlongHeroWay(streetObject))];
        StreetObjectPool.ShowObstacles(nearestFirst);
    }

    /// <summary>Removes all objects from the streets.</summary>
    /// <param name="includesAlley">Whether also the objects and porters in the hero's alley disappear.</param>
    internal void RemoveObjects(bool includesAlley = false)
    {
        if (includesAlley) StreetObjectPool.HideAlleyObjects();
        PlacedObjects.Obstacles.Clear();
        StreetObjectPool.HideObstacles();
        PlacedObjects.PlacedSites.Clear();
        ShowPlacedSites();
        PlacedObjects.Coins.Clear();
        StreetObjectPool.HideCoins();
        PlacedObjects.MissionItems.Clear();
        StreetObjectPool.HideMissionItems();
        PlacedObjects.PowerUps.Clear();
        StreetObjectPool.HidePowerUps();
        PlacedObjects.PatternMarks.Clear();
        StreetObjectPool.HideGlows();

        if (GameView.Hero is not { } hero) return;
        hero.DestroyRunObjects();
        if (hero.Magnet is { } magnet) magnet.IsActive = false;
    }

    // ---- The progress of the run

    internal RunProgress RunProgress
    {
        get
        {
            if (Hero.IsInRace)
            {
                float distanceOnStreet = currentStreetLength * 0.2f / PlacementStepCount * (int)placementStep;
                float distanceFromStart = IsReversed ? StreetLengths[CurrentStreetIndex] - distanceOnStreet : distanceOnStreet;
                Vector3 position = GetStreetPosition(CurrentStreetIndex, distanceFromStart, 0);
                return RunProgress.CreateForRacer(CurrentStreetIndex, IsReversed, position, finishedStreetsLength + distanceOnStreet);
            }
            return new()
            {
                StreetIndex = CurrentStreetIndex, IsReversed = IsReversed,
                HeroPosition = GameView.Hero.Model.Position, HeroCenterLinePosition = CurrentCurve.Start, DistanceRun = DistanceRun,
                GameTime = Clock.SceneTime, RealTime = Clock.RealTime, FrameSeconds = Clock.DeltaTime,
                HeroEnergy = GameView.HeroEnergy, RobberEnergy = GameView.Hero.Robber.RobberPath?.EnergyLevel ?? 0,
            };
        }
    }

    private PlacementContext PlacementContext => new()
    {
        Map = streetMap, ObjectTable = ObjectTable.Current, PlacedObjects = PlacedObjects, Run = GameView.Hero.CurrentRunKind, Progress = RunProgress,
        ObjectRandom = RandomStreams.StreetObjects, MainRandom = RandomStreams.ObjectPlacement,
        ObstacleChancePercent = ObstaclePercent, DenseStreetPercent = SiteStreetPercent,
        CoinChancePercent = CoinPercent, ItemChancePercent = ItemPercent,
        MaxRandomGap = MaxRandomGap, MinItemGap = MinItemSpacing,
    };

    /// <summary>Returns the position and angles of an object on a street.</summary>
    internal (Vector3 Position, Vector3 Angles) GetObjectPose(int streetIndex, float distance, float laneOffset) =>
        streetMap.GetObjectPose(streetIndex, distance, laneOffset);

    /// <summary>Creates an object of the given kind on a street.</summary>
    /// <param name="extraGap">An addition to the minimum distance to the next object.</param>
    private StreetObject CreateStreetObject(ObjectTableRow tableRow, int streetIndex, float distance, float laneOffset, float extraGap = 0) =>
        tableRow.CreateStreetObject(streetIndex, distance, laneOffset, GetObjectPose(streetIndex, distance, laneOffset),
            tableRow.MinGap + extraGap, (float)RunProgress.GameTime);
}
