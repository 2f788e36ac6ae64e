using System.Numerics;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// How the robber gets past obstacles: he jumps over them, slides under them or changes lanes.
public sealed partial class QEL_AIPlayer
{
    private const float MaxMoveDistance = 1.05f, MinMoveDistance = 0.75f, PitJumpDistance = 1.6f, HalfAttackerWidth = 0.2f, MinLaneChangeSeconds = 0.1f, TimeTolerance = 0.05f, LatestJumpDistance = 0.4f;

    // The parts of the jump and slide animations at which the robber has left the ground, and at which he is back.
    private const float TakeOffProgress = 0.1f, LandingProgress = 0.5f;

    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];

    private readonly LaneObstacles laneObstacles = [];

    public int AI_playerCollisionStates;

    private void avoidObstacles()
    {
        QEL_PathInfo p = Path;
        AI_playerCollisionStates = AI_CheckCollisions(
            p.fDistFrmStrtPnt, AI_Player!.Position, AI_offset_Laneoffset, p.bTraverseReverse, p.pathLength[p.currentPathIndex], p.speed, p.currentPathIndex);
        switch ((Collision_Based_Anim_Type)AI_playerCollisionStates)
        {
            case Collision_Type_Jump or Collision_Type_Pit: move(Human_Anim_Jumping); break;
            case Collision_Type_Slide: move(Human_Anim_Sliding); break;
        }
    }

    private static string AnimationStateOf(Human_Animation_Types move) => move == Human_Anim_Jumping ? "Jump" : "Sliding";

    private static void move(Human_Animation_Types how)
    {
        // If a second jump or slide follows directly, its animation starts at the moment in which the robber leaves the ground.
        if (State == how && BodyAnimator.IsInState(AnimationStateOf(how)) && BodyAnimator.StateProgress > LandingProgress - TakeOffProgress) BodyAnimator.Play(AnimationStateOf(how), start: TakeOffProgress);
        State = how;
    }

    // Whether the current jump or slide takes the robber past an object at this distance.
    private static bool WillPass(float ahead, Human_Animation_Types how) =>
        State == how && (BodyAnimator.IsChangingState || (LandingProgress - BodyAnimator.StateProgress) * BodyAnimator.GetStateDuration(AnimationStateOf(how)) * Path.speed > ahead);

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
            float there = offset == AI_DestinationOffset ? offset : LaneAfter(ahead);
            float aside = MathF.Abs(thing.fOffset - (TravRev ? -there : there)) - thing.fLength / 2;
            if (RequiredMove(thing, ahead, aside) is { } move) return (int)move;
        }
        makeWayForSpeedingHero();
        return (int)Collision_Type_Escape;
    }

    // Returns the lane offset that the robber will have after this distance, while he is changing lanes.
    private static float LaneAfter(float distance)
    {
        float part = (fTimeOffsetChange + Math.Max(0, distance) / Path.speed) / fTarTime;
        return part >= 1 ? AI_DestinationOffset : AI_fprevOffet + (AI_DestinationOffset - AI_fprevOffet) * part;
    }

    private static bool IsAtEndGate =>
        pHero.OnMission && pHero.bMissionManualEnding && pHero.missionEndWall is { IsDestroyed: false } && IsHeroOnSameStreet
        && Path.fDistFrmStrtPnt > QEL_Constants.nDistBtwHero_MissionEndGate - 4 && Path.fDistFrmStrtPnt < QEL_Constants.nDistBtwHero_MissionEndGate - 3.8f;

    private static Collision_Based_Anim_Type? RequiredMove(QEL_ObjInfo thing, float ahead, float aside)
    {
        float nearEdge = ahead - thing.fWidth / 2;
        if (!thing.IsDynamic)
        {
            bool pit = thing is { Kind: Collision_Type_Pit, fOffset: 0 } && aside <= QEL_Constants.AIPlayerWidth / 3 && nearEdge <= PitJumpDistance && ahead >= 0;
            // If he jumped too early, he would land in the pit.
            float farEdge = ahead + thing.fWidth / 2;
            bool due = farEdge < LandingProgress * BodyAnimator.GetStateDuration(AnimationStateOf(Human_Anim_Jumping)) * Path.speed || nearEdge < LatestJumpDistance;
            return pit && due && !WillPass(farEdge, Human_Anim_Jumping) ? Collision_Type_Jump : null;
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

    private void addAttacker()
    {
        if (!pHero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } stranger || stranger.currentPathIndex != Path.currentPathIndex)
            return;
        bool faces = stranger.bTraverseReverse != Path.bTraverseReverse;
        float distance = stranger.fDistFrmStrtPnt, lane = QEL_SurpriseAIplayer.offset_Laneoffset;
        if (faces) (distance, lane) = (Path.pathLength[Path.currentPathIndex] - distance, -lane);
        laneObstacles.Add(distance, HalfAttackerWidth, lane, HalfAttackerWidth, AvoidanceKind.GoRound);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, Path.fDistFrmStrtPnt, AI_offset_Laneoffset, LaneWidth);

    private static float LaneChangeDistance => Path.speed * fTarTime;

    private static void stepAside(ObstacleAvoidance look)
    {
        if (look.FindRequiredLane(AI_DestinationOffset, LaneChangeDistance, Path.bTraverseReverse) is not var (lane, room)) return;
        float elapsed = fTarTime - room / Path.speed;
        if (lane != AI_DestinationOffset) changeLane(lane);
        else if (elapsed < fTimeOffsetChange + TimeTolerance) return;

        // If there is less time than a lane change takes, the robber changes faster. He goes on from
        // his current offset, so that he never jumps back in the middle of a lane change.
        fTimeOffsetChange = Math.Min(Math.Max(elapsed, fTimeOffsetChange), fTarTime - MinLaneChangeSeconds);
        float part = fTimeOffsetChange / fTarTime;
        AI_fprevOffet = (AI_offset_Laneoffset - part * AI_DestinationOffset) / (1 - part);
    }

    /// <summary>Moves the robber out of the lane of a hero with the power-up for more speed, who would run through him otherwise.</summary>
    private static void makeWayForSpeedingHero()
    {
        if (!pHero.bSpdInc || !IsHeroOnSameStreet) return;

        if (HeroPath.bTraverseReverse == Path.bTraverseReverse)
        {
            float lead = Path.fDistFrmStrtPnt - HeroPath.fDistFrmStrtPnt;
            if (AI_offset_Laneoffset == pHero.offset_Laneoffset && lead is > 0.25f and < 2)
                changeLane(FindDestinationOffset(AI_offset_Laneoffset, Path.bTraverseReverse ? -pHero.offset_Laneoffset : pHero.offset_Laneoffset, LaneWidth, Path.bTraverseReverse));
        }
        else if (pHero.offset_Laneoffset == -AI_offset_Laneoffset) changeLane(AI_offset_Laneoffset == 0 ? -LaneWidth : -AI_offset_Laneoffset);
    }
}
