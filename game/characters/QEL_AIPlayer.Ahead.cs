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

    private static List<Bar> bars = [];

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
            gatherBars(AIPlayerPathID, TravRev, TotPathLength);
            stepAside(new(bars, PlayerdistFrmStrtPnt, offset, LaneWidth), TravRev);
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

    private static void gatherBars(int street, bool reversed, float length)
    {
        bars.Clear();
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfAIPlayer)
        {
            if (thing.nPathId != street || !BarsLane(thing)) continue;
            float at = reversed ? length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt, lane = reversed ? -thing.fOffset : thing.fOffset;
            bars.Add(new(at - thing.fWidth / 2, at + thing.fWidth / 2, lane - thing.fLength / 2, lane + thing.fLength / 2, thing.Kind != Collision_Type_SpcialObj));
        }
        if (pHero.isSurpriseAiAvailable && QEL_SurpriseAIplayer.Surprise_PlayerObj is { } stranger && stranger.currentPathIndex == street)
            addStranger(stranger, reversed, length);
    }

    private static bool BarsLane(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Blocked or Collision_Type_Vehicle => true,
        Collision_Type_SpcialObj => thing.Dynamic,
        Collision_Type_Pit => !thing.Dynamic && thing.fOffset != 0,
        _ => false,
    };

    private static void addStranger(QEL_PathInfo stranger, bool reversed, float length)
    {
        bool faces = stranger.bTraverseReverse != reversed;
        float at = faces ? length - stranger.fDistFrmStrtPnt : stranger.fDistFrmStrtPnt;
        float lane = faces ? -QEL_SurpriseAIplayer.offset_Laneoffset : QEL_SurpriseAIplayer.offset_Laneoffset;
        bars.Add(new(at - HalfStranger, at + HalfStranger, lane - HalfStranger, lane + HalfStranger, true));
    }

    private static void stepAside(StepAside look, bool reversed)
    {
        if (look.Ahead(AI_DestinationOffset, Path.speed * fTarTime) is not { } ahead) return;

        float middle = (ahead.Left + ahead.Right) / 2, half = (ahead.Right - ahead.Left) / 2;
        float wished = FindDestinationOffset(look.Offset, reversed ? -middle : middle, half, reversed);
        if (look.Around(ahead, wished) is not { } lane || lane == AI_DestinationOffset) return;
        changeLane(lane);
        hurry(look.Room(ahead) / Path.speed);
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
