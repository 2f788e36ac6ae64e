using System.Numerics;

namespace Game;

/// <summary>The kinds of objects that come at regular distances.</summary>
internal enum ScheduledObjectKind { None, Health, Ball, Bottle }

/// <summary>
/// Keeps balls, bottles and health items at regular distances on any way through the town. At each point of a street, it decides which kind is due.
/// </summary>
internal sealed class SpawnScheduler
{
    internal const int FreeDistanceBehindBall = 10; // up to the end of the street
    internal const int LowEnergyHealthKitGap = 11, LowEnergySmallHealthItemGap = 9;
    private const float MinGapFactor = 0.3f, EarlyGapFactor = 0.8f, LowEnergy = 0.25f, MinEnergyForRegularHealthItem = 0.23f;

    private readonly PlacementContext context;
    private readonly RunProgress progress;
    private readonly SpawnSchedule ballSchedule, bottleSchedule, healthItemSchedule;
    private readonly HealthItemChoice healthItemChoice;
    private readonly PowerUpKind nextHealthItemKind;

    /// <summary>The index of the current street in the town, and its index in the list of streets ahead.</summary>
    private int streetIndex, streetAheadIndex;
    private float streetLength;
    private bool isAlley;

    /// <summary>Whether the hero has little energy, and the last health item is far enough away.</summary>
    private bool needsHealthItemNow;

    /// <summary>The distance that the hero will have run since the start of the run when he reaches the current point of the street.</summary>
    private double distanceRunAtCurrentPoint;

    private Vector3 lastObjectPosition;

    public SpawnScheduler(
        PlacementContext context, SpawnSchedule ballSchedule, SpawnSchedule bottleSchedule, SpawnSchedule healthItemSchedule,
        HealthItemChoice healthItemChoice)
    {
        this.context = context;
        this.ballSchedule = ballSchedule;
        this.bottleSchedule = bottleSchedule;
        this.healthItemSchedule = healthItemSchedule;
        this.healthItemChoice = healthItemChoice;
        progress = context.Progress;
        nextHealthItemKind = healthItemChoice.NextHealthItemKind;
        bottleSchedule.AdvanceNextObjectIfStreetHadNoRoom(progress.HeroStreetIndex, bottleSchedule.GetObjectGapOnStreet(progress.HeroStreetIndex));
        ballSchedule.AdvanceNextObjectIfStreetHadNoRoom(progress.HeroStreetIndex, ballSchedule.GetObjectGapOnStreet(progress.HeroStreetIndex));
        healthItemSchedule.AdvanceNextObjectIfStreetHadNoRoom(progress.HeroStreetIndex, healthItemChoice.GapAfterSmallHealthItem);
    }

    // ---- The current street

    /// <summary>The position of the last health item on the current street, or the hero's position if there is none.</summary>
    public Vector3 LastHealthItemPosition => healthItemSchedule.LastObjectPosition;

    /// <summary>Whether the current street has a ball or bottle, or will get one.</summary>
    public bool WillStreetHaveThrowables => WillThrowablesBeOnStreet(ballSchedule) || WillThrowablesBeOnStreet(bottleSchedule);

    private bool WillThrowablesBeOnStreet(SpawnSchedule throwableSchedule) => throwableSchedule.IsObjectKindAllowed
        && (throwableSchedule.ObjectCountOnStreet > 0
            || DistanceRunBeforeStreet + streetLength - throwableSchedule.DistanceRunAtLastObject >= throwableSchedule.ObjectGapOnCurrentStreet);

    /// <summary>About how far the hero will have run when he enters the current street.</summary>
    private float DistanceRunBeforeStreet => progress.DistanceRun + 0.4f * context.Map.StreetLengths[progress.HeroStreetIndex];

    /// <summary>Starts the placement on a street, and counts the objects that are already there.</summary>
    /// <param name="streetIndex">The index of the street in the town.</param>
    /// <param name="streetAheadIndex">The index of the street in the list of streets ahead.</param>
    /// <param name="isStreetReversed">Whether the hero will run from the end of the street to its start.</param>
    public void PrepareStreet(int streetIndex, int streetAheadIndex, bool isStreetReversed)
    {
        this.streetIndex = streetIndex;
        this.streetAheadIndex = streetAheadIndex;
        streetLength = context.Map.StreetLengths[streetIndex];
        isAlley = StreetMap.IsAlley(streetIndex);
        ballSchedule.ResetForStreet(streetIndex, default);
        bottleSchedule.ResetForStreet(streetIndex, default);
        healthItemSchedule.ResetForStreet(streetIndex, progress.HeroCenterLinePosition);
        CountExistingObjects(context.PlacedObjects.Obstacles, isStreetReversed);
        CountExistingObjects(context.PlacedObjects.PowerUps, isStreetReversed);
    }

