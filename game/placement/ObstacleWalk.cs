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
internal sealed class ObstacleWalk(
    Filling filling, Spacing spacing, ObstacleChoice obstacles, PatternChoice patterns, Func<int, Vector3?, List<Vector3>> letPortersStand)
{
    /// <summary>Objects that are this far apart can be passed at any speed.</summary>
    public const int Passable = 3;

    private const float GapAfterPorters = 5;

    /// <summary>The free distance behind a bottle. The hero bends down for the bottle, and can't slide before he has run this far.</summary>
    private const float GapAfterBottle = 8;

    private const int MostStepsBack = 101;

    private readonly StreetMap map = filling.Map;
    private readonly QEL_Objects placed = filling.Placed;
    private readonly RunKind run = filling.Run;
    private readonly Draw draw = filling.Things;
    private readonly List<int> avoid = [];

    /// <summary>A row for each pattern that found room, with the columns of <see cref="QEL_PathInfo.nPatternPlacementDetails"/>.</summary>
    public List<int[]> Patterns { get; } = [];

    /// <summary>The lane offset of the last object.</summary>
    private float offset;

    // ---- The current street. Distances are measured from the end at which the hero enters it.

    private int path;
    private float length, margin, density, walked, edge;

    /// <summary>The last distance at which there was room for an object, measured from the start of the street.</summary>
    private float candidate;

    private bool reversed, alley;
    private Collision_Based_Anim_Type previous;
    private List<Vector3> porters = [];

    public void Fill(List<int> ahead)
    {
        for (int street = 0; street < ahead.Count; street++)
        {
            enter(ahead[street], street);
            for (int steps = 0; walked < length - margin && !(reversed && steps == MostStepsBack); steps++) step();
        }
        spacing.Close(ahead);
    }

    private void enter(int next, int street)
    {
        (path, length, alley) = (next, map.Lengths[next], StreetMap.Alley(next));
        margin = alley ? 1 : 4;
        placed.List(path);

        Vector3 hero = filling.At.Hero, start = map.Place(path, 0), further = map.Place(path, map.Counts[path]);
        reversed = Vector3.Distance(hero, start) > Vector3.Distance(hero, further);
        walked = edge = margin;
        candidate = 0;
        density = drawDensity();
        spacing.Enter(path, street, reversed);
        previous = 0;
        // People who pass boxes leave no room for balls and bottles. Where a mission needs hits, there are
        // none of them, otherwise the player couldn't hit a robber who stays in the alleys for minutes.
        porters = alley ? letPortersStand(path, run.WonByHits && spacing.ThrowablesHere ? null : spacing.LastHealth) : [];
        if (porters.Count > 0) previous = Collision_Based_Anim_Type.Collision_Type_PassingObstacle;
    }

    private float drawDensity()
    {
        int chase = draw(0, 100), mission = draw(0, 100);
        bool dense = run.Chasing ? !run.Racing && chase < 10 + 10 * run.Robber : mission < filling.Dense;
        return dense ? 0.75f : 1;
    }

    /// <summary>Converts a distance from the hero's end of the street to one from the start of the street, and back.</summary>
    private float Turned(float distance) => reversed ? length - distance : distance;

    private bool NearPorters(Vector3 point, float reach = QEL_Constants.singleLaneDistBtwPassingObj) =>
        porters.Exists(porter => Vector3.Distance(porter, point) < reach);

    // ---- One step along the street

    private void step()
    {
        avoid.Clear();
        walked++;
        Vector3 point = map.Place(path, Turned(walked));
        if (NearPorters(point)) return;

        bool health = spacing.Decide(point, Turned(walked), walked, margin, avoid);
        if (!WantsPattern(health) || !layPattern(point, health) || MoreAfterPattern) layThing();
    }

    private bool WantsPattern(bool health)
    {
        int race = draw(0, 100), challenge = draw(0, 100), catching = draw(0, 100);
        if (alley) return false;
        if (run.Racing && !health && run.Chasing && race > 75) return false;
        if (run.Doing(MissionTypes.MT_Challenges) && challenge > 30) return false;
        if (run.Doing(MissionTypes.MT_Catching) && catching > 30) return false;
        return draw(0, 100) < filling.Obstacles || health;
    }

    private bool MoreAfterPattern => run.OnMission && (run.Level == Lesson.Coins
        || run.Failures >= 3 && run.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Catching);

    // ---- Patterns

    private bool layPattern(Vector3 point, bool health)
    {
        Paced extra = spacing.InPattern(point, health);
        int pattern = patterns.Choose(map.Shapes[path], atStart: false);
        if (extra == Paced.Bottle && !patterns.NoneOfBottles) pattern = Pattern.OfBottles;
        if (health) pattern = draw(Pattern.FirstOfHealth, Pattern.LastOfHealth + 1);

        int[] parameters = patterns.About[pattern];
        int room = parameters[(int)PatternDetails.PD_MinDistBtwPatterns], direction = reversed ? -1 : 1;
        int start = (int)Turned(walked) + direction * (health ? room : room + Passable);
        int end = start + direction * parameters[(int)PatternDetails.PD_MaxDist], after = end + direction * (room + Passable);
        if (Turned(end) >= length - margin
            || placed.Within(path, start - direction * Passable, after)) return false;

        (int id, int run, int last) = spacing.Take(extra, map.Place(path, start, offset));
        Patterns.Add([path, pattern, parameters[(int)PatternDetails.PD_MaxDist], start, end, id, run, last]);
        walked = edge = Turned(after);
        return true;
    }

    // ---- Single objects

    private void layThing()
    {
        int number = spacing.Due switch
        {
            Paced.Health => spacing.MedicineRow,
            Paced.Ball => draw(filling.Table.Balls.First, filling.Table.Balls.Last + 1),
            Paced.Bottle => draw(filling.Table.Bottles.First, filling.Table.Bottles.Last),
            _ => obstacles.Choose(path, map.Places[path], avoid),
        };
        if (number < 0) return;

        ThingRow thing = filling.Table.Rows[number];
        float gap = GapBefore(thing);
        float spread = density * draw.Real(0.3f * filling.Spread, filling.Spread);
        bool bottle = thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw;
        bool fits = findRoom(gap + spread, thing.Width, bottle ? GapAfterBottle : 0);
        if (fits) candidate = Turned(walked);
        if (NearPorters(map.Place(path, candidate, offset), bottle ? GapAfterBottle : QEL_Constants.singleLaneDistBtwPassingObj)) return;

        int backwards = draw(0, 100), forwards = draw(0, 100);
        if (!fits || placed.Within(path, candidate - 1, candidate + 1)) return;
        if (walked >= length - margin && (walked <= margin || (reversed ? backwards : forwards) >= filling.Obstacles)) return;

        spacing.Place();
        lie(thing, candidate, gap);
    }

    private float GapBefore(ThingRow thing)
    {
        if (previous == Collision_Based_Anim_Type.Collision_Type_PassingObstacle) return GapAfterPorters;
        if (Chances.Throwable(thing.Kind) && thing.Kind == previous) return spacing.GapToNext(thing.Kind);
        return previous == Collision_Based_Anim_Type.Collision_Type_Throw ? Math.Max(GapAfterBottle, thing.Gap) : thing.Gap;
    }

    /// <summary>
    /// Moves on to the place of a new object and returns true. If the next object is in the way, moves on to the end of that one and returns false.
    /// </summary>
    private bool findRoom(float gap, float width, float gapAfter)
    {
        float from = Turned(edge);
        int next = reversed ? placed.Before(from) : placed.Beyond(from);
        (float nextPosition, float halfWidth, float gapBefore) = next >= 0 && placed.obj[next] is { } ahead
            ? (Turned(ahead.fDistFrmStrtPnt), ahead.fWidth / 2, density * ahead.fMinDstBwObj) : (length - margin, 0, 0);
        if (edge + gap >= nextPosition - halfWidth - Math.Max(gapBefore, gapAfter))
        {
            walked = edge = nextPosition + halfWidth;
            return false;
        }
        walked = edge + gap;
        edge = walked + width / 2;
        return true;
    }

    private void lie(ThingRow thing, float distance, float gap)
    {
        bool heals = Medicine.Is(thing.Id);
        float lane;
        if (heals)
        {
            lane = FreeLane.Lanes[draw(0, 3)];
            lane = FreeLane.Beside(lane, path, distance, placed.pCoinDatas, placed.missionObj_PlacedDetails);
            if (alley) distance = FreeLane.Beyond(path, distance, placed.pCoinDatas, placed.missionObj_PlacedDetails);
        }
        else
        {
            lane = FreeLane.AtRandom(thing.Kind, thing.Length, map.Widths[path], draw);
            // If a ball follows a bottle, or a bottle a ball, it is placed on the other side of the street.
            if (Chances.Throwable(thing.Kind) && Chances.Throwable(previous) && thing.Kind != previous && offset != 0) lane = -offset;
        }
        if (alley) lane = 0;

        QEL_ObjInfo record = thing.Lie(path, distance, lane, map.Spot(path, distance, lane), gap, (float)filling.At.Now);
        if (!heals && Superfluous(record)) return;
        (heals ? placed.splPowersObj_PlacedDetails : placed.objFrDraw).Add(record);
        spacing.Lie(thing, record.ObjPos);
        (offset, previous) = (lane, thing.Kind);
    }

    // Whether the same object is already there, or the new one would be a second ball
    // or bottle in the alleys. Missions that are won by hits have one in each alley.
    private bool Superfluous(QEL_ObjInfo thing) => placed.objFrDraw.Exists(other =>
        other.nPathId == path && other.objID == thing.objID && other.fOffset == thing.fOffset && other.ObjPos.Same(thing.ObjPos)
        || alley && Chances.Throwable(thing.Kind) && Chances.Throwable(other.Kind) && (run.WonByHits ? other.nPathId == path : StreetMap.Alley(other.nPathId)));
}
