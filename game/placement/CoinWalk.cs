using System.Numerics;

namespace Game;

/// <summary>
/// Lays the coins of a street: arcs over what he jumps, lines under what he slides below, and free rows between that lead
/// around the obstacles.
/// </summary>
internal sealed class CoinWalk
{
    private const float EndsBefore = 3, SideReach = 1.5f, LateReach = 1, ChangeSeconds = 0.1f, ArcHeight = 0.295f;
    private const int LongestRow = 8, MostRows = 8, ArcCoins = 7;

    private readonly Filling filling;
    private readonly StreetMap map;
    private readonly RunKind run;
    private readonly Draw draw;
    private readonly bool mission;
    private readonly float[] given;
    private readonly ThingRow coin;
    private readonly int likely;
    private readonly float step;
    private readonly List<QEL_ObjInfo> laid;
    private readonly List<float> arcs = [];

    private int path, rowSize, arcSize;
    private float end, gap, lane;
    private bool alley;
    private float[] lanes = [];

    // The lane to which a row changes, the one from which it comes, and how long that has taken.
    private float? target;
    private float old, time;
    private QEL_ObjInfo[] things = [];

    /// <param name="mission">The coins are what a mission collects.</param>
    /// <param name="given">When each street was last given some of those.</param>
    public CoinWalk(Filling filling, ThingRow coin, bool mission, float[] given)
    {
        (this.filling, this.coin, this.mission, this.given) = (filling, coin, mission, given);
        (map, run, draw) = (filling.Map, filling.Run, filling.Things);
        step = coin.Gap + coin.Width / 2;
        likely = Chance(run, filling.Coins);
        laid = mission ? filling.Placed.missionObj_PlacedDetails : filling.Placed.pCoinDatas;
    }

    /// <summary>Whether the row that was laid last rose over an obstacle, and whether it changed its lane at once.</summary>
    public bool Rises { get; private set; }
    public bool ChangesAtOnce { get; private set; }

    /// <summary>How likely coins over an obstacle or in a row are, in percent.</summary>
    public static int Chance(in RunKind run, int percent)
    {
        if (run.ChasingAlone) return (int)(percent * QEL_Constants.Chase_CoinProbFactor);
        if (run.CollectsCoins) return run.Racing ? 45 : 90;
        if (run.Racing) return (int)(percent * QEL_Constants.MP_CoinProbFactor);
        if (run is { OnMission: true, InDailyChallenge: true }) return (int)(percent * QEL_Constants.DailyChallenge_CoinProbFactor);
        return run.InLesson ? 200 : (int)(percent * QEL_Constants.Mission_CoinProbFactor);
    }

    public void Lay(int street)
    {
        path = street;
        int first = draw(1, 100);
        if (mission ? draw(1, 100) >= filling.Items || !Filling.Replenish(given, path, ItemWalk.Seconds, filling.At.Now)
            : laid.Exists(coin => coin.nPathId == path) || run.OnMission && first >= filling.Coins) return;

        alley = StreetMap.Alley(path);
        end = map.Lengths[path] - EndsBefore;
        float side = alley ? 0 : map.Widths[path] * 0.2f;
        lanes = [-side, 0, side];
        lane = DrawLane();
        chooseSizes();
        things = [.. filling.Placed.On(path).OrderBy(static thing => thing.fDistFrmStrtPnt)];
        arcs.Clear();
        foreach (QEL_ObjInfo thing in things) layArc(thing);
        layFreeRows();
    }

    private float DrawLane() => lanes[draw(0, 3)];

    private void chooseSizes()
    {
        float length = map.Lengths[path];
        if (run.Racing)
        {
            rowSize = draw(0, 90) < 42 ? 3 : 4;
            _ = filling.Places(rowSize, rowSize + 1); // not used: it keeps the draws of all racers in step
            (arcSize, gap) = (6, length);
        }
        else
        {
            rowSize = length < 25 ? 8 : length < 35 ? 10 : 15;
            (arcSize, gap) = (8, 2.5f);
        }
        if (alley) rowSize = 3;
    }

    // ---- Over and under obstacles

    private static bool Jumped(QEL_ObjInfo thing) => thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump || SmallPit(thing);

    private static bool SmallPit(QEL_ObjInfo thing) => thing.Kind == Collision_Based_Anim_Type.Collision_Type_Pit && thing.fWidth < 1;

    private void layArc(QEL_ObjInfo thing)
    {
        bool jump = Jumped(thing);
        if (!jump && thing.Kind != Collision_Based_Anim_Type.Collision_Type_Slide) return;

        float from = thing.fDistFrmStrtPnt - thing.fMinDstBwObj * (alley ? 0.4f : 0.5f) - thing.fWidth / 2;
        lane = lanes[Math.Sign(thing.fOffset) + 1];
        float span = coin.Gap * arcSize, apart = span + (run.ChasingAlone ? gap : 0);
        bool blocked = arcs.Exists(other => other <= from && from <= other + apart);
        if (draw(0, 100) >= likely || from + span > end || blocked) return;

        arcs.Add(from);
        for (int i = 0; i < arcSize && from < end; i++) put(from += step, jump ? Lift(i) : 0);
    }