    private void CountExistingObjects(List<StreetObject> streetObjects, bool isStreetReversed)
    {
        for (int i = 0; i < streetObjects.Count; i++)
        {
            StreetObject streetObject = streetObjects[isStreetReversed ? ^(i + 1) : i];
            if (streetObject.StreetIndex != streetIndex) continue;
            if (streetObject.Kind == StreetObjectKind.Bottle) bottleSchedule.CountExistingObject(streetObject.Position);
            else if (streetObject.Kind == StreetObjectKind.Ball) ballSchedule.CountExistingObject(streetObject.Position);
            else if (HealthItemChoice.IsHealthItem(streetObject.Id))
            {
                healthItemSchedule.CountExistingObject(streetObject.Position);
                healthItemChoice.RecordExistingHealthItem((PowerUpKind)streetObject.Id);
            }
        }
    }

    // ---- One step along the street

    /// <summary>
    /// Updates which kind of object is due at a point of the street. Adds the table rows of objects that would come too soon to excludedRowIndices.
    /// </summary>
    /// <param name="distanceFromStreetStart">The distance from the start of the street.</param>
    /// <param name="distanceFromStreetEntry">The distance from where the hero will enter the street.</param>
    /// <param name="freeStreetEndLength">The length that stays free at both ends of the street.</param>
    public void UpdateDueObjectKind(
        Vector3 position, float distanceFromStreetStart, float distanceFromStreetEntry, float freeStreetEndLength, List<int> excludedRowIndices)
    {
        float distanceRunBefore = DistanceRunBeforeStreet;
        needsHealthItemNow = healthItemSchedule.IsObjectKindAllowed && progress.HeroEnergy <= LowEnergy
            && IsLastHealthItemFarAway(position, distanceRunBefore + distanceFromStreetStart, streetLength - freeStreetEndLength);
        distanceRunAtCurrentPoint = distanceRunBefore + distanceFromStreetEntry;

        if (IsThrowableDue(ballSchedule, position, context.ObjectTable.BallRowRange, excludedRowIndices))
        {
            // Near the end of a street, the hero would have no room to kick a ball. But while he runs his current street in reverse, balls are placed
            // only near the end of this one. Don't change this, because all racers need the same streets.
            float distanceLeft = streetLength - distanceFromStreetStart;
            ballSchedule.IsObjectPending = progress.IsStreetReversed
                ? distanceLeft <= FreeDistanceBehindBall : distanceLeft >= FreeDistanceBehindBall;
        }
        if (IsThrowableDue(bottleSchedule, position, context.ObjectTable.BottleRowRange, excludedRowIndices)) bottleSchedule.IsObjectPending = true;
        if (IsHealthItemDue(position)) healthItemSchedule.IsObjectPending = true;

        ChooseSingleDueObjectKind(excludedRowIndices);
    }

    /// <summary>Whether a pattern with a health item should be placed at the current point of the street.</summary>
    public bool NeedsHealthPattern => context.RunKind.IsChaseOutsideRace && streetIndex != StreetMap.HomeStreetIndex && !isAlley
        && (healthItemSchedule.IsObjectPending || needsHealthItemNow) && healthItemSchedule is { ObjectCountOnStreet: 0, IsObjectKindAllowed: true }
        && DistanceSinceLastHealthItem >= EarlyGapFactor * healthItemChoice.GapToNextHealthItem;

    private double DistanceSinceLastHealthItem => distanceRunAtCurrentPoint - healthItemSchedule.DistanceRunAtLastObject;

    /// <summary>Whether a hero with little energy gets another health item, because the last one is far enough away.</summary>
    private bool IsLastHealthItemFarAway(Vector3 position, float reachedDistanceRun, float streetEndDistance)
    {
        if (healthItemSchedule.ObjectCountOnStreet > 0)
        {
            int minDistance = LowEnergySmallHealthItemGap * (healthItemSchedule.ObjectCountOnStreet + 1);
            return Vector3.Distance(healthItemSchedule.LastObjectPosition, position) >= minDistance;
        }

        int gap = healthItemChoice.LastHealthItemKind == PowerUpKind.SmallHealth
            ? LowEnergySmallHealthItemGap : LowEnergyHealthKitGap;
        return Math.Max(reachedDistanceRun, streetEndDistance) - healthItemSchedule.DistanceRunAtLastObject >= gap;
    }

