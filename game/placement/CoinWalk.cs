using System.Numerics;

namespace Game;

/// <summary>
/// Places the coins of a street: arcs over obstacles that the hero jumps over, lines
/// under those that he slides under, and rows in between that lead past the obstacles.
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

    // The lane to which a row changes, the lane from which it comes, and how long the change has taken so far.
    private float? target;
    private float old, time;
    private QEL_ObjInfo[] things = [];

    /// <param name="mission">Whether these coins are the items that a mission asks for.</param>
    /// <param name="lastFilled">When each street last got coins for a mission; 0 for never.</param>
    public CoinWalk(Filling filling, ThingRow coin, bool mission, float[] lastFilled)
    {
        (this.filling, this.coin, this.mission, this.given) = (filling, coin, mission, lastFilled);
        (map, run, draw) = (filling.Map, filling.Run, filling.Things);
        step = coin.Gap + coin.Width / 2;
        likely = Chance(run, filling.Coins);
        laid = mission ? filling.Placed.missionObj_PlacedDetails : filling.Placed.pCoinDatas;
    }

    /// <summary>Whether the row that was placed last rises over an obstacle, and whether its last coin had to change lanes at once.</summary>
    public bool Rises { get; private set; }
    public bool ChangesAtOnce { get; private set; }

    /// <summary>Returns how likely coins over an obstacle or in a row are, in percent.</summary>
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
            _ = filling.Places(rowSize, rowSize + 1); // not used, but all racers must make the same number of draws
            (arcSize, gap) = (6, length);
        }
        else
        {
            rowSize = length < 25 ? 8 : length < 35 ? 10 : 15;
            (arcSize, gap) = (8, 2.5f);
        }
        if (alley) rowSize = 3;
    }

    // ---- Coins over and under obstacles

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

    /// <summary>Returns the height of a coin in an arc.</summary>
    public static float Lift(int coin) => coin < ArcCoins ? ArcHeight * MathF.Sin(coin * MathF.PI / 8) : 0;

    // ---- Rows between the obstacles

    private void layFreeRows()
    {
        float position = 3 + draw.Real(1, 2), span = coin.Gap * rowSize;
        bool beginsAtStart = mission && run.InLesson; // in a lesson the coins begin at the start of the street, so that the player sees what to do
        if (draw(0, 100) >= likely && !beginsAtStart) return;

        for (int row = 0; row < MostRows && position + span < end; row++)
        {
            if (ArcWithin(position) is { } arc) position = arc + span + gap + draw.Real(1, 2);
            else
            {
                if (draw(0, 100) <= 49 && !(beginsAtStart && row == 0))
                    position = arcs.Count == 0 ? position + span + gap + draw.Real(7, 10)
                        : Math.Max(position, arcs[^1] + span + gap + draw.Real(5, 8));
                position = layRow(position) + gap + draw.Real(1, 2);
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

    /// <summary>Places a row of coins behind the given distance. Returns where the row ends.</summary>
    private float layRow(float from)
    {
        float position = from;
        int lifted = 0;
        target = null;
        Rises = false;
        for (int i = 0; i < Math.Min(rowSize, LongestRow) && position < end; i++)
        {
            position += step;
            ChangesAtOnce = false;
            int obstacleIndex = Array.FindIndex(things, thing => LeadsOver(thing, position) || LeadsAside(thing, position, first: i == 0));
            if (i == 0 && Rises) position = things[obstacleIndex].fDistFrmStrtPnt - Reach(things[obstacleIndex]);
            changeLane(obstacleIndex, position);
            put(position, Rises ? Lift(lifted++) : 0);
        }
        return position;
    }

    private static float Reach(QEL_ObjInfo thing) => (thing.fMinDstBwObj + thing.fWidth) / 2;

    private bool LeadsOver(QEL_ObjInfo thing, float position)
    {
        if (!Closes(thing) || MathF.Abs(position - thing.fDistFrmStrtPnt) > Reach(thing)) return false;
        return Rises = true;
    }

    private bool LeadsAside(QEL_ObjInfo thing, float position, bool first)
    {
        float distance = MathF.Abs(position - thing.fDistFrmStrtPnt) - thing.fWidth / 2;
        if (target is not null || distance > SideReach || MathF.Abs(lane - thing.fOffset) > thing.fLength / 2
            || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Slide) return false;
        target = alley ? 0 : FreeLane.Past(thing.fOffset, thing.fLength / 2, thing.bTravRev);
        (old, time) = (lane, 0);
        ChangesAtOnce = first || distance <= LateReach;
        return true;
    }

    // Moves the row to its new lane over three coins, or at once if the obstacle is near.
    private void changeLane(int obstacleIndex, float position)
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
        lane = !done || !ChangesAtOnce && StaysBetween(obstacleIndex, position, wanted) ? between : wanted;
    }

    /// <summary>Whether a row of coins leads over an object: a small pit, or an obstacle to jump over that blocks all three lanes.</summary>
    private static bool Closes(QEL_ObjInfo thing) => SmallPit(thing)
        || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump && thing.fLength / 2 > FreeLane.Side;

    // Whether the new lane is blocked by another object right behind the one that the row leads over. Then the row stays between the lanes.
    private bool StaysBetween(int block, float position, float wanted) => block >= 0 && block + 1 < things.Length && Closes(things[block])
        && position > things[block].fDistFrmStrtPnt && things[block + 1].fDistFrmStrtPnt - things[block].fDistFrmStrtPnt <= 2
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
