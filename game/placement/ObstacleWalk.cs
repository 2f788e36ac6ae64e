using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Fills the streets ahead with obstacles, balls, bottles, medicine and patterns: it goes along each of them as the hero
/// will, a unit a step, and decides what lies there. Every draw counts, for racers make the same ones.
/// </summary>
internal sealed class ObstacleWalk(QEL_PathInfo streets, Standpoint at, Spacing spacing)
{
    /// <summary>Things that lie so far apart can be passed at every speed.</summary>
    public const int Passable = 3;

    private const float GapAfterPorters = 5;

    /// <summary>Who bends for a bottle cannot slide before he has run so far.</summary>
    private const float GapAfterBottle = 8;

    private const int MostStepsBack = 101;

    private readonly QEL_Hero hero = QEL_GameView.pHero;
    private readonly ThingTable table = ThingTable.Town;
    private readonly QEL_Objects placed = streets.pObj;
    private readonly List<int> avoid = [];

    /// <summary>Where across the street the last thing lies.</summary>
    private float offset;

    // ---- The present street. Ways are measured from the end at which he enters it.

    private int path;
    private float length, margin, density, walked, edge;

    /// <summary>Where the last thing was to lie, from the street's start.</summary>
    private float candidate;

    private bool reversed, alley;
    private Collision_Based_Anim_Type previous;
    private readonly List<Vector3> porters = [];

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
        (path, length) = (next, streets.pathLength[next]);
        alley = path >= QEL_Constants.singleLanePathStartID;
        margin = alley ? 1 : 4;
        streets.objDetInCurPath(path);

