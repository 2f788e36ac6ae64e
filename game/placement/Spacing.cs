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

    private readonly QEL_PathInfo streets;
    private readonly Standpoint at;
    private readonly QEL_Hero hero = QEL_GameView.pHero;
    private readonly Pace balls, bottles, health;
    private readonly float kitGap, smallGap;
    private readonly SplPowerId medicine;

    private int path, street;
    private float length;
    private bool alley, low;
    private double run;
    private Vector3 lastLaid;

    public Spacing(QEL_PathInfo streets, in Standpoint at)
    {
        (this.streets, this.at) = (streets, at);
        float chase = hero.Chasing ? QEL_GameView.chaseBallBottleDistFactor : 1;
        balls = new()
        {
            Allowed = Has(ChallengesTypes.CT_Kick),
            Gap = QEL_Hero.Racing ? QEL_Constants.MP_BallDistance * 0.8f : QEL_Constants.BallDistance * Upgraded(1) * chase,
        };
        bottles = new()
        {
            Allowed = Has(ChallengesTypes.CT_Throw),
            Gap = QEL_Hero.Racing ? QEL_Constants.MP_BottleDistance * 0.8f : QEL_Constants.BottleDistance * Upgraded(0) * chase,
        };
        health = new() { Allowed = !QEL_Hero.Racing && Heals };
        kitGap = HealthGap(QEL_Constants.NormalHealthDistance, 2);
        smallGap = HealthGap(QEL_Constants.SmallHealthDistance, 3);
        medicine = smallGap * (QEL_PathInfo.totalPlacedSmallHealthCount + 1) < kitGap * (QEL_PathInfo.totalPlacedNormalHealthCount + 1)
            ? SplPowerId.SmallHealth : SplPowerId.HealthKit;
        QEL_PathInfo.DistFromPrevHealth = GapAfter((SplPowerId)QEL_PathInfo.prevPlacedHealthID);
        carryOver();
    }

    private static float Upgraded(int upgrade) => 0.8f - 0.05f * QEL_Constants.nUpgrade_CurState[upgrade];

    // The better the medicine, the farther apart it lies.
    private static float HealthGap(float gap, int upgrade) => (gap / Upgraded(upgrade) + gap / 0.8f) / 2;

    private float GapAfter(SplPowerId last) => last == SplPowerId.SmallHealth ? smallGap : kitGap;

    /// <summary>Whether this kind of run has balls to kick, or bottles to throw.</summary>
    public static bool Has(ChallengesTypes throwable)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        return hero.Chasing || hero.Doing(MissionTypes.MT_Catching)
            || hero.Doing(MissionTypes.MT_Challenges) && hero.pMissionData.nChallengesInnerItemType == (int)throwable;
    }

    /// <summary>Whether this kind of run has medicine.</summary>
    public static bool Heals
    {
        get
        {
            QEL_Hero hero = QEL_GameView.pHero;
            if (hero.Chasing) return true;
            return hero.Mission switch
            {
                MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection => false,
                MissionTypes.MT_Challenges => (ChallengesTypes)hero.pMissionData.nChallengesInnerItemType is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide),
                _ => true,
            };
        }
    }

    // What found no room on the street on which he is now comes the sooner.
    private void carryOver()
    {
        int here = streets.currentPathIndex;
        bool narrow = here >= QEL_Constants.singleLanePathStartID;
        if (streets.didntPlacedBottleList.Contains(here)) QEL_PathInfo.lastPlacedBottleDist -= bottles.Gap * BottleFactor(narrow);
        if (streets.didntPlacedBallList.Contains(here)) QEL_PathInfo.lastPlacedBallDist -= balls.Gap * BallFactor(narrow);
        if (streets.didntPlacedHealthList.Contains(here)) QEL_PathInfo.lastPlacedHealthDist -= smallGap;
        streets.didntPlacedBottleList.Clear();
        streets.didntPlacedBallList.Clear();
        streets.didntPlacedHealthList.Clear();
    }

    private static float BottleFactor(bool alley) => alley ? 0.9f : 1;

    private static float BallFactor(bool alley) => alley ? 0.4f : 1;

    // ---- One street

    /// <summary>Where the last medicine lies, or the hero himself.</summary>
    public Vector3 LastHealth => health.Last;

    /// <summary>Counts what lies on a street already.</summary>
    public void Enter(int path, int street, bool reversed)
    {
        (this.path, this.street, length) = (path, street, streets.pathLength[path]);
        alley = path >= QEL_Constants.singleLanePathStartID;
        balls.Enter(BallFactor(alley), default);
        bottles.Enter(BottleFactor(alley), default);
        health.Enter(1, at.Middle);
        scan(streets.pObj.objFrDraw, reversed);
        scan(streets.pObj.splPowersObj_PlacedDetails, reversed);
    }

    private void scan(List<QEL_ObjInfo> things, bool reversed)
    {
        for (int i = 0; i < things.Count; i++)
        {
            QEL_ObjInfo thing = things[reversed ? ^(i + 1) : i];
            if (thing.nPathId != path) continue;
            if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw) bottles.Meet(thing.ObjPos);
            else if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Kick) balls.Meet(thing.ObjPos);
            else if ((SplPowerId)thing.objID is SplPowerId.SmallHealth or SplPowerId.HealthKit)
            {
                health.Meet(thing.ObjPos);
                QEL_PathInfo.DistFromPrevHealth = GapAfter((SplPowerId)thing.objID);
                QEL_PathInfo.prevPlacedHealthID = thing.objID;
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
        float before = at.Run + 0.4f * streets.pathLength[streets.pObj.nPathID];
        low = health.Allowed && at.Energy <= LowEnergy && NeedsHealth(point, before + distance, length - margin);
        run = before + along;

        bool ballDue = IsDue(balls, QEL_PathInfo.lastPlacedBallDist, point, ThingTable.FirstBall, ThingTable.FirstBottle, avoid);
        if (ballDue)
        {
            // At a street's end there is no room to kick.
            float left = length - distance;
            balls.Pending = streets.bTraverseReverse ? left <= QEL_Constants.nBallPlacingLastPoint : left >= QEL_Constants.nBallPlacingLastPoint;
        }
        if (IsDue(bottles, QEL_PathInfo.lastPlacedBottleDist, point, ThingTable.FirstBottle, ThingTable.LastBottle + 1, avoid)) bottles.Pending = true;
        if (HealthDue(point)) health.Pending = true;

        choose(avoid);
        return hero.Chasing && !QEL_Hero.Racing && path != StreetMap.HomeStreet && !alley && (health.Pending || low)
            && health is { OnStreet: 0, Allowed: true } && SinceHealth >= NearlyDue * QEL_PathInfo.DistFromPrevHealth;
    }

    private double SinceHealth => run - QEL_PathInfo.lastPlacedHealthDist;

    private bool NeedsHealth(Vector3 point, float reached, float end)
    {
        int gap = QEL_PathInfo.prevPlacedHealthID == (int)SplPowerId.SmallHealth
            ? QEL_Constants.LowHealth_SmallHealthDistance : QEL_Constants.LowHealth_NormalHealthDistance;
        return health.OnStreet > 0
            ? Vector3.Distance(health.Last, point) >= QEL_Constants.LowHealth_SmallHealthDistance * (health.OnStreet + 1)
            : Math.Max(reached, end) - QEL_PathInfo.lastPlacedHealthDist >= gap;
    }

    private bool IsDue(Pace kind, double last, Vector3 point, int firstRow, int belowRow, List<int> avoid)
    {
        float since = kind.Since(point, run - last);
        bool first = kind.OnStreet == 0;
        if (since < TooNear * kind.StreetGap && !(first && low))
        {
            for (int row = firstRow; row < belowRow; row++) avoid.Add(row);
            return false;
        }
        return since >= kind.StreetGap && (!first || kind.Allowed && !low);
    }

    private bool HealthDue(Vector3 point)
    {
        if (health.OnStreet > 0) return Vector3.Distance(health.Last, point) >= QEL_PathInfo.DistFromPrevHealth;
        return health.Allowed && !low && at.Energy > EnoughEnergy && SinceHealth >= QEL_PathInfo.DistFromPrevHealth;
    }

    // Only one of them at a time. Medicine wins when there has been less of it than of the other.
    private void choose(List<int> avoid)
    {
        bool wins = false;
        if (balls.Pending && bottles.Pending)
        {
            balls.Pending = Draws.Places(0, 100) > 50;
            bottles.Pending = !balls.Pending;
        }
        else if (health.Pending && (bottles.Pending || balls.Pending))
        {
            wins = (bottles.Pending ? BottlesSoFar : BallsSoFar) > HealthSoFar;
            health.Pending = false;
        }

        if (low || health.Pending || wins)
        {
            health.Pending |= wins;
            health.BeDue(street);
            if (wins) balls.Pending = bottles.Pending = false;
            if (!alley || health.OnStreet == 0) return;
            avoid.Add(ThingTable.RowOf(SplPowerId.SmallHealth));
            avoid.Add(ThingTable.RowOf(SplPowerId.HealthKit));
            health.Pending = low = false;
            return;
        }
        if (balls.Pending) balls.BeDue(street);
        else if (bottles.Pending) bottles.BeDue(street);
        low = false;
    }

    private float BottlesSoFar => bottles.StreetGap * (QEL_PathInfo.totalPlacedBottleCount + 1);
    private float BallsSoFar => balls.StreetGap * (QEL_PathInfo.totalPlacedBallCount + 1);
    private float HealthSoFar =>
        smallGap * (QEL_PathInfo.totalPlacedSmallHealthCount + 1) + kitGap * (QEL_PathInfo.totalPlacedNormalHealthCount + 1);

    /// <summary>What is due and not laid yet.</summary>
    public Paced Due => low || health is { Pending: true, OnStreet: 0 } ? Paced.Health
        : balls.Pending ? Paced.Ball : bottles.Pending ? Paced.Bottle : Paced.None;

    /// <summary>The row of the medicine that is next.</summary>
    public int Medicine => ThingTable.RowOf(medicine);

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

    public void Lie(int row, Vector3 point)
    {
        lastLaid = point;
        health.Pending = false;
        if (row is >= ThingTable.FirstBottle and <= ThingTable.LastBottle)
        {
            QEL_PathInfo.totalPlacedBottleCount++;
            bottles.Meet(point);
        }
        else if (row is >= ThingTable.FirstBall and < ThingTable.FirstBottle)
        {
            QEL_PathInfo.totalPlacedBallCount++;
            balls.Meet(point);
        }
        else if (row == ThingTable.RowOf(SplPowerId.SmallHealth) || row == ThingTable.RowOf(SplPowerId.HealthKit))
        {
            QEL_PathInfo.totalPlacedHealthCount++;
            countHealth(row == ThingTable.RowOf(SplPowerId.SmallHealth) ? SplPowerId.SmallHealth : SplPowerId.HealthKit);
            health.Meet(point);
        }
    }

    private static void countHealth(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) QEL_PathInfo.totalPlacedSmallHealthCount++;
        else QEL_PathInfo.totalPlacedNormalHealthCount++;
    }

    // ---- Patterns carry one of them along

    public Paced InPattern(Vector3 point, bool healthPattern)
    {
        if (healthPattern || health is { OnStreet: 0, Allowed: true } && !low && SinceHealth >= NearlyDue * QEL_PathInfo.DistFromPrevHealth)
            return Paced.Health;

        double sinceBottle = run - QEL_PathInfo.lastPlacedBottleDist;
        bool ball = balls is { Allowed: true, Pending: true }
            && balls.Since(point, run - QEL_PathInfo.lastPlacedBallDist) >= balls.StreetGap * (balls.OnStreet > 0 ? 1 : NearlyDue);
        bool bottle = bottles is { OnStreet: 0, Allowed: true, Pending: true }
            && sinceBottle >= NearlyDue * bottles.StreetGap && sinceBottle <= bottles.StreetGap;
        if (ball && bottle) return BottlesSoFar <= BallsSoFar ? Paced.Bottle : Paced.Ball;
        return ball ? Paced.Ball : bottle ? Paced.Bottle : Paced.None;
    }

    /// <summary>Notes what a pattern takes along; the answer is its number and the distances of this one and the last.</summary>
    public (int Id, int Run, int Last) Take(Paced extra, Vector3 patternStart)
    {
        switch (extra)
        {
            case Paced.Health:
                countHealth(medicine);
                health.BePlaced(street);
                health.Meet(lastLaid = patternStart);
                health.Pending = low = false;
                return ((int)medicine, (int)run, (int)QEL_PathInfo.lastPlacedHealthDist);
            case Paced.Ball:
                QEL_PathInfo.totalPlacedBallCount++;
                balls.BePlaced(street);
                balls.Meet(lastLaid);
                balls.Pending = false;
                return (KickBallInPattern, (int)run, (int)QEL_PathInfo.lastPlacedBallDist);
            case Paced.Bottle:
                QEL_PathInfo.totalPlacedBottleCount++;
                bottles.BePlaced(street);
                bottles.Meet(lastLaid);
                bottles.Pending = false;
                return (streets.RandomBottleTypeSelection(), (int)run, (int)QEL_PathInfo.lastPlacedBottleDist);
            default: return (0, -1, -1);
        }
    }

    /// <summary>After the last street: remembers what was due and found no room.</summary>
    public void Close(List<int> filled)
    {
        streets.didntPlacedBottleList.AddRange(bottles.Missed(filled));
        streets.didntPlacedBallList.AddRange(balls.Missed(filled));
        streets.didntPlacedHealthList.AddRange(health.Missed(filled));
        if (bottles.Chosen) QEL_PathInfo.lastPlacedBottleDist = at.Run;
        if (balls.Chosen) QEL_PathInfo.lastPlacedBallDist = at.Run;
        if (health.Chosen) QEL_PathInfo.lastPlacedHealthDist = at.Run;
    }
}
