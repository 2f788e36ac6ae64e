using System.Numerics;
using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Game;

// What lies in the robber's way: he jumps over it, slides under it or steps aside.
public sealed partial class QEL_AIPlayer
{
    private const float MovesFrom = 1.05f, MovesUntil = 0.75f, JumpsPitFrom = 1.6f, HalfStranger = 0.2f;

    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];
    public static List<SceneObject> ObjListInSinglePath = [];

    private readonly Bars bars = [];

    public int AI_playerCollisionStates;

    private void lookOut()
    {
        QEL_PathInfo p = Path;
        AI_playerCollisionStates = AI_CheckCollisions(
            p.fDistFrmStrtPnt, AI_Player!.Position, AI_offset_Laneoffset, p.bTraverseReverse, p.pathLength[p.currentPathIndex], p.speed, p.currentPathIndex);
        switch ((Collision_Based_Anim_Type)AI_playerCollisionStates)
        {
            case Collision_Type_Jump or Collision_Type_Pit: State = Human_Anim_Jumping; break;
            case Collision_Type_Slide: State = Human_Anim_Sliding; break;
        }
    }

    /// <summary>Starts a change of lane where one is due, and tells whether he jumps or slides now.</summary>
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID)
    {
        if (AtEndGate)
        {
            Path.speed *= 1.25f;
            changeLane(0);
            return (int)Collision_Type_Slide;
        }
        if (!Path.InAlley)
        {
            bars.Gather(ObjListInCurPathOfAIPlayer, Path);
            addStranger();
            stepAside(new(bars, PlayerdistFrmStrtPnt, offset, LaneWidth));
        }
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfAIPlayer)
        {
            if (thing.nPathId != AIPlayerPathID) continue;
            float ahead = (TravRev ? TotPathLength - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - PlayerdistFrmStrtPnt;
            if (moveOver(thing, ahead, TravRev ? -offset : offset) is { } move) return (int)move;
        }
        makeWayForSpeedingHero();
        return (int)Collision_Type_Escape;
    }

    private static bool AtEndGate =>
        pHero.OnMission && pHero.bMissionManualEnding && pHero.missionEndWall is { Gone: false } && HeroOnSameStreet
        && Path.fDistFrmStrtPnt > QEL_Constants.nDistBtwHero_MissionEndGate - 4 && Path.fDistFrmStrtPnt < QEL_Constants.nDistBtwHero_MissionEndGate - 3.8f;

    private static Collision_Based_Anim_Type? moveOver(QEL_ObjInfo thing, float ahead, float lane)
    {
        float nearEdge = ahead - thing.fWidth / 2, aside = MathF.Abs(lane - thing.fOffset) - thing.fLength / 2;
        if (!thing.Dynamic)
            return thing is { Kind: Collision_Type_Pit, fOffset: 0 } && aside <= QEL_Constants.AIPlayerWidth / 3 && nearEdge <= JumpsPitFrom && ahead >= 0
                ? Collision_Type_Jump : null;

        if (aside > 0 || nearEdge > MovesFrom || ahead < MovesUntil) return null;
        return thing.Kind switch
        {
            Collision_Type_Jump when State != Human_Anim_Jumping => Collision_Type_Jump,
            Collision_Type_Slide when State != Human_Anim_Sliding => Collision_Type_Slide,
            _ => null,
        };
    }

    // ---- Stepping aside

    private void addStranger()
    {
        if (!pHero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } stranger || stranger.currentPathIndex != Path.currentPathIndex)
            return;
        bool faces = stranger.bTraverseReverse != Path.bTraverseReverse;
        float at = stranger.fDistFrmStrtPnt, lane = QEL_SurpriseAIplayer.offset_Laneoffset;
        if (faces) (at, lane) = (Path.pathLength[Path.currentPathIndex] - at, -lane);
        bars.Add(at, HalfStranger, lane, HalfStranger, solid: true);
    }

    private static void stepAside(StepAside look)
    {
        if (look.Due(AI_DestinationOffset, Path.speed * fTarTime, Path.bTraverseReverse) is not var (lane, room)) return;
        changeLane(lane);
        hurry(room / Path.speed);
    }

    // With less time than a change of lane takes, he is quicker.
    private static void hurry(float seconds)
    {
        float gone = fTarTime - Math.Max(seconds, 0.1f);
        if (gone <= fTimeOffsetChange) return;
        fTimeOffsetChange = gone;
        float part = gone / fTarTime;
        AI_fprevOffet = (AI_offset_Laneoffset - part * AI_DestinationOffset) / (1 - part);
    }

    /// <summary>A hero with the speed power runs through him otherwise.</summary>
    private static void makeWayForSpeedingHero()
    {
        if (!pHero.bSpdInc || !HeroOnSameStreet) return;

        if (HeroPath.bTraverseReverse == Path.bTraverseReverse)
        {
            float lead = Path.fDistFrmStrtPnt - HeroPath.fDistFrmStrtPnt;
            if (AI_offset_Laneoffset == pHero.offset_Laneoffset && lead is > 0.25f and < 2)
                changeLane(FindDestinationOffset(AI_offset_Laneoffset, Path.bTraverseReverse ? -pHero.offset_Laneoffset : pHero.offset_Laneoffset, LaneWidth, Path.bTraverseReverse));
        }
        else if (pHero.offset_Laneoffset == -AI_offset_Laneoffset) changeLane(AI_offset_Laneoffset == 0 ? -LaneWidth : -AI_offset_Laneoffset);
    }
}
