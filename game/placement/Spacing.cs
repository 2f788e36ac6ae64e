using System.Numerics;

namespace Game;

/// <summary>The kinds of objects that come at regular distances.</summary>
internal enum Paced { None, Health, Ball, Bottle }

/// <summary>
/// Keeps balls, bottles and health items at regular distances, whatever streets the hero takes.
/// At every step along a street, it decides which of them is due, and which must not come yet.
/// </summary>
internal sealed class Spacing
{
    private const float TooNear = 0.3f, NearlyDue = 0.8f, LowEnergy = 0.25f, EnoughEnergy = 0.23f;
    private const int KickBallInPattern = 502;

    private readonly Filling filling;
    private readonly Standpoint at;
    private readonly Pace balls, bottles, health;
    private readonly Medicine medicine;
    private readonly SplPowerId next;

    private int path, street;
    private float length;
    private bool alley, low;
    private double run;
    private Vector3 lastLaid;

    public Spacing(Filling filling, Pace balls, Pace bottles, Pace health, Medicine medicine)
    {
        (this.filling, at) = (filling, filling.At);
        (this.balls, this.bottles, this.health, this.medicine) = (balls, bottles, health, medicine);
        next = medicine.Next;
        bottles.CarryOver(at.Street, bottles.GapOn(at.Street));
        balls.CarryOver(at.Street, balls.GapOn(at.Street));
        health.CarryOver(at.Street, medicine.SmallGap);
    }

    // ---- The current street

    /// <summary>The place of the last health item on the street, or the hero's position if there is none.</summary>
    public Vector3 LastHealth => health.Last;

    /// <summary>Whether the current street has a ball or bottle, or will get one.</summary>
    public bool ThrowablesHere => Here(balls) || Here(bottles);

    private bool Here(Pace kind) => kind.Allowed && (kind.OnStreet > 0 || RunBefore + length - kind.LastRun >= kind.StreetGap);

    /// <summary>About how far the hero will have run at the start of the next street.</summary>
    private float RunBefore => at.Run + 0.4f * filling.Map.Lengths[at.Street];

    /// <summary>Begins a new street, and counts the objects that are already there.</summary>
    public void Enter(int path, int street, bool reversed)
    {
        (this.path, this.street, length, alley) = (path, street, filling.Map.Lengths[path], StreetMap.Alley(path));
        balls.Enter(path, default);
        bottles.Enter(path, default);
        health.Enter(path, at.Middle);
        scan(filling.Placed.objFrDraw, reversed);
        scan(filling.Placed.splPowersObj_PlacedDetails, reversed);
    }

