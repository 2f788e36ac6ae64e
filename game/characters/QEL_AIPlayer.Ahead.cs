using System.Numerics;
using Engine;

namespace Game;

// What lies in the robber's way.
public sealed partial class QEL_AIPlayer
{
    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];
    public static List<SceneObject> ObjListInSinglePath = [];

    public int AI_playerCollisionStates;

    private void lookOut()
    {
        QEL_PathInfo p = Path;
        AI_playerCollisionStates = AI_CheckCollisions(
            p.fDistFrmStrtPnt, AI_Player!.Position, AI_offset_Laneoffset, p.bTraverseReverse, p.pathLength[p.currentPathIndex], p.speed, p.currentPathIndex);
        switch ((Collision_Based_Anim_Type)AI_playerCollisionStates)
        {
            case Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Pit:
                State = Human_Animation_Types.Human_Anim_Jumping;
                break;
            case Collision_Based_Anim_Type.Collision_Type_Slide:
                State = Human_Animation_Types.Human_Anim_Sliding;
                break;
        }
    }

    [Awaited]
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;
}
