using System.Numerics;
using Engine;

namespace Game;

// Places obstacles, balls and bottles, and removes them after some time.
public sealed partial class QEL_PathInfo
{
    /// <summary>Chooses and places the obstacles, balls, bottles and health items on the streets ahead.</summary>
    public void DynamicObjInfoSelection(List<int> PIDx)
    {
        clearPatterns();
        PlacementContext filling = PlacementContext;
        SpawnPace balls = CreateBallPace(filling.Run);
        SpawnPace bottles = CreateBottlePace(filling.Run);
        SpawnPace health = CreateHealthPace(filling.Run);
        HealthItemChoice healthItemChoice = CreateHealthItemChoice();
        var spacing = new SpawnScheduler(filling, balls, bottles, health, healthItemChoice);
        var obstaclePlacer = new ObstaclePlacer(filling, spacing, Obstacles, Patterns,
            (alley, avoidedPosition) => placePorters(alley, filling.Progress, avoidedPosition));
        obstaclePlacer.Fill(PIDx);
        foreach (int[] pattern in obstaclePlacer.Patterns) addPattern(pattern);

        totalPlacedBallCount = balls.PlacedCount;
        lastPlacedBallDist = balls.LastDistance;
        totalPlacedBottleCount = bottles.PlacedCount;
        lastPlacedBottleDist = bottles.LastDistance;
        totalPlacedHealthCount = health.PlacedCount;
        lastPlacedHealthDist = health.LastDistance;
        totalPlacedSmallHealthCount = healthItemChoice.SmallCount;
        totalPlacedNormalHealthCount = healthItemChoice.KitCount;
        prevPlacedHealthID = (int)healthItemChoice.LastKind;
        DistFromPrevHealth = healthItemChoice.Gap;
    }

    private SpawnPace CreateBallPace(in RunKind run) => new()
    {
        IsAllowed = run.HasThrowables(ChallengesTypes.CT_Kick),
        Gap = ThrowableGap(run, QEL_Constants.BallDistance, QEL_Constants.MP_BallDistance, QEL_Constants.nUpgrade_CurState[1]),
        AlleyFactor = 0.4f,
        PlacedCount = totalPlacedBallCount, LastDistance = lastPlacedBallDist, MissedStreets = didntPlacedBallList,
    };

    private SpawnPace CreateBottlePace(in RunKind run) => new()
    {
        IsAllowed = run.HasThrowables(ChallengesTypes.CT_Throw),
        Gap = ThrowableGap(run, QEL_Constants.BottleDistance, QEL_Constants.MP_BottleDistance, QEL_Constants.nUpgrade_CurState[0]),
        AlleyFactor = 0.9f,
        PlacedCount = totalPlacedBottleCount, LastDistance = lastPlacedBottleDist, MissedStreets = didntPlacedBottleList,
    };

    private SpawnPace CreateHealthPace(in RunKind run) => new()
    {
        IsAllowed = !run.Racing && run.HasHealthItems,
        PlacedCount = totalPlacedHealthCount, LastDistance = lastPlacedHealthDist, MissedStreets = didntPlacedHealthList,
    };

    /// <summary>Returns the distance between two balls or two bottles. In a race, the upgrades of the players don't count.</summary>
    private static float ThrowableGap(in RunKind run, float gap, float raceGap, int upgradeLevel)
    {
        if (run.Racing) return SpawnPace.GapAtLevel(raceGap, 0);
        return SpawnPace.GapAtLevel(gap, upgradeLevel) * (run.IsChase ? QEL_GameView.chaseBallBottleDistFactor : 1);
    }

    private static HealthItemChoice CreateHealthItemChoice() => new()
    {
        // Each distance uses the upgrade of the other kind of health item. This is intended.
        SmallGap = SpawnPace.HealthGapAtLevel(QEL_Constants.SmallHealthDistance, QEL_Constants.nUpgrade_CurState[3]),
        KitGap = SpawnPace.HealthGapAtLevel(QEL_Constants.NormalHealthDistance, QEL_Constants.nUpgrade_CurState[2]),
        SmallCount = totalPlacedSmallHealthCount, KitCount = totalPlacedNormalHealthCount, LastKind = (SplPowerId)prevPlacedHealthID,
    };

