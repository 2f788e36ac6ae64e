using System.Numerics;
using Engine;

namespace Game;

// What the hero comes upon.
public sealed partial class QEL_Objects
{
    [Awaited]
    public int CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;

    [Awaited]
    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, float offset, bool TravRev, float TotPathLength, int playerPathID, bool bPickdobj, int missionId) { }

    /// <summary>The side to which the hero changes for an object's lane: 2 left, 3 right.</summary>
    public static int findTarOffset(float objOff, float heroOffset, bool travRev)
    {
        bool left = objOff < 0 || objOff == 0 && heroOffset > 0;
        return left != travRev ? 2 : 3;
    }
}
