using System.Numerics;

namespace Game;

/// <summary>
/// Places the coins of a street: arcs over obstacles that the hero jumps over, lines
/// under those that he slides under, and rows in between that lead past the obstacles.
/// </summary>
internal sealed class CoinPlacer
{
    private const float MinDistanceFromEnd = 3, AvoidanceDistance = 1.5f, LateAvoidanceDistance = 1, LaneChangeSeconds = 0.1f, ArcHeight = 0.295f;
    private const int MaxCoinsPerRow = 8, MaxRows = 8, ArcCoins = 7;

    private readonly PlacementContext filling;
    private readonly StreetMap map;
    private readonly RunKind run;
    private readonly Draw draw;
    private readonly bool mission;
    private readonly float[] lastFilled;
    private readonly ObjectTableRow coin;
    private readonly int chancePercent;
    private readonly float step;
    private readonly List<QEL_ObjInfo> placedCoins;
    private readonly List<float> arcStarts = [];

    private int path, rowSize, arcSize;
    private float end, gap, lane;
    private bool alley;
    private float[] lanes = [];

    // The lane to which a row changes, the lane from which it comes, and how long the change has taken so far.
    private float? target;
    private float old, time;
    private QEL_ObjInfo[] obstacles = [];

    /// <param name="mission">Whether these coins are the items that a mission asks for.</param>
    /// <param name="lastFilled">When each street last got coins for a mission; 0 for never.</param>
    public CoinPlacer(PlacementContext filling, ObjectTableRow coin, bool mission, float[] lastFilled)
    {
        (this.filling, this.coin, this.mission, this.lastFilled) = (filling, coin, mission, lastFilled);
        (map, run, draw) = (filling.Map, filling.Run, filling.ObjectDraws);
        step = coin.Gap + coin.Width / 2;
        chancePercent = ChancePercent(run, filling.Coins);
        placedCoins = mission ? filling.PlacedObjects.missionObj_PlacedDetails : filling.PlacedObjects.pCoinDatas;
    }

    /// <summary>Whether the row that was placed last rises over an obstacle, and whether its last coin had to change lanes at once.</summary>
    public bool RisesOverObstacle { get; private set; }
    public bool ChangesLaneAtOnce { get; private set; }

    /// <summary>Returns how likely coins over an obstacle or in a row are, in percent.</summary>
    public static int ChancePercent(in RunKind run, int percent)
    {
        if (run.IsSingleChase) return (int)(percent * QEL_Constants.Chase_CoinProbFactor);
        if (run.CollectsCoins) return run.Racing ? 45 : 90;
        if (run.Racing) return (int)(percent * QEL_Constants.MP_CoinProbFactor);
        if (run is { OnMission: true, InDailyChallenge: true }) return (int)(percent * QEL_Constants.DailyChallenge_CoinProbFactor);
        return run.InLesson ? 200 : (int)(percent * QEL_Constants.Mission_CoinProbFactor);
    }

    public void PlaceCoins(int street)
    {
        path = street;
        int first = draw(1, 100);
        if (mission ? draw(1, 100) >= filling.Items || !PlacementContext.TryRefill(lastFilled, path, ItemPlacer.RefillSeconds, filling.Progress.Now)
            : placedCoins.Exists(coin => coin.nPathId == path) || run.OnMission && first >= filling.Coins) return;

        alley = StreetMap.IsAlley(path);
        end = map.Lengths[path] - MinDistanceFromEnd;
        float side = alley ? 0 : map.Widths[path] * 0.2f;
        lanes = [-side, 0, side];
        lane = DrawLane();
        chooseSizes();
        obstacles = [.. filling.PlacedObjects.GetObjects(path).OrderBy(static thing => thing.fDistFrmStrtPnt)];
        arcStarts.Clear();
        foreach (QEL_ObjInfo thing in obstacles) placeArc(thing);
        placeRows();
    }

    private float DrawLane() => lanes[draw(0, 3)];

