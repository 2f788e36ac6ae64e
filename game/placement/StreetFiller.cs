using Engine;

namespace Game;

/// <summary>
/// Fills the streets ahead of the hero with objects. This takes several steps, which are spread over the first part of each street. Each run has its
/// own instance.
/// </summary>
internal sealed class StreetFiller
{
    internal const int PlacementStepCount = (int)PlacementStep.Done;
    private const float StreetFractionForPlacementSteps = 0.2f;

    private readonly Run run;
    private readonly RegularObjectPlacer regularObjectPlacer;

    /// <summary>When each street last got items to collect; 0 for never.</summary>
    private readonly float[] lastItemRefillTimeByStreet = new float[StreetMap.MaxStreetCount];

    /// <summary>The indices of the streets that follow the hero's street, on which objects are placed.</summary>
    private List<int> streetsAhead = [];

    private PlacementStep lastPlacementStep;

    /// <summary>The distance that the hero runs between two steps.</summary>
    private float distanceBetweenPlacementSteps;

    /// <summary>The total length of the streets that the hero has finished in this run, and the length of his current street.</summary>
    private float finishedStreetsLength, currentStreetLength;

    /// <summary>Whether some of the placed coins aren't shown yet.</summary>
    private bool hasHiddenCoins;

    public StreetFiller(Run run)
    {
        this.run = run;
        regularObjectPlacer = new(run);
        PowerUps = new(run, regularObjectPlacer);
        Letters = new(run);
    }

    public PowerUpPlacer PowerUps { get; }
    public LetterPlacer Letters { get; }

    private RunnerPath HeroPath => run.Hero.Path;
    private PlacedObjects PlacedObjects => run.PlacedObjects;
    private SpawnChances Chances => run.SpawnChances;

    /// <summary>Whether a street is the hero's street or one that follows it.</summary>
    public bool IsStreetNearHero(int streetIndex) => streetIndex == HeroPath.CurrentStreetIndex || streetsAhead.Contains(streetIndex);

    public void PostponeNextHealthItem() => regularObjectPlacer.PostponeNextHealthItem();

    // ---- The steps

    public PlacementStep NextPlacementStep { get; private set; }
    public bool HasNextPlacementStep => NextPlacementStep < PlacementStep.Done;

