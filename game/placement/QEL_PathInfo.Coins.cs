namespace Game;

// Coins, which are also the items to collect in some missions.
public sealed partial class QEL_PathInfo
{
    /// <summary>
    /// Whether the last row of coins changed lanes at once, and whether it rose over an obstacle. The game itself doesn't use these values.
    /// </summary>
    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    public void Coin_PlacingInfoSel(List<int> PIDx, bool bCoinMission)
    {
        var coinPlacer = new CoinPlacer(PlacementContext, ObjectTable.Current.CoinRow, bCoinMission, collItemPlacdTimeInPath);
        foreach (int streetIndex in PIDx) coinPlacer.PlaceCoins(streetIndex);
        bCreateJumpPatrn = coinPlacer.IsRowRaised;
        bChgFirstCoinOff = coinPlacer.IsLaneChangeImmediate;
    }

    /// <summary>Places the coins of a single street when a run begins.</summary>
    public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode)
    {
        (bcoinMissionMode ? pObj.missionObj_PlacedDetails : pObj.pCoinDatas).Clear();
        Coin_PlacingInfoSel([PId], bcoinMissionMode);
        if (bcoinMissionMode) ShowMissionItems();
        else ShowNearestCoins();
    }

    /// <summary>Whether some of the placed coins aren't shown yet.</summary>
    private bool hasHiddenCoins;

    /// <summary>
    /// Shows the remaining coins when the hero has run half of his street. The scene objects of coins that he has passed are reused for them.
    /// </summary>
    internal void ShowHiddenCoins()
    {
        if (!hasHiddenCoins || fDistFrmStrtPnt < pathLength[currentPathIndex] / 2) return;
        ShowNearestCoins();
        hasHiddenCoins = false;
    }

    private void ShowNearestCoins()
    {
        hasHiddenCoins = pObj.pCoinDatas.Count > QEL_ObjPlacing.nCoinCount;
        // Show the nearest coins first, because there are fewer scene objects than placed coins.
        pObj.pCoinDatas = [.. pObj.pCoinDatas.OrderBy(GetDistanceAlongHeroWay)];
        QEL_ObjPlacing.Coin_Destruction();
        QEL_ObjPlacing.Coin_Placing(ref pObj.pCoinDatas);
        QEL_ObjPlacing.Rotation_Coin();
    }

    /// <summary>
    /// Returns the distance of an object along the hero's way, measured from where he entered his street. Objects that he has passed, and those
    /// that are neither on his street nor on one that follows it, count as farthest.
    /// </summary>
    private float GetDistanceAlongHeroWay(QEL_ObjInfo streetObject)
    {
        int streetIndex = streetObject.nPathId;
        if (streetObject.bplyrCrsd || streetIndex == HeldObjectStreetIndex) return float.MaxValue;
        if (streetIndex == currentPathIndex)
        {
            float distance = GetDistanceFromEntry(streetObject, bTraverseReverse);
            return distance > fDistFrmStrtPnt ? distance : float.MaxValue;
        }
        for (int side = 0; side < Side.Count; side++)
        {
            NextStreet next = streetMap.GetNextStreet(currentPathIndex, bTraverseReverse, side);
            if (next.StreetIndex == streetIndex) return pathLength[currentPathIndex] + GetDistanceFromEntry(streetObject, next.IsReversed);
        }
        return float.MaxValue;
    }
}
