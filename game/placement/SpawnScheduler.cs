using System.Numerics;

namespace Game;

/// <summary>The kinds of objects that come at regular distances.</summary>
internal enum PacedObject { None, Health, Ball, Bottle }

/// <summary>
/// Keeps balls, bottles and health items at regular distances, whatever streets the hero takes. While a street
/// is filled, it decides at each point which of them is due, and which must not come yet.
/// </summary>
internal sealed class SpawnScheduler
{
    private const float MinGapFactor = 0.3f, EarlyGapFactor = 0.8f, LowEnergy = 0.25f, EnoughEnergy = 0.23f;
    private const int KickBallInPattern = 502;

    private readonly PlacementContext filling;
    private readonly RunProgress progress;
    private readonly SpawnPace balls, bottles, health;
    private readonly HealthItemChoice healthItemChoice;
    private readonly SplPowerId next;

    /// <summary>The index of the current street in the town, and its number among the streets ahead.</summary>
    private int path, street;
    private float length;
    private bool alley;

    /// <summary>Whether the hero has little energy, and the last health item is far enough away.</summary>
    private bool needsHealthNow;

    /// <summary>How far the hero will have run when he reaches the current point of the street.</summary>
    private double run;

    /// <summary>The position of the last object that was placed.</summary>
    private Vector3 lastPosition;

    public SpawnScheduler(
        PlacementContext filling, SpawnPace balls, SpawnPace bottles, SpawnPace health,
        HealthItemChoice healthItemChoice)
    {
        this.filling = filling;
        this.balls = balls;
        this.bottles = bottles;
        this.health = health;
        this.healthItemChoice = healthItemChoice;
        progress = filling.Progress;
        next = healthItemChoice.NextKind;
        bottles.CarryOver(progress.Street, bottles.GapOn(progress.Street));
        balls.CarryOver(progress.Street, balls.GapOn(progress.Street));
        health.CarryOver(progress.Street, healthItemChoice.SmallGap);
    }

    // ---- The current street

    /// <summary>The position of the last health item on the current street, or the hero's position if there is none.</summary>
    public Vector3 LastHealthItemPosition => health.LastPosition;

    /// <summary>Whether the current street has a ball or bottle, or will get one.</summary>
    public bool HasThrowables => HasOnStreet(balls) || HasOnStreet(bottles);

    private bool HasOnStreet(SpawnPace throwables) => throwables.IsAllowed
        && (throwables.CountOnStreet > 0 || DistanceBeforeStreet + length - throwables.LastDistance >= throwables.StreetGap);

    /// <summary>About how far the hero will have run when he enters the current street.</summary>
    private float DistanceBeforeStreet => progress.Distance + 0.4f * filling.Map.Lengths[progress.Street];

    /// <summary>Begins a new street, and counts the objects that are already there.</summary>
    /// <param name="path">The index of the street in the town.</param>
    /// <param name="street">The number of the street among the streets ahead, from 0.</param>
    /// <param name="reversed">Whether the hero will run from the end of the street to its start.</param>
    public void BeginStreet(int path, int street, bool reversed)
    {
        this.path = path;
        this.street = street;
        length = filling.Map.Lengths[path];
        alley = StreetMap.IsAlley(path);
        balls.BeginStreet(path, default);
        bottles.BeginStreet(path, default);
        health.BeginStreet(path, progress.StreetPosition);
        countExisting(filling.PlacedObjects.objFrDraw, reversed);
        countExisting(filling.PlacedObjects.splPowersObj_PlacedDetails, reversed);
    }

    private void countExisting(List<QEL_ObjInfo> things, bool reversed)
    {
        for (int i = 0; i < things.Count; i++)
        {
            QEL_ObjInfo thing = things[reversed ? ^(i + 1) : i];
            if (thing.nPathId != path) continue;
            if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.CountExisting(thing.ObjPos);
            else if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.CountExisting(thing.ObjPos);
            else if (HealthItemChoice.IsHealthItem(thing.objID))
            {
                health.CountExisting(thing.ObjPos);
                healthItemChoice.LastKind = (SplPowerId)thing.objID;
            }
        }
    }

    // ---- One step along the street

