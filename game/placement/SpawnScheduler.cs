using System.Numerics;

namespace Game;

/// <summary>The kinds of objects that come at regular distances.</summary>
internal enum PacedObject { None, Health, Ball, Bottle }

/// <summary>
/// Keeps balls, bottles and health items at regular distances, whatever streets the hero takes.
/// At every step along a street, it decides which of them is due, and which must not come yet.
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

    private int path, street;
    private float length;
    private bool alley, needsHealthNow;
    private double run;
    private Vector3 lastPosition;

    public SpawnScheduler(PlacementContext filling, SpawnPace balls, SpawnPace bottles, SpawnPace health, HealthItemChoice medicine)
    {
        (this.filling, progress) = (filling, filling.Progress);
        (this.balls, this.bottles, this.health, this.healthItemChoice) = (balls, bottles, health, medicine);
        next = medicine.NextKind;
        bottles.CarryOver(progress.Street, bottles.GapOn(progress.Street));
        balls.CarryOver(progress.Street, balls.GapOn(progress.Street));
        health.CarryOver(progress.Street, medicine.SmallGap);
    }

    // ---- The current street

    /// <summary>The place of the last health item on the street, or the hero's position if there is none.</summary>
    public Vector3 LastHealthItemPosition => health.LastPosition;

    /// <summary>Whether the current street has a ball or bottle, or will get one.</summary>
    public bool HasThrowables => HasOnStreet(balls) || HasOnStreet(bottles);

    private bool HasOnStreet(SpawnPace kind) => kind.IsAllowed && (kind.CountOnStreet > 0 || DistanceBeforeStreet + length - kind.LastDistance >= kind.StreetGap);

    /// <summary>About how far the hero will have run at the start of the next street.</summary>
    private float DistanceBeforeStreet => progress.Distance + 0.4f * filling.Map.Lengths[progress.Street];

    /// <summary>Begins a new street, and counts the objects that are already there.</summary>
    public void BeginStreet(int path, int street, bool reversed)
    {
        (this.path, this.street, length, alley) = (path, street, filling.Map.Lengths[path], StreetMap.IsAlley(path));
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
    /// Decides what is due at a point of the street, and returns whether a pattern with a health item
    /// should be placed. Adds the rows of objects that would come too soon to the list of those to avoid.
    /// </summary>
    /// <param name="distance">The distance from the start of the street.</param>
    /// <param name="distanceFromEntry">The distance from the end at which the hero will enter the street.</param>
    /// <param name="margin">The length that stays free at both ends of the street.</param>
    public bool Decide(Vector3 point, float distance, float distanceFromEntry, float margin, List<int> avoid)
    {
        float distanceBefore = DistanceBeforeStreet;
        needsHealthNow = health.IsAllowed && progress.Energy <= LowEnergy && NeedsHealth(point, distanceBefore + distance, length - margin);
        run = distanceBefore + distanceFromEntry;

        bool ballDue = IsDue(balls, point, filling.Table.BallRows, avoid);
        if (ballDue)
        {
            // There is no room to kick a ball at the end of a street.
            float left = length - distance;
            balls.IsPending = progress.Reversed ? left <= QEL_Constants.nBallPlacingLastPoint : left >= QEL_Constants.nBallPlacingLastPoint;
        }
        if (IsDue(bottles, point, filling.Table.BottleRows, avoid)) bottles.IsPending = true;
        if (IsHealthDue(point)) health.IsPending = true;

        chooseDueKind(avoid);
        return filling.Run.IsSingleChase && path != StreetMap.HomeStreet && !alley && (health.IsPending || needsHealthNow)
            && health is { CountOnStreet: 0, IsAllowed: true } && DistanceSinceHealthItem >= EarlyGapFactor * healthItemChoice.Gap;
    }

    private double DistanceSinceHealthItem => run - health.LastDistance;

    private bool NeedsHealth(Vector3 point, float reached, float end)
    {
        int gap = healthItemChoice.LastKind == SplPowerId.SmallHealth
            ? QEL_Constants.LowHealth_SmallHealthDistance : QEL_Constants.LowHealth_NormalHealthDistance;
        return health.CountOnStreet > 0
            ? Vector3.Distance(health.LastPosition, point) >= QEL_Constants.LowHealth_SmallHealthDistance * (health.CountOnStreet + 1)
            : Math.Max(reached, end) - health.LastDistance >= gap;
    }

    private bool IsDue(SpawnPace kind, Vector3 point, (int First, int Last) rows, List<int> avoid)
    {
        float since = kind.DistanceSinceLast(point, run);
        bool first = kind.CountOnStreet == 0;
        if (since < MinGapFactor * kind.StreetGap && !(first && needsHealthNow))
        {
            for (int row = rows.First; row <= rows.Last; row++) avoid.Add(row);
            return false;
        }
        return since >= kind.StreetGap && (!first || kind.IsAllowed && !needsHealthNow);
    }

    private bool IsHealthDue(Vector3 point)
    {
        if (health.CountOnStreet > 0) return Vector3.Distance(health.LastPosition, point) >= healthItemChoice.Gap;
        return health.IsAllowed && !needsHealthNow && progress.Energy > EnoughEnergy && DistanceSinceHealthItem >= healthItemChoice.Gap;
    }

    // Chooses one kind if several are due. Health items have priority if there have been fewer of them than of the other kind.
    private void chooseDueKind(List<int> avoid)
    {
        bool wins = false;
        if (balls.IsPending && bottles.IsPending)
        {
            balls.IsPending = filling.PlaceDraws(0, 100) > 50;
            bottles.IsPending = !balls.IsPending;
        }
        else if (health.IsPending && (bottles.IsPending || balls.IsPending))
        {
            wins = (bottles.IsPending ? bottles : balls).DistanceCovered > healthItemChoice.DistanceCovered;
            health.IsPending = false;
        }

        if (needsHealthNow || health.IsPending || wins)
        {
            health.IsPending |= wins;
            health.MarkDue(street);
            if (wins) balls.IsPending = bottles.IsPending = false;
            if (!alley || health.CountOnStreet == 0) return;
            avoid.Add(filling.Table.RowOf(SplPowerId.SmallHealth));
            avoid.Add(filling.Table.RowOf(SplPowerId.HealthKit));
            health.IsPending = needsHealthNow = false;
            return;
        }
        if (balls.IsPending) balls.MarkDue(street);
        else if (bottles.IsPending) bottles.MarkDue(street);
        needsHealthNow = false;
    }

    /// <summary>The kind of object that is due and hasn't been placed yet.</summary>
    public PacedObject DueKind => needsHealthNow || health is { IsPending: true, CountOnStreet: 0 } ? PacedObject.Health
        : balls.IsPending ? PacedObject.Ball : bottles.IsPending ? PacedObject.Bottle : PacedObject.None;

    /// <summary>The row of the next health item in the object table.</summary>
    public int HealthItemRow => filling.Table.RowOf(next);

    /// <summary>Returns the distance that a ball keeps from the ball before it, or a bottle from the bottle before it.</summary>
    public float GapToNext(Collision_Based_Anim_Type kind)
    {
        SpawnPace pace = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? balls : bottles;
        return pace.Gap * MinGapFactor * (pace.CountOnStreet + 1);
    }

    // ---- Placed objects

    /// <summary>Called when a single object has found a place.</summary>
    public void MarkPlaced()
    {
        if (balls.IsPending) balls.MarkPlaced(street);
        else if (bottles.IsPending) bottles.MarkPlaced(street);
        else if (health.IsPending || needsHealthNow) health.MarkPlaced(street);
        if (!balls.IsPending) bottles.IsPending = false;
        balls.IsPending = false;
    }

    public void CountPlaced(ObjectTableRow thing, Vector3 point)
    {
        lastPosition = point;
        health.IsPending = false;
        if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.Add(point);
        else if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.Add(point);
        else if (HealthItemChoice.IsHealthItem(thing.Id))
        {
            health.Add(point);
            healthItemChoice.Count((SplPowerId)thing.Id);
        }
    }

    // ---- Objects that come with a pattern

    public PacedObject ChooseForPattern(Vector3 point, bool healthPattern)
    {
        if (healthPattern || health is { CountOnStreet: 0, IsAllowed: true } && !needsHealthNow && DistanceSinceHealthItem >= EarlyGapFactor * healthItemChoice.Gap)
            return PacedObject.Health;

        double sinceBottle = run - bottles.LastDistance;
        bool ball = balls is { IsAllowed: true, IsPending: true }
            && balls.DistanceSinceLast(point, run) >= balls.StreetGap * (balls.CountOnStreet > 0 ? 1 : EarlyGapFactor);
        bool bottle = bottles is { CountOnStreet: 0, IsAllowed: true, IsPending: true }
            && sinceBottle >= EarlyGapFactor * bottles.StreetGap && sinceBottle <= bottles.StreetGap;
        if (ball && bottle) return bottles.DistanceCovered <= balls.DistanceCovered ? PacedObject.Bottle : PacedObject.Ball;
        return ball ? PacedObject.Ball : bottle ? PacedObject.Bottle : PacedObject.None;
    }

    /// <summary>
    /// Counts the object that comes with a pattern. Returns its number, and how far the hero has run at this object and at the last one of its kind.
    /// </summary>
    public (int Id, int Run, int Last) AddToPattern(PacedObject extra, Vector3 patternStart)
    {
        switch (extra)
        {
            case PacedObject.Health:
                healthItemChoice.Count(next);
                health.MarkPlaced(street);
                health.CountExisting(lastPosition = patternStart);
                health.IsPending = needsHealthNow = false;
                return ((int)next, (int)run, (int)health.LastDistance);
            case PacedObject.Ball: return addThrowable(balls, KickBallInPattern);
            case PacedObject.Bottle: return addThrowable(bottles, Pattern.DrawBottle(filling.ObjectDraws));
            default: return (0, -1, -1);
        }
    }

    private (int Id, int Run, int Last) addThrowable(SpawnPace kind, int id)
    {
        kind.MarkPlaced(street);
        kind.Add(lastPosition);
        kind.IsPending = false;
        return (id, (int)run, (int)kind.LastDistance);
    }

    /// <summary>Called after the last street. Stores the streets on which an object was due but found no room.</summary>
    public void End(List<int> filled)
    {
        foreach (SpawnPace kind in (SpawnPace[])[bottles, balls, health]) kind.End(filled, progress.Distance);
    }
}