    /// <summary>Removes the records of objects that have existed long enough and are far from the hero.</summary>
    public void RemoveTimeExceeded_DynamiObj(ref List<QEL_ObjInfo> datas)
    {
        double now = RunProgress.Now;
        datas.RemoveAll(thing => IsExpired(thing, now) && !TryKeepHeldObject(thing));
    }

    private bool IsExpired(QEL_ObjInfo thing, double now)
    {
        bool isTimeOver = now - thing.fObjPlacedTime > thing.fLifeTime;
        if (thing.Kind is Collision_Based_Anim_Type.Collision_Type_Coins or Collision_Based_Anim_Type.Collision_Type_EnergyItems)
            return thing.bplyrCrsd && !QEL_Hero.Racing || isTimeOver && thing.IsDynamic && thing.nPathId != currentPathIndex;
        return isTimeOver && thing.IsDynamic && !IsNearHero(thing.nPathId);
    }

    /// <summary>If the hero holds this object, removes it from its street, so that its record is kept. Returns whether he holds it.</summary>
    private static bool TryKeepHeldObject(QEL_ObjInfo thing)
    {
        bool isHeld = QEL_Hero.bThrwObjPicked && thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw
            && thing.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos);
        if (isHeld) thing.nPathId = HeldByHero;
        return isHeld;
    }

    /// <summary>The street index of an object that the hero carries along in his hand.</summary>
    private const int HeldByHero = -1;

    /// <summary>Whether a street is the hero's street or one that follows it.</summary>
    private bool IsNearHero(int path) => path == currentPathIndex || nAdjPIDs.Contains(path);

    // ---- Lanes

    /// <summary>Returns the given lane offset, or that of another lane if a coin or item is close by in this one.</summary>
    public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) =>
        LaneChooser.LaneAvoidingItems(oldOffset, curPid, distFrmStrt, pObj.pCoinDatas, pObj.missionObj_PlacedDetails);

    // ---- People who pass boxes

    /// <summary>Places people in an alley where there is room for them, and returns their positions.</summary>
    /// <param name="reference">A position from which they keep away. If it is null, nobody is placed.</param>
    private List<Vector3> placePorters(int path, in RunProgress progress, Vector3? reference)
    {
        bool chase = QEL_GameView.pHero.IsChase;
        List<Vector3> porters = [];
        if (path >= pStreets.Length || chase && (progress.RobberEnergy < 0.1f || progress.Energy <= 0.12f)) return porters;

        foreach (SceneObject carrier in pStreets[path].Children)
        {
            if (carrier.Tag != QEL_Constants.Tag_SingleLanePassingObj) continue;
            if (HasRoomAt(carrier.Position))
            {
                carrier.IsActive = true;
                QEL_ObjPlacing.PlaceSinglePassingObstacle(carrier);
                porters.Add(carrier.FindChild("1")!.Position);
            }
            else
            {
                carrier.IsActive = false;
                if (carrier.FindChild("1") is { Children.Count: > 0 } giver) QEL_ObjPlacing.ResetPassingPosition(giver);
                if (carrier.FindChild("2") is { Children.Count: > 0 } taker) QEL_ObjPlacing.ResetPassingPosition(taker);
            }
        }
        return porters;

        bool HasRoomAt(Vector3 position)
        {
            const float minDistance = QEL_Constants.singleLaneDistBtwPassingObj;
            if (reference is not { } avoidedPosition || Vector3.Distance(position, avoidedPosition) <= minDistance) return false;
            return !pObj.missionObj_PlacedDetails.Exists(item => item.nPathId == path && Vector3.Distance(item.ObjPos, position) < minDistance);
        }
    }
}
