using System.Numerics;
using Engine;

namespace Game;

// Places obstacles, balls and bottles, and removes them after some time.
public sealed partial class QEL_PathInfo
{
    /// <summary>Chooses the obstacles, balls, bottles and health items on the streets ahead.</summary>
    public void DynamicObjInfoSelection(List<int> PIDx)
    {
        clearPatterns();
        PlacementContext filling = PlacementContext;
        (SpawnPace balls, SpawnPace bottles, SpawnPace health, HealthItemChoice medicine) = spawnPaces(filling.Run);
        var spacing = new SpawnScheduler(filling, balls, bottles, health, medicine);
        var walk = new ObstaclePlacer(filling, spacing, Obstacles, Patterns, (alley, away) => placePorters(alley, filling.Progress, away));
        walk.Fill(PIDx);
        walk.Patterns.ForEach(pattern => addPattern(pattern));

        (totalPlacedBallCount, totalPlacedBottleCount, totalPlacedHealthCount) = (balls.PlacedCount, bottles.PlacedCount, health.PlacedCount);
        (lastPlacedBallDist, lastPlacedBottleDist, lastPlacedHealthDist) = (balls.LastDistance, bottles.LastDistance, health.LastDistance);
        (totalPlacedSmallHealthCount, totalPlacedNormalHealthCount) = (medicine.SmallCount, medicine.KitCount);
        (prevPlacedHealthID, DistFromPrevHealth) = ((int)medicine.LastKind, medicine.Gap);
    }

    // Returns the distances between balls, bottles and health items in this run, and how many there have been.
    private (SpawnPace Balls, SpawnPace Bottles, SpawnPace Health, HealthItemChoice Medicine) spawnPaces(in RunKind run)
    {
        int[] level = QEL_Constants.nUpgrade_CurState;
        float factor = run.IsChase ? QEL_GameView.chaseBallBottleDistFactor : 1;
        return (
            new()
            {
                IsAllowed = run.HasThrowables(ChallengesTypes.CT_Kick), AlleyFactor = 0.4f,
                Gap = run.Racing ? SpawnPace.GapAtLevel(QEL_Constants.MP_BallDistance, 0) : SpawnPace.GapAtLevel(QEL_Constants.BallDistance, level[1]) * factor,
                PlacedCount = totalPlacedBallCount, LastDistance = lastPlacedBallDist, MissedStreets = didntPlacedBallList,
            },
            new()
            {
                IsAllowed = run.HasThrowables(ChallengesTypes.CT_Throw), AlleyFactor = 0.9f,
                Gap = run.Racing ? SpawnPace.GapAtLevel(QEL_Constants.MP_BottleDistance, 0) : SpawnPace.GapAtLevel(QEL_Constants.BottleDistance, level[0]) * factor,
                PlacedCount = totalPlacedBottleCount, LastDistance = lastPlacedBottleDist, MissedStreets = didntPlacedBottleList,
            },
            new() { IsAllowed = !run.Racing && run.HasHealthItems, PlacedCount = totalPlacedHealthCount, LastDistance = lastPlacedHealthDist, MissedStreets = didntPlacedHealthList },
            new()
            {
                // Each distance uses the upgrade of the other kind of health item. This is intended.
                SmallGap = SpawnPace.HealthGapAtLevel(QEL_Constants.SmallHealthDistance, level[3]),
                KitGap = SpawnPace.HealthGapAtLevel(QEL_Constants.NormalHealthDistance, level[2]),
                SmallCount = totalPlacedSmallHealthCount, KitCount = totalPlacedNormalHealthCount, LastKind = (SplPowerId)prevPlacedHealthID,
            });
    }

    /// <summary>Removes the records of objects that have existed long enough and are far from the hero.</summary>
    public void RemoveTimeExceeded_DynamiObj(ref List<QEL_ObjInfo> datas)
    {
        double now = RunProgress.Now;
        datas.RemoveAll(thing => Spent(thing, now));
    }

    private bool Spent(QEL_ObjInfo thing, double now)
    {
        bool expired = now - thing.fObjPlacedTime > thing.fLifeTime;
        if (thing.Kind is Collision_Based_Anim_Type.Collision_Type_Coins or Collision_Based_Anim_Type.Collision_Type_EnergyItems)
            return thing.bplyrCrsd && !QEL_Hero.Racing || expired && thing.IsDynamic && thing.nPathId != currentPathIndex;
        if (!expired || !thing.IsDynamic || IsNearHero(thing.nPathId)) return false;

        bool held = QEL_Hero.bThrwObjPicked && thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw
            && thing.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos);
        if (held) thing.nPathId = HeldByHero;
        return !held;
    }

    private const int HeldByHero = -1;

    /// <summary>Whether a street is the hero's street or one that follows it.</summary>
    private bool IsNearHero(int path) => path == currentPathIndex || nAdjPIDs.Contains(path);

    // ---- Lanes

    public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) =>
        LaneChooser.LaneAvoidingItems(oldOffset, curPid, distFrmStrt, pObj.pCoinDatas, pObj.missionObj_PlacedDetails);

    // ---- People who pass boxes

    /// <summary>Places people in an alley where there is room for them, and returns where they are.</summary>
    private List<Vector3> placePorters(int path, in RunProgress progress, Vector3? reference)
    {
        bool chase = QEL_GameView.pHero.IsChase;
        List<Vector3> porters = [];
        if (path >= pStreets.Length || chase && (progress.RobberEnergy < 0.1f || progress.Energy <= 0.12f)) return porters;

        foreach (SceneObject carrier in pStreets[path].Children)
        {
            if (carrier.Tag != QEL_Constants.Tag_SingleLanePassingObj) continue;
            if (farFrom(carrier.Position))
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

        bool farFrom(Vector3 place) => reference is { } point && Vector3.Distance(place, point) > QEL_Constants.singleLaneDistBtwPassingObj
            && !pObj.missionObj_PlacedDetails.Exists(item =>
                item.nPathId == path && Vector3.Distance(item.ObjPos, place) < QEL_Constants.singleLaneDistBtwPassingObj);
    }
}