    /// <summary>How high a coin hangs in an arc.</summary>
    public static float Lift(int coin) => coin < ArcCoins ? ArcHeight * MathF.Sin(coin * MathF.PI / 8) : 0;

    // ---- Free rows

    private void layFreeRows()
    {
        float at = 3 + draw.Real(1, 2), span = coin.Gap * rowSize;
        bool shown = mission && run.InLesson; // right where the street begins, or he wonders what to do
        if (draw(0, 100) >= likely && !shown) return;

        for (int row = 0; row < MostRows && at + span < end; row++)
        {
            if (ArcWithin(at) is { } arc) at = arc + span + gap + draw.Real(1, 2);
            else
            {
                if (draw(0, 100) <= 49 && !(shown && row == 0))
                    at = arcs.Count == 0 ? at + span + gap + draw.Real(7, 10)
                        : Math.Max(at, arcs[^1] + span + gap + draw.Real(5, 8));
                at = layRow(at) + gap + draw.Real(1, 2);
            }
            lane = DrawLane();
            if (run.ChasingAlone) gap = 12;
        }
    }

    private float? ArcWithin(float row)
    {
        foreach (float arc in arcs)
            for (int i = 0; i < rowSize; i++)
                if (row + i * step > arc && row + i * step < arc + arcSize * step) return arc;
        return null;
    }

    /// <summary>A row begins behind the given distance; the answer is where it ends.</summary>
    private float layRow(float from)
    {
        float along = from;
        int lifted = 0;
        target = null;
        Rises = false;
        for (int i = 0; i < Math.Min(rowSize, LongestRow) && along < end; i++)
        {
            along += step;
            ChangesAtOnce = false;
            int met = Array.FindIndex(things, thing => LeadsOver(thing, along) || LeadsAside(thing, along, first: i == 0));
            if (i == 0 && Rises) along = things[met].fDistFrmStrtPnt - Reach(things[met]);
            changeLane(met, along);
            put(along, Rises ? Lift(lifted++) : 0);
        }
        return along;
    }

    private static float Reach(QEL_ObjInfo thing) => (thing.fMinDstBwObj + thing.fWidth) / 2;

    private bool LeadsOver(QEL_ObjInfo thing, float along)
    {
        if (!Closes(thing) || MathF.Abs(along - thing.fDistFrmStrtPnt) > Reach(thing)) return false;
        return Rises = true;
    }

    private bool LeadsAside(QEL_ObjInfo thing, float along, bool first)
    {
        float away = MathF.Abs(along - thing.fDistFrmStrtPnt) - thing.fWidth / 2;
        if (target is not null || away > SideReach || MathF.Abs(lane - thing.fOffset) > thing.fLength / 2
            || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Slide) return false;
        target = alley ? 0 : FreeLane.Past(thing.fOffset, thing.fLength / 2, thing.bTravRev);
        (old, time) = (lane, 0);
        ChangesAtOnce = first || away <= LateReach;
        return true;
    }

    // Over three coins, or at once where the obstacle is near.
    private void changeLane(int met, float along)
    {
        if (target is not { } wanted || wanted == lane)
        {
            target = null;
            return;
        }
        float between = old + (wanted - old) * time / ChangeSeconds;
        time += 2 * filling.At.Frame;
        bool done = ChangesAtOnce || time >= ChangeSeconds;
        if (done) target = null;
        lane = !done || !ChangesAtOnce && StaysBetween(met, along, wanted) ? between : wanted;
    }

    /// <summary>Only a jump leads past it: it lies in all three lanes.</summary>
    private static bool Closes(QEL_ObjInfo thing) => SmallPit(thing)
        || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump && thing.fLength / 2 > FreeLane.Side;

    // Right behind a block lies something in the wanted lane.
    private bool StaysBetween(int block, float along, float wanted) => block >= 0 && block + 1 < things.Length && Closes(things[block])
        && along > things[block].fDistFrmStrtPnt && things[block + 1].fDistFrmStrtPnt - things[block].fDistFrmStrtPnt <= 2
        && MathF.Abs(wanted - things[block + 1].fOffset) <= things[block + 1].fLength / 2;

    private void put(float distance, float lift)
    {
        (Vector3 place, Vector3 turn) = map.Spot(path, distance, lane);
        place.Y += lift;
        if (Lies(laid, path, place)) return;

        QEL_ObjInfo record = coin.Lie(path, distance, lane, (place, turn), coin.Gap, (float)filling.At.Now);
        if (mission) (record.objID, record.objType, record.fWidth, record.fHeight) = ((int)CollectionItemTypes.Coins, -1, 1, 2 * coin.Height);
        laid.Add(record);
    }

    public static bool Lies(List<QEL_ObjInfo> coins, int street, Vector3 place)
    {
        foreach (QEL_ObjInfo coin in coins)
            if (coin.nPathId == street && Vector3.DistanceSquared(coin.ObjPos, place) < 1e-10f) return true;
        return false;
    }
}