    /// <summary>Whether a ball or bottle is due. If the last one is too near, the table rows of its kind are excluded.</summary>
    private bool IsThrowableDue(SpawnSchedule throwableSchedule, Vector3 position, (int First, int Last) tableRows, List<int> excludedRowIndices)
    {
        float distanceSinceLast = throwableSchedule.GetDistanceSinceLastObject(position, distanceRunAtCurrentPoint);
        bool isFirstOnStreet = throwableSchedule.ObjectCountOnStreet == 0;
        if (distanceSinceLast < MinGapFactor * throwableSchedule.ObjectGapOnCurrentStreet && !(isFirstOnStreet && needsHealthItemNow))
        {
            for (int row = tableRows.First; row <= tableRows.Last; row++) excludedRowIndices.Add(row);
            return false;
        }
        return distanceSinceLast >= throwableSchedule.ObjectGapOnCurrentStreet
            && (!isFirstOnStreet || throwableSchedule.IsObjectKindAllowed && !needsHealthItemNow);
    }

    private bool IsHealthItemDue(Vector3 position)
    {
        if (healthItemSchedule.ObjectCountOnStreet > 0)
            return Vector3.Distance(healthItemSchedule.LastObjectPosition, position) >= healthItemChoice.GapToNextHealthItem;
        return healthItemSchedule.IsObjectKindAllowed && !needsHealthItemNow && progress.HeroEnergy > MinEnergyForRegularHealthItem
            && DistanceSinceLastHealthItem >= healthItemChoice.GapToNextHealthItem;
    }

    /// <summary>Chooses one kind of object if several are due.</summary>
    private void ChooseSingleDueObjectKind(List<int> excludedRowIndices)
    {
        if (ballSchedule.IsObjectPending && bottleSchedule.IsObjectPending)
        {
            ballSchedule.IsObjectPending = context.ObjectPlacementRandom(0, 100) > 50;
            bottleSchedule.IsObjectPending = !ballSchedule.IsObjectPending;
        }
        else if (healthItemSchedule.IsObjectPending && (ballSchedule.IsObjectPending || bottleSchedule.IsObjectPending))
        {
            // Prefer the kind that is further behind its schedule.
            SpawnSchedule throwableSchedule = bottleSchedule.IsObjectPending ? bottleSchedule : ballSchedule;
            if (throwableSchedule.DistanceRunAtNextObject > healthItemChoice.DistanceRunAtNextHealthItem) throwableSchedule.IsObjectPending = false;
            else healthItemSchedule.IsObjectPending = false;
        }

        if (healthItemSchedule.IsObjectPending || needsHealthItemNow)
        {
            healthItemSchedule.MarkObjectDue(streetAheadIndex);
            if (isAlley && healthItemSchedule.ObjectCountOnStreet > 0) ExcludeHealthItems(excludedRowIndices); // an alley has at most one
        }
        else if (ballSchedule.IsObjectPending) ballSchedule.MarkObjectDue(streetAheadIndex);
        else if (bottleSchedule.IsObjectPending) bottleSchedule.MarkObjectDue(streetAheadIndex);
    }

    private void ExcludeHealthItems(List<int> excludedRowIndices)
    {
        excludedRowIndices.Add(context.ObjectTable.GetRowIndex(PowerUpKind.SmallHealth));
        excludedRowIndices.Add(context.ObjectTable.GetRowIndex(PowerUpKind.HealthKit));
        healthItemSchedule.IsObjectPending = needsHealthItemNow = false;
    }

    /// <summary>The kind of object that is due and hasn't been placed yet.</summary>
    public ScheduledObjectKind DueObjectKind
    {
        get
        {
            if (needsHealthItemNow || healthItemSchedule is { IsObjectPending: true, ObjectCountOnStreet: 0 }) return ScheduledObjectKind.Health;
            if (ballSchedule.IsObjectPending) return ScheduledObjectKind.Ball;
            return bottleSchedule.IsObjectPending ? ScheduledObjectKind.Bottle : ScheduledObjectKind.None;
        }
    }

    /// <summary>The row of the next health item in the object table.</summary>
    public int NextHealthItemRowIndex => context.ObjectTable.GetRowIndex(nextHealthItemKind);

    /// <summary>Returns the minimum distance between two balls or two bottles.</summary>
    public float GetMinThrowableGap(StreetObjectKind kind)
    {
        SpawnSchedule schedule = kind == StreetObjectKind.Ball ? ballSchedule : bottleSchedule;
        return schedule.RegularObjectGap * MinGapFactor * (schedule.ObjectCountOnStreet + 1);
    }

    // ---- Placed objects

    /// <summary>Records that the due object has been placed on the current street.</summary>
    public void MarkDueObjectPlaced()
    {
        if (ballSchedule.IsObjectPending) ballSchedule.MarkObjectPlaced(streetAheadIndex);
        else if (bottleSchedule.IsObjectPending) bottleSchedule.MarkObjectPlaced(streetAheadIndex);
        else if (healthItemSchedule.IsObjectPending || needsHealthItemNow) healthItemSchedule.MarkObjectPlaced(streetAheadIndex);
        ballSchedule.IsObjectPending = bottleSchedule.IsObjectPending = false;
    }

