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
        Filling filling = Filling;
        (Pace balls, Pace bottles, Pace health, Medicine medicine) = paces(filling.Run);
        var spacing = new Spacing(filling, balls, bottles, health, medicine);
        var walk = new ObstacleWalk(filling, spacing, Obstacles, Patterns, (alley, away) => placePorters(alley, filling.At, away));
        walk.Fill(PIDx);
        walk.Patterns.ForEach(pattern => notePattern(pattern));

        (totalPlacedBallCount, totalPlacedBottleCount, totalPlacedHealthCount) = (balls.Laid, bottles.Laid, health.Laid);
        (lastPlacedBallDist, lastPlacedBottleDist, lastPlacedHealthDist) = (balls.LastRun, bottles.LastRun, health.LastRun);
        (totalPlacedSmallHealthCount, totalPlacedNormalHealthCount) = (medicine.Small, medicine.Kits);
        (prevPlacedHealthID, DistFromPrevHealth) = ((int)medicine.Last, medicine.Gap);
    }

    // Returns the distances between balls, bottles and health items in this run, and how many there have been.
    private (Pace Balls, Pace Bottles, Pace Health, Medicine Medicine) paces(in RunKind run)
    {
        int[] level = QEL_Constants.nUpgrade_CurState;
        float factor = run.Chasing ? QEL_GameView.chaseBallBottleDistFactor : 1;
        return (
            new()
            {
                Allowed = run.Has(ChallengesTypes.CT_Kick), InAlleys = 0.4f,
                Gap = run.Racing ? Pace.Upgraded(QEL_Constants.MP_BallDistance, 0) : Pace.Upgraded(QEL_Constants.BallDistance, level[1]) * factor,
                Laid = totalPlacedBallCount, LastRun = lastPlacedBallDist, Missed = didntPlacedBallList,
            },
            new()
            {
                Allowed = run.Has(ChallengesTypes.CT_Throw), InAlleys = 0.9f,
                Gap = run.Racing ? Pace.Upgraded(QEL_Constants.MP_BottleDistance, 0) : Pace.Upgraded(QEL_Constants.BottleDistance, level[0]) * factor,
                Laid = totalPlacedBottleCount, LastRun = lastPlacedBottleDist, Missed = didntPlacedBottleList,
            },
            new() { Allowed = !run.Racing && run.Heals, Laid = totalPlacedHealthCount, LastRun = lastPlacedHealthDist, Missed = didntPlacedHealthList },
            new()
            {
                SmallGap = Pace.UpgradedMedicine(QEL_Constants.SmallHealthDistance, level[3]),
                KitGap = Pace.UpgradedMedicine(QEL_Constants.NormalHealthDistance, level[2]),
                Small = totalPlacedSmallHealthCount, Kits = totalPlacedNormalHealthCount, Last = (SplPowerId)prevPlacedHealthID,
            });
    }

    /// <summary>Removes the records of objects that have existed long enough and are far from the hero.</summary>
    public void RemoveTimeExceeded_DynamiObj(ref List<QEL_ObjInfo> datas)
    {
        double now = Standpoint.Now;
        datas.RemoveAll(thing => Spent(thing, now));
    }

    private bool Spent(QEL_ObjInfo thing, double now)
    {
        bool expired = now - thing.fObjPlacedTime > thing.fLifeTime;
        if (thing.Kind is Collision_Based_Anim_Type.Collision_Type_Coins or Collision_Based_Anim_Type.Collision_Type_EnergyItems)
            return thing.bplyrCrsd && !QEL_Hero.Racing || expired && thing.Dynamic && thing.nPathId != currentPathIndex;
        if (!expired || !thing.Dynamic || Near(thing.nPathId)) return false;

        bool held = QEL_Hero.bThrwObjPicked && thing.Kind == Collision_Based_Anim_Type.Collision_Type_Throw
            && thing.ObjPos.Same(QEL_Objects.ThrowObj_Placed_Pos);
        if (held) thing.nPathId = InHisHand;
        return !held;
    }

    private const int InHisHand = -1;

    /// <summary>Whether a street is the hero's street or one that follows it.</summary>
    private bool Near(int path) => path == currentPathIndex || nAdjPIDs.Contains(path);

    // ---- Lanes

    public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) =>
        FreeLane.Beside(oldOffset, curPid, distFrmStrt, pObj.pCoinDatas, pObj.missionObj_PlacedDetails);

    // ---- People who pass boxes

    /// <summary>Places people in an alley where there is room for them, and returns where they are.</summary>
    private List<Vector3> placePorters(int path, in Standpoint progress, Vector3? reference)
    {
        bool chase = QEL_GameView.pHero.Chasing;
        List<Vector3> porters = [];
        if (path >= pStreets.Length || chase && (progress.RobberEnergy < 0.1f || progress.Energy <= 0.12f)) return porters;

        foreach (SceneObject carrier in pStreets[path].Children)
        {
            if (carrier.Tag != QEL_Constants.Tag_SingleLanePassingObj) continue;
            if (farFrom(carrier.Position))
            {
                carrier.Active = true;
                QEL_ObjPlacing.PlaceSinglePassingObstacle(carrier);
                porters.Add(carrier.Child("1")!.Position);
            }
            else
            {
                carrier.Active = false;
                if (carrier.Child("1") is { Children.Count: > 0 } giver) QEL_ObjPlacing.ResetPassingPosition(giver);
                if (carrier.Child("2") is { Children.Count: > 0 } taker) QEL_ObjPlacing.ResetPassingPosition(taker);
            }
        }
        return porters;

        bool farFrom(Vector3 place) => reference is { } point && Vector3.Distance(place, point) > QEL_Constants.singleLaneDistBtwPassingObj
            && !pObj.missionObj_PlacedDetails.Exists(item =>
                item.nPathId == path && Vector3.Distance(item.ObjPos, place) < QEL_Constants.singleLaneDistBtwPassingObj);
    }
}
