using System.Numerics;

namespace Game;

public sealed partial class RacerGroup
{
    public float nGroupRank = 1, fGroupGapDist;
    public Vector3 vGroup_CurrPos, vGroup_NextPos, vGroup_PrevPos;
    public bool bMoveAnim;
    public int nPrevGroupId, nCurrentGroupId, nBasePos;

    // ---- race/rooms/RaceRecords.cs

    public ref Dictionary<int, string> strPlayerName => ref RacerNames;
    public float nGroupScore;
}
