using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Places obstacles, balls, bottles, health items and patterns on the streets ahead. It follows each
/// street in the hero's direction, one unit per step, and decides at each step what to place there.
/// </summary>
/// <param name="letPortersStand">
/// Places people who pass boxes in an alley, away from the given point, and returns where they are. Without a point it places nobody.
/// </param>
internal sealed class ObstaclePlacer(
    PlacementContext filling, SpawnScheduler spacing, ObstacleChoice obstacles, PatternChoice patterns, Func<int, Vector3?, List<Vector3>> letPortersStand)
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
    private readonly List<int> avoid = [];

    /// <summary>A row for each pattern that found room, with the columns of <see cref="QEL_PathInfo.nPatternPlacementDetails"/>.</summary>
    public List<int[]> Patterns { get; } = [];

    /// <summary>The lane offset of the last object.</summary>
    private float offset;

    // ---- The current street. Distances are measured from the end at which the hero enters it.

    private int path;
    private float length, margin, density, distance, lastEdge;

    /// <summary>The last distance at which there was room for an object, measured from the start of the street.</summary>
    private float lastPlace;

    private bool reversed, alley;
    private Collision_Based_Anim_Type previous;
    private List<Vector3> porters = [];

    public void Fill(List<int> ahead)
    {
        for (int street = 0; street < ahead.Count; street++)
        {
            beginStreet(ahead[street], street);
            for (int steps = 0; distance < length - margin && !(reversed && steps == MaxReverseSteps); steps++) step();
        }
        spacing.End(ahead);
    }

    private void beginStreet(int next, int street)
    {
        (path, length, alley) = (next, map.Lengths[next], StreetMap.IsAlley(next));
        margin = alley ? 1 : 4;
        placed.List(path);

        Vector3 hero = filling.Progress.HeroPosition, start = map.PositionAt(path, 0), further = map.PositionAt(path, map.WaypointCounts[path]);
        reversed = Vector3.Distance(hero, start) > Vector3.Distance(hero, further);
        distance = lastEdge = margin;
        lastPlace = 0;
        density = drawDensity();
        spacing.BeginStreet(path, street, reversed);
        previous = 0;
        // People who pass boxes leave no room for balls and bottles. If a mission is won by hits and a ball or bottle is due in this
        // alley, nobody stands here, otherwise the player couldn't hit a robber who stays in the alleys for minutes.
        porters = alley ? letPortersStand(path, run.IsWonByHits && spacing.HasThrowables ? null : spacing.LastHealthItemPosition) : [];
        if (porters.Count > 0) previous = Collision_Based_Anim_Type.Collision_Type_PassingObstacle;
    }

    private float drawDensity()
    {
        int chase = draw(0, 100), mission = draw(0, 100);
        bool dense = run.IsChase ? !run.Racing && chase < 10 + 10 * run.RobberIndex : mission < filling.DenseStreetPercent;
        return dense ? 0.75f : 1;
    }

    /// <summary>Converts a distance from the hero's end of the street to one from the start of the street, and back.</summary>
    private float FromOtherEnd(float distance) => reversed ? length - distance : distance;

    private bool IsNearPorters(Vector3 point, float reach = QEL_Constants.singleLaneDistBtwPassingObj) =>
        porters.Exists(porter => Vector3.Distance(porter, point) < reach);

    // ---- One step along the street

    private void step()
    {
        avoid.Clear();
        distance++;
        Vector3 point = map.PositionAt(path, FromOtherEnd(distance));
        if (IsNearPorters(point)) return;

        bool health = spacing.Decide(point, FromOtherEnd(distance), distance, margin, avoid);
        if (!WantsPattern(health) || !placePattern(point, health) || HasObjectsAfterPattern) placeObject();
    }

    private bool WantsPattern(bool health)
    {
        int race = draw(0, 100), challenge = draw(0, 100), catching = draw(0, 100);
        if (alley) return false;
        if (run.Racing && !health && run.IsChase && race > 75) return false;
        if (run.IsOnMission(MissionTypes.MT_Challenges) && challenge > 30) return false;
        if (run.IsOnMission(MissionTypes.MT_Catching) && catching > 30) return false;
        return draw(0, 100) < filling.Obstacles || health;
    }

    private bool HasObjectsAfterPattern => run.OnMission && (run.Level == Lesson.Coins
        || run.Failures >= 3 && run.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Catching);

    // ---- Patterns

    private bool placePattern(Vector3 point, bool health)
    {
        PacedObject extra = spacing.ChooseForPattern(point, health);
        int pattern = patterns.Choose(map.Shapes[path], atStart: false);
        if (extra == PacedObject.Bottle && !patterns.ExcludesBottles) pattern = Pattern.BottlePattern;
        if (health) pattern = draw(Pattern.FirstHealthPattern, Pattern.LastHealthPattern + 1);

        int[] parameters = patterns.About[pattern];
        int room = parameters[(int)PatternDetails.PD_MinDistBtwPatterns], direction = reversed ? -1 : 1;
        int start = (int)FromOtherEnd(distance) + direction * (health ? room : room + PassableGap);
        int end = start + direction * parameters[(int)PatternDetails.PD_MaxDist], after = end + direction * (room + PassableGap);
        if (FromOtherEnd(end) >= length - margin
            || placed.HasObjectBetween(path, start - direction * PassableGap, after)) return false;

        (int id, int run, int last) = spacing.AddToPattern(extra, map.PositionAt(path, start, offset));
        Patterns.Add([path, pattern, parameters[(int)PatternDetails.PD_MaxDist], start, end, id, run, last]);
        distance = lastEdge = FromOtherEnd(after);
        return true;
    }

    // ---- Single objects

    private void placeObject()
    {
        int number = spacing.DueKind switch
        {
            PacedObject.Health => spacing.HealthItemRow,
            PacedObject.Ball => draw(filling.Table.BallRows.First, filling.Table.BallRows.Last + 1),
            PacedObject.Bottle => draw(filling.Table.BottleRows.First, filling.Table.BottleRows.Last),
            _ => obstacles.Choose(path, map.Locations[path], avoid),
        };
        if (number < 0) return;

        ObjectTableRow thing = filling.Table.Rows[number];
        float gap = GapBefore(thing);
        float spread = density * draw.NextFloat(0.3f * filling.MaxSpread, filling.MaxSpread);
        bool bottle = thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw;
        bool fits = findRoom(gap + spread, thing.Width, bottle ? GapAfterBottle : 0);
        if (fits) lastPlace = FromOtherEnd(distance);
        if (IsNearPorters(map.PositionAt(path, lastPlace, offset), bottle ? GapAfterBottle : QEL_Constants.singleLaneDistBtwPassingObj)) return;

        int backwards = draw(0, 100), forwards = draw(0, 100);
        if (!fits || placed.HasObjectBetween(path, lastPlace - 1, lastPlace + 1)) return;
        if (distance >= length - margin && (distance <= margin || (reversed ? backwards : forwards) >= filling.Obstacles)) return;

        spacing.MarkPlaced();
        addObject(thing, lastPlace, gap);
    }

    private float GapBefore(ObjectTableRow thing)
    {
        if (previous == Collision_Based_Anim_Type.Collision_Type_PassingObstacle) return GapAfterPorters;
        if (SpawnWeights.IsThrowable(thing.Kind) && thing.Kind == previous) return spacing.GapToNext(thing.Kind);
        return previous == Collision_Based_Anim_Type.Collision_Type_Throw ? Math.Max(GapAfterBottle, thing.Gap) : thing.Gap;
    }

    /// <summary>
    /// Moves on to the place of a new object and returns true. If the next object is in the way, moves on to the end of that one and returns false.
    /// </summary>
    private bool findRoom(float gap, float width, float gapAfter)
    {
        float from = FromOtherEnd(lastEdge);
        int next = reversed ? placed.FindBefore(from) : placed.FindBeyond(from);
        (float nextPosition, float halfWidth, float gapBefore) = next >= 0 && placed.obj[next] is { } ahead
            ? (FromOtherEnd(ahead.fDistFrmStrtPnt), ahead.fWidth / 2, density * ahead.fMinDstBwObj) : (length - margin, 0, 0);
        if (lastEdge + gap >= nextPosition - halfWidth - Math.Max(gapBefore, gapAfter))
        {
            distance = lastEdge = nextPosition + halfWidth;
            return false;
        }
        distance = lastEdge + gap;
        lastEdge = distance + width / 2;
        return true;
    }

    private void addObject(ObjectTableRow thing, float distance, float gap)
    {
        bool heals = HealthItemChoice.IsHealthItem(thing.Id);
        float lane;
        if (heals)
        {
            lane = LaneChooser.Lanes[draw(0, 3)];
            lane = LaneChooser.LaneAvoidingItems(lane, path, distance, placed.pCoinDatas, placed.missionObj_PlacedDetails);
            if (alley) distance = LaneChooser.DistanceBehindItems(path, distance, placed.pCoinDatas, placed.missionObj_PlacedDetails);
        }
        else
        {
            lane = LaneChooser.DrawOffset(thing.Kind, thing.Length, map.Widths[path], draw);
            // If a ball follows a bottle, or a bottle a ball, it is placed on the other side of the street.
            if (SpawnWeights.IsThrowable(thing.Kind) && SpawnWeights.IsThrowable(previous) && thing.Kind != previous && offset != 0) lane = -offset;
        }
        if (alley) lane = 0;

        QEL_ObjInfo record = thing.CreateRecord(path, distance, lane, map.ObjectPose(path, distance, lane), gap, (float)filling.Progress.Now);
        if (!heals && IsSuperfluous(record)) return;
        (heals ? placed.splPowersObj_PlacedDetails : placed.objFrDraw).Add(record);
        spacing.CountPlaced(thing, record.ObjPos);
        (offset, previous) = (lane, thing.Kind);
    }

    // Whether the same object is already there, or the new one would be a second ball
    // or bottle in the alleys. Missions that are won by hits have one in each alley.
    private bool IsSuperfluous(QEL_ObjInfo thing) => placed.objFrDraw.Exists(other =>
        other.nPathId == path && other.objID == thing.objID && other.fOffset == thing.fOffset && other.ObjPos.NearlyEquals(thing.ObjPos)
        || alley && SpawnWeights.IsThrowable(thing.Kind) && SpawnWeights.IsThrowable(other.Kind) && (run.IsWonByHits ? other.nPathId == path : StreetMap.IsAlley(other.nPathId)));
}
