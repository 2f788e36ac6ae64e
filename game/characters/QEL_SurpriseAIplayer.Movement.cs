using System.Numerics;
using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// The attacker who runs towards the hero along the streets.
public sealed partial class QEL_SurpriseAIplayer
{
    private const float RunSpeed = 1.75f, LaneChangeSeconds = 0.25f;

    // The attacker looks for obstacles around a point at the first distance ahead of him, and reacts if they begin within the second one.
    private const float ObstacleLookAheadDistance = 1.2f, MaxHurdleReactionDistance = 0.5f;

    private const int WaypointsFromJunction = 3;

    /// <summary>The attacker's current lane offset, and those at the end and at the start of a lane change, all seen in his direction.</summary>
    public static float offset_Laneoffset, fDestinationLaneOffset, fprevOffet;

    /// <summary>The attacker's position on the centre line of the street, in the previous frame and now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    public float fTimeOffsetChange;

    /// <summary>How far the attacker has moved along the curve between two waypoints.</summary>
    public float AI_fDistBw2Points;

    /// <summary>The direction of the centre line, and the attacker's position in his lane.</summary>
    public Vector3 AI_movingDirOfPlayer, AI_movOffset;

    /// <summary>Whether the curve across the current junction has been calculated.</summary>
    public bool AI_bSelectDataFrMovingBWPath;

    public int nInputFrAIPlayer;
    public List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];

    private readonly LaneObstacles laneObstacles = [];

    internal LaneChange LaneChange => new()
    {
        LaneOffset = ref offset_Laneoffset, StartOffset = ref fprevOffet, EndOffset = ref fDestinationLaneOffset, ElapsedSeconds = ref fTimeOffsetChange,
    };

    private StreetRunner Runner => new()
    {
        Path = AttackerPath, Model = Object, LaneOffset = offset_Laneoffset,
        CurvePosition = ref AI_fDistBw2Points, HasJunctionCurve = ref AI_bSelectDataFrMovingBWPath,
        CenterLinePoint = ref AI_PlayerCurPos, PreviousCenterLinePoint = ref AI_PlayerprevPos,
        Direction = ref AI_movingDirOfPlayer, LanePosition = ref AI_movOffset,
    };

    // Places the attacker on the street that continues straight on from the hero's street. He starts a few waypoints from the junction and runs
    // towards it.
    private void PlaceOnStreetAhead()
    {
        QEL_PathInfo path = AttackerPath;
        NextStreet street = phero.PlayerObj.GetNextStreet(Side.Straight);
        nCurPathID = street.StreetIndex;
        path.PathInit(nCurPathID, street.IsReversed ? path.pointCount[nCurPathID] - WaypointsFromJunction : WaypointsFromJunction);
        path.ReversePosition(0);
        Runner.PlaceAtStart();
        LaneChange.PlaceInLane(0);
        Object.Position = AI_PlayerCurPos;
        Object.LookAt(path.GetWaypoint(nCurPathID, path.NextWaypointIndex));
        path.speed = RunSpeed;
        UpdateStreetObjects();
    }

    private void UpdateStreetObjects() => ObjListInCurPathOfAIPlayer = phero.PlayerObj.objDetInGivenPath(AttackerPath.currentPathIndex);

    /// <summary>Moves the attacker on for one frame.</summary>
    public void SlideTacklingWithRunnigAction()
    {
        if (offset_Laneoffset != fDestinationLaneOffset) LaneChange.Advance(LaneChangeSeconds);
        Movement_AiPlayer();
        QEL_PathInfo path = AttackerPath;
        int requiredMove = AI_CheckCollisions(
            path.fDistFrmStrtPnt + ObstacleLookAheadDistance, Object.Position, offset_Laneoffset, path.bTraverseReverse,
            path.pathLength[path.currentPathIndex], path.speed, path.currentPathIndex);
        switch ((Collision_Based_Anim_Type)requiredMove)
        {
            case Collision_Type_Jump: AnimationState = Human_Anim_Jumping; break;
            case Collision_Type_Slide: AnimationState = Human_Anim_Sliding; break;
        }
    }

    // ---- Lanes

    // Changes to this lane, unless an obstacle blocks it.
    private void ChangeLaneIfFree(float laneOffset)
    {
        if (laneOffset != fDestinationLaneOffset && Avoidance.FindObstacleAhead(laneOffset, LaneChangeDistance) is null) LaneChange.Start(laneOffset);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, AttackerPath.fDistFrmStrtPnt, offset_Laneoffset, AttackerPath.fTotalOffsetDeviation);

    private static float LaneChangeDistance => RunSpeed * LaneChangeSeconds;

    /// <summary>Starts a lane change if the attacker needs one, and returns whether he has to jump or slide now.</summary>
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID)
    {
        laneObstacles.CollectObstacles(ObjListInCurPathOfAIPlayer, AttackerPath);
        if (Avoidance.FindRequiredLane(fDestinationLaneOffset, LaneChangeDistance, TravRev) is var (requiredLane, _) && requiredLane != fDestinationLaneOffset)
            LaneChange.Start(requiredLane);

        foreach (QEL_ObjInfo streetObject in ObjListInCurPathOfAIPlayer)
        {
            if (streetObject.nPathId != AIPlayerPathID) continue;
            float distanceAhead = AttackerPath.GetDistanceFromEntry(streetObject, TravRev) - PlayerdistFrmStrtPnt;
            float sidewaysDistance = AttackerPath.GetSidewaysDistance(streetObject, offset);
            if (!streetObject.IsDynamic)
            {
                bool isInPitLane = streetObject is { Kind: Collision_Type_Pit, fOffset: 0 } && sidewaysDistance <= QEL_Constants.AIPlayerWidth / 3;
                if (isInPitLane && MathF.Abs(distanceAhead) <= streetObject.fWidth / 2) return (int)Collision_Type_Jump;
                continue;
            }
            bool isHurdle = streetObject.Kind is Collision_Type_Jump or Collision_Type_Slide;
            bool isNear = distanceAhead >= 0 && distanceAhead - streetObject.fWidth / 2 <= MaxHurdleReactionDistance;
            if (isHurdle && isNear && sidewaysDistance <= 0) return streetObject.objType;
        }
        return (int)Collision_Type_Escape;
    }

    // ---- Running along the streets

    /// <summary>Moves the attacker on for one frame along the streets. Jumps and lane changes are separate.</summary>
    public void Movement_AiPlayer()
    {
        if (!AttackerPath.bMovingFinishdInPath) AI_PlayerMovement();
        if (AttackerPath.bMovingFinishdInPath && Runner.CrossJunction(isFasterInTurns: false)) UpdateStreetObjects();
    }

    /// <summary>Moves the attacker on for one frame along his street. At its end, chooses the next street.</summary>
    public void AI_PlayerMovement()
    {
        if (AttackerPath.bTotalTarReached) LeaveStreet();
        else Runner.MoveAlongStreet();
    }

    private void LeaveStreet()
    {
        nInputFrAIPlayer = selectpathNearToAI();
        Runner.TryLeaveStreet(nInputFrAIPlayer);
        nInputFrAIPlayer = Side.Straight;
    }

    /// <summary>Returns the side that leads to the hero's street, or else in the hero's direction.</summary>
    public int selectpathNearToAI() =>
        JunctionChoice.Create(AttackerPath, Object.Position, phero.player.Position, RandomStreams.AttackerActions)
            .FindSideTowardsHero(phero.PlayerObj.currentPathIndex);
}
