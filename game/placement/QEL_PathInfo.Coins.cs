namespace Game;

// Coins, which in some missions are what is to be collected.
public sealed partial class QEL_PathInfo
{
    /// <summary>The row that was laid last changed its lane at once, or rose over an obstacle.</summary>
    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    public void Coin_PlacingInfoSel(List<int> PIDx, bool bCoinMission)
    {
        var walk = new CoinWalk(Filling, ThingTable.Town.Coin, bCoinMission, collItemPlacdTimeInPath);
        foreach (int street in PIDx) walk.Lay(street);
        (bCreateJumpPatrn, bChgFirstCoinOff) = (walk.Rises, walk.ChangesAtOnce); // the game itself doesn't read them
    }

    /// <summary>Fills one street at once, when a run begins.</summary>
    public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode)
    {
        (bcoinMissionMode ? pObj.missionObj_PlacedDetails : pObj.pCoinDatas).Clear();
        Coin_PlacingInfoSel([PId], bcoinMissionMode);
        if (bcoinMissionMode) showItems();
        else showCoins();
    }

    private bool coinsWait;

    /// <summary>On a long street the coins that he has passed are needed on the next ones, long before he sees those.</summary>
    internal void showMoreCoins()
    {
        if (!coinsWait || fDistFrmStrtPnt < pathLength[currentPathIndex] / 2) return;
        showCoins();
        coinsWait = false;
    }

    private void showCoins()
    {
        coinsWait = pObj.pCoinDatas.Count > QEL_ObjPlacing.nCoinCount;
        // There are fewer coins to show than may lie about, so the next ones come first.
        pObj.pCoinDatas = [.. pObj.pCoinDatas.OrderBy(WayTo)];
        QEL_ObjPlacing.Coin_Destruction();
        QEL_ObjPlacing.Coin_Placing(ref pObj.pCoinDatas);
        QEL_ObjPlacing.Rotation_Coin();
    }

    /// <summary>How far he has to a thing on his street or on one that goes on from it. What he has passed counts as farthest.</summary>
    private float WayTo(QEL_ObjInfo thing)
    {
        if (thing.bplyrCrsd || thing.nPathId == InHisHand) return float.MaxValue;
        (int path, float distance) = (thing.nPathId, thing.fDistFrmStrtPnt);
        float length = pathLength[currentPathIndex];
        if (path == currentPathIndex)
            return (bTraverseReverse ? length - distance : distance) is var way && way > fDistFrmStrtPnt ? way : float.MaxValue;
        for (int side = 0; side < 3; side++)
            if (map.After(currentPathIndex, bTraverseReverse, side) is var next && next.Path == path)
                return length + (next.Reversed ? pathLength[path] - distance : distance);
        return float.MaxValue;
    }
}
