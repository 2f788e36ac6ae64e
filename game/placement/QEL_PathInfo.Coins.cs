namespace Game;

// Coins, which are also the items to collect in some missions.
public sealed partial class QEL_PathInfo
{
    /// <summary>Whether the row of coins that was placed last changed lanes at once, and whether it rose over an obstacle.</summary>
    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    public void Coin_PlacingInfoSel(List<int> PIDx, bool bCoinMission)
    {
        var walk = new CoinPlacer(PlacementContext, ObjectTable.Current.Coin, bCoinMission, collItemPlacdTimeInPath);
        foreach (int street in PIDx) walk.PlaceCoins(street);
        (bCreateJumpPatrn, bChgFirstCoinOff) = (walk.RisesOverObstacle, walk.ChangesLaneAtOnce); // not read by the game itself
    }

    /// <summary>Places the coins of a single street when a run begins.</summary>
    public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode)
    {
        (bcoinMissionMode ? pObj.missionObj_PlacedDetails : pObj.pCoinDatas).Clear();
        Coin_PlacingInfoSel([PId], bcoinMissionMode);
        if (bcoinMissionMode) showItems();
        else showCoins();
    }

    private bool hasHiddenCoins;

    /// <summary>
    /// Shows more coins when the hero has run half of a long street. There are too few coins for all
    /// streets, so those that he has passed are used again on the next ones, long before he sees these.
    /// </summary>
    internal void showMoreCoins()
    {
        if (!hasHiddenCoins || fDistFrmStrtPnt < pathLength[currentPathIndex] / 2) return;
        showCoins();
        hasHiddenCoins = false;
    }

    private void showCoins()
    {
        hasHiddenCoins = pObj.pCoinDatas.Count > QEL_ObjPlacing.nCoinCount;
        // There are fewer coin objects than placed coins, so the nearest coins are shown first.
        pObj.pCoinDatas = [.. pObj.pCoinDatas.OrderBy(DistanceTo)];
        QEL_ObjPlacing.Coin_Destruction();
        QEL_ObjPlacing.Coin_Placing(ref pObj.pCoinDatas);
        QEL_ObjPlacing.Rotation_Coin();
    }

    /// <summary>
    /// Returns how far the hero has to run to an object on his street or on one that follows it. Objects that he has passed count as farthest.
    /// </summary>
    private float DistanceTo(QEL_ObjInfo thing)
    {
        if (thing.bplyrCrsd || thing.nPathId == HeldByHero) return float.MaxValue;
        (int path, float distance) = (thing.nPathId, thing.fDistFrmStrtPnt);
        float length = pathLength[currentPathIndex];
        if (path == currentPathIndex)
            return (bTraverseReverse ? length - distance : distance) is var way && way > fDistFrmStrtPnt ? way : float.MaxValue;
        for (int side = 0; side < 3; side++)
            if (map.GetNextStreet(currentPathIndex, bTraverseReverse, side) is var next && next.Path == path)
                return length + (next.Reversed ? pathLength[path] - distance : distance);
        return float.MaxValue;
    }
}
