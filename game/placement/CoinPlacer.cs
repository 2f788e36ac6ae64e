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

    /// <summary>The distance from one coin to the next.</summary>
    private readonly float step;
    private readonly List<QEL_ObjInfo> placedCoins;

    // ---- The current street

    private int path, rowSize, arcSize;

    /// <summary>No coin is placed beyond this distance.</summary>
    private float end;

    /// <summary>The distance from the end of one arc or row to the start of the next.</summary>
    private float gap;
    private bool alley;
    private QEL_ObjInfo[] obstacles = [];
    private readonly List<float> arcStarts = [];

    /// <summary>The lane offsets of this street, and the offset of the next coin.</summary>
    private float[] lanes = [];
    private float lane;

    // ---- While a row changes lanes: the lane to which it changes, the lane from which it comes, and the time since the change began

    private float? target;
    private float old, time;

    /// <param name="mission">Whether these coins are the items that a mission asks for.</param>
    /// <param name="lastFilled">When each street last got coins for a mission; 0 for never.</param>
    public CoinPlacer(PlacementContext filling, ObjectTableRow coin, bool mission, float[] lastFilled)
    {
        this.filling = filling;
        this.coin = coin;
        this.mission = mission;
        this.lastFilled = lastFilled;
        map = filling.Map;
        run = filling.Run;
        draw = filling.ObjectDraws;
        step = coin.Gap + coin.Width / 2;
        chancePercent = ChancePercent(run, filling.Coins);
        placedCoins = mission ? filling.PlacedObjects.missionObj_PlacedDetails : filling.PlacedObjects.pCoinDatas;
    }

    /// <summary>Whether the row that was placed last rises over an obstacle.</summary>
    public bool RisesOverObstacle { get; private set; }

    /// <summary>Whether the coin that was placed last in a row had to change lanes at once, because an obstacle was near.</summary>
    public bool ChangesLaneAtOnce { get; private set; }

    /// <summary>Adapts the chance of coins to the kind of run. The chance applies to each arc, and to the rows of a street.</summary>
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
        if (!ShouldGetCoins(street)) return;

        path = street;
        alley = StreetMap.IsAlley(street);
        end = map.Lengths[street] - MinDistanceFromEnd;
        float side = alley ? 0 : map.Widths[street] * 0.2f;
        lanes = [-side, 0, side];
        lane = DrawLane();
        chooseSizes();
        obstacles = [.. filling.PlacedObjects.GetObjects(street).OrderBy(static placed => placed.fDistFrmStrtPnt)];
        arcStarts.Clear();
        foreach (QEL_ObjInfo thing in obstacles) placeArc(thing);
        placeRows();
    }

    private bool ShouldGetCoins(int street)
    {
        int randomPercent = draw(1, 100); // requested even if it isn't used, because all racers must request the same random numbers
        if (mission)
            return draw(1, 100) < filling.Items
                && PlacementContext.TryRefill(lastFilled, street, ItemPlacer.RefillSeconds, filling.Progress.Now);
        if (placedCoins.Exists(coin => coin.nPathId == street)) return false;
        return !run.OnMission || randomPercent < filling.Coins;
    }

    private float DrawLane() => lanes[draw(0, 3)];

    private void chooseSizes()
    {
        float length = map.Lengths[path];
        if (run.Racing)
        {
            rowSize = draw(0, 90) < 42 ? 3 : 4;
            _ = filling.PlaceDraws(rowSize, rowSize + 1); // not used, but all racers must request the same random numbers
            arcSize = 6;
            gap = length;
        }
        else
        {
            rowSize = length switch { < 25 => 8, < 35 => 10, _ => 15 };
            arcSize = 8;
            gap = 2.5f;
        }
        if (alley) rowSize = 3;
    }

    // ---- Coins over and under obstacles

    private static bool IsJumpedOver(QEL_ObjInfo thing) =>
        thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump || IsSmallPit(thing);

    private static bool IsSmallPit(QEL_ObjInfo thing) =>
        thing.Kind == Collision_Based_Anim_Type.Collision_Type_Pit && thing.fWidth < 1;

    private void placeArc(QEL_ObjInfo thing)
    {
        bool jump = IsJumpedOver(thing);
        if (!jump && thing.Kind != Collision_Based_Anim_Type.Collision_Type_Slide) return;

        float arcStart = thing.fDistFrmStrtPnt - thing.fMinDstBwObj * (alley ? 0.4f : 0.5f) - thing.fWidth / 2;
        lane = lanes[Math.Sign(thing.fOffset) + 1];
        float arcLength = coin.Gap * arcSize, reservedLength = arcLength + (run.IsSingleChase ? gap : 0);
        bool isTooCloseToOther = arcStarts.Exists(other => other <= arcStart && arcStart <= other + reservedLength);
        if (draw(0, 100) >= chancePercent || arcStart + arcLength > end || isTooCloseToOther) return;

        float distance = arcStart;
        for (int i = 0; i < arcSize && distance < end; i++)
        {
            distance += step;
            placeCoin(distance, jump ? Lift(i) : 0);
        }
        arcStarts.Add(arcStart);
    }

    /// <summary>Returns how high above the street a coin of an arc is.</summary>
    public static float Lift(int coin) => coin < ArcCoins ? ArcHeight * MathF.Sin(coin * MathF.PI / 8) : 0;

    // ---- Rows between the obstacles

    private void placeRows()
    {
        float distance = 3 + draw.NextFloat(1, 2), rowLength = coin.Gap * rowSize;
        bool beginsAtStart = mission && run.InLesson; // in a lesson the coins begin at the start of the street, so that the player sees what to do
        if (draw(0, 100) >= chancePercent && !beginsAtStart) return;

        for (int row = 0; row < MaxRows && distance + rowLength < end; row++)
        {
            if (ArcWithin(distance) is { } arcStart) distance = arcStart + rowLength + gap + draw.NextFloat(1, 2);
            else
            {
                bool leavesRoomBefore = draw(0, 100) <= 49 && !(beginsAtStart && row == 0);
                if (leavesRoomBefore)
                    distance = arcStarts.Count == 0 ? distance + rowLength + gap + draw.NextFloat(7, 10)
                        : Math.Max(distance, arcStarts[^1] + rowLength + gap + draw.NextFloat(5, 8));
                distance = placeRow(distance) + gap + draw.NextFloat(1, 2);
            }
            lane = DrawLane();
            if (run.IsSingleChase) gap = 12;
        }
    }

    /// <summary>Returns the start of an arc that a row at the given distance would overlap, or null.</summary>
    private float? ArcWithin(float rowStart)
    {
        foreach (float arcStart in arcStarts)
            for (int i = 0; i < rowSize; i++)
                if (rowStart + i * step > arcStart && rowStart + i * step < arcStart + arcSize * step) return arcStart;
        return null;
    }

    /// <summary>Places a row of coins behind the given distance. Returns where the row ends.</summary>
    private float placeRow(float rowStart)
    {
        float distance = rowStart;
        int liftedCoins = 0;
        target = null;
        RisesOverObstacle = false;
        for (int i = 0; i < Math.Min(rowSize, MaxCoinsPerRow) && distance < end; i++)
        {
            distance += step;
            ChangesLaneAtOnce = false;
            int obstacleIndex = Array.FindIndex(obstacles, thing => LeadsOver(thing, distance) || LeadsAside(thing, distance));
            if (obstacleIndex >= 0) passObstacle(obstacles[obstacleIndex], distance, isFirstCoin: i == 0);
            if (i == 0 && RisesOverObstacle) distance = obstacles[obstacleIndex].fDistFrmStrtPnt - ReservedHalfLength(obstacles[obstacleIndex]);
            changeLane(obstacleIndex, distance);
            placeCoin(distance, RisesOverObstacle ? Lift(liftedCoins++) : 0);
        }
        return distance;
    }

    private static float ReservedHalfLength(QEL_ObjInfo thing) => (thing.fMinDstBwObj + thing.fWidth) / 2;

    private static float DistanceToEdge(QEL_ObjInfo thing, float distance) =>
        MathF.Abs(distance - thing.fDistFrmStrtPnt) - thing.fWidth / 2;

    /// <summary>Whether a coin at this distance is above an object over which coins lead.</summary>
    private static bool LeadsOver(QEL_ObjInfo thing, float distance) =>
        LeadsCoinsOver(thing) && MathF.Abs(distance - thing.fDistFrmStrtPnt) <= ReservedHalfLength(thing);

    /// <summary>Whether the row has to change lanes because of an object. Coins can lie under a bar, and a row changes to one lane at a time.</summary>
    private bool LeadsAside(QEL_ObjInfo thing, float distance) => target is null
        && DistanceToEdge(thing, distance) <= AvoidanceDistance
        && MathF.Abs(lane - thing.fOffset) <= thing.fLength / 2
        && thing.Kind != Collision_Based_Anim_Type.Collision_Type_Slide;

    /// <summary>Lets the row rise over an obstacle or begin to change lanes.</summary>
    private void passObstacle(QEL_ObjInfo obstacle, float distance, bool isFirstCoin)
    {
        if (LeadsOver(obstacle, distance))
        {
            RisesOverObstacle = true;
            return;
        }
        target = alley ? 0 : LaneChooser.PassingLane(obstacle.fOffset, obstacle.fLength / 2, obstacle.bTravRev);
        old = lane;
        time = 0;
        ChangesLaneAtOnce = isFirstCoin || DistanceToEdge(obstacle, distance) <= LateAvoidanceDistance;
    }

    /// <summary>Moves the next coin towards the new lane. A change takes about three coins, but happens at once if the obstacle is near.</summary>
    private void changeLane(int obstacleIndex, float distance)
    {
        if (target is not { } newLane || newLane == lane)
        {
            target = null;
            return;
        }
        float laneBetween = old + (newLane - old) * time / LaneChangeSeconds;
        time += 2 * filling.Progress.FrameSeconds;
        if (!ChangesLaneAtOnce && time < LaneChangeSeconds)
        {
            lane = laneBetween;
            return;
        }
        target = null;
        bool staysBetween = !ChangesLaneAtOnce && IsNextObjectInLane(obstacleIndex, distance, newLane);
        lane = staysBetween ? laneBetween : newLane;
    }

    /// <summary>Whether a row of coins leads over an object: a small pit, or an obstacle to jump over that blocks all three lanes.</summary>
    private static bool LeadsCoinsOver(QEL_ObjInfo thing) => IsSmallPit(thing)
        || thing.Kind == Collision_Based_Anim_Type.Collision_Type_Jump && thing.fLength / 2 > LaneChooser.SideLaneOffset;

    /// <summary>Whether a lane is blocked by another object right behind the one that the row leads over.</summary>
    private bool IsNextObjectInLane(int obstacleIndex, float distance, float newLane)
    {
        if (obstacleIndex < 0 || obstacleIndex + 1 >= obstacles.Length) return false;

        QEL_ObjInfo current = obstacles[obstacleIndex], next = obstacles[obstacleIndex + 1];
        if (!LeadsCoinsOver(current) || distance <= current.fDistFrmStrtPnt) return false;
        return next.fDistFrmStrtPnt - current.fDistFrmStrtPnt <= 2 && MathF.Abs(newLane - next.fOffset) <= next.fLength / 2;
    }

    private void placeCoin(float distance, float height)
    {
        (Vector3 position, Vector3 angles) = map.ObjectPose(path, distance, lane);
        position.Y += height;
        if (HasCoinAt(placedCoins, path, position)) return;

        QEL_ObjInfo record =
            coin.CreateRecord(path, distance, lane, (position, angles), coin.Gap, (float)filling.Progress.Now);
        if (mission)
        {
            record.objID = (int)CollectionItemTypes.Coins;
            record.objType = -1;
            record.fWidth = 1;
            record.fHeight = 2 * coin.Height;
        }
        placedCoins.Add(record);
    }

    public static bool HasCoinAt(List<QEL_ObjInfo> coins, int street, Vector3 place)
    {
        foreach (QEL_ObjInfo coin in coins)
            if (coin.nPathId == street && Vector3.DistanceSquared(coin.ObjPos, place) < 1e-10f) return true;
        return false;
    }
}
