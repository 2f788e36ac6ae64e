using System.Numerics;

namespace Game;

/// <summary>What comes at a steady pace.</summary>
internal enum Paced { None, Health, Ball, Bottle }

/// <summary>
/// Balls, bottles and medicine come at a steady pace, whatever streets the hero takes. This decides at every step along
/// a street which of them is due, and which must not come yet.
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

    // ---- One street

    /// <summary>Where the last medicine lies, or the hero himself.</summary>
    public Vector3 LastHealth => health.Last;

    /// <summary>Whether the present street has a ball or bottle, or will get one.</summary>
    public bool ThrowablesHere => Here(balls) || Here(bottles);

    private bool Here(Pace kind) => kind.Allowed && (kind.OnStreet > 0 || RunBefore + length - kind.LastRun >= kind.StreetGap);

    /// <summary>How far he will have run at the next street's start, more or less.</summary>
    private float RunBefore => at.Run + 0.4f * filling.Map.Lengths[at.Street];

    /// <summary>Counts what lies on a street already.</summary>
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

    // ---- One step

    /// <summary>
    /// Decides what is due at a point of the street; the answer is whether a pattern with medicine would be welcome. Rows that
    /// would come too soon go to the list of those to avoid.
    /// </summary>
    /// <param name="distance">From the street's start.</param>
    /// <param name="along">From the end at which he will enter it.</param>
    /// <param name="margin">What stays free at its ends.</param>
    public bool Decide(Vector3 point, float distance, float along, float margin, List<int> avoid)
    {
        float before = RunBefore;
        low = health.Allowed && at.Energy <= LowEnergy && NeedsHealth(point, before + distance, length - margin);
        run = before + along;

        bool ballDue = IsDue(balls, point, filling.Table.Balls, avoid);
        if (ballDue)
        {
            // At a street's end there is no room to kick.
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

    // Only one of them at a time. Medicine wins when there has been less of it than of the other.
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

    /// <summary>What is due and not laid yet.</summary>
    public Paced Due => low || health is { Pending: true, OnStreet: 0 } ? Paced.Health
        : balls.Pending ? Paced.Ball : bottles.Pending ? Paced.Bottle : Paced.None;

    /// <summary>The row of the medicine that is next.</summary>
    public int MedicineRow => filling.Table.RowOf(next);

    /// <summary>What a ball keeps from the ball before it, and a bottle from the bottle.</summary>
    public float GapToNext(Collision_Based_Anim_Type kind)
    {
        Pace pace = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? balls : bottles;
        return pace.Gap * TooNear * (pace.OnStreet + 1);
    }

    // ---- What has been laid

    /// <summary>A single thing has found its place.</summary>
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

    // ---- Patterns carry one of them along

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

    /// <summary>Notes what a pattern takes along; the answer is its number and the distances of this one and the last.</summary>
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

    /// <summary>After the last street: remembers what was due and found no room.</summary>
    public void Close(List<int> filled)
    {
        foreach (Pace kind in (Pace[])[bottles, balls, health]) kind.Close(filled, at.Run);
    }
}
