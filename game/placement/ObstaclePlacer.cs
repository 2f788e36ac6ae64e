using System.Numerics;

namespace Game;

/// <summary>
/// Places obstacles, balls, bottles, health items and patterns on the streets ahead. It follows each street in the hero's direction, and decides at
/// each step what to place.
/// </summary>
/// <param name="placePortersInAlley">
/// Places porters (people who pass boxes) in the alley with the given index, away from the given position, and returns their positions. Without a
/// position, it places nobody.
/// </param>
internal sealed class ObstaclePlacer(
    PlacementContext context, SpawnScheduler spawnScheduler, ObstacleChoice obstacleChoice, PatternChoice patternChoice,
    Func<int, Vector3?, List<Vector3>> placePortersInAlley)
{
    /// <summary>The minimum distance between two objects at which the hero can pass both of them at any speed.</summary>
    public const int MinPassableGap = 3;

    private const float GapAfterPorters = 5;

    /// <summary>The free distance behind a bottle, because the hero can't slide directly after he has picked it up.</summary>
    private const float MinDistanceAfterBottle = 8;

    private const int MaxPlacementStepsInReverse = 101;

    private readonly StreetMap map = context.Map;
    private readonly PlacedObjects placedObjects = context.PlacedObjects;
    private readonly RunKind runKind = context.RunKind;
    private readonly RandomInRange randomInRange = context.StreetObjectsRandom;

    /// <summary>The rows of the object table that are excluded at the current step, because the last object of this kind is too near.</summary>
    private readonly List<int> excludedRowIndices = [];

    public List<ObstaclePattern> PlacedPatterns { get; } = [];

    private float lastObjectLaneOffset;

    // ---- The current street. Distances are measured from where the hero enters it, and those named "FromStreetStart" or "OnStreet" from its start.

    private int streetIndex;
    private float streetLength, freeStreetEndLength, reachedDistanceFromEntry;

    /// <summary>The end of the last object, measured from where the hero enters the street.</summary>
    private float lastObjectEndDistanceFromEntry;

    /// <summary>The factor for the random distances between objects. It is smaller on streets with many obstacles.</summary>
    private float randomGapFactor;

    /// <summary>The last distance from the start of the street at which there was room for an object.</summary>
    private float lastFreeDistanceFromStreetStart;

    private bool isStreetReversed, isAlley;

    /// <summary>The objects that were on the street before new ones are placed.</summary>
    private StreetSearch existingObjects = null!;

    private StreetObjectKind lastObjectKind;
    private List<Vector3> porterPositions = [];

    public void FillStreets(List<int> streetIndices)
    {
        for (int i = 0; i < streetIndices.Count; i++)
        {
            PrepareStreet(streetIndices[i], i);
            float maxDistance = streetLength - freeStreetEndLength;
            for (int steps = 0; reachedDistanceFromEntry < maxDistance && !(isStreetReversed && steps == MaxPlacementStepsInReverse); steps++)
                PlaceObjectsAtNextPoint();
        }
        spawnScheduler.StoreStreetsWithoutRoom(streetIndices);
    }

    /// <param name="streetAheadIndex">The index of this street in the list of streets ahead.</param>
    private void PrepareStreet(int streetIndex, int streetAheadIndex)
    {
        this.streetIndex = streetIndex;
        streetLength = map.StreetLengths[streetIndex];
        isAlley = StreetMap.IsAlley(streetIndex);
        freeStreetEndLength = isAlley ? 1 : 4;
        existingObjects = placedObjects.SearchStreet(streetIndex);

        Vector3 heroPosition = context.Progress.HeroPosition;
        Vector3 streetStart = map.GetPosition(streetIndex, 0), streetEnd = map.GetPosition(streetIndex, map.WaypointCounts[streetIndex]);
        isStreetReversed = Vector3.Distance(heroPosition, streetStart) > Vector3.Distance(heroPosition, streetEnd);
        reachedDistanceFromEntry = lastObjectEndDistanceFromEntry = freeStreetEndLength;
        lastFreeDistanceFromStreetStart = 0;
        randomGapFactor = ChooseRandomGapFactor();
        spawnScheduler.PrepareStreet(streetIndex, streetAheadIndex, isStreetReversed);
        porterPositions = isAlley ? PlacePorters() : [];
        lastObjectKind = porterPositions.Count > 0 ? StreetObjectKind.Porters : StreetObjectKind.Nothing;
    }

    // Places porters in an alley, unless a mission that is won by hits needs the room for a ball or bottle. The robber may stay in the alleys for
    // minutes, so the player must be able to hit him there.
    private List<Vector3> PlacePorters()
    {
        bool needsRoomForThrowables = runKind.IsWonByHits && spawnScheduler.WillStreetHaveThrowables;
        return placePortersInAlley(streetIndex, needsRoomForThrowables ? null : spawnScheduler.LastHealthItemPosition);
    }

    private float ChooseRandomGapFactor()
    {
        // Request both random numbers even if one isn't used, because all racers must request the same ones.
        int chaseRandom = randomInRange(0, 100), missionRandom = randomInRange(0, 100);
        bool isDense = runKind.IsChase ? !runKind.IsRace && chaseRandom < 10 + 10 * runKind.RobberIndex : missionRandom < context.DenseStreetPercent;
        return isDense ? 0.75f : 1;
    }

    /// <summary>Converts a distance from where the hero enters the street to a distance from the start of the street, or back.</summary>
    private float FlipDistanceIfReversed(float distance) => isStreetReversed ? streetLength - distance : distance;

    private bool IsNearPorters(Vector3 position, float maxDistance = Porters.MinDistanceToOtherObjects) =>
        porterPositions.Exists(porter => Vector3.Distance(porter, position) < maxDistance);

    // ---- One step along the street

    private void PlaceObjectsAtNextPoint()
    {
        excludedRowIndices.Clear();
        reachedDistanceFromEntry++;
        Vector3 position = map.GetPosition(streetIndex, FlipDistanceIfReversed(reachedDistanceFromEntry));
        if (IsNearPorters(position)) return;

        spawnScheduler.UpdateDueObjectKind(
            position, FlipDistanceIfReversed(reachedDistanceFromEntry), reachedDistanceFromEntry, freeStreetEndLength, excludedRowIndices);
        bool needsHealthPattern = spawnScheduler.NeedsHealthPattern;
        bool isPatternPlaced = ShouldPlacePattern(needsHealthPattern) && TryPlacePattern(position, needsHealthPattern);
        if (!isPatternPlaced || CanObjectFollowPattern) PlaceSingleObject();
    }

    private bool ShouldPlacePattern(bool needsHealthPattern)
    {
        int raceRandom = randomInRange(0, 100), challengeRandom = randomInRange(0, 100), catchRandom = randomInRange(0, 100);
        if (isAlley) return false;
        if (runKind.IsRace && !needsHealthPattern && runKind.IsChase && raceRandom > 75) return false;
        if (runKind.IsMissionOfType(MissionType.Challenge) && challengeRandom > 30) return false;
        if (runKind.IsMissionOfType(MissionType.Catch) && catchRandom > 30) return false;
        return randomInRange(0, 100) < context.ObstacleChancePercent || needsHealthPattern;
    }

    /// <summary>Whether a single object may follow directly after a pattern.</summary>
    private bool CanObjectFollowPattern => runKind.IsMission && (runKind.LevelIndex == Lesson.CoinsLevelIndex
        || runKind.FailedRunCount >= 3 && runKind.MissionType is MissionType.Challenge or MissionType.Catch);

    // ---- Patterns

    private bool TryPlacePattern(Vector3 position, bool needsHealthPattern)
    {
        ScheduledObjectKind extraObject = spawnScheduler.ChooseExtraObjectKind(position, needsHealthPattern);
        int patternNumber = patternChoice.ChoosePatternNumber(map.StreetShapes[streetIndex], isStartStreet: false);
        if (extraObject == ScheduledObjectKind.Bottle && !patternChoice.ExcludesBottles) patternNumber = ObstaclePattern.BottlePatternNumber;
        if (needsHealthPattern) patternNumber = randomInRange(ObstaclePattern.FirstHealthPatternNumber, ObstaclePattern.LastHealthPatternNumber + 1);

        int[] parameters = patternChoice.ParametersByPattern[patternNumber];
        int gap = parameters[(int)PatternParameter.MinGap], patternLength = parameters[(int)PatternParameter.MaxLength];
        int direction = isStreetReversed ? -1 : 1;
        int startOnStreet = (int)FlipDistanceIfReversed(reachedDistanceFromEntry) + direction * (needsHealthPattern ? gap : gap + MinPassableGap);
        int endOnStreet = startOnStreet + direction * patternLength;
        int nextOnStreet = endOnStreet + direction * (gap + MinPassableGap);
        if (FlipDistanceIfReversed(endOnStreet) >= streetLength - freeStreetEndLength
            || placedObjects.HasObjectBetween(streetIndex, startOnStreet - direction * MinPassableGap, nextOnStreet)) return false;

        int extraObjectId = spawnScheduler.CountExtraObject(extraObject, map.GetPosition(streetIndex, startOnStreet, lastObjectLaneOffset));
        int[][] rows = patternChoice.RowsByPattern[patternNumber];
        PlacedPatterns.Add(new(streetIndex, patternNumber, rows, patternLength, startOnStreet, endOnStreet, extraObjectId));
        reachedDistanceFromEntry = lastObjectEndDistanceFromEntry = FlipDistanceIfReversed(nextOnStreet);
        return true;
    }

    // ---- Single objects

    private void PlaceSingleObject()
    {
        int rowIndex = ChooseObjectRowIndex();
        if (rowIndex < 0) return;

        ObjectTableRow tableRow = context.ObjectTable.Rows[rowIndex];
        float gap = GetGapBeforeObject(tableRow);
        float extraGap = randomGapFactor * randomInRange.NextFloat(0.3f * context.MaxRandomGap, context.MaxRandomGap);
        bool isBottle = tableRow.Kind == StreetObjectKind.Bottle;
        bool hasRoom = TryFindRoom(gap + extraGap, tableRow.SizeAlongStreet, isBottle ? MinDistanceAfterBottle : 0);
        if (hasRoom) lastFreeDistanceFromStreetStart = FlipDistanceIfReversed(reachedDistanceFromEntry);
        float minPorterDistance = isBottle ? MinDistanceAfterBottle : Porters.MinDistanceToOtherObjects;
        if (IsNearPorters(map.GetPosition(streetIndex, lastFreeDistanceFromStreetStart, lastObjectLaneOffset), minPorterDistance))
            return;

        // Request both random numbers even if one isn't used, because all racers must request the same ones.
        int reverseRandom = randomInRange(0, 100), forwardRandom = randomInRange(0, 100);
        if (!hasRoom || placedObjects.HasObjectBetween(streetIndex, lastFreeDistanceFromStreetStart - 1, lastFreeDistanceFromStreetStart + 1)) return;

        bool isAtEnd = reachedDistanceFromEntry >= streetLength - freeStreetEndLength;
        if (isAtEnd && (reachedDistanceFromEntry <= freeStreetEndLength
            || (isStreetReversed ? reverseRandom : forwardRandom) >= context.ObstacleChancePercent))
            return;

        spawnScheduler.MarkDueObjectPlaced();
        AddStreetObject(tableRow, lastFreeDistanceFromStreetStart, gap);
    }

    /// <summary>Returns the row in the object table of the next object, or −1 if none is possible here.</summary>
    private int ChooseObjectRowIndex() => spawnScheduler.DueObjectKind switch
    {
        ScheduledObjectKind.Health => spawnScheduler.NextHealthItemRowIndex,
        ScheduledObjectKind.Ball => randomInRange(context.ObjectTable.BallRowRange.First, context.ObjectTable.BallRowRange.Last + 1),
        // The upper limit is exclusive, so the last kind of bottle is never chosen here. Therefore it is rarer than the others.
        ScheduledObjectKind.Bottle => randomInRange(context.ObjectTable.BottleRowRange.First, context.ObjectTable.BottleRowRange.Last),
        _ => obstacleChoice.ChooseObjectRowIndex(streetIndex, map.LocationTypes[streetIndex], excludedRowIndices),
    };

    private float GetGapBeforeObject(ObjectTableRow tableRow)
    {
        if (lastObjectKind == StreetObjectKind.Porters) return GapAfterPorters;
        if (tableRow.Kind.IsThrowable() && tableRow.Kind == lastObjectKind) return spawnScheduler.GetMinThrowableGap(tableRow.Kind);
        return lastObjectKind == StreetObjectKind.Bottle ? Math.Max(MinDistanceAfterBottle, tableRow.MinGapToNextObject) : tableRow.MinGapToNextObject;
    }

    /// <summary>
    /// Moves on to the place of a new object. If the next existing object leaves no room, moves on to the end of that object and returns false.
    /// </summary>
    private bool TryFindRoom(float gapBefore, float sizeAlongStreet, float gapAfter)
    {
        float searchStart = FlipDistanceIfReversed(lastObjectEndDistanceFromEntry);
        float aheadDistance = streetLength - freeStreetEndLength, aheadHalfLength = 0, aheadGap = 0;
        if ((isStreetReversed ? existingObjects.FindObjectBefore(searchStart) : existingObjects.FindObjectBeyond(searchStart)) is { } ahead)
        {
            aheadDistance = FlipDistanceIfReversed(ahead.DistanceFromStreetStart);
            aheadHalfLength = ahead.SizeAlongStreet / 2;
            aheadGap = randomGapFactor * ahead.MinGapToNextObject;
        }
        if (lastObjectEndDistanceFromEntry + gapBefore >= aheadDistance - aheadHalfLength - Math.Max(aheadGap, gapAfter))
        {
            reachedDistanceFromEntry = lastObjectEndDistanceFromEntry = aheadDistance + aheadHalfLength;
            return false;
        }
        reachedDistanceFromEntry = lastObjectEndDistanceFromEntry + gapBefore;
        lastObjectEndDistanceFromEntry = reachedDistanceFromEntry + sizeAlongStreet / 2;
        return true;
    }

    private void AddStreetObject(ObjectTableRow tableRow, float distanceFromStreetStart, float minGap)
    {
        bool isHealthItem = HealthItemChoice.IsHealthItem(tableRow.Id);
        float laneOffset;
        if (isHealthItem)
        {
            laneOffset = Lane.All[randomInRange(0, 3)];
            List<StreetObject> coins = placedObjects.Coins, items = placedObjects.MissionItems;
            laneOffset = LaneChooser.GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distanceFromStreetStart, coins, items);
            if (isAlley) distanceFromStreetStart = LaneChooser.GetDistanceBehindItems(streetIndex, distanceFromStreetStart, coins, items);
        }
        else
        {
            laneOffset = LaneChooser.GetRandomLaneOffset(tableRow.Kind, tableRow.SizeAcrossStreet, map.StreetWidths[streetIndex], randomInRange);
            // A ball after a bottle, or a bottle after a ball, is placed on the other side of the street.
            bool isOtherThrowable = tableRow.Kind.IsThrowable() && lastObjectKind.IsThrowable() && tableRow.Kind != lastObjectKind;
            if (isOtherThrowable && lastObjectLaneOffset != 0) laneOffset = -lastObjectLaneOffset;
        }
        if (isAlley) laneOffset = 0;

        (Vector3, Vector3) pose = map.GetObjectPose(streetIndex, distanceFromStreetStart, laneOffset);
        StreetObject streetObject =
            tableRow.CreateStreetObject(streetIndex, distanceFromStreetStart, laneOffset, pose, minGap, (float)context.Progress.Time);
        if (!isHealthItem && IsDuplicate(streetObject)) return;
        (isHealthItem ? placedObjects.PowerUps : placedObjects.Obstacles).Add(streetObject);
        spawnScheduler.CountPlacedObject(tableRow, streetObject.Position);
        lastObjectLaneOffset = laneOffset;
        lastObjectKind = tableRow.Kind;
    }

    /// <summary>Whether the new object already exists, or would be a second ball or bottle in the alleys.</summary>
    private bool IsDuplicate(StreetObject newObject)
    {
        bool isThrowableInAlley = isAlley && newObject.Kind.IsThrowable();
        return placedObjects.Obstacles.Exists(other => newObject.IsSameObject(other) || isThrowableInAlley && IsExistingThrowable(other));

        // All alleys together have one ball or bottle. In missions that are won by hits, each alley has one.
        bool IsExistingThrowable(StreetObject other) => other.Kind.IsThrowable()
            && (runKind.IsWonByHits ? other.StreetIndex == streetIndex : StreetMap.IsAlley(other.StreetIndex));
    }
}
