using System.Numerics;
using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// The attacker who runs towards the hero. He moves along the streets with the same code as the hero. At each junction he turns towards the hero.
public sealed partial class QEL_SurpriseAIplayer
{
    private const float Speed = 1.75f, LaneSeconds = 0.25f, LookAheadDistance = 1.2f, LookTargetDistance = 0.3f, MaxMoveDistance = 0.5f;
    private const int StartWaypointOffset = 3;

    /// <summary>The attacker's lane offsets, seen in his direction: now, at the end of a lane change, and at its start.</summary>
    public static float offset_Laneoffset, fDestinationLaneOffset, fprevOffet;

    /// <summary>The attacker's position on the centre line of the street, without his lane offset: one frame ago, and now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    public float fTimeOffsetChange, AI_fDistBw2Points;
    public Vector3 AI_movingDirOfPlayer, AI_crossProductVal;
    public int nInputFrAIPlayer;
    public bool AI_bSelectDataFrMovingBWPath;
    public List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];
    public Vector3[] NeededPos = new Vector3[6];

    private readonly LaneObstacles laneObstacles = [];

    // Places the attacker on the street that goes straight on at the hero's next junction. He
    // starts a few waypoints from the junction and runs towards it.
    private void beginRun()
    {
        QEL_PathInfo p = Path;
        NextStreet street = phero.PlayerObj.next(0);
        nCurPathID = street.Path;
        p.PathInit(nCurPathID, street.Reversed ? p.pointCount[nCurPathID] - StartWaypointOffset : StartWaypointOffset);
        p.TurnRound(0);
        int startWaypoint = p.EntryWaypoint;
        AI_bSelectDataFrMovingBWPath = false;
        offset_Laneoffset = fDestinationLaneOffset = fprevOffet = AI_fDistBw2Points = 0;
        AI_PlayerprevPos = AI_PlayerCurPos = p.Waypoint(nCurPathID, startWaypoint);
        Object.Position = AI_PlayerCurPos;
        Object.LookAt(p.Waypoint(nCurPathID, p.NextWaypoint));
        float distance = p.objDistFrmStrtPoint(nCurPathID, startWaypoint, AI_PlayerCurPos);
        p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[nCurPathID] - distance : distance;
        p.speed = Speed;
        updateObjectList();
    }

    private void updateObjectList() => ObjListInCurPathOfAIPlayer = phero.PlayerObj.objDetInGivenPath(Path.currentPathIndex);

    /// <summary>Moves the attacker on for one frame.</summary>
    public void SlideTacklingWithRunnigAction()
    {
        easeLane();
        Movement_AiPlayer();
        QEL_PathInfo p = Path;
        int requiredMove = AI_CheckCollisions(
            p.fDistFrmStrtPnt + LookAheadDistance, Object.Position, offset_Laneoffset, p.bTraverseReverse,
            p.pathLength[p.currentPathIndex], p.speed, p.currentPathIndex);
        switch ((Collision_Based_Anim_Type)requiredMove)
        {
            case Collision_Type_Jump: State = Human_Anim_Jumping; break;
            case Collision_Type_Slide: State = Human_Anim_Sliding; break;
        }
    }

    // ---- Lanes

    private void easeLane()
    {
        if (offset_Laneoffset == fDestinationLaneOffset) return;
        offset_Laneoffset = QEL_EaseFunction.Linear_ease(fTimeOffsetChange, fprevOffet, fDestinationLaneOffset, LaneSeconds);
        fTimeOffsetChange += Clock.DeltaTime;
        if (fTimeOffsetChange < LaneSeconds) return;
        fTimeOffsetChange = 0;
        offset_Laneoffset = fDestinationLaneOffset;
    }

    internal static void changeLane(float to)
    {
        fprevOffet = offset_Laneoffset;
        fDestinationLaneOffset = to;
    }

    // Changes to this lane, unless an obstacle blocks it.
    private void goToLane(float lane)
    {
        if (lane != fDestinationLaneOffset && Avoidance.FindObstacleAhead(lane, LaneChangeDistance) is null) changeLane(lane);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, Path.fDistFrmStrtPnt, offset_Laneoffset, Path.fTotalOffsetDeviation);

    private static float LaneChangeDistance => Speed * LaneSeconds;

    /// <summary>Starts a lane change if the attacker needs one, and returns whether he has to jump or slide now.</summary>
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID)
    {
        laneObstacles.Collect(ObjListInCurPathOfAIPlayer, Path);
        if (Avoidance.FindRequiredLane(fDestinationLaneOffset, LaneChangeDistance, TravRev) is var (requiredLane, _) && requiredLane != fDestinationLaneOffset)
            changeLane(requiredLane);

        float offsetInStreet = TravRev ? -offset : offset;
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfAIPlayer)
        {
            if (thing.nPathId != AIPlayerPathID) continue;
            float ahead = (TravRev ? TotPathLength - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - PlayerdistFrmStrtPnt;
            float aside = MathF.Abs(offsetInStreet - thing.fOffset) - thing.fLength / 2;
            if (!thing.IsDynamic)
            {
                bool isInPitLane = thing is { Kind: Collision_Type_Pit, fOffset: 0 } && aside <= QEL_Constants.AIPlayerWidth / 3;
                if (isInPitLane && MathF.Abs(ahead) <= thing.fWidth / 2) return (int)Collision_Type_Jump;
                continue;
            }
            bool isHurdle = thing.Kind is Collision_Type_Jump or Collision_Type_Slide;
            bool isNear = ahead >= 0 && ahead - thing.fWidth / 2 <= MaxMoveDistance;
            if (isHurdle && isNear && aside <= 0) return thing.objType;
        }
        return (int)Collision_Type_Escape;
    }

    // ---- Running along the streets

    public void Movement_AiPlayer()
    {
        if (!Path.bMovingFinishdInPath) AI_PlayerMovement();
        if (Path.bMovingFinishdInPath) crossJunction();
    }

    public void AI_PlayerMovement()
    {
        QEL_PathInfo p = Path;
        if (!p.bTotalTarReached)
        {
            p.CurveToNextWaypoint();
            MovingInPath_AIPlayer(p._curPos, p._nextPos, p._prevPos, p._nextToTarPos);
            if (p.bTargetReached) p.PassWaypoint();
            return;
        }

        nInputFrAIPlayer = selectpathNearToAI();
        p.StoreNeighbours();
        p.RememberEnd();
        if (p.EnterNextStreet(nInputFrAIPlayer, false)) p.bMovingFinishdInPath = true;
        else if (QEL_Hero.bLevelUp) QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.HeroDone;
        else Log.Info("Next path not found");
        nInputFrAIPlayer = 0;
    }

    /// <summary>Returns the side on which the hero's street follows, or if it doesn't follow here, the side in the hero's direction.</summary>
    public int selectpathNearToAI() =>
        JunctionChoice.Create(Path, Object.Position, phero.player.Position, RandomStreams.AttackerActions).SideTowardsHero(phero.PlayerObj.currentPathIndex);

    /// <summary>
    /// Moves the attacker on for one frame, along the curve from curpos to nextpos.
    /// Its outer control points are prevpos and endpos.
    /// </summary>
    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        var curve = new Curve(prevpos, curpos, nextpos, endpos);
        setCurvePoint(Path.Advance(ref curve, ref AI_fDistBw2Points, NeededPos));
        Path.fDistFrmStrtPnt += Vector3.Distance(AI_PlayerCurPos, AI_PlayerprevPos);
        move(AI_PlayerCurPos + AI_crossProductVal * offset_Laneoffset);
        Vector3 pointAhead = curve.At(Math.Min(AI_fDistBw2Points + LookTargetDistance, curve.Length));
        Object.LookAt(pointAhead + AI_crossProductVal * offset_Laneoffset);
        return false;
    }

    private void setCurvePoint(Vector3 point)
    {
        AI_PlayerprevPos = AI_PlayerCurPos;
        AI_PlayerCurPos = point;
        if (!point.NearlyEquals(AI_PlayerprevPos)) AI_movingDirOfPlayer = (point - AI_PlayerprevPos).Normalized();
        AI_crossProductVal = Vector3.Cross(WorldSpace.Up, AI_movingDirOfPlayer);
    }

    private void move(Vector3 to)
    {
        Path.fTotDistTraveled += Vector3.Distance(Object.Position, to);
        Object.Position = to;
    }

    private void crossJunction()
    {
        QEL_PathInfo p = Path;
        if (!AI_bSelectDataFrMovingBWPath)
        {
            p.BeginCrossing(AI_PlayerCurPos, AI_movingDirOfPlayer);
            AI_fDistBw2Points = 0;
            AI_bSelectDataFrMovingBWPath = true;
        }
        MovingInBetweenPath_AIPlayer(p._curPos, p._nextPos, p._prevPos, p._nextToTarPos);
        if (p.bMovingFinishdInPath) return;
        AI_bSelectDataFrMovingBWPath = false;
        updateObjectList();
    }

    /// <summary>
    /// Moves the attacker on for one frame, between the place where he left the old street (curpos) and the first waypoint of the new one (nextpos).
    /// </summary>
    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo p = Path;
        var crossing = new JunctionPath(prevpos, curpos, nextpos, endpos, offset_Laneoffset);
        AI_fDistBw2Points = crossing.Advance(AI_fDistBw2Points, p.speed * Clock.DeltaTime);
        if (AI_fDistBw2Points <= crossing.Length)
        {
            setCurvePoint(crossing.PointInMiddle(AI_fDistBw2Points));
            move(crossing.PointInLane(AI_fDistBw2Points));
            Object.LookAt(crossing.PointInLane(Math.Min(AI_fDistBw2Points + LookTargetDistance, crossing.Length)));
            return false;
        }
        p.bMovingFinishdInPath = false;
        p.fDistFrmStrtPnt = Vector3.Distance(nextpos, p.Waypoint(p.currentPathIndex, p.EntryWaypoint)) + crossing.DistanceBeyondEnd(AI_fDistBw2Points);
        Curve curve = p.CurveToNextWaypoint();
        AI_fDistBw2Points = curve.Advance(0, p.fDistFrmStrtPnt);
        setCurvePoint(curve.At(AI_fDistBw2Points));
        move(AI_PlayerCurPos + QEL_PathInfo.RightOf(curve.End - curve.Start) * offset_Laneoffset);
        return false;
    }
}