    /// <summary>
    /// Updates which kind of object is due at a point of the street. Adds the rows of
    /// objects that would come too soon to the rows that must not be chosen.
    /// </summary>
    /// <param name="distance">The distance from the start of the street.</param>
    /// <param name="distanceFromEntry">The distance from the end at which the hero will enter the street.</param>
    /// <param name="margin">The length that stays free at both ends of the street.</param>
    public void Decide(Vector3 position, float distance, float distanceFromEntry, float margin, List<int> excludedRows)
    {
        float distanceBefore = DistanceBeforeStreet;
        needsHealthNow = health.IsAllowed && progress.Energy <= LowEnergy
            && IsHealthItemFarAway(position, distanceBefore + distance, length - margin);
        run = distanceBefore + distanceFromEntry;

        if (IsDue(balls, position, filling.Table.BallRows, excludedRows))
        {
            // There is no room to kick a ball at the end of a street.
            float distanceLeft = length - distance;
            balls.IsPending = progress.Reversed
                ? distanceLeft <= QEL_Constants.nBallPlacingLastPoint : distanceLeft >= QEL_Constants.nBallPlacingLastPoint;
        }
        if (IsDue(bottles, position, filling.Table.BottleRows, excludedRows)) bottles.IsPending = true;
        if (IsHealthDue(position)) health.IsPending = true;

        chooseDueKind(excludedRows);
    }

    /// <summary>Whether a pattern with a health item should be placed at the current point of the street.</summary>
    public bool NeedsHealthPattern => filling.Run.IsSingleChase && path != StreetMap.HomeStreet && !alley
        && (health.IsPending || needsHealthNow) && health is { CountOnStreet: 0, IsAllowed: true }
        && DistanceSinceHealthItem >= EarlyGapFactor * healthItemChoice.Gap;

    private double DistanceSinceHealthItem => run - health.LastDistance;

    /// <summary>Whether the last health item is so far away that a hero with little energy gets another one.</summary>
    private bool IsHealthItemFarAway(Vector3 position, float reachedDistance, float streetEnd)
    {
        if (health.CountOnStreet > 0)
        {
            int minDistance = QEL_Constants.LowHealth_SmallHealthDistance * (health.CountOnStreet + 1);
            return Vector3.Distance(health.LastPosition, position) >= minDistance;
        }

        int gap = healthItemChoice.LastKind == SplPowerId.SmallHealth
            ? QEL_Constants.LowHealth_SmallHealthDistance : QEL_Constants.LowHealth_NormalHealthDistance;
        return Math.Max(reachedDistance, streetEnd) - health.LastDistance >= gap;
    }

    /// <summary>Whether a ball or bottle is due. If the last one is too near, its kind is excluded at this point of the street.</summary>
    private bool IsDue(SpawnPace throwables, Vector3 position, (int First, int Last) tableRows, List<int> excludedRows)
    {
        float distanceSinceLast = throwables.DistanceSinceLast(position, run);
        bool isFirstOnStreet = throwables.CountOnStreet == 0;
        if (distanceSinceLast < MinGapFactor * throwables.StreetGap && !(isFirstOnStreet && needsHealthNow))
        {
            for (int row = tableRows.First; row <= tableRows.Last; row++) excludedRows.Add(row);
            return false;
        }
        return distanceSinceLast >= throwables.StreetGap && (!isFirstOnStreet || throwables.IsAllowed && !needsHealthNow);
    }

    private bool IsHealthDue(Vector3 position)
    {
        if (health.CountOnStreet > 0) return Vector3.Distance(health.LastPosition, position) >= healthItemChoice.Gap;
        return health.IsAllowed && !needsHealthNow && progress.Energy > EnoughEnergy
            && DistanceSinceHealthItem >= healthItemChoice.Gap;
    }

    /// <summary>Chooses one kind if several are due, so that only this one stays pending.</summary>
    private void chooseDueKind(List<int> excludedRows)
    {
        if (balls.IsPending && bottles.IsPending)
        {
            balls.IsPending = filling.PlaceDraws(0, 100) > 50;
            bottles.IsPending = !balls.IsPending;
        }
        else if (health.IsPending && (balls.IsPending || bottles.IsPending))
        {
            // The kind that has appeared less often than it should comes first.
            SpawnPace throwables = bottles.IsPending ? bottles : balls;
            if (throwables.DistanceCovered > healthItemChoice.DistanceCovered) throwables.IsPending = false;
            else health.IsPending = false;
        }

        if (health.IsPending || needsHealthNow)
        {
            health.MarkDue(street);
            if (alley && health.CountOnStreet > 0) excludeHealthItems(excludedRows); // an alley has at most one
        }
        else if (balls.IsPending) balls.MarkDue(street);
        else if (bottles.IsPending) bottles.MarkDue(street);
    }

    private void excludeHealthItems(List<int> excludedRows)
    {
        excludedRows.Add(filling.Table.RowOf(SplPowerId.SmallHealth));
        excludedRows.Add(filling.Table.RowOf(SplPowerId.HealthKit));
        health.IsPending = needsHealthNow = false;
    }