    private void scan(List<QEL_ObjInfo> things, bool reversed)
    {
        for (int i = 0; i < things.Count; i++)
        {
            QEL_ObjInfo thing = things[reversed ? ^(i + 1) : i];
            if (thing.nPathId != path) continue;
            if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.Meet(thing.ObjPos);
            else if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.Meet(thing.ObjPos);
            else if (Medicine.Is(thing.objID))
            {
                health.Meet(thing.ObjPos);
                medicine.Last = (SplPowerId)thing.objID;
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
        float distanceBefore = RunBefore;
        low = health.Allowed && at.Energy <= LowEnergy && NeedsHealth(point, distanceBefore + distance, length - margin);
        run = distanceBefore + distanceFromEntry;

        bool ballDue = IsDue(balls, point, filling.Table.Balls, avoid);
        if (ballDue)
        {
            // There is no room to kick a ball at the end of a street.
            float left = length - distance;
            balls.Pending = at.Reversed ? left <= QEL_Constants.nBallPlacingLastPoint : left >= QEL_Constants.nBallPlacingLastPoint;
        }
        if (IsDue(bottles, point, filling.Table.Bottles, avoid)) bottles.Pending = true;
        if (HealthDue(point)) health.Pending = true;

        choose(avoid);
        return filling.Run.ChasingAlone && path != StreetMap.HomeStreet && !alley && (health.Pending || low)
            && health is { OnStreet: 0, Allowed: true } && SinceHealth >= NearlyDue * medicine.Gap;
    }

    private double SinceHealth => run - health.LastRun;

    private bool NeedsHealth(Vector3 point, float reached, float end)
    {
        int gap = medicine.Last == SplPowerId.SmallHealth
            ? QEL_Constants.LowHealth_SmallHealthDistance : QEL_Constants.LowHealth_NormalHealthDistance;
        return health.OnStreet > 0
            ? Vector3.Distance(health.Last, point) >= QEL_Constants.LowHealth_SmallHealthDistance * (health.OnStreet + 1)
            : Math.Max(reached, end) - health.LastRun >= gap;
    }

    private bool IsDue(Pace kind, Vector3 point, (int First, int Last) rows, List<int> avoid)
    {
        float since = kind.Since(point, run);
        bool first = kind.OnStreet == 0;
        if (since < TooNear * kind.StreetGap && !(first && low))
        {
            for (int row = rows.First; row <= rows.Last; row++) avoid.Add(row);
            return false;
        }
        return since >= kind.StreetGap && (!first || kind.Allowed && !low);
    }

    private bool HealthDue(Vector3 point)
    {
        if (health.OnStreet > 0) return Vector3.Distance(health.Last, point) >= medicine.Gap;
        return health.Allowed && !low && at.Energy > EnoughEnergy && SinceHealth >= medicine.Gap;
    }

    // Chooses one kind if several are due. Health items have priority if there have been fewer of them than of the other kind.
    private void choose(List<int> avoid)
    {
        bool wins = false;
        if (balls.Pending && bottles.Pending)
        {
            balls.Pending = filling.Places(0, 100) > 50;
            bottles.Pending = !balls.Pending;
        }
        else if (health.Pending && (bottles.Pending || balls.Pending))
        {
            wins = (bottles.Pending ? bottles : balls).SoFar > medicine.SoFar;
            health.Pending = false;
        }

        if (low || health.Pending || wins)
        {
            health.Pending |= wins;
            health.BeDue(street);
            if (wins) balls.Pending = bottles.Pending = false;
            if (!alley || health.OnStreet == 0) return;
            avoid.Add(filling.Table.RowOf(SplPowerId.SmallHealth));
            avoid.Add(filling.Table.RowOf(SplPowerId.HealthKit));
            health.Pending = low = false;
            return;
        }
        if (balls.Pending) balls.BeDue(street);
        else if (bottles.Pending) bottles.BeDue(street);
        low = false;
    }

    /// <summary>The kind of object that is due and hasn't been placed yet.</summary>
    public Paced Due => low || health is { Pending: true, OnStreet: 0 } ? Paced.Health
        : balls.Pending ? Paced.Ball : bottles.Pending ? Paced.Bottle : Paced.None;

    /// <summary>The row of the next health item in the object table.</summary>
    public int MedicineRow => filling.Table.RowOf(next);

    /// <summary>Returns the distance that a ball keeps from the ball before it, or a bottle from the bottle before it.</summary>
    public float GapToNext(Collision_Based_Anim_Type kind)
    {
        Pace pace = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? balls : bottles;
        return pace.Gap * TooNear * (pace.OnStreet + 1);
    }

    // ---- Placed objects

    /// <summary>Called when a single object has found a place.</summary>
    public void Place()
    {
        if (balls.Pending) balls.BePlaced(street);
        else if (bottles.Pending) bottles.BePlaced(street);
        else if (health.Pending || low) health.BePlaced(street);
        if (!balls.Pending) bottles.Pending = false;
        balls.Pending = false;
    }

    public void Lie(ThingRow thing, Vector3 point)
    {
        lastLaid = point;
        health.Pending = false;
        if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.Add(point);
        else if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.Add(point);
        else if (Medicine.Is(thing.Id))
        {
            health.Add(point);
            medicine.Count((SplPowerId)thing.Id);
        }
    }

    // ---- Objects that come with a pattern

    public Paced InPattern(Vector3 point, bool healthPattern)
    {
        if (healthPattern || health is { OnStreet: 0, Allowed: true } && !low && SinceHealth >= NearlyDue * medicine.Gap)
            return Paced.Health;

        double sinceBottle = run - bottles.LastRun;
        bool ball = balls is { Allowed: true, Pending: true }
            && balls.Since(point, run) >= balls.StreetGap * (balls.OnStreet > 0 ? 1 : NearlyDue);
        bool bottle = bottles is { OnStreet: 0, Allowed: true, Pending: true }
            && sinceBottle >= NearlyDue * bottles.StreetGap && sinceBottle <= bottles.StreetGap;
        if (ball && bottle) return bottles.SoFar <= balls.SoFar ? Paced.Bottle : Paced.Ball;
        return ball ? Paced.Ball : bottle ? Paced.Bottle : Paced.None;
    }

    /// <summary>
    /// Counts the object that comes with a pattern. Returns its number, and how far the hero has run at this object and at the last one of its kind.
    /// </summary>
    public (int Id, int Run, int Last) Take(Paced extra, Vector3 patternStart)
    {
        switch (extra)
        {
            case Paced.Health:
                medicine.Count(next);
                health.BePlaced(street);
                health.Meet(lastLaid = patternStart);
                health.Pending = low = false;
                return ((int)next, (int)run, (int)health.LastRun);
            case Paced.Ball: return bring(balls, KickBallInPattern);
            case Paced.Bottle: return bring(bottles, Pattern.AnyBottle(filling.Things));
            default: return (0, -1, -1);
        }
    }

    private (int Id, int Run, int Last) bring(Pace kind, int id)
    {
        kind.BePlaced(street);
        kind.Add(lastLaid);
        kind.Pending = false;
        return (id, (int)run, (int)kind.LastRun);
    }

    /// <summary>Called after the last street. Stores the streets on which an object was due but found no room.</summary>
    public void Close(List<int> filled)
    {
        foreach (Pace kind in (Pace[])[bottles, balls, health]) kind.Close(filled, at.Run);
    }
}
