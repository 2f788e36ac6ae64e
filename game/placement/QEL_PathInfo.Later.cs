using System.Numerics;
using Engine;

namespace Game;

public sealed partial class QEL_PathInfo
{
    [Awaited] public void tutorial_ObjPlacing_atStarting(int pathID, int missionID) { }
    [Awaited] public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev) { }
    [Awaited] public bool isSelectedObjColllidedWithAlreadyPlacedPattern(int pathID, float ObjDistFrmStart, float ObjWid, float minDist) => false;

    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    [Awaited] public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode) { }
    [Awaited] public Vector3 findPos_Based_AbsoluteDist(int strtPID, int strtPointID, bool travRev, float absDist) => default;
    [Awaited] public Vector3 bringBackHere_DataSel(int curPathID) => default;
    [Awaited] public void splPowersInfoSelection_Chase(int givenPathId) { }
    [Awaited] private void Random_ObjSeedSync() { }
    [Awaited] private void removingTimeExceeded_missionItemDatas() { }
    [Awaited] private void layCoinsAndItems() { }
    [Awaited] private void showItems() { }
    [Awaited] private void showCoins() { }
    [Awaited] private void removingTimeExceeded_SplPowersDatas() { }
    [Awaited] private void splPowersInfoSelection(List<int> PIDx) { }
}
