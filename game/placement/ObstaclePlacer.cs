using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Places obstacles, balls, bottles, health items and patterns on the streets ahead. It follows each
/// street in the hero's direction, one unit per step, and decides at each step what to place there.
/// </summary>
/// <param name="letPortersStand">
/// Places people who pass boxes in the alley with the given index, away from the given position, and returns where
/// they are. Without a position it places nobody.
/// </param>
internal sealed class ObstaclePlacer(
    PlacementContext filling, SpawnScheduler spacing, ObstacleChoice obstacles, PatternChoice patterns,
    Func<int, Vector3?, List<Vector3>> letPortersStand)
{
    /// <summary>Objects that are this far apart can be passed at any speed.</summary>
    public const int PassableGap = 3;

    private const float GapAfterPorters = 5;

    /// <summary>The free distance behind a bottle. The hero bends down for the bottle, and can't slide before he has run this far.</summary>
    private const float GapAfterBottle = 8;

    private const int MaxReverseSteps = 101;

    private readonly StreetMap map = filling.Map;
    private readonly QEL_Objects placed = filling.PlacedObjects;
    private readonly RunKind run = filling.Run;
    private readonly Draw draw = filling.ObjectDraws;

    /// <summary>The rows of the object table that must not be chosen at the current step, because the last such object is too near.</summary>
    private readonly List<int> avoid = [];

    /// <summary>A row for each pattern that found room, with the columns of <see cref="QEL_PathInfo.nPatternPlacementDetails"/>.</summary>
    public List<int[]> Patterns { get; } = [];

    /// <summary>The lane offset of the last object.</summary>
    private float offset;

    // ---- The current street. Distances are measured from the end at which the hero enters it, but those named "OnStreet" from its start.

    private int path;
    private float length, margin, distance;

    /// <summary>The distance at which the last object ends.</summary>
    private float lastEdge;

    /// <summary>The factor for the random distances between objects. It is smaller on streets with many obstacles.</summary>
    private float density;

    /// <summary>The last distance at which there was room for an object.</summary>
    private float lastPlace;

    private bool reversed, alley;

    /// <summary>The kind of the last object on this street.</summary>
    private Collision_Based_Anim_Type previous;
    private List<Vector3> porters = [];

    public void Fill(List<int> ahead)
    {
        for (int i = 0; i < ahead.Count; i++)
        {
            beginStreet(ahead[i], i);
            for (int steps = 0; distance < length - margin && !(reversed && steps == MaxReverseSteps); steps++) step();
        }
        spacing.End(ahead);
    }

    /// <param name="number">The number of this street among the streets ahead, from 0.</param>
    private void beginStreet(int streetIndex, int number)
    {
        path = streetIndex;
        length = map.Lengths[streetIndex];
        alley = StreetMap.IsAlley(streetIndex);
        margin = alley ? 1 : 4;
        placed.List(streetIndex);

        Vector3 hero = filling.Progress.HeroPosition;
        Vector3 streetStart = map.PositionAt(streetIndex, 0), streetEnd = map.PositionAt(streetIndex, map.WaypointCounts[streetIndex]);
        reversed = Vector3.Distance(hero, streetStart) > Vector3.Distance(hero, streetEnd);
        distance = lastEdge = margin;
        lastPlace = 0;
        density = drawDensity();
        spacing.BeginStreet(streetIndex, number, reversed);
        porters = alley ? PlacePorters() : [];
        previous = porters.Count > 0 ? Collision_Based_Anim_Type.Collision_Type_PassingObstacle : 0;
    }

    // People who pass boxes leave no room for balls and bottles. If a mission is won by hits and a ball or bottle is due in this
    // alley, nobody stands here, otherwise the player couldn't hit a robber who stays in the alleys for minutes.
    private List<Vector3> PlacePorters()
    {
        bool needsRoomForThrowables = run.IsWonByHits && spacing.HasThrowables;
        return letPortersStand(path, needsRoomForThrowables ? null : spacing.LastHealthItemPosition);
    }

    private float drawDensity()
    {
        // All racers must request the same random numbers, so both numbers are requested even if one isn't used.
        int chaseRandom = draw(0, 100), missionRandom = draw(0, 100);
        bool isDense = run.IsChase ? !run.Racing && chaseRandom < 10 + 10 * run.RobberIndex : missionRandom < filling.DenseStreetPercent;
        return isDense ? 0.75f : 1;
    }

    /// <summary>Converts a distance from the end at which the hero enters the street to one from the start of the street, and back.</summary>
    private float FromOtherEnd(float distance) => reversed ? length - distance : distance;

    private bool IsNearPorters(Vector3 position, float reach = QEL_Constants.singleLaneDistBtwPassingObj) =>
        porters.Exists(porter => Vector3.Distance(porter, position) < reach);

    // ---- One step along the street

    private void step()
    {
        avoid.Clear();
        distance++;
        Vector3 position = map.PositionAt(path, FromOtherEnd(distance));
        if (IsNearPorters(position)) return;

        spacing.Decide(position, FromOtherEnd(distance), distance, margin, avoid);
        bool needsHealthPattern = spacing.NeedsHealthPattern;
        bool isPatternPlaced = WantsPattern(needsHealthPattern) && placePattern(position, needsHealthPattern);
        if (!isPatternPlaced || HasObjectsAfterPattern) placeObject();
    }

    private bool WantsPattern(bool needsHealthPattern)
    {
        int raceRandom = draw(0, 100), challengeRandom = draw(0, 100), catchRandom = draw(0, 100);
        if (alley) return false;
        if (run.Racing && !needsHealthPattern && run.IsChase && raceRandom > 75) return false;
        if (run.IsOnMission(MissionTypes.MT_Challenges) && challengeRandom > 30) return false;
        if (run.IsOnMission(MissionTypes.MT_Catching) && catchRandom > 30) return false;
        return draw(0, 100) < filling.Obstacles || needsHealthPattern;
    }

    /// <summary>Whether a single object may follow directly after a pattern.</summary>
    private bool HasObjectsAfterPattern => run.OnMission && (run.Level == Lesson.Coins
        || run.Failures >= 3 && run.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Catching);

    // ---- Patterns

    private bool placePattern(Vector3 position, bool needsHealthPattern)
    {
        PacedObject extraObject = spacing.ChooseForPattern(position, needsHealthPattern);
        int number = patterns.Choose(map.Shapes[path], atStart: false);
        if (extraObject == PacedObject.Bottle && !patterns.ExcludesBottles) number = Pattern.BottlePattern;
        if (needsHealthPattern) number = draw(Pattern.FirstHealthPattern, Pattern.LastHealthPattern + 1);

        int[] parameters = patterns.About[number];
        int gap = parameters[(int)PatternDetails.PD_MinDistBtwPatterns], patternLength = parameters[(int)PatternDetails.PD_MaxDist];
        int direction = reversed ? -1 : 1;
        int startOnStreet = (int)FromOtherEnd(distance) + direction * (needsHealthPattern ? gap : gap + PassableGap);
        int endOnStreet = startOnStreet + direction * patternLength;
        int nextOnStreet = endOnStreet + direction * (gap + PassableGap);
        if (FromOtherEnd(endOnStreet) >= length - margin
            || placed.HasObjectBetween(path, startOnStreet - direction * PassableGap, nextOnStreet)) return false;

        (int extraObjectId, int distanceRun, int lastDistanceRun) =
            spacing.AddToPattern(extraObject, map.PositionAt(path, startOnStreet, offset));
        Patterns.Add([path, number, patternLength, startOnStreet, endOnStreet, extraObjectId, distanceRun, lastDistanceRun]);
        distance = lastEdge = FromOtherEnd(nextOnStreet);
        return true;
    }

    // ---- Single objects

    private void placeObject()
    {
        int rowIndex = ChooseObject();
        if (rowIndex < 0) return;

        ObjectTableRow row = filling.Table.Rows[rowIndex];
        float gap = GapBefore(row);
        float spread = density * draw.NextFloat(0.3f * filling.MaxSpread, filling.MaxSpread);
        bool isBottle = row.Kind == Collision_Based_Anim_Type.Collision_Type_Throw;
        bool hasRoom = findRoom(gap + spread, row.Width, isBottle ? GapAfterBottle : 0);
        if (hasRoom) lastPlace = FromOtherEnd(distance);
        float minPorterDistance = isBottle ? GapAfterBottle : QEL_Constants.singleLaneDistBtwPassingObj;
        if (IsNearPorters(map.PositionAt(path, lastPlace, offset), minPorterDistance))
            return;

        // All racers must request the same random numbers, so both numbers are requested even if one isn't used.
        int reverseRandom = draw(0, 100), forwardRandom = draw(0, 100);
        if (!hasRoom || placed.HasObjectBetween(path, lastPlace - 1, lastPlace + 1)) return;

        bool isAtEnd = distance >= length - margin;
        if (isAtEnd && (distance <= margin || (reversed ? reverseRandom : forwardRandom) >= filling.Obstacles)) return;

        spacing.MarkPlaced();
        addObject(row, lastPlace, gap);
    }

    /// <summary>Returns the row in the object table of the next object, or −1 if none is possible here.</summary>
    private int ChooseObject() => spacing.DueKind switch
    {
        PacedObject.Health => spacing.HealthItemRow,
        PacedObject.Ball => draw(filling.Table.BallRows.First, filling.Table.BallRows.Last + 1),
        // The last kind of bottle is rarer than the others, because it isn't chosen here.
        PacedObject.Bottle => draw(filling.Table.BottleRows.First, filling.Table.BottleRows.Last),
        _ => obstacles.Choose(path, map.Locations[path], avoid),
    };

    private float GapBefore(ObjectTableRow row)
    {
        if (previous == Collision_Based_Anim_Type.Collision_Type_PassingObstacle) return GapAfterPorters;
        if (SpawnWeights.IsThrowable(row.Kind) && row.Kind == previous) return spacing.GapToNext(row.Kind);
        return previous == Collision_Based_Anim_Type.Collision_Type_Throw ? Math.Max(GapAfterBottle, row.Gap) : row.Gap;
    }

    /// <summary>
    /// Moves on to the place of a new object and returns true. If an existing object ahead leaves no room, moves on to the end of that one and
    /// returns false.
    /// </summary>
    private bool findRoom(float gapBefore, float width, float gapAfter)
    {
        float searchStart = FromOtherEnd(lastEdge);
        int aheadIndex = reversed ? placed.FindBefore(searchStart) : placed.FindBeyond(searchStart);
        float aheadDistance = length - margin, aheadHalfWidth = 0, aheadGap = 0;
        if (aheadIndex >= 0 && placed.obj[aheadIndex] is { } ahead)
        {
            aheadDistance = FromOtherEnd(ahead.fDistFrmStrtPnt);
            aheadHalfWidth = ahead.fWidth / 2;
            aheadGap = density * ahead.fMinDstBwObj;
        }
        if (lastEdge + gapBefore >= aheadDistance - aheadHalfWidth - Math.Max(aheadGap, gapAfter))
        {
            distance = lastEdge = aheadDistance + aheadHalfWidth;
            return false;
        }
        distance = lastEdge + gapBefore;
        lastEdge = distance + width / 2;
        return true;
    }

    private void addObject(ObjectTableRow row, float distanceOnStreet, float gap)
    {
        bool isHealthItem = HealthItemChoice.IsHealthItem(row.Id);
        float laneOffset;
        if (isHealthItem)
        {
            laneOffset = LaneChooser.Lanes[draw(0, 3)];
            List<QEL_ObjInfo> coins = placed.pCoinDatas, items = placed.missionObj_PlacedDetails;
            laneOffset = LaneChooser.LaneAvoidingItems(laneOffset, path, distanceOnStreet, coins, items);
            if (alley) distanceOnStreet = LaneChooser.DistanceBehindItems(path, distanceOnStreet, coins, items);
        }
        else
        {
            laneOffset = LaneChooser.DrawOffset(row.Kind, row.Length, map.Widths[path], draw);
            // If a ball follows a bottle, or a bottle a ball, it is placed on the other side of the street.
            bool isOtherThrowable = SpawnWeights.IsThrowable(row.Kind) && SpawnWeights.IsThrowable(previous) && row.Kind != previous;
            if (isOtherThrowable && offset != 0) laneOffset = -offset;
        }
        if (alley) laneOffset = 0;

        QEL_ObjInfo streetObject = row.CreateRecord(
            path, distanceOnStreet, laneOffset, map.ObjectPose(path, distanceOnStreet, laneOffset), gap, (float)filling.Progress.Now);
        if (!isHealthItem && IsSuperfluous(streetObject)) return;
        (isHealthItem ? placed.splPowersObj_PlacedDetails : placed.objFrDraw).Add(streetObject);
        spacing.CountPlaced(row, streetObject.ObjPos);
        offset = laneOffset;
        previous = row.Kind;
    }

    /// <summary>Whether the same object is already there, or the new one would be a second ball or bottle in the alleys.</summary>
    private bool IsSuperfluous(QEL_ObjInfo newObject)
    {
        bool isThrowableInAlley = alley && SpawnWeights.IsThrowable(newObject.Kind);
        return placed.objFrDraw.Exists(other => IsSame(other) || isThrowableInAlley && IsExistingThrowable(other));

        bool IsSame(QEL_ObjInfo other) => other.nPathId == path && other.objID == newObject.objID
            && other.fOffset == newObject.fOffset && other.ObjPos.NearlyEquals(newObject.ObjPos);

        // All alleys together have one ball or bottle, but each of them has one in missions that are won by hits.
        bool IsExistingThrowable(QEL_ObjInfo other) => SpawnWeights.IsThrowable(other.Kind)
            && (run.IsWonByHits ? other.nPathId == path : StreetMap.IsAlley(other.nPathId));
    }
}
