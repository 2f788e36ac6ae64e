namespace Game;

/// <summary>Calculates the spawn weights of street objects.</summary>
internal static class SpawnWeights
{
    /// <summary>The maximum number of attempts to get an allowed random result, so that no loop runs forever.</summary>
    public const int MaxRandomTries = 200;

    /// <summary>The factor for the weights of balls and bottles in a race.</summary>
    private const float RaceThrowableFactor = 5;

    /// <summary>
    /// Fills a row of a weight table. The columns are the row in the object table, the weight, its factor, and the final weight.
    /// </summary>
    public static void FillRow(int[,] weights, int weightIndex, ObjectTableRow tableRow, int weight, int factor, int finalWeight)
    {
        weights[weightIndex, 0] = tableRow.Index;
        weights[weightIndex, 1] = weight;
        weights[weightIndex, 2] = factor;
        weights[weightIndex, 3] = finalWeight;
    }

    /// <summary>
    /// Whether all versions of the game know an object. Races contain no newer objects, because players with different versions meet there.
    /// </summary>
    private static bool IsKnownToAllVersions(int objectId) =>
        objectId is >= 100 and <= 103 or >= 200 and <= 206 or >= 500 and <= 503 or >= 605 and <= 608 or >= 700 and <= 706;

    /// <summary>Calculates the spawn weight of an obstacle, ball or bottle. The final weight is 0 if the object must not appear.</summary>
    public static (int Weight, int Factor, int Final) CalculateObstacleWeight(ObjectTableRow tableRow, in SpawnSettings settings)
    {
        if (tableRow.Weight == 0 || settings.IsRace && !IsKnownToAllVersions(tableRow.Id)) return (0, 0, 0);

        bool isRequested = settings.Challenge is { } challenge && tableRow.Kind == GetRequiredObstacleKind(challenge);
        int weight = tableRow.Weight + (isRequested ? settings.ChallengeExtraWeight : 0);
        int factor = tableRow.WeightFactor + (isRequested ? settings.ChallengeExtraFactor : 0);
        int finalWeight = weight * factor;
        if (!IsThrowable(tableRow.Kind)) return (weight, factor, finalWeight);

        // Reduce the random balls and bottles, because most of them are placed at regular distances.
        float kindFactor = tableRow.Kind == StreetObjectKind.Bottle ? settings.BottleWeightFactor : settings.BallWeightFactor;
        if (settings.IsRace) kindFactor = RaceThrowableFactor;
        finalWeight = (int)(settings.ThrowableWeightFactor * finalWeight * kindFactor);
        if (settings.IsMission) finalWeight = (int)(finalWeight / Math.Min(settings.MissionSpeedFactor, 1));
        return (weight, factor, (int)(finalWeight * 0.1));
    }

    /// <summary>Whether this is the kind of a ball or of a bottle.</summary>
    public static bool IsThrowable(StreetObjectKind kind) =>
        kind is StreetObjectKind.Ball or StreetObjectKind.Bottle;

    /// <summary>Returns the kind of object that a challenge asks for, or null if it asks for none.</summary>
    public static StreetObjectKind? GetRequiredObstacleKind(ChallengeType challenge) => challenge switch
    {
        ChallengeType.Kick => StreetObjectKind.Ball,
        ChallengeType.Throw => StreetObjectKind.Bottle,
        ChallengeType.Jump => StreetObjectKind.JumpObstacle,
        ChallengeType.Slide => StreetObjectKind.SlideObstacle,
        _ => null,
    };

    /// <summary>Calculates the spawn weight of a power-up.</summary>
    public static int CalculatePowerUpWeight(ObjectTableRow tableRow, in SpawnSettings settings)
    {
        int finalWeight = tableRow.Weight * tableRow.WeightFactor;
        switch ((PowerUpKind)tableRow.Id)
        {
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit when settings.IsRace: return -1;
            case PowerUpKind.SmallHealth: return (int)(finalWeight * settings.HelpfulPowerUpFactor * (settings.SmallHealthUpgradeLevel + 1) * 0.6);
            case PowerUpKind.HealthKit: return (int)(finalWeight * settings.HelpfulPowerUpFactor * (settings.HealthKitUpgradeLevel + 1) * 0.6);
            case PowerUpKind.Bomb or PowerUpKind.Trap or PowerUpKind.SpeedUp or PowerUpKind.SlowDown: return finalWeight * settings.HarmfulPowerUpFactor;
            default: return finalWeight * settings.HelpfulPowerUpFactor;
        }
    }

    /// <summary>Returns the final weights of the first rows of a weight table. Excluded rows of the object table have no weight.</summary>
    public static int[] GetFinalWeights(int[,] weights, int weightCount, Predicate<int> isExcluded) =>
        [.. Enumerable.Range(0, weightCount).Select(i => isExcluded(weights[i, 0]) ? 0 : weights[i, 3])];
}
