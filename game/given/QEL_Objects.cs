using System.Numerics;

namespace Game;

public sealed partial class QEL_Objects
{
    // ---- placement/QEL_Objects.Ahead.cs

    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int playerPathID, bool bPickdobj, int missionId) =>
        CheckCollisions_Tutorial(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);

    // ---- placement/QEL_Objects.cs

    public static float prevObjDist;
    public int[] nNoOfStaticObjInEachPath = [];
}