    /// <summary>Begins with the first step again, because the hero has entered a street.</summary>
    public void OnHeroEnteredStreet()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        NextPlacementStep = PlacementStep.EnterStreet;
        distanceBetweenPlacementSteps = HeroPath.StreetLengths[streetIndex] * StreetFractionForPlacementSteps / PlacementStepCount;
        run.ObjectsAhead.OnHeroEnteredStreet(streetIndex);
    }

    /// <summary>Takes the next step if the hero has run far enough. Must be called in each frame.</summary>
    public void TakePlacementStepIfDue()
    {
        float distance = HeroPath.DistanceOnStreet;
        if (distance > distanceBetweenPlacementSteps * PlacementStepCount) TakeRemainingPlacementSteps();
        else if (distance >= distanceBetweenPlacementSteps * (int)NextPlacementStep) TakePlacementStep(NextPlacementStep++);
    }

    internal void TakeRemainingPlacementSteps()
    {
        while (HasNextPlacementStep) TakePlacementStep(NextPlacementStep++);
    }

    internal void TakePlacementStep(PlacementStep step)
    {
        lastPlacementStep = step;
        switch (step)
        {
            case PlacementStep.EnterStreet:
                ChooseStreetsAhead();
                break;
            case PlacementStep.RemoveSites:
                PitsAndBuildingSites.CloseExpiredSites(run, Progress.Time);
                break;
            case PlacementStep.PlaceSites:
                run.Town.PitsAndBuildingSites.OpenSites(CreateContext(), Chances, streetsAhead);
                break;
            case PlacementStep.ShowSites:
                run.Town.PitsAndBuildingSites.ShowOpenSites(PlacedObjects);
                break;
            case PlacementStep.RemoveObstacles:
                RemoveExpiredObjects(PlacedObjects.Obstacles);
                PlacedObjects.PatternSlots.Clear();
                break;
            case PlacementStep.PlaceObstacles:
                PlaceObstacles(streetsAhead);
                PatternPlacer.PlaceObjects();
                break;
            case PlacementStep.ShowObstacles:
                ShowObstacles();
                UpdateNearbyObjects();
                break;
            case PlacementStep.RemoveItems:
                if (IsItemMission || run.IsMissionOfType(MissionType.Word)) RemoveDistantObjects(PlacedObjects.MissionItems);
                RemoveExpiredObjects(PlacedObjects.Coins);
                break;
            case PlacementStep.PlaceItems:
                PlaceCoinsAndMissionItems(streetsAhead);
                break;
            case PlacementStep.ShowItems:
                ShowCoinsAndItems();
                break;
            case PlacementStep.UpdatePowerUps:
                RemoveDistantObjects(PlacedObjects.PowerUps);
                PowerUps.PlacePowerUps(CreateContext(), streetsAhead);
                run.Town.ShownPickups.ShowPowerUps(PlacedObjects.PowerUps);
                break;
            case PlacementStep.UpdateAttacker:
                run.Town.Attackers.UpdateAttackerOnNewStreet(run);
                break;
        }
    }

    private void ChooseStreetsAhead()
    {
        bool isFirstStreet = currentStreetLength == 0;
        finishedStreetsLength += currentStreetLength;
        currentStreetLength = HeroPath.StreetLengths[HeroPath.CurrentStreetIndex];
        if (run.IsRace && isFirstStreet)
        {
            Chances.PrepareForRace();
            Letters.PrepareForMission(0);
        }

        SynchronizeRandomNumbers();
        Chances.IncreaseObstacleChanceIfDue(Progress.Time);
        streetsAhead = HeroPath.GetNextStreetIndices(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed);
    }

    private void SynchronizeRandomNumbers() => run.RandomNumbers.SynchronizeRaceStreamsForNewStreet(run.IsMissionOfType(MissionType.Word));

    // ---- The start of a run

    /// <summary>Places objects ahead of the hero on the first street of a run.</summary>
    public void PlaceObjectsOnStartStreet(int streetIndex)
    {
        PatternPlacer patternPlacer = PatternPlacer;
        patternPlacer.ChoosePatternsOnStartStreet(streetIndex, HeroPath.StartDistanceFromStreetStart, HeroPath.IsStreetReversed);
        PlacedObjects.Obstacles.Clear();
        run.Town.ShownObstacles.Hide(run.Throws.HeldObject);
        patternPlacer.PlaceObjects();
        if (run is { IsRace: false, HasRobber: true, Robber.Path: { } robberPath }) RemoveObstaclesAt(robberPath);
        run.Town.ShownObstacles.Show(PlacedObjects.Obstacles, run.RequestedThrowables);
        UpdateNearbyObjects();
    }

    // The first obstacles often lie where the robber starts, so he would stand inside a crate or a taxi. In races they stay, because players with older
    // versions must meet the same objects.
    private void RemoveObstaclesAt(RunnerPath robberPath)
    {
        const float gapAlongStreet = 0.3f, gapAcrossStreet = 0.1f;
        PlacedObjects.Obstacles.RemoveAll(obstacle =>
            MathF.Abs(robberPath.GetDistanceAhead(obstacle)) < obstacle.SizeAlongStreet / 2 + gapAlongStreet
            && robberPath.GetSidewaysDistance(obstacle, Lane.Middle) < gapAcrossStreet);
    }

    /// <summary>Places coins and items on the first street of a mission, because the hero may need a minute to reach the next street.</summary>
    public void PlaceItemsOnStartStreet(int streetIndex)
    {
        PlaceCoinsAndMissionItems([streetIndex]);
        ShowCoinsAndItems();
        UpdateNearbyObjects();
    }

    /// <summary>Places the coins of a single street when a run begins.</summary>
    /// <param name="areCoinsMissionItems">Whether these coins are the items that a mission asks for.</param>
    public void PlaceCoinsOnStartStreet(int streetIndex, bool areCoinsMissionItems)
    {
        (areCoinsMissionItems ? PlacedObjects.MissionItems : PlacedObjects.Coins).Clear();
        PlaceCoins([streetIndex], areCoinsMissionItems);
        if (areCoinsMissionItems) ShowMissionItems();
        else ShowNearestCoins();
    }

    // ---- Lessons, whose objects have fixed places

    /// <summary>Places the objects at the start of a lesson, or of the first mission in which an item must be brought back.</summary>
    public void PlaceLessonObjects(int startStreetIndex, int levelIndex)
    {
        PlacedObjects.Obstacles.Clear();
        PlaceLessonObjects(LessonObject.GetObjectsAtStart(levelIndex, startStreetIndex));
        UpdateNearbyObjects();
    }

    /// <summary>Places a ball or bottle in each lane of the next streets.</summary>
    public void PlaceLessonObjectsAhead(int lessonIndex, int currentStreetIndex, bool isStreetReversed)
    {
        PlaceLessonObjects([.. HeroPath.GetNextStreetIndices(currentStreetIndex, isStreetReversed)
            .SelectMany(streetIndex => LessonObject.GetObjectsOnFollowingStreet(lessonIndex, streetIndex))]);
        UpdateNearbyObjects();
    }

    private void PlaceLessonObjects(LessonObject[] lessonObjects)
    {
        PlacementContext context = CreateContext();
        foreach ((int objectId, int streetIndex, float distance, float laneOffset) in lessonObjects)
        {
            StreetObject newObject = context.CreateStreetObject(context.ObjectTable.FindById(objectId)!, streetIndex, distance, laneOffset);
            if (!PlacedObjects.Obstacles.Exists(newObject.IsSameObject)) PlacedObjects.Obstacles.Add(newObject);
        }
        ShowObstacles();
    }

    // ---- Obstacles and patterns

    /// <summary>Chooses and places the obstacles, balls, bottles and health items on the streets ahead.</summary>
    private void PlaceObstacles(List<int> streetIndices)
    {
        List<ObstaclePattern> placedPatterns = regularObjectPlacer.PlaceObstacles(CreateContext(), streetIndices, ObstacleChoice, PatternChoice);
        PlacedObjects.Patterns.Clear();
        PlacedObjects.Patterns.AddRange(placedPatterns);
    }

    private ObstacleChoice ObstacleChoice =>
        new(Chances.ObstacleWeights, ObjectTable.Current, run.Kind, RandomStreams.StreetObjects);

    private PatternChoice PatternChoice => new(run.Town.ObstaclePatternFile.ParametersByPattern, run.Town.ObstaclePatternFile.RowsByPattern,
        run.Kind, run.RequestedThrowables.HasOnlyRequestedBottles, RandomStreams.StreetObjects);

    private PatternPlacer PatternPlacer => new(CreateContext(), PatternChoice);

    private void ShowObstacles()
    {
        run.Town.ShownObstacles.Hide(run.Throws.HeldObject);
        // Show the objects on the hero's street first, because there are fewer scene objects than placed objects.
        List<StreetObject> nearestFirst = [.. PlacedObjects.Obstacles.OrderBy(streetObject =>
            streetObject.StreetIndex == HeroPath.CurrentStreetIndex ? 0 : GetDistanceAlongHeroWay(streetObject))];
        run.Town.ShownObstacles.Show(nearestFirst, run.RequestedThrowables);
    }

    /// <summary>Updates the lists of objects near the hero and the robber.</summary>
    private void UpdateNearbyObjects()
    {
        run.ObjectsAhead.AddNewObjects();
        if (run.HasRobber && run.Robber.Path is not null) run.Robber.Obstacles.UpdateStreetObjects();
    }

    // ---- Coins and the items that a mission asks for

    public LostItemPlacer CreateLostItemPlacer() => new(CreateContext(), HeroPath);

    private bool IsItemMission => run.IsMissionOfType(MissionType.Collection) || run.IsMissionOfType(MissionType.MultipleCollection);

    private void PlaceCoinsAndMissionItems(List<int> streetIndices)
    {
        PlaceCoins(streetIndices, false);
        if (run.IsCoinMission) PlaceCoins(streetIndices, true);
        else if (IsItemMission) PlaceMissionItems(streetIndices);
        else if (run.IsMissionOfType(MissionType.Word)) PlaceLetters(streetIndices);
    }

    /// <param name="areCoinsMissionItems">Whether these coins are the items that a mission asks for.</param>
    internal void PlaceCoins(List<int> streetIndices, bool areCoinsMissionItems)
    {
        CoinPlacer coinPlacer = CreateCoinPlacer(areCoinsMissionItems);
        foreach (int streetIndex in streetIndices) coinPlacer.PlaceCoins(streetIndex);
    }

    private CoinPlacer CreateCoinPlacer(bool areCoinsMissionItems) =>
        new(CreateContext(), ObjectTable.Current.CoinRow, areCoinsMissionItems, lastItemRefillTimeByStreet);

    private void PlaceMissionItems(List<int> streetIndices)
    {
        var itemPlacer = new ItemPlacer(CreateContext(), run.Mission, lastItemRefillTimeByStreet);
        foreach (int streetIndex in streetIndices)
        {
            itemPlacer.PlaceItemsInPatternSlots(streetIndex);
            itemPlacer.PlaceItems(streetIndex, StreetMap.IsAlley(streetIndex) ? run.Town.Porters.FindLastPorterPosition(streetIndex) : null);
        }
    }

    private void PlaceLetters(List<int> streetIndices)
    {
        PlacementContext context = CreateContext();
        foreach (int streetIndex in streetIndices) Letters.PlaceLetters(context, streetIndex, lastItemRefillTimeByStreet);
        run.Town.ShownPickups.ShowLetters(PlacedObjects.MissionItems);
    }

    private void ShowCoinsAndItems()
    {
        if (IsItemMission) ShowMissionItems();
        ShowNearestCoins();
    }

    private void ShowMissionItems()
    {
        run.Town.ShownPickups.HideMissionItems();
        run.Town.ShownPickups.ShowMissionItems(PlacedObjects.MissionItems, run.ActivePowerUps.CoinValue);
        if (run.IsCoinMission) run.Town.ShownPickups.VaryMissionCoinRotationSpeeds();
    }

    private void ShowNearestCoins()
    {
        hasHiddenCoins = PlacedObjects.Coins.Count > ShownPickups.CoinPoolSize;
        // Show the nearest coins first, because there are fewer scene objects than placed coins.
        PlacedObjects.SortCoinsByDistance(GetDistanceAlongHeroWay);
        run.Town.ShownPickups.HideCoins();
        run.Town.ShownPickups.ShowCoins(PlacedObjects.Coins, run.ActivePowerUps.CoinValue);
        run.Town.ShownPickups.VaryCoinRotationSpeeds();
    }

    /// <summary>
    /// Shows the remaining coins when the hero has run half of his street. The remaining coins reuse the scene objects of the coins that the hero has
    /// passed.
    /// </summary>
    public void ShowHiddenCoins()
    {
        if (!hasHiddenCoins || HeroPath.DistanceOnStreet < HeroPath.StreetLengths[HeroPath.CurrentStreetIndex] / 2) return;
        ShowNearestCoins();
        hasHiddenCoins = false;
    }

    /// <summary>
    /// Returns the distance of an object along the hero's way, measured from where he entered his street. Objects that the hero has passed count as
    /// farthest. So do objects that are neither on his street nor on a street that follows.
    /// </summary>
    private float GetDistanceAlongHeroWay(StreetObject streetObject)
    {
        int streetIndex = streetObject.StreetIndex;
        if (streetObject.IsPassed) return float.MaxValue;
        if (streetIndex == HeroPath.CurrentStreetIndex)
        {
            float distance = HeroPath.GetDistanceFromStreetEntry(streetObject, HeroPath.IsStreetReversed);
            return distance > HeroPath.DistanceOnStreet ? distance : float.MaxValue;
        }
        foreach (Side side in StreetMap.Sides)
        {
            NextStreet next = HeroPath.GetNextStreet(side);
            if (next.StreetIndex != streetIndex) continue;
            return HeroPath.StreetLengths[HeroPath.CurrentStreetIndex] + HeroPath.GetDistanceFromStreetEntry(streetObject, next.IsStreetReversed);
        }
        return float.MaxValue;
    }

    // ---- Power-ups in a chase

    /// <summary>Places a magnet, a shield or more valuable coins on the street that the hero has just entered, if one of them is due.</summary>
    public void PlaceChasePowerUp(int streetIndex)
    {
        if (PowerUps.TryPlaceChasePowerUp(CreateContext(), streetIndex)) run.Town.ShownPickups.ShowPowerUps(PlacedObjects.PowerUps);
    }

    // ---- Removing objects

    /// <summary>Removes the records of objects whose lifetime is over and that are far from the hero.</summary>
    private void RemoveExpiredObjects(List<StreetObject> streetObjects)
    {
        double currentTime = Progress.Time;
        streetObjects.RemoveAll(streetObject => HasExpired(streetObject, currentTime));
    }

    private bool HasExpired(StreetObject streetObject, double currentTime)
    {
        bool isTimeOver = currentTime - streetObject.PlacementTime > streetObject.MinLifetimeSeconds;
        if (streetObject.Kind is StreetObjectKind.Coin or StreetObjectKind.HealthItem)
            return streetObject.IsPassed && !run.IsRace || isTimeOver && streetObject.IsPlacedDuringRun
                && streetObject.StreetIndex != HeroPath.CurrentStreetIndex;
        return isTimeOver && streetObject.IsPlacedDuringRun && !IsStreetNearHero(streetObject.StreetIndex);
    }

    /// <summary>Removes the records of objects that are not near the hero.</summary>
    private void RemoveDistantObjects(List<StreetObject> streetObjects) =>
        streetObjects.RemoveAll(streetObject => !IsStreetNearHero(streetObject.StreetIndex));

    /// <summary>Removes all objects from the streets.</summary>
    /// <param name="includesHeroAlley">Whether also the objects and porters in the hero's alley disappear.</param>
    public void RemoveObjects(bool includesHeroAlley = false)
    {
        if (includesHeroAlley) run.Town.AlleyObjects.HideObjectsInHeroAlley();
        PlacedObjects.Clear();
        run.Town.ShownObstacles.Hide(run.Throws.HeldObject);
        run.Town.PitsAndBuildingSites.ShowOpenSites(PlacedObjects);
        run.Town.ShownPickups.HideCoins();
        run.Town.ShownPickups.HideMissionItems();
        run.Town.ShownPickups.HidePowerUps();
        run.Town.ShownPickups.HideBombGlows();

        run.DestroyObjectsOfRun();
        run.Magnet.Hide();
    }

    // ---- The progress of the run

    private RunProgress Progress
    {
        get
        {
            if (run.IsRace)
            {
                float distanceOnStreet = currentStreetLength * StreetFractionForPlacementSteps / PlacementStepCount * (int)lastPlacementStep;
                float distanceFromStreetStart =
                    HeroPath.IsStreetReversed ? HeroPath.StreetLengths[HeroPath.CurrentStreetIndex] - distanceOnStreet : distanceOnStreet;
                return RunProgress.CreateForRacer(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed,
                    HeroPath.GetStreetPosition(HeroPath.CurrentStreetIndex, distanceFromStreetStart, 0), finishedStreetsLength + distanceOnStreet);
            }
            return new()
            {
                HeroStreetIndex = HeroPath.CurrentStreetIndex, IsStreetReversed = HeroPath.IsStreetReversed,
                HeroPosition = run.Hero.Model.Position, HeroCenterLinePosition = HeroPath.CurrentCurve.Start, DistanceRun = HeroPath.DistanceRun,
                Time = run.Time, HeroEnergy = run.Energy.Level, RobberEnergy = run.Robber.EnergyLevel,
            };
        }
    }

    private PlacementContext CreateContext() => new()
    {
        Map = StreetMap.Town, ObjectTable = ObjectTable.Current, PlacedObjects = PlacedObjects, RunKind = run.Kind, Progress = Progress,
        StreetObjectsRandom = RandomStreams.StreetObjects, ObjectPlacementRandom = RandomStreams.ObjectPlacement,
        ObstacleChancePercent = Chances.ObstacleChancePercent, DenseStreetPercent = Chances.BuildingSiteStreetPercent,
        CoinChancePercent = Chances.CoinChancePercent, ItemChancePercent = Chances.ItemChancePercent,
        MaxRandomGap = Chances.MaxRandomGap, MinItemGap = Chances.MinItemGap,
    };
}
