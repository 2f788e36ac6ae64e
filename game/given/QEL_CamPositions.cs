/*
 * Copies the constructor's arguments into public fields once, so later changes stay in the object.
 */
using System.Numerics;

namespace Game;

public sealed partial class QEL_CamPositions
{
    public int nPathId = pathId, nCurrentPointId = currentPointId;
    public Vector3 PrevPos = prevPos, EndPos = endPos;
    public float fTimeSinceLastUpdate = timeSinceLastUpdate;
}
