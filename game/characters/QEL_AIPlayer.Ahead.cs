using System.Numerics;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// How the robber gets past obstacles: he jumps over them, slides under them or changes lanes.
public sealed partial class QEL_AIPlayer
{
    // The distances of an obstacle at which the robber starts to jump or slide.
    private const float MaxMoveDistance = 1.05f, MinMoveDistance = 0.75f;
    private const float PitJumpDistance = 1.6f, LatestJumpDistance = 0.4f;

    private const float HalfAttackerWidth = 0.2f, MinLaneChangeSeconds = 0.1f, TimeTolerance = 0.05f;

    // The progress of the jump and slide animations, from 0 to 1, at which the robber leaves the ground and at which he has landed.
    private const float TakeOffProgress = 0.1f, LandingProgress = 0.5f;

    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];

    private readonly LaneObstacles laneObstacles = [];

    public int AI_playerCollisionStates;

    private void avoidObstacles()
    {
        QEL_PathInfo p = Path;
        AI_playerCollisionStates = AI_CheckCollisions(
            p.fDistFrmStrtPnt, AI_Player!.Position, AI_offset_Laneoffset, p.bTraverseReverse,
            p.pathLength[p.currentPathIndex], p.speed, p.currentPathIndex);
        switch ((Collision_Based_Anim_Type)AI_playerCollisionStates)
        {
            case Collision_Type_Jump or Collision_Type_Pit: move(Human_Anim_Jumping); break;
            case Collision_Type_Slide: move(Human_Anim_Sliding); break;
        }
    }

    private static string AnimationStateOf(Human_Animation_Types move) => move == Human_Anim_Jumping ? "Jump" : "Sliding";

    // Starts a jump or slide.
    private static void move(Human_Animation_Types how)
    {
        string animation = AnimationStateOf(how);
        // If a second jump or slide follows directly, its animation starts at the moment in which the robber leaves the ground.
        bool isRepeated = State == how && BodyAnimator.IsInState(animation) && BodyAnimator.StateProgress > LandingProgress - TakeOffProgress;
        if (isRepeated) BodyAnimator.Play(animation, start: TakeOffProgress);
        State = how;
    }

    // Whether the current jump or slide lasts until the robber is past an object at this distance.
    private static bool WillPass(float ahead, Human_Animation_Types how)
    {
        if (State != how) return false;
        if (BodyAnimator.IsChangingState) return true;
        return (LandingProgress - BodyAnimator.StateProgress) * BodyAnimator.GetStateDuration(AnimationStateOf(how)) * Path.speed > ahead;
    }

    /// <summary>Starts a lane change if the robber needs one, and returns whether he has to jump or slide now.</summary>
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID)
    {
        if (IsAtEndGate)
        {
            Path.speed *= 1.25f;
            changeLane(0);
            return (int)Collision_Type_Slide;
        }
        if (!Path.InAlley)
        {
            laneObstacles.Collect(ObjListInCurPathOfAIPlayer, Path);
            addAttacker();
            stepAside(Avoidance);
        }
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfAIPlayer)
        {
            if (thing.nPathId != AIPlayerPathID) continue;
            float ahead = (TravRev ? TotPathLength - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - PlayerdistFrmStrtPnt;
            float offsetThere = offset == AI_DestinationOffset ? offset : LaneAfter(ahead);
            float aside = MathF.Abs(thing.fOffset - (TravRev ? -offsetThere : offsetThere)) - thing.fLength / 2;
            if (RequiredMove(thing, ahead, aside) is { } move) return (int)move;
        }
        makeWayForSpeedingHero();
        return (int)Collision_Type_Escape;
    }

    // Returns the lane offset that the robber will have after this distance, while he is changing lanes.
    private static float LaneAfter(float distance)
    {
        float progress = (fTimeOffsetChange + Math.Max(0, distance) / Path.speed) / fTarTime;
        return progress >= 1 ? AI_DestinationOffset : AI_fprevOffet + (AI_DestinationOffset - AI_fprevOffet) * progress;
    }

    private static bool IsAtEndGate =>
        pHero.OnMission && pHero.bMissionManualEnding && pHero.missionEndWall is { IsDestroyed: false } && IsHeroOnSameStreet
        && Path.fDistFrmStrtPnt > QEL_Constants.nDistBtwHero_MissionEndGate - 4 && Path.fDistFrmStrtPnt < QEL_Constants.nDistBtwHero_MissionEndGate - 3.8f;

    // Returns whether the robber has to jump over or slide under an object now, or null if neither is necessary.
    private static Collision_Based_Anim_Type? RequiredMove(QEL_ObjInfo thing, float ahead, float aside)
    {
        float nearEdge = ahead - thing.fWidth / 2;
        if (!thing.IsDynamic)
        {
            bool isPitInLane = thing is { Kind: Collision_Type_Pit, fOffset: 0 } && aside <= QEL_Constants.AIPlayerWidth / 3;
            if (!isPitInLane || ahead < 0 || nearEdge > PitJumpDistance) return null;
            // If the robber jumped too early, he would land in the pit.
            float farEdge = ahead + thing.fWidth / 2;
            float jumpDistance = LandingProgress * BodyAnimator.GetStateDuration(AnimationStateOf(Human_Anim_Jumping)) * Path.speed;
            bool isTimeToJump = farEdge < jumpDistance || nearEdge < LatestJumpDistance;
            return isTimeToJump && !WillPass(farEdge, Human_Anim_Jumping) ? Collision_Type_Jump : null;
        }

        if (aside > 0 || nearEdge > MaxMoveDistance || ahead < MinMoveDistance) return null;
        return thing.Kind switch
        {
            Collision_Type_Jump when !WillPass(ahead, Human_Anim_Jumping) => Collision_Type_Jump,
            Collision_Type_Slide when !WillPass(ahead, Human_Anim_Sliding) => Collision_Type_Slide,
            _ => null,
        };
    }

    // ---- Changing lanes before an obstacle

    // Adds the attacker to the obstacles, if he is on the robber's street.
    private void addAttacker()
    {
        if (!pHero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } attacker || attacker.currentPathIndex != Path.currentPathIndex)
            return;
        float distance = attacker.fDistFrmStrtPnt, laneOffset = QEL_SurpriseAIplayer.offset_Laneoffset;
        bool isOpposite = attacker.bTraverseReverse != Path.bTraverseReverse;
        if (isOpposite)
        {
            distance = Path.pathLength[Path.currentPathIndex] - distance;
            laneOffset = -laneOffset;
        }
        laneObstacles.Add(distance, HalfAttackerWidth, laneOffset, HalfAttackerWidth, AvoidanceKind.GoRound);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, Path.fDistFrmStrtPnt, AI_offset_Laneoffset, LaneWidth);

    private static float LaneChangeDistance => Path.speed * fTarTime;

    // Changes to a free lane if an obstacle requires it.
    private static void stepAside(ObstacleAvoidance look)
    {
        if (look.FindRequiredLane(AI_DestinationOffset, LaneChangeDistance, Path.bTraverseReverse) is not var (requiredLane, distance)) return;
        // The time that the lane change must already have taken, so that it ends before the obstacle.
        float requiredElapsed = fTarTime - distance / Path.speed;
        if (requiredLane != AI_DestinationOffset) changeLane(requiredLane);
        else if (requiredElapsed < fTimeOffsetChange + TimeTolerance) return;

        // If there is less time than a lane change normally takes, skip its first part. The start offset is
        // recalculated, so that the robber continues from his current offset and doesn't jump sideways.
        fTimeOffsetChange = Math.Min(Math.Max(requiredElapsed, fTimeOffsetChange), fTarTime - MinLaneChangeSeconds);
        float progress = fTimeOffsetChange / fTarTime;
        AI_fprevOffet = (AI_offset_Laneoffset - progress * AI_DestinationOffset) / (1 - progress);
    }

    // Moves the robber out of the hero's lane while the hero has the power-up for more speed. Otherwise he would run through the robber.
    private static void makeWayForSpeedingHero()
    {
        if (!pHero.bSpdInc || !IsHeroOnSameStreet) return;

        bool isSameDirection = HeroPath.bTraverseReverse == Path.bTraverseReverse;
        if (!isSameDirection)
        {
            if (pHero.offset_Laneoffset == -AI_offset_Laneoffset) changeLane(AI_offset_Laneoffset == 0 ? -LaneWidth : -AI_offset_Laneoffset);
            return;
        }
        float lead = Path.fDistFrmStrtPnt - HeroPath.fDistFrmStrtPnt;
        if (AI_offset_Laneoffset != pHero.offset_Laneoffset || lead is not (> 0.25f and < 2)) return;
        float heroOffset = Path.bTraverseReverse ? -pHero.offset_Laneoffset : pHero.offset_Laneoffset;
        changeLane(FindDestinationOffset(AI_offset_Laneoffset, heroOffset, LaneWidth, Path.bTraverseReverse));
    }
}
