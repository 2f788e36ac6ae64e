namespace Game;

/// <summary>Chooses an obstacle, ball or bottle at random, according to the weights of the current run.</summary>
internal sealed class ObstacleChoice(SpawnWeight[] spawnWeights, ObjectTable objectTable, RunKind runKind, RandomInRange randomInRange)
{
    private const int RareBallChancePercent = 3;

    /// <summary>
    /// Chooses a random object that may be placed on this street and in this part of the town. Returns its row in the object table, or −1.
    /// </summary>
    /// <param name="excludedRowIndices">Rows of the object table that must not be chosen.</param>
    public int ChooseObjectRowIndex(int streetIndex, LocationType location, List<int> excludedRowIndices)
    {
        if (StreetMap.IsAlley(streetIndex)) return -1;

        int[] weights = SpawnWeights.GetWeights(spawnWeights, excludedRowIndices.Contains);
        int weightSum = weights.Sum();
        for (int tries = 0; tries < SpawnWeights.MaxRandomTries && weightSum > 0; tries++)
        {
            int weightIndex = WeightedChoice.FindIndexInclusive(weights, randomInRange(0, weightSum));
            ObjectTableRow row = objectTable.Rows[spawnWeights[weightIndex].RowIndex];
            // Request the random number before the other checks, otherwise all following random numbers would change.
            bool isRare = row.Kind == StreetObjectKind.Ball && HasFewBalls(streetIndex);
            bool isSkipped = isRare && randomInRange(0, 100) >= RareBallChancePercent;
            if (!isSkipped && row.IsAllowedIn(location) && runKind.AllowsObjectKind(row.Kind)) return row.Index;
        }
        return -1;
    }

    private static bool HasFewBalls(int streetIndex) =>
        streetIndex is StreetMap.RingRoadIndex or StreetMap.ChurchStreetIndex or StreetMap.HomeStreetIndex;
}