    /// <summary>The kind of object that is due and hasn't been placed yet.</summary>
    public PacedObject DueKind
    {
        get
        {
            if (needsHealthNow || health is { IsPending: true, CountOnStreet: 0 }) return PacedObject.Health;
            if (balls.IsPending) return PacedObject.Ball;
            return bottles.IsPending ? PacedObject.Bottle : PacedObject.None;
        }
    }

    /// <summary>The row of the next health item in the object table.</summary>
    public int HealthItemRow => filling.Table.RowOf(next);

    /// <summary>Returns the distance that a ball keeps from the ball before it, or a bottle from the bottle before it.</summary>
    public float GapToNext(Collision_Based_Anim_Type kind)
    {
        SpawnPace pace = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? balls : bottles;
        return pace.Gap * MinGapFactor * (pace.CountOnStreet + 1);
    }

    // ---- Placed objects

    /// <summary>Records that the object that was due has found a place on the current street.</summary>
    public void MarkPlaced()
    {
        if (balls.IsPending) balls.MarkPlaced(street);
        else if (bottles.IsPending) bottles.MarkPlaced(street);
        else if (health.IsPending || needsHealthNow) health.MarkPlaced(street);
        balls.IsPending = bottles.IsPending = false;
    }

    /// <summary>Counts an object of any kind that has been placed, and stores its position.</summary>
    public void CountPlaced(ObjectTableRow tableRow, Vector3 position)
    {
        lastPosition = position;
        health.IsPending = false;
        if (tableRow.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.Add(position);
        else if (tableRow.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.Add(position);
        else if (HealthItemChoice.IsHealthItem(tableRow.Id))
        {
            health.Add(position);
            healthItemChoice.Count((SplPowerId)tableRow.Id);
        }
    }

    // ---- Objects that come with a pattern

    /// <summary>Returns the kind of object that a pattern at this point of the street gets in addition to its own objects.</summary>
    public PacedObject ChooseForPattern(Vector3 position, bool isHealthPattern)
    {
        bool isHealthItemDue = health is { CountOnStreet: 0, IsAllowed: true } && !needsHealthNow
            && DistanceSinceHealthItem >= EarlyGapFactor * healthItemChoice.Gap;
        if (isHealthPattern || isHealthItemDue) return PacedObject.Health;

        double distanceSinceBottle = run - bottles.LastDistance;
        float ballGap = balls.StreetGap * (balls.CountOnStreet > 0 ? 1 : EarlyGapFactor);
        bool isBallDue = balls is { IsAllowed: true, IsPending: true } && balls.DistanceSinceLast(position, run) >= ballGap;
        bool isBottleDue = bottles is { CountOnStreet: 0, IsAllowed: true, IsPending: true }
            && distanceSinceBottle >= EarlyGapFactor * bottles.StreetGap && distanceSinceBottle <= bottles.StreetGap;
        if (isBallDue && isBottleDue)
            return bottles.DistanceCovered <= balls.DistanceCovered ? PacedObject.Bottle : PacedObject.Ball;
        if (isBallDue) return PacedObject.Ball;
        return isBottleDue ? PacedObject.Bottle : PacedObject.None;
    }

    /// <summary>
    /// Counts the object that comes with a pattern. Returns its number in the object table, how far
    /// the hero will have run at this object, and how far he had run at the last one of its kind.
    /// </summary>
    public (int ObjectId, int DistanceRun, int LastDistanceRun) AddToPattern(PacedObject kind, Vector3 patternStart)
    {
        switch (kind)
        {
            case PacedObject.Health:
                healthItemChoice.Count(next);
                health.MarkPlaced(street);
                lastPosition = patternStart;
                health.CountExisting(patternStart);
                health.IsPending = needsHealthNow = false;
                return ((int)next, (int)run, (int)health.LastDistance);
            case PacedObject.Ball: return addThrowable(balls, KickBallInPattern);
            case PacedObject.Bottle: return addThrowable(bottles, Pattern.DrawBottle(filling.ObjectDraws));
            default: return (0, -1, -1);
        }
    }

    private (int ObjectId, int DistanceRun, int LastDistanceRun) addThrowable(SpawnPace throwables, int objectId)
    {
        throwables.MarkPlaced(street);
        throwables.Add(lastPosition);
        throwables.IsPending = false;
        return (objectId, (int)run, (int)throwables.LastDistance);
    }

    /// <summary>Stores the streets on which an object was due but found no room. The parameter lists the streets that have been filled.</summary>
    public void End(List<int> streetIndices)
    {
        foreach (SpawnPace objects in (SpawnPace[])[bottles, balls, health])
            objects.End(streetIndices, progress.Distance);
    }
}
