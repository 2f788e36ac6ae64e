namespace Game;

// Coins, which are also the items to collect in some missions.
public sealed partial class QEL_PathInfo
{
    /// <summary>
    /// Whether the last row of coins changed lanes at once, and whether it rose over an obstacle. The game itself doesn't use these values.
    /// </summary>
    public bool IsCoinLaneChangeImmediate, IsCoinRowRaised;

    internal void PlaceCoins(List<int> PIDx, bool bCoinMission)
    {
        var coinPlacer = new CoinPlacer(PlacementContext, ObjectTable.Current.CoinRow, bCoinMission, LastRefillTimeByStreet);
        foreach (int streetIndex in PIDx) coinPlacer.PlaceCoins(streetIndex);
        IsCoinRowRaised = coinPlacer.IsRowRaised;
        IsCoinLaneChangeImmediate = coinPlacer.IsLaneChangeImmediate;
    }

    /// <summary>Places the coins of a single street when a run begins.</summary>
    internal void PlaceCoinsOnStartStreet(int PId, bool bcoinMissionMode)
    {
        (bcoinMissionMode ? PlacedObjects.MissionItems : PlacedObjects.Coins).Clear();
        PlaceCoins([PId], bcoinMissionMode);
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
        if (!hasHiddenCoins || DistanceOnStreet < StreetLengths[CurrentStreetIndex] / 2) return;
        ShowNearestCoins();
        hasHiddenCoins = false;
    }

    private void ShowNearestCoins()
    {
        hasHiddenCoins = PlacedObjects.Coins.Count > QEL_ObjPlacing.CoinPoolSize;
        // Show the nearest coins first, because there are fewer scene objects than placed coins.
        PlacedObjects.Coins = [.. PlacedObjects.Coins.OrderBy(GetDistanceAlongHeroWay)];
        QEL_ObjPlacing.HideCoins();
        QEL_ObjPlacing.ShowCoins(PlacedObjects.Coins);
        QEL_ObjPlacing.VaryCoinRotation();
    }

    /// <summary>
    /// Returns the distance of an object along the hero's way, measured from where he entered his street. Objects that he has passed, and those
    /// that are neither on his street nor on one that follows it, count as farthest.
    /// </summary>
    private float GetDistanceAlongHeroWay(QEL_ObjInfo streetObject)
    {
        int streetIndex = streetObject.StreetIndex;
        if (streetObject.IsPassed || streetIndex == HeldObjectStreetIndex) return float.MaxValue;
        if (streetIndex == CurrentStreetIndex)
        {
            float distance = GetDistanceFromEntry(streetObject, IsReversed);
            return distance > DistanceOnStreet ? distance : float.MaxValue;
        }
        for (int side = 0; side < Side.Count; side++)
        {
            NextStreet next = streetMap.GetNextStreet(CurrentStreetIndex, IsReversed, side);
            if (next.StreetIndex == streetIndex) return StreetLengths[CurrentStreetIndex] + GetDistanceFromEntry(streetObject, next.IsReversed);
        }
        return float.MaxValue;
    }
}