    private void chooseSizes()
    {
        float length = map.Lengths[path];
        if (run.Racing)
        {
            rowSize = draw(0, 90) < 42 ? 3 : 4;
            _ = filling.PlaceDraws(rowSize, rowSize + 1); // not used, but all racers must make the same number of draws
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

    private static bool IsJumpedOver(QEL_ObjInfo thing) => thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump || IsSmallPit(thing);

    private static bool IsSmallPit(QEL_ObjInfo thing) => thing.Kind == Collision_Based_Anim_Type.Collision_Type_Pit && thing.fWidth < 1;

    private void placeArc(QEL_ObjInfo thing)
    {
        bool jump = IsJumpedOver(thing);
        if (!jump && thing.Kind != Collision_Based_Anim_Type.Collision_Type_Slide) return;

        float from = thing.fDistFrmStrtPnt - thing.fMinDstBwObj * (alley ? 0.4f : 0.5f) - thing.fWidth / 2;
        lane = lanes[Math.Sign(thing.fOffset) + 1];
        float span = coin.Gap * arcSize, apart = span + (run.IsSingleChase ? gap : 0);
        bool blocked = arcStarts.Exists(other => other <= from && from <= other + apart);
        if (draw(0, 100) >= chancePercent || from + span > end || blocked) return;

        arcStarts.Add(from);
        for (int i = 0; i < arcSize && from < end; i++) placeCoin(from += step, jump ? Lift(i) : 0);
    }

    /// <summary>Returns the height of a coin in an arc.</summary>
    public static float Lift(int coin) => coin < ArcCoins ? ArcHeight * MathF.Sin(coin * MathF.PI / 8) : 0;

    // ---- Rows between the obstacles

    private void placeRows()
    {
        float position = 3 + draw.NextFloat(1, 2), span = coin.Gap * rowSize;
        bool beginsAtStart = mission && run.InLesson; // in a lesson the coins begin at the start of the street, so that the player sees what to do
        if (draw(0, 100) >= chancePercent && !beginsAtStart) return;

        for (int row = 0; row < MaxRows && position + span < end; row++)
        {
            if (ArcWithin(position) is { } arc) position = arc + span + gap + draw.NextFloat(1, 2);
            else
            {
                if (draw(0, 100) <= 49 && !(beginsAtStart && row == 0))
                    position = arcStarts.Count == 0 ? position + span + gap + draw.NextFloat(7, 10)
                        : Math.Max(position, arcStarts[^1] + span + gap + draw.NextFloat(5, 8));
                position = placeRow(position) + gap + draw.NextFloat(1, 2);
            }
            lane = DrawLane();
            if (run.IsSingleChase) gap = 12;
        }
    }

    private float? ArcWithin(float row)
    {
        foreach (float arc in arcStarts)
            for (int i = 0; i < rowSize; i++)
                if (row + i * step > arc && row + i * step < arc + arcSize * step) return arc;
        return null;
    }

    /// <summary>Places a row of coins behind the given distance. Returns where the row ends.</summary>
    private float placeRow(float from)
    {
        float position = from;
        int lifted = 0;
        target = null;
        RisesOverObstacle = false;
        for (int i = 0; i < Math.Min(rowSize, MaxCoinsPerRow) && position < end; i++)
        {
            position += step;
            ChangesLaneAtOnce = false;
            int obstacleIndex = Array.FindIndex(obstacles, thing => LeadsOver(thing, position) || LeadsAside(thing, position, first: i == 0));
            if (i == 0 && RisesOverObstacle) position = obstacles[obstacleIndex].fDistFrmStrtPnt - ReservedHalfLength(obstacles[obstacleIndex]);
            changeLane(obstacleIndex, position);
            placeCoin(position, RisesOverObstacle ? Lift(lifted++) : 0);
        }
        return position;
    }

    private static float ReservedHalfLength(QEL_ObjInfo thing) => (thing.fMinDstBwObj + thing.fWidth) / 2;

    private bool LeadsOver(QEL_ObjInfo thing, float position)
    {
        if (!LeadsCoinsOver(thing) || MathF.Abs(position - thing.fDistFrmStrtPnt) > ReservedHalfLength(thing)) return false;
        return RisesOverObstacle = true;
    }

    private bool LeadsAside(QEL_ObjInfo thing, float position, bool first)
    {
        float distance = MathF.Abs(position - thing.fDistFrmStrtPnt) - thing.fWidth / 2;
        if (target is not null || distance > AvoidanceDistance || MathF.Abs(lane - thing.fOffset) > thing.fLength / 2
            || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Slide) return false;
        target = alley ? 0 : LaneChooser.PassingLane(thing.fOffset, thing.fLength / 2, thing.bTravRev);
        (old, time) = (lane, 0);
        ChangesLaneAtOnce = first || distance <= LateAvoidanceDistance;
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
        float between = old + (wanted - old) * time / LaneChangeSeconds;
        time += 2 * filling.Progress.FrameSeconds;
        bool done = ChangesLaneAtOnce || time >= LaneChangeSeconds;
        if (done) target = null;
        lane = !done || !ChangesLaneAtOnce && StaysBetweenLanes(obstacleIndex, position, wanted) ? between : wanted;
    }

    /// <summary>Whether a row of coins leads over an object: a small pit, or an obstacle to jump over that blocks all three lanes.</summary>
    private static bool LeadsCoinsOver(QEL_ObjInfo thing) => IsSmallPit(thing)
        || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump && thing.fLength / 2 > LaneChooser.SideLaneOffset;

    // Whether the new lane is blocked by another object right behind the one that the row leads over. Then the row stays between the lanes.
    private bool StaysBetweenLanes(int block, float position, float wanted) => block >= 0 && block + 1 < obstacles.Length && LeadsCoinsOver(obstacles[block])
        && position > obstacles[block].fDistFrmStrtPnt && obstacles[block + 1].fDistFrmStrtPnt - obstacles[block].fDistFrmStrtPnt <= 2
        && MathF.Abs(wanted - obstacles[block + 1].fOffset) <= obstacles[block + 1].fLength / 2;

    private void placeCoin(float distance, float lift)
    {
        (Vector3 place, Vector3 turn) = map.ObjectPose(path, distance, lane);
        place.Y += lift;
        if (HasCoinAt(placedCoins, path, place)) return;

        QEL_ObjInfo record = coin.CreateRecord(path, distance, lane, (place, turn), coin.Gap, (float)filling.Progress.Now);
        if (mission) (record.objID, record.objType, record.fWidth, record.fHeight) = ((int)CollectionItemTypes.Coins, -1, 1, 2 * coin.Height);
        placedCoins.Add(record);
    }

    public static bool HasCoinAt(List<QEL_ObjInfo> coins, int street, Vector3 place)
    {
        foreach (QEL_ObjInfo coin in coins)
            if (coin.nPathId == street && Vector3.DistanceSquared(coin.ObjPos, place) < 1e-10f) return true;
        return false;
    }
}
