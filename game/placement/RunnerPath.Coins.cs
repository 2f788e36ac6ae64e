namespace Game;

// Coins, which are also the items to collect in some missions.
public sealed partial class RunnerPath
{
    /// <param name="areMissionItems">Whether these coins are the items that a mission asks for.</param>
    internal void PlaceCoins(List<int> streetIndices, bool areMissionItems)
    {
        CoinPlacer coinPlacer = CreateCoinPlacer(areMissionItems);
        foreach (int streetIndex in streetIndices) coinPlacer.PlaceCoins(streetIndex);
    }

    private CoinPlacer CreateCoinPlacer(bool areMissionItems) =>
        new(PlacementContext, ObjectTable.Current.CoinRow, areMissionItems, LastRefillTimeByStreet);

    /// <summary>Places the coins of a single street when a run begins.</summary>
    internal void PlaceCoinsOnStartStreet(int streetIndex, bool areMissionItems)
    {
        (areMissionItems ? PlacedObjects.MissionItems : PlacedObjects.Coins).Clear();
        PlaceCoins([streetIndex], areMissionItems);
        if (areMissionItems) ShowMissionItems();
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
        hasHiddenCoins = PlacedObjects.Coins.Count > StreetObjectPool.CoinPoolSize;
        // Show the nearest coins first, because there are fewer scene objects than placed coins.
        PlacedObjects.Coins = [.. PlacedObjects.Coins.OrderBy(GetDistanceAlongHeroWay)];
        StreetObjectPool.HideCoins();
        StreetObjectPool.ShowCoins(PlacedObjects.Coins);
        StreetObjectPool.VaryCoinRotation();
    }

    /// <summary>
    /// Returns the distance of an object along the hero's way, measured from where he entered his street. Objects that he has passed, and those
    /// that are neither on his street nor on one that follows it, count as farthest.
    /// </summary>
    private float GetDistanceAlongHeroWay(StreetObject streetObject)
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
