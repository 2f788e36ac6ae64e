using System.Numerics;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// How the robber gets past obstacles: he jumps over them, slides under them or changes lanes.
public sealed partial class QEL_AIPlayer
{
    // The robber starts to jump or slide when the distance to the obstacle is between these two values.
    private const float MaxHurdleReactionDistance = 1.05f, MinHurdleReactionDistance = 0.75f;
    private const float MaxPitJumpDistance = 1.6f, LatestPitJumpDistance = 0.4f;

    private const float HalfAttackerWidth = 0.2f, MinLaneChangeSeconds = 0.1f, LaneChangeToleranceSeconds = 0.05f;

    // The progress of a jump or slide animation (0 to 1) at which the robber leaves the ground, and at which he has landed.
    private const float TakeOffProgress = 0.1f, LandingProgress = 0.5f;

    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];

    private readonly LaneObstacles laneObstacles = [];

    public int AI_playerCollisionStates;

    private void AvoidObstacles()
    {
        QEL_PathInfo path = RobberPath;
        AI_playerCollisionStates = AI_CheckCollisions(
            path.fDistFrmStrtPnt, AI_Player!.Position, AI_offset_Laneoffset, path.bTraverseReverse,
            path.pathLength[path.currentPathIndex], path.speed, path.currentPathIndex);
        switch ((Collision_Based_Anim_Type)AI_playerCollisionStates)
        {
            case Collision_Type_Jump or Collision_Type_Pit: StartJumpOrSlide(Human_Anim_Jumping); break;
            case Collision_Type_Slide: StartJumpOrSlide(Human_Anim_Sliding); break;
        }
    }

    private static string GetAnimationStateName(Human_Animation_Types jumpOrSlide) => jumpOrSlide == Human_Anim_Jumping ? "Jump" : "Sliding";

    private static void StartJumpOrSlide(Human_Animation_Types jumpOrSlide)
    {
        string animation = GetAnimationStateName(jumpOrSlide);
        // A repeated jump or slide skips the start of its animation, in which the robber is still on the ground.
        bool isRepeated = AnimationState == jumpOrSlide && BodyAnimator.IsInState(animation)
            && BodyAnimator.StateProgress > LandingProgress - TakeOffProgress;
        if (isRepeated) BodyAnimator.Play(animation, startProgress: TakeOffProgress);
        AnimationState = jumpOrSlide;
    }

    // Whether the robber's current jump or slide lasts until he has passed an object at this distance.
    private static bool WillPassObject(float distanceToObject, Human_Animation_Types jumpOrSlide)
    {
        if (AnimationState != jumpOrSlide) return false;
        if (BodyAnimator.IsChangingState) return true;
        float secondsToLanding = (LandingProgress - BodyAnimator.StateProgress) * BodyAnimator.GetStateDuration(GetAnimationStateName(jumpOrSlide));
        return secondsToLanding * RobberPath.speed > distanceToObject;
    }

    /// <summary>Starts a lane change if the robber needs one, and returns whether he has to jump or slide now.</summary>
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID)
    {
        if (IsAtEndGate)
        {
            RobberPath.speed *= 1.25f;
            StartLaneChange(0);
            return (int)Collision_Type_Slide;
        }
        if (!RobberPath.IsInAlley)
        {
            laneObstacles.CollectObstacles(ObjListInCurPathOfAIPlayer, RobberPath);
            AddAttackerAsObstacle();
            ChangeLaneBeforeObstacle(Avoidance);
        }
        foreach (QEL_ObjInfo streetObject in ObjListInCurPathOfAIPlayer)
        {
            if (streetObject.nPathId != AIPlayerPathID) continue;
            float distanceAhead = RobberPath.GetDistanceFromEntry(streetObject, TravRev) - PlayerdistFrmStrtPnt;
            float offsetThere = offset == AI_DestinationOffset ? offset : PredictLaneOffset(distanceAhead);
            float sidewaysDistance = RobberPath.GetSidewaysDistance(streetObject, offsetThere);
            if (GetRequiredMove(streetObject, distanceAhead, sidewaysDistance) is { } requiredMove) return (int)requiredMove;
        }
        MakeWayForSpeedingHero();
        return (int)Collision_Type_Escape;
    }

    // Predicts the robber's lane offset after this distance during a lane change.
    private static float PredictLaneOffset(float distance)
    {
        float progress = (fTimeOffsetChange + Math.Max(0, distance) / RobberPath.speed) / fTarTime;
        return progress >= 1 ? AI_DestinationOffset : AI_fprevOffet + (AI_DestinationOffset - AI_fprevOffet) * progress;
    }

    private static bool IsAtEndGate =>
        pHero.IsInMission && pHero.bMissionManualEnding && pHero.missionEndWall is { IsDestroyed: false } && IsHeroOnSameStreet
        && RobberPath.fDistFrmStrtPnt > QEL_Constants.nDistBtwHero_MissionEndGate - 4
        && RobberPath.fDistFrmStrtPnt < QEL_Constants.nDistBtwHero_MissionEndGate - 3.8f;

    // Returns whether the robber has to jump or slide now because of an object, or null if neither is necessary.
    private static Collision_Based_Anim_Type? GetRequiredMove(QEL_ObjInfo streetObject, float distanceAhead, float sidewaysDistance)
    {
        float nearEdge = distanceAhead - streetObject.fWidth / 2;
        if (!streetObject.IsDynamic)
        {
            bool isPitInLane = streetObject is { Kind: Collision_Type_Pit, fOffset: 0 } && sidewaysDistance <= QEL_Constants.AIPlayerWidth / 3;
            if (!isPitInLane || distanceAhead < 0 || nearEdge > MaxPitJumpDistance) return null;
            // Don't jump too early, otherwise the robber would land in the pit.
            float farEdge = distanceAhead + streetObject.fWidth / 2;
            float jumpDistance = LandingProgress * BodyAnimator.GetStateDuration(GetAnimationStateName(Human_Anim_Jumping)) * RobberPath.speed;
            bool isTimeToJump = farEdge < jumpDistance || nearEdge < LatestPitJumpDistance;
            return isTimeToJump && !WillPassObject(farEdge, Human_Anim_Jumping) ? Collision_Type_Jump : null;
        }

        if (sidewaysDistance > 0 || nearEdge > MaxHurdleReactionDistance || distanceAhead < MinHurdleReactionDistance) return null;
        return streetObject.Kind switch
        {
            Collision_Type_Jump when !WillPassObject(distanceAhead, Human_Anim_Jumping) => Collision_Type_Jump,
            Collision_Type_Slide when !WillPassObject(distanceAhead, Human_Anim_Sliding) => Collision_Type_Slide,
            _ => null,
        };
    }

    // ---- Changing lanes before an obstacle

    // Adds the attacker to the obstacles, if he is on the robber's street.
    private void AddAttackerAsObstacle()
    {
        if (!pHero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } attacker) return;
        if (attacker.currentPathIndex != RobberPath.currentPathIndex) return;
        float distance = attacker.fDistFrmStrtPnt, laneOffset = QEL_SurpriseAIplayer.offset_Laneoffset;
        bool isOpposite = attacker.bTraverseReverse != RobberPath.bTraverseReverse;
        if (isOpposite)
        {
            distance = RobberPath.pathLength[RobberPath.currentPathIndex] - distance;
            laneOffset = -laneOffset;
        }
        laneObstacles.AddObstacle(distance, HalfAttackerWidth, laneOffset, HalfAttackerWidth, AvoidanceKind.GoRound);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, RobberPath.fDistFrmStrtPnt, AI_offset_Laneoffset, LaneWidth);

    private static float LaneChangeDistance => RobberPath.speed * fTarTime;

    // Changes to a free lane if there is an obstacle in the robber's lane.
    private static void ChangeLaneBeforeObstacle(ObstacleAvoidance avoidance)
    {
        if (avoidance.FindRequiredLane(AI_DestinationOffset, LaneChangeDistance, RobberPath.bTraverseReverse) is not var (requiredLane, distance)) return;
        // The seconds of the lane change that must already have elapsed, so that it ends before the obstacle.
        float requiredElapsed = fTarTime - distance / RobberPath.speed;
        if (requiredLane != AI_DestinationOffset) StartLaneChange(requiredLane);
        else if (requiredElapsed < fTimeOffsetChange + LaneChangeToleranceSeconds) return;

        // If there is too little time for the whole lane change, skip its first part. The start offset is recalculated, so that the robber continues
        // from his current offset and doesn't jump sideways.
        fTimeOffsetChange = Math.Min(Math.Max(requiredElapsed, fTimeOffsetChange), fTarTime - MinLaneChangeSeconds);
        float progress = fTimeOffsetChange / fTarTime;
        AI_fprevOffet = (AI_offset_Laneoffset - progress * AI_DestinationOffset) / (1 - progress);
    }

    // Moves the robber out of the hero's lane while the hero has the speed power-up, so that the hero doesn't run through him.
    private static void MakeWayForSpeedingHero()
    {
        if (!pHero.bSpdInc || !IsHeroOnSameStreet) return;

        bool isSameDirection = HeroPath.bTraverseReverse == RobberPath.bTraverseReverse;
        if (!isSameDirection)
        {
            if (pHero.offset_Laneoffset == -AI_offset_Laneoffset) StartLaneChange(AI_offset_Laneoffset == 0 ? -LaneWidth : -AI_offset_Laneoffset);
            return;
        }
        float lead = RobberPath.fDistFrmStrtPnt - HeroPath.fDistFrmStrtPnt;
        if (AI_offset_Laneoffset != pHero.offset_Laneoffset || lead is not (> 0.25f and < 2)) return;
        float heroOffset = RobberPath.bTraverseReverse ? -pHero.offset_Laneoffset : pHero.offset_Laneoffset;
        StartLaneChange(FindDestinationOffset(AI_offset_Laneoffset, heroOffset, LaneWidth, RobberPath.bTraverseReverse));
    }
}
