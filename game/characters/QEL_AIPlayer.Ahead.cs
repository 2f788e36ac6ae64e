using System.Numerics;
using Engine;

namespace Game;

// What lies in the robber's way.
public sealed partial class QEL_AIPlayer
{
    public static List<QEL_ObjInfo> ObjListInCurPathOfAIPlayer = [];
    public static List<SceneObject> ObjListInSinglePath = [];

    public int AI_playerCollisionStates;

    [Awaited]
    public int AI_CheckCollisions(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;
}