        Vector3 start = streets.findPos(path, 0, 0), end = streets.findPos(path, streets.pointCount[path], 0);
        reversed = Vector3.Distance(at.Hero, start) > Vector3.Distance(at.Hero, end);
        walked = edge = margin;
        candidate = 0;
        density = drawDensity();
        spacing.Enter(path, street, reversed);
        previous = 0;
        porters.Clear();
        if (alley && streets.placePorters(path, at, spacing.LastHealth, porters)) previous = Collision_Based_Anim_Type.Collision_Type_PassingObstacle;
    }

    private float drawDensity()
    {
        int chase = Draws.Things(0, 100), mission = Draws.Things(0, 100);
        bool dense = hero.Chasing
            ? !QEL_Hero.Racing && chase < 10 + 10 * hero.nAIPlayerIndex
            : mission < QEL_Constants.nValfrStaticObjEnablingInPath;
        return dense ? 0.75f : 1;
    }

    /// <summary>From the way he goes to the distance from the street's start, and back.</summary>
    private float Turned(float way) => reversed ? length - way : way;

    private bool NearPorters(Vector3 point, float reach = QEL_Constants.singleLaneDistBtwPassingObj) =>
        porters.Exists(porter => Vector3.Distance(porter, point) < reach);

    // ---- One step

    private void step()
    {
        avoid.Clear();
        walked++;
        Vector3 point = streets.findPos(path, Turned(walked), 0);
        if (NearPorters(point)) return;

        bool health = spacing.Decide(point, Turned(walked), walked, margin, avoid);
        if (!WantsPattern(health) || !layPattern(point, health) || MoreAfterPattern) layThing();
    }

    private bool WantsPattern(bool health)
    {
        int race = Draws.Things(0, 100), challenge = Draws.Things(0, 100), catching = Draws.Things(0, 100);
        if (alley) return false;
        if (QEL_Hero.Racing && !health && hero.Chasing && race > 75) return false;
        if (hero.Doing(MissionTypes.MT_Challenges) && challenge > 30) return false;
        // The last mission's kind counts in a chase too.
        if (hero.Mission == MissionTypes.MT_Catching && catching > 30) return false;
        return Draws.Things(0, 100) < QEL_Constants.nDynamicObj_PlacingProb || health;
    }

    private bool MoreAfterPattern => hero.OnMission && (hero.nMissionID == 4
        || hero.pMissionData.nRetryCount >= 3 && hero.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Catching);

    // ---- A pattern

    private bool layPattern(Vector3 point, bool health)
    {
        Paced extra = spacing.InPattern(point, health);
        int pattern = streets.patternIDselectionMethod(path, false);
        if (extra == Paced.Bottle && !QEL_GameView.bChooseMissionBasedBottleType) pattern = Pattern.OfBottles;
        if (health) pattern = Draws.Things(Pattern.FirstOfHealth, Pattern.LastOfHealth + 1);

        int[] about = streets.pQEL_PatternDataLoading.nPatternParams[pattern];
        int room = about[(int)PatternDetails.PD_MinDistBtwPatterns], way = reversed ? -1 : 1;
        int start = (int)Turned(walked) + way * (health ? room : room + Passable);
        int end = start + way * about[(int)PatternDetails.PD_MaxDist], after = end + way * (room + Passable);
        if (Turned(end) >= length - margin
            || streets.isSelectedPatternColllidedWithAlreadyPlacedObjects(path, start - way * Passable, after, reversed)) return false;

        (int id, int run, int last) = spacing.Take(extra, streets.findPos(path, start, offset));
        streets.notePattern([path, pattern, about[(int)PatternDetails.PD_MaxDist], start, end, id, run, last]);
        walked = edge = Turned(after);
        return true;
    }

    // ---- A single thing

    private void layThing()
    {
        int number = spacing.Due switch
        {
            Paced.Health => spacing.Medicine,
            Paced.Ball => Draws.Things(ThingTable.FirstBall, ThingTable.FirstBottle),
            Paced.Bottle => Draws.Things(ThingTable.FirstBottle, ThingTable.LastBottle),
            _ => streets.DynObjSeletion(path, avoid),
        };
        if (number < 0) return;

        ThingRow thing = table.Rows[number];
        float gap = GapBefore(thing);
        float spread = density * Draws.Things.Real(0.3f * QEL_Constants.fRandValFrObjPlacing, QEL_Constants.fRandValFrObjPlacing);
        bool bottle = thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw;
        bool fits = findRoom(gap + spread, thing.Width, bottle ? GapAfterBottle : 0);
        if (fits) candidate = Turned(walked);
        if (NearPorters(streets.findPos(path, candidate, offset), bottle ? GapAfterBottle : QEL_Constants.singleLaneDistBtwPassingObj)) return;

        int backwards = Draws.Things(0, 100), forwards = Draws.Things(0, 100);
        if (!fits || streets.isSelectedPatternColllidedWithAlreadyPlacedObjects(path, candidate - 1, candidate + 1, reversed)) return;
        if (walked >= length - margin && (walked <= margin || (reversed ? backwards : forwards) >= QEL_Constants.nDynamicObj_PlacingProb)) return;

        spacing.Place();
        lie(thing, candidate, gap);
    }

    private float GapBefore(ThingRow thing)
    {
        if (previous == Collision_Based_Anim_Type.Collision_Type_PassingObstacle) return GapAfterPorters;
        if (Chances.Throwable(thing.Kind) && thing.Kind == previous) return spacing.GapToNext(thing.Kind);
        return previous == Collision_Based_Anim_Type.Collision_Type_Throw ? Math.Max(GapAfterBottle, thing.Gap) : thing.Gap;
    }

    /// <summary>Goes on to where the thing would lie, or past the next one that lies in its way.</summary>
    private bool findRoom(float gap, float width, float after)
    {
        float from = Turned(edge);
        int next = reversed ? streets.findNxtObjIdBasedDistinRevPath(from) : streets.findNxtObjIdBasedDistinFrwdPath(from);
        (float there, float half, float free) = next >= 0 && placed.obj[next] is { } ahead
            ? (Turned(ahead.fDistFrmStrtPnt), ahead.fWidth / 2, density * ahead.fMinDstBwObj) : (length - margin, 0, 0);
        if (edge + gap >= there - half - Math.Max(free, after))
        {
            walked = edge = there + half;
            return false;
        }
        walked = edge + gap;
        edge = walked + width / 2;
        return true;
    }

    private void lie(ThingRow thing, float distance, float gap)
    {
        bool heals = (SplPowerId)thing.Id is SplPowerId.SmallHealth or SplPowerId.HealthKit;
        float lane;
        if (heals)
        {
            lane = FreeLane.Lanes[Draws.Things(0, 3)];
            lane = streets.offset_Adjustment_fr_Splpowers(lane, path, distance);
            if (alley) distance = streets.distance_Adjustment_fr_Splpowers_singleLane(0, path, distance);
        }
        else
        {
            lane = streets.fndRandOffset((int)thing.Kind, thing.Length, path);
            // A ball after a bottle, or the other way round, lies on the other side.
            if (Chances.Throwable(thing.Kind) && Chances.Throwable(previous) && thing.Kind != previous && offset != 0) lane = -offset;
        }
        if (alley) lane = 0;

        QEL_ObjInfo record = thing.Lie(path, distance, lane, streets.Spot(path, distance, lane), gap, (float)at.Now);
        if (!heals && Superfluous(record)) return;
        (heals ? placed.splPowersObj_PlacedDetails : placed.objFrDraw).Add(record);
        spacing.Lie(thing.At, record.ObjPos);
        (offset, previous) = (lane, thing.Kind);
    }

    // It lies there already; or it is a second ball or bottle in the alleys.
    private bool Superfluous(QEL_ObjInfo thing) => placed.objFrDraw.Exists(other =>
        other.nPathId == path && other.objID == thing.objID && other.fOffset == thing.fOffset && other.ObjPos.Same(thing.ObjPos)
        || alley && Chances.Throwable(thing.Kind) && Chances.Throwable(other.Kind) && other.nPathId >= QEL_Constants.singleLanePathStartID);
}