    /// <summary>Counts an object of any kind that has been placed, and stores its position.</summary>
    public void CountPlacedObject(ObjectTableRow tableRow, Vector3 position)
    {
        lastObjectPosition = position;
        healthItemSchedule.IsObjectPending = false;
        if (tableRow.Kind == StreetObjectKind.Bottle) bottleSchedule.CountPlacedObject(position);
        else if (tableRow.Kind == StreetObjectKind.Ball) ballSchedule.CountPlacedObject(position);
        else if (HealthItemChoice.IsHealthItem(tableRow.Id))
        {
            healthItemSchedule.CountPlacedObject(position);
            healthItemChoice.CountPlacedHealthItem((PowerUpKind)tableRow.Id);
        }
    }

    // ---- Objects that come with a pattern

    /// <summary>Returns the kind of the additional object for a pattern at this point of the street.</summary>
    public ScheduledObjectKind ChooseExtraObjectKind(Vector3 position, bool isHealthPattern)
    {
        bool isHealthItemDue = healthItemSchedule is { ObjectCountOnStreet: 0, IsObjectKindAllowed: true } && !needsHealthItemNow
            && DistanceSinceLastHealthItem >= EarlyGapFactor * healthItemChoice.GapToNextHealthItem;
        if (isHealthPattern || isHealthItemDue) return ScheduledObjectKind.Health;

        double distanceSinceBottle = distanceRunAtCurrentPoint - bottleSchedule.DistanceRunAtLastObject;
        float ballGap = ballSchedule.ObjectGapOnCurrentStreet * (ballSchedule.ObjectCountOnStreet > 0 ? 1 : EarlyGapFactor);
        bool isBallDue = ballSchedule is { IsObjectKindAllowed: true, IsObjectPending: true }
            && ballSchedule.GetDistanceSinceLastObject(position, distanceRunAtCurrentPoint) >= ballGap;
        bool isBottleDue = bottleSchedule is { ObjectCountOnStreet: 0, IsObjectKindAllowed: true, IsObjectPending: true }
            && distanceSinceBottle >= EarlyGapFactor * bottleSchedule.ObjectGapOnCurrentStreet
            && distanceSinceBottle <= bottleSchedule.ObjectGapOnCurrentStreet;
        if (isBallDue && isBottleDue)
            return bottleSchedule.DistanceRunAtNextObject <= ballSchedule.DistanceRunAtNextObject
                ? ScheduledObjectKind.Bottle : ScheduledObjectKind.Ball;
        if (isBallDue) return ScheduledObjectKind.Ball;
        return isBottleDue ? ScheduledObjectKind.Bottle : ScheduledObjectKind.None;
    }

    /// <summary>Counts the additional object of a pattern. Returns its ID, or 0 if there is none.</summary>
    public int CountExtraObject(ScheduledObjectKind extraKind, Vector3 patternStartPosition)
    {
        switch (extraKind)
        {
            case ScheduledObjectKind.Health:
                healthItemChoice.CountPlacedHealthItem(nextHealthItemKind);
                healthItemSchedule.MarkObjectPlaced(streetAheadIndex);
                lastObjectPosition = patternStartPosition;
                healthItemSchedule.CountExistingObject(patternStartPosition);
                healthItemSchedule.IsObjectPending = needsHealthItemNow = false;
                return (int)nextHealthItemKind;
            case ScheduledObjectKind.Ball: return CountThrowableInPattern(ballSchedule, ObstaclePattern.ExtraBallId);
            case ScheduledObjectKind.Bottle:
                return CountThrowableInPattern(bottleSchedule, ObstaclePattern.GetRandomBottleId(context.StreetObjectsRandom));
            default: return 0;
        }
    }

    private int CountThrowableInPattern(SpawnSchedule throwableSchedule, int objectId)
    {
        throwableSchedule.MarkObjectPlaced(streetAheadIndex);
        throwableSchedule.CountPlacedObject(lastObjectPosition);
        throwableSchedule.IsObjectPending = false;
        return objectId;
    }

    /// <summary>Stores the streets on which an object was due but found no room, so that the next object of its kind comes earlier.</summary>
    /// <param name="streetIndices">The streets that have been filled.</param>
    public void StoreStreetsWithoutRoom(List<int> streetIndices)
    {
        foreach (SpawnSchedule schedule in (SpawnSchedule[])[bottleSchedule, ballSchedule, healthItemSchedule])
            schedule.StoreStreetsWithoutRoom(streetIndices, progress.DistanceRun);
    }
}
